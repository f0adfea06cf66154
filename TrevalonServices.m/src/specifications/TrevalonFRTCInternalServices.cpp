#include "TrevalonFRTCInternalServices.h"

#include <algorithm>
#include <utility>

#include "Ancestors.h"
#include "ArgumentError.h"
#include "LateTypes.h"
#include "MadeFeature.h"
#include "NewFeature.h"
#include "ResultKinds.h"
#include "ResultsToConnect.h"
#include "ReturnNewError.h"
#include "Says.h"
#include "TopicTrace.h"
#include "TrevalonBasicServices.h"
#include "TrevalonFRTCServices.h"
#include "TrevalonFunctionalSpecificationInternalServices.h"
#include "TrevalonGNServices.h"
#include "ZORFmSpecLinkAnalyze.h"
#include "ZORIFunctionalResultToConnect.h"
#include "ZORIFunctionalSpecificationDescription.h"
#include "ZORIMechanicalFeature.h"
#include "ZORISpecAttrAccess.h"
#include "ZORISpecAttrKey.h"
#include "ZORISpecObject.h"
#include "ZORMbiGeomElemType.h"
#include "ZORMbiToolType.h"

namespace {

// Whether a plain solid is the result of an import of the old kind. Only its place tells: its father is an
// import, or a specification that lies right under a functional body of the old form.
HRESULT IsOfAnOldImport(ZORBaseUnknown* object, ZORBoolean& answer, ZORFmResultType type) {
  if (type != ZORFmResultType_Any && type != ZORFmResultType_Solid && type != ZORFmResultType_Import) {
    return ArgumentError();
  }
  if (!ZORISpecObject_var(object)) return E_FAIL;
  const ZORISpecObject_var father = FatherOf(object);
  if (!ZORIFunctionalSpecificationDescription_var(father)) return S_OK;
  for (const ZORFmResultType ownerType : {ZORFmResultType_Import, ZORFmResultType_FunctionalBody}) {
    if (!answer)
      TrevalonFunctionalSpecificationInternalServices::IsAFunctionalSpecification(father, answer, ownerType);
  }
  return S_OK;
}

// Whether a feature is a result to connect of this type, for features that don't answer
// ZORIFunctionalResultToConnect. Their late type tells it; for a plain solid, its place may tell it, too.
HRESULT IsResultByLateType(ZORBaseUnknown* object, ZORBoolean& answer, ZORFmResultType type) {
  static const ResultKinds kinds{
      {"FunctionalSolidToConnect", {ZORFmResultType_Any, ZORFmResultType_Solid}},
      {"FunctionalQORGeomToConnect", {ZORFmResultType_Any, ZORFmResultType_Surfacic}}};
  const HRESULT tested = kinds.Test(object, type, answer);
  if (Failed(tested) || answer || !IsAKindOf(object, "Solid")) return tested;
  return IsOfAnOldImport(object, answer, type);
}

// Results of the host's kinds "Shape" and "Volume" count as surfacic.
HRESULT IsASurfacicResult(ZORBaseUnknown* object, ZORBoolean& answer) {
  const HRESULT tested =
      TrevalonBasicServices::IsAGeometricalElement(object, ZORMbiGeomElemType_Shape, answer);
  if (Failed(tested) || answer) return tested;
  return TrevalonBasicServices::IsAGeometricalElement(object, ZORMbiGeomElemType_Volume, answer);
}

// Whether the result belongs to an import. Imports of the old kind have plain solids as results, and only the
// place of such a solid tells this. For all other results, the function fails instead of answering no.
HRESULT IsOfAnImport(ZORBaseUnknown* object, ZORBoolean& answer) {
  answer = IsAKindOf(object, "ImportFunctionalSolidToConnect") ||
           IsAKindOf(object, "ImportFunctionalQORGeomToConnect");
  if (answer) return S_OK;
  return IsAKindOf(object, "Solid") ? IsOfAnOldImport(object, answer, ZORFmResultType_Import) : E_FAIL;
}

// --- Links to a specification ---

// Whether the attribute is for a single component: a child of the feature that has the attribute.
bool IsComponentAttribute(const ZORISpecAttrKey_var& key) { return key && key->GetType() == tk_component; }

// The attribute for the operand, if it is empty and of a kind that can hold a result.
ZORISpecAttrKey_var FreeAttributeFor(ZORBaseUnknown* specification, const ZORUnicodeString& operand) {
  ZORISpecObject_var present;
  ZORISpecAttrKey_var key;
  TrevalonFRTCServices::GetFunctionalResultToConnect(specification, operand, &present.Receive(),
                                                     &key.Receive());
  if (!key || ZORISpecAttrAccess_var(specification)->IsValued(key)) return nullptr;
  return IsComponentAttribute(key) || key->GetType() == tk_specobject ? key : nullptr;
}

// Gives the specification the result. With an `operand`, the result goes into the attribute for this operand,
// which must be empty. With `aggregate`, a result without father becomes a child of the specification.
HRESULT LinkFRTCToFuncSpec(ZORBaseUnknown* specification, const ZORISpecObject_var& frtc, bool aggregate,
                           const ZORUnicodeString& operand) {
  const ZORISpecAttrAccess_var access(specification);
  if (!access) return E_FAIL;
  ZORISpecAttrKey_var key;
  if (!operand.IsEmpty()) {
    key = FreeAttributeFor(specification, operand);
    if (!key) return E_FAIL;
  }

  const ZORISpecObject_var father = FatherOf(frtc);
  // A result that lies under another feature moves to the specification.
  const bool comesFromElsewhere = father && !father->IsEqual(specification);
  if (comesFromElsewhere) {
    const ZORIMechanicalFeature_var moved(frtc);
    if (moved) moved->ChangeMechanicalFather(specification);
  }
  if (key && Failed(access->SetSpecObject(key, frtc))) return E_FAIL;
  // An attribute for components has made the result a child already.
  if (!father && aggregate && !IsComponentAttribute(key) &&
      Failed(TrevalonBasicServices::AppendChild(specification, frtc))) {
    return E_FAIL;
  }
  // Not every step above tells when the host refuses the result. So its father is checked.
  const bool mustLieThere = comesFromElsewhere || IsComponentAttribute(key) || (!father && aggregate);
  if (mustLieThere && FatherOf(frtc) != specification) return E_FAIL;
  TrevalonBasicServices::SwapNotUpToDate(frtc);  // so what uses the result waits for the specification
  return S_OK;
}

HRESULT RefuseAsResult(ZORBaseUnknown* feature, const char* reason) {
  return ReturnNewError(&TrevalonErrorObjServices::NewError_0088_NotSupportedFRTC, feature, reason);
}

}  // namespace

