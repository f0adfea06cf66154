#include "ZOREFmInitAdpt.h"

#include "Ancestors.h"
#include "ArgumentError.h"
#include "Attribute.h"
#include "OwnedList.h"
#include "TrevalonBRepServices.h"
#include "TrevalonBaseUIServices.h"
#include "TrevalonFunctionalBodyServices.h"
#include "ZORFmSpecLinkAnalyze.h"
#include "ZORIFmLocalModifier.h"
#include "ZORIFunctionalBody.h"
#include "ZORIPrtPart.h"

using Self = ZOREFmInitAdpt;

namespace {

using Selection = ZORListValZORISpecObject_var;

// Features outside the functional body of an element, and the attributes by which it points at them.
struct LeavingLinks {
  HRESULT Read(ZORBaseUnknown* element, ZORBaseUnknown* ownBody) {
    return TrevalonFunctionalBodyServices::GetExternalFuncBodyPointedSpecs(
        element, ownBody, ZORMbiPointedSpecType_All, ZORFmFuncElemType_SpecSetBodyResult, pointed.Receive(),
        ZORISpecObject::ClassName(),
        ZORFmSpecLinkAnalyze_BySpecAnalyse | ZORFmSpecLinkAnalyze_CheckAuthorizedInterFuncBodyLink,
        &attributes, &indexes, &bodies.Receive(), nullptr, &body.Receive());
  }

  ZORBaseUnknown_var body;  // the element's
  OwnedList<ZORListValZORBaseUnknown_var> pointed;
  OwnedList<ZORListValZORBaseUnknown_var> bodies;  // of the pointed features
  ZORListValZORUnicodeString attributes;
  ZORRawCollint indexes;  // the attribute of each
};

enum class Body { Needed, Optional };

// Calls `reconnect` (body, pointed feature, attribute, its body) for each link. One feature is listed once,
// however many attributes point at it: the next round shows the others.
template <class Reconnect>
HRESULT ForceReconnectAllImpactedAttributes(ZORBaseUnknown* element, ZORBaseUnknown* ownBody, Body need,
                                            Reconnect&& reconnect) {
  bool all = true;
  ZORListValZORUnicodeString handled;
  handled.Append("_ListOfFunctionalSubResult");  // what it makes, wherever that lies
  for (;;) {
    LeavingLinks links;
    if (Failed(links.Read(element, ownBody)) || (!links.body && need == Body::Needed)) return E_FAIL;
    ZORListValZORUnicodeString fresh;
    for (int i = 1; i <= links.pointed.Size(); ++i) {
      const ZORUnicodeString attribute = links.attributes[links.indexes[i]];
      if (handled.Locate(attribute)) continue;
      fresh.Append(attribute);
      if (!AncestorOf<ZORIPrtPart>(links.pointed[i]))
        continue;  // pasted along, still on its way to the same body
      if (Failed(reconnect(links.body, links.pointed[i], attribute, links.bodies[i]))) all = false;
    }
    if (!fresh.Size()) return all ? S_OK : E_FAIL;
    handled.Append(fresh);
  }
}

HRESULT NothingIsFalse(HRESULT code) { return code == E_NOTIMPL ? S_FALSE : code; }

}  // namespace

// --- Edits ---

HRESULT Self::InitAfterInstanciate() { return S_OK; }

// Several elements are handled together, when all have arrived.
HRESULT Self::InitAfterAggregation(ZORBaseUnknown* functionalBody, const FMAggregation& kind,
                                   Selection* selected) {
  const int count = selected ? selected->Size() : 0;
  if (count > 1 || (count == 1 && (*selected)[1] != ZORISpecObject_var(this))) return S_OK;
  return ManageAfterAggregation(functionalBody, kind);
}
HRESULT Self::InitAfterAggregation(ZORBaseUnknown* functionalBody, const FMAggregation& kind) {
  return ManageAfterAggregation(functionalBody, kind);
}
HRESULT Self::InitAfterMultiSelChangePosition(Selection* selected, Selection* refused,
                                              Selection* blockingModified, Selection* blockingModifiers,
                                              FMMoveContext context) {
  if (!selected || !selected->Locate(ZORISpecObject_var(this))) return S_OK;
  return ManageAfterMultiSelChangePosition(selected, refused, blockingModified, blockingModifiers, context);
}
HRESULT Self::InitAfterMerge(const FMMerge& kind) { return ManageAfterMerge(kind); }
HRESULT Self::InitAfterCopyPaste(const FMCopyPaste& kind) { return ManageAfterCopyPaste(kind); }
HRESULT Self::InitAfterChangeFuncBodyOfPointedFuncSpec(ZORBaseUnknown*, const ZORListValZORISpecAttrKey_var&,
                                                       const ZORListValZORBaseUnknown_var&,
                                                       ZORIFunctionalBody*, ZORIFunctionalBody*) {
  return S_OK;
}
HRESULT Self::InitAfterGlobalFuncSpecsCreation(Selection*) { return S_OK; }
HRESULT Self::InitAfterRemoveChild(const ZORBaseUnknown_var& child, int forCloseContext) {
  return NothingIsFalse(ManageAfterRemoveChild(child, forCloseContext));
}
HRESULT Self::InitInternalContext(const ZORUnicodeString&) { return E_NOTIMPL; }
HRESULT Self::RazInternalContext(const ZORUnicodeString&) { return E_NOTIMPL; }
HRESULT Self::InitAfterUDFCreation(const FMUdfFuncSpecType& kind) {
  return NothingIsFalse(ManageAfterUDFCreation(kind));
}
HRESULT Self::InitAfterUDFParameterChange(ZORBaseUnknown* udf, ZORBaseUnknown* modified,
                                          ZORListValZORBaseUnknown_var* modifiers,
                                          ZORListValZORBaseUnknown_var* handled) {
  return NothingIsFalse(ManageAfterUDFParameterChange(udf, modified, modifiers, handled));
}
HRESULT Self::InitForUndoRedoTransaction() { return TrevalonBaseUIServices::ResetUIData(this, FALSE, FALSE); }

