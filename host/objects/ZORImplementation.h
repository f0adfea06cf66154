// Object of a late type that classes extend: features, the session, selections. It answers the interfaces
// that the dictionary has for its type, and those that its own class derives from.
//
// The extension instances belong to it: each is made when first asked for, lives as long as the object and
// shares its references. So an instance without data, for which one for each query would do, is reused as
// well.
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
  // Tells all living extensions.
  HRESULT ChangeComponentState(ZORComponentState from, ZORComponentState to, void* context) override;

  // Instance of this class on the object, made when there is none yet; with one reference.
  ZORBaseUnknown* Extend(ZORMetaClass* extension, ZORBaseUnknown* (*createItself)());
  // Instance that already serves the interface, with one reference; else null.
  ZORBaseUnknown* FindExtension(const IID& iid);

 private:
  // Interfaces asked so far, in an open-addressed table; a null view: not answered.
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
  std::vector<View> m_views;
  std::size_t m_viewCount = 0;
  unsigned int m_viewStamp = 0;
  std::vector<Instance> m_instances;
};
