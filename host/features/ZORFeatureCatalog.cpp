/*
 * Keeps the feature types that catalogs declare, for the whole process. Load opens a file, a
 * Reader parses it line by line into a list of its own, and only when the whole file was read does
 * EnterTypes make the types known to FindType and create their startups. A "uses" line calls Load
 * again, so the catalogs that a catalog needs come before it in the order of loading. A Trial
 * remembers how long that order was, and unloads the later catalogs from its end.
 */
#include "ZORFeatureCatalog.h"

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <iterator>
#include <sstream>
#include <unordered_map>
#include <unordered_set>

#include "ZOREnvironment.h"
#include "ZORFeatureContainer.h"
#include "ZORMetaClass.h"
#include "ZORMsgCatalog.h"
#include "ZORTrace.h"

namespace {

// A type that was read but isn't entered yet. The startup is only noted here: EnterTypes makes it
// once the whole catalog has proved readable.
struct Type {
  std::unique_ptr<ZORFeatureType> type;
  bool hasStartup;
};

// Everything that was loaded. It is never freed, since features may still be released while the process ends.
struct Loaded {
  std::unordered_map<std::string, bool> catalogs;     // false: it is being read
  std::vector<std::string> order;                     // names of the catalogs, the last loaded one last
  std::vector<std::unique_ptr<ZORFeatureType>> made;  // also unloaded ones: attribute keys may refer to them
  std::unordered_map<std::string, const ZORFeatureType*> types;
  std::unordered_map<const ZORFeatureType*, ZORFeature*> startups;
  ZORFeatureContainer container{"FeatureCatalog"};
};
Loaded& GetLoaded() {
  static auto& loaded = *new Loaded;
  return loaded;
}

struct Damage {
  std::string reason;
};

struct Word {
  std::string_view text;
  int value;
};
constexpr std::string_view Foreign = "foreign";
constexpr Word Kinds[] = {
    {"double", tk_double},       {"boolean", tk_boolean},      {"octet", tk_octet},
    {"string", tk_string},       {"reference", tk_specobject}, {"external", tk_external},
    {"component", tk_component}, {"integer", tk_integer},      {Foreign, tk_specobject}};
constexpr Word Qualities[] = {{"neutral", sp_NEUTRAL}, {"in", sp_IN}, {"out", sp_OUT}};

template <std::size_t Size>
int ValueOf(const Word (&words)[Size], const std::string& text, const char* what) {
  const auto found = std::ranges::find(words, text, &Word::text);
  if (found == std::end(words)) throw Damage{std::string("\"") + text + "\" is no " + what};
  return found->value;
}

// Reads one catalog into a list of types. FindType finds them only after the whole catalog was read.
class Reader {
 public:
  explicit Reader(std::string catalog) : m_catalog(std::move(catalog)) {}

  std::vector<Type> Read(std::istream& file) {
    bool hasEnded = false;
    for (std::string line; std::getline(file, line);) {
      ++m_line;
      // getline meets the end of the file within a line only when the line break is missing. Such
      // a line may have been cut off in the middle of a word, so even an "end" without line break
      // is refused.
      const bool isCut = file.eof();
      std::vector<std::string> words = Split(line);
      if (words.empty()) continue;
      if (hasEnded) throw Damage{"something follows the last line"};
      if (isCut) throw Damage{"the line isn't ended"};
      hasEnded = ReadLine(line.starts_with(' '), words);
    }
    if (!hasEnded) throw Damage{"the last line, \"end\", is missing"};
    return std::move(m_types);
  }
  int GetLine() const { return m_line; }

 private:
  static std::vector<std::string> Split(const std::string& line) {
    // Without '#', find returns npos, and substr then takes the whole line. "  Length double in #
    // mm" gives the three words Length, double and in.
    std::istringstream stream(line.substr(0, line.find('#')));
    return {std::istream_iterator<std::string>(stream), {}};
  }

  // Reads one line. Returns true when it was the last one.
  bool ReadLine(bool isIndented, const std::vector<std::string>& words) {
    if (isIndented) {
      ReadAttribute(words);
    } else if (words[0] == "uses" && words.size() == 2) {
      // The used catalog is loaded completely before the next line is read, so its types can serve
      // as supertypes from here on. Its own reason isn't passed on; the message only names the
      // catalog.
      ZORUnicodeString reason;
      if (Failed(ZORFeatureCatalog::Load(words[1], reason)))
        throw Damage{"it uses " + words[1] + ", which isn't loaded"};
    } else if (words[0] == "type") {
      ReadType(words);
    } else {
      if (words != std::vector<std::string>{"end"})
        throw Damage{"\"" + words[0] + "\" begins no line like this"};
      return true;
    }
    return false;
  }

