// Ghost state of a specification, elementary specification or functional set: a ghost is there, but
// has no effect on the solid.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORIFmGhostStatus : public ZORInterface<ZORIFmGhostStatus> {
 public:
  enum FMAllAggregatedElementGhostStatus {
    FMAllAggregatedElementGhostStatus_Mixed = 0,
    FMAllAggregatedElementGhostStatus_Ghost = 1,
    FMAllAggregatedElementGhostStatus_NoGhost = 2,  // also when nothing is known
  };

  // Tells whether the element is a ghost. While its body is looked at with nothing hidden (ZORAllShown), the
  // answer is FALSE. `ghost` is TRUE also when the state can't be read, and on functional sets, which return
  // E_NOTIMPL.
  virtual HRESULT GetGhostStatus(ZORBoolean& ghost) const = 0;
  // Makes the element a ghost, or an ordinary one again, together with its elementary specifications. The
  // generators of a ghost are switched off. Specifications are marked as not up to date. S_FALSE when nothing
  // changes, and for global specifications, which never become ghosts. E_NOTIMPL on functional sets.
  virtual HRESULT SetGhostStatus(ZORBoolean ghost) = 0;
  // Tells whether all specifications of a set are ghosts, some, or none; global ones don't count. For a root
  // set, ask its functional body.
  virtual HRESULT GetAllAggregatedElementGhostStatus(FMAllAggregatedElementGhostStatus& status) const = 0;
  // Makes the element's elementary specifications and generators follow its new state. Called by
  // SetGhostStatus only.
  virtual HRESULT ManageGhostModification0(ZORBaseUnknown* element, ZORBoolean ghost) = 0;
};
using ZORIFmGhostStatus_var = ZORHandle<ZORIFmGhostStatus>;
