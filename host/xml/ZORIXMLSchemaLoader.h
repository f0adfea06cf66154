// Gives the validating parser its schema.
#pragma once

#include "ZORISAXInputSource.h"
#include "ZORUnicodeString.h"

class ZORIXMLSchemaLoader : public ZORInterface<ZORIXMLSchemaLoader> {
 public:
  // Loads the schema for files that are parsed with the option "ZORDoValidation". Fails unless it is the
  // schema of this namespace.
  virtual HRESULT LoadSchema(const ZORISAXInputSource_var& source, const ZORUnicodeString& nameSpace) = 0;
};
using ZORIXMLSchemaLoader_var = ZORHandle<ZORIXMLSchemaLoader>;
