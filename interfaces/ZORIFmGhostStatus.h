// Ghost state of a specification, elementary specification or functional set: a ghost is there, but
// adds nothing to the solid.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORIFmGhostStatus : public ZORInterface<ZORIFmGhostStatus> {
 public:
  enum FMAllAggregatedElementGhostStatus {
    FMAllAggregatedElementGhostStatus_Mixed = 0,
    FMAllAggregatedElementGhostStatus_Ghost = 1,
    FMAllAggregatedElementGhostStatus_NoGhost = 2,  // or nothing known
  };

  // Whether the element is a ghost; TRUE with a failure when it cannot be read, and with E_NOTIMPL on
  // functional sets.
  virtual HRESULT GetGhostStatus(ZORBoolean& ghost) const = 0;
  // Switches it, links contributions anew, marks a specification not up to date and passes on. S_FALSE
  // when unchanged or a global specification, E_NOTIMPL on functional sets.
  virtual HRESULT SetGhostStatus(ZORBoolean ghost) = 0;
  // Cached common state of a set's specifications.
  virtual HRESULT GetAllAggregatedElementGhostStatus(FMAllAggregatedElementGhostStatus& status) const = 0;
  // Passes the switch on to what the element holds; called by SetGhostStatus on its own object only.
  virtual HRESULT ManageGhostModification0(ZORBaseUnknown* element, ZORBoolean ghost) = 0;
};
using ZORIFmGhostStatus_var = ZORHandle<ZORIFmGhostStatus>;
