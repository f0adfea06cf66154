// Host defaults of the queries about what a feature is built from, and what is built from it.
#include <memory>
#include <unordered_set>

#include "Answers.h"
#include "ZORExtension.h"
#include "ZORFeature.h"
#include "ZORFeatureExtension.h"
#include "ZORIParentChildrenList.h"
#include "ZORISpecObject.h"
#include "ZORIStructureAnalyse.h"

namespace {

// Each feature once.
template <class List>
void Append(const std::vector<ZORFeature*>& features, const char* interfaceName, List& list) {
  std::unordered_set<const ZORFeature*> seen;
  for (ZORFeature* feature : features) {
    if (!seen.insert(feature).second || (interfaceName && !Answers(feature, interfaceName))) continue;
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
    Append(Feature()->GetDependants(), interfaceName, *list);
    dependents = list.release();
    return S_OK;
  }

  HRESULT GetLinkedElements(const char* interfaceName, ZORListValZORBaseUnknown_var& elements) override {
    if (!Feature()) return E_FAIL;
    Append(Feature()->GetInputs(), interfaceName, elements);
    return S_OK;
  }

  HRESULT ListParents(ZORListValZORISpecObject_var& parents) override {
    if (!Feature()) return E_FAIL;
    Append(Feature()->GetInputs(), nullptr, parents);
    return S_OK;
  }
};

ZOR_REGISTER_BOA(ZORIStructureAnalyse, ZORStructureAnalyseExt)
ZOR_REGISTER_BOA(ZORIParentChildrenList, ZORStructureAnalyseExt)
