#include "ZORLinkInputExt.h"

#include "Attribute.h"
#include "GetSpecObjectName.h"
#include "ZORDocument.h"
#include "ZORError.h"
#include "ZORExternalLinkObject.h"
#include "ZORFeature.h"
#include "ZORFeatureLink.h"
#include "ZORIAlias.h"
#include "ZORIConnector.h"
#include "ZORILinkableObject.h"
#include "ZORIMfSynchroFailureReportMng.h"
#include "ZORLastError.h"
#include "ZORMfPubliAnalyse.h"

ZOR_REGISTER_BOA(ZORISpecObject, ZORLinkInputExt)
ZOR_REGISTER_BOA(ZORISpecUpdate, ZORLinkInputExt)
ZOR_REGISTER_BOA(ZORIExternalLink, ZORLinkInputExt)

namespace {

// This stamp is kept when the source can't be reached, and was last taken from a document that stood in for
// the right one. It fits no source, so the next source that is found counts as changed.
constexpr int StoodIn = -1;

// The element itself, also when the source is a publication of it.
ZORBaseUnknown_var ElementOf(const ZORBaseUnknown_var& source) {
  const ZORIConnector_var connector(source);
  if (!connector) return source;
  ZORBaseUnknown_var element;
  connector->GetPointedElement(element.Receive());
  return element;
}

}  // namespace

ZORBaseUnknown_var ZORLinkInputExt::SourceOf(ZORBaseUnknown* input, bool load) {
  return Attribute(input, "Source").GetExternal(load);
}

ZORIConnector_var ZORLinkInputExt::PublicationOf(const ZORBaseUnknown_var& source) {
  constexpr int published = 4;
  ZORIConnector_var publication;
  GetProductConnector(ZORILinkableObject_var(source), nullptr, nullptr, published, publication.Receive());
  return publication;
}

// With 7 or -7 kept, a source at stamp 7 counts as unchanged, because the sign is dropped; a
// source at 8 gets the feature marked.
ZORBoolean ZORLinkInputExt::IsUpToDate(const ZORBaseUnknown_var& context) {
  if (!Feature() || !Feature()->IsMarkedUpToDate()) return FALSE;
  const ZORISpecObject_var source = ElementOf(SourceOf(Feature(), false));
  const Attribute stamp(Feature(), "SourceStamp");
  const int takenStamp = stamp.access->GetInteger(stamp.key);
  // Without a stamp, the last update found no source either. So it is no new change that the source is
  // deleted.
  const bool hasChanged =
      source ? source->GetUpdateStamp() != std::abs(takenStamp)
             : HasNewFile(takenStamp) || (stamp.access->IsValued(stamp.key) && IsSourceDeleted());
  // The mark is set before the base class is asked, as its answer is the one returned.
  if (hasChanged) Feature()->MarkNotUpToDate();
  return ZORMfMechanicalFeature::IsUpToDate(context);
}

// A source whose document merely isn't open gets another mask, so closing a document doesn't count
// as a deletion.
bool ZORLinkInputExt::IsSourceDeleted() {
  ZORUnicodeString mask;
  return Succeeded(ZORExternalLinkObject(ZORIExternalLink_var(this)).GetAssociatedMask(mask)) &&
         mask == "I_PLMLinksMaskBroken";
}

// A stamp of 0 gives false at once, without reading the link.
bool ZORLinkInputExt::HasNewFile(int taken) {
  const ZORFeatureLink::Handle link = taken ? ReadLink() : nullptr;
  const ZORDocument* const document = ZORSpecGetObjectDocument(Feature());
  // A negative stamp tells that the source was last taken from a stand-in (see Build).
  return link && (taken < 0 ? link->IsBack(document) : link->IsReplaced(document));
}

void ZORLinkInputExt::Build() {
  ZORDocument* const document = ZORSpecGetObjectDocument(Feature());
  const ZORFeatureLink::Handle link = ReadLink();
  const Attribute stamp(Feature(), "SourceStamp");
  const int formerStamp = stamp.access->GetInteger(stamp.key);
  // Asked before the document is loaded, and kept for the case below where no source is found.
  const bool hasNewFile = HasNewFile(formerStamp);
  // `link` isn't tested here, because HasNewFile is true only if it could read the link itself.
  if (hasNewFile && !link->LoadDocument(document)) Tell(ZORLastError::Latest().Get());
  const ZORISpecObject_var source = ElementOf(SourceOf(Feature(), false));
  if (!source) {
    // Without a new file, a former -7 becomes -1; a former 7 is removed, so the missing source
    // isn't taken for a new change each time.
    formerStamp < 0 && !hasNewFile ? stamp.access->SetInteger(stamp.key, StoodIn)
                                   : stamp.access->UnsetValue(stamp.key);
    return;
  }
  const ZORHandle<ZORError> warning = link ? link->FindStandInWarning(document) : nullptr;
  Tell(warning);
  const int newStamp = source->GetUpdateStamp();
  // A negative stamp tells that another document stood in for the right one.
  stamp.access->SetInteger(stamp.key, warning ? -newStamp : newStamp);
  // Without a publication the kept names are cleared, so that no former name outlives it.
  const ZORIAlias_var publication(PublicationOf(source));
  for (const char* each : {"Publication", "_CntrName"}) {
    const Attribute keptName(Feature(), each);
    if (!keptName.key) continue;
    publication ? keptName.access->SetString(keptName.key, publication->GetAlias())
                : keptName.access->UnsetValue(keptName.key);
  }
}

void ZORLinkInputExt::Tell(ZORError* trouble) {
  ZORBaseUnknown_var import;
  // A message needs a feature to stand under, so nothing is reported while no feature uses the
  // link input.
  if (!trouble || Failed(GetPointingElement(import.Receive())) || !import) return;
  const ZORIMfSynchroFailureReportMng_var report(ZORSpecGetObjectDocument(Feature())->GetPart());
  if (report) report->AddFailure(ZORISpecObject_var(import), trouble->GetNLSMessage());
}

ZORFeatureLink::Handle ZORLinkInputExt::ReadLink() {
  _SEQUENCE_octet bytes;
  return Succeeded(GetLink(bytes)) ? ZORFeatureLink::Read(bytes) : nullptr;
}

HRESULT ZORLinkInputExt::GetLinkType(ZORUnicodeString& type) {
  const Attribute linkType(Feature(), "LinkType");
  if (!linkType.key) return E_FAIL;
  type = linkType.access->GetString(linkType.key);
  return S_OK;
}

HRESULT ZORLinkInputExt::GetPointedElement(ZORBaseUnknown*& element, ZORBoolean load) {
  ZORBaseUnknown_var found = ElementOf(SourceOf(Feature(), load));
  // Any answer but S_OK becomes E_FAIL, so that callers testing with Failed, such as
  // GetAssociatedMask, notice a missing source.
  return HandOut(found, element) == S_OK ? S_OK : E_FAIL;
}

HRESULT ZORLinkInputExt::GetPointingElement(ZORBaseUnknown*& element) {
  // Only the first user is told, even when several features point to this link input.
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
  // On this failure GetAssociatedMask falls back to the link it was given.
  return E_FAIL;
}
