// The link from a contribution to the result that it brings. A normal link is an input: each change of the
// result rebuilds the contribution. An optimised one is neutral: the contribution is only touched when its
// result must really change, as for imports whose source stayed the same. Which of the two a contribution
// gets is decided anew when it is made, when an import is synchronised, and when a specification is switched
// on or off, hidden or shown.
//
// The state is the quality of "_FunctionalSpecification" on the contribution, and a status bit of the
// specification. Modes are bits of ZORFmOptimizeLinkContributionToFRTCMode, `status` of ZORFmFRTCStatus.
#pragma once

#include "ZORAttrInOut.h"
#include "ZORLists.h"

struct ZORFmIsFRTCInfos;

class TrevalonContributionOptimLinkServices {
 public:
  // Gives one contribution the link that suits it. `specification`: the functional or elementary one that
  // feeds the contribution. `cfs`: null for its own. S_FALSE when the specification has no father or no
  // combining shape, or doesn't allow optimised links.
  static HRESULT OptimizeLinkContributionToFRTC(ZORBaseUnknown* specification, const unsigned int& status,
                                                ZORBaseUnknown* cfs, ZORBaseUnknown* contribution,
                                                ZORBaseUnknown* element, ZORBaseUnknown* frtc,
                                                const unsigned int& mode, const ZORFmIsFRTCInfos* infos);
  // The same for all contributions of the specification, in the combining shape of the element (null: its
  // own). S_FALSE when that is the answer for each of them; S_OK without any.
  static HRESULT OptimizeAllLinkContributionToFRTCs(ZORBaseUnknown* specification, ZORBaseUnknown* element,
                                                    const unsigned int& mode);
  // Marks the contribution for the next update.
  static HRESULT TouchContribution(ZORBaseUnknown* contribution);
  // Whether the element can keep its result without a rebuild, as imports can. S_FALSE while optimised links
  // are switched off.
  static HRESULT IsElementCompatibleWithOptimResult(ZORBaseUnknown* element, ZORBoolean& compatible);

  static HRESULT HasOptimizedLinkContributionToFRTC(ZORBaseUnknown* specification, ZORBoolean& optimized);
  // `optimized`: whether the specification has optimised links. For an elementary specification without any,
  // the specification that owns it is asked instead. When neither has any, the answer is S_FALSE, and `match`
  // stays FALSE whatever the quality. Else `match` tells whether the link of the contribution has that
  // quality. Without contribution, pass sp_NEUTRAL: `match` tells whether the links of all contributions are
  // neutral.
  static HRESULT HasOptimizedLinkContributionToFRTC(ZORBaseUnknown* specification,
                                                    ZORBaseUnknown* contribution, ZORBoolean& optimized,
                                                    ZORAttrInOut quality, ZORBoolean& match);
  // The same for all contributions of an element; S_FALSE without any.
  static HRESULT HasAllOptimizedLinkContributionToFRTC(ZORBaseUnknown* element, ZORBoolean& optimized,
                                                       ZORAttrInOut quality, ZORBoolean& match);
};
