// Reads and writes the attributes of one feature. Reading an attribute that is missing or has no value gives
// 0, an empty text or null. Writing a missing one gives E_FAIL. Writing an attribute of quality sp_IN marks
// the feature and what depends on it as not up to date.
//
// Positions in a list count from 1. Position 0 reads the first element of a list, and writes a new one behind
// the last. An attribute that is no list has its value at position 0.
#pragma once

#include "ZORAttrInOut.h"
#include "ZORInterface.h"
#include "ZORLists.h"
#include "_SEQUENCE_octet.h"

class ZORISpecAttrAccess : public ZORInterface<ZORISpecAttrAccess> {
 public:
  virtual HRESULT GetAttrKey(const ZORUnicodeString& name, ZORISpecAttrKey*& key) = 0;
  // Appends the keys of the declared attributes in their order, then those of the added ones.
  virtual HRESULT ListAttrKeys(ZORListValZORISpecAttrKey_var& keys) = 0;
  virtual ZORBoolean HasAttribute(const ZORISpecAttrKey* key) = 0;
  virtual ZORBoolean IsValued(const ZORISpecAttrKey* key) = 0;
  virtual HRESULT UnsetValue(const ZORISpecAttrKey* key) = 0;
  virtual ZORAttrInOut GetQuality(const ZORISpecAttrKey* key) = 0;
  // Changes the quality on this feature only, and marks nothing.
  virtual HRESULT SetQuality(const ZORISpecAttrKey* key, ZORAttrInOut quality) = 0;

  virtual ZORBoolean GetBoolean(const ZORISpecAttrKey* key, int position = 0) = 0;
  virtual int GetInteger(const ZORISpecAttrKey* key, int position = 0) = 0;
  virtual double GetDouble(const ZORISpecAttrKey* key, int position = 0) = 0;
  virtual ZORUnicodeString GetString(const ZORISpecAttrKey* key, int position = 0) = 0;
  virtual HRESULT SetBoolean(const ZORISpecAttrKey* key, ZORBoolean value, int position = 0) = 0;
  virtual HRESULT SetInteger(const ZORISpecAttrKey* key, int value, int position = 0) = 0;
  virtual HRESULT SetDouble(const ZORISpecAttrKey* key, double value, int position = 0) = 0;
  virtual HRESULT SetString(const ZORISpecAttrKey* key, const ZORUnicodeString& value, int position = 0) = 0;

  // Reading appends the elements to `values`, but replaces what `octets` held. It returns S_FALSE when there
  // is no value. Writing replaces the list.
  virtual HRESULT GetListInteger(const ZORISpecAttrKey* key, ZORRawCollint& values) = 0;
  virtual HRESULT GetListDouble(const ZORISpecAttrKey* key, ZORListValdouble& values) = 0;
  virtual HRESULT GetListString(const ZORISpecAttrKey* key, ZORListValZORUnicodeString& values) = 0;
  virtual HRESULT SetListInteger(const ZORISpecAttrKey* key, const ZORRawCollint& values) = 0;
  virtual HRESULT SetListDouble(const ZORISpecAttrKey* key, const ZORListValdouble& values) = 0;
  virtual HRESULT SetListString(const ZORISpecAttrKey* key, const ZORListValZORUnicodeString& values) = 0;
  virtual HRESULT GetOctetSequence(const ZORISpecAttrKey* key, _SEQUENCE_octet& octets) = 0;
  virtual HRESULT SetOctetSequence(const ZORISpecAttrKey* key, const _SEQUENCE_octet& octets) = 0;

  // Reads or writes a feature that the attribute holds or points at.
  virtual HRESULT GetSpecObject(const ZORISpecAttrKey* key, int position, ZORISpecObject*& feature) = 0;
  virtual HRESULT SetSpecObject(const ZORISpecAttrKey* key, ZORISpecObject* feature, int position = 0) = 0;
  // Inserts the feature into a list at this position, or at the end of a shorter list. Position 0 gives
  // E_FAIL.
  virtual HRESULT InsertSpecObject(const ZORISpecAttrKey* key, ZORISpecObject* feature, int position) = 0;
  virtual HRESULT MoveSpecObject(const ZORISpecAttrKey* key, ZORISpecObject* feature, int position) = 0;
  virtual HRESULT RemoveSpecObject(const ZORISpecAttrKey* key, ZORISpecObject* feature) = 0;
  // Returns the position of the feature in a list, or 0.
  virtual int LocateSpecObject(const ZORISpecAttrKey* key, ZORISpecObject* feature) = 0;
  virtual int GetListSize(const ZORISpecAttrKey* key) = 0;
  // Returns a new list of the features that have this interface, or of all when it's null. The list is null
  // when the attribute has no value, or isn't a list of features.
  virtual HRESULT GetListSpecObject(const ZORISpecAttrKey* key, const char* interfaceName,
                                    ZORListValZORBaseUnknown_var*& list) = 0;

  // Lets the attribute follow an attribute of `owner`: from now on it has the value of that attribute.
  virtual HRESULT SetValuatingAttribute(const ZORISpecAttrKey* key, ZORISpecObject* owner,
                                        const ZORISpecAttrKey* ownerKey) = 0;
  // Returns the attribute that this one follows, and its owner. S_FALSE and null when it follows none.
  virtual HRESULT GetValuatingAttribute(const ZORISpecAttrKey* key, ZORISpecAttrKey*& ownerKey,
                                        ZORISpecObject*& owner) = 0;

  // Returns the object, which may be a feature of another document. With load option 0, that document is
  // opened if need be; with 2 it isn't. S_FALSE: the attribute has no object there. E_FAIL: the object is
  // gone, or its document isn't open.
  virtual HRESULT GetExternalObject(const ZORISpecAttrKey* key, int position, int loadOption,
                                    ZORBaseUnknown*& object) = 0;
  virtual HRESULT SetExternalObject(const ZORISpecAttrKey* key, ZORBaseUnknown* object, int position = 0) = 0;

  // Returns a new list. With a null key, it has the features that hold or point at this feature. A key names
  // an attribute A of this feature: then the list has the features with an attribute that follows A, and the
  // other features that refer to what A refers to.
  virtual HRESULT ListPointingFeatures(const ZORISpecAttrKey* key, const char* interfaceName,
                                       ZORListValZORBaseUnknown_var*& features) = 0;
};

using ZORISpecAttrAccess_var = ZORHandle<ZORISpecAttrAccess>;
