// Reads XML files with libxml2. There are a plain parser, one that checks files against a schema, and a
// factory that finds the files.
#include <libxml/parser.h>
#include <libxml/xmlschemas.h>

#include <filesystem>
#include <fstream>
#include <limits>
#include <sstream>

#include "ZOREnvironment.h"
#include "ZORIXMLDOMDocumentBuilder.h"
#include "ZORIXMLSAX2Factory.h"
#include "ZORIXMLSchemaLoader.h"
#include "ZORMbiErrorServices.h"
#include "ZORMbiInputError.h"
#include "ZORXMLDocument.h"

namespace {

template <class T, auto Free>
struct FreedBy {
  void operator()(T* object) const { Free(object); }
};
template <class T, auto Free>
using Owned = std::unique_ptr<T, FreedBy<T, Free>>;

constexpr auto FreeText = [](xmlChar* text) { xmlFree(text); };
using Document = Owned<xmlDoc, xmlFreeDoc>;
using Schema = Owned<xmlSchema, xmlSchemaFree>;

class Source : public ZORISAXInputSource {
 public:
  explicit Source(const ZORUnicodeString& path) : m_path(path) {}
  const ZORUnicodeString& GetPath() const { return m_path; }

 private:
  ZORUnicodeString m_path;
};

class Factory : public ZORIXMLSAX2Factory {
 public:
  HRESULT CreateInputSource(const ZORUnicodeString& file, const char* folder,
                            ZORISAXInputSource_var& source) override {
    source = nullptr;
    // A whole path stays as it is, whatever the folder.
    const std::filesystem::path path = std::filesystem::path(folder ? folder : "") / file.GetText();
    ZORUnicodeString found;
    if (ZORGetFilePathFromOfficialVariable("ZORInstallPath", path.c_str(), found) != 0) return E_FAIL;
    source = ZORISAXInputSource_var::Adopt(new Source(found));
    return S_OK;
  }
};

// What is wrong with a file, as the user is told.
struct Fault {
  std::string text;
  int line = 0;

  void Note(const xmlError* error) {
    if (!error || !error->message || !text.empty()) return;
    text = error->message;
    text.erase(text.find_last_not_of(" \n") + 1);
    line = error->line;
  }
  // Receives the errors that libxml2 reports. In some of its releases `error` is const, in others not.
  static constexpr auto Listener = [](void* fault, auto* error) { static_cast<Fault*>(fault)->Note(error); };
};

HRESULT ReturnFileError(const ZORUnicodeString& path, const Fault& fault) {
  auto* const error = new ZORMbiInputError("ZORMbiERR_0201", "HostErrors");
  error->Setup(__FILE__, __LINE__);
  error->SetNLSParameters(3, path, ZORUnicodeString(std::to_string(fault.line)),
                          ZORUnicodeString(fault.text));
  return ZORMbiErrorServices::ReturnError(__FILE__, __LINE__, error);
}

// Keeps the parser from reading anything else that a document or schema names. This holds for the whole
// process.
void ForbidOtherFiles() {
  static const bool isForbidden = [] {
    xmlInitParser();
    xmlSetExternalEntityLoader(
        [](const char*, const char*, xmlParserCtxt*) -> xmlParserInput* { return nullptr; });
    return true;
  }();
  static_cast<void>(isForbidden);
}

Document ReadDocument(const ZORUnicodeString& path, Fault& fault) {
  ForbidOtherFiles();
  std::ostringstream content;
  content << std::ifstream(path.GetText(), std::ios::binary).rdbuf();
  const std::string text = content.str();
  const Owned<xmlParserCtxt, xmlFreeParserCtxt> parser(xmlNewParserCtxt());
  if (!parser || text.size() > std::numeric_limits<int>::max()) return nullptr;
  Document document(xmlCtxtReadMemory(parser.get(), text.data(), static_cast<int>(text.size()),
                                      path.ConvertToChar(), nullptr,
                                      XML_PARSE_NONET | XML_PARSE_NOERROR | XML_PARSE_NOWARNING));
  if (!document) fault.Note(xmlCtxtGetLastError(parser.get()));
  return document;
}

bool IsOptionOn(const char* option, const ZORListValZORUnicodeString& names,
                const ZORListValZORUnicodeString& values) {
  // An option that is missing has the position 0, where a list has nothing.
  return values[names.Locate(option)] == "true";
}

class Parser : public ZORIXMLDOMDocumentBuilder {
 public:
  HRESULT Parse(const ZORISAXInputSource_var& source, const ZORListValZORUnicodeString& optionNames,
                const ZORListValZORUnicodeString& optionValues, const ZORBaseUnknown_var&,
                const ZORBaseUnknown_var&, ZORIDOMDocument_var& document) override {
    document = nullptr;
    const auto* const file = dynamic_cast<const Source*>(source.Get());
    if (!file) return E_INVALIDARG;
    Fault fault;
    Document parsedDocument = ReadDocument(file->GetPath(), fault);
    const bool isToValidate = IsOptionOn("ZORDoValidation", optionNames, optionValues);
    if (!parsedDocument || (isToValidate && !IsValid(*parsedDocument, fault)))
      return ReturnFileError(file->GetPath(), fault);
    document = ZORIDOMDocument_var::Adopt(new ZORXMLDocument(parsedDocument.release()));
    return S_OK;
  }