HRESULT TrevalonFRTCInternalServices::IsAFunctionalResultToConnect(ZORBaseUnknown* object, ZORBoolean& answer,
                                                                   const ZORFmResultType& type) {
  answer = FALSE;
  if (!object) return ArgumentError();
  if (!ZORIFunctionalResultToConnect_var(object)) return IsResultByLateType(object, answer, type);
  static const ResultKinds kinds{
      {"ImportFunctionalSolidToConnect", {ZORFmResultType_ImportSolid}},
      {"ImportFunctionalQORGeomToConnect", {ZORFmResultType_ImportSurfacic}},
      {"UdfFunctionalSolidToConnect", {ZORFmResultType_Udf, ZORFmResultType_UdfSolid}},
      {"UdfFunctionalQORGeomToConnect", {ZORFmResultType_Udf, ZORFmResultType_UdfSurfacic}},
      {"DressupFunctionalSolidToConnect", {ZORFmResultType_ElementarySpec}}};
  switch (type) {
    case ZORFmResultType_Any:
      answer = TRUE;
      return S_OK;
    case ZORFmResultType_Solid:
      return TrevalonBasicServices::IsAGeometricalElement(object, ZORMbiGeomElemType_Solid, answer);
    case ZORFmResultType_Surfacic:
      return IsASurfacicResult(object, answer);
    case ZORFmResultType_Import:
      return IsOfAnImport(object, answer);
    case ZORFmResultType_Udf:
    case ZORFmResultType_ImportSolid:
    case ZORFmResultType_ImportSurfacic:
    case ZORFmResultType_UdfSolid:
    case ZORFmResultType_UdfSurfacic:
    case ZORFmResultType_ElementarySpec:
      return kinds.Test(object, type, answer);
    default:
      return E_FAIL;
  }
}

HRESULT TrevalonFRTCInternalServices::GetFunctionalResultToConnectResultType(ZORBaseUnknown* object,
                                                                             ZORFmResultType& type) {
  // Special types come first, as they derive from the last two.
  static constexpr std::pair<const char*, ZORFmResultType> types[] = {
      {"DressupFunctionalSolidToConnect", ZORFmResultType_ElementarySpec},
      {"ImportFunctionalSolidToConnect", ZORFmResultType_ImportSolid},
      {"ImportFunctionalQORGeomToConnect", ZORFmResultType_ImportSurfacic},
      {"UdfFunctionalSolidToConnect", ZORFmResultType_UdfSolid},
      {"UdfFunctionalQORGeomToConnect", ZORFmResultType_UdfSurfacic},
      {"FunctionalSolidToConnect", ZORFmResultType_Solid},
      {"FunctionalQORGeomToConnect", ZORFmResultType_Surfacic}};
  type = ZORFmResultType_None;
  if (!object) return ArgumentError();
  const auto* const found =
      std::ranges::find_if(types, [&](const auto& entry) { return IsAKindOf(object, entry.first); });
  if (found == std::end(types)) return E_FAIL;
  type = found->second;
  return S_OK;
}

