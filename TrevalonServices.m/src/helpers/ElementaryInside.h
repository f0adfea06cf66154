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

// `remove` is what the host does.
template <class Remove>
void RemoveInside(ZORBaseUnknown* specification, const ZORBaseUnknown_var& component, int forCloseContext,
                  const Remove& remove) {
  // Applications are told; they can't keep what goes.
  InHostFrame([&] {
    return TrevalonContributionServices::DeleteAllContributions(component, forCloseContext, specification,
                                                                FALSE);
  });
  if (const ZORIFmInit_var init(specification); init)
    InHostFrame([&] { return init->InitAfterRemoveChild(component, forCloseContext); });
  const bool isElementary = TrevalonEFSInternalServices::IsElementary(component);
  remove();
  if (isElementary && !forCloseContext && !ZORIFmImportMngt_var(specification))
    TrevalonBasicServices::SwapNotUpToDate(specification);  // who takes its shape along hears of it by this
}

// The stamp of its own shape, with theirs.
inline int StampWithElementary(ZORBaseUnknown* specification, int stamp) {
  if (ZORIFmImportMngt_var(specification)) return stamp;
  OwnedList<ZORListValZORBaseUnknown_var> elementary;
  TrevalonEFSInternalServices::GetListOfElementaryFuncSpecs(specification, elementary.Receive());
  for (const ZORISpecObject_var each : *elementary) {
    // What goes off isn't built again, but no longer belongs to the shape.
    if (Says(&TrevalonActivityServices::IsActive, each, ZORMbiActivity_Geometric))
      stamp ^= each->GetUpdateStamp();
  }
  return stamp;
}
