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
  // Starts local work on the selection, or on all others, as `propagation` tells. The selection has
  // specifications of one functional body, or a single set, which stands for all that it holds. The instances
  // around what becomes local are shown, too. What changed is appended to both lists.
  //
  // Nothing changes when the selection isn't right: error 0075 for specifications of several bodies, 0079
  // when it has none. When a single global specification is selected, only the others change; error 0078 when
  // none of them does. None of these is a failure: the answer is S_OK with 0075, else S_FALSE.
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
