// Functional results to connect (FRTC): the features through which a functional specification hands a body to
// each operand of the combining shape. Builds, contributions and imports ask here where an element gets its
// body from, and whether it takes part.
//
// Lists that are handed out in parallel have an entry for each result.
#pragma once

#include "ZORFmResultType.h"
#include "ZORLists.h"

class ZORIFunctionalSpecificationDescription;

class TrevalonFRTCServices {
 public:
  // The result for an operand of a specification, and the key of the attribute that holds it. S_OK also when
  // the attribute is empty.
  static HRESULT GetFunctionalResultToConnect(ZORBaseUnknown* specification, const ZORUnicodeString& operand,
                                              ZORISpecObject** frtc, ZORISpecAttrKey** key = nullptr);
  // Finds the result that a contribution brings, and its owner. `status` tells how the result takes part, as
  // bits of ZORFmFRTCStatus. For an elementary specification, only status and owner are told. With `check`,
  // a modifier that isn't allowed is an error. Only a contribution that is linked to a result directly in a
  // functional specification is checked.
  static HRESULT GetFunctionalResultToConnect(ZORBaseUnknown* element, ZORISpecObject** frtc,
                                              unsigned int& status, ZORBoolean check,
                                              ZORISpecObject** owner = nullptr);
  // Every result of a functional or elementary specification, in place of what the lists held. Pass empty
  // lists: what they held may stay when the application of the specification isn't loaded. `mode`: bits of
  // ZORFmManageContribution.
  [[nodiscard]] static HRESULT GetAllFunctionalResultToConnects(
      ZORBaseUnknown* element, ZORListValZORISpecObject_var& frtcs, ZORListValZORUnicodeString* operands,
      ZORListValZORISpecAttrKey_var* keys, ZORListValZORBaseUnknown_var* owners, unsigned int mode);

  // Whether the object is a result to connect, and the description of the specification that it belongs to.
  static HRESULT IsAFRTC(ZORBaseUnknown* object, ZORBoolean& answer,
                         ZORIFunctionalSpecificationDescription** description = nullptr);
  static HRESULT IsAFRTC(ZORBaseUnknown* object, const ZORFmResultType& type, ZORBoolean& answer,
                         ZORIFunctionalSpecificationDescription** description = nullptr);
  // Call it before the results of a specification go elsewhere. E_FAIL, with an error that names the
  // specification, when its application isn't loaded: nothing else tells for which operands the results are.
  static HRESULT CheckTellsResults(ZORBaseUnknown* specification);
  // Whether the result for the operand, which the attribute `key` of the owner holds, may stay without body.
  // `import`, the feature that manages the import, decides. E_FAIL when there is no such result, or it has a
  // body.
  static HRESULT IsAuthorizedEmptyFRTC(ZORBaseUnknown* specification, ZORBaseUnknown* import,
                                       const ZORUnicodeString& operand, ZORBaseUnknown* owner,
                                       const ZORISpecAttrKey* key, ZORBoolean& authorized);
  // Whether the result of an import agrees with its source. When the source can't be reached, the answer is
  // S_FALSE with `unreachable`. What comes from no import is in step, with S_FALSE.
  static HRESULT IsSynchronizedFRTCResult(ZORBaseUnknown* frtc, ZORBoolean& inStep, ZORBoolean& unreachable);

  // The feature inside the specification that makes the element's result. S_OK and null when the
  // specification has no such features; E_FAIL when it has some, but none for this element.
  static HRESULT GetInternalGenerator(ZORBaseUnknown* element, ZORISpecObject** generator);
  // Removes the results of the operands. E_FAIL when an operand has no result, or its result can't be
  // removed; the other results are removed all the same. S_FALSE without operands.
  static HRESULT RemoveFRTCs(ZORBaseUnknown* specification, const ZORListValZORUnicodeString* operands);

  // Moves results to other operands: from each of the source operands to the target operand at the same place
  // in the list. The BReps that stand on them follow: those in `breps`, or all when there are none.
  // `rerouted` gets those that find their cells again, `others` the rest.
  static HRESULT SwapFRTCAndBRepSupport(ZORBaseUnknown* specification,
                                        const ZORListValZORUnicodeString& sourceOperands,
                                        const ZORListValZORUnicodeString& targetOperands,
                                        ZORListValZORISpecObject_var* breps,
                                        ZORListValZORISpecObject_var* rerouted,
                                        ZORListValZORISpecObject_var* others);
  static HRESULT SwapFRTCAndBRepSupport(ZORBaseUnknown* specification, const ZORUnicodeString& sourceOperand,
                                        const ZORUnicodeString& targetOperand,
                                        ZORListValZORISpecObject_var* breps,
                                        ZORListValZORISpecObject_var* rerouted,
                                        ZORListValZORISpecObject_var* others);

  // Once locked, the results of a specification keep their operands.
  static HRESULT ForceLockChangeBehaviorFlag(ZORBaseUnknown* element);
  static HRESULT GetChangeBehaviorLockedFlag(ZORBaseUnknown* element, ZORBoolean& locked);
};
