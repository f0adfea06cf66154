#include "TrevalonEFSInternalServices.h"

#include "Ancestors.h"
#include "ArgumentError.h"
#include "Attribute.h"
#include "CallersList.h"
#include "Features.h"
#include "ForEach.h"
#include "HostFrame.h"
#include "LateTypes.h"
#include "NewFeature.h"
#include "OwnedList.h"
#include "TrevalonAlgoConfigInternalServices.h"
#include "TrevalonAttributesServices.h"
#include "TrevalonBasicServices.h"
#include "TrevalonUDFServices.h"
#include "ZORFmSwapQualityAttributeMode.h"
#include "ZORIFmInit.h"
#include "ZORIFmInputHandle.h"
#include "ZORIFunctionalSpecificationDescription.h"
#include "ZORIUDFFunctionalSpecification.h"

namespace {

using Attributes = TrevalonAttributesServices;

// An attribute of a feature, with the kinds and the quality that it gets when FindOrAddAttribute adds it.
struct AttributeDefinition {
  const char* name;
  TCKind kind;
  TCKind elementKind;
  ZORAttrInOut quality;
};
constexpr AttributeDefinition InputHandle{"_InputHandle", tk_specobject, tk_none, sp_IN};
constexpr AttributeDefinition FatherContext{"_FunctionalFatherContext", tk_specobject, tk_none, sp_NEUTRAL};
constexpr AttributeDefinition InputBReps{"_ListOfInputBReps", tk_list, tk_specobject, sp_IN};
constexpr AttributeDefinition BRepsToOperate{"_ListOfBRepsToOperate", tk_list, tk_component, sp_NEUTRAL};
constexpr AttributeDefinition ElementarySpecs{"_ListOfElementaryFuncSpecs", tk_list, tk_component,
                                              sp_NEUTRAL};

constexpr const char* OperandAttribute = "_OperandName";
constexpr const char* ResultAttribute = "_FRTC";
constexpr const char* InputContextAttribute = "_InputContext";

// The attribute of the feature, which is added when it is missing.
Attribute FindOrAddAttribute(ZORBaseUnknown* feature, const AttributeDefinition& definition) {
  Attribute attribute(feature, definition.name);
  if (attribute.access && !attribute.key) {
    Attributes::AddAttribute(feature, definition.name, definition.kind, definition.elementKind,
                             definition.quality, &attribute.key.Receive());
  }
  return attribute;
}

template <class Interface>
HRESULT GetPointedFeature(ZORBaseUnknown* efs, const char* name, Interface** pointed) {
  if (!efs || !pointed) return ArgumentError();
  *pointed = nullptr;
  ZORHandle<Interface> found(Attribute(efs, name).GetFeature());
  return found ? HandOut(found, pointed) : E_FAIL;
}

HRESULT SetPointedFeature(ZORBaseUnknown* efs, const AttributeDefinition& definition,
                          ZORBaseUnknown* pointed) {
  if (!efs || !pointed) return ArgumentError();
  const ZORISpecObject_var feature(pointed);
  if (!feature) return E_FAIL;
  const Attribute attribute = FindOrAddAttribute(efs, definition);
  return attribute ? attribute.access->SetSpecObject(attribute.key, feature) : E_FAIL;
}

HRESULT GetAttributeKey(ZORBaseUnknown* efs, const char* name, ZORISpecAttrKey** key) {
  if (!efs || !key) return ArgumentError();
  *key = nullptr;
  Attribute attribute(efs, name);
  return attribute ? HandOut(attribute.key, key) : E_FAIL;
}

// Appends the features in the attribute to the caller's list. If the caller has no list, a new one is made,
// unless the attribute is empty.
void AppendFeaturesIn(const Attribute& attribute, Features*& list) {
  OwnedList<Features> found;
  attribute.access->GetListSpecObject(attribute.key, nullptr, found.Receive());
  if (found.Get()) CallersList(list).Append(*found);
}

// Adds the elementary specification to the list of its specification. Fails when the quality of this list
// isn't the one that `asInput` asks for.
HRESULT LinkElementaryFuncSpecToFuncSpec(ZORISpecObject* efs, ZORBaseUnknown* specification, bool asInput) {
  const Attribute list(specification, ElementarySpecs.name);
  if (!list || list.access->GetQuality(list.key) != (asInput ? sp_IN : sp_NEUTRAL)) return E_FAIL;
  return list.access->SetSpecObject(list.key, efs);
}

}  // namespace

