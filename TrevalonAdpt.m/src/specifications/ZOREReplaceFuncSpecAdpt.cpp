#include "ZOREReplaceFuncSpecAdpt.h"

#include <algorithm>

#include "Ancestors.h"
#include "ArgumentError.h"
#include "FeatureSet.h"
#include "Features.h"
#include "ModifierChains.h"
#include "OwnedList.h"
#include "ReturnNewError.h"
#include "TrevalonAttributesServices.h"
#include "TrevalonBasicServices.h"
#include "TrevalonCCPServices.h"
#include "TrevalonFunctionalBodyServices.h"
#include "TrevalonServices.h"
#include "TrevalonUDFServices.h"
#include "ZOREFunctionalDebugServicesAdpt.h"
#include "ZORIFmLocalModifier.h"
#include "ZORIFmLocalModifierMngt.h"
#include "ZORIFunctionalSet.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORIPrtPart.h"
#include "ZORISpecAttrKey.h"
#include "ZORISpecObject.h"
#include "ZORIUdfFeature.h"
#include "ZORTrace.h"

namespace {

using Errors = TrevalonErrorObjServices;

bool AreEqual(ZORBaseUnknown* a, ZORBaseUnknown* b) { return a && b && a->IsEqual(b); }

bool IsFunctional(ZORBaseUnknown* element) {
  return ZORIFunctionalSpecification_var(element) || ZORIFunctionalSet_var(element);
}

HRESULT ReadIsInUDF(ZORBaseUnknown* feature, ZORBoolean& isInUDF) {
  return TrevalonUDFServices::IsAnUDFOrInternalOfUdf(feature, isInUDF, ZORFmUdfFuncSpecType_NotAggregated);
}

HRESULT TellStatusMayChange(ZORBaseUnknown* modified) {
  const ZORIFmLocalModifierMngt_var management(modified);
  return management ? management->StatusLocallyModifiedMayChange() : E_FAIL;
}

// Finds what to replace in the list of features that `modifier` modifies, when `old` is to be replaced.
// Mostly that is `old` itself. But when the modifiers of `old` form a chain, `modifier` may list another
// modifier of this chain instead. That one is returned, unless `modifier` is in the chain on the new value
// already: then `old` is returned, and BasicReplace refuses to replace it.
ZORBaseUnknown_var FindListedFor(const ZORIFmLocalModifier_var& modifier, const ZORUnicodeString& role,
                                 const ZORBaseUnknown_var& old, const ZORBaseUnknown_var& newValue) {
  ZORBoolean holdsModified = FALSE;
  OwnedList<Features> listed;
  if (modifier) modifier->IsModifiedFeaturesAttribute(role, holdsModified);
  if (holdsModified) modifier->GetModifiedFeatures(listed.Receive());
  if (!listed.Size() || (*listed).Locate(old) || ListAllModifiersOf(newValue).Locate(modifier)) return old;
  const Features above = ListAllModifiersOf(old);
  for (const ZORBaseUnknown_var& each : listed) {
    if (above.Locate(each)) return each;
  }
  return old;
}

// Lets the modifier join the chain on its new feature, if other modifiers stand there: two modifiers in one
// place would both give their shapes. When this is refused, the modifier goes back to the old feature.
HRESULT StandOnOthers(const ZORIFmLocalModifier_var& modifier, const ZORIFmLocalModifierMngt_var& feature,
                      const ZORIFmLocalModifierMngt_var& old) {
  ZORISpecObject_var whole(feature);
  while (const auto instance = AncestorOf<ZORIUdfFeature>(whole)) whole = instance;
  const Features present = ListModifiersOfAllIn(whole), above = ListAllModifiersOf(modifier);
  const auto isBeside = [&](const ZORBaseUnknown_var& each) {
    // The modifier itself doesn't count as another one. But if it also stands above itself, the modifiers
    // form a loop: then it counts, so that JoinModifierChain refuses it.
    return !(each == modifier) || above.Locate(each);
  };
  const bool takesPlace = present.Locate(modifier);  // false when the modifier lies in another body
  if (!takesPlace || std::ranges::none_of(present, isBeside)) return S_OK;
  modifier->UnsetModifiedFeature(feature);
  const HRESULT joined = JoinModifierChain(modifier, feature);
  ZORIFmLocalModifierMngt_var last;
  if (Failed(joined)) modifier->AppendInLocalModifierChain(old, &last.Receive());
  return joined;
}

// Looks for an update cycle: `dependant` would be updated after the candidate, so the candidate mustn't need
// `dependant`. S_OK when there is a cycle, which `message` then tells; S_FALSE when there is none.
HRESULT FindCycle(ZORBaseUnknown* dependant, ZORBaseUnknown* candidate, bool areFunctional, const char* title,
                  bool isTraced, ZORUnicodeString& message) {
  ZORBoolean found = FALSE;
  Features cycle;
  const auto mode = areFunctional ? ZORIFunctionalServices::DetectUpdateCycle_WithCFE
                                  : ZORIFunctionalServices::DetectUpdateCycle_Std;
  if (Failed(TrevalonServices::DetectPotentialUpdateCycle(dependant, candidate, found, mode, &cycle)))
    return E_FAIL;
  if (!found) return S_FALSE;
  message = Errors::NewMsg_0064_InvalidReplaceCycleDetected(__FILE__, __LINE__, dependant, candidate, "");
  if (isTraced) ZORTrace(ZORTraceKind::Information, ZOREFunctionalDebugServicesAdpt::DumpOBJ(cycle, title));
  return S_OK;
}

// Tells whether the attribute may only point at features of the same functional body.
HRESULT ReadStaysInBody(ZORBaseUnknown* specification, const ZORUnicodeString& role, bool& stays) {
  ZORISpecAttrKey_var key;
  ZORBoolean mayLeave = FALSE;
  if (Failed(TrevalonAttributesServices::GetAttrKey(specification, role, &key.Receive(), FALSE)) || !key ||
      Failed(TrevalonFunctionalBodyServices::IsExternalFuncBodyAttrKey(specification, key, mayLeave)))
    return E_FAIL;
  stays = !mayLeave;
  return S_OK;
}

}  // namespace

