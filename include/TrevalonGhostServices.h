// Local work: the designer works on some specifications of a functional body while the others are ghosts.
// These are there, but add nothing to the solid. Functional sets and bodies are marked: all of their
// specifications are ghosts, some, or none. Global specifications never take part; all others are called
// local. Bodies without result and those of the old form have no mark, so the searches below find nothing in
// them.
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
  // The specifications that have changed, and the sets that got another mark, are appended to the lists.
  // The selection's body may lie in a set of another functional body. `bodies` tells whether the local
  // specifications of that other body become ghosts, too.
  //
  // In three cases nothing changes, and the last error tells why. None of them is a failure:
  // - 0075, answer S_OK: the selected specifications lie in several bodies.
  // - 0079, answer S_FALSE: the body or the selected set has no local specifications.
  // - 0078, answer S_FALSE: exactly one global specification is selected, which is never a ghost, and all
  //   others are already as they should be. Both lists must have been empty before.
  static HRESULT ManageGhostStatus(const ZORListValZORBaseUnknown_var* selection,
                                   const ZORFmGhostActivationPropagation& propagation,
                                   const ZORFmGhostFuncBodyMngt& bodies,
                                   ZORListValZORBaseUnknown_var& specifications,
                                   ZORListValZORBaseUnknown_var& sets);

  // Lists the specifications and sets on which the designer works or, with `ghosts`, those left out. A set or
  // body in which all specifications are wanted is listed as a whole; a body without ghosts gives nothing. In
  // other sets and bodies, a ghost that holds a single ordinary body is only listed if a functional body
  // makes this ordinary body. The specifications of that functional body must all be ghosts, or none of them.
  // Here and below, the list loses what it held before, and a part without functional bodies gives E_FAIL.
  static HRESULT GetAllLocalWorkElementFromPart(ZORIPrtPart* part, const ZORBoolean& ghosts,
                                                ZORListValZORISpecObject_var& elements);
  // The functional bodies in which there are ghosts.
  static HRESULT GetGhostSFSFromPart(ZORIPrtPart* part, ZORListValZORISpecObject_var& bodies);

  // Updates the marks of the father and of the sets above it, when the element has come there or leaves.
  static HRESULT ManageAllAggregatedElementGhostStatusCache(ZORBaseUnknown* father, ZORBaseUnknown* element,
                                                            const ZORIFmInit::FMAggregation& kind);
};
