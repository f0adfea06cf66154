// Finds the files that the XML parser reads.
#pragma once

#include "ZORISAXInputSource.h"
#include "ZORUnicodeString.h"

class ZORIXMLSAX2Factory : public ZORInterface<ZORIXMLSAX2Factory> {
 public:
  // A file of a resource folder of the installation, or one given by its whole path. Fails when it is
  // missing.
  virtual HRESULT CreateInputSource(const ZORUnicodeString& file, const char* folder,
                                    ZORISAXInputSource_var& source) = 0;
};
using ZORIXMLSAX2Factory_var = ZORHandle<ZORIXMLSAX2Factory>;

inline constexpr CLSID CLSID_XML4C_SAX = IID::OfName("XML4C_SAX");
inline constexpr CLSID CLSID_XML4C5_SAX = IID::OfName("XML4C5_SAX");  // for the validating parser

HRESULT CreateZORIXMLSAX2Factory(const CLSID& parser, ZORIXMLSAX2Factory_var& factory);
