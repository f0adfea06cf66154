#include "ZORFeatureLink.h"

#include <algorithm>
#include <filesystem>
#include <set>
#include <utility>

#include "ZORByteStream.h"
#include "ZORDocument.h"
#include "ZORFeatureContainer.h"
#include "ZORMbiErrorServices.h"
#include "ZORMbiInputError.h"

using Path = std::filesystem::path;

namespace {

// All links, each with the number of its feature.
auto& AllLinks() {
  static auto& links = *new std::set<std::pair<unsigned int, const ZORFeatureLink*>>;
  return links;
}

std::ptrdiff_t CountSharedFolders(const Path& one, const Path& other) {
  return std::distance(one.begin(), std::ranges::mismatch(one, other).in1);
}

// Tells where a file lies after the document that links to it has moved to `folder`, if the file has moved
// along. Of the document's `places`, the one nearest to the file counts as the document's old place.
std::string RebasePath(const Path& file, const Path& folder, const std::vector<std::string>& places) {
  const auto nearestPlace = std::ranges::max_element(
      places, {}, [&](const Path& place) { return CountSharedFolders(place, file); });
  return (folder / file.lexically_relative(Path(*nearestPlace).parent_path())).lexically_normal();
}

template <class Features>
std::vector<ZORFeatureLink::Handle> ListLinksHeldBy(const Features& features) {
  std::vector<ZORFeatureLink::Handle> links;
  const auto add = [&](const ZORBaseUnknown_var& object) {
    if (ZORFeatureLink* const link = ZORFeatureLink::Behind(object)) links.emplace_back(link);
  };
  for (const ZORFeature* const feature : features) {
    for (ZORFeature::Slot slot = 0; slot < feature->GetSlotCount(); ++slot) {
      const ZORAttributeValue& value = feature->GetOwnValue(slot);
      if (const auto* const object = std::get_if<ZORBaseUnknown_var>(&value)) add(*object);
      if (const auto* const objects = std::get_if<ZORBox<std::vector<ZORBaseUnknown_var>>>(&value))
        std::ranges::for_each(**objects, add);
    }
  }
  return links;
}

}  // namespace

ZORFeatureLink::ZORFeatureLink(std::string path, const ZORUuid& document, unsigned int feature,
                               unsigned int mark, std::string standIn)
    : m_path(std::move(path)),
      m_standIn(std::move(standIn)),
      m_document(document),
      m_feature(feature),
      m_mark(mark) {
  AllLinks().emplace(m_feature, this);
}

ZORFeatureLink::~ZORFeatureLink() { AllLinks().erase({m_feature, this}); }

bool ZORFeatureLink::AnyLeadsTo(const ZORBaseUnknown* object) {
  const ZORFeature* const feature = ZORFeature::Behind(object);
  const ZORDocument* const document = feature ? feature->GetContainer()->GetDocument() : nullptr;
  if (!document) return false;
  const unsigned int number = feature->GetIdentifier();
  return std::any_of(AllLinks().lower_bound({number, nullptr}), AllLinks().lower_bound({number + 1, nullptr}),
                     [&](const auto& each) { return document->HasHad(each.second->m_document); });
}

ZORFeatureLink::Handle ZORFeatureLink::To(const ZORBaseUnknown* object) {
  const ZORFeature* const feature = ZORFeature::Behind(object);
  const ZORDocument* const document = feature ? feature->GetContainer()->GetDocument() : nullptr;
  if (!document) return nullptr;
  const unsigned int number = feature->GetIdentifier();
  // The mark tells later whether the number still means this feature: see ZORFeatureContainer::Stretch.
  return Handle::Adopt(new ZORFeatureLink(document->StorageName().GetText(), document->GetNewestUuid(),
                                          number, feature->GetContainer()->GetMark(number)));
}

