#include "ZORImplementation.h"

#include <algorithm>

ZORImplementation::ZORImplementation(ZORMetaClass* lateType) : m_lateType(lateType) {}

ZORImplementation::~ZORImplementation() {
  for (const Instance& instance : m_instances) delete instance.object;
}

ZORBaseUnknown* ZORImplementation::GetImpl(int) const { return const_cast<ZORImplementation*>(this); }

HRESULT ZORImplementation::QueryInterface(const IID& iid, void** object) {
  if (!object) return E_INVALIDARG;
  if (const View* knownView = Known(iid)) {
    *object = knownView->view;
    if (*object) AddRef();
  } else {
    *object = Ask(iid);
  }
  return *object ? S_OK : E_NOINTERFACE;
}

// Finds the object's pointer for an interface, and adds a reference. The pointer is remembered, except where
// the next question may have another answer: a precondition depends on the object's state, and a plain class
// makes a new, independent object each time.
void* ZORImplementation::Ask(const IID& iid) {
  const ZORMetaClass* interface = ZORMetaClass::FindInterface(iid);
  const ZORMetaClass::Entry* entry = interface ? m_lateType->FindEntry(iid) : nullptr;
  if (!entry) {
    void* const ownView = iid == CLSID_ZORBaseUnknown ? static_cast<ZORBaseUnknown*>(this)
                          : interface                 ? interface->CastToInterface(this)
                                                      : nullptr;
    Remember(iid, ownView);
    if (ownView) AddRef();
    return ownView;
  }
  const auto precondition = entry->implementation->GetPrecondition(iid);
  if (precondition && !precondition(this, iid)) return nullptr;
  ZORBaseUnknown* const extension = entry->create(this, nullptr);
  if (!extension) return nullptr;
  void* const view = interface->CastToInterface(extension);
  if (!view) extension->Release();
  if (!precondition && extension->GetImpl() == this) Remember(iid, view);
  return view;
}

// Returns what is remembered for the interface, or null. First forgets all that was remembered before the
// last change of the dictionary.
ZORImplementation::View* ZORImplementation::Known(const IID& iid) {
  if (m_viewStamp != ZORMetaClass::DictionaryStamp()) {
    m_viewStamp = ZORMetaClass::DictionaryStamp();
    m_views.clear();
    m_viewCount = 0;
  }
  if (m_views.empty()) return nullptr;
  const std::size_t mask = m_views.size() - 1;
  for (std::size_t i = iid.low & mask; m_views[i].iid != IID{}; i = (i + 1) & mask) {
    if (m_views[i].iid == iid) return &m_views[i];
  }
  return nullptr;
}

void ZORImplementation::Remember(const IID& iid, void* view) {
  if (Known(iid)) return;
  // The table stays half empty, so that each search soon ends.
  if (2 * (m_viewCount + 1) > m_views.size()) {
    std::vector<View> oldViews(std::max<std::size_t>(8, 2 * m_views.size()));
    oldViews.swap(m_views);
    m_viewCount = 0;
    for (const View& each : oldViews) {
      if (each.iid != IID{}) Remember(each.iid, each.view);
    }
  }
  const std::size_t mask = m_views.size() - 1;
  std::size_t i = iid.low & mask;
  while (m_views[i].iid != IID{}) i = (i + 1) & mask;
  m_views[i] = {iid, view};
  ++m_viewCount;
}

ZORBaseUnknown* ZORImplementation::Extend(ZORMetaClass* extension, ZORBaseUnknown* (*createItself)()) {
  const auto instance = std::ranges::find(m_instances, extension, &Instance::extension);
  ZORBaseUnknown* object = instance == m_instances.end() ? nullptr : instance->object;
  if (!object) {
    object = createItself();
    if (!object) return nullptr;
    object->SetImpl(this);
    m_instances.push_back({extension, object});
  }
  object->AddRef();
  return object;
}

ZORBaseUnknown* ZORImplementation::FindExtension(const IID& iid) {
  const ZORMetaClass::Entry* entry = m_lateType->FindEntry(iid);
  if (!entry) return nullptr;
  const auto instance = std::ranges::find(m_instances, entry->implementation, &Instance::extension);
  if (instance == m_instances.end()) return nullptr;
  instance->object->AddRef();
  return instance->object;
}

HRESULT ZORImplementation::ChangeComponentState(ZORComponentState from, ZORComponentState to, void* context) {
  // The loop goes by index, as an extension may ask for others, which are then added to the list.
  for (std::size_t i = 0; i < m_instances.size(); ++i)
    m_instances[i].object->ChangeComponentState(from, to, context);
  return S_OK;
}
