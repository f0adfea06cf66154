// Describes a class, an interface or a late type. A late type is the type of a feature, or of another object
// that libraries can extend. There is one description for each name, and it is never freed.
//
// An extension class adds interfaces to one or more late types. Which class serves an interface on a late
// type stands in the interface dictionary (see ZORFillDictionary.h). Each late type keeps its own entries.
// Derived types use them, too, unless they have an entry of their own.
#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "HResult.h"
#include "IID.h"

class ZORBaseUnknown;

// The kinds of what a ZORMetaClass describes. 0: a late type. 1: a plain class, whose objects belong to no
// feature. 2, 3, 4: an extension class; this host treats the three alike. 8: an interface.
using ENUMTypeOfClass = int;

class ZORMetaClass {
 public:
  using CreationFunction = ZORBaseUnknown* (*)(ZORBaseUnknown* object, ZORBaseUnknown* second);
  using Precondition = int (*)(ZORBaseUnknown* object, const IID& iid);

  // Tells which class serves an interface on a late type, and what makes its instance.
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

  // Lets the class extend one more late type.
  void SetExtensionOf(ZORMetaClass* lateType);

  // The type or class that this one derives from, or null.
  void SetSupertype(ZORMetaClass* supertype);
  ZORMetaClass* GetSupertype() const;
  // Returns the entry of this late type for the interface, or that of its nearest supertype that has one, or
  // null.
  const Entry* FindEntry(const IID& iid) const;

  // Sets a function that decides, each time the interface is asked for, whether this class serves it on the
  // object in question. Without such a function, the class serves it.
  void SetPrecondition(const IID& iid, Precondition precondition);
  Precondition GetPrecondition(const IID& iid) const;

  // Registers that this class implements the interface. That holds for all late types that the class extends,
  // also for those that it comes to extend later.
  void Implement(ZORMetaClass* interface, CreationFunction create);

  static ZORMetaClass* MakeInterface(const IID& iid, std::string_view name, void* (*cast)(ZORBaseUnknown*));
  static void EnterInterface(const IID& iid, ZORMetaClass* interface);
  static const ZORMetaClass* FindInterface(const IID& iid);
  // Returns the object as a pointer to this interface, or null if its class doesn't derive from it. The
  // caller doesn't release it.
  void* CastToInterface(ZORBaseUnknown* object) const;

  // Tells which classes are never called for an interface on a late type, because an earlier class serves it
  // there. The earlier one may have the same name, and lie in another library. These are faults of the
  // libraries, which are traced, too.
  static const std::vector<std::string>& DoubleEntries();

  // A number that grows whenever FindEntry may find something else than before: what was found must then be
  // looked up again.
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

// Returns the meta class of that name, and makes it if there is none. It extends the late type, unless that
// is null.
ZORMetaClass* fct_RetrieveMetaObject(const char* className, ENUMTypeOfClass kind, ZORMetaClass* base,
                                     const char* lateType, const char* library, int instanceSize);
// Returns the meta class of a late type, and makes it if no catalog or class has named the type yet.
ZORMetaClass* fct_FindMetaObject(const char* lateType);
// Returns the meta class of that name, or null if there is none.
ZORMetaClass* QueryMetaObject(const char* className);

// Finds the id of an interface by its name, or null. Both functions do the same.
const IID* ZORFindInterfaceId(const char* className);
const IID* QueryDicoIIDNameByName(const char* name);
// Finds the name of an interface by its id, or null.
const char* QueryDicoIIDNameByIID(const IID& iid);