ZORFeatureLink::Handle ZORFeatureLink::Read(const _SEQUENCE_octet& link) {
  const std::string bytes(link.GetItems().begin(), link.GetItems().end());
  ZORByteReader stream(bytes);
  try {
    std::string path = stream.ReadText();
    const ZORUuid document = stream.ReadUuid();
    const std::uint64_t feature = stream.ReadNumber();
    const std::uint64_t mark = stream.IsAtEnd() ? 0 : stream.ReadNumber();
    std::string standIn = stream.IsAtEnd() ? "" : stream.ReadText();
    if (!stream.IsAtEnd() || !feature || feature > INT32_MAX || mark > UINT32_MAX) return nullptr;
    return Handle::Adopt(new ZORFeatureLink(std::move(path), document, static_cast<unsigned int>(feature),
                                            static_cast<unsigned int>(mark), std::move(standIn)));
  } catch (const ZORDamagedData&) {
    return nullptr;
  }
}

std::vector<ZORFeatureLink::Handle> ZORFeatureLink::ListIn(const ZORFeatureContainer& container) {
  return ListLinksHeldBy(container.GetFeatures());
}

void ZORFeatureLink::ComeAfterOthers(const ZORFeatureContainer& container) const {
  ZORDocument* const holder = container.GetDocument();
  // With an entry in Answers, this path and identifier were already looked for.
  const bool hasAnswer = Answers().contains({holder, m_path, m_document});
  if (!holder || LeadsTo(*holder) || hasAnswer) return;
  // If the container has a link of the same path and identifier, one more changes nothing. Most links lie in
  // link inputs. Their type is "asked" (ZORISpecUpdate.h), so only features of such types are searched.
  const auto isSame = [&](const Handle& link) {
    return link->m_path == m_path && link->m_document == m_document;
  };
  if (std::ranges::any_of(ListLinksHeldBy(container.GetAsked()), isSame)) return;
  for (const Handle& link : ListIn(container)) link->FindDocument(holder);
}

_SEQUENCE_octet ZORFeatureLink::GetBytes() const {
  ZORByteWriter stream;
  stream.WriteText(m_path);
  stream.WriteUuid(m_document);
  stream.WriteNumber(m_feature);
  if (m_mark || !m_standIn.empty()) stream.WriteNumber(m_mark);
  if (!m_standIn.empty()) stream.WriteText(m_standIn);
  const std::string& bytes = stream.GetBytes();
  return _SEQUENCE_octet(std::vector<unsigned char>(bytes.begin(), bytes.end()));
}

void ZORFeatureLink::Renew(const ZORDocument& document, bool standsIn) {
  m_standIn = standsIn ? document.StorageName().GetText() : "";
  if (standsIn) return;
  m_path = document.StorageName().GetText();
  m_document = document.GetNewestUuid();
}

// Whether the link has path and identifier of this document. A link to the holder itself is known by both.
// With the identifier alone, it could mean a copy of the holder's file. With the path alone, it could mean a
// lost document, in whose file the holder was saved.
bool ZORFeatureLink::LeadsTo(const ZORDocument& holder) const {
  return m_path == holder.StorageName().GetText() && m_document == holder.GetNewestUuid();
}

std::vector<std::string> ZORFeatureLink::ListPlaces(const std::string& path, const ZORDocument* holder) {
  const Path holderPath = holder ? holder->StorageName().GetText() : "";
  const Path sibling = holderPath.parent_path() / Path(path).filename();
  if (holderPath.empty() || path.empty() || sibling == path) return {path};
  return {path, sibling};
}

std::string ZORFeatureLink::FindFile(const std::vector<std::string>& places,
                                     const ZORDocument* holder) const {
  for (const std::string& place : places) {
    if (ZORDocument::FindOpen(m_document, holder, &place)) return place;  // even if its file is gone
    const std::string file = ZORDocument::FileBehind(place);
    const bool isHolder = holder && file == holder->StorageName().GetText();
    if (!isHolder && ZORDocument::MayHaveHad(file, m_document)) return file;
  }
  return "";
}

std::string ZORFeatureLink::FindFileToOpen(const ZORDocument* holder) const {
  const std::string file = FindFile(ListPlaces(m_path, holder), holder);
  return file.empty() ? FindFile(ListPlaces(m_standIn, holder), holder) : file;
}

