// Remembers where an element stands, and the links of the element and of all that it holds. So a move that
// fails half-way can be taken back:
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
  // Puts the element back. If it wasn't among the ordered children of a father, it stays where it is. Answers
  // `failure`, whose error is still the last one.
  HRESULT TakeBack(HRESULT failure) const;

 private:
  struct Link {
    Attribute attribute;
    ZORListValZORISpecObject_var pointed;
    Attribute followed;  // the attribute that the value comes from
  };
  void KeepLinks(const ZORISpecObject_var& feature);
  static Link LinkIn(const Attribute& attribute);
  static void Restore(const Link& link);

  ZORISpecObject_var m_element, m_father;
  ZORISpecAttrKey_var m_children;
  int m_position = 0;
  std::vector<Link> m_links;
};
