// What a specification feature does for the elementary specifications that it holds, whichever class of the
// host it derives from.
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

// `remove` calls the host's own removal.
template <class Remove>
void RemoveInside(ZORBaseUnknown* specification, const ZORBaseUnknown_var& component, int forCloseContext,
                  const Remove& remove) {
  // Applications hear of the removal, but can't prevent it.
  InHostFrame([&] {
    return TrevalonContributionServices::DeleteAllContributions(component, forCloseContext, specification,
                                                                FALSE);
  });
  if (const ZORIFmInit_var init(specification); init)
    InHostFrame([&] { return init->InitAfterRemoveChild(component, forCloseContext); });
  const bool isElementary = TrevalonEFSInternalServices::IsElementary(component);
  remove();
  if (isElementary && !forCloseContext && !ZORIFmImportMngt_var(specification))
    TrevalonBasicServices::SwapNotUpToDate(specification);  // marks what uses its shape, too
}

// The update stamp of the specification: `stamp`, that of its own shape, together with those of its
// elementary specifications.
inline int StampWithElementary(ZORBaseUnknown* specification, int stamp) {
  if (ZORIFmImportMngt_var(specification)) return stamp;
  OwnedList<ZORListValZORBaseUnknown_var> elementary;
  TrevalonEFSInternalServices::GetListOfElementaryFuncSpecs(specification, elementary.Receive());
  for (const ZORISpecObject_var each : *elementary) {
    // One that is switched off isn't built again: its stamp stays, but no longer counts.
    if (Says(&TrevalonActivityServices::IsActive, each, ZORMbiActivity_Geometric))
      stamp ^= each->GetUpdateStamp();
  }
  return stamp;
}