void ZORFeatureLink::Settle(const ZORDocument& holder, const std::vector<std::string>& places) {
  if (LeadsTo(holder)) return;
  for (std::string* const path : {&m_path, &m_standIn}) {
    if (path->empty()) continue;
    std::vector<std::string> possiblePlaces = ListPlaces(*path, &holder);
    possiblePlaces.push_back(RebasePath(*path, Path(places.front()).parent_path(), places));
    if (const std::string file = FindFile(possiblePlaces, &holder); !file.empty()) *path = file;
  }
}

void ZORFeatureLink::GoAlong(const ZORDocument& holder, const std::vector<std::string>& places) {
  const Path holderPath = holder.StorageName().GetText(), folder = holderPath.parent_path();
  for (std::string* const path : {&m_path, &m_standIn}) {
    if (path->empty()) continue;
    const Path sibling = folder / Path(*path).filename();
    const std::string newPath = places.empty() ? sibling.string() : RebasePath(*path, folder, places);
    // A link to the holder itself leads to it in its new place, too.
    const bool ledToHolder = m_document == holder.GetNewestUuid() &&
                             (places.empty() ? sibling == holderPath : *path == places.front());
    const std::string file = ledToHolder ? holderPath.string() : FindFile({newPath, sibling, *path}, &holder);
    // When the holder lies where a lost source was, the link loses its path, as the holder isn't that source.
    if (!file.empty() || *path == holderPath) *path = file;
  }
}

std::map<ZORFeatureLink::Question, ZORFeatureLink::Found>& ZORFeatureLink::Answers() {
  static auto& answers = *new std::map<Question, Found>;
  return answers;
}

void ZORFeatureLink::AskAgain() { Answers().clear(); }

ZORFeatureLink::Found ZORFeatureLink::Find(ZORDocument* holder) {
  if (holder && LeadsTo(*holder)) return {holder};
  const Question question(holder, m_path, m_document);
  // The question is entered first, so that links that ask for each other's documents come to an end.
  const auto [answer, isNew] = Answers().try_emplace(question);
  if (!isNew) return answer->second;
  const Found found = Look(holder);
  Answers()[question] = found;  // not through `answer`: the search may have called AskAgain
  return found;
}

// Looks at the link's path and beside the holder. Without a file there, FindInstead goes on with the search.
ZORFeatureLink::Found ZORFeatureLink::Look(ZORDocument* holder) {
  // When no open document has had the identifier, the disk needn't be asked which file is meant.
  if (!ZORDocument::FindOpen(m_document, holder)) return {};
  // A document that was never saved has an empty path. When the link leads to one, `file` is empty, too, and
  // FindOpen still finds the document.
  const std::string file = FindFile(ListPlaces(m_path, holder), holder);
  ZORDocument* const ownDocument = ZORDocument::FindOpen(m_document, holder, &file);
  return ownDocument || !file.empty() ? Found{ownDocument} : FindInstead(holder);
}

