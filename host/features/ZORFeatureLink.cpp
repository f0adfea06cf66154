#include "ZORFeatureLink.h"

#include <algorithm>
#include <filesystem>

#include "ZORByteStream.h"
#include "ZORDocument.h"
#include "ZORFeatureContainer.h"
#include "ZORMbiErrorServices.h"
#include "ZORMbiInputError.h"

ZORFeatureLink::Handle ZORFeatureLink::To(const ZORBaseUnknown* object) {
  const ZORFeature* const feature = ZORFeature::Behind(object);
  const ZORDocument* const document = feature ? feature->GetContainer()->GetDocument() : nullptr;
  if (!document) return nullptr;
  const unsigned int number = feature->GetIdentifier();
  return Handle::Adopt(new ZORFeatureLink(document->StorageName().GetText(), document->GetNewestUuid(),
                                          number, feature->GetContainer()->GetMark(number)));
}

ZORFeatureLink::Handle ZORFeatureLink::Read(const _SEQUENCE_octet& link) {
  const std::string bytes(link.GetItems().begin(), link.GetItems().end());
  ZORByteReader stream(bytes);
  try {
    std::string path = stream.ReadText();
    ZORUuid document;
    std::ranges::copy(stream.ReadBytes(document.bytes.size()),
                      reinterpret_cast<char*>(document.bytes.data()));
    const std::uint64_t feature = stream.ReadNumber();
    const std::uint64_t mark = stream.IsAtEnd() ? 0 : stream.ReadNumber();
    if (!stream.IsAtEnd() || !feature || feature > INT32_MAX || mark > UINT32_MAX) return nullptr;
    return Handle::Adopt(new ZORFeatureLink(std::move(path), document, static_cast<unsigned int>(feature),
                                            static_cast<unsigned int>(mark)));
  } catch (const ZORDamagedData&) {
    return nullptr;
  }
}

std::vector<ZORFeatureLink::Handle> ZORFeatureLink::ListIn(const ZORFeatureContainer& container) {
  std::vector<Handle> links;
  const auto add = [&](const ZORBaseUnknown_var& object) {
    if (ZORFeatureLink* const link = Behind(object)) links.emplace_back(link);
  };
  for (const ZORFeature* const feature : container.GetFeatures()) {
    for (ZORFeature::Slot slot = 0; slot < feature->GetSlotCount(); ++slot) {
      const ZORAttributeValue& value = feature->GetOwnValue(slot);
      if (const auto* const object = std::get_if<ZORBaseUnknown_var>(&value)) add(*object);
      if (const auto* const objects = std::get_if<ZORBox<std::vector<ZORBaseUnknown_var>>>(&value))
        std::ranges::for_each(**objects, add);
    }
  }
  return links;
}

_SEQUENCE_octet ZORFeatureLink::GetBytes() const {
  ZORByteWriter stream;
  stream.WriteText(m_path);
  stream.WriteBytes(m_document.bytes.data(), m_document.bytes.size());
  stream.WriteNumber(m_feature);
  if (m_mark) stream.WriteNumber(m_mark);
  const std::string& bytes = stream.GetBytes();
  return _SEQUENCE_octet(std::vector<unsigned char>(bytes.begin(), bytes.end()));
}

std::vector<std::string> ZORFeatureLink::ListPlaces(const ZORDocument* holder) const {
  const std::filesystem::path own = holder ? holder->StorageName().GetText() : "";
  const std::string beside = (own.parent_path() / std::filesystem::path(m_path).filename()).string();
  if (own.empty() || m_path.empty() || beside == m_path) return {m_path};
  return {beside, m_path};
}

void ZORFeatureLink::Renew(const ZORDocument& document) {
  m_path = document.StorageName().GetText();
  m_document = document.GetNewestUuid();
}

ZORDocument* ZORFeatureLink::FindDocument(const ZORDocument* holder) {
  // Links to the holder itself know its newest identifier. Others lead to an older version, whose file it may
  // have taken since.
  const ZORDocument* const except = holder && holder->GetNewestUuid() != m_document ? holder : nullptr;
  ZORDocument* document = ZORDocument::FindOpen(m_document, ListPlaces(holder), except);
  std::error_code failure;
  if (!document && !std::filesystem::exists(m_path, failure))
    document = ZORDocument::FindOpen(m_document, m_path.empty() ? nullptr : holder);
  if (document) Renew(*document);
  return document;
}

ZORDocument* ZORFeatureLink::LoadDocument(ZORDocument* holder) {
  if (ZORDocument* const open = FindDocument(holder)) return open;
  if (!holder) return nullptr;
  std::string reasons;
  for (const std::string& path : ListPlaces(holder)) {
    ZORUnicodeString reason;
    if (ZORDocument* const loaded = holder->OpenSource(path, m_document, reason)) return loaded;
    reasons += std::string("\n") + reason.GetText();
  }
  auto* const error = new ZORMbiInputError("ZORMbiERR_0106", "HostErrors");
  error->SetNLSParameters(1, reasons);
  ZORMbiErrorServices::ReturnError(__FILE__, __LINE__, error);
  return nullptr;
}

ZORBaseUnknown_var ZORFeatureLink::FindFeature(ZORDocument* holder, bool load) {
  const ZORDocument* const document = load ? LoadDocument(holder) : FindDocument(holder);
  if (!document) return nullptr;
  const ZORFeatureContainer& features = *document->GetContainer();
  return !m_mark || m_mark == features.GetMark(m_feature) ? features.Find(m_feature) : nullptr;
}
