// Gives the validating parser its schema.
#pragma once

#include "ZORISAXInputSource.h"
#include "ZORUnicodeString.h"

class ZORIXMLSchemaLoader : public ZORInterface<ZORIXMLSchemaLoader> {
 public:
  // The schema that the next parse checks against. It must be the schema of this namespace.
  virtual HRESULT LoadSchema(const ZORISAXInputSource_var& source, const ZORUnicodeString& nameSpace) = 0;
};
using ZORIXMLSchemaLoader_var = ZORHandle<ZORIXMLSchemaLoader>;
