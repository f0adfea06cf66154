// Parts whose bodies import from each other, and what a designer knows of them: enough to tell the volume of
// each solid. Whoever changes the parts notes it here, too.
#pragma once

#include <array>
#include <bitset>
#include <deque>
#include <memory>
#include <set>
#include <string>

#include "DesignedPart.h"
#include "ScratchFolder.h"

// What a solid is made of: cells of 10 x 10 x 10 on a grid, and beside it for each part a pad of 20 x 20
// x 10. Two edges of a pad are cells of their own, as chamfers cut them. Along each axis of the grid, a block
// begins in one of the first `Reach` cells, and is at most `Reach` cells long.
constexpr int PartCount = 3, Reach = 3, Side = 2 * Reach - 1, GridCells = Side * Side * Side, PadCells = 3;
using Cells = std::bitset<GridCells + PartCount * PadCells>;

struct Shape {
  std::array<int, 3> corner = {}, size = {};

  Cells Fill() const;
  Triple Corner() const { return {corner[0] * 10., corner[1] * 10., corner[2] * 10.}; }
  Triple Size() const { return {size[0] * 10., size[1] * 10., size[2] * 10.}; }
};

// What an element gives to each solid that it gets into.
struct Share {
  Cells added, removed;

  Share& operator|=(const Share& other) {
    added |= other.added;
    removed |= other.removed;
    return *this;
  }
};

// A body, or a set in one.
struct Place {
  ZORISpecObject_var feature;
  int part;
  const Place* outer = nullptr;  // of a set: its body

  const Place* Body() const { return outer ? outer : this; }
};

struct Element {
  enum Kind { Block, Pad, Chamfer, Import } kind;
  Place* place = nullptr;
  Share share = {};  // of an import: what it took last
  // An import follows a place or an element. Both are null when it has no link.
  Place* sourcePlace = nullptr;
  Element* source = nullptr;
  Shape shape = {};  // of a block
  ZORISpecObject_var feature = {};
  std::string name = {};
  // While an import is frozen, it doesn't follow its source.
  bool isActive = true, isBroken = false, isGhost = false, isFrozen = false, isSurfacic = false;

  bool IsThere() const { return feature && place->feature; }
  bool IsIn(const Place& other) const { return IsThere() && (place == &other || place->outer == &other); }
  // Whether the link leads to a source that is still there.
  bool IsLinked() const { return source ? source->IsThere() : sourcePlace && sourcePlace->feature; }
  bool HasLostSource() const { return (source || sourcePlace) && !IsLinked(); }
  const Place* PlaceOfSource() const { return source ? source->place : sourcePlace; }
};

class MutualParts {
 public:
  // With `isDressed`, the bodies that are made here can have chamfers, and are of an old version.
  explicit MutualParts(bool isDressed);
  MutualParts(const MutualParts&) = delete;
  MutualParts& operator=(const MutualParts&) = delete;

  const bool isDressed;
  std::array<std::unique_ptr<DesignedPart>, PartCount> parts;
  std::deque<Place> places;
  std::deque<Element> elements;
  bool mayHaveSets = true;

  DesignedPart& PartOf(const Place& place) const { return *parts[static_cast<std::size_t>(place.part)]; }
  std::string NameOf(const Place& place) const;
  // Notes a new element, and gives it a name.
  Element& Enter(Element element);

  // Updates all parts. Raises std::runtime_error when a report or a solid isn't as it must be.
  void Update();
  void UpdateAlone(int part);
  // Saves, closes and opens a part. The others may be updated while it is closed.
  void Reopen(int part, bool updatesOthers);
  // Upgrades all bodies, sources first.
  void Upgrade();
  void ForgetRemoved();

  // What an import gives while it is active.
  Share Followed(const Element& import) const;
  Share ShareOf(const Element& element) const;
  Share ShareOf(const Place& place) const;
  // What the designer sees of the body. An import of the body also takes what is hidden for local work.
  Share SolidOf(const Place& body) const;
  // Whether the element or place has a block that can't be built, or an import that depends on one. With
  // `forOthers`, hidden blocks count, too, as imports still take them.
  bool Fails(const Element& element, bool forOthers = false) const;
  bool Fails(const Place& place, bool forOthers = false) const;
  bool HasFailure() const;
  bool IsImported(const Element& element) const;
  // Whether the walk may remove the element or place: not while an import of it is switched off, as nobody
  // could tell later what that import took last.
  bool MayGo(const Element& element) const;
  bool MayGo(const Place& place) const;
  // Whether the place can take the source and the pads that come with it: no body may get a pad twice.
  template <class Source>
  bool CanGoTo(const Place& target, const Source& source) const {
    std::set<const Place*> reached;
    return TakesPads(target, PadsOf(source), reached);
  }
  // Whether both places lie in one body, or the body of the first one imports from that of the other one,
  // also through further bodies.
  bool Needs(const Place& place, const Place& other, int depth = 0) const;
  // Whether an import of the source into the place would close a circle: the source is the place, holds it,
  // or follows it.
  template <class Source>
  bool Follows(const Source& source, const Place& place) const {
    std::set<const Place*> reached;
    return Follows(source, place, reached);
  }
  bool HasCycle() const;
  Cells PadsOf(const Element& element) const;
  Cells PadsOf(const Place& place) const;
  Cells PadsOf(const Cells& cells) const { return cells >> GridCells << GridCells; }

 private:
  template <class Test>
  bool AnyIn(const Place& place, const Test& test) const;
  template <class Test>
  bool AnyInSource(const Element& import, const Test& test) const;
  // Whether the update tells that the element fails. An import that is switched off or frozen doesn't tell
  // what fails in its source.
  bool IsTold(const Element& element, bool forOthers = false) const;
  bool TakesPads(const Place& target, const Cells& pads, std::set<const Place*>& reached) const;
  bool Follows(const Place& source, const Place& place, std::set<const Place*>& reached) const;
  bool Follows(const Element& source, const Place& place, std::set<const Place*>& reached) const;
  void CheckReports(const std::string& messages);
  std::string CheckSolid(const Place& body) const;
  void Upgrade(const Place& body);
  bool AreUpToDate() const;
  std::string FileOf(int part) const { return m_folder / std::to_string(part); }

  const ScratchFolder m_folder;
  bool m_hasFailed = false;  // whether something failed in the last update of all parts, or since
};
