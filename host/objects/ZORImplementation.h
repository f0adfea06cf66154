// Base of the objects that libraries can extend with interfaces, such as features, documents and the session.
// Such an object has the interfaces that the dictionary holds for its type, and those that its own class
// derives from.
//
// The object owns the instances of the extension classes. Each is made when one of its interfaces is first
// asked for, lives as long as the object, and shares its reference count.
#pragma once

#include <vector>

#include "ZORBaseUnknown.h"
#include "ZORMetaClass.h"

class ZORImplementation : public virtual ZORBaseUnknown {
 public:
  explicit ZORImplementation(ZORMetaClass* lateType);
  ~ZORImplementation() override;

  using ZORBaseUnknown::QueryInterface;
  HRESULT QueryInterface(const IID& iid, void** object) override;
  ZORMetaClass* GetMetaObject() const override { return m_lateType; }
  const char* IsA() const override { return m_lateType->GetClassName(); }
  ZORBoolean IsAKindOf(const char* typeName) const override { return m_lateType->IsAKindOf(typeName); }
  ZORBaseUnknown* GetImpl(int mode = 0) const override;
  void SetImpl(ZORBaseUnknown*) override {}
  ZORBoolean IsNull() const override { return FALSE; }
  // Passes the change on to all extensions that were made so far.
  HRESULT ChangeComponentState(ZORComponentState from, ZORComponentState to, void* context) override;

  // Returns the object's instance of the extension class, and makes it if there is none yet. Adds a
  // reference.
  ZORBaseUnknown* Extend(ZORMetaClass* extension, ZORBaseUnknown* (*createItself)());
  // Returns the existing instance that serves the interface, with a reference added, or null.
  ZORBaseUnknown* FindExtension(const IID& iid);

 private:
  // An interface that was asked for, and the object's pointer for it: null when the object doesn't have it.
  struct View {
    IID iid;
    void* view = nullptr;
  };
  struct Instance {
    const ZORMetaClass* extension;
    ZORBaseUnknown* object;
  };

  View* Known(const IID& iid);
  void Remember(const IID& iid, void* view);
  void* Ask(const IID& iid);

  ZORMetaClass* m_lateType;
  // A hash table: each view stands at the place that the low bits of its id tell, or the next free one.
  std::vector<View> m_views;
  std::size_t m_viewCount = 0;
  unsigned int m_viewStamp = 0;  // ZORMetaClass::DictionaryStamp when the views were found
  std::vector<Instance> m_instances;
};