ZORFeatureLink::Found ZORFeatureLink::FindInstead(ZORDocument* holder) {
  std::vector<Handle> linksToSamePath = {Handle(this)}, otherLinks;
  if (holder)
    for (const Handle& link : ListIn(*holder->GetContainer()))
      (link->m_path == m_path ? linksToSamePath : otherLinks).push_back(link);
  const auto hasOtherLink = [&](const ZORDocument* candidate) {
    // Saving a document under another name gives it a further identifier. So a candidate whose newest
    // identifier is still that of the link is the link's document, or a copy of its file. A link without path
    // may lead there even if other links of the holder do, too.
    if (m_path.empty() && m_document == candidate->GetNewestUuid()) return false;
    return std::ranges::any_of(otherLinks, [&](const Handle& link) {
      return candidate->HasHad(link->m_document) && link->FindOwnDocument(holder) == candidate;
    });
  };
  // Whether the file that the link's path names lies beside the candidate, as when the folder of both was
  // renamed. Then the link means that file, not the candidate.
  const auto hasMeantBeside = [&](const ZORDocument* candidate) {
    const std::string file = FindFile(ListPlaces(m_path, candidate), holder);
    return !file.empty() && file != candidate->StorageName().GetText();
  };
  // Whether the candidate's file was renamed, is new or a copy. A document that was saved under another name
  // has a newer identifier than the link.
  const auto wasRenamed = [&](const ZORDocument& candidate) {
    return std::ranges::any_of(
        linksToSamePath, [&](const Handle& link) { return link->m_document == candidate.GetNewestUuid(); });
  };
  const auto followForGood = [&](const ZORDocument& candidate) {
    // Other links may remember this document as the one that last stood in. They get its new path.
    for (const Handle& link : otherLinks) {
      if (!m_path.empty() && link->m_standIn == m_path) link->Renew(candidate, true);
    }
    for (const Handle& link : linksToSamePath) {
      if (!candidate.HasHad(link->m_document) || link->LeadsTo(candidate)) continue;
      link->Renew(candidate, false);
      if (holder) holder->GetContainer()->SetModified(true);
    }
    AskAgain();  // the answers for other links may have changed by this
  };
  Found standIn;
  for (ZORDocument* const each : ZORDocument::ListOpen()) {
    if (each == holder || !each->HasHad(m_document) || hasMeantBeside(each) || hasOtherLink(each)) continue;
    if (wasRenamed(*each)) {
      followForGood(*each);
      return {each};
    }
    if (!standIn.document) standIn = {each, true};  // it was saved under another name
  }
  // The document that last stood in comes before others that could stand in.
  const std::string lastFile = FindFile(ListPlaces(m_standIn, holder), holder);
  return lastFile.empty() ? standIn : Found{ZORDocument::FindOpen(m_document, holder, &lastFile), true};
}

ZORDocument* ZORFeatureLink::FindDocument(ZORDocument* holder) {
  const auto [document, standsIn] = Find(holder);
  if (standsIn && document && m_standIn != document->StorageName().GetText()) {
    Renew(*document, true);
    if (holder) holder->GetContainer()->SetModified(true);
  }
  return document;
}

ZORDocument* ZORFeatureLink::FindOwnDocument(ZORDocument* holder) {
  const Found found = Find(holder);
  return found.standsIn ? nullptr : found.document;
}

bool ZORFeatureLink::IsBack(const ZORDocument* holder) const {
  const std::string file = FindFile(ListPlaces(m_path, holder), holder);
  const auto isOpenFromElsewhere = [&](const ZORDocument* each) {
    std::error_code ignored;
    return each->HasHad(m_document) && !std::filesystem::exists(each->StorageName().GetText(), ignored) &&
           ZORDocument::MayHaveHad(file, each->GetNewestUuid());
  };
  return !file.empty() && std::ranges::none_of(ZORDocument::ListOpen(), isOpenFromElsewhere);
}

bool ZORFeatureLink::IsReplaced(const ZORDocument* holder) const {
  const auto hasItsPlace = [&](const ZORDocument* each) {
    return each != holder && each->StorageName() == m_path;
  };
  return !m_path.empty() && std::ranges::any_of(ZORDocument::ListOpen(), hasItsPlace) &&
         FindFileToOpen(holder).empty();
}

ZORHandle<ZORError> ZORFeatureLink::FindStandInWarning(ZORDocument* holder) {
  const Found found = Find(holder);
  if (!found.standsIn || !found.document) return nullptr;
  auto warning = ZORHandle<ZORError>::Adopt(
      new ZORMbiInputError(m_path.empty() ? "ZORMbiERR_0110" : "ZORMbiERR_0109", "HostErrors"));
  warning->SetReturnCode(S_FALSE);  // a warning, no failure
  warning->SetNLSParameters(2, ZORUnicodeString(m_path), found.document->StorageName());
  return warning;
}

ZORDocument* ZORFeatureLink::LoadDocument(ZORDocument* holder) {
  if (ZORDocument* const openDocument = FindDocument(holder)) return openDocument;
  if (!holder) return nullptr;  // nobody would close it
  std::vector<std::string> places = ListPlaces(m_path, holder);
  if (const std::string file = FindFileToOpen(holder); !file.empty()) places = {file};
  std::string reasons;
  for (const std::string& path : places) {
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
