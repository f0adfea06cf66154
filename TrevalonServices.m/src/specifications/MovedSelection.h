// What was selected for a move, as specifications are told of it afterwards. Made once for all elements that
// moved.
#pragma once

#include "ZORIFmInit.h"
#include "ZORLists.h"

class ZORFMChangePositionInfos;

struct MovedSelection {
  explicit MovedSelection(const ZORFMChangePositionInfos& infos);

  ZORListValZORISpecObject_var selected, refused, blockingModified, blockingModifiers;
};

// As TrevalonFunctionalSpecificationServices::InitAllFuncSpecAfterMultiSelChangePosition, for one of them.
HRESULT InitAllAfterMove(ZORBaseUnknown* element, MovedSelection& moved, ZORIFmInit::FMMoveContext context,
                         ZORIFunctionalBody* body, unsigned int prepareMode);
