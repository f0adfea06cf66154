#include "ZOREFmInitAdpt.h"

#include "Ancestors.h"
#include "ArgumentError.h"
#include "Attribute.h"
#include "FeaturesIn.h"
#include "OptionalStep.h"
#include "OwnedList.h"
#include "TrevalonBRepServices.h"
#include "TrevalonBaseUIServices.h"
#include "TrevalonFunctionalBodyServices.h"
#include "ZORFmSpecLinkAnalyze.h"
#include "ZORIFmFuncSpecWithInternal.h"
#include "ZORIFmLocalModifier.h"
#include "ZORIFmLocalModifierMngt.h"
#include "ZORIFunctionalBody.h"
#include "ZORIPrtPart.h"

namespace {

using Selection = ZORListValZORISpecObject_var;

// Features outside the functional body of an element, and the attributes by which the element points at them.
// Links that the element's type allows aren't listed.
struct LeavingLinks {
  HRESULT Read(ZORBaseUnknown* element, ZORBaseUnknown* ownBody) {
    return TrevalonFunctionalBodyServices::GetExternalFuncBodyPointedSpecs(
        element, ownBody, ZORMbiPointedSpecType_All, ZORFmFuncElemType_SpecSetBodyResult, pointed.Receive(),
        ZORISpecObject::ClassName(),
        ZORFmSpecLinkAnalyze_BySpecAnalyse | ZORFmSpecLinkAnalyze_CheckAuthorizedInterFuncBodyLink,
        &attributes, &indexes, &bodies.Receive(), nullptr, &body.Receive());
  }

  ZORBaseUnknown_var body;  // of the element: its functional body, or the set of templates around it
  OwnedList<ZORListValZORBaseUnknown_var> pointed;
  OwnedList<ZORListValZORBaseUnknown_var> bodies;  // the functional body of each pointed feature
  ZORListValZORUnicodeString attributes;
  ZORRawCollint indexes;  // for each pointed feature, the place of its attribute in `attributes`
};

// Whether the element must lie in a functional body or a set of templates.
enum class Body { Needed, Optional };

// Calls `reconnect` for the element's links that may not stay, as they lead out of the functional body.
// LeavingLinks names only one attribute for each pointed feature, though several may point at it. So the
// links are read again until no new attribute turns up. Each attribute is handled only once: what `reconnect`
// puts into it stays.
template <class Reconnect>
HRESULT ForceReconnectAllImpactedAttributes(ZORBaseUnknown* element, ZORBaseUnknown* ownBody, Body need,
                                            Reconnect&& reconnect) {
  bool allReconnected = true;
  ZORListValZORUnicodeString handled;
  handled.Append("_ListOfFunctionalSubResult");  // the element's sub results may lie anywhere
  for (int handledBefore = 0; handledBefore < handled.Size();) {
    handledBefore = handled.Size();
    LeavingLinks links;
    if (Failed(links.Read(element, ownBody)) || (!links.body && need == Body::Needed)) return E_FAIL;
    for (const ZORUnicodeString& attribute : links.attributes) {
      if (handled.Locate(attribute)) continue;
      handled.Append(attribute);
      const Attribute own(element, attribute);
      const Selection held = own ? FeaturesIn(own.access, own.key) : Selection();
      for (int i = 1; i <= links.pointed.Size(); ++i) {
        // `links` names one attribute for each pointed feature. If it names another one than `attribute`,
        // `held` tells whether `attribute` points at the feature, too.
        const bool isLink = links.attributes[links.indexes[i]] == attribute || held.Locate(links.pointed[i]);
        // A pointed feature without part is still being pasted, together with the element: the link stays.
        if (!isLink || !AncestorOf<ZORIPrtPart>(links.pointed[i])) continue;
        if (Failed(reconnect(links.body, links.pointed[i], attribute, links.bodies[i]))) {
          allReconnected = false;
        }
      }
    }
  }
  return allReconnected ? S_OK : E_FAIL;
}

}  // namespace

// --- Edits ---

HRESULT ZOREFmInitAdpt::InitAfterInstanciate() { return S_OK; }

