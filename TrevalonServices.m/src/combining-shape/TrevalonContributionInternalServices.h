// Contributions, as the library itself asks for them: new ones, their kinds and results.
//
// A contribution lies under the combining-shape element of its operand. Its attribute
// "_FunctionalSpecification" follows the attribute of the specification that holds the result to connect: so
// the update goes from one to the other.
#pragma once

#include "ZORFmContributionType.h"
#include "ZORFmResultType.h"
#include "ZORLists.h"

class ZORIContribution;
class ZORIFunctionalSpecificationDescription;

class TrevalonContributionInternalServices {
 public:
  // Under `cfe`, for that operand of the specification. `receiver`: the combining shape or element that was
  // asked to take it. The type None takes that of the element; catalog and startup, when both are given, win.
  static HRESULT CreateContribution(ZORBaseUnknown* receiver, ZORISpecObject* cfe,
                                    ZORIFunctionalSpecificationDescription* description,
                                    const ZORUnicodeString& operand, const ZORFmContributionType& type,
                                    const ZORUnicodeString* catalog, const ZORUnicodeString* startup,
                                    ZORIContribution** contribution);
  // Takes it out of the chain of shapes, then out of the document.
  static HRESULT DiscardContribution(ZORBaseUnknown* contribution);
  // The same for one that has served: colours on it go back to the result that it brings. It stays when they
  // can't.
  static HRESULT RetireContribution(ZORBaseUnknown* contribution);
  // A feature of its own for the solid that the contribution makes.
  static HRESULT CreateShapeContributionResultOut(ZORBaseUnknown* contribution);
  // The result that the contribution owns, else the host's.
  static HRESULT GetContributionResultOut(ZORBaseUnknown* element, ZORISpecObject** result);
  // S_FALSE and None for a kind of its own.
  static HRESULT GetContributionType(ZORBaseUnknown* element, ZORFmContributionType& type);
  static HRESULT IsAContribution(ZORBaseUnknown* element, ZORBoolean& answer, const ZORFmResultType& type);
  // Local modifiers of the element came or went: the contribution (null: each of the element's) is marked for
  // the next update. S_FALSE without any.
  static HRESULT StatusLocalyModifiedContributionMayChange(ZORBaseUnknown* element,
                                                           ZORBaseUnknown* contribution);
};
