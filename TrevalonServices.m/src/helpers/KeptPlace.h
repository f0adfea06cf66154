// Where an element stands, and what it and all that it holds point at. A move that fails half-way is taken
// back with it:
//
//   const KeptPlace oldPlace(element);
//   ...
//   return oldPlace.TakeBack(refused);
#pragma once

#include <vector>

#include "Attribute.h"

class KeptPlace {
 public:
  explicit KeptPlace(const ZORISpecObject_var& element);
  // Whatever the element answers to that. What had no place stays where it is. Gives the failure back, whose
  // error is still the last one.
  HRESULT TakeBack(HRESULT failure) const;

 private:
  struct Link {
    Attribute attribute;
    ZORListValZORISpecObject_var pointed;
    Attribute followed;  // by the value
  };
  void KeepLinks(const ZORISpecObject_var& feature);
  static Link LinkIn(const Attribute& attribute);
  static void Restore(const Link& link);

  ZORISpecObject_var m_element, m_father;
  ZORISpecAttrKey_var m_children;
  int m_position = 0;
  std::vector<Link> m_links;
};
