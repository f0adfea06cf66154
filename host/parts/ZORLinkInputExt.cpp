/*
 * Lets a feature follow a source element through its attribute "Source", and notice when that
 * element has changed. Build stores the update stamp of the source in "SourceStamp", and
 * IsUpToDate later compares it with the present stamp. Both find the source by SourceOf and then
 * ElementOf, so that the two stamps belong to the element itself and not to its publication.
 * Neither asks for a document to be loaded; only GetPointedElement leaves that choice to its
 * caller.
 */
#include "ZORLinkInputExt.h"

#include "GetSpecObjectName.h"
#include "ZORFeature.h"
#include "ZORIAlias.h"
#include "ZORIConnector.h"
#include "ZORILinkableObject.h"
#include "ZORISpecAttrAccess.h"
#include "ZORISpecAttrKey.h"
#include "ZORMfPubliAnalyse.h"

ZOR_REGISTER_BOA(ZORISpecObject, ZORLinkInputExt)
ZOR_REGISTER_BOA(ZORISpecUpdate, ZORLinkInputExt)
ZOR_REGISTER_BOA(ZORIExternalLink, ZORLinkInputExt)

namespace {

constexpr int MayLoad = 0;
constexpr int MayNotLoad = 2;

// Looks the attribute up once, on construction. The key stays null when the object gives no access
// or the lookup yields nothing; a key that is set implies that `access` is set, too.
struct Attribute {
  Attribute(ZORBaseUnknown* input, const char* name) : access(input) {
    if (access) access->GetAttrKey(name, key.Receive());
  }
  ZORISpecAttrAccess_var access;
  ZORISpecAttrKey_var key;
};

// Behind a publication lies the element itself.
ZORBaseUnknown_var ElementOf(const ZORBaseUnknown_var& source) {
  const ZORIConnector_var connector(source);
  if (!connector) return source;
  // Stays null when the connector gives no element, so the result can be null although the source
  // wasn't.
  ZORBaseUnknown_var element;
  connector->GetPointedElement(element.Receive());
  return element;
}

// Empty when it isn't published.
ZORUnicodeString NameOfPublication(const ZORILinkableObject_var& element) {
  constexpr int published = 4;
  ZORIConnector_var publication;
  GetProductConnector(element, nullptr, nullptr, published, publication.Receive());
  const ZORIAlias_var named(publication);
  return named ? named->GetAlias() : ZORUnicodeString();
}

}  // namespace

ZORBaseUnknown_var ZORLinkInputExt::SourceOf(ZORBaseUnknown* input, bool load) {
  const Attribute source(input, "Source");
  ZORBaseUnknown_var found;
  if (source.key)
    source.access->GetExternalObject(source.key, 0, load ? MayLoad : MayNotLoad, found.Receive());
  return found;
}

ZORBoolean ZORLinkInputExt::IsUpToDate(const ZORBaseUnknown_var& context) {
  if (!Feature() || !Feature()->IsMarkedUpToDate()) return FALSE;
  const ZORISpecObject_var source = ElementOf(SourceOf(Feature(), false));
  const Attribute stamp(Feature(), "SourceStamp");
  // With 7 stored by Build and 9 at the source now, the feature is marked before the base class is
  // asked. A source that isn't found leaves the mark alone.
  if (source && source->GetUpdateStamp() != stamp.access->GetInteger(stamp.key)) Feature()->MarkNotUpToDate();
  return ZORMfMechanicalFeature::IsUpToDate(context);
}

void ZORLinkInputExt::Build() {
  const ZORISpecObject_var source = ElementOf(SourceOf(Feature(), false));
  const Attribute stamp(Feature(), "SourceStamp");
  // Without a source just the stamp is dropped: the publication names of the last build stay.
  if (!source) {
    stamp.access->UnsetValue(stamp.key);
    return;
  }
  stamp.access->SetInteger(stamp.key, source->GetUpdateStamp());
  const ZORUnicodeString name = NameOfPublication(ZORILinkableObject_var(source));
  for (const char* each : {"Publication", "_CntrName"}) {
    const Attribute kept(Feature(), each);
    if (!kept.key) continue;
    // An empty name clears the attribute, so that the name of a former publication doesn't remain.
    name.IsEmpty() ? kept.access->UnsetValue(kept.key) : kept.access->SetString(kept.key, name);
  }
}

HRESULT ZORLinkInputExt::GetLinkType(ZORUnicodeString& type) {
  const Attribute linkType(Feature(), "LinkType");
  if (!linkType.key) return E_FAIL;
  type = linkType.access->GetString(linkType.key);
  return S_OK;
}

HRESULT ZORLinkInputExt::GetPointedElement(ZORBaseUnknown*& element, ZORBoolean load) {
  ZORBaseUnknown_var found = ElementOf(SourceOf(Feature(), load));
  // Every answer but S_OK becomes E_FAIL here, while GetPointingElement passes the answer of
  // HandOut on.
  return HandOut(found, element) == S_OK ? S_OK : E_FAIL;
}

HRESULT ZORLinkInputExt::GetPointingElement(ZORBaseUnknown*& element) {
  // With several users of this feature, the first one alone is given.
  const ZORReference* const user = Feature() ? Feature()->GetFirstPointing() : nullptr;
  ZORBaseUnknown_var found = user ? &user->Owner() : nullptr;
  return HandOut(found, element);
}

HRESULT ZORLinkInputExt::GetLink(_SEQUENCE_octet& link) {
  const Attribute source(Feature(), "Source");
  return source.key ? GetSpecObjectName(this, source.key, link) : E_FAIL;
}

HRESULT ZORLinkInputExt::GetProperty(int& value) {
  value = 1;
  return S_OK;
}

HRESULT ZORLinkInputExt::GetSourceExternalLink(ZORIExternalLink*& link) {
  link = nullptr;
  return E_FAIL;
}