  // type NAME [: SUPERTYPE] [asked] [startup]
  void ReadType(const std::vector<std::string>& words) {
    // The index of the first word not yet understood. In "type A : B startup" it goes from 4 to 5,
    // which is the number of words, so the line is complete. Words left over, a missing name, or
    // "startup" before "asked" make the two differ.
    std::size_t next = 2;
    const bool hasSupertype = words.size() > 3 && words[2] == ":";
    const ZORFeatureType* const supertype = hasSupertype ? Find(words[3]) : nullptr;
    if (hasSupertype && !supertype) throw Damage{"the supertype " + words[3] + " is unknown"};
    if (hasSupertype) next = 4;
    const auto acceptWord = [&](const char* word) {
      const bool isThere = next < words.size() && words[next] == word;
      next += isThere;
      return isThere;
    };
    const bool isAsked = acceptWord("asked"), hasStartup = acceptWord("startup");
    // Must come before words[1] is used: a line with nothing but "type" has no such word.
    if (words.size() != next) throw Damage{"the type isn't told as: type NAME : SUPERTYPE startup"};
    if (Find(words[1])) throw Damage{"the type " + words[1] + " exists already"};
    m_types.push_back({std::make_unique<ZORFeatureType>(words[1], supertype, m_catalog), hasStartup});
    if (isAsked) m_types.back().type->SetAsked();
    m_declared.clear();
  }

  // NAME KIND QUALITY, or NAME list of KIND QUALITY
  void ReadAttribute(const std::vector<std::string>& words) {
    if (m_types.empty()) throw Damage{"the attribute belongs to no type"};
    const bool isList = words.size() == 5 && words[1] == "list" && words[2] == "of";
    if (!isList && words.size() != 3) throw Damage{"the attribute isn't told as: NAME KIND QUALITY"};
    const auto kind = static_cast<TCKind>(ValueOf(Kinds, words[isList ? 3 : 1], "kind of attribute"));
    const ZORAttributeDeclaration attribute{
        ZORInternAttributeName(words[0]), isList ? tk_list : kind, isList ? kind : tk_none,
        static_cast<ZORAttrInOut>(ValueOf(Qualities, words.back(), "quality")),
        words[isList ? 3 : 1] == Foreign};
    if (!attribute.IsValid()) throw Damage{"there is no such attribute of kind " + words[isList ? 3 : 1]};
    // Only a repetition within the same type is caught here. An attribute that the supertype has,
    // too, passes and is left to Declare.
    if (!m_declared.insert(attribute.name).second)
      throw Damage{"the attribute " + words[0] + " stands there twice"};
    if (!m_types.back().type->Declare(attribute))
      throw Damage{"the supertype has " + words[0] + " with another kind"};
  }

  const ZORFeatureType* Find(const std::string& name) const {
    // The types of this catalog aren't entered yet, so the Reader's own list is searched first. A
    // supertype must therefore stand above the types that are made from it.
    const auto ownType =
        std::ranges::find(m_types, name, [](const Type& each) { return each.type->GetName(); });
    return ownType == m_types.end() ? ZORFeatureCatalog::FindType(name) : ownType->type.get();
  }

  std::string m_catalog;
  int m_line = 0;
  std::vector<Type> m_types;
  std::unordered_set<ZORAttributeName> m_declared;  // what the last type itself has declared so far
};

void EnterTypes(std::vector<Type> types) {
  for (Type& each : types) {
    const ZORFeatureType& type = *each.type;
    if (type.GetSupertype()) type.GetMetaClass()->SetSupertype(type.GetSupertype()->GetMetaClass());
    if (each.hasStartup) GetLoaded().startups[&type] = &GetLoaded().container.Make(type, type.GetName());
    GetLoaded().types.emplace(type.GetName(), &type);
    GetLoaded().made.push_back(std::move(each.type));
  }
}

// Takes the types out of the lookup and deletes their startups, but leaves the type objects in
// `made`. Without its entry in `catalogs`, the catalog is read afresh by the next Load, which
// makes new type objects.
void Unload(const std::string& catalog) {
  std::erase_if(GetLoaded().types, [&](const auto& entry) {
    const ZORFeatureType* const type = entry.second;
    if (type->GetCatalog() != catalog) return false;
    if (const auto startup = GetLoaded().startups.extract(type); !startup.empty()) startup.mapped()->Delete();
    type->GetMetaClass()->SetSupertype(nullptr);
    return true;
  });
  GetLoaded().catalogs.erase(catalog);
}

// Whether the name is a relative path in its plain form, without "./" or "../". By another name the same
// catalog would be read again. A name with a zero byte in it isn't plain, either: c_str() cuts it.
bool IsPlainPathBelow(const std::string& catalog) {
  // "a/../b" becomes "b" and so differs from the given name. "../b" stays as it is, which is why
  // the first part is compared with ".." as well.
  const std::filesystem::path plain = std::filesystem::path(catalog.c_str()).lexically_normal();
  return !plain.empty() && plain.is_relative() && *plain.begin() != ".." && plain.string() == catalog;
}

}  // namespace

