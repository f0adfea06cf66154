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
auto& Links() {
  static auto& links = *new std::set<std::pair<unsigned int, const ZORFeatureLink*>>;
  return links;
}

std::ptrdiff_t CountSharedFolders(const Path& one, const Path& other) {
  return std::distance(one.begin(), std::ranges::mismatch(one, other).in1);
}

// The file that lies around the folder as the link's file did around the nearest of the holder's places.
std::string AsItLay(const Path& file, const Path& folder, const std::vector<std::string>& places) {
  const auto nearest = std::ranges::max_element(
      places, {}, [&](const Path& place) { return CountSharedFolders(place, file); });
  return (folder / file.lexically_relative(Path(*nearest).parent_path())).lexically_normal();
}

template <class Features>
std::vector<ZORFeatureLink::Handle> ListHeldBy(const Features& features) {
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
  Links().emplace(m_feature, this);
}

ZORFeatureLink::~ZORFeatureLink() { Links().erase({m_feature, this}); }

bool ZORFeatureLink::AnyLeadsTo(const ZORBaseUnknown* object) {
  const ZORFeature* const feature = ZORFeature::Behind(object);
  const ZORDocument* const document = feature ? feature->GetContainer()->GetDocument() : nullptr;
  if (!document) return false;
  const unsigned int number = feature->GetIdentifier();
  return std::any_of(Links().lower_bound({number, nullptr}), Links().lower_bound({number + 1, nullptr}),
                     [&](const auto& each) { return document->HasHad(each.second->m_document); });
}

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
  return ListHeldBy(container.GetFeatures());
}

