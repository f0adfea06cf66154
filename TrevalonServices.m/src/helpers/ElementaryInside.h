// What specification features do for the elementary specifications inside them, whichever class of the host
// they derive from.
#pragma once

#include "HostFrame.h"
#include "OwnedList.h"
#include "Says.h"
#include "TrevalonActivityServices.h"
#include "TrevalonBasicServices.h"
#include "TrevalonContributionServices.h"
#include "TrevalonEFSInternalServices.h"
#include "ZORIFmImportMngt.h"
#include "ZORIFmInit.h"
#include "ZORISpecObject.h"
#include "ZORMbiActivity.h"

// Removes a component of the specification. `remove` calls the host's own removal.
template <class Remove>
void RemoveInside(ZORBaseUnknown* specification, const ZORBaseUnknown_var& component, int forCloseContext,
                  const Remove& remove) {
  // A failure of the next two steps doesn't prevent the removal.
  InHostFrame([&] {
    return TrevalonContributionServices::DeleteAllContributions(component, forCloseContext, specification,
                                                                FALSE);
  });
  if (const ZORIFmInit_var init(specification); init)
    InHostFrame([&] { return init->InitAfterRemoveChild(component, forCloseContext); });
  const bool isElementary = TrevalonEFSInternalServices::IsElementary(component);  // it is gone afterwards
  remove();
  if (isElementary && !forCloseContext && !ZORIFmImportMngt_var(specification))
    TrevalonBasicServices::SwapNotUpToDate(specification);  // marks what uses its shape, too
}

// Returns `stamp`, the specification's own update stamp, combined with the stamps of its elementary
// specifications. For an import, only `stamp` counts.
inline int StampWithElementary(ZORBaseUnknown* specification, int stamp) {
  if (ZORIFmImportMngt_var(specification)) return stamp;
  OwnedList<ZORListValZORBaseUnknown_var> elementary;
  TrevalonEFSInternalServices::GetListOfElementaryFuncSpecs(specification, elementary.Receive());
  for (const ZORISpecObject_var each : *elementary) {
    // An elementary specification that is switched off contributes nothing, so its stamp doesn't count.
    if (Says(&TrevalonActivityServices::IsActive, each, ZORMbiActivity_Geometric))
      stamp ^= each->GetUpdateStamp();
  }
  return stamp;
}