ZORFeatureCatalog::Trial::Trial() : m_before(GetLoaded().order.size()) {}

// Keeps what was loaded up to now. Catalogs that are loaded between this call and the end of the
// Trial are still unloaded.
void ZORFeatureCatalog::Trial::Keep() { m_before = GetLoaded().order.size(); }

// Goes backwards, so that a catalog is unloaded before those that it uses. With 2 catalogs at the
// beginning and 5 now, the fifth, fourth and third go. The name is popped only after Unload, which
// still reads it.
ZORFeatureCatalog::Trial::~Trial() {
  for (std::vector<std::string>& order = GetLoaded().order; order.size() > m_before; order.pop_back())
    Unload(order.back());
}

HRESULT ZORFeatureCatalog::Load(const std::string& catalog, ZORUnicodeString& reason) {
  if (const auto entry = GetLoaded().catalogs.find(catalog); entry != GetLoaded().catalogs.end()) {
    if (!entry->second) reason = "The feature catalog " + catalog + " uses itself.";  // it is being read
    return entry->second ? S_OK : E_FAIL;
  }
  ZORUnicodeString path;
  std::ifstream file;
  // A name that isn't plain isn't even looked up. The file then stays closed, and the caller gets
  // the same result as for a missing one.
  if (IsPlainPathBelow(catalog) && ZORGetInstalledFilePath(catalog.c_str(), path) == 0)
    file.open(path.GetText());
  if (!file.is_open()) {
    reason = "The feature catalog " + catalog + " can't be opened.";
    return E_ACCESSDENIED;
  }
  Reader reader(catalog);
  // Entered before reading, so that a circle ends: if A uses B and B uses A, the inner Load of A
  // finds this false and fails, which makes B and then A fail, too.
  GetLoaded().catalogs[catalog] = false;
  try {
    EnterTypes(reader.Read(file));
  } catch (const Damage& damage) {
    // Nothing of this catalog was entered, as Read throws before EnterTypes begins. Removing the
    // mark lets a later Load try again. Catalogs that were loaded for it stay until a Trial
    // unloads them.
    GetLoaded().catalogs.erase(catalog);
    reason = path.GetText() + ":" + std::to_string(reader.GetLine()) + ": " + damage.reason + ".";
    ZORTrace(ZORTraceKind::Error, reason);
    return E_FAIL;
  }
  GetLoaded().catalogs[catalog] = true;
  GetLoaded().order.push_back(catalog);
  return S_OK;
}

const ZORFeatureType* ZORFeatureCatalog::FindType(const std::string& name) {
  const auto found = GetLoaded().types.find(name);
  return found == GetLoaded().types.end() ? nullptr : found->second;
}

ZORFeature* ZORFeatureCatalog::FindStartup(const ZORFeatureType& type) {
  const auto found = GetLoaded().startups.find(&type);
  return found == GetLoaded().startups.end() ? nullptr : found->second;
}

std::string ZORFeatureCatalog::DescribeKind(const ZORAttributeDeclaration& attribute) {
  const bool isList = attribute.kind == tk_list;
  const TCKind kind = isList ? attribute.elementKind : attribute.kind;
  const auto word = std::ranges::find(Kinds, static_cast<int>(kind), &Word::value);
  return (isList ? "list of " : "") + std::string(word->text);
}

std::string ZORFeatureCatalog::GetMessageCatalog(const ZORFeatureType& type) {
  // Cuts at the first dot: "ZORHost.feat" gives "ZORHostNLS". Without a dot, the whole name is
  // taken.
  return type.GetCatalog().substr(0, type.GetCatalog().find('.')) + "NLS";
}

ZORUnicodeString ZORFeatureCatalog::GetDisplayName(const ZORFeatureType& type) {
  const std::string texts = GetMessageCatalog(type);
  const std::string& name = type.GetName();
  return ZORMsgCatalog::BuildMessage(texts.c_str(), name.c_str(), nullptr, 0, name.c_str());
}
