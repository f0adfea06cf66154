#include "ZORDocument.h"

#include <filesystem>
#include <fstream>
#include <map>

#include "Attribute.h"
#include "LifeCycleObject.h"
#include "ZORClipboard.h"
#include "ZORDocumentFile.h"
#include "ZORDocumentSection.h"
#include "ZORDocumentSections.h"
#include "ZORError.h"
#include "ZORFeatureCatalog.h"
#include "ZORFeatureContainer.h"
#include "ZORFeatureLink.h"
#include "ZORFeatureSection.h"
#include "ZORMbiAttribute.h"
#include "ZORMbiErrorServices.h"
#include "ZORReadFile.h"
#include "ZORReplaceFile.h"
#include "ZORRestoreParameters.h"
#include "ZORTrace.h"
#include "ZORUpgradeOpened.h"

struct ZORDocument::Data {
  std::string type;
  std::vector<ZORUuid> uuids = {ZORUuid::Make()};  // the newest one last
  std::string path;
  std::vector<std::string> places;  // its file, then former ones whose folder is gone
  std::map<std::string, std::optional<std::size_t>> knownHashes;  // of what it last read or wrote, by path
  std::map<std::string, std::string> files;  // the file to which each path led when it was last used
  bool isOvertaken = false;  // its file holds somebody else's work, so it could not be saved there
  int openings = 1;
  ZORHandle<ZORFeatureContainer> container;
  std::vector<ZORHandle<ZORDocument>> saveAlong;
  std::vector<ZORHandle<ZORDocument>> sources;  // kept open for the links of this one

  // Returns the hash of what this document last read or wrote in `file`. By it, a save notices when the file
  // holds somebody else's work. `name` is the path that the caller of Open or SaveAs gave, which may lead to
  // `file` by a symbolic link. If this link leads to another file by now, that one gets the hash of the
  // former file: a save may replace it only while it holds the same.
  std::optional<std::size_t>& KnownHashOf(const std::string& file, const ZORUnicodeString& name) {
    const std::string fullPath = std::filesystem::absolute(name.GetText()).lexically_normal().string();
    const std::string formerFile = std::exchange(files.try_emplace(fullPath, fullPath).first->second, file);
    if (!knownHashes[file]) knownHashes[file] = knownHashes[formerFile];
    return knownHashes[file];
  }
  // Returns the places that are stored with the document when it's saved in this file: the file, and former
  // places whose folder is gone. Such a folder may have been renamed, together with files that the links lead
  // to. The next opening looks for these files with the help of the former place.
  std::vector<std::string> ListPlacesToStore(const std::string& file) const {
    using namespace std::filesystem;
    std::vector<std::string> result = {file};
    for (const std::string& place : places) {
      std::error_code ignored;
      const file_type folderType = status(std::filesystem::path(place).parent_path(), ignored).type();
      if (place != file && folderType == file_type::not_found) result.push_back(place);
    }
    return result;
  }
};

namespace {

// All open documents. The host owns them.
auto& Documents() {
  static auto& documents = *new std::vector<ZORHandle<ZORDocument>>;
  return documents;
}

constexpr const char* PartName = "Part";
constexpr const char* ProductFeature = "Product";

std::vector<ZORUuid> ReadUuids(ZORByteReader& stream) {
  std::vector<ZORUuid> uuids;
  do {
    uuids.push_back(stream.ReadUuid());
  } while (!stream.IsAtEnd());
  return uuids;
}

// Whether the file may be a document that has had this identifier. True also for a file that can't be read:
// nobody knows what it holds.
bool MayHold(const std::string& file, const ZORUuid& uuid) {
  using Type = std::filesystem::file_type;
  std::error_code failure;
  const Type type = std::filesystem::status(file, failure).type();
  if (type != Type::regular) return type == Type::none;

  constexpr std::size_t room = 1 << 12;  // enough for hundreds of identifiers
  std::string bytes(room, '\0');
  std::ifstream stream(file, std::ios::binary);
  stream.read(bytes.data(), std::ssize(bytes));
  if (!stream.is_open() || stream.bad()) return true;
  bytes.resize(static_cast<std::size_t>(stream.gcount()));
  try {
    ZORByteReader head = ZORDocumentFileReader(bytes).Next().content;
    head.ReadText();
    return std::ranges::count(ReadUuids(head), uuid) > 0;
  } catch (const ZORDamagedData& damage) {
    return damage.offset > 0;  // damaged at the very start: it is no document at all
  }
}

// Visits all links in open documents and in the clipboard, each with the container that holds it.
template <class Act>
void ForEachLink(const Act& act) {
  const auto visit = [&](ZORFeatureContainer& container) {
    for (const ZORFeatureLink::Handle& link : ZORFeatureLink::ListIn(container)) act(*link, container);
  };
  for (const ZORHandle<ZORDocument>& each : Documents()) visit(*each->GetContainer());
  visit(ZORGetClipboard());
}

}  // namespace

