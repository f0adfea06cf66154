// Functional results to connect (FRTC): the features through which a functional specification hands a body to
// each operand of the combining shape. Builds, contributions and imports ask here which one an element feeds
// from, and whether it takes part.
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
  // The result that a contribution feeds from, with the status of its owner (bits of ZORFmFRTCStatus). Of an
  // elementary specification only status and owner. `check`: refuse local modifiers that aren't allowed.
  static HRESULT GetFunctionalResultToConnect(ZORBaseUnknown* element, ZORISpecObject** frtc,
                                              unsigned int& status, ZORBoolean check,
                                              ZORISpecObject** owner = nullptr);
  // Every result of a functional or elementary specification, in place of what the lists held. `mode`: bits
  // of ZORFmManageContribution.
  [[nodiscard]] static HRESULT GetAllFunctionalResultToConnects(
      ZORBaseUnknown* element, ZORListValZORISpecObject_var& frtcs, ZORListValZORUnicodeString* operands,
      ZORListValZORISpecAttrKey_var* keys, ZORListValZORBaseUnknown_var* owners, unsigned int mode);

  // Whether the object is one, and the description of the specification that it belongs to.
  static HRESULT IsAFRTC(ZORBaseUnknown* object, ZORBoolean& answer,
                         ZORIFunctionalSpecificationDescription** description = nullptr);
  static HRESULT IsAFRTC(ZORBaseUnknown* object, const ZORFmResultType& type, ZORBoolean& answer,
                         ZORIFunctionalSpecificationDescription** description = nullptr);
  // Asked before its results go elsewhere. E_FAIL, with an error that names it, for a specification whose
  // application isn't loaded: nothing else tells which operands they are for.
  static HRESULT CheckTellsResults(ZORBaseUnknown* specification);
  // Whether the result that an attribute of the owner holds for the operand may stay empty. `import`: what
  // manages the imports there.
  static HRESULT IsAuthorizedEmptyFRTC(ZORBaseUnknown* specification, ZORBaseUnknown* import,
                                       const ZORUnicodeString& operand, ZORBaseUnknown* owner,
                                       const ZORISpecAttrKey* key, ZORBoolean& authorized);
  // Whether the result of an import agrees with its source. S_FALSE, in step, for any other; S_FALSE and
  // `unreachable` when the source can't be reached.
  static HRESULT IsSynchronizedFRTCResult(ZORBaseUnknown* frtc, ZORBoolean& inStep, ZORBoolean& unreachable);

  // The feature inside the specification that makes the result of the element. S_OK without any when the
  // specification doesn't work that way.
  static HRESULT GetInternalGenerator(ZORBaseUnknown* element, ZORISpecObject** generator);
  // Removes the results of the operands. E_FAIL when one had none; S_FALSE without operands.
  static HRESULT RemoveFRTCs(ZORBaseUnknown* specification, const ZORListValZORUnicodeString* operands);

  // Moves results to other operands, in pairs of operands, with the BReps that stand on them. Lists: BReps to
  // reroute, those that went along, and the others.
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
