// The lists that ZORIFmInit::InitAfterMultiSelChangePosition gets after several elements were moved together.
#pragma once

#include "ZORIFmInit.h"
#include "ZORLists.h"

class ZORFMChangePositionInfos;

struct MovedSelection {
  explicit MovedSelection(const ZORFMChangePositionInfos& infos);

  ZORListValZORISpecObject_var selected, refused, blockingModified, blockingModifiers;
};

// Lets the specifications in an element adapt themselves after several elements were moved together. `moved`
// holds the lists that each specification gets.
HRESULT InitAllAfterMove(ZORBaseUnknown* element, MovedSelection& moved, ZORIFmInit::FMMoveContext context,
                         ZORIFunctionalBody* body, unsigned int prepareMode);