// Follows the symbolic links at the end of the path one by one, as weakly_canonical stops at a link whose
// file doesn't exist yet.
std::string ZORDocument::FileBehind(const std::string& path) {
  constexpr int mostLinks = 40;  // links may lead in a circle
  std::error_code error;
  std::filesystem::path file = std::filesystem::absolute(path, error);
  for (int links = 0; links < mostLinks && std::filesystem::is_symlink(file, error); ++links)
    file = file.parent_path() / std::filesystem::read_symlink(file, error);
  const std::filesystem::path full = std::filesystem::weakly_canonical(file, error);
  return error ? file.string() : full.string();
}

ZORDocument::ZORDocument(const char* type)
    : ZORImplementation(fct_FindMetaObject("ZORDocument")), m_data(std::make_unique<Data>()) {
  m_data->type = type;
  m_data->container = ZORHandle<ZORFeatureContainer>::Adopt(new ZORFeatureContainer("PartContainer", this));
}

ZORDocument::~ZORDocument() = default;

ZORDocument* ZORDocument::New(const char* type) {
  ZORUnicodeString reason;
  if (!type || Failed(ZORFeatureCatalog::Load(ZORFeatureCatalog::Host, reason))) {
    ZORTrace(ZORTraceKind::Error, reason);
    return nullptr;
  }
  auto document = ZORHandle<ZORDocument>::Adopt(new ZORDocument(type));
  if (document->m_data->type == PartType) document->MakePart();
  if (document->m_data->type == AssemblyType) {
    document->m_data->container->Make(*ZORFeatureCatalog::FindType(ProductFeature), "Root");
    document->m_data->container->SetModified(false);
  }
  Documents().push_back(document);
  return document;
}

void ZORDocument::MakePart() {
  ZORFeatureContainer& container = *m_data->container;
  ZORFeature& part = container.Make(*ZORFeatureCatalog::FindType("MechanicalPart"), PartName);
  ZORFeature& body = container.Make(*ZORFeatureCatalog::FindType("Body"), "PartBody");
  const auto putBodyIn = [&](const char* attribute, bool isList) {
    const ZORFeature::Slot slot = part.FindSlot(ZORInternAttributeName(attribute));
    auto reference = std::make_unique<ZORReference>(part, slot, body);
    if (isList) {
      auto list = std::make_unique<ZORReferenceList>();
      list->push_back(std::move(reference));
      part.SetValue(slot, std::move(list));
    } else {
      part.SetValue(slot, std::move(reference));
    }
  };
  putBodyIn(ZORMbiAttribute_FtrList, true);
  putBodyIn(ZORMbiAttribute_MainBody, false);
  container.SetModified(false);
}

HRESULT ZORDocument::Open(const ZORUnicodeString& path, ZORDocument*& document, ZORUnicodeString& reason) {
  const HRESULT opened = OpenAlone(path, document, reason);
  if (document) document->OpenParts();
  return opened;
}

// Opens a document without the parts of its instances, if it is an assembly.
HRESULT ZORDocument::OpenAlone(const ZORUnicodeString& path, ZORDocument*& document,
                               ZORUnicodeString& reason) {
  ZORFeatureLink::AskAgain();
  const std::string fullPath = FileBehind(path.GetText());
  document = FindOpenFile(fullPath);
  if (document) {
    document->m_data->KnownHashOf(fullPath, path);  // notes to which file this path leads
    ++document->m_data->openings;
    return S_OK;
  }
  auto newDocument = ZORHandle<ZORDocument>::Adopt(new ZORDocument(""));
  const HRESULT result = newDocument->ReadFile(fullPath, reason);
  if (Failed(result)) {
    reason = path + ": " + reason;
    newDocument->m_data->container->Clear();
    return result;
  }
  newDocument->m_data->KnownHashOf(fullPath, path);
  Documents().push_back(newDocument);
  ZORFeatureLink::AskAgain();
  ZORRestoreParameters(*newDocument->m_data->container);
  newDocument->m_data->container->SetModified(false);
  // The upgrade comes after SetModified(false), as what it changes has to be saved.
  ZORUpgradeOpened(*newDocument->m_data->container);
  document = newDocument;
  return S_OK;
}

