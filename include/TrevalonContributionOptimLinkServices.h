// The link from a contribution to the result that it brings. A normal link is an input: each change
// of the result rebuilds the contribution. An optimised one is neutral: a change of the result
// doesn't rebuild the contribution, unless the library marks the contribution itself. This spares
// builds, for example those of an import whose source stayed the same. The link is chosen when the
// contribution is made, and again later, for example when the specification is switched off or hidden.
//
// The quality of "_FunctionalSpecification" on the contribution tells which link it has. A status bit of the
// specification tells whether its links may be optimised: with this bit, they can still be normal. Modes are
// bits of ZORFmOptimizeLinkContributionToFRTCMode, `status` of ZORFmFRTCStatus.
#pragma once

#include "ZORAttrInOut.h"
#include "ZORLists.h"

struct ZORFmIsFRTCInfos;

class TrevalonContributionOptimLinkServices {
 public:
  // Gives one contribution the link that suits it. `specification`: the functional or elementary
  // one that feeds the contribution. `cfs`: null for the specification's own. While the specification has no
  // father, the link stays as it is.
  static HRESULT OptimizeLinkContributionToFRTC(ZORBaseUnknown* specification, const unsigned int& status,
                                                ZORBaseUnknown* cfs, ZORBaseUnknown* contribution,
                                                ZORBaseUnknown* element, ZORBaseUnknown* frtc,
                                                const unsigned int& mode, const ZORFmIsFRTCInfos* infos);
  // Gives each contribution of the specification the link that suits it. The combining shape of the element
  // (null: of the specification) is asked whether optimised links are allowed.
  static HRESULT OptimizeAllLinkContributionToFRTCs(ZORBaseUnknown* specification, ZORBaseUnknown* element,
                                                    const unsigned int& mode);
  // Marks the contribution for the next update.
  static HRESULT TouchContribution(ZORBaseUnknown* contribution);
  // Whether the element can keep its result without a rebuild, as imports with a link can. S_FALSE while
  // optimised links of imports are switched off.
  static HRESULT IsElementCompatibleWithOptimResult(ZORBaseUnknown* element, ZORBoolean& compatible);

  // Whether the status bit is set, so that the links of the specification may be optimised.
  static HRESULT HasOptimizedLinkContributionToFRTC(ZORBaseUnknown* specification, ZORBoolean& optimized);
  // `optimized`: whether the specification has the status bit. For an elementary one, it is enough that the
  // specification that owns it has the bit.
  // `match`: whether this is so, and the link of the contribution has the given `quality`. Without
  // contribution, pass sp_NEUTRAL: then the links of all contributions must be neutral.
  static HRESULT HasOptimizedLinkContributionToFRTC(ZORBaseUnknown* specification,
                                                    ZORBaseUnknown* contribution, ZORBoolean& optimized,
                                                    ZORAttrInOut quality, ZORBoolean& match);
  // `optimized`: whether all contributions of the element come from specifications with the status bit.
  // `match`: whether this is so, and the links of all these contributions have the given `quality`. Both are
  // FALSE when the element has no contributions.
  static HRESULT HasAllOptimizedLinkContributionToFRTC(ZORBaseUnknown* element, ZORBoolean& optimized,
                                                       ZORAttrInOut quality, ZORBoolean& match);
};
