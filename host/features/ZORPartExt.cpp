// The part feature: its current feature, its update, and its reports.
#include <algorithm>
#include <map>
#include <unordered_set>
#include <utility>

#include "KeyNamed.h"
#include "ZORFeature.h"
#include "ZORFeatureCatalog.h"
#include "ZORFeatureContainer.h"
#include "ZORIBasicTool.h"
#include "ZORIMfSynchroFailureReportMng.h"
#include "ZORIMmiPartUpdateRegister.h"
#include "ZORIProduct.h"
#include "ZORIPrtManagement.h"
#include "ZORIPrtPart.h"
#include "ZORISpecAttrAccess.h"
#include "ZORMbiAttribute.h"
#include "ZORMfMechanicalFeature.h"
#include "ZORTrace.h"
#include "ZORUpdateRun.h"

namespace {

ZORAttributeName ChildrenAttribute() {
  static const ZORAttributeName children = ZORInternAttributeName(ZORMbiAttribute_FtrList);
  return children;
}

ZORAttributeName ComponentsAttribute() {
  static const ZORAttributeName components = ZORInternAttributeName(ZORMbiAttribute_Components);
  return components;
}

}  // namespace

class ZORPartExt : public ZORExtension<ZORPartExt, ZORMfMechanicalFeature, ZORIPrtPart, ZORIPrtManagement,
                                       ZORIMmiPartUpdateRegister, ZORIMfSynchroFailureReportMng> {
 public:
  static constexpr ZORClassInfo Info{2, ZORMfMechanicalFeature::MetaObject, {"MechanicalPart"}};

  int Update(ZORBaseUnknown_var context) override {
    if (!Feature() || Feature()->IsNull()) return 1;
    ZORUpdateRun run(*Feature());
    // When nothing was out of date, the part keeps its update stamp.
    if (!run.Update([&] { return ListPossiblyLate(); }, context)) return 0;
    Feature()->MarkUpdated();
    return 0;
  }

  ZORBoolean IsUpToDate(const ZORBaseUnknown_var&) override {
    if (!Feature() || Feature()->IsNull()) return FALSE;
    for (ZORFeature* feature : ListPossiblyLate()) {
      if (!ZORUpdateRun::IsUpToDate(*feature)) return FALSE;
    }
    return TRUE;
  }

  HRESULT GetCurrentFeature(ZORISpecObject*& feature) override {
    if (Succeeded(Read(ZORMbiAttribute_CurrentFeature, feature)) && feature) return S_OK;
    return GetPartBody(feature);
  }

  HRESULT GetCurrentTool(ZORISpecObject*& tool) override {
    ZORISpecObject_var current;
    GetCurrentFeature(current.Receive());
    while (current && !ZORIBasicTool_var(current)) {
      ZORISpecObject_var father;
      current->GetFather(father.Receive());
      current = father;
    }
    return HandOut(current, tool);
  }

  HRESULT GetExternalReferencesTool(int, ZORISpecObject*& tool) override {
    tool = nullptr;
    return S_FALSE;
  }

  HRESULT GetPartBody(ZORISpecObject*& body) override { return Read(ZORMbiAttribute_MainBody, body); }

  // The product is made when somebody first asks for it. The document doesn't count as changed by that.
  HRESULT GetProduct(ZORIProduct*& product) override {
    ZORISpecObject_var found;
    if (Failed(Read(Product, found.Receive()))) return E_FAIL;
    if (!found) {
      ZORFeatureContainer& container = *Feature()->GetContainer();
      const bool wasModified = container.IsModified();
      found = &container.Make(*ZORFeatureCatalog::FindType("ReferenceProduct"));
      const ZORISpecAttrAccess_var access(Feature());
      access->SetSpecObject(KeyNamed(access, Product), found);
      container.SetModified(wasModified);
    }
    ZORIProduct_var answer(found);
    return HandOut(answer, product);
  }

  HRESULT SetCurrentFeature(const ZORISpecObject_var& feature) override {
    const ZORFeature* const current = ZORFeature::Behind(feature);
    if (!Feature() || !current || current->GetContainer() != Feature()->GetContainer()) return E_FAIL;
    const ZORISpecAttrAccess_var access(Feature());
    return access->SetSpecObject(KeyNamed(access, ZORMbiAttribute_CurrentFeature), feature);
  }

  HRESULT SetCurrentTool(const ZORIBasicTool_var& tool) override {
    return SetCurrentFeature(ZORISpecObject_var(tool));
  }

  ZORBoolean IsRegistered(ZORISpecObject* feature) override {
    const ZORFeature* const wanted = ZORFeature::Behind(feature);
    return wanted && DepthOf(*wanted, ListRegistered()) > 0;
  }

  HRESULT Register(ZORISpecObject* feature) override {
    if (IsRegistered(feature)) return S_OK;
    const ZORISpecAttrAccess_var access(Feature());
    return access ? access->SetSpecObject(KeyNamed(access, ZORMbiAttribute_UpdatedAlong), feature) : E_FAIL;
  }

  HRESULT AddFailure(ZORISpecObject* feature, const ZORUnicodeString& message) override {
    const ZORFeature* const failedFeature = ZORFeature::Behind(feature);
    if (!failedFeature) return E_INVALIDARG;
    ZORTrace(ZORTraceKind::Warning, feature->GetDisplayName() + ": " + message);
    ZORListValZORUnicodeString& failureMessages = m_failures[failedFeature->GetIdentifier()];
    if (!failureMessages.Locate(message)) failureMessages.Append(message);
    return S_OK;
  }

  HRESULT TakeFailures(ZORListValZORISpecObject_var& features,
                       ZORListValZORUnicodeString& messages) override {
    for (const auto& [identifier, failureMessages] : std::exchange(m_failures, {})) {
      const ZORISpecObject_var feature(Feature()->GetContainer()->Find(identifier));
      if (!feature) continue;
      for (const ZORUnicodeString& message : failureMessages) {
        features.Append(feature);
        messages.Append(message);
      }
    }
    return S_OK;
  }

 private:
  static constexpr const char* Product = "_Product";

  HRESULT Read(const char* attribute, ZORISpecObject*& feature) const {
    feature = nullptr;
    const ZORISpecAttrAccess_var access(Feature());
    return access ? access->GetSpecObject(KeyNamed(access, attribute), 0, feature) : E_FAIL;
  }

  // Lists the features that were registered for the update of the part. The update takes in these, with the
  // tree below them, besides the tree of the part.
  using Features = std::unordered_set<const ZORFeature*>;
  Features ListRegistered() const {
    Features registeredFeatures;
    const ZORFeature::Slot slot = Feature()->FindSlot(ZORInternAttributeName(ZORMbiAttribute_UpdatedAlong));
    if (slot == ZORFeature::NoSlot) return registeredFeatures;
    Feature()->ForEachReference(slot,
                                [&](const ZORReference& each) { registeredFeatures.insert(&each.Target()); });
    return registeredFeatures;
  }

  // Whether `holder` lets the update of the part take in the feature. `holder` is the reference that holds
  // the feature itself, or a feature around it. Children in the tree are always taken in. Other components,
  // such as those of a template's instance, are updated only when something needs them. Yet from the
  // attribute `Components`, the update takes in two kinds: features of an "asked" type (see
  // ZORISpecUpdate.h), and bodies and geometrical sets with the tree below them.
  static bool IsListedBy(const ZORReference& holder, const ZORFeature& feature) {
    const auto isIn = [&](ZORAttributeName list) {
      return holder.OwnerSlot() == holder.Owner().FindSlot(list);
    };
    return isIn(ChildrenAttribute()) ||
           (isIn(ComponentsAttribute()) &&
            (feature.GetType().IsAsked() || LiesInBodyIn(holder.Owner(), feature)));
  }

  // Whether the feature is a body or geometrical set inside `top`, or lies in such a body or set. Tools of
  // other types don't count, such as the elements of a combining shape.
  static bool LiesInBodyIn(const ZORFeature& top, const ZORFeature& feature) {
    for (const ZORFeature* each = &feature; each != &top; each = &each->GetHolder()->Owner()) {
      const std::string& type = each->GetType().GetName();
      if (type == "Body" || type == "GeometricalSet") return true;
    }
    return false;
  }

  // How deep the feature lies in what the part updates, from 1; 0 when it lies elsewhere.
  int DepthOf(const ZORFeature& feature, const Features& registeredFeatures) const {
    int depth = 1;
    for (const ZORFeature* each = &feature; !registeredFeatures.contains(each); ++depth) {
      const ZORReference* const holder = each->GetHolder();
      if (!holder || !IsListedBy(*holder, feature)) return 0;
      each = &holder->Owner();
      if (each == Feature()) break;
    }
    return depth;
  }

  // Lists the features that the update has to look at, the deepest first.
  std::vector<ZORFeature*> ListPossiblyLate() const {
    const Features registeredFeatures = ListRegistered();
    std::vector<std::pair<int, ZORFeature*>> featuresByDepth;  // with negative depths: the deepest come first
    for (ZORFeature* feature : Feature()->GetContainer()->GetLate()) {
      if (const int depth = DepthOf(*feature, registeredFeatures))
        featuresByDepth.emplace_back(-depth, feature);
    }
    std::ranges::sort(featuresByDepth, {},
                      [](const auto& each) { return std::pair(each.first, each.second->GetIdentifier()); });
    std::vector<ZORFeature*> late;
    for (const auto& [depth, feature] : featuresByDepth) late.push_back(feature);
    return late;
  }

  std::map<unsigned int, ZORListValZORUnicodeString> m_failures;  // by the identifier of the feature
};

ZOR_REGISTER_BOA(ZORISpecObject, ZORPartExt)
ZOR_REGISTER_BOA(ZORISpecUpdate, ZORPartExt)
ZOR_REGISTER_BOA(ZORIPrtPart, ZORPartExt)
ZOR_REGISTER_BOA(ZORIPrtManagement, ZORPartExt)
ZOR_REGISTER_BOA(ZORIMmiPartUpdateRegister, ZORPartExt)
ZOR_REGISTER_BOA(ZORIMfSynchroFailureReportMng, ZORPartExt)
