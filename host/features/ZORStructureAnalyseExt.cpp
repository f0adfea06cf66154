// Host defaults of the queries about what a feature is built from, and what is built from it.
#include <memory>
#include <unordered_set>

#include "Answers.h"
#include "ZORExtension.h"
#include "ZORFeature.h"
#include "ZORFeatureExtension.h"
#include "ZORIMmrParentChildDescriptor.h"
#include "ZORIParentChildrenList.h"
#include "ZORISpecAttrAccess.h"
#include "ZORISpecObject.h"
#include "ZORIStructureAnalyse.h"

namespace {

// Appends the features that have this interface, or all when its name is null. Each is appended once.
template <class List>
void AppendFeatures(const std::vector<ZORFeature*>& features, const char* interfaceName, List& list) {
  std::unordered_set<const ZORFeature*> seenFeatures;
  for (ZORFeature* feature : features) {
    if (!seenFeatures.insert(feature).second || (interfaceName && !Answers(feature, interfaceName))) continue;
    list.Append(typename List::Value(feature));
  }
}

}  // namespace

class ZORStructureAnalyseExt : public ZORExtension<ZORStructureAnalyseExt, ZORFeatureExtension,
                                                   ZORIStructureAnalyse, ZORIParentChildrenList> {
 public:
  static constexpr ZORClassInfo Info{4, ZORBaseUnknown::MetaObject, {"MechanicalFeature"}};

  HRESULT ListDependents(const char* interfaceName, ZORListValZORBaseUnknown_var*& dependents) override {
    dependents = nullptr;
    if (!Feature()) return E_FAIL;
    auto list = std::make_unique<ZORListValZORBaseUnknown_var>();
    AppendFeatures(Feature()->GetDependants(), interfaceName, *list);
    dependents = list.release();
    return S_OK;
  }

  HRESULT GetLinkedElements(const char* interfaceName, ZORListValZORBaseUnknown_var& elements) override {
    if (!Feature()) return E_FAIL;
    AppendFeatures(Feature()->GetInputs(), interfaceName, elements);
    return S_OK;
  }

  HRESULT ListParents(ZORListValZORISpecObject_var& parents) override {
    if (!Feature()) return E_FAIL;
    std::vector<ZORFeature*> inputs = Feature()->GetInputs();
    const Ignored ignoredParents = GetIgnoredParents();
    std::erase_if(inputs, [&](ZORFeature* input) { return ignoredParents.contains(input); });
    AppendFeatures(inputs, nullptr, parents);
    return S_OK;
  }

 private:
  using Ignored = std::unordered_set<const ZORFeature*>;

  // Lists the features in attributes that the feature's ZORIMmrParentChildDescriptor ignores: they don't
  // count as parents.
  Ignored GetIgnoredParents() {
    Ignored ignoredParents;
    const ZORIMmrParentChildDescriptor_var descriptor(GetImpl());
    const ZORISpecAttrAccess_var access(GetImpl());
    if (!descriptor || !access) return ignoredParents;
    ZORListValZORISpecAttrKey_var keys;
    access->ListAttrKeys(keys);
    for (const ZORISpecAttrKey_var& key : keys) {
      if (!descriptor->IsAnIgnoredAttribute(key)) continue;
      for (int position = 0; position <= access->GetListSize(key); ++position) {
        ZORISpecObject_var held;
        access->GetSpecObject(key, position, held.Receive());
        if (held) ignoredParents.insert(ZORFeature::Behind(held));
      }
    }
    return ignoredParents;
  }
};

ZOR_REGISTER_BOA(ZORIStructureAnalyse, ZORStructureAnalyseExt)
ZOR_REGISTER_BOA(ZORIParentChildrenList, ZORStructureAnalyseExt)
