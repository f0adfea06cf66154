// Contributions: services that only the library itself uses.
//
// A contribution lies under the combining-shape element of its operand. The attribute
// "_FunctionalSpecification" of a new contribution follows the one that holds the specification's result. So
// a change of the result marks the contribution for the update, unless this link is optimised: see
// TrevalonContributionOptimLinkServices.
#pragma once

#include "ZORFmContributionType.h"
#include "ZORFmResultType.h"
#include "ZORLists.h"

class ZORIContribution;
class ZORIFunctionalSpecificationDescription;

class TrevalonContributionInternalServices {
 public:
  // Makes a contribution under `cfe`, for this operand of the specification. `receiver` is the combining
  // shape or element that was asked to take it. If `type` is None, the type of `cfe` decides. If both catalog
  // and startup are given, they count instead of the type.
  static HRESULT CreateContribution(ZORBaseUnknown* receiver, ZORISpecObject* cfe,
                                    ZORIFunctionalSpecificationDescription* description,
                                    const ZORUnicodeString& operand, const ZORFmContributionType& type,
                                    const ZORUnicodeString* catalog, const ZORUnicodeString* startup,
                                    ZORIContribution** contribution);
  // Takes the contribution out of the chain of shapes, then out of the document.
  static HRESULT DiscardContribution(ZORBaseUnknown* contribution);
  // Removes a contribution that isn't needed any more. If the result that it brings still exists, this result
  // first gets the contribution's colours back; when this fails, the contribution stays.
  static HRESULT RetireContribution(ZORBaseUnknown* contribution);
  // Makes a feature that carries the solid of a contribution or boolean operation.
  static HRESULT CreateShapeContributionResultOut(ZORBaseUnknown* contribution);
  // The result that the contribution's own attribute holds, else the one that the host finds.
  static HRESULT GetContributionResultOut(ZORBaseUnknown* element, ZORISpecObject** result);
  // S_FALSE and None for a contribution that is of none of the library's kinds.
  static HRESULT GetContributionType(ZORBaseUnknown* element, ZORFmContributionType& type);
  static HRESULT IsAContribution(ZORBaseUnknown* element, ZORBoolean& answer, const ZORFmResultType& type);
  // Marks `contribution` for the next update. If `contribution` is null, all contributions of the
  // element are marked.
  static HRESULT StatusLocalyModifiedContributionMayChange(ZORBaseUnknown* element,
                                                           ZORBaseUnknown* contribution);
};