void ZORFeatureLink::ComeAfterOthers(const ZORFeatureContainer& container) const {
  ZORDocument* const holder = container.GetDocument();
  const bool isKnown = Answers().contains({holder, m_path, m_document});
  if (!holder || LeadsTo(*holder) || isKnown) return;
  // One more link to the same document changes nothing. Most lie in link inputs, soon looked through.
  const auto isSame = [&](const Handle& link) {
    return link->m_path == m_path && link->m_document == m_document;
  };
  if (std::ranges::any_of(ListHeldBy(container.GetAsked()), isSame)) return;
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

// Both must agree. A copy of the holder's file has the same identifiers, but lies elsewhere. A document whose
// file the holder was saved over lay there, but the holder has got a new identifier by that.
bool ZORFeatureLink::LeadsTo(const ZORDocument& holder) const {
  return m_path == holder.StorageName().GetText() && m_document == holder.GetNewestUuid();
}

std::vector<std::string> ZORFeatureLink::ListPlaces(const std::string& path, const ZORDocument* holder) {
  const Path own = holder ? holder->StorageName().GetText() : "";
  const Path beside = own.parent_path() / Path(path).filename();
  if (own.empty() || path.empty() || beside == path) return {path};
  return {path, beside};
}

std::string ZORFeatureLink::FindFile(const std::vector<std::string>& places,
                                     const ZORDocument* holder) const {
  for (const std::string& place : places) {
    if (ZORDocument::FindOpen(m_document, holder, &place)) return place;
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
    std::vector<std::string> mayLie = ListPlaces(*path, &holder);
    mayLie.push_back(AsItLay(*path, Path(places.front()).parent_path(), places));
    if (const std::string file = FindFile(mayLie, &holder); !file.empty()) *path = file;
  }
}

void ZORFeatureLink::GoAlong(const ZORDocument& holder, const std::vector<std::string>& places) {
  const Path own = holder.StorageName().GetText(), folder = own.parent_path();
  for (std::string* const path : {&m_path, &m_standIn}) {
    if (path->empty()) continue;
    const Path beside = folder / Path(*path).filename();
    const std::string asItLay = places.empty() ? beside.string() : AsItLay(*path, folder, places);
    const bool ledToHolder =
        m_document == holder.GetNewestUuid() && (places.empty() ? beside == own : *path == places.front());
    const std::string file = ledToHolder ? own.string() : FindFile({asItLay, beside, *path}, &holder);
    // Where the holder has got the place of a lost source, the link loses its path: the holder is no source.
    if (!file.empty() || *path == own) *path = file;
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
  // While a link is looked for, others that ask for it find nothing.
  const auto [known, isNew] = Answers().try_emplace(question);
  if (!isNew) return known->second;
  const Found found = Look(holder);
  Answers()[question] = found;
  return found;
}

ZORFeatureLink::Found ZORFeatureLink::Look(ZORDocument* holder) {
  // When no open document has had the identifier, the disk needn't be asked which file is meant.
  if (!ZORDocument::FindOpen(m_document, holder)) return {};
  // Empty also for what was never saved.
  const std::string file = FindFile(ListPlaces(m_path, holder), holder);
  ZORDocument* const own = ZORDocument::FindOpen(m_document, holder, &file);
  return own || !file.empty() ? Found{own} : FindInstead(holder);
}

ZORFeatureLink::Found ZORFeatureLink::FindInstead(ZORDocument* holder) {
  std::vector<Handle> same = {Handle(this)}, others;
  if (holder) {
    for (const Handle& link : ListIn(*holder->GetContainer()))
      (link->m_path == m_path ? same : others).push_back(link);
  }
  const auto isLinkedAsWell = [&](const ZORDocument* open) {
    // Without a path the first file of the document is meant, whatever else leads there.
    if (m_path.empty() && m_document == open->GetNewestUuid()) return false;
    return std::ranges::any_of(others, [&](const Handle& link) {
      return open->HasHad(link->m_document) && link->FindOwnDocument(holder) == open;
    });
  };
  // Where only their folder was renamed, the file of the old name is meant, not one that was copied from it.
  const auto hasMeantBeside = [&](const ZORDocument* open) {
    const std::string file = FindFile(ListPlaces(m_path, open), holder);
    return !file.empty() && file != open->StorageName().GetText();
  };
  const auto wasRenamed = [&](const ZORDocument& open) {
    return std::ranges::any_of(same,
                               [&](const Handle& link) { return link->m_document == open.GetNewestUuid(); });
  };
  const auto followForGood = [&](const ZORDocument& open) {
    for (const Handle& link : others) {  // the document stands in for some of them
      if (!m_path.empty() && link->m_standIn == m_path) link->Renew(open, true);
    }
    for (const Handle& link : same) {
      if (!open.HasHad(link->m_document) || link->LeadsTo(open)) continue;
      link->Renew(open, false);
      if (holder) holder->GetContainer()->SetModified(true);
    }
    AskAgain();  // others were answered before it was known whose this one is
  };
  Found standIn;
  for (ZORDocument* const open : ZORDocument::ListOpen()) {
    if (open == holder || !open->HasHad(m_document) || hasMeantBeside(open) || isLinkedAsWell(open)) continue;
    if (wasRenamed(*open)) {
      followForGood(*open);
      return {open};
    }
    if (!standIn.document) standIn = {open, true};
  }
  const std::string before = FindFile(ListPlaces(m_standIn, holder), holder);
  return before.empty() ? standIn : Found{ZORDocument::FindOpen(m_document, holder, &before), true};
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
  const auto isOpenFromElsewhere = [&](const ZORDocument* open) {
    std::error_code ignored;
    return open->HasHad(m_document) && !std::filesystem::exists(open->StorageName().GetText(), ignored) &&
           ZORDocument::MayHaveHad(file, open->GetNewestUuid());
  };
  return !file.empty() && std::ranges::none_of(ZORDocument::ListOpen(), isOpenFromElsewhere);
}

bool ZORFeatureLink::IsReplaced(const ZORDocument* holder) const {
  const auto hasItsPlace = [&](const ZORDocument* open) {
    return open != holder && open->StorageName() == m_path;
  };
  return !m_path.empty() && std::ranges::any_of(ZORDocument::ListOpen(), hasItsPlace) &&
         FindFileToOpen(holder).empty();
}

ZORHandle<ZORError> ZORFeatureLink::FindStandInWarning(ZORDocument* holder) {
  const Found found = Find(holder);
  if (!found.standsIn || !found.document) return nullptr;
  auto warning = ZORHandle<ZORError>::Adopt(
      new ZORMbiInputError(m_path.empty() ? "ZORMbiERR_0110" : "ZORMbiERR_0109", "HostErrors"));
  warning->SetReturnCode(S_FALSE);
  warning->SetNLSParameters(2, ZORUnicodeString(m_path), found.document->StorageName());
  return warning;
}

ZORDocument* ZORFeatureLink::LoadDocument(ZORDocument* holder) {
  if (ZORDocument* const open = FindDocument(holder)) return open;
  if (!holder) return nullptr;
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
