// Reference-counted root of all objects: features and their extensions, service objects, errors, bodies.
//
// An extension adds interfaces to one feature, or to another object that libraries can extend (see
// ZORImplementation.h). It shares the reference count and lifetime of the extended object, and gives access
// to all interfaces of that object. Any new object that is no extension has one reference, which belongs to
// whoever made it.
#pragma once

#include "HResult.h"
#include "IID.h"

class ZORMetaClass;

enum class ZORComponentState { Living = 0, Unloaded = 1, Destroyed = 2 };

class ZORBaseUnknown {
 public:
  ZORBaseUnknown() = default;
  ZORBaseUnknown(const ZORBaseUnknown&) {}  // a copy has a reference count of its own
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
  // Returns the feature, or other ZORImplementation, behind an interface or extension. Null when there is
  // none. The caller doesn't release it.
  virtual ZORBaseUnknown* GetImpl(int mode = 0) const;
  virtual void SetImpl(ZORBaseUnknown* implementation);
  // TRUE once the feature was removed or its document closed.
  virtual ZORBoolean IsNull() const;
  virtual ZORBoolean IsEqual(const ZORBaseUnknown* other) const;
  // Called on the extensions of a feature when the feature was removed or its document closed. Override it to
  // let go of what the extension holds.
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
