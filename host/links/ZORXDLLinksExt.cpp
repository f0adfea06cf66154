// Link inputs to sources in other documents: the factory that makes them, and what they answer beyond
// ZORLinkInputExt, which serves all link inputs.
#include "LifeCycleObject.h"
#include "ZORExtension.h"
#include "ZORFeatureCatalog.h"
#include "ZORFeatureContainer.h"
#include "ZORILinkableObject.h"
#include "ZORISpecAttrAccess.h"
#include "ZORISpecAttrKey.h"
#include "ZORIXDLInput.h"
#include "ZORIXDLLinkFactory.h"
#include "ZORLinkInputExt.h"
#include "ZORXDLLinkServices.h"

// Looks for the source without loading in each of its answers, so asking a link input doesn't open
// a document.
class ZORXDLInputExt : public ZORExtension<ZORXDLInputExt, ZORIXDLInput> {
 public:
  static constexpr ZORClassInfo Info{4, ZORBaseUnknown::MetaObject, {"XDLInput"}};

  // Hands out the publication instead of the element only if the input keeps a publication name
  // and the source is published now. An input without a name gives the element itself, even if
  // that has been published since.
  HRESULT GetPointedObject(ZORBaseUnknown*& object) override {
    ZORBaseUnknown_var source = ZORLinkInputExt::SourceOf(GetImpl(), false);
    ZORUnicodeString name;
    if (source && Succeeded(GetLinkName(name))) {
      if (const ZORIConnector_var publication = ZORLinkInputExt::PublicationOf(source)) source = publication;
    }
    return HandOut(source, object);
  }

  // An empty attribute means that no publication is recorded. The name is overwritten in that case
  // too, with an empty string.
  HRESULT GetLinkName(ZORUnicodeString& name) override {
    const ZORISpecAttrAccess_var access(this);
    ZORISpecAttrKey_var key;
    access->GetAttrKey("Publication", key.Receive());
    name = access->GetString(key);
    return name.IsEmpty() ? E_FAIL : S_OK;
  }

  // Anything but S_OK from HandOut becomes a failure here, while GetPointedObject returns its code
  // unchanged.
  HRESULT GetLinkTarget(ZORILinkableObject*& target) override {
    ZORILinkableObject_var source = ZORLinkInputExt::SourceOf(GetImpl(), false);
    return HandOut(source, target) == S_OK ? S_OK : E_FAIL;
  }
};
ZOR_REGISTER_BOA(ZORIXDLInput, ZORXDLInputExt)

class ZORXDLLinkFactoryExt : public ZORExtension<ZORXDLLinkFactoryExt, ZORIXDLLinkFactory> {
 public:
  static constexpr ZORClassInfo Info{4, ZORBaseUnknown::MetaObject, {"PartContainer"}};

  HRESULT CreateLinkInput(const ZORListValZORBaseUnknown_var& documentAndObject,
                          const ZORUnicodeString& linkType, const ZORUnicodeString&,
                          ZORBaseUnknown*& input) override {
    input = nullptr;
    ZORFeatureContainer* const container = ZORFeatureContainer::Behind(GetImpl());
    // Positions in these lists start at 1, so the object is the second of the two entries.
    const ZORILinkableObject_var source(documentAndObject[2]);
    if (!container || !source || !source->GetDocument()) return E_FAIL;
    // The pair must match. These checks come before Make, so a refused call leaves no link input
    // in the container.
    if (!source->GetDocument()->IsEqual(documentAndObject[1])) return E_FAIL;

    ZORFeature& newInput = container->Make(*ZORFeatureCatalog::FindType("XDLInput"));
    const ZORISpecAttrAccess_var access(&newInput);
    ZORISpecAttrKey_var key;
    access->GetAttrKey("LinkType", key.Receive());
    access->SetString(key, linkType);
    access->GetAttrKey("Source", key.Receive());
    access->SetExternalObject(key, source);
    const ZORISpecObject_var object(&newInput);
    // Build comes after the source is set, since it has nothing to take from before. The mark
    // follows, so a new input starts as up to date.
    object->Build();
    object->SetUpToDate(TRUE);
    ZORBaseUnknown_var result(&newInput);
    return HandOut(result, input);
  }

  // Refuses an input that another feature still points at, such as a copy that holds it in
  // "FromExternalSpecification". The holder has to let go of it or be deleted first.
  HRESULT DeleteLinkInput(ZORISpecObject* input) override {
    const ZORFeature* const feature = ZORFeature::Behind(input);
    const LifeCycleObject_var lifeCycle(input);
    if (!feature || !lifeCycle || !feature->IsAKindOf("XDLInput") || feature->GetFirstPointing())
      return E_FAIL;
    lifeCycle->remove(0);
    return S_OK;
  }
};
ZOR_REGISTER_BOA(ZORIXDLLinkFactory, ZORXDLLinkFactoryExt)

ZORIContainer* ZORXDLLinkServices::GetLinkContainer(ZORIDocument* document, int) {
  // Detach leaves the reference to the caller, who has to release it; otherwise the temporary
  // handle would give it up on return.
  return document ? ZORIContainer_var(document->GetContainer()).Detach() : nullptr;
}
