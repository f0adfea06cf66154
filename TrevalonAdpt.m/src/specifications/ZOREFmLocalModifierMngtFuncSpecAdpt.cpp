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

// Finds what holds the specification: an instance of a template, else its functional body.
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

ZORUnicodeString DescribeFeature(const char* title, ZORBaseUnknown* feature) {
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

// Traces a feature that lies in no body, which means that the document is broken. With
// FM_NO_CHECK_LOCAL_MODIFIER_INTRA_FUNCBODY this is no failure.
HRESULT TraceBrokenAggregation(ZORBaseUnknown* first, ZORBaseUnknown* second, HRESULT code) {
  if (Succeeded(code)) return code;
  ZORTrace(ZORTraceKind::Error, "IsSameFuncBodyOrUdfFuncSpec return " +
                                    ZORUnicodeString(std::to_string(code)) + "\n" +
                                    DescribeFeature(" ->  Feature1    : ", first) +
                                    DescribeFeature(" ->  Feature2    : ", second) +
                                    "==> Data Model problem : Delete your Data and Create New Data\n");
  if (!TrevalonFlags::FM_NO_CHECK_LOCAL_MODIFIER_INTRA_FUNCBODY()) return code;
  ZORTrace(ZORTraceKind::Warning,
           "*** FM_NO_CHECK_LOCAL_MODIFIER_INTRA_FUNCBODY activated *** method return S_FALSE\n");
  return S_FALSE;
}

// Tells whether the element belongs to `aggregator`: a functional body, or an instance of a template. For an
// instance that lies in a body, elements elsewhere in this body count, too.
HRESULT CheckBelongsTo(ZORBaseUnknown* aggregator, ZORBaseUnknown* element, ZORBoolean& belongs) {
  belongs = FALSE;
  if (ZORIFunctionalBody_var(aggregator)) {
    return TraceBrokenAggregation(aggregator, element,
                                  Bodies::IsSameFunctionalBody(aggregator, element, belongs));
  }
  const HRESULT below = TrevalonBasicServices::IsAggregatedBy(element, aggregator, belongs);
  if (Failed(below) || belongs) return TraceBrokenAggregation(element, aggregator, below);
  return Says(&UDFs::IsAnUdfFuncSpec, aggregator, ZORFmUdfFuncSpecType_InFunctionalBody)
             ? Bodies::IsSameFunctionalBody(element, aggregator, belongs)
             : below;
}

// Tells whether the modifier modifies the specification. S_FALSE for a modifier that has no effect where it
// lies, as in the clipboard or in another functional body.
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
  const HRESULT compared = CheckBelongsTo(aggregator, modifier, liesWithIt);
  if (Failed(compared)) return compared;
  if (!liesWithIt) return S_FALSE;

  OwnedList<Features> modified;
  ReadModified(modifier, modified);
  // Locate would index a long list first: too much for one search.
  const auto isSpecification = [&](const ZORBaseUnknown_var& each) { return each == specification; };
  is = std::ranges::any_of(modified, isSpecification) ? TRUE : FALSE;
  return S_OK;
}

// Lists the modifiers of the specification. They are found among the features that point at it. Even with
// E_FAIL, the list gets all modifiers that were found.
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

// Appends the modifiers of the feature, then the modifiers of these modifiers, and so on. `met` keeps each
// from coming twice, also in a closed chain.
HRESULT AppendAllModifiers(ZORBaseUnknown* feature, FeatureSet& met, Features& modifiers) {
  const ZORIFmLocalModifierMngt_var management(feature);
  OwnedList<Features> direct;
  if (!management || Failed(management->GetLocalModifiers(direct.Receive()))) return E_FAIL;
  Features fresh;
  for (const ZORBaseUnknown_var& modifier : direct) {
    if (met.Add(modifier)) fresh.Append(modifier);
  }
  modifiers.Append(fresh);
  return ForEach(fresh, [&](ZORBaseUnknown& each) { return AppendAllModifiers(&each, met, modifiers); });
}

bool IsInInstanceThatIsOff(ZORBaseUnknown* modifier) {
  const auto instance = AncestorOf<ZORIUdfFeature>(modifier);
  return instance && !IsAtWork(instance);
}

// Whether the features that the modifier modifies may give their own shapes to the solid. Normally a modifier
// that is off or hidden gives their shapes in its own place. It can't do so while the instance of a
// template around it is off or hidden. Then the features give their shapes themselves, unless a modifier
// further up the chain does it.
bool LetsModifiedReturn(ZORBaseUnknown* modifier) {
  return IsInInstanceThatIsOff(modifier) &&
         std::ranges::all_of(ListAllModifiersOf(modifier), IsInInstanceThatIsOff);
}

// Puts the contributions of the specification out of date. If the specification is an instance of a template,
// or lies in one, the features that it modifies may come back into the solid: so their contributions go out
// of date, too.
HRESULT TellContributions(ZORBaseUnknown* specification, FeatureSet& told) {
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
    for (const ZORBaseUnknown_var& modified : ListAllModified(specification))
      TellContributions(modified, told);
  }
  return code;
}

}  // namespace

HRESULT ZOREFmLocalModifierMngtFuncSpecAdpt::IsLocallyModified(ZORBoolean& modified) {
  Features modifiers;
  const HRESULT code = FindModifiers(this, modifiers);
  modified = modifiers.Size() && std::ranges::none_of(modifiers, LetsModifiedReturn) ? TRUE : FALSE;
  return code;
}

HRESULT ZOREFmLocalModifierMngtFuncSpecAdpt::GetLocalModifiers(Features*& list) {
  Features modifiers;
  const HRESULT code = FindModifiers(this, modifiers);
  // After a failure no new list is made, but the caller's own one still gets the modifiers that were found.
  if (!modifiers.Size() || (Failed(code) && !list)) return code;
  CallersList(list).Append(modifiers);
  list->RemoveDuplicates();
  return code;
}

HRESULT ZOREFmLocalModifierMngtFuncSpecAdpt::GetAllLocalModifiers(Features*& list) {
  Features modifiers;
  FeatureSet met;
  met.Add(this);
  const HRESULT code = AppendAllModifiers(this, met, modifiers);
  if (modifiers.Size()) CallersList(list).Append(modifiers);
  return code;
}

HRESULT ZOREFmLocalModifierMngtFuncSpecAdpt::StatusLocallyModifiedMayChange() {
  FeatureSet told;
  return TellContributions(this, told);
}

HRESULT ZOREFmLocalModifierMngtFuncSpecAdpt::IsLocallyModifiable(ZORIFmLocalModifier*, ZORBoolean& modifiable,
                                                                 ZORError*& error) {
  error = nullptr;
  modifiable = TRUE;
  return S_OK;
}