HRESULT ZOREReplaceFuncSpecAdpt::IsElementValidForReplace(const ZORUnicodeString& role,
                                                          const ZORBaseUnknown_var& candidate,
                                                          ZORUnicodeString& message, int& diagnostic,
                                                          const ZORBaseUnknown_var& old) {
  diagnostic = 0;
  message = "";
  if (!candidate || role.IsEmpty()) return ArgumentError();
  ZORBoolean valid = FALSE;
  // The library's own conditions come first, then those of the type.
  HRESULT code = IsElementValidForXUMReplaceBasic(role, candidate, message, valid, old);
  if (Failed(code)) return E_FAIL;
  if (valid) {
    ZORBoolean validForType = FALSE;
    const HRESULT asked = IsElementValidForXUMReplace(role, candidate, message, validForType, old);
    if (Failed(asked) && asked != E_NOTIMPL) return E_FAIL;
    if (asked != E_NOTIMPL) {
      code = asked;
      valid = validForType;
    }
  }
  // S_FALSE: the host decides.
  if (code == S_FALSE)
    return ZORSpecReplaceExt::IsElementValidForReplace(role, candidate, message, diagnostic, old);
  diagnostic = valid;
  return code;
}

HRESULT ZOREReplaceFuncSpecAdpt::IsElementValidForXUMReplace(const ZORUnicodeString& role,
                                                             ZORBaseUnknown* candidate, ZORUnicodeString&,
                                                             ZORBoolean& valid, ZORBaseUnknown*) {
  valid = FALSE;
  return candidate && !role.IsEmpty() ? E_NOTIMPL : ArgumentError();
}

HRESULT ZOREReplaceFuncSpecAdpt::IsElementValidForXUMReplaceBasic(const ZORUnicodeString& role,
                                                                  ZORBaseUnknown* candidate,
                                                                  ZORUnicodeString& message,
                                                                  ZORBoolean& valid, ZORBaseUnknown* old) {
  message = "";
  valid = FALSE;
  ZORBoolean isInstantiated = FALSE;
  // Any element will do, except while an instance of a template is being made, or the content of a template
  // is being copied in without a feature around it.
  if (Failed(TrevalonCCPServices::IsTessaplexOrUDFInstanceCreation(this, candidate, isInstantiated)) ||
      !isInstantiated) {
    valid = TRUE;
    return S_OK;
  }
  if (!old) return E_FAIL;
  if (candidate->IsEqual(old)) {
    valid = TRUE;
    return S_OK;
  }
  ZORISpecObject_var destination;
  ZORMbiPositionForInsertion position{};
  if (Failed(TrevalonCCPServices::GetDestinationForTessaplexOrUDFInstanceCreation(
          this, candidate, &destination.Receive(), position)) ||
      !destination)
    return E_FAIL;
  return IsFuncElemValidForReplace(role, candidate, destination, message, valid, old);
}

