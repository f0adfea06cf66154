// Local work: the designer works on some specifications of a functional body while the others are ghosts.
// These are there, but add nothing to the solid. Functional sets and bodies are marked: all of their
// specifications are ghosts, some, or none. Global specifications never take part.
#pragma once

#include "ZORFmGhostActivationPropagation.h"
#include "ZORFmGhostFuncBodyMngt.h"
#include "ZORIFmInit.h"

class ZORIPrtPart;

class TrevalonGhostServices {
 public:
  // Starts or ends local work in a functional body: `propagation` tells what becomes a ghost, and what is
  // shown. The selection has specifications of that body, or is a single set or body, which stands for all
  // that it holds. When the selected specifications are shown, so are the instances of templates around them.
  // What changed is appended to both lists. `bodies` tells whether the local specifications of functional
  // bodies around this one become ghosts, too.
  //
  // In three cases nothing changes, and the last error tells why. None of them is a failure:
  // - 0075, answer S_OK: the selected specifications lie in several bodies.
  // - 0079, answer S_FALSE: the body or the selected set has no local specifications.
  // - 0078, answer S_FALSE: a single global specification is selected, which is never a ghost, and all
  //   others are already as they should be. Both lists must have been empty before.
  static HRESULT ManageGhostStatus(const ZORListValZORBaseUnknown_var* selection,
                                   const ZORFmGhostActivationPropagation& propagation,
                                   const ZORFmGhostFuncBodyMngt& bodies,
                                   ZORListValZORBaseUnknown_var& specifications,
                                   ZORListValZORBaseUnknown_var& sets);

  // Lists the specifications and sets on which the designer works or, with `ghosts`, those left out. For a
  // set or body that belongs there as a whole, only the set or body is listed; a body without ghosts gives
  // nothing. Here and below, the list loses what it held before, and a part without functional bodies gives
  // E_FAIL.
  static HRESULT GetAllLocalWorkElementFromPart(ZORIPrtPart* part, const ZORBoolean& ghosts,
                                                ZORListValZORISpecObject_var& elements);
  // The functional bodies in which there are ghosts.
  static HRESULT GetGhostSFSFromPart(ZORIPrtPart* part, ZORListValZORISpecObject_var& bodies);

  // Marks the father and the sets above, after the element came there or before it leaves.
  static HRESULT ManageAllAggregatedElementGhostStatusCache(ZORBaseUnknown* father, ZORBaseUnknown* element,
                                                            const ZORIFmInit::FMAggregation& kind);
};
