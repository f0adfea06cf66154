// Functional results to connect (FRTC): the features through which a functional specification gives its
// shapes to the operands of the combining shape. Builds, contributions and imports ask here where an element
// gets its shape from, and whether it takes part.
//
// Lists that are handed out in parallel have an entry for each result.
#pragma once

#include "ZORFmResultType.h"
#include "ZORLists.h"

class ZORIFunctionalSpecificationDescription;

class TrevalonFRTCServices {
 public:
  // The result for an operand of a specification, and the key of the attribute that holds it. With S_OK, the
  // result may still be null: then the attribute is empty.
  static HRESULT GetFunctionalResultToConnect(ZORBaseUnknown* specification, const ZORUnicodeString& operand,
                                              ZORISpecObject** frtc, ZORISpecAttrKey** key = nullptr);
  // Finds the result that a contribution brings, and the specification that owns this result. `status` tells
  // how the result takes part, as bits of ZORFmFRTCStatus. For an elementary specification, only status and
  // owner are told. With `check`, a modifier that isn't allowed is an error. This is checked only when the
  // contribution is linked to a result, and the result lies directly in a functional specification.
  static HRESULT GetFunctionalResultToConnect(ZORBaseUnknown* element, ZORISpecObject** frtc,
                                              unsigned int& status, ZORBoolean check,
                                              ZORISpecObject** owner = nullptr);
  // The results of a functional or elementary specification. `mode` chooses among them, with bits of
  // ZORFmManageContribution. Pass empty lists: what they held is replaced, but may stay when the application
  // of the specification isn't loaded.
  [[nodiscard]] static HRESULT GetAllFunctionalResultToConnects(
      ZORBaseUnknown* element, ZORListValZORISpecObject_var& frtcs, ZORListValZORUnicodeString* operands,
      ZORListValZORISpecAttrKey_var* keys, ZORListValZORBaseUnknown_var* owners, unsigned int mode);

  // Whether the object is a result to connect, and the description of the specification that holds it, which
  // may be an elementary one.
  static HRESULT IsAFRTC(ZORBaseUnknown* object, ZORBoolean& answer,
                         ZORIFunctionalSpecificationDescription** description = nullptr);
  static HRESULT IsAFRTC(ZORBaseUnknown* object, const ZORFmResultType& type, ZORBoolean& answer,
                         ZORIFunctionalSpecificationDescription** description = nullptr);
  // Call it before a specification is moved, copied or imported, or changes in another way that needs the
  // operands of its results. E_FAIL, with an error that names the specification, when it has results but no
  // description that tells their operands.
  static HRESULT CheckTellsResults(ZORBaseUnknown* specification);
  // Whether the result for the operand, which the attribute `key` of the owner holds, may stay without body.
  // `import` decides, by its class for ZORIFmImportMngt. E_FAIL when `import` can't tell, when there is no
  // such result, or when it has a body.
  static HRESULT IsAuthorizedEmptyFRTC(ZORBaseUnknown* specification, ZORBaseUnknown* import,
                                       const ZORUnicodeString& operand, ZORBaseUnknown* owner,
                                       const ZORISpecAttrKey* key, ZORBoolean& authorized);
  // Whether the result of an import agrees with the one that it follows: a result of the source, or that of a
  // combining-shape element inside the import. S_FALSE with `unreachable` when a result of the source is
  // needed, but the source can't be reached. A result that belongs to no import is always in step, with
  // S_FALSE.
  static HRESULT IsSynchronizedFRTCResult(ZORBaseUnknown* frtc, ZORBoolean& inStep, ZORBoolean& unreachable);

  // Finds the generator of `element`, a result to connect: the feature inside its specification that makes
  // this result. S_OK and null when the specification has no class for ZORIFmFuncSpecWithInternal. E_FAIL
  // when this class tells no generator.
  static HRESULT GetInternalGenerator(ZORBaseUnknown* element, ZORISpecObject** generator);
  // Removes the results of the operands. E_FAIL when an operand has no result, or its contribution can't be
  // removed; the other results are removed all the same. S_FALSE without operands.
  static HRESULT RemoveFRTCs(ZORBaseUnknown* specification, const ZORListValZORUnicodeString* operands);

  // Moves results to other operands: from each of the source operands to the target operand at the same place
  // in the list. Several operands can only exchange their results: both lists must then have the same names.
  // The BReps that stand on the results follow. `breps` lists them; when it is null or empty, all BReps in
  // the document that stand on the results are meant. `rerouted` gets those that find their cells again,
  // `others` those that don't.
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
