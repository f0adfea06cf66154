#include "TrevalonEFSInternalServices.h"

#include <memory>

#include "ArgumentError.h"
#include "CallersList.h"
#include "ForEach.h"
#include "KeyNamed.h"
#include "NewFeature.h"
#include "TrevalonAlgoConfigInternalServices.h"
#include "TrevalonAttributesServices.h"
#include "ZORFmSwapQualityAttributeMode.h"
#include "ZORIFmInit.h"
#include "ZORIFmInputHandle.h"
#include "ZORIFunctionalSpecificationDescription.h"

namespace {

using Attributes = TrevalonAttributesServices;
using BRepList = ZORListValZORBaseUnknown_var;

// Types of applications may do without some of the attributes: these come with their first value.
struct Definition {
  const char* name;
  TCKind kind;
  TCKind elementKind;
  ZORAttrInOut quality;
};
constexpr Definition InputHandle{"_InputHandle", tk_specobject, tk_none, sp_IN};
constexpr Definition FatherContext{"_FunctionalFatherContext", tk_specobject, tk_none, sp_NEUTRAL};
constexpr Definition InputBReps{"_ListOfInputBReps", tk_list, tk_specobject, sp_IN};
constexpr Definition BRepsToOperate{"_ListOfBRepsToOperate", tk_list, tk_component, sp_NEUTRAL};
constexpr Definition ElementarySpecs{"_ListOfElementaryFuncSpecs", tk_list, tk_component, sp_NEUTRAL};

constexpr const char* Operand = "_OperandName";
constexpr const char* Result = "_FRTC";
constexpr const char* InputContext = "_InputContext";

// One attribute of a feature, if the feature has it.
struct Attribute {
  Attribute(ZORBaseUnknown* feature, const char* name) : access(feature), key(KeyNamed(access, name)) {}
  Attribute(ZORBaseUnknown* feature, const Definition& definition) : Attribute(feature, definition.name) {}

  static Attribute Made(ZORBaseUnknown* feature, const Definition& definition) {
    Attribute attribute(feature, definition);
    if (attribute.access && !attribute.key) {
      Attributes::AddAttribute(feature, definition.name, definition.kind, definition.elementKind,
                               definition.quality, &attribute.key.Receive());
    }
    return attribute;
  }

  explicit operator bool() const { return key; }
  bool IsValued() const { return key && access->IsValued(key); }
  ZORISpecObject_var GetFeature() const {
    ZORISpecObject_var feature;
    if (key) access->GetSpecObject(key, 0, feature.Receive());
    return feature;
  }

  ZORISpecAttrAccess_var access;
  ZORISpecAttrKey_var key;
};

template <class Interface>
HRESULT GetPointed(ZORBaseUnknown* efs, const char* name, Interface** pointed) {
  if (!efs || !pointed) return ArgumentError();
  *pointed = nullptr;
  ZORHandle<Interface> found(Attribute(efs, name).GetFeature());
  return found ? HandOut(found, pointed) : E_FAIL;
}

HRESULT SetPointed(ZORBaseUnknown* efs, const Definition& definition, ZORBaseUnknown* pointed) {
  if (!efs || !pointed) return ArgumentError();
  const ZORISpecObject_var feature(pointed);
  if (!feature) return E_FAIL;
  const Attribute attribute = Attribute::Made(efs, definition);
  return attribute ? attribute.access->SetSpecObject(attribute.key, feature) : E_FAIL;
}

HRESULT GetKey(ZORBaseUnknown* efs, const char* name, ZORISpecAttrKey** key) {
  if (!efs || !key) return ArgumentError();
  *key = nullptr;
  Attribute attribute(efs, name);
  return attribute ? HandOut(attribute.key, key) : E_FAIL;
}

// Appends to the caller's list, or hands out the new one.
void ReadList(const Attribute& attribute, BRepList*& list) {
  BRepList* read = nullptr;
  attribute.access->GetListSpecObject(attribute.key, nullptr, read);
  const std::unique_ptr<BRepList> found(read);
  if (found) CallersList(list).Append(*found);
}

// Into the list of the specification, which must have the right quality by then.
HRESULT LinkElementaryFuncSpecToFuncSpec(ZORISpecObject* efs, ZORBaseUnknown* specification, bool asInput) {
  const Attribute list(specification, ElementarySpecs);
  if (!list || list.access->GetQuality(list.key) != (asInput ? sp_IN : sp_NEUTRAL)) return E_FAIL;
  return list.access->SetSpecObject(list.key, efs);
}

}  // namespace

using Services = TrevalonEFSInternalServices;

// --- New and removed ones ---

