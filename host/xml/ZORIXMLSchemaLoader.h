// Answered by the validating parser.
#pragma once

#include "ZORISAXInputSource.h"
#include "ZORUnicodeString.h"

class ZORIXMLSchemaLoader : public ZORInterface<ZORIXMLSchemaLoader> {
 public:
  // The schema that the next parse checks against. It must be that of the namespace.
  virtual HRESULT LoadSchema(const ZORISAXInputSource_var& source, const ZORUnicodeString& nameSpace) = 0;
};
using ZORIXMLSchemaLoader_var = ZORHandle<ZORIXMLSchemaLoader>;