void ZORDocument::OpenParts() {
  if (m_data->type != AssemblyType) return;
  for (ZORFeature* const feature : m_data->container->GetFeatures()) {
    if (!feature->IsAKindOf(ProductFeature)) continue;
    const ZORBaseUnknown_var part = Attribute(feature, "Part").GetExternal(true);
    if (part) KeepOpen(*ZORSpecGetObjectDocument(part));
  }
  for (const ZORFeatureLink::Handle& link : ZORFeatureLink::ListIn(*m_data->container)) {
    ZORHandle<ZORError> warning = link->FindStandInWarning(this);
    if (warning) ZORMbiErrorServices::ReturnError(__FILE__, __LINE__, warning.Detach());
  }
}

bool ZORDocument::Keeps(const ZORDocument& other) const {
  return std::ranges::any_of(m_data->sources, [&](const ZORHandle<ZORDocument>& each) {
    return each.Get() == &other || each->Keeps(other);
  });
}

// Does nothing when one of both documents keeps the other open already: two that keep each other open would
// never be closed. So an assembly that was opened for a link of its part is closed together with the part.
void ZORDocument::KeepOpen(ZORDocument& other) {
  if (Keeps(other) || other.Keeps(*this)) return;
  ++other.m_data->openings;
  m_data->sources.emplace_back(&other);
}

bool ZORDocument::HasHad(const ZORUuid& uuid) const {
  return std::ranges::find(m_data->uuids, uuid) != m_data->uuids.end();
}

bool ZORDocument::MayHaveHad(const std::string& file, const ZORUuid& uuid) {
  const ZORDocument* const openDocument = FindOpenFile(file);
  return openDocument ? openDocument->HasHad(uuid) : MayHold(file, uuid);
}

// A document whose file holds somebody else's work is only taken when there is no other one: that work may be
// open as a document of its own.
ZORDocument* ZORDocument::FindOpen(const ZORUuid& uuid, const ZORDocument* except, const std::string* file) {
  ZORDocument* overtakenDocument = nullptr;
  for (const ZORHandle<ZORDocument>& each : Documents()) {
    if (each.Get() == except || !each->HasHad(uuid) || (file && each->m_data->path != *file)) continue;
    if (!each->m_data->isOvertaken) return each;
    overtakenDocument = each;
  }
  return overtakenDocument;
}

std::vector<ZORDocument*> ZORDocument::ListOpen() { return {Documents().begin(), Documents().end()}; }

// Takes no file that is open already. The document of that file might keep this one open. If each kept
// the other open, neither would ever be closed.
ZORDocument* ZORDocument::OpenSource(const std::string& path, const ZORUuid& uuid, ZORUnicodeString& reason) {
  if (path.empty()) {
    reason = "It was never saved.";
    return nullptr;
  }
  ZORDocument* source = nullptr;
  if (!FindOpenFile(path) && Failed(OpenAlone(path, source, reason))) return nullptr;
  if (source && source->HasHad(uuid)) {
    m_data->sources.emplace_back(source);
    source->OpenParts();
    return source;
  }
  if (source) source->Close();
  reason = ZORUnicodeString(path) + ": this is another document";
  return nullptr;
}

// A document whose file holds somebody else's work is left out: whoever opens the file gets that work.
ZORDocument* ZORDocument::FindOpenFile(const std::string& path) {
  const auto found = std::ranges::find_if(Documents(), [&](const auto& each) {
    return each->m_data->path == path && !each->m_data->isOvertaken;
  });
  return path.empty() || found == Documents().end() ? nullptr : found->Get();
}

HRESULT ZORDocument::ReadFile(const std::string& path, ZORUnicodeString& reason) {
  m_data->path = path;
  try {
    std::string bytes;
    if (const std::error_code failure = ZORReadFile(path, bytes)) {
      reason = "the file can't be read (" + failure.message() + ")";
      return E_ACCESSDENIED;
    }
    m_data->knownHashes[path] = ZORHashContent(bytes);
    ZORFeatureCatalog::Trial catalogs;
    Read(bytes);
    catalogs.Keep();
    return S_OK;
  } catch (const ZORDamagedData& damage) {
    reason = "byte " + std::to_string(damage.offset) + ": " + damage.reason;
  } catch (const std::bad_alloc&) {
    reason = "there is not enough memory for the file";
  }
  return E_FAIL;
}