// --- What they lead to ---

// An element that leaves, or stays in its body, keeps its links.
HRESULT Self::ManageAfterAggregation(ZORBaseUnknown* functionalBody, const FMAggregation& kind) {
  if (kind != FMAggregation_Append && kind != FMAggregation_AppendOtherFuncBody) return S_OK;
  return ForceReconnectAllImpactedAttributes(this, functionalBody, Body::Needed, [&](const auto&... link) {
    return ForceReconnectAttributeAfterAggregation(link..., kind);
  });
}
HRESULT Self::ManageAfterMerge(const FMMerge& kind) {
  return ForceReconnectAllImpactedAttributes(this, nullptr, Body::Needed, [&](const auto&... link) {
    return ForceReconnectAttributeAfterMerge(link..., kind);
  });
}
HRESULT Self::ManageAfterCopyPaste(const FMCopyPaste& kind) {
  return ForceReconnectAllImpactedAttributes(this, nullptr, Body::Needed, [&](const auto&... link) {
    return ForceReconnectAttributeAfterCopyPaste(link..., kind);
  });
}
HRESULT Self::ManageAfterMultiSelChangePosition(Selection* selected, Selection* refused,
                                                Selection* blockingModified, Selection* blockingModifiers,
                                                FMMoveContext context) {
  if (context == FMMoveContext_SameFuncBody) return S_OK;
  return ForceReconnectAllImpactedAttributes(this, nullptr, Body::Needed, [&](const auto&... link) {
    return ForceReconnectAttributeAfterMultiSelChangePosition(link..., selected, refused, blockingModified,
                                                              blockingModifiers, context);
  });
}
HRESULT Self::ManageAfterRemoveChild(const ZORBaseUnknown_var&, int) { return E_NOTIMPL; }
HRESULT Self::ManageAfterUDFCreation(const FMUdfFuncSpecType& kind) {
  return ForceReconnectAllImpactedAttributes(this, nullptr, Body::Optional, [&](const auto&... link) {
    return ForceReconnectAttributeAfterUDFCreation(link..., kind);
  });
}
HRESULT Self::ManageAfterUDFParameterChange(ZORBaseUnknown*, ZORBaseUnknown*, ZORListValZORBaseUnknown_var*,
                                            ZORListValZORBaseUnknown_var*) {
  return S_OK;
}

// --- One link ---

HRESULT Self::ForceReconnectAttributeAfterAggregation(ZORBaseUnknown* functionalBody, ZORBaseUnknown* pointed,
                                                      const ZORUnicodeString& attribute, ZORBaseUnknown*,
                                                      const FMAggregation&) {
  return functionalBody && pointed ? UnsetAttribute(attribute) : E_INVALIDARG;
}
HRESULT Self::ForceReconnectAttributeAfterMerge(ZORBaseUnknown* functionalBody, ZORBaseUnknown* pointed,
                                                const ZORUnicodeString& attribute, ZORBaseUnknown*,
                                                const FMMerge&) {
  return functionalBody && pointed ? UnsetAttribute(attribute) : E_INVALIDARG;
}
HRESULT Self::ForceReconnectAttributeAfterCopyPaste(ZORBaseUnknown* functionalBody, ZORBaseUnknown* pointed,
                                                    const ZORUnicodeString& attribute, ZORBaseUnknown*,
                                                    const FMCopyPaste&) {
  return functionalBody && pointed ? UnsetAttribute(attribute) : E_INVALIDARG;
}
HRESULT Self::ForceReconnectAttributeAfterMultiSelChangePosition(ZORBaseUnknown* functionalBody,
                                                                 ZORBaseUnknown* pointed,
                                                                 const ZORUnicodeString& attribute,
                                                                 ZORBaseUnknown*, Selection*, Selection*,
                                                                 Selection*, Selection*, FMMoveContext) {
  return functionalBody && pointed ? UnsetAttribute(attribute) : E_INVALIDARG;
}

HRESULT Self::ForceReconnectAttributeAfterUDFCreation(ZORBaseUnknown*, ZORBaseUnknown* pointed,
                                                      const ZORUnicodeString& attribute, ZORBaseUnknown*,
                                                      const FMUdfFuncSpecType& kind) {
  if (!pointed) return E_INVALIDARG;
  const ZORIFmLocalModifier_var modifier(this);
  ZORBoolean toModified = FALSE;
  if (modifier && Failed(modifier->IsModifiedFeaturesAttribute(attribute, toModified))) return E_FAIL;
  if (!toModified || kind == FMUdfFuncSpecType_Instance) return UnsetAttribute(attribute);
  return kind == FMUdfFuncSpecType_Template ? S_FALSE : E_FAIL;
}

HRESULT Self::UnsetAttribute(const ZORUnicodeString& name) {
  if (name.IsEmpty()) return ArgumentError();
  const Attribute attribute(this, name);
  if (!attribute) return E_FAIL;
  return attribute.IsValued() ? attribute.access->UnsetValue(attribute.key) : S_FALSE;
}

HRESULT Self::UnsetBRep(ZORIMfBRep* brep, ZORBaseUnknown* element) {
  return TrevalonBRepServices::UnsetBRep(brep, element);
}
