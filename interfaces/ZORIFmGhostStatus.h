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
    FMAllAggregatedElementGhostStatus_NoGhost = 2,  // also when nothing is known
  };

  // Tells whether the element is a ghost. While an import or another reader holds a ZORAllShown for the
  // element, the answer is FALSE. `ghost` is TRUE also when the state can't be read, and on functional sets,
  // which return E_NOTIMPL.
  virtual HRESULT GetGhostStatus(ZORBoolean& ghost) const = 0;
  // Makes the element a ghost, or an ordinary one again, together with what it holds. Its contributions are
  // linked anew, and specifications are marked as not up to date. S_FALSE when nothing changes, and for
  // global specifications, which never become ghosts. E_NOTIMPL on functional sets.
  virtual HRESULT SetGhostStatus(ZORBoolean ghost) = 0;
  // Reads the state that the specifications of a set have in common, as it is stored with the set.
  virtual HRESULT GetAllAggregatedElementGhostStatus(FMAllAggregatedElementGhostStatus& status) const = 0;
  // Makes all that the element holds follow its new state. Called by SetGhostStatus only.
  virtual HRESULT ManageGhostModification0(ZORBaseUnknown* element, ZORBoolean ghost) = 0;
};
using ZORIFmGhostStatus_var = ZORHandle<ZORIFmGhostStatus>;
