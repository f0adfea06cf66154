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

HRESULT ReadIsInUDF(ZORBaseUnknown* feature, ZORBoolean& answer) {
  return TrevalonUDFServices::IsAnUDFOrInternalOfUdf(feature, answer, ZORFmUdfFuncSpecType_NotAggregated);
}

HRESULT StatusMayChange(ZORBaseUnknown* modified) {
  const ZORIFmLocalModifierMngt_var management(modified);
  return management ? management->StatusLocallyModifiedMayChange() : E_FAIL;
}

// A modifier that went to a block with others stands on these: it lists one that has the block's place, which
// is then the old value. If it has the new value's place already, there is nothing to replace.
ZORBaseUnknown_var ListedFor(const ZORIFmLocalModifier_var& modifier, const ZORUnicodeString& role,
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

// Two modifiers in one place would both give their shapes: so this one stands on those that are there, or in
// the place of an instance of a template around it. Refused, it goes back.
HRESULT StandOnOthers(const ZORIFmLocalModifier_var& modifier, const ZORIFmLocalModifierMngt_var& place,
                      const ZORIFmLocalModifierMngt_var& old) {
  ZORISpecObject_var whole(place);
  while (const auto instance = AncestorOf<ZORIUdfFeature>(whole)) whole = instance;
  const Features there = ListModifiersOfAllIn(whole), above = ListAllModifiersOf(modifier);
  const auto isBeside = [&](const ZORBaseUnknown_var& each) {
    return !(each == modifier) || above.Locate(each);  // itself only in a loop, which is refused
  };
  const bool takesPlace = there.Locate(modifier);  // not from another body
  if (!takesPlace || std::ranges::none_of(there, isBeside)) return S_OK;
  modifier->UnsetModifiedFeature(place);
  const HRESULT joined = JoinModifierChain(modifier, place);
  ZORIFmLocalModifierMngt_var last;
  if (Failed(joined)) modifier->AppendInLocalModifierChain(old, &last.Receive());
  return joined;
}

// What would be updated after the candidate.
struct CycleCheck {
  ZORBaseUnknown* dependant;  // null: nothing to check
  const char* title;
  bool isTraced;
};

// `message` tells of a cycle.
HRESULT Check(const CycleCheck& check, ZORBaseUnknown* candidate, bool areFunctional, bool& closesCycle,
              ZORUnicodeString& message) {
  if (!check.dependant) return S_FALSE;
  ZORBoolean found = FALSE;
  Features cycle;
  const auto mode = areFunctional ? ZORIFunctionalServices::DetectUpdateCycle_WithCFE
                                  : ZORIFunctionalServices::DetectUpdateCycle_Std;
  const HRESULT code =
      TrevalonServices::DetectPotentialUpdateCycle(check.dependant, candidate, found, mode, &cycle);
  if (Failed(code) || !found) return code;
  closesCycle = true;
  message =
      Errors::NewMsg_0064_InvalidReplaceCycleDetected(__FILE__, __LINE__, check.dependant, candidate, "");
  if (check.isTraced)
    ZORTrace(ZORTraceKind::Information, ZOREFunctionalDebugServicesAdpt::DumpOBJ(cycle, check.title));
  return code;
}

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

HRESULT ZOREReplaceFuncSpecAdpt::IsFuncElemValidForReplace(const ZORUnicodeString& role,
                                                           ZORBaseUnknown* candidate,
                                                           ZORBaseUnknown* destination,
                                                           ZORUnicodeString& message, ZORBoolean& valid,
                                                           ZORBaseUnknown* old) {
  if (!ZORISpecObject_var(candidate) || ZORIPrtPart_var(candidate)) {
    valid = TRUE;
    return S_FALSE;
  }
  ZORBoolean isSolid = FALSE, wasSolid = FALSE;
  if (Failed(TrevalonBasicServices::IsASolidBody(candidate, isSolid)) ||
      (old && Failed(TrevalonBasicServices::IsASolidBody(old, wasSolid))))
    return E_FAIL;
  const bool areFunctional = IsFunctional(candidate) && old && IsFunctional(old);
  const bool isNear =
      AreEqual(candidate, this) || TrevalonBasicServices::IsInSameSpecContainer(candidate, this);
  ZORBoolean isInUDF = FALSE;
  if (isNear && areFunctional) ReadIsInUDF(this, isInUDF);

  const bool canNeedThis = isNear && (areFunctional ? !isInUDF : isSolid && wasSolid);
  // The instance goes beside a specification, which doesn't need it then.
  const bool isBesideCandidate =
      AreEqual(candidate, destination) && ZORIFunctionalSpecification_var(destination);
  const CycleCheck checks[] = {{canNeedThis ? this : nullptr, "pCycleOnThis ",
                                ZOREFunctionalDebugServicesAdpt::Debug("Error") != FALSE},
                               {isBesideCandidate ? nullptr : destination, "pCycleOnDestination ",
                                ZORMbiErrorServices::DebugErrorActif() != FALSE}};
  bool closesCycle = false;
  for (const CycleCheck& check : checks) {
    if (Failed(Check(check, candidate, areFunctional, closesCycle, message))) return E_FAIL;
  }
  if (closesCycle) return S_OK;

  bool staysInBody = false;
  if (Failed(ReadStaysInBody(this, role, staysInBody))) return E_FAIL;
  const bool isBoundToBody = staysInBody && areFunctional && (destination || (isNear && !isInUDF));
  valid = TRUE;
  if (isBoundToBody && Failed(TrevalonFunctionalBodyServices::IsSameFunctionalBody(
                           candidate, destination ? destination : static_cast<ZORBaseUnknown*>(this), valid)))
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
  ZORBaseUnknown_var listed = ListedFor(this, role, old, newValue);
  if (!(listed == old)) return ZOREReplaceFuncSpecAdpt::Replace(role, listed, newValue);
  const ZORBaseUnknown_var replaced = old;  // the type may change the handle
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
    const HRESULT left = StatusMayChange(old);
    const HRESULT joined = StatusMayChange(newValue);
    return Failed(left) || Failed(joined) ? E_FAIL : StandOnOthers(modifier, newValue, old);
  }
  if (!modified.Has(old)) return S_FALSE;
  return ReturnNewError(&Errors::NewError_0126_ErrorInReplaceImplementation, this, old, newValue, role, "");
}