void ZORDocument::Read(const std::string& bytes) {
  ZORDocumentFileReader file(bytes);
  std::map<std::string, ZORByteReader> sections;
  for (ZORDocumentFileSection section = file.Next(); !section.name.empty(); section = file.Next()) {
    if (!sections.emplace(section.name, section.content).second)
      section.content.Fail("the section \"" + section.name + "\" stands there twice");
  }
  const auto takeSection = [&](const char* name) {
    const auto found = sections.extract(name);
    if (found.empty())
      throw ZORDamagedData{bytes.size(), std::string("the section \"") + name + "\" is missing"};
    return found.mapped();
  };
  const auto checkEnd = [](const ZORByteReader& stream) {
    if (!stream.IsAtEnd()) stream.Fail("the section is longer than its content");
  };

  ZORByteReader head = takeSection("document");
  m_data->type = head.ReadText();
  m_data->uuids = ReadUuids(head);
  std::vector<std::string> places;  // empty for older documents, which don't store them
  if (sections.contains("path")) {
    for (ZORByteReader content = takeSection("path"); !content.IsAtEnd();)
      places.push_back(content.ReadText());
  }
  ZORByteReader features = takeSection("features");
  ZORReadFeatures(*m_data->container, features);
  checkEnd(features);
  for (auto& [name, content] : sections) {
    const auto section = ZORDocumentSections().find(name);
    if (section == ZORDocumentSections().end())
      content.Fail("nobody here reads the section \"" + name + "\"");
    section->second->Read(*this, content);
    checkEnd(content);
  }
  m_data->places = {m_data->path};
  // The document may have been moved or copied since its links were last set.
  if (places != m_data->places) {
    for (const ZORFeatureLink::Handle& link : ZORFeatureLink::ListIn(*m_data->container))
      link->GoAlong(*this, places);
  }
  m_data->container->SetModified(false);
}

HRESULT ZORDocument::Save(ZORUnicodeString& reason) { return SaveAs(m_data->path, reason); }

// Gives the document another file. Links to it follow, in open documents and in the clipboard. Those
// documents have to be saved again, as their files still lead to the old place.
void ZORDocument::MoveTo(const std::string& path, std::vector<ZORUuid> uuids) {
  std::vector<std::pair<ZORFeatureLink::Handle, bool>> links;  // true: this document stands in for another
  ForEachLink([&](ZORFeatureLink& link, ZORFeatureContainer& container) {
    ZORDocument* const holder = container.GetDocument();
    if (link.FindDocument(holder) != this) return;
    links.emplace_back(&link, !link.FindOwnDocument(holder));
    container.SetModified(true);
  });
  m_data->path = path;
  m_data->uuids = std::move(uuids);
  for (const auto& [link, standsIn] : links) link->Renew(*this, standsIn);
  ZORFeatureLink::AskAgain();
}

bool ZORDocument::WriteFile(const std::string& path, const std::vector<ZORUuid>& uuids,
                            std::optional<std::size_t>& known, ZORUnicodeString& reason) {
  std::string problem;
  try {
    ZORByteWriter head;
    head.WriteText(m_data->type);
    for (const ZORUuid& uuid : uuids) head.WriteUuid(uuid);
    ZORByteWriter places;
    for (const std::string& place : m_data->ListPlacesToStore(path)) places.WriteText(place);
    ZORByteWriter features;
    ZORWriteFeatures(*m_data->container, features);

    ZORDocumentFileWriter file;
    file.Add("document", head.GetBytes());
    file.Add("path", places.GetBytes());
    file.Add("features", features.GetBytes());
    for (const auto& [name, section] : ZORDocumentSections()) {
      ZORByteWriter content;
      section->Write(*this, content);
      if (!content.GetBytes().empty()) file.Add(name, content.GetBytes());
    }
    if (file.Save(path, known, problem)) return true;
  } catch (const std::bad_alloc&) {
    problem = path + ": there is not enough memory to save the document";
  }
  reason = problem;
  return false;
}

