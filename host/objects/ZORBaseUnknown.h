// Reference-counted root of all objects: features and their extensions, service objects, errors, bodies.
//
// An extension serves one feature (its implementation): it shares the feature's references and life, and
// asked for an interface it answers for the whole feature. A new object starts with one reference, its
// maker's.
#pragma once

#include "HResult.h"
#include "IID.h"

class ZORMetaClass;

enum class ZORComponentState { Living = 0, Unloaded = 1, Destroyed = 2 };

class ZORBaseUnknown {
 public:
  ZORBaseUnknown() = default;
  ZORBaseUnknown(const ZORBaseUnknown&) {}  // a copy is an object of its own: references stay where they are
  ZORBaseUnknown& operator=(const ZORBaseUnknown&) { return *this; }

  virtual HRESULT QueryInterface(const IID& iid, void** object);
  virtual unsigned long AddRef();
  virtual unsigned long Release();
  virtual HRESULT GetTypeInfoCount(unsigned int* count);
  virtual HRESULT GetTypeInfo(unsigned int index, unsigned long language, void** info);
  virtual HRESULT GetIDsOfNames(const IID& iid, const char** names, unsigned int count, int* ids);
  virtual HRESULT Invoke(int id, const IID& iid, void* arguments, void* result);
  virtual HRESULT QueryInterface(const char* className, void** object);
  virtual ~ZORBaseUnknown();
  virtual ZORMetaClass* GetMetaObject() const;
  virtual const char* IsA() const;
  virtual ZORBoolean IsAKindOf(const char* typeName) const;
  // The feature behind an interface or extension, borrowed; null for a plain object.
  virtual ZORBaseUnknown* GetImpl(int mode = 0) const;
  virtual void SetImpl(ZORBaseUnknown* implementation);
  // True once the feature was removed or its document closed.
  virtual ZORBoolean IsNull() const;
  virtual ZORBoolean IsEqual(const ZORBaseUnknown* other) const;
  virtual HRESULT ChangeComponentState(ZORComponentState from, ZORComponentState to, void* context);

  static ZORMetaClass* MetaObject();
  static const CLSID& ClassId() { return CLSID_ZORBaseUnknown; }
  static const char* ClassName() { return "ZORBaseUnknown"; }
  static ZORBaseUnknown* CreateItself() { return new ZORBaseUnknown; }

 private:
  friend class ZORBaseUnknown_WR;
  struct WeakLink;

  unsigned long m_references = 1;
  ZORBaseUnknown* m_implementation = nullptr;
  WeakLink* m_weakLink = nullptr;
};
