// Description of a class, an interface or a late type (the type of features), one for each name, never freed.
//
// Late types and classes form trees (supertype, base). A class extends one or more late types; what it
// implements on them stands in the interface dictionary (ZORFillDictionary.h), which the late types keep
// here.
#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "HResult.h"
#include "IID.h"

class ZORBaseUnknown;

// 1 plain class without feature type, 2 extension that may hold data, 3 forwarded extension, 4 extension
// without data, 8 interface.
using ENUMTypeOfClass = int;

class ZORMetaClass {
 public:
  using CreationFunction = ZORBaseUnknown* (*)(ZORBaseUnknown* object, ZORBaseUnknown* second);
  using Precondition = int (*)(ZORBaseUnknown* object, const IID& iid);

  // How an interface is answered on a late type.
  struct Entry {
    ZORMetaClass* implementation;
    ZORMetaClass* interface;
    CreationFunction create;
  };

  ~ZORMetaClass();
  ZORMetaClass(const ZORMetaClass&) = delete;
  ZORMetaClass& operator=(const ZORMetaClass&) = delete;

  const char* GetClassName() const;
  const CLSID& GetClassId() const;
  ENUMTypeOfClass GetTypeOfClass() const;
  const IID* GetInterfaceId() const;
  ZORBoolean IsAKindOf(const char* name) const;
  bool IsAKindOf(const ZORMetaClass* other) const;

  // Declares one more late type: its features answer through the class too.
  void SetExtensionOf(ZORMetaClass* lateType);

  // Late types: the type that this one derives from, told by the feature catalogs.
  void SetSupertype(ZORMetaClass* supertype);
  ZORMetaClass* GetSupertype() const;
  // The nearest entry along the supertypes; null when the type doesn't answer.
  const Entry* FindEntry(const IID& iid) const;

  // Asked each time before this class serves the interface; null: it always does.
  void SetPrecondition(const IID& iid, Precondition precondition);
  Precondition GetPrecondition(const IID& iid) const;

  // Enters an interface that this class implements on the late types that it extends, now or later.
  void Implement(ZORMetaClass* interface, CreationFunction create);

  static ZORMetaClass* MakeInterface(const IID& iid, std::string_view name, void* (*cast)(ZORBaseUnknown*));
  static void EnterInterface(const IID& iid, ZORMetaClass* interface);
  static const ZORMetaClass* FindInterface(const IID& iid);
  // The object's view as this interface, if its class derives from it; no reference is taken.
  void* CastToInterface(ZORBaseUnknown* object) const;

  // Classes that came too late, for the interface was already served on the same late type, or by a class of
  // the same name: faults of the libraries, which are traced, since the first to be loaded wins.
  static const std::vector<std::string>& DoubleEntries();

  // Changes whenever the dictionary grows: what was looked up before may be answered now.
  static unsigned int DictionaryStamp();

 private:
  friend ZORMetaClass* fct_RetrieveMetaObject(const char*, ENUMTypeOfClass, ZORMetaClass*, const char*,
                                              const char*, int);
  friend ZORMetaClass* fct_FindMetaObject(const char*);
  struct Data;

  explicit ZORMetaClass(std::string_view name);
  static ZORMetaClass* FindOrMake(std::string_view name);
  void Answer(const Entry& entry);

  std::unique_ptr<Data> m_data;
};

// Makes or finds the meta class of a name, as extension of the late type (null: of none).
ZORMetaClass* fct_RetrieveMetaObject(const char* className, ENUMTypeOfClass kind, ZORMetaClass* base,
                                     const char* lateType, const char* library, int instanceSize);
// Meta class of a late type; answers before any catalog or class has named the type.
ZORMetaClass* fct_FindMetaObject(const char* lateType);
// Existing meta class of that name, else null.
ZORMetaClass* QueryMetaObject(const char* className);

// Interface id registered under a name, and back; null when unknown.
const IID* ZORFindInterfaceId(const char* className);
const IID* QueryDicoIIDNameByName(const char* name);
const char* QueryDicoIIDNameByIID(const IID& iid);