// Refuses a candidate when an update cycle is found with this specification or the destination. If the
// attribute may only point into its own functional body, also refuses to replace a specification or set by
// one that lies in another body than the destination.
HRESULT ZOREReplaceFuncSpecAdpt::IsFuncElemValidForReplace(const ZORUnicodeString& role,
                                                           ZORBaseUnknown* candidate,
                                                           ZORBaseUnknown* destination,
                                                           ZORUnicodeString& message, ZORBoolean& valid,
                                                           ZORBaseUnknown* old) {
  if (!ZORISpecObject_var(candidate) || ZORIPrtPart_var(candidate)) {
    valid = TRUE;
    return S_FALSE;  // the host decides
  }
  ZORBoolean isSolid = FALSE, wasSolid = FALSE;
  if (Failed(TrevalonBasicServices::IsASolidBody(candidate, isSolid)) ||
      Failed(TrevalonBasicServices::IsASolidBody(old, wasSolid)))
    return E_FAIL;
  const bool areFunctional = IsFunctional(candidate) && IsFunctional(old);
  const bool isInSamePart =
      AreEqual(candidate, this) || TrevalonBasicServices::IsInSameSpecContainer(candidate, this);
  ZORBoolean isInUDF = FALSE;
  if (isInSamePart && areFunctional) ReadIsInUDF(this, isInUDF);

  const bool canNeedThis = isInSamePart && (areFunctional ? !isInUDF : isSolid && wasSolid);
  HRESULT onThis = S_FALSE, onDestination = S_FALSE;  // S_OK: there is a cycle
  if (canNeedThis)
    onThis = FindCycle(this, candidate, areFunctional, "pCycleOnThis ",
                       ZOREFunctionalDebugServicesAdpt::Debug("Error") != FALSE, message);
  if (Failed(onThis)) return E_FAIL;
  // If the candidate is a specification and the destination itself, the new instance goes beside the
  // candidate, not into it. So the instance can use the candidate without a cycle.
  const bool isBesideCandidate =
      AreEqual(candidate, destination) && ZORIFunctionalSpecification_var(destination);
  if (!isBesideCandidate)
    onDestination = FindCycle(destination, candidate, areFunctional, "pCycleOnDestination ",
                              ZORMbiErrorServices::DebugErrorActif() != FALSE, message);
  if (Failed(onDestination)) return E_FAIL;
  if (onThis == S_OK || onDestination == S_OK) return S_OK;

  bool staysInBody = false;
  if (Failed(ReadStaysInBody(this, role, staysInBody))) return E_FAIL;
  valid = TRUE;
  if (staysInBody && areFunctional &&
      Failed(TrevalonFunctionalBodyServices::IsSameFunctionalBody(candidate, destination, valid)))
    return E_FAIL;
  if (!valid) {
    message = Errors::NewMsg_0063_InvalidReplaceNotSameFuncBody(__FILE__, __LINE__, candidate, this, "");
    return S_OK;
  }
  if (!isInUDF) return S_OK;
  return Failed(TrevalonUDFServices::IsFuncElemValidForUdfReplace(this, role, candidate, old, destination,
                                                                  message, valid))
             ? E_FAIL
             : S_OK;
}

HRESULT ZOREReplaceFuncSpecAdpt::Replace(const ZORUnicodeString& role, ZORBaseUnknown_var& old,
                                         const ZORBaseUnknown_var& newValue) {
  if (!old || !newValue || role.IsEmpty()) return E_FAIL;
  if (old == newValue) return S_OK;
  ZORBaseUnknown_var listed = FindListedFor(this, role, old, newValue);
  if (!(listed == old)) return ZOREReplaceFuncSpecAdpt::Replace(role, listed, newValue);
  const ZORBaseUnknown_var replaced = old;  // XUMReplace may change the handle
  if (Failed(XUMReplace(role, old, newValue))) return E_FAIL;
  return Failed(FinalMngtAfterReplace(role, replaced, newValue)) ? E_FAIL : S_OK;
}

HRESULT ZOREReplaceFuncSpecAdpt::XUMReplace(const ZORUnicodeString& role, ZORBaseUnknown_var& old,
                                            ZORBaseUnknown* newValue) {
  if (!old || !newValue || role.IsEmpty()) return E_FAIL;
  return old->IsEqual(newValue) ? S_OK : E_NOTIMPL;
}

HRESULT ZOREReplaceFuncSpecAdpt::BasicReplace(const ZORUnicodeString& role, ZORBaseUnknown_var& old,
                                              ZORBaseUnknown* newValue) {
  if (!old || role.IsEmpty()) return E_FAIL;
  return AreEqual(old, newValue) ? S_OK : ZORSpecReplaceExt::Replace(role, old, newValue);
}

HRESULT ZOREReplaceFuncSpecAdpt::FinalMngtAfterReplace(const ZORUnicodeString& role, ZORBaseUnknown* old,
                                                       ZORBaseUnknown* newValue) {
  ZORBoolean isInUDF = FALSE;
  if (Failed(ReadIsInUDF(this, isInUDF))) return E_FAIL;
  const ZORIFmLocalModifier_var modifier(this);
  if (isInUDF || !modifier) return S_FALSE;
  ZORBoolean holdsModified = FALSE;
  if (Failed(modifier->IsModifiedFeaturesAttribute(role, holdsModified))) return E_FAIL;
  OwnedList<Features> listed;
  if (!holdsModified || Failed(modifier->GetAllModifiedFeatures(listed.Receive()))) return S_FALSE;

  const FeatureSet modified(listed.Get());
  if (modified.Has(newValue)) {
    const HRESULT left = TellStatusMayChange(old);
    const HRESULT joined = TellStatusMayChange(newValue);
    return Failed(left) || Failed(joined) ? E_FAIL : StandOnOthers(modifier, newValue, old);
  }
  if (!modified.Has(old)) return S_FALSE;
  // XUMReplace has succeeded, but left the old value in its place.
  return ReturnNewError(&Errors::NewError_0126_ErrorInReplaceImplementation, this, old, newValue, role, "");
}