HRESULT ZORDocument::SaveAs(const ZORUnicodeString& path, ZORUnicodeString& reason) {
  if (path.IsEmpty()) {
    reason = "The document has no file yet.";
    return E_FAIL;
  }
  // Forgets which documents the links have found, as files may have come or gone since.
  ZORFeatureLink::AskAgain();
  const std::string fullPath = FileBehind(path.GetText());
  if (const ZORDocument* const holder = FindOpenFile(fullPath); holder && holder != this) {
    reason = path + ": the file is open as another document";
    return E_FAIL;
  }
  // A document that goes from one file to another gets a further identifier, and keeps the former ones.
  std::vector<ZORUuid> uuids = m_data->uuids;
  if (!m_data->path.empty() && m_data->path != fullPath) uuids.push_back(ZORUuid::Make());
  if (m_data->path != fullPath) {
    const std::vector<std::string> places = m_data->ListPlacesToStore(fullPath);
    // Seen from the new file, a link in this document could lead to another file than before. So it first
    // gets the path of the file to which it leads now.
    for (const ZORFeatureLink::Handle& link : ZORFeatureLink::ListIn(*m_data->container))
      link->Settle(*this, places);
    // All links find their documents before this document moves. Afterwards, a link that looks for another
    // document by the name of the new file could find this one.
    ForEachLink([](ZORFeatureLink& link, const ZORFeatureContainer& container) {
      link.FindDocument(container.GetDocument());
    });
  }
  std::optional<std::size_t>& knownHash = m_data->KnownHashOf(fullPath, path);
  if (!WriteFile(fullPath, uuids, knownHash, reason)) {
    if (m_data->path == fullPath) m_data->isOvertaken = ZORHoldsOtherContent(fullPath, knownHash);
    return E_FAIL;
  }
  m_data->isOvertaken = false;
  m_data->places = m_data->ListPlacesToStore(fullPath);
  m_data->container->SetModified(false);
  if (m_data->path != fullPath) MoveTo(fullPath, std::move(uuids));
  // Links of this document to itself have followed it to the new file, so they have to be saved again.
  return IsDirty() ? Save(reason) : SaveAlong(reason);
}

// Saves the documents that are to be saved with this one. The list is emptied first, as two documents may
// each have the other in their list.
HRESULT ZORDocument::SaveAlong(ZORUnicodeString& reason) {
  HRESULT result = S_OK;
  for (const ZORHandle<ZORDocument>& other : std::exchange(m_data->saveAlong, {})) {
    if (other->IsNull() || !other->IsDirty() || Succeeded(other->Save(reason))) continue;
    result = E_FAIL;
    m_data->saveAlong.push_back(other);
  }
  return result;
}

void ZORDocument::Close() {
  if (m_data->openings == 0 || --m_data->openings > 0) return;
  const ZORHandle<ZORDocument> alive(this);
  std::erase_if(Documents(), [this](const auto& each) { return each.Get() == this; });
  ZORFeatureLink::AskAgain();
  const LifeCycleObject_var part(GetPart());
  try {
    if (part) part->remove(1);  // 1: the document closes
  } catch (ZORError* error) {
    error->Flush();  // the features are removed all the same
  }
  m_data->container->Clear();
  m_data->container->LeaveDocument();
  m_data->saveAlong.clear();
  for (const ZORHandle<ZORDocument>& source : std::exchange(m_data->sources, {})) source->Close();
}

ZORBoolean ZORDocument::IsNull() const { return m_data->container->GetDocument() ? FALSE : TRUE; }
ZORUnicodeString ZORDocument::GetType() const { return m_data->type; }
ZORUnicodeString ZORDocument::StorageName() const { return m_data->path; }
int ZORDocument::IsDirty() const { return m_data->container->IsModified(); }
const ZORUuid& ZORDocument::GetUuid() const { return m_data->uuids.front(); }
const ZORUuid& ZORDocument::GetNewestUuid() const { return m_data->uuids.back(); }
ZORFeatureContainer* ZORDocument::GetContainer() const { return m_data->container; }

void ZORDocument::SetDocumentToSave(ZORDocument* other) {
  if (other && other != this) m_data->saveAlong.emplace_back(other);
}

ZORISpecObject_var ZORDocument::GetPart() const {
  return ZORISpecObject_var(m_data->container->Find(std::string(PartName)));
}

ZORISpecObject_var ZORDocument::FindFeature(unsigned int identifier) const {
  return ZORISpecObject_var(m_data->container->Find(identifier));
}

HRESULT ZORDocument::GetDocRoots(ZORListValZORBaseUnknown_var& roots) {
  for (ZORFeature* feature : m_data->container->GetFeatures()) {
    if (IsRoot(*feature)) roots.Append(ZORBaseUnknown_var(feature));
  }
  return S_OK;
}

bool ZORDocument::IsRoot(const ZORFeature& feature) {
  return !feature.GetFather() && (feature.IsAKindOf("MechanicalPart") || feature.IsAKindOf(ProductFeature));
}

ZORDocument* ZORSpecGetObjectDocument(ZORBaseUnknown* object) {
  if (!object) return nullptr;
  if (auto* const document = dynamic_cast<ZORDocument*>(object->GetImpl())) return document;
  const ZORFeature* const feature = ZORFeature::Behind(object);
  const ZORFeatureContainer* const container =
      feature ? feature->GetContainer() : ZORFeatureContainer::Behind(object);
  return container ? container->GetDocument() : nullptr;
}
