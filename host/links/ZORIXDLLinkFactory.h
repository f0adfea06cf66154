// Makes link inputs to sources in other documents. The container that holds the link inputs has this
// interface.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORIXDLLinkFactory : public ZORInterface<ZORIXDLLinkFactory> {
 public:
  // Makes a link input from the document of the source and the source itself, up to date with it.
  virtual HRESULT CreateLinkInput(const ZORListValZORBaseUnknown_var& documentAndObject,
                                  const ZORUnicodeString& linkType, const ZORUnicodeString& role,
                                  ZORBaseUnknown*& input) = 0;
  // Deletes the link input. Refused as long as a feature uses it.
  virtual HRESULT DeleteLinkInput(ZORISpecObject* input) = 0;
};
using ZORIXDLLinkFactory_var = ZORHandle<ZORIXDLLinkFactory>;
