#include "ZOREFmLocalModifierMngtFuncSpecAdpt.h"

#include <algorithm>

#include "Ancestors.h"
#include "ArgumentError.h"
#include "CallersList.h"
#include "FeatureSet.h"
#include "Features.h"
#include "ForEach.h"
#include "IsAtWork.h"
#include "ModifierChains.h"
#include "OwnedList.h"
#include "PointingLinks.h"
#include "Says.h"
#include "TrevalonBaseUIServices.h"
#include "TrevalonBasicServices.h"
#include "TrevalonCCPServices.h"
#include "TrevalonContributionInternalServices.h"
#include "TrevalonContributionServices.h"
#include "TrevalonFlags.h"
#include "TrevalonFunctionalBodyServices.h"
#include "TrevalonInternalServices.h"
#include "TrevalonUDFServices.h"
#include "ZOREFunctionalDebugServicesAdpt.h"
#include "ZORFmSearch.h"
#include "ZORIFmLocalModifier.h"
#include "ZORIFunctionalBody.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORIUdfFeature.h"
#include "ZORTrace.h"

ZOR_REGISTER_BOA(ZORIFmLocalModifierMngt, ZOREFmLocalModifierMngtFuncSpecAdpt)

namespace {

using Bodies = TrevalonFunctionalBodyServices;
using UDFs = TrevalonUDFServices;

// What the modifiers of a specification must lie in.
HRESULT FindAggregator(ZORBaseUnknown* specification, ZORBaseUnknown_var& aggregator) {
  ZORBoolean isInternal = FALSE;
  ZORIFunctionalSpecification_var udf;
  if (Failed(UDFs::IsAnInternalFuncElemOfUdfFuncSpec(specification, isInternal, &udf.Receive(),
                                                     ZORFmUdfFuncSpecType_None))) {
    return E_FAIL;
  }
  ZORIFunctionalBody_var body;
  if (!isInternal) Bodies::GetFunctionalBody(specification, &body.Receive());
  aggregator = isInternal ? ZORBaseUnknown_var(udf) : ZORBaseUnknown_var(body);
  return aggregator ? S_OK : E_FAIL;
}

ZORUnicodeString Described(const char* title, ZORBaseUnknown* feature) {
  using Texts = ZOREFunctionalDebugServicesAdpt;
  ZORUnicodeString text = title + Texts::DumpOBJ(feature, 0) + "\n";
  Features fathers;
  TrevalonBasicServices::GetAggregators(feature, fathers, nullptr);
  if (!fathers.Size()) return text;
  const char* separator = "     Aggregators [";
  for (const ZORBaseUnknown_var& father : fathers) {
    text = text + separator + Texts::DumpOBJ(father, 0);
    separator = ",";
  }
  return text + "]\n";
}

// A feature that lies in no body is a broken document: told, and tolerated on demand.
HRESULT TellBrokenAggregation(ZORBaseUnknown* first, ZORBaseUnknown* second, HRESULT code) {
  if (Succeeded(code)) return code;
  ZORTrace(ZORTraceKind::Error,
           "IsSameFuncBodyOrUdfFuncSpec return " + ZORUnicodeString(std::to_string(code)) + "\n" +
               Described(" ->  Feature1    : ", first) + Described(" ->  Feature2    : ", second) +
               "==> Data Model problem : Delete your Data and Create New Data\n");
  if (!TrevalonFlags::FM_NO_CHECK_LOCAL_MODIFIER_INTRA_FUNCBODY()) return code;
  ZORTrace(ZORTraceKind::Warning,
           "*** FM_NO_CHECK_LOCAL_MODIFIER_INTRA_FUNCBODY activated *** method return S_FALSE\n");
  return S_FALSE;
}

HRESULT BelongsTo(ZORBaseUnknown* aggregator, ZORBaseUnknown* element, ZORBoolean& lies) {
  lies = FALSE;
  if (ZORIFunctionalBody_var(aggregator)) {
    return TellBrokenAggregation(aggregator, element,
                                 Bodies::IsSameFunctionalBody(aggregator, element, lies));
  }
  const HRESULT below = TrevalonBasicServices::IsAggregatedBy(element, aggregator, lies);
  if (Failed(below) || lies) return TellBrokenAggregation(element, aggregator, below);
  return Says(&UDFs::IsAnUdfFuncSpec, aggregator, ZORFmUdfFuncSpecType_InFunctionalBody)
             ? Bodies::IsSameFunctionalBody(element, aggregator, lies)
             : below;
}

// S_FALSE for a modifier that doesn't count where it lies.
HRESULT IsModifiedBy(ZORBaseUnknown* specification, ZORIFmLocalModifier* modifier, ZORBoolean& is) {
  is = FALSE;
  ZORBaseUnknown_var aggregator;
  if (Failed(FindAggregator(specification, aggregator))) return E_FAIL;
  ZORBoolean isOutside = FALSE;
  if (Failed(TrevalonCCPServices::IsClipboardSourceOrUDFTemplateSource(modifier, isOutside))) return E_FAIL;
  if (isOutside || !TrevalonBasicServices::IsInSameSpecContainer(specification, modifier)) return S_FALSE;

  ZORBoolean isAggregated = FALSE;
  if (Failed(TrevalonBasicServices::IsAggregated(modifier, isAggregated))) return E_FAIL;
  if (!isAggregated) return S_FALSE;

  ZORBoolean liesWithIt = FALSE;
  const HRESULT compared = BelongsTo(aggregator, modifier, liesWithIt);
  if (Failed(compared)) return compared;
  if (!liesWithIt) return S_FALSE;

  OwnedList<Features> modified;
  ReadModified(modifier, modified);
  // Locate would index a long list first: too much for one search.
  const auto isIt = [&](const ZORBaseUnknown_var& each) { return each == specification; };
  is = std::ranges::any_of(modified, isIt) ? TRUE : FALSE;
  return S_OK;
}

// E_FAIL when one of the features that point at it can't be judged; the others are in the list.
HRESULT FindModifiers(ZORBaseUnknown* specification, Features& modifiers) {
  PointingLinks links;
  HRESULT result = links.Read(*ZORISpecObject_var(specification));
  for (const PointingLink& link : links) {
    const ZORIFmLocalModifier_var modifier(link.access);
    ZORBoolean modifies = FALSE;
    if (modifier && Failed(IsModifiedBy(specification, modifier, modifies))) result = E_FAIL;
    if (modifies && !modifiers.Locate(modifier)) modifiers.Append(modifier);
  }
  return Failed(result) ? E_FAIL : S_OK;
}

// The modifiers first, then theirs. Each once, as a document may hold a closed chain.
HRESULT AppendWithTheirs(ZORBaseUnknown* feature, FeatureSet& met, Features& modifiers) {
  const ZORIFmLocalModifierMngt_var management(feature);
  OwnedList<Features> direct;
  if (!management || Failed(management->GetLocalModifiers(direct.Receive()))) return E_FAIL;
  Features fresh;
  for (const ZORBaseUnknown_var& modifier : direct) {
    if (met.Add(modifier)) fresh.Append(modifier);
  }
  modifiers.Append(fresh);
  return ForEach(fresh, [&](ZORBaseUnknown& each) { return AppendWithTheirs(&each, met, modifiers); });
}

bool IsInInstanceThatIsOff(ZORBaseUnknown* modifier) {
  const auto instance = AncestorOf<ZORIUdfFeature>(modifier);
  return instance && !IsAtWork(instance);
}

// A modifier that is off or a ghost gives what it modifies in its own place. When a whole instance of a
// template is, the modifiers in it can't: unless another one above does so, what they modify takes part
// itself again, whoever else modifies it.
bool GivesBack(ZORBaseUnknown* modifier) {
  return IsInInstanceThatIsOff(modifier) &&
         std::ranges::all_of(ListAllModifiersOf(modifier), IsInInstanceThatIsOff);
}

// Marks what takes its shape into the solid. What an instance stands on may come back: it hears of this, too.
HRESULT Tell(ZORBaseUnknown* specification, FeatureSet& told) {
  if (!told.Add(specification)) return S_OK;
  ZORListValZORISpecObject_var contributions;
  HRESULT code =
      TrevalonContributionServices::GetAllContributions(specification, contributions, ZORFmSearch_Std);
  if (Succeeded(code)) {
    code = ForEach(contributions, [&](ZORISpecObject& contribution) {
      return TrevalonContributionInternalServices::StatusLocalyModifiedContributionMayChange(specification,
                                                                                             &contribution);
    });
  }
  if (Succeeded(code)) code = TrevalonInternalServices::TouchForUndoRedoTransaction(specification, FALSE);
  TrevalonBaseUIServices::SendNotificationToModify3DVisu(specification);
  if (ZORIUdfFeature_var(specification) || AncestorOf<ZORIUdfFeature>(specification)) {
    for (const ZORBaseUnknown_var& below : ListAllModified(specification)) Tell(below, told);
  }
  return code;
}

}  // namespace

