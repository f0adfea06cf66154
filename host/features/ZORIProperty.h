// Named values hung on a feature; kept with the document and copied along.
#pragma once

#include "ZORInterface.h"
#include "_SEQUENCE_Property.h"

class ZORIProperty : public ZORInterface<ZORIProperty> {
 public:
  virtual ZORBoolean HasProperty(const ZORUnicodeString& name) = 0;
  // S_FALSE when there is no such property. Then the value stays as it was.
  virtual HRESULT GetProperty(const ZORUnicodeString& name, CORBAAny& value) = 0;
  virtual HRESULT SetProperty(const ZORUnicodeString& name, const CORBAAny& value) = 0;
  virtual HRESULT RemoveProperty(const ZORUnicodeString& name) = 0;
  virtual HRESULT GetAll(_SEQUENCE_Property& properties) = 0;
  virtual HRESULT SetAll(const _SEQUENCE_Property& properties) = 0;
};

using ZORIProperty_var = ZORHandle<ZORIProperty>;
