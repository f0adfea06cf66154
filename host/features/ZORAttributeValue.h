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

// A feature that an attribute holds or points at, or (with a slot of the target) a link: the value is what
// that attribute of the target holds. It hangs in the chains of its target as long as it lives, so that the
// inverse links are always those of the values. What the clipboard remembers of a document hangs in a chain
// of its own: nothing in the document depends on it.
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
  // Where a row of links ends that begins with this one: the last link, or one to an attribute that carries a
  // result, which is of interest by itself. It is remembered until any link changes, as rows may be long.
  const ZORReference& LastLink() const;
  // To be called when an attribute that has a link begins or ends to carry results.
  static void ForgetLastLinks() { ++s_linkChanges; }
  // The next one at the same target, in the order in which they were made.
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
  Slot m_isRemembered : 1;
  Slot m_targetSlot;
  ZORReference* m_previous = nullptr;
  ZORReference* m_next = nullptr;
  mutable const ZORReference* m_lastLink = nullptr;
  mutable std::uint64_t m_lastLinkFound = 0;  // after so many changes of links
};

// Boxed, so that the many attributes without value cost little.
template <class T>
using ZORBox = std::unique_ptr<T>;
using ZORReferenceBox = ZORBox<ZORReference>;
using ZORReferenceList = std::vector<ZORReferenceBox>;

using ZORAttributeValue =
    std::variant<std::monostate,  // without value
                 unsigned char, int, double, ZORBox<std::string>, ZORBox<std::vector<unsigned char>>,
                 ZORBox<std::vector<int>>, ZORBox<std::vector<double>>, ZORBox<std::vector<std::string>>,
                 ZORReferenceBox, ZORBox<ZORReferenceList>,  //
                 ZORBaseUnknown_var, ZORBox<std::vector<ZORBaseUnknown_var>>>;
