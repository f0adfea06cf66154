// What one attribute of a feature holds: plain data, external objects, or references to features.
#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <variant>
#include <vector>

#include "ZORFeatureType.h"
#include "ZORHandle.h"

class ZORFeature;

// A reference from an attribute to a feature that it holds or points at. If the reference also names a slot
// of that feature, it is a link to the attribute in this slot: the owner's attribute then has the value of
// the linked attribute.
//
// Each reference stands in a chain of its target as long as it lives, so a feature always knows what refers
// to it. Links to its attributes have a chain of their own. So have references from the clipboard to a
// document, as nothing in the document depends on them.
class ZORReference {
 public:
  using Slot = ZORFeatureType::Slot;

  ZORReference(ZORFeature& owner, Slot slot, ZORFeature& target, Slot targetSlot = ZORFeatureType::NoSlot);
  ~ZORReference();
  ZORReference(const ZORReference&) = delete;
  ZORReference& operator=(const ZORReference&) = delete;

  ZORFeature& Owner() const { return m_owner; }
  Slot OwnerSlot() const { return m_slot; }
  ZORFeature& Target() const { return m_target; }
  Slot TargetSlot() const { return m_targetSlot; }
  bool IsAttributeLink() const { return m_targetSlot != ZORFeatureType::NoSlot; }
  // Follows the links from attribute to attribute, beginning with this one, and returns the last link. It
  // stops early at a link to an attribute of quality sp_OUT, which carries a result. The answer is remembered
  // until any link changes, as there may be many on the way.
  const ZORReference& LastLink() const;
  // To be called when an attribute with a link gets another quality.
  static void ForgetLastLinks() { ++s_linkChanges; }
  // The next reference in the same chain of the target, in the order in which they were made.
  const ZORReference* Next() const { return m_next; }

  struct Chain {
    ZORReference* first = nullptr;
    ZORReference* last = nullptr;
  };

 private:
  Chain& TargetChain() const;
  const ZORReference* NextLink() const;

  static inline std::uint64_t s_linkChanges = 1;
  ZORFeature& m_owner;
  ZORFeature& m_target;
  Slot m_slot : 31;
  Slot m_isRemembered : 1;  // the owner lies in the clipboard, the target elsewhere
  Slot m_targetSlot;
  ZORReference* m_previous = nullptr;
  ZORReference* m_next = nullptr;
  mutable const ZORReference* m_lastLink = nullptr;
  mutable std::uint64_t m_lastLinkFound = 0;  // s_linkChanges when m_lastLink was found
};

// Larger values are kept behind a pointer, so that the many attributes without value take little memory.
template <class T>
using ZORBox = std::unique_ptr<T>;
using ZORReferenceBox = ZORBox<ZORReference>;
using ZORReferenceList = std::vector<ZORReferenceBox>;

using ZORAttributeValue =
    std::variant<std::monostate,  // without value
                 unsigned char, int, double, ZORBox<std::string>, ZORBox<std::vector<unsigned char>>,
                 ZORBox<std::vector<int>>, ZORBox<std::vector<double>>, ZORBox<std::vector<std::string>>,
                 ZORReferenceBox, ZORBox<ZORReferenceList>,  // references to features
                 ZORBaseUnknown_var, ZORBox<std::vector<ZORBaseUnknown_var>>>;
