// A selection: the chain of objects from the root down to the selected one (the leaf), with a cursor to walk
// it. Pointers that it answers carry no reference, except those of Clone and Search.
#pragma once

#include <vector>

#include "ZORHandle.h"

class ZORPathElement : public ZORBaseUnknown {
 public:
  ZORPathElement() = default;
  ZORPathElement(const ZORPathElement& path) = default;
  ZORPathElement* Clone() const { return new ZORPathElement(*this); }

  // Put the cursor above the root, or below the leaf. The first step then leads to the root or leaf itself.
  void InitToTopElement() { StandBetween(0); }
  void InitToLeafElement() { StandBetween(m_elements.size()); }
  // Step to the next element, towards the leaf or towards the root. Null behind the last one.
  ZORBaseUnknown* NextChildElement();
  ZORBaseUnknown* NextFatherElement();

  // The first element below the cursor that answers the interface. With a reference.
  HRESULT Search(const IID& iid, void** element);
  // The element nearest the leaf that answers the interface.
  ZORBaseUnknown* SearchObject(const char* interfaceName);
  // FindElement finds the first element of a class, or the element that is this very object. Like the
  // searches above, it moves the cursor to what it finds.
  ZORBaseUnknown* FindElement(const CLSID& classId);
  ZORBaseUnknown* FindElement(ZORBaseUnknown* object);

  // Adds an element above the root. Returns 0 when the element is refused.
  int AddFatherElement(ZORBaseUnknown* element, void* none = nullptr);
  // Adds an element below the reference; without one, below the leaf.
  HRESULT AddChildElement(ZORBaseUnknown* element, ZORBaseUnknown* reference);
  // Removes the element. When the cursor stands on it, the next step leads to its neighbour.
  void RemoveElement(ZORBaseUnknown* element);

  ZORMetaClass* GetMetaObject() const override { return MetaObject(); }
  static ZORMetaClass* MetaObject();

 private:
  // Puts the cursor between two elements: `m_above` and `m_below` are equal then. While the cursor stands on
  // an element, they differ by one.
  void StandBetween(std::size_t position) { m_above = m_below = position; }
  ZORBaseUnknown* StandOn(std::size_t position);
  template <class Matches>
  ZORBaseUnknown* Find(Matches&& matches);
  void Insert(std::size_t position, ZORBaseUnknown* element);

  std::vector<ZORBaseUnknown_var> m_elements;  // from the root to the leaf
  std::size_t m_above = 0;                     // how many elements are above the cursor
  std::size_t m_below = 0;                     // index of the first element below the cursor
};

using ZORPathElement_var = ZORHandle<ZORPathElement>;
