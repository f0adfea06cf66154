#include "ZORPathElement.h"

#include <algorithm>

#include "Answers.h"
#include "ZORMetaClass.h"

ZORMetaClass* ZORPathElement::MetaObject() {
  static ZORMetaClass* const metaObject =
      fct_RetrieveMetaObject("ZORPathElement", 1, ZORBaseUnknown::MetaObject(), nullptr, "ZORHost",
                             static_cast<int>(sizeof(ZORPathElement)));
  return metaObject;
}

ZORBaseUnknown* ZORPathElement::StandOn(std::size_t position) {
  m_above = position;
  m_below = position + 1;
  return m_elements[position];
}

ZORBaseUnknown* ZORPathElement::NextChildElement() {
  if (m_below < m_elements.size()) return StandOn(m_below);
  InitToLeafElement();
  return nullptr;
}

ZORBaseUnknown* ZORPathElement::NextFatherElement() {
  if (m_above > 0) return StandOn(m_above - 1);
  InitToTopElement();
  return nullptr;
}

HRESULT ZORPathElement::Search(const IID& iid, void** element) {
  *element = nullptr;
  for (std::size_t position = m_below; position < m_elements.size(); ++position) {
    if (Failed(m_elements[position]->QueryInterface(iid, element))) continue;
    StandOn(position);
    return S_OK;
  }
  return E_FAIL;
}

ZORBaseUnknown* ZORPathElement::SearchObject(const char* interfaceName) {
  for (std::size_t position = m_elements.size(); position-- > 0;) {
    if (Answers(m_elements[position], interfaceName)) return StandOn(position);
  }
  return nullptr;
}

template <class Matches>
ZORBaseUnknown* ZORPathElement::Find(Matches&& matches) {
  const auto found = std::ranges::find_if(m_elements, matches);
  return found == m_elements.end() ? nullptr : StandOn(static_cast<std::size_t>(found - m_elements.begin()));
}

ZORBaseUnknown* ZORPathElement::FindElement(const CLSID& classId) {
  return Find([&](const ZORBaseUnknown_var& element) {
    const ZORMetaClass* const metaObject = element->GetMetaObject();
    return metaObject && metaObject->GetClassId() == classId;
  });
}

ZORBaseUnknown* ZORPathElement::FindElement(ZORBaseUnknown* object) {
  return Find([&](const ZORBaseUnknown_var& element) { return element == object; });
}

void ZORPathElement::Insert(std::size_t position, ZORBaseUnknown* element) {
  const bool isAtTop = m_below == 0;
  const bool isAtLeaf = m_above == m_elements.size();
  m_elements.insert(m_elements.begin() + static_cast<std::ptrdiff_t>(position), element);
  // A cursor at an end stays there.
  if (isAtTop) return InitToTopElement();
  if (isAtLeaf) return InitToLeafElement();
  if (position <= m_above) ++m_above;
  if (position < m_below) ++m_below;
}

int ZORPathElement::AddFatherElement(ZORBaseUnknown* element, void*) {
  if (!element) return 0;
  Insert(0, element);
  return 1;
}

HRESULT ZORPathElement::AddChildElement(ZORBaseUnknown* element, ZORBaseUnknown* reference) {
  if (!element) return E_INVALIDARG;
  if (!reference) {
    Insert(m_elements.size(), element);
    return S_OK;
  }
  const auto place =
      std::ranges::find_if(m_elements, [&](const ZORBaseUnknown_var& each) { return each == reference; });
  if (place == m_elements.end()) return E_FAIL;
  Insert(static_cast<std::size_t>(place - m_elements.begin()) + 1, element);
  return S_OK;
}

void ZORPathElement::RemoveElement(ZORBaseUnknown* element) {
  const auto found =
      std::ranges::find_if(m_elements, [&](const ZORBaseUnknown_var& each) { return each == element; });
  if (found == m_elements.end()) return;
  const auto position = static_cast<std::size_t>(found - m_elements.begin());
  m_elements.erase(found);
  if (position < m_above) --m_above;
  if (position < m_below) --m_below;
}