HRESULT TrevalonFRTCInternalServices::GetFRTCStartupInfosForImportOrUdf(const ZORFmResultType& type,
                                                                        ZORUnicodeString& catalog,
                                                                        ZORUnicodeString& startup) {
  struct Startup {
    ZORFmResultType type;
    const char* catalog;
    const char* name;
  };
  static constexpr Startup startups[] = {
      {ZORFmResultType_ImportSolid, "TrevalonFeatures.feat", "ImportFunctionalSolidToConnect"},
      {ZORFmResultType_ImportSurfacic, "TrevalonFeatures.feat", "ImportFunctionalQORGeomToConnect"},
      {ZORFmResultType_UdfSolid, "TrevalonRepTemplate.feat", "UdfFunctionalSolidToConnect"},
      {ZORFmResultType_UdfSurfacic, "TrevalonRepTemplate.feat", "UdfFunctionalQORGeomToConnect"}};
  catalog = startup = "";
  const Startup* const found = std::ranges::find(startups, type, &Startup::type);
  if (found == std::end(startups)) return E_FAIL;
  catalog = found->catalog;
  startup = found->name;
  return S_OK;
}

HRESULT TrevalonFRTCInternalServices::CreateFunctionalResultToConnect(
    ZORBaseUnknown* specification, const ZORUnicodeString& catalog, const ZORUnicodeString& startup,
    const ZORUnicodeString& clientId, ZORBoolean aggregate, const ZORUnicodeString& operand,
    ZORBaseUnknown** frtc) {
  if (!specification || !frtc) return ArgumentError();
  *frtc = nullptr;
  MadeFeature made(NewFeature(specification, catalog, startup, clientId));
  if (!made.Get()) return E_FAIL;
  Trace("Import", [&] {
    return "==> Create FRTC" + (operand.IsEmpty() ? ZORUnicodeString() : "[" + operand + "]") +
           " of : " + Dump(specification) + " (" + Dump(made.Get()) + ") ";
  });

  // The new result has no inputs yet, so its update may fail.
  TrevalonBasicServices::UpdateWithoutError(made.Get(), nullptr, FALSE);
  if (!IsAResultToConnect(made.Get()) ||
      Failed(LinkFRTCToFuncSpec(specification, made.Get(), aggregate, operand))) {
    Trace("Import", [] { return ZORUnicodeString(" Error in FRTC Creation "); });
    return E_FAIL;
  }
  TrevalonBasicServices::SwapNotUpToDate(specification);  // the specification has yet to build this result
  *frtc = ZORBaseUnknown_var(made.Get()).Detach();
  made.Keep();
  return S_OK;
}

HRESULT TrevalonFRTCInternalServices::AddFunctionalResultToConnect(ZORBaseUnknown* specification,
                                                                   ZORBaseUnknown* feature,
                                                                   ZORBoolean aggregate,
                                                                   const ZORUnicodeString& operand) {
  if (!specification || !feature) return ArgumentError();
  const ZORISpecObject_var added(feature);
  ZORBoolean isFRTC = FALSE;
  if (!added || Failed(IsAFunctionalResultToConnect(feature, isFRTC, ZORFmResultType_Any))) return E_FAIL;
  if (!isFRTC) return RefuseAsResult(feature, "Not implement  ZORIFunctionalResultToConnect");

  const ZORISpecObject_var father = FatherOf(added);
  ZORBoolean isInBody = TRUE;
  if (father && Failed(TrevalonBasicServices::IsATool(father, ZORMbiToolType_SolidBody, isInBody))) {
    return E_FAIL;
  }
  if (!isInBody) return RefuseAsResult(feature, "Not aggregated by SolidBody");

  ZORBoolean isImport = FALSE;
  if (Failed(TrevalonBasicServices::IsAnImport(feature, isImport))) return E_FAIL;
  if (isImport) return RefuseAsResult(feature, "Only Datum Authorized");

  ZORListValZORBaseUnknown_var accepted;
  accepted.Append(father);  // which may point at the feature
  ZORBoolean isFree = FALSE;
  if (Failed(TrevalonBasicServices::NotPointedSpec(feature, isFree, &accepted, ZORFmFuncElemType_All,
                                                   ZORFmSpecLinkAnalyze_ByStructureAnalyse))) {
    return E_FAIL;
  }
  if (!isFree) return RefuseAsResult(feature, "Only Not Pointed Feature");

  if (Failed(TrevalonBasicServices::UpdateWithoutError(feature, nullptr, TRUE))) {
    return RefuseAsResult(feature, "UpdateError ");
  }
  const HRESULT linked = LinkFRTCToFuncSpec(specification, added, aggregate, operand);
  // A result that comes without shape must still be built by the specification.
  if (Succeeded(linked) && !Says(&TrevalonGNServices::HasAScope, feature))
    TrevalonBasicServices::SwapNotUpToDate(specification);
  return linked;
}
