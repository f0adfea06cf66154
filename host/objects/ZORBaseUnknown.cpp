/*
 * Counts references, finds interfaces and supports weak references for the objects of the host. An
 * extension, tied to its object by SetImpl, passes counting and interface questions on to that
 * object, so one count serves both. Weak references share a link that hangs on the object. The
 * link outlives the object if readers remain, and the last reader deletes it.
 */
#include "ZORBaseUnknown.h"

#include <cstring>

#include "ZORBaseUnknown_WR.h"
#include "ZORMetaClass.h"

// Shared by all weak references to one object. It stays until the last of them is gone, even if the object is
// deleted earlier.
struct ZORBaseUnknown::WeakLink {
  // Becomes null in the destructor of the object, which is how the remaining readers learn that it
  // is gone.
  ZORBaseUnknown* object;
  unsigned long readers = 0;
};

// An extension leaves the answer to the object that it extends. Any other object has the interfaces that its
// class derives from.
HRESULT ZORBaseUnknown::QueryInterface(const IID& iid, void** object) {
  if (!object) return E_INVALIDARG;
  *object = nullptr;
  if (m_implementation) return m_implementation->QueryInterface(iid, object);
  if (iid == CLSID_ZORBaseUnknown) {
    *object = this;
  } else if (const ZORMetaClass* interface = ZORMetaClass::FindInterface(iid)) {
    *object = interface->CastToInterface(this);
  }
  if (!*object) return E_NOINTERFACE;
  // This reference belongs to the caller, who must release it.
  AddRef();
  return S_OK;
}

HRESULT ZORBaseUnknown::QueryInterface(const char* className, void** object) {
  if (!object) return E_INVALIDARG;
  *object = nullptr;
  const IID* iid = ZORFindInterfaceId(className);
  return iid ? QueryInterface(*iid, object) : E_NOINTERFACE;
}

unsigned long ZORBaseUnknown::AddRef() {
  return m_implementation ? m_implementation->AddRef() : ++m_references;
}

unsigned long ZORBaseUnknown::Release() {
  if (m_implementation) return m_implementation->Release();
  const unsigned long left = --m_references;
  if (left == 0) delete this;
  return left;
}

HRESULT ZORBaseUnknown::GetTypeInfoCount(unsigned int*) { return E_NOTIMPL; }
HRESULT ZORBaseUnknown::GetTypeInfo(unsigned int, unsigned long, void**) { return E_NOTIMPL; }
HRESULT ZORBaseUnknown::GetIDsOfNames(const IID&, const char**, unsigned int, int*) { return E_NOTIMPL; }
HRESULT ZORBaseUnknown::Invoke(int, const IID&, void*, void*) { return E_NOTIMPL; }

ZORBaseUnknown::~ZORBaseUnknown() {
  if (m_weakLink) m_weakLink->object = nullptr;
}

ZORMetaClass* ZORBaseUnknown::MetaObject() {
  static ZORMetaClass* const metaObject = fct_RetrieveMetaObject(ClassName(), 1, nullptr, nullptr, "host", 0);
  return metaObject;
}

ZORMetaClass* ZORBaseUnknown::GetMetaObject() const { return MetaObject(); }
const char* ZORBaseUnknown::IsA() const { return GetMetaObject()->GetClassName(); }
ZORBoolean ZORBaseUnknown::IsAKindOf(const char* typeName) const {
  return GetMetaObject()->IsAKindOf(typeName);
}
ZORBaseUnknown* ZORBaseUnknown::GetImpl(int) const { return m_implementation; }
void ZORBaseUnknown::SetImpl(ZORBaseUnknown* implementation) { m_implementation = implementation; }
ZORBoolean ZORBaseUnknown::IsNull() const { return m_implementation ? m_implementation->IsNull() : FALSE; }

// Each side is first replaced by the object behind it, if there is one. Two extensions of one
// feature are therefore equal, and so are an extension and its feature.
ZORBoolean ZORBaseUnknown::IsEqual(const ZORBaseUnknown* other) const {
  if (!other) return FALSE;
  const ZORBaseUnknown* mine = GetImpl();
  const ZORBaseUnknown* theirs = other->GetImpl();
  return (mine ? mine : this) == (theirs ? theirs : other);
}

HRESULT ZORBaseUnknown::ChangeComponentState(ZORComponentState, ZORComponentState, void*) { return S_OK; }

// The link hangs on the object behind an extension, so references made from a feature and from its
// extensions share one link and compare equal.
ZORBaseUnknown_WR::ZORBaseUnknown_WR(ZORBaseUnknown* object) {
  if (!object) return;
  ZORBaseUnknown* implementation = object->GetImpl();
  ZORBaseUnknown* target = implementation ? implementation : object;
  if (!target->m_weakLink) target->m_weakLink = new ZORBaseUnknown::WeakLink{target};
  m_link = target->m_weakLink;
  ++m_link->readers;
}

// Goes through Get, so a copy of a reference whose object is gone starts without a link.
ZORBaseUnknown_WR::ZORBaseUnknown_WR(const ZORBaseUnknown_WR& other) : ZORBaseUnknown_WR(other.Get()) {}

ZORBaseUnknown_WR& ZORBaseUnknown_WR::operator=(const ZORBaseUnknown_WR& other) {
  // The copy takes its link before the old one is given up, so self-assignment works. After the
  // swap, the destructor of the copy gives up the old link.
  ZORBaseUnknown_WR copy(other);
  std::swap(m_link, copy.m_link);
  return *this;
}

ZORBaseUnknown_WR::~ZORBaseUnknown_WR() {
  // With two readers, the first to go leaves 1 and stops here; the second reaches 0 and goes on to
  // delete the link.
  if (!m_link || --m_link->readers > 0) return;
  // A living object must forget the link first, or its destructor would write to deleted memory.
  if (m_link->object) m_link->object->m_weakLink = nullptr;
  delete m_link;
}

ZORBaseUnknown* ZORBaseUnknown_WR::Get() const {
  ZORBaseUnknown* object = m_link ? m_link->object : nullptr;
  // A removed feature can still be in memory, so the pointer alone is not enough: IsNull decides
  // too.
  return object && !object->IsNull() ? object : nullptr;
}
