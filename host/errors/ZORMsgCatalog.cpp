/*
 * Reads message files into tables of key and text, and answers lookups from them. LoadMsgCatalog
 * has to come before GetCatalogMsg, which otherwise gives an empty message; the static
 * BuildMessage does both and then fills in the parameters. The tables are shared by all
 * ZORMsgCatalog objects, which only point at them.
 */
#include "ZORMsgCatalog.h"

#include <cstdlib>
#include <fstream>
#include <optional>

#include "ZOREnvironment.h"
#include "ZORTrace.h"

namespace {

using Texts = ZORMsgCatalog::Texts;

// The text with the characters that "\n" and "\\" stand for; nothing when another character follows a
// backslash.
std::optional<std::string> Unescaped(std::string_view writtenText) {
  std::string text;
  for (std::size_t position = 0; position < writtenText.size(); ++position) {
    if (writtenText[position] != '\\') {
      text += writtenText[position];
      continue;
    }
    // A backslash at the end of the line yields the null character here, and is refused like any
    // other wrong escape.
    const char next = ++position < writtenText.size() ? writtenText[position] : '\0';
    if (next != 'n' && next != '\\') return std::nullopt;
    text += next == 'n' ? '\n' : '\\';
  }
  return text;
}

// Enters one line "key = text"; answers what is wrong with it, null when it is right.
const char* EnterLine(const std::string& line, Texts& texts) {
  if (line.empty() || line.front() == '#') return nullptr;
  // The first " = " separates, so the text may contain more of them: "k = a = b" gives the key "k"
  // and the text "a = b".
  const std::size_t sign = line.find(" = ");
  if (sign == std::string::npos) return "expected \"key = text\"";
  const std::string key = line.substr(0, sign);
  if (key.empty() || key.find(' ') != std::string::npos) return "a key is one word";
  const std::optional<std::string> text = Unescaped(std::string_view(line).substr(sign + 3));
  if (!text) return "after a backslash only \"n\" or another backslash may follow";
  if (text->empty()) return "the text is empty";
  // emplace leaves an existing entry alone, so a repeated key is reported instead of replacing the
  // first text.
  return texts.emplace(key, *text).second ? nullptr : "the key was there before";
}

std::unique_ptr<const Texts> ReadCatalog(const char* catalog) {
  ZORUnicodeString path;
  const std::string relativePath = std::string("messages/") + catalog + ".txt";
  if (ZORGetFilePathFromOfficialVariable("ZORInstallPath", relativePath.c_str(), path) != 0) return nullptr;

  auto texts = std::make_unique<Texts>();
  std::ifstream file(path.GetText());
  int number = 0;
  for (std::string line; std::getline(file, line);) {
    ++number;
    // getline may leave the carriage return of a Windows line end, which would become part of the
    // text.
    if (!line.empty() && line.back() == '\r') line.pop_back();
    if (const char* const fault = EnterLine(line, *texts)) {
      ZORTrace(ZORTraceKind::Error, path + ":" + std::to_string(number) + ": " + fault);
      return nullptr;
    }
  }
  // The loop also ends when reading fails. A file that couldn't be opened ends up here too, as it
  // never reaches its end.
  if (!file.eof()) {
    ZORTrace(ZORTraceKind::Error, path + ": can't be read to its end");
    return nullptr;
  }
  return texts;
}

// Each catalog is read once for each install path, found or not.
const Texts* FindCatalog(const char* catalog) {
  // Entries are never removed or replaced, so the pointers handed out stay valid while the map
  // grows.
  static std::unordered_map<std::string, std::unique_ptr<const Texts>> knownCatalogs;
  const char* const installPath = std::getenv("ZORInstallPath");
  // The line break keeps path and catalog apart: without it, "a" with "bc" and "ab" with "c" would
  // share an entry.
  const std::string name = std::string(installPath ? installPath : "") + '\n' + catalog;
  const auto found = knownCatalogs.find(name);
  return (found != knownCatalogs.end() ? found : knownCatalogs.emplace(name, ReadCatalog(catalog)).first)
      ->second.get();
}

}  // namespace

int ZORMsgCatalog::LoadMsgCatalog(const char* catalog, void*) {
  // A failed load also lets go of the catalog that was loaded before.
  m_texts = catalog ? FindCatalog(catalog) : nullptr;
  return m_texts ? 1 : 0;
}

ZORMsg ZORMsgCatalog::GetCatalogMsg(const char* key) {
  if (!m_texts || !key) return ZORMsg();
  const auto found = m_texts->find(key);
  return found == m_texts->end() ? ZORMsg() : ZORMsg(found->second);
}

ZORUnicodeString ZORMsgCatalog::BuildMessage(const ZORString& catalog, const ZORString& key,
                                             const ZORUnicodeString* parameters, int count,
                                             const char* defaultText) {
  ZORMsgCatalog texts;
  texts.LoadMsgCatalog(catalog);
  const ZORUnicodeString message = texts.GetCatalogMsg(key).BuildMessage(parameters, count);
  // The default text is returned as it stands, so a /p1 in it isn't replaced.
  return message.IsEmpty() ? ZORUnicodeString(defaultText) : message;
}
