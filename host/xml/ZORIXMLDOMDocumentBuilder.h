// Parses an XML file. If it refers to other files or to network addresses, these aren't read.
#pragma once

#include "ZORIDOMDocument.h"
#include "ZORISAXInputSource.h"
#include "ZORLists.h"

class ZORIXMLDOMDocumentBuilder : public ZORInterface<ZORIXMLDOMDocumentBuilder> {
 public:
  // The one option that is read: "ZORDoValidation", "true" or "false". `resolver` and `handler` are never
  // called. When the file is refused, the last error tells file, line and fault.
  virtual HRESULT Parse(const ZORISAXInputSource_var& source, const ZORListValZORUnicodeString& optionNames,
                        const ZORListValZORUnicodeString& optionValues, const ZORBaseUnknown_var& resolver,
                        const ZORBaseUnknown_var& handler, ZORIDOMDocument_var& document) = 0;
};
using ZORIXMLDOMDocumentBuilder_var = ZORHandle<ZORIXMLDOMDocumentBuilder>;

inline constexpr CLSID CLSID_XML4C_DOM = IID::OfName("XML4C_DOM");
inline constexpr CLSID CLSID_XML4C5_DOM =
    IID::OfName("XML4C5_DOM");  // the parser that checks against a schema; has ZORIXMLSchemaLoader

HRESULT CreateZORIXMLDOMDocumentBuilder(const CLSID& parser, ZORIXMLDOMDocumentBuilder_var& builder);
