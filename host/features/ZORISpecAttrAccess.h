// All attributes of one feature. An attribute is absent, without value, or with value; reading one of the
// first two gives 0, an empty text or null, writing an absent one E_FAIL. Position 0 means the single value,
// list elements count from 1. A write to an attribute of quality sp_IN marks the feature and what depends on
// it as not up to date.
#pragma once

#include "ZORAttrInOut.h"
#include "ZORInterface.h"
#include "ZORLists.h"
#include "_SEQUENCE_octet.h"

class ZORISpecAttrAccess : public ZORInterface<ZORISpecAttrAccess> {
 public:
  virtual HRESULT GetAttrKey(const ZORUnicodeString& name, ZORISpecAttrKey*& key) = 0;
  // Appends the declared ones in their order, then the added ones.
  virtual HRESULT ListAttrKeys(ZORListValZORISpecAttrKey_var& keys) = 0;
  virtual ZORBoolean HasAttribute(const ZORISpecAttrKey* key) = 0;
  virtual ZORBoolean IsValued(const ZORISpecAttrKey* key) = 0;
  virtual HRESULT UnsetValue(const ZORISpecAttrKey* key) = 0;
  virtual ZORAttrInOut GetQuality(const ZORISpecAttrKey* key) = 0;
  // On this feature only; marks nothing.
  virtual HRESULT SetQuality(const ZORISpecAttrKey* key, ZORAttrInOut quality) = 0;

  virtual ZORBoolean GetBoolean(const ZORISpecAttrKey* key, int position = 0) = 0;
  virtual int GetInteger(const ZORISpecAttrKey* key, int position = 0) = 0;
  virtual double GetDouble(const ZORISpecAttrKey* key, int position = 0) = 0;
  virtual ZORUnicodeString GetString(const ZORISpecAttrKey* key, int position = 0) = 0;
  virtual HRESULT SetBoolean(const ZORISpecAttrKey* key, ZORBoolean value, int position = 0) = 0;
  virtual HRESULT SetInteger(const ZORISpecAttrKey* key, int value, int position = 0) = 0;
  virtual HRESULT SetDouble(const ZORISpecAttrKey* key, double value, int position = 0) = 0;
  virtual HRESULT SetString(const ZORISpecAttrKey* key, const ZORUnicodeString& value, int position = 0) = 0;

  // Reading appends the elements (but replaces octets), S_FALSE without value; writing replaces the list.
  virtual HRESULT GetListInteger(const ZORISpecAttrKey* key, ZORRawCollint& values) = 0;
  virtual HRESULT GetListDouble(const ZORISpecAttrKey* key, ZORListValdouble& values) = 0;
  virtual HRESULT GetListString(const ZORISpecAttrKey* key, ZORListValZORUnicodeString& values) = 0;
  virtual HRESULT SetListInteger(const ZORISpecAttrKey* key, const ZORRawCollint& values) = 0;
  virtual HRESULT SetListDouble(const ZORISpecAttrKey* key, const ZORListValdouble& values) = 0;
  virtual HRESULT SetListString(const ZORISpecAttrKey* key, const ZORListValZORUnicodeString& values) = 0;
  virtual HRESULT GetOctetSequence(const ZORISpecAttrKey* key, _SEQUENCE_octet& octets) = 0;
  virtual HRESULT SetOctetSequence(const ZORISpecAttrKey* key, const _SEQUENCE_octet& octets) = 0;

  // Features held or pointed at. Position 0 reads the first of a list, and writes at its end.
  virtual HRESULT GetSpecObject(const ZORISpecAttrKey* key, int position, ZORISpecObject*& feature) = 0;
  virtual HRESULT SetSpecObject(const ZORISpecAttrKey* key, ZORISpecObject* feature, int position = 0) = 0;
  virtual HRESULT InsertSpecObject(const ZORISpecAttrKey* key, ZORISpecObject* feature, int position) = 0;
  virtual HRESULT MoveSpecObject(const ZORISpecAttrKey* key, ZORISpecObject* feature, int position) = 0;
  virtual HRESULT RemoveSpecObject(const ZORISpecAttrKey* key, ZORISpecObject* feature) = 0;
  virtual int LocateSpecObject(const ZORISpecAttrKey* key, ZORISpecObject* feature) = 0;
  virtual int GetListSize(const ZORISpecAttrKey* key) = 0;
  // A new list of the features that answer the interface (null: all), null without value.
  virtual HRESULT GetListSpecObject(const ZORISpecAttrKey* key, const char* interfaceName,
                                    ZORListValZORBaseUnknown_var*& list) = 0;

  // Attribute link: the value is what the owner's attribute holds, now and later.
  virtual HRESULT SetValuatingAttribute(const ZORISpecAttrKey* key, ZORISpecObject* owner,
                                        const ZORISpecAttrKey* ownerKey) = 0;
  virtual HRESULT GetValuatingAttribute(const ZORISpecAttrKey* key, ZORISpecAttrKey*& ownerKey,
                                        ZORISpecObject*& owner) = 0;

  // Load option 0 may load another document, 2 may not.
  virtual HRESULT GetExternalObject(const ZORISpecAttrKey* key, int position, int loadOption,
                                    ZORBaseUnknown*& object) = 0;
  virtual HRESULT SetExternalObject(const ZORISpecAttrKey* key, ZORBaseUnknown* object, int position = 0) = 0;

  // A new list of the features that point at this attribute or at the feature in it; null key: at this
  // feature.
  virtual HRESULT ListPointingFeatures(const ZORISpecAttrKey* key, const char* interfaceName,
                                       ZORListValZORBaseUnknown_var*& features) = 0;
};

using ZORISpecAttrAccess_var = ZORHandle<ZORISpecAttrAccess>;