HRESULT ZOREFmLocalModifierMngtFuncSpecAdpt::IsLocallyModified(ZORBoolean& modified) {
  Features modifiers;
  const HRESULT code = FindModifiers(this, modifiers);
  modified = modifiers.Size() && std::ranges::none_of(modifiers, GivesBack) ? TRUE : FALSE;
  return code;
}

HRESULT ZOREFmLocalModifierMngtFuncSpecAdpt::GetLocalModifiers(Features*& list) {
  Features modifiers;
  const HRESULT code = FindModifiers(this, modifiers);
  if (!modifiers.Size() || (Failed(code) && !list)) return code;
  CallersList(list).Append(modifiers);
  list->RemoveDuplicates();
  return code;
}

HRESULT ZOREFmLocalModifierMngtFuncSpecAdpt::GetAllLocalModifiers(Features*& list) {
  Features modifiers;
  FeatureSet met;
  met.Add(this);
  const HRESULT code = AppendWithTheirs(this, met, modifiers);
  if (modifiers.Size()) CallersList(list).Append(modifiers);
  return code;
}

HRESULT ZOREFmLocalModifierMngtFuncSpecAdpt::StatusLocallyModifiedMayChange() {
  FeatureSet told;
  return Tell(this, told);
}

HRESULT ZOREFmLocalModifierMngtFuncSpecAdpt::IsLocallyModifiable(ZORIFmLocalModifier*, ZORBoolean& modifiable,
                                                                 ZORError*& error) {
  error = nullptr;
  modifiable = TRUE;
  return S_OK;
}