// --- New and removed elementary specifications ---

bool TrevalonEFSInternalServices::IsElementary(ZORBaseUnknown* object) {
  return IsAKindOf(object, "ElementaryFunctionalSpecification");
}

HRESULT TrevalonEFSInternalServices::IsAElementaryFuncSpec(ZORBaseUnknown* object, ZORBoolean& isEFS,
                                                           ZORBoolean& isImported) {
  isEFS = isImported = FALSE;
  if (!object) return ArgumentError();
  if (!object->GetImpl()) return E_FAIL;
  isEFS = IsElementary(object);
  isImported = isEFS && IsAKindOf(object, "ElementaryImportFuncSpec");
  return S_OK;
}

HRESULT TrevalonEFSInternalServices::CreateElementaryFuncSpec(
    ZORBaseUnknown* specification, const ZORUnicodeString& operand, ZORBoolean asInput,
    ZORBoolean withAlgorithmConfiguration, const ZORUnicodeString& catalog, const ZORUnicodeString& startup,
    const ZORUnicodeString& clientId, ZORBaseUnknown** efs) {
  if (!efs) return ArgumentError();
  *efs = nullptr;
  if (!ZORIFunctionalSpecificationDescription_var(specification)) return E_FAIL;
  const ZORISpecObject_var made = NewFeature(specification, catalog, startup, clientId);
  if (!made) return E_FAIL;
  // The caller gets the new feature also when a step below fails, and has to delete it then.
  *efs = ZORBaseUnknown_var(made).Detach();

  if (!IsElementary(made) || Failed(SetElementaryFuncSpecOperandName(made, operand)) ||
      Failed(SwapQualityListOfElementaryFuncSpecsAttribute(specification, asInput)) ||
      Failed(LinkElementaryFuncSpecToFuncSpec(made, specification, asInput)) ||
      Failed(SetEFSFunctionalFatherContext(made, specification))) {
    return E_FAIL;
  }
  if (withAlgorithmConfiguration &&
      Failed(TrevalonAlgoConfigInternalServices::CreateRepositoryForAlgorithmConfigurationData(made))) {
    return E_FAIL;
  }
  const ZORIFmInit_var init(made);
  return init ? InApplicationFrame([&] { return init->InitAfterInstanciate(); }) : S_OK;
}

HRESULT TrevalonEFSInternalServices::RemoveElementaryFuncSpec(ZORBaseUnknown* specification,
                                                              ZORBaseUnknown* efs) {
  if (!specification || !efs) return ArgumentError();
  TrevalonBasicServices::DeleteFeature(efs);
  return S_OK;
}

// --- The elementary specifications of a functional one ---

HRESULT TrevalonEFSInternalServices::GetListOfElementaryFuncSpecs(ZORBaseUnknown* specification,
                                                                  Features*& list) {
  list = nullptr;
  if (!specification) return ArgumentError();
  const Attribute attribute(specification, ElementarySpecs.name);
  if (!attribute) return E_FAIL;
  AppendFeaturesIn(attribute, list);
  // An instance of a template has no elementary specifications itself, so those of the specifications inside
  // it are listed.
  if (!list && ZORIUDFFunctionalSpecification_var(specification)) {
    ZORBoolean withDressups = FALSE;
    TrevalonUDFServices::UDFWithDresupEFS(specification, withDressups, &list);
  }
  return list ? S_OK : S_FALSE;
}

HRESULT TrevalonEFSInternalServices::SwapQualityListOfElementaryFuncSpecsAttribute(
    ZORBaseUnknown* specification, ZORBoolean asInput) {
  if (!specification) return ArgumentError();
  if (!ZORIFunctionalSpecificationDescription_var(specification)) return E_FAIL;
  const Attribute attribute = FindOrAddAttribute(specification, ElementarySpecs);
  if (!attribute) return E_FAIL;
  return Attributes::SwapQualityAttribute(specification, attribute.key, asInput ? sp_IN : sp_NEUTRAL,
                                          ZORFmSwapQualityAttributeMode_Default);
}