// Does nothing when `selected` has several elements: InitAfterMultiSelChangePosition does what they need.
// When `selected` has a single element, only that one reacts.
HRESULT ZOREFmInitAdpt::InitAfterAggregation(ZORBaseUnknown* functionalBody, const FMAggregation& kind,
                                             Selection* selected) {
  const int count = selected ? selected->Size() : 0;
  if (count > 1 || (count == 1 && (*selected)[1] != ZORISpecObject_var(this))) return S_OK;
  return ManageAfterAggregation(functionalBody, kind);
}
HRESULT ZOREFmInitAdpt::InitAfterAggregation(ZORBaseUnknown* functionalBody, const FMAggregation& kind) {
  return ManageAfterAggregation(functionalBody, kind);
}
HRESULT ZOREFmInitAdpt::InitAfterMultiSelChangePosition(Selection* selected, Selection* refused,
                                                        Selection* blockingModified,
                                                        Selection* blockingModifiers, FMMoveContext context) {
  if (!selected || !selected->Locate(ZORISpecObject_var(this))) return S_OK;
  return ManageAfterMultiSelChangePosition(selected, refused, blockingModified, blockingModifiers, context);
}
HRESULT ZOREFmInitAdpt::InitAfterMerge(const FMMerge& kind) { return ManageAfterMerge(kind); }
HRESULT ZOREFmInitAdpt::InitAfterCopyPaste(const FMCopyPaste& kind) { return ManageAfterCopyPaste(kind); }
HRESULT ZOREFmInitAdpt::InitAfterChangeFuncBodyOfPointedFuncSpec(ZORBaseUnknown*,
                                                                 const ZORListValZORISpecAttrKey_var&,
                                                                 const ZORListValZORBaseUnknown_var&,
                                                                 ZORIFunctionalBody*, ZORIFunctionalBody*) {
  return S_OK;
}
HRESULT ZOREFmInitAdpt::InitAfterGlobalFuncSpecsCreation(Selection*) { return S_OK; }
HRESULT ZOREFmInitAdpt::InitAfterRemoveChild(const ZORBaseUnknown_var& child, int forCloseContext) {
  return FalseIfNotImplemented(ManageAfterRemoveChild(child, forCloseContext));
}
HRESULT ZOREFmInitAdpt::InitInternalContext(const ZORUnicodeString&) { return E_NOTIMPL; }
HRESULT ZOREFmInitAdpt::RazInternalContext(const ZORUnicodeString&) { return E_NOTIMPL; }
HRESULT ZOREFmInitAdpt::InitAfterUDFCreation(const FMUdfFuncSpecType& kind) {
  return FalseIfNotImplemented(ManageAfterUDFCreation(kind));
}
HRESULT ZOREFmInitAdpt::InitAfterUDFParameterChange(ZORBaseUnknown* udf, ZORBaseUnknown* modified,
                                                    ZORListValZORBaseUnknown_var* modifiers,
                                                    ZORListValZORBaseUnknown_var* handled) {
  return FalseIfNotImplemented(ManageAfterUDFParameterChange(udf, modified, modifiers, handled));
}
HRESULT ZOREFmInitAdpt::InitForUndoRedoTransaction() {
  return TrevalonBaseUIServices::ResetUIData(this, FALSE, FALSE);
}

// --- What the edits lead to ---

// After the element was inserted, pasted, or moved here from another functional body, lets go of links that
// leave its new body. After changes of any other kind, the element keeps its links.
HRESULT ZOREFmInitAdpt::ManageAfterAggregation(ZORBaseUnknown* functionalBody, const FMAggregation& kind) {
  if (kind != FMAggregation_Append && kind != FMAggregation_AppendOtherFuncBody) return S_OK;
  return ForceReconnectAllImpactedAttributes(this, functionalBody, Body::Needed, [&](const auto&... link) {
    return ForceReconnectAttributeAfterAggregation(link..., kind);
  });
}
// Lets go of links that leave the functional body.
HRESULT ZOREFmInitAdpt::ManageAfterMerge(const FMMerge& kind) {
  return ForceReconnectAllImpactedAttributes(this, nullptr, Body::Needed, [&](const auto&... link) {
    return ForceReconnectAttributeAfterMerge(link..., kind);
  });
}
// Lets go of links that leave the functional body.
HRESULT ZOREFmInitAdpt::ManageAfterCopyPaste(const FMCopyPaste& kind) {
  return ForceReconnectAllImpactedAttributes(this, nullptr, Body::Needed, [&](const auto&... link) {
    return ForceReconnectAttributeAfterCopyPaste(link..., kind);
  });
}
// After a move to another functional body, lets go of links that leave this body.
HRESULT ZOREFmInitAdpt::ManageAfterMultiSelChangePosition(Selection* selected, Selection* refused,
                                                          Selection* blockingModified,
                                                          Selection* blockingModifiers,
                                                          FMMoveContext context) {
  if (context == FMMoveContext_SameFuncBody) return S_OK;
  return ForceReconnectAllImpactedAttributes(this, nullptr, Body::Needed, [&](const auto&... link) {
    return ForceReconnectAttributeAfterMultiSelChangePosition(link..., selected, refused, blockingModified,
                                                              blockingModifiers, context);
  });
}
HRESULT ZOREFmInitAdpt::ManageAfterRemoveChild(const ZORBaseUnknown_var&, int) { return E_NOTIMPL; }
// Lets go of links that leave the functional body, but not of those from a template to what it modifies. A
// template may lie in no body.
HRESULT ZOREFmInitAdpt::ManageAfterUDFCreation(const FMUdfFuncSpecType& kind) {
  return ForceReconnectAllImpactedAttributes(this, nullptr, Body::Optional, [&](const auto&... link) {
    return ForceReconnectAttributeAfterUDFCreation(link..., kind);
  });
}
HRESULT ZOREFmInitAdpt::ManageAfterUDFParameterChange(ZORBaseUnknown*, ZORBaseUnknown*,
                                                      ZORListValZORBaseUnknown_var*,
                                                      ZORListValZORBaseUnknown_var*) {
  return S_OK;
}