 protected:
  virtual bool IsValid(xmlDoc&, Fault&) { return true; }
};

class ValidatingParser : public Parser, public ZORIXMLSchemaLoader {
 public:
  HRESULT LoadSchema(const ZORISAXInputSource_var& source, const ZORUnicodeString& nameSpace) override {
    m_schema = nullptr;
    const auto* const file = dynamic_cast<const Source*>(source.Get());
    if (!file) return E_INVALIDARG;
    Fault fault;
    m_schemaFile = ReadDocument(file->GetPath(), fault);
    if (m_schemaFile) m_schema = MakeSchema(*m_schemaFile, fault);
    if (m_schema && !IsSchemaOf(nameSpace)) {
      m_schema = nullptr;
      fault.text = "the schema isn't that of " + nameSpace.GetText();
    }
    return m_schema ? S_OK : ReturnFileError(file->GetPath(), fault);
  }

 private:
  static Schema MakeSchema(xmlDoc& file, Fault& fault) {
    const Owned<xmlSchemaParserCtxt, xmlSchemaFreeParserCtxt> parser(xmlSchemaNewDocParserCtxt(&file));
    if (!parser) return nullptr;
    xmlSchemaSetParserStructuredErrors(parser.get(), Fault::Listener, &fault);
    return Schema(xmlSchemaParse(parser.get()));
  }

  bool IsSchemaOf(const ZORUnicodeString& nameSpace) const {
    xmlNode* const root = xmlDocGetRootElement(m_schemaFile.get());
    const Owned<xmlChar, FreeText> target(xmlGetNoNsProp(root, BAD_CAST "targetNamespace"));
    return nameSpace == ZORUnicodeString(reinterpret_cast<const char*>(target.get()));
  }

  bool IsValid(xmlDoc& document, Fault& fault) override {
    if (!m_schema) return true;
    const Owned<xmlSchemaValidCtxt, xmlSchemaFreeValidCtxt> check(xmlSchemaNewValidCtxt(m_schema.get()));
    if (!check) return false;
    xmlSchemaSetValidStructuredErrors(check.get(), Fault::Listener, &fault);
    return xmlSchemaValidateDoc(check.get(), &document) == 0;
  }

  Document m_schemaFile;  // kept, since m_schema points into it
  Schema m_schema;
};

}  // namespace

HRESULT CreateZORIXMLDOMDocumentBuilder(const CLSID& parser, ZORIXMLDOMDocumentBuilder_var& builder) {
  builder = nullptr;
  if (parser == CLSID_XML4C_DOM) builder = ZORIXMLDOMDocumentBuilder_var::Adopt(new Parser);
  if (parser == CLSID_XML4C5_DOM) builder = ZORIXMLDOMDocumentBuilder_var::Adopt(new ValidatingParser);
  return builder ? S_OK : E_FAIL;
}

HRESULT CreateZORIXMLSAX2Factory(const CLSID& parser, ZORIXMLSAX2Factory_var& factory) {
  factory = nullptr;
  if (parser == CLSID_XML4C_SAX || parser == CLSID_XML4C5_SAX) {
    factory = ZORIXMLSAX2Factory_var::Adopt(new Factory);
  }
  return factory ? S_OK : E_FAIL;
}