HRESULT TrevalonEFSInternalServices::GetElementaryFuncSpecOperandsToConnect(
    ZORBaseUnknown* specification, ZORListValZORUnicodeString& operands) {
  OwnedList<Features> list;
  if (GetListOfElementaryFuncSpecs(specification, list.Receive()) != S_OK) return S_FALSE;
  return ForEach(*list, [&](ZORBaseUnknown& efs) {
    ZORUnicodeString operand;
    const HRESULT told = GetElementaryFuncSpecOperandName(&efs, operand);
    if (Succeeded(told)) operands.Append(operand);
    return told;
  });
}

HRESULT TrevalonEFSInternalServices::GetElementaryFuncSpecFRTC(ZORBaseUnknown* specification,
                                                               const ZORUnicodeString& operand,
                                                               ZORBaseUnknown** frtc) {
  if (!specification || operand.IsEmpty() || !frtc) return ArgumentError();
  *frtc = nullptr;
  OwnedList<Features> list;
  if (GetListOfElementaryFuncSpecs(specification, list.Receive()) != S_OK) return S_FALSE;
  for (const ZORBaseUnknown_var& efs : list) {
    ZORUnicodeString name;
    ZORISpecObject_var found;
    if (efs && Succeeded(GetElementaryFuncSpecOperandName(efs, name)) && name == operand &&
        Succeeded(GetElementaryFuncSpecFRTC(efs, &found.Receive()))) {
      *frtc = ZORBaseUnknown_var(found).Detach();
      return S_OK;
    }
  }
  return E_FAIL;
}

// --- Operand and result of an elementary specification ---

HRESULT TrevalonEFSInternalServices::GetElementaryFuncSpecOperandName(ZORBaseUnknown* efs,
                                                                      ZORUnicodeString& operand) {
  operand = "";
  if (!efs) return ArgumentError();
  const Attribute attribute(efs, OperandAttribute);
  if (!attribute) return E_FAIL;
  operand = attribute.access->GetString(attribute.key);
  return S_OK;
}

HRESULT TrevalonEFSInternalServices::SetElementaryFuncSpecOperandName(ZORBaseUnknown* efs,
                                                                      const ZORUnicodeString& operand) {
  if (!efs) return ArgumentError();
  const Attribute attribute(efs, OperandAttribute);
  if (!attribute || Failed(attribute.access->SetString(attribute.key, operand))) return E_FAIL;
  // Writing this neutral attribute puts nothing out of date. So the specification is marked here, for all who
  // take its shapes.
  const ZORISpecObject_var owner = FatherOf(efs);
  return owner ? TrevalonBasicServices::SwapNotUpToDate(owner) : S_OK;
}

HRESULT TrevalonEFSInternalServices::GetElementaryFuncSpecFRTC(ZORBaseUnknown* efs, ZORISpecObject** frtc) {
  return GetPointedFeature(efs, ResultAttribute, frtc);
}

HRESULT TrevalonEFSInternalServices::SetElementaryFuncSpecFRTC(ZORBaseUnknown* efs, ZORISpecObject* frtc) {
  if (!efs || !frtc) return ArgumentError();
  const Attribute attribute(efs, ResultAttribute);
  return attribute ? attribute.access->SetSpecObject(attribute.key, frtc) : E_FAIL;
}

HRESULT TrevalonEFSInternalServices::GetElementaryFuncSpecFRTCAttrKey(ZORBaseUnknown* efs,
                                                                      ZORISpecAttrKey** key) {
  return GetAttributeKey(efs, ResultAttribute, key);
}

// --- What an elementary specification works on ---

HRESULT TrevalonEFSInternalServices::SetElementaryFuncSpecInputContextAttribute(ZORBaseUnknown* efs,
                                                                                ZORISpecObject* context,
                                                                                ZORISpecAttrKey* key) {
  if (!efs || !context) return ArgumentError();
  const Attribute attribute(efs, InputContextAttribute);
  if (!attribute) return E_FAIL;
  return key ? attribute.access->SetValuatingAttribute(attribute.key, context, key)
             : attribute.access->SetSpecObject(attribute.key, context);
}

