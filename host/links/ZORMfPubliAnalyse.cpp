/*
 * Makes publications as features in the container of the element they name, and finds them again
 * by walking the publications of that container. The attribute "Element" ties a publication to its
 * element: Publish writes it, while the listing, the search and the connector read it. There is no
 * index from an element back to its publication, so a search compares one by one.
 */
#include "ZORMfPubliAnalyse.h"

#include "ZORExtension.h"
#include "ZORFeature.h"
#include "ZORFeatureCatalog.h"
#include "ZORFeatureContainer.h"
#include "ZORIAlias.h"
#include "ZORIConnector.h"
#include "ZORILinkableObject.h"
#include "ZORIProduct.h"
#include "ZORIPrtPart.h"
#include "ZORISpecAttrAccess.h"
#include "ZORISpecAttrKey.h"
#include "ZORISpecObject.h"

namespace {

// Null when no feature stands behind the object, which the callers turn into a null result or a
// failure.
ZORFeatureContainer* ContainerOf(const ZORBaseUnknown* object) {
  ZORFeature* const feature = ZORFeature::Behind(object);
  return feature ? feature->GetContainer() : nullptr;
}

// The attribute access isn't checked, so the feature must be one that has the attribute "Element".
// An attribute that holds nothing gives null.
ZORISpecObject_var ElementOf(ZORFeature* publication) {
  const ZORISpecAttrAccess_var access(publication);
  ZORISpecAttrKey_var key;
  ZORISpecObject_var element;
  access->GetAttrKey("Element", key.Receive());
  access->GetSpecObject(key, 0, element.Receive());
  return element;
}

}  // namespace

// A publication is a connector to its element that leads through no instance of an assembly.
class ZORPublicationExt : public ZORExtension<ZORPublicationExt, ZORIConnector> {
 public:
  static constexpr ZORClassInfo Info{4, ZORBaseUnknown::MetaObject, {"Publication"}};

  HRESULT GetPointedElement(ZORBaseUnknown*& element) override {
    ZORBaseUnknown_var found = ElementOf(ZORFeature::Behind(GetImpl()));
    return HandOut(found, element);
  }
  // The output is cleared before the failure, so the caller isn't left with an old pointer.
  HRESULT GetProduct(ZORIProduct*& product) override {
    product = nullptr;
    return E_FAIL;
  }
};
ZOR_REGISTER_BOA(ZORIConnector, ZORPublicationExt)

ZORISpecObject_var ZORMfPubliAnalyse::Publish(const ZORISpecObject_var& element, const char* name) {
  ZORFeatureContainer* const container = ContainerOf(element);
  if (!container) return nullptr;
  ZORFeature& publication = container->Make(*ZORFeatureCatalog::FindType("Publication"), name);
  const ZORISpecAttrAccess_var access(&publication);
  ZORISpecAttrKey_var key;
  access->GetAttrKey("Element", key.Receive());
  access->SetSpecObject(key, element);
  // The alias is what ListPublications returns as the name, so it is the alias that has to be
  // unique in the container, and not just the name given to Make.
  ZORIAlias_var(&publication)->SetAlias(container->MakeUniqueShownName(name, publication));
  return ZORISpecObject_var(&publication);
}

// The lists aren't emptied first. A publication without an element is skipped before anything is
// appended, which keeps the three lists in step: of three publications, one with a deleted
// element, two entries are added to each list.
HRESULT ZORMfPubliAnalyse::ListPublications(ZORIPrtPart* part, ZORListValZORUnicodeString& names,
                                            ZORListValZORBaseUnknown_var& elements,
                                            ZORListValZORBaseUnknown_var& publications, int, int) {
  ZORFeatureContainer* const container = ContainerOf(part);
  if (!container) return E_FAIL;
  for (const auto& [number, feature] : container->GetPublications()) {
    const ZORISpecObject_var element = ElementOf(feature);
    if (!element) continue;  // the element was deleted
    names.Append(feature->GetShownName());
    elements.Append(element);
    publications.Append(feature);
  }
  return S_OK;
}

// The first match wins: for an element published twice, the connector is the one that comes first
// among the container's publications. Only the element's own container is searched.
HRESULT GetProductConnector(ZORILinkableObject* element, ZORIProduct*, ZORIProduct*, int,
                            ZORIConnector*& connector) {
  connector = nullptr;
  ZORFeatureContainer* const container = ContainerOf(element);
  if (!container) return E_FAIL;
  for (const auto& [number, feature] : container->GetPublications()) {
    const ZORISpecObject_var published = ElementOf(feature);
    if (!published || !published->IsEqual(element)) continue;
    ZORIConnector_var found(feature);
    return HandOut(found, connector);
  }
  return E_FAIL;
}