// --- One link ---

HRESULT ZOREFmInitAdpt::ForceReconnectAttributeAfterAggregation(ZORBaseUnknown* functionalBody,
                                                                ZORBaseUnknown* pointed,
                                                                const ZORUnicodeString& attribute,
                                                                ZORBaseUnknown*, const FMAggregation&) {
  return functionalBody && pointed ? UnsetAttribute(attribute, pointed) : E_INVALIDARG;
}
HRESULT ZOREFmInitAdpt::ForceReconnectAttributeAfterMerge(ZORBaseUnknown* functionalBody,
                                                          ZORBaseUnknown* pointed,
                                                          const ZORUnicodeString& attribute, ZORBaseUnknown*,
                                                          const FMMerge&) {
  return functionalBody && pointed ? UnsetAttribute(attribute, pointed) : E_INVALIDARG;
}
HRESULT ZOREFmInitAdpt::ForceReconnectAttributeAfterCopyPaste(ZORBaseUnknown* functionalBody,
                                                              ZORBaseUnknown* pointed,
                                                              const ZORUnicodeString& attribute,
                                                              ZORBaseUnknown*, const FMCopyPaste&) {
  return functionalBody && pointed ? UnsetAttribute(attribute, pointed) : E_INVALIDARG;
}
HRESULT ZOREFmInitAdpt::ForceReconnectAttributeAfterMultiSelChangePosition(
    ZORBaseUnknown* functionalBody, ZORBaseUnknown* pointed, const ZORUnicodeString& attribute,
    ZORBaseUnknown*, Selection*, Selection*, Selection*, Selection*, FMMoveContext) {
  return functionalBody && pointed ? UnsetAttribute(attribute, pointed) : E_INVALIDARG;
}

HRESULT ZOREFmInitAdpt::ForceReconnectAttributeAfterUDFCreation(ZORBaseUnknown*, ZORBaseUnknown* pointed,
                                                                const ZORUnicodeString& attribute,
                                                                ZORBaseUnknown*,
                                                                const FMUdfFuncSpecType& kind) {
  if (!pointed) return E_INVALIDARG;
  const ZORIFmLocalModifier_var modifier(this);
  ZORBoolean toModified = FALSE;
  if (modifier && Failed(modifier->IsModifiedFeaturesAttribute(attribute, toModified))) return E_FAIL;
  // A template keeps its links to the features that it modifies: S_FALSE.
  if (!toModified || kind == FMUdfFuncSpecType_Instance) return UnsetAttribute(attribute, pointed);
  return kind == FMUdfFuncSpecType_Template ? S_FALSE : E_FAIL;
}

HRESULT ZOREFmInitAdpt::UnsetAttribute(const ZORUnicodeString& name, ZORBaseUnknown* pointed) {
  if (name.IsEmpty()) return ArgumentError();
  const Attribute attribute(this, name);
  if (!attribute) return E_FAIL;
  if (!attribute.IsValued()) return S_FALSE;
  // Generators inside a modifier follow the features that it modifies, so the modifier has to release these
  // features itself.
  const ZORIFmLocalModifier_var modifier(this);
  ZORBoolean toModified = FALSE;
  if (modifier && ZORIFmFuncSpecWithInternal_var(this))
    modifier->IsModifiedFeaturesAttribute(name, toModified);
  if (toModified) return modifier->UnsetModifiedFeature(ZORIFmLocalModifierMngt_var(pointed));
  if (pointed && attribute.key->GetType() == tk_list) {
    const ZORISpecObject_var feature(pointed);  // the list may have it more than once
    while (attribute.access->RemoveSpecObject(attribute.key, feature) == S_OK) continue;
    // A list that takes its value from another attribute has no entries of its own: it loses the whole value.
    if (!attribute.access->LocateSpecObject(attribute.key, feature)) return S_OK;
  }
  return attribute.access->UnsetValue(attribute.key);
}

HRESULT ZOREFmInitAdpt::UnsetBRep(ZORIMfBRep* brep, ZORBaseUnknown* element) {
  return TrevalonBRepServices::UnsetBRep(brep, element);
}
