// The products of an assembly: its root, and the instances below. They pass calls about contexts (see
// ZORIProduct.h) on to the reference product of their part.
#include "KeptPosition.h"
#include "PrdFindCommonAncestor.h"
#include "ZORDocument.h"
#include "ZORExtension.h"
#include "ZORFeature.h"
#include "ZORFeatureCatalog.h"
#include "ZORFeatureContainer.h"
#include "ZORFeatureExtension.h"
#include "ZORIAlias.h"
#include "ZORILinkableObject.h"
#include "ZORIMovable.h"
#include "ZORIPrtPart.h"
#include "ZORISpecObject.h"
#include "ZORMbiAttribute.h"
#include "ZORProductConnector.h"

namespace {

// The position of the product in the whole assembly.
ZORMathTransformation PlaceInAssembly(ZORIProduct_var product) {
  ZORMathTransformation place;
  while (product) {
    ZORMathTransformation position;
    if (const ZORIMovable_var movable = product) movable->GetPosition(position);
    place = position * place;
    ZORIProduct_var father;
    product->GetFatherProduct(father.Receive());
    product = father;
  }
  return place;
}

}  // namespace

class ZORInstanceExt : public ZORExtension<ZORInstanceExt, ZORFeatureExtension, ZORIProduct, ZORIMovable> {
 public:
  static constexpr ZORClassInfo Info{4, ZORBaseUnknown::MetaObject, {"Product"}};

  HRESULT GetFatherProduct(ZORIProduct*& father) override {
    ZORIProduct_var found(Feature() ? Feature()->GetFather() : nullptr);
    return HandOut(found, father);
  }
  HRESULT GetPrdName(ZORUnicodeString& name) override {
    if (const ZORIProduct_var reference = Reference()) return reference->GetPrdName(name);
    const ZORIAlias_var alias(Feature());
    if (!alias) return E_FAIL;
    name = alias->GetAlias();
    return S_OK;
  }
  HRESULT GetReferencedObject(int, ZORBaseUnknown*& object) override {
    object = nullptr;
    return E_NOTIMPL;
  }

  HRESULT CreateConnector(ZORILinkableObject* element, const ZORIConnector_var&,
                          ZORIConnector*& connector) override {
    connector = nullptr;
    const ZORFeature* const part = ZORFeature::Behind(Part());
    const ZORFeature* const source = ZORFeature::Behind(element);
    if (!part || !source || source->GetContainer() != part->GetContainer()) return E_FAIL;
    connector = new ZORProductConnector(ZORIProduct_var(Feature()), element);
    return S_OK;
  }

  HRESULT AddInstance(ZORISpecObject* part, const ZORMathTransformation& position,
                      ZORIProduct*& instance) override {
    instance = nullptr;
    if (!Feature() || (part && !ZORIPrtPart_var(part))) return E_FAIL;
    ZORFeature& newInstance = Feature()->GetContainer()->Make(*ZORFeatureCatalog::FindType("Product"));
    const Attribute children(Feature(), ZORMbiAttribute_FtrList);
    children.access->SetSpecObject(children.key, ZORISpecObject_var(&newInstance));
    const Attribute link(&newInstance, "Part");
    if (part) {
      link.access->SetExternalObject(link.key, part);
      ZORSpecGetObjectDocument(Feature())->KeepOpen(*ZORSpecGetObjectDocument(part));
    }
    WritePosition(&newInstance, "Position", position);
    ZORIProduct_var result(&newInstance);
    return HandOut(result, instance);
  }

  HRESULT GetPosition(ZORMathTransformation& position, ZORIMovable* reference, int*, int) override {
    if (!Feature() || Feature()->IsNull()) return E_FAIL;
    if (!reference) {
      position = ReadPosition(Feature(), "Position");
      return S_OK;
    }
    const ZORIProduct_var ownProduct(Feature()), otherProduct(reference);
    if (!otherProduct || !ZORIProduct_var::Adopt(PrdFindCommonAncestor(ownProduct, otherProduct)))
      return E_FAIL;
    ZORMathTransformation fromRootToOther;
    if (Failed(PlaceInAssembly(otherProduct).ComputeInverse(fromRootToOther))) return E_FAIL;
    position = fromRootToOther * PlaceInAssembly(ownProduct);
    return S_OK;
  }
  HRESULT SetPosition(const ZORMathTransformation& position) override {
    return WritePosition(Feature(), "Position", position);
  }

  int GetContextCount() override {
    const ZORIProduct_var reference = Reference();
    return reference ? reference->GetContextCount() : 0;
  }
  HRESULT GetContext(int index, ZORISpecObject*& context) override {
    context = nullptr;
    return AskReference([&](ZORIProduct& reference) { return reference.GetContext(index, context); });
  }
  HRESULT AddContext(ZORIProduct* context, int& index) override {
    index = 0;
    return AskReference([&](ZORIProduct& reference) { return reference.AddContext(context, index); });
  }
  HRESULT RemoveContext(int index) override {
    return AskReference([&](ZORIProduct& reference) { return reference.RemoveContext(index); });
  }
  HRESULT AddContextInput(int index, ZORISpecObject* input) override {
    return AskReference([&](ZORIProduct& reference) { return reference.AddContextInput(index, input); });
  }
  HRESULT RemoveContextInput(int index, ZORISpecObject* input) override {
    return AskReference([&](ZORIProduct& reference) { return reference.RemoveContextInput(index, input); });
  }
  HRESULT ListContextInputs(int index, ZORListValZORBaseUnknown_var*& inputs) override {
    inputs = nullptr;
    return AskReference([&](ZORIProduct& reference) { return reference.ListContextInputs(index, inputs); });
  }

 private:
  // The part of the instance. Null while it isn't open, and for a product that only holds others.
  ZORIPrtPart_var Part() const { return Attribute(Feature(), "Part").GetExternal(); }
  ZORIProduct_var Reference() const {
    ZORIProduct_var reference;
    if (const ZORIPrtPart_var part = Part()) part->GetProduct(reference.Receive());
    return reference;
  }
  template <class Question>
  HRESULT AskReference(const Question& question) const {
    const ZORIProduct_var reference = Reference();
    return reference ? question(*reference) : E_FAIL;
  }
};
ZOR_REGISTER_BOA(ZORIProduct, ZORInstanceExt)
ZOR_REGISTER_BOA(ZORIMovable, ZORInstanceExt)
