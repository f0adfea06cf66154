// Plain data that tell what each body of a document must look like. The random walk of DocumentWalkTest.cpp
// keeps them with each file, and takes them up again when it opens the file.
#pragma once

#include <algorithm>
#include <bitset>
#include <map>
#include <memory>
#include <set>
#include <string>

#include "DesignedPart.h"

namespace plain {

// Solids are rods: cells of 10 x 10 x 10 above each other.
using Cells = std::bitset<64>;

struct Share {
  Cells added, removed;

  void operator|=(const Share& other) {
    added |= other.added;
    removed |= other.removed;
  }
  Share Lifted(int by) const { return {Lift(added, by), Lift(removed, by)}; }

 private:
  static Cells Lift(const Cells& cells, int by) {
    return by < 0 ? cells >> static_cast<std::size_t>(-by) : cells << static_cast<std::size_t>(by);
  }
};

struct Item {
  enum Kind { Body, Set, Block, Modifier, Import } kind;
  int father = 0;            // the body or set around it; 0 for a body
  unsigned int feature = 0;  // its number in the document
  Share share = {};          // for an import: what it took last
  bool isActive = true;
  int modified = 0;          // for a modifier: the block that it modifies
  int source = 0;            // for an import: its source; 0 when it has no link
  std::string file = {};     // the source's file; empty when it is this document's own
  std::string standIn = {};  // the other version that was used last while the source's file was lost
  bool isFrozen = false;     // for an import: whether it has stopped following its source
  bool isPlaced = false;     // whether the assembly tells where the import stands
  int height = 0;            // by how many cells the import is lifted from its source

  bool IsPlace() const { return kind == Body || kind == Set; }
};

// The items of a document, by keys that are never given again.
class Content : public std::map<int, Item> {
 public:
  bool IsIn(int key, int place) const {
    while (key && key != place) key = at(key).father;
    return key == place;
  }
  // The first body is made before all else, so it has the lowest key.
  bool IsInFirstBody(int key) const { return IsIn(key, begin()->first); }
  // Whether a modifier in the place modifies the element. With 0 as the place, any modifier counts.
  bool IsModifiedIn(int place, int key) const {
    return std::ranges::any_of(
        *this, [&](const auto& each) { return each.second.modified == key && IsIn(each.first, place); });
  }
  Share ShareOf(int key) const {
    const Item& item = at(key);
    if (!item.isActive) return {};
    if (!item.IsPlace()) return item.share;
    Share share;
    for (const auto& [inner, each] : *this) {
      if (!each.IsPlace() && IsIn(inner, key) && !IsModifiedIn(key, inner)) share |= ShareOf(inner);
    }
    return share;
  }
};

struct File {
  int design;                   // the same for all versions of a document
  std::set<std::string> names;  // all names that it has had
  Content content;
};

struct Document : File {
  std::string file;
  std::unique_ptr<DesignedPart> part;

  ZORISpecObject_var Feature(int key) const {
    return ZORSpecGetObjectDocument(part->GetPart())->FindFeature(content.at(key).feature);
  }
};

// One item of an open document.
struct Choice {
  Document* document = nullptr;
  int key = 0;

  explicit operator bool() const { return document; }
  Item& operator*() const { return document->content.at(key); }
  Item* operator->() const { return &**this; }
  ZORISpecObject_var Feature() const { return document->Feature(key); }
  bool IsInFirstBody() const { return document->content.IsInFirstBody(key); }
  bool IsInBodyOf(const Choice& other) const {
    return document == other.document && IsInFirstBody() == other.IsInFirstBody();
  }
  // Links lead only to what comes before, so that they close no circle.
  bool ComesBefore(const Choice& place) const {
    return document == place.document ? IsInFirstBody() && !place.IsInFirstBody()
                                      : document->design < place.document->design;
  }
  std::string Text() const {
    constexpr const char* Kinds[] = {"body", "set", "block", "modifier", "import"};
    return Kinds[(*this)->kind] + std::string(" ") + std::to_string(key) + " of " + document->file;
  }
};

}  // namespace plain
