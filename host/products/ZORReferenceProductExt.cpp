// The reference product, which stands for a part in assemblies: it lies at the origin, has the name of the
// part, and keeps the part's contexts.
#include "KeptPosition.h"
#include "LifeCycleObject.h"
#include "ZORExtension.h"
#include "ZORFeature.h"
#include "ZORFeatureCatalog.h"
#include "ZORFeatureContainer.h"
#include "ZORFeatureExtension.h"
#include "ZORIAlias.h"
#include "ZORIConnector.h"
#include "ZORIMovable.h"
#include "ZORIPrdContextInput.h"
#include "ZORIProduct.h"
#include "ZORISpecObject.h"

class ZORReferenceProductExt
    : public ZORExtension<ZORReferenceProductExt, ZORFeatureExtension, ZORIProduct, ZORIMovable> {
 public:
  static constexpr ZORClassInfo Info{4, ZORBaseUnknown::MetaObject, {"ReferenceProduct"}};

  HRESULT GetFatherProduct(ZORIProduct*& father) override {
    father = nullptr;
    return S_FALSE;
  }
  HRESULT GetPrdName(ZORUnicodeString& name) override {
    const ZORIAlias_var part(Feature() ? Feature()->GetFather() : nullptr);
    if (!part) return E_FAIL;
    name = part->GetAlias();
    return S_OK;
  }
  HRESULT GetReferencedObject(int, ZORBaseUnknown*& object) override {
    object = nullptr;
    return E_NOTIMPL;
  }
  // Only instances can make connectors.
  HRESULT CreateConnector(ZORILinkableObject*, const ZORIConnector_var&, ZORIConnector*& connector) override {
    connector = nullptr;
    return E_FAIL;
  }
  HRESULT AddInstance(ZORISpecObject*, const ZORMathTransformation&, ZORIProduct*& instance) override {
    instance = nullptr;
    return E_FAIL;
  }

  HRESULT GetPosition(ZORMathTransformation& position, ZORIMovable*, int*, int) override {
    position = ZORMathTransformation();
    return S_OK;
  }
  HRESULT SetPosition(const ZORMathTransformation&) override { return E_FAIL; }

  int GetContextCount() override {
    const Attribute contexts(Feature(), "Contexts");
    int count = contexts.key ? contexts.access->GetListSize(contexts.key) : 0;
    // Free places at the end don't count.
    while (count > 0 && IsFree(count)) --count;
    return count;
  }

  HRESULT GetContext(int index, ZORISpecObject*& context) override {
    ZORISpecObject_var instance = Attribute(ContextAt(index), "Instance").GetExternal();
    return HandOut(instance, context);
  }

  HRESULT AddContext(ZORIProduct* context, int& index) override {
    index = 0;
    const Attribute contexts(Feature(), "Contexts");
    if (!context || !contexts.key) return E_FAIL;
    int place = 1;
    const int size = contexts.access->GetListSize(contexts.key);
    // Takes the first free place, else a new one at the end.
    while (place <= size && !IsFree(place)) ++place;
    if (place > size) {
      ZORFeature& made = Feature()->GetContainer()->Make(*ZORFeatureCatalog::FindType("ProductContext"));
      contexts.access->SetSpecObject(contexts.key, ZORISpecObject_var(&made));
    }
    const Attribute keptInstance(ContextAt(place), "Instance");
    if (!keptInstance.key || Failed(keptInstance.access->SetExternalObject(keptInstance.key, context)))
      return E_FAIL;
    index = place;
    return S_OK;
  }

  // The place stays, so that the other contexts keep their numbers.
  HRESULT RemoveContext(int index) override {
    const Attribute kept(ContextAt(index), "Instance");
    return kept.key ? kept.access->UnsetValue(kept.key) : S_FALSE;
  }

  HRESULT AddContextInput(int index, ZORISpecObject* input) override {
    const Attribute contexts(input, "Contexts");
    const ZORISpecObject_var context = ContextAt(index);
    return context && contexts.key ? contexts.access->SetSpecObject(contexts.key, context) : E_FAIL;
  }

  HRESULT RemoveContextInput(int index, ZORISpecObject* input) override {
    const ZORFeature* const feature = ZORFeature::Behind(input);
    const ZORISpecObject_var context = ContextAt(index);
    if (!feature || feature->IsNull() || !context) return S_FALSE;
    const Attribute contexts(input, "Contexts");
    if (!contexts.key || !contexts.access->LocateSpecObject(contexts.key, context)) return S_FALSE;
    contexts.access->RemoveSpecObject(contexts.key, context);
    // An input without context and without user is deleted.
    if (!contexts.access->GetListSize(contexts.key) && !feature->GetFirstPointing())
      LifeCycleObject_var(input)->remove(0);
    return S_OK;
  }

  HRESULT ListContextInputs(int index, ZORListValZORBaseUnknown_var*& inputs) override {
    inputs = nullptr;
    const ZORISpecAttrAccess_var context(ContextAt(index));
    return context ? context->ListPointingFeatures(nullptr, ZORIPrdContextInput::ClassName(), inputs)
                   : S_FALSE;
  }

 private:
  ZORISpecObject_var ContextAt(int index) const {
    const Attribute contexts(Feature(), "Contexts");
    ZORISpecObject_var context;
    if (contexts.key && index > 0) contexts.access->GetSpecObject(contexts.key, index, context.Receive());
    return context;
  }
  bool IsFree(int index) const {
    const Attribute instance(ContextAt(index), "Instance");
    return !instance.key || !instance.access->IsValued(instance.key);
  }
};
ZOR_REGISTER_BOA(ZORIProduct, ZORReferenceProductExt)
ZOR_REGISTER_BOA(ZORIMovable, ZORReferenceProductExt)