HRESULT TrevalonEFSInternalServices::GetElementaryFuncSpecInputContextAttrKey(ZORBaseUnknown* efs,
                                                                              ZORISpecAttrKey** key) {
  return GetAttributeKey(efs, InputContextAttribute, key);
}

HRESULT TrevalonEFSInternalServices::GetEFSInputHandle(ZORBaseUnknown* efs, ZORIFmInputHandle** handle) {
  return GetPointedFeature(efs, InputHandle.name, handle);
}

HRESULT TrevalonEFSInternalServices::LinkEFSToInputHandle(ZORBaseUnknown* efs, ZORIFmInputHandle* handle) {
  return SetPointedFeature(efs, InputHandle, handle);
}

HRESULT TrevalonEFSInternalServices::UnlinkEFSToInputHandle(ZORBaseUnknown* efs, ZORIFmInputHandle* handle) {
  if (!efs || !handle) return ArgumentError();
  const ZORISpecObject_var feature(handle);
  const Attribute attribute(efs, InputHandle.name);
  if (!feature || !attribute.IsValued()) return E_FAIL;
  attribute.access->RemoveSpecObject(attribute.key, feature);
  return S_OK;
}

HRESULT TrevalonEFSInternalServices::GetEFSFunctionalFatherContext(ZORBaseUnknown* efs,
                                                                   ZORISpecObject** father) {
  return GetPointedFeature(efs, FatherContext.name, father);
}

HRESULT TrevalonEFSInternalServices::SetEFSFunctionalFatherContext(ZORBaseUnknown* efs,
                                                                   ZORBaseUnknown* father) {
  return SetPointedFeature(efs, FatherContext, father);
}

HRESULT TrevalonEFSInternalServices::GetEFSListOfInputBreps(ZORBaseUnknown* efs, Features*& breps) {
  if (!efs) return ArgumentError();
  const Attribute attribute(efs, InputBReps.name);
  if (!attribute) return E_FAIL;
  AppendFeaturesIn(attribute, breps);
  return breps ? S_OK : S_FALSE;
}

HRESULT TrevalonEFSInternalServices::GetEFSListOfInputBrepsAttrKey(ZORBaseUnknown* efs,
                                                                   ZORISpecAttrKey** key) {
  return GetAttributeKey(efs, InputBReps.name, key);
}

HRESULT TrevalonEFSInternalServices::LinkEFSInputBrep(ZORBaseUnknown* efs, ZORBaseUnknown* brep) {
  if (!efs || !brep) return ArgumentError();
  const ZORISpecObject_var feature(brep);
  if (!feature) return E_FAIL;
  const Attribute attribute = FindOrAddAttribute(efs, InputBReps);
  if (!attribute) return E_FAIL;
  if (attribute.access->LocateSpecObject(attribute.key, feature)) return S_FALSE;
  return attribute.access->SetSpecObject(attribute.key, feature);
}

HRESULT TrevalonEFSInternalServices::UnlinkEFSInputBrep(ZORBaseUnknown* efs, ZORBaseUnknown* brep) {
  if (!efs) return ArgumentError();
  const Attribute attribute(efs, InputBReps.name);
  if (!attribute) return E_FAIL;
  if (!attribute.IsValued()) return brep ? E_FAIL : S_FALSE;
  if (!brep) return attribute.access->UnsetValue(attribute.key);
  const ZORISpecObject_var feature(brep);
  if (!feature) return E_FAIL;
  attribute.access->RemoveSpecObject(attribute.key, feature);
  return S_OK;
}

HRESULT TrevalonEFSInternalServices::GetEFSListOfBRepsToOperate(ZORBaseUnknown* efs, Features*& breps) {
  if (!efs) return ArgumentError();
  const Attribute attribute(efs, BRepsToOperate.name);
  if (!attribute.IsValued()) return E_FAIL;
  AppendFeaturesIn(attribute, breps);
  return breps ? S_OK : S_FALSE;
}

HRESULT TrevalonEFSInternalServices::SetEFSListOfBRepsToOperate(ZORBaseUnknown* efs, Features* breps) {
  if (!efs || !breps) return ArgumentError();
  const Attribute attribute = FindOrAddAttribute(efs, BRepsToOperate);
  return attribute ? Attributes::SetListOfBRepsAttribute(efs, attribute.key, breps) : E_FAIL;
}