HRESULT Services::IsAElementaryFuncSpec(ZORBaseUnknown* object, ZORBoolean& isEFS, ZORBoolean& isImported) {
  isEFS = isImported = FALSE;
  if (!object) return ArgumentError();
  const ZORBaseUnknown* const feature = object->GetImpl();
  if (!feature) return E_FAIL;
  isEFS = feature->IsAKindOf("ElementaryFunctionalSpecification");
  isImported = isEFS && feature->IsAKindOf("ElementaryImportFuncSpec");
  return S_OK;
}

HRESULT Services::CreateElementaryFuncSpec(ZORBaseUnknown* specification, const ZORUnicodeString& operand,
                                           ZORBoolean asInput, ZORBoolean withAlgorithmConfiguration,
                                           const ZORUnicodeString& catalog, const ZORUnicodeString& startup,
                                           const ZORUnicodeString& clientId, ZORBaseUnknown** efs) {
  if (!efs) return ArgumentError();
  *efs = nullptr;
  if (!ZORIFunctionalSpecificationDescription_var(specification)) return E_FAIL;
  const ZORISpecObject_var made = NewFeature(specification, catalog, startup, clientId);
  if (!made) return E_FAIL;
  *efs = ZORBaseUnknown_var(made).Detach();

  ZORBoolean isEFS = FALSE;
  ZORBoolean isImported = FALSE;
  if (Failed(IsAElementaryFuncSpec(made, isEFS, isImported)) || !isEFS ||
      Failed(SetElementaryFuncSpecOperandName(made, operand)) ||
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
  return init ? init->InitAfterInstanciate() : S_OK;
}

HRESULT Services::RemoveElementaryFuncSpec(ZORBaseUnknown* specification, ZORBaseUnknown* efs) {
  if (!specification || !efs) return ArgumentError();
  TrevalonBasicServices::DeleteFeature(efs);
  return S_OK;
}

// --- Those of a functional specification ---

HRESULT Services::GetListOfElementaryFuncSpecs(ZORBaseUnknown* specification, BRepList*& list) {
  list = nullptr;
  if (!specification) return ArgumentError();
  const Attribute attribute(specification, ElementarySpecs);
  if (!attribute) return E_FAIL;
  ReadList(attribute, list);
  return list ? S_OK : S_FALSE;
}

HRESULT Services::SwapQualityListOfElementaryFuncSpecsAttribute(ZORBaseUnknown* specification,
                                                                ZORBoolean asInput) {
  if (!specification) return ArgumentError();
  if (!ZORIFunctionalSpecificationDescription_var(specification)) return E_FAIL;
  const Attribute attribute = Attribute::Made(specification, ElementarySpecs);
  if (!attribute) return E_FAIL;
  return Attributes::SwapQualityAttribute(specification, attribute.key, asInput ? sp_IN : sp_NEUTRAL,
                                          ZORFmSwapQualityAttributeMode_Default);
}

HRESULT Services::GetElementaryFuncSpecOperandsToConnect(ZORBaseUnknown* specification,
                                                         ZORListValZORUnicodeString& operands) {
  BRepList* read = nullptr;
  const HRESULT listed = GetListOfElementaryFuncSpecs(specification, read);
  const std::unique_ptr<BRepList> list(read);
  if (Failed(listed) || !list) return S_FALSE;
  return ForEach(*list, [&](ZORBaseUnknown& efs) {
    ZORUnicodeString operand;
    const HRESULT told = GetElementaryFuncSpecOperandName(&efs, operand);
    if (Succeeded(told)) operands.Append(operand);
    return told;
  });
}

HRESULT Services::GetElementaryFuncSpecFRTC(ZORBaseUnknown* specification, const ZORUnicodeString& operand,
                                            ZORBaseUnknown** frtc) {
  if (!specification || operand.IsEmpty() || !frtc) return ArgumentError();
  *frtc = nullptr;
  BRepList* read = nullptr;
  const HRESULT listed = GetListOfElementaryFuncSpecs(specification, read);
  const std::unique_ptr<BRepList> list(read);
  if (Failed(listed) || !list) return S_FALSE;
  for (const ZORBaseUnknown_var& efs : *list) {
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

// --- Operand and result of one ---

HRESULT Services::GetElementaryFuncSpecOperandName(ZORBaseUnknown* efs, ZORUnicodeString& operand) {
  operand = "";
  if (!efs) return ArgumentError();
  const Attribute attribute(efs, Operand);
  if (!attribute) return E_FAIL;
  operand = attribute.access->GetString(attribute.key);
  return S_OK;
}

HRESULT Services::SetElementaryFuncSpecOperandName(ZORBaseUnknown* efs, const ZORUnicodeString& operand) {
  if (!efs) return ArgumentError();
  const Attribute attribute(efs, Operand);
  return attribute ? attribute.access->SetString(attribute.key, operand) : E_FAIL;
}

HRESULT Services::GetElementaryFuncSpecFRTC(ZORBaseUnknown* efs, ZORISpecObject** frtc) {
  return GetPointed(efs, Result, frtc);
}

HRESULT Services::SetElementaryFuncSpecFRTC(ZORBaseUnknown* efs, ZORISpecObject* frtc) {
  if (!efs || !frtc) return ArgumentError();
  const Attribute attribute(efs, Result);
  return attribute ? attribute.access->SetSpecObject(attribute.key, frtc) : E_FAIL;
}

HRESULT Services::GetElementaryFuncSpecFRTCAttrKey(ZORBaseUnknown* efs, ZORISpecAttrKey** key) {
  return GetKey(efs, Result, key);
}

// --- What it works on ---

HRESULT Services::SetElementaryFuncSpecInputContextAttribute(ZORBaseUnknown* efs, ZORISpecObject* context,
                                                             ZORISpecAttrKey* key) {
  if (!efs || !context) return ArgumentError();
  const Attribute attribute(efs, InputContext);
  if (!attribute) return E_FAIL;
  return key ? attribute.access->SetValuatingAttribute(attribute.key, context, key)
             : attribute.access->SetSpecObject(attribute.key, context);
}

HRESULT Services::GetElementaryFuncSpecInputContextAttrKey(ZORBaseUnknown* efs, ZORISpecAttrKey** key) {
  return GetKey(efs, InputContext, key);
}

HRESULT Services::GetEFSInputHandle(ZORBaseUnknown* efs, ZORIFmInputHandle** handle) {
  return GetPointed(efs, InputHandle.name, handle);
}

HRESULT Services::LinkEFSToInputHandle(ZORBaseUnknown* efs, ZORIFmInputHandle* handle) {
  return SetPointed(efs, InputHandle, handle);
}

HRESULT Services::UnlinkEFSToInputHandle(ZORBaseUnknown* efs, ZORIFmInputHandle* handle) {
  if (!efs || !handle) return ArgumentError();
  const ZORISpecObject_var feature(handle);
  const Attribute attribute(efs, InputHandle);
  if (!feature || !attribute.IsValued()) return E_FAIL;
  attribute.access->RemoveSpecObject(attribute.key, feature);
  return S_OK;
}

HRESULT Services::GetEFSFunctionalFatherContext(ZORBaseUnknown* efs, ZORISpecObject** father) {
  return GetPointed(efs, FatherContext.name, father);
}

HRESULT Services::SetEFSFunctionalFatherContext(ZORBaseUnknown* efs, ZORBaseUnknown* father) {
  return SetPointed(efs, FatherContext, father);
}

HRESULT Services::GetEFSListOfInputBreps(ZORBaseUnknown* efs, BRepList*& breps) {
  if (!efs) return ArgumentError();
  const Attribute attribute(efs, InputBReps);
  if (!attribute) return E_FAIL;
  ReadList(attribute, breps);
  return breps ? S_OK : S_FALSE;
}

HRESULT Services::GetEFSListOfInputBrepsAttrKey(ZORBaseUnknown* efs, ZORISpecAttrKey** key) {
  return GetKey(efs, InputBReps.name, key);
}

HRESULT Services::LinkEFSInputBrep(ZORBaseUnknown* efs, ZORBaseUnknown* brep) {
  if (!efs || !brep) return ArgumentError();
  const ZORISpecObject_var feature(brep);
  if (!feature) return E_FAIL;
  const Attribute attribute = Attribute::Made(efs, InputBReps);
  if (!attribute) return E_FAIL;
  if (attribute.access->LocateSpecObject(attribute.key, feature)) return S_FALSE;
  return attribute.access->SetSpecObject(attribute.key, feature);
}

HRESULT Services::UnlinkEFSInputBrep(ZORBaseUnknown* efs, ZORBaseUnknown* brep) {
  if (!efs) return ArgumentError();
  const Attribute attribute(efs, InputBReps);
  if (!attribute) return E_FAIL;
  if (!attribute.IsValued()) return brep ? E_FAIL : S_FALSE;
  if (!brep) return attribute.access->UnsetValue(attribute.key);
  const ZORISpecObject_var feature(brep);
  if (!feature) return E_FAIL;
  attribute.access->RemoveSpecObject(attribute.key, feature);
  return S_OK;
}

HRESULT Services::GetEFSListOfBRepsToOperate(ZORBaseUnknown* efs, BRepList*& breps) {
  if (!efs) return ArgumentError();
  const Attribute attribute(efs, BRepsToOperate);
  if (!attribute.IsValued()) return E_FAIL;
  ReadList(attribute, breps);
  return breps ? S_OK : S_FALSE;
}

HRESULT Services::SetEFSListOfBRepsToOperate(ZORBaseUnknown* efs, BRepList* breps) {
  if (!efs || !breps) return ArgumentError();
  const Attribute attribute = Attribute::Made(efs, BRepsToOperate);
  return attribute ? Attributes::SetListOfBRepsAttribute(efs, attribute.key, breps) : E_FAIL;
}
