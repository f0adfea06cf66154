// Two parts import each other's bodies, blocks and imports, and a designer changes whatever he likes, in any order. Once both
// are up to date, each body is what its blocks and the sources of its imports mean.
//
// A failure shows its seed and the fewest steps that lead to it. WALKS=5000 in the environment takes more walks than the usual
// ones.
#include <gtest/gtest.h>
#include <unistd.h>

#include <algorithm>
#include <bitset>
#include <cmath>
#include <cstdlib>
#include <deque>
#include <filesystem>
#include <map>
#include <memory>
#include <random>
#include <set>
#include <stdexcept>

#include "CombiningShapes.h"
#include "DesignedPart.h"
#include "ZORError.h"
#include "ZORFMUpgradeContext.h"
#include "ZORGetUniqueIdentifier.h"
#include "ZORIActivateInternal.h"
#include "ZORIBRepAccess.h"
#include "ZORIFmVersionMngt.h"
#include "ZORIMechanicalImportInternal.h"
#include "ZORIMmiResultFreeze.h"
#include "ZORFmImportBehavior.h"
#include "ZORIFunctionalSubResult.h"
#include "ZORIUpgrade.h"

namespace {

// Cells of 10 x 10 x 10 on a grid, and after them the two edges of each pad that chamfers cut.
constexpr int Reach = 3, Side = 2 * Reach - 1, Grid = Side * Side * Side, Pads = 2;
using Cells = std::bitset<Grid + 3 * Pads>;

double VolumeOf(const Cells& cells) {
  double volume = 0;
  for (int i = 0; i < Grid + 3 * Pads; ++i) {
    if (cells[i]) volume += i < Grid ? 1000 : (i - Grid) % 3 ? 40 : 4000 - 80;
  }
  return volume;
}

// What sub results show: chamfers come later.
Cells GridOf(Cells cells) {
  for (int pad = 0; pad < Pads; ++pad) {
    const int first = Grid + 3 * pad;
    cells[first + 1] = cells[first + 2] = cells[first];
  }
  return cells;
}

struct Share {
  Cells added, removed;
  Share& operator|=(const Share& other) {
    added |= other.added;
    removed |= other.removed;
    return *this;
  }
};

// Or a set in one.
struct Body {
  ZORISpecObject_var feature = {};
  int part;
  const Body* outer = nullptr;

  const Body* Home() const { return outer ? outer : this; }
};

struct Item {
  enum Kind { Block, Pad, Chamfer, Import } kind;
  std::string name = {};
  ZORISpecObject_var feature = {};
  Body* body = nullptr;
  Share share = {};  // of an import: what it took last
  bool isActive = true, isBroken = false, isGhost = false;
  // An import follows one of them; none once its link is broken.
  Body* sourceBody = nullptr;
  Item* source = nullptr;
  bool isFrozen = false;

  bool IsThere() const { return feature && body->feature; }
  bool IsIn(const Body& place) const { return body == &place || body->outer == &place; }
  bool IsLinked() const { return sourceBody || source; }
};

class Walk {
 public:
  explicit Walk(bool isDressed) : m_isDressed(isDressed) {
    const BodyType type = isDressed ? DressedBody : BodyType();
    std::filesystem::create_directories(m_folder);
    for (const int i : {0, 1}) {
      m_parts[i] = std::make_unique<DesignedPart>(type);
      m_bodies.push_back({m_parts[i]->GetBody(), i});
      m_bodies.push_back({m_parts[i]->AddBody(type), i});
      m_parts[i]->Save(FileOf(i));
    }
    if (!isDressed) return;
    for (Body& body : m_bodies) ZORIFmVersionMngt_var(CombiningShapeOf(body.feature))->SetVersion(1);
    m_mayImportSets = !std::getenv("NOSETS");
  }
  ~Walk() { std::filesystem::remove_all(m_folder); }

  int m_action = 0;
  // Tells what it did; empty when there was nothing to do.
  std::string Take(unsigned number) {
    m_random.seed(number);
    const std::string done = Act();
    for (Item& item : m_items) {
      if (item.feature && item.feature->IsNull()) item.feature = nullptr;
    }
    return done.empty() ? "" : "  " + done + "\n";
  }

  void Update() {
    std::string messages[2];
    for (int round = 0; round < 6; ++round) {
      for (const int i : {0, 1}) messages[i] = m_parts[i]->Update();
      if (m_parts[0]->IsUpToDate() && m_parts[1]->IsUpToDate()) break;
    }
    const bool isBroken = std::ranges::any_of(m_items, [&](const Item& item) { return Fails(item); });
    if (isBroken) {
      for (const auto& part : m_parts) part->TakeFailures();
      if ((messages[0] + messages[1]).empty()) throw std::runtime_error("The update doesn't tell that a block fails.");
    } else {
      if (!(messages[0] + messages[1]).empty()) throw std::runtime_error("The update reports: " + messages[0] + messages[1]);
      if (!m_parts[0]->IsUpToDate() || !m_parts[1]->IsUpToDate()) throw std::runtime_error("Not up to date.");
      const bool isAnyGone = std::ranges::any_of(m_items, [](const Item& item) {
        return item.IsThere() && item.IsLinked() && !(item.source ? item.source->IsThere() : bool(item.sourceBody->feature));
      });
      for (const auto& part : m_parts) {
        if (isAnyGone) part->TakeFailures();
        for (const std::string& failure : part->TakeFailures()) throw std::runtime_error("Not taken over: " + failure);
      }
    }
    std::string wrong;
    for (const Body& body : m_bodies) {
      if (!body.feature || body.outer || Fails(body)) continue;
      const Share share = ShareOf(body, false);
      const double expected = VolumeOf(share.added & ~share.removed), volume = m_parts[body.part]->GetVolume(body.feature);
      if (std::abs(volume - expected) > 1e-3)
        wrong += NameOf(body) + " has " + std::to_string(volume) + ", not " + std::to_string(expected) + ". ";
      ZORListValZORBaseUnknown_var subResults;
      CombiningShapeOf(body.feature)->GetListOfFunctionalSubResults(subResults);
      for (const ZORIFunctionalSubResult_var subResult : subResults) {
        ZORUnicodeString operand;
        subResult->GetSubResultOperandName(operand);
        const double shown = DesignedPart::GetVolumeOf(subResult);
        const double meant = VolumeOf(GridOf(operand == operand::Removed ? share.removed : share.added));
        if (std::abs(shown - meant) > 1e-3)
          wrong += "The sub result " + operand.GetText() + " of " + NameOf(body) + " shows " + std::to_string(shown) + ", not " +
                   std::to_string(meant) + ". ";
      }
    }
    if (!wrong.empty()) throw std::runtime_error(wrong);
    for (Item& item : m_items) {
      if (item.kind == Item::Import && item.isActive && !Fails(item)) item.share = Followed(item);
    }
  }

 private:
  int Dice(int count) { return static_cast<int>(m_random() % static_cast<unsigned>(count)); }
  std::string FileOf(int part) const { return m_folder / ("part" + std::to_string(part)); }
  std::string NameOf(const Body& body) const {
    const auto place = std::ranges::find(m_bodies, body.feature, &Body::feature) - m_bodies.begin();
    return "body " + std::to_string(place) + " (part " + std::to_string(body.part) + ")";
  }

  // What an import shows, apart from its activity.
  Share Followed(const Item& item) const {
    if (item.isFrozen) return item.share;
    if (item.sourceBody && item.sourceBody->feature) return ShareOf(*item.sourceBody, item.sourceBody->outer);
    if (item.source && item.source->IsThere()) return ShareOf(*item.source);
    return item.share;
  }
  Share ShareOf(const Item& item) const {
    if (!item.IsThere() || !item.isActive) return {};
    return item.kind == Item::Import ? Followed(item) : item.share;
  }
  Share ShareOf(const Body& body, bool withGhosts) const {
    Share share;
    for (const Item& item : m_items) {
      if (item.IsIn(body) && (withGhosts || !item.isGhost)) share |= ShareOf(item);
    }
    return share;
  }
  bool Fails(const Body& body) const {
    return std::ranges::any_of(m_items, [&](const Item& item) { return item.IsIn(body) && Fails(item); });
  }
  bool Fails(const Item& item) const {
    if (!item.IsThere()) return false;
    if (item.isGhost) return false;
    if (item.isBroken) return true;
    if (item.sourceBody) return Fails(*item.sourceBody);
    // The chamfers of a source come from its body.
    return item.source && (Fails(*item.source) || (PadsOf(*item.source).any() && Fails(*item.source->body)));
  }
  // Directly or through others.
  bool Needs(const Body& body, const Body& other, int depth = 0) const {
    return body.Home() == other.Home() || depth > 8 || std::ranges::any_of(m_items, [&](const Item& item) {
             if (!item.IsIn(body) || !item.IsThere()) return false;
             return (item.sourceBody && Needs(*item.sourceBody, other, depth + 1)) ||
                    (item.source && Needs(*item.source->body, other, depth + 1));
           });
  }

  // Such a body can't be imported.
  bool LostSources(const Body& body) const {
    return std::ranges::any_of(m_items, [&](const Item& item) {
      if (!item.IsIn(body) || !item.IsThere()) return false;
      return item.source ? !item.source->IsThere() || LostSources(*item.source->body) : item.sourceBody && LostSources(*item.sourceBody);
    });
  }
  bool IsImported(const Item& source) const {
    return std::ranges::any_of(m_items, [&](const Item& item) { return item.IsThere() && item.source == &source; });
  }
  Body* AnyBody() {
    Body& body = m_bodies[Dice(m_bodies.size())];
    return body.feature ? &body : nullptr;
  }
  template <class Accept>
  Item* AnyItem(Accept accept) {
    std::vector<Item*> fitting;
    for (Item& item : m_items) {
      if (item.IsThere() && accept(item)) fitting.push_back(&item);
    }
    return fitting.empty() ? nullptr : fitting[Dice(fitting.size())];
  }
  Item* AnyImport() {
    return AnyItem([](const Item& item) { return item.kind == Item::Import; });
  }
  Item* AnySource() {
    return AnyItem([&](const Item& item) {
      return item.kind != Item::Chamfer && !item.isGhost && !(item.sourceBody && LostSources(*item.sourceBody));
    });
  }
  bool HasChamfer(const Item& pad) const {
    return std::ranges::any_of(m_items, [&](const Item& item) {
      return item.kind == Item::Chamfer && item.IsThere() && item.body == pad.body;
    });
  }
  static bool AreOfOneVersion(const Body& first, const Body& second) {
    int versions[] = {0, 0};
    ZORIFmVersionMngt_var(CombiningShapeOf(first.feature))->GetVersion(versions[0]);
    ZORIFmVersionMngt_var(CombiningShapeOf(second.feature))->GetVersion(versions[1]);
    return versions[0] == versions[1];
  }
  // Those that an element brings along, whether it is active or not.
  Cells PadsOf(const Item& item) const {
    Cells pads = item.share.added;
    if (item.sourceBody) pads |= PadsOf(*item.sourceBody);
    if (item.source) pads |= PadsOf(*item.source);
    return pads >> Grid << Grid;
  }
  Cells PadsOf(const Body& body) const {
    Cells pads;
    for (const Item& item : m_items) {
      if (item.IsIn(body) && item.IsThere()) pads |= PadsOf(item);
    }
    return pads;
  }
  // Nobody can tell whose edges they are when a pad comes twice into a body, and a set with chamfers can't be imported.
  bool AreRefused(const Cells& pads, const Body& target) const {
    std::set<const Body*> reached;
    return AreRefused(pads, target, reached);
  }
  bool AreRefused(const Cells& pads, const Body& target, std::set<const Body*>& reached) const {
    if (pads.none()) return false;
    if (target.outer) return true;
    if (!reached.insert(target.Home()).second || (PadsOf(*target.Home()) & pads).any()) return true;
    return std::ranges::any_of(m_items, [&](const Item& item) {
      const Body* const source = item.sourceBody ? item.sourceBody : item.source ? item.source->body : nullptr;
      return item.IsThere() && source && source->Home() == target.Home() && AreRefused(pads, *item.body, reached);
    });
  }
  DesignedPart& PartOf(const Body& body) { return *m_parts[body.part]; }
  Item& Enter(Item item) {
    item.name = std::string(1, static_cast<char>('a' + m_items.size() % 26));
    return m_items.emplace_back(std::move(item));
  }

  struct Shape {
    int corner[3], size[3];
    Cells Fill() const {
      Cells cells;
      for (int i = 0; i < Grid; ++i) {
        const int cell[] = {i % Side, i / Side % Side, i / Side / Side};
        bool isIn = true;
        for (int axis = 0; axis < 3; ++axis)
          isIn = isIn && cell[axis] >= corner[axis] && cell[axis] < corner[axis] + size[axis];
        cells[i] = isIn;
      }
      return cells;
    }
    Triple Corner() const { return {corner[0] * 10., corner[1] * 10., corner[2] * 10.}; }
    Triple Size() const { return {size[0] * 10., size[1] * 10., size[2] * 10.}; }
    std::string Text() const { return testing::PrintToString(size) + " at " + testing::PrintToString(corner); }
  };
  Shape AnyShape() {
    Shape shape;
    for (int& cell : shape.corner) cell = Dice(Reach);
    for (int& cells : shape.size) cells = 1 + Dice(Reach);
    return shape;
  }

  std::string Act() {
    m_action = Dice(36);
    switch (m_action) {
      case 0:
      case 1:
      case 2:
      case 3: {
        Body* const body = AnyBody();
        if (!body) return "";
        const Shape shape = AnyShape();
        const bool removes = Dice(3) == 0;
        const char* const operand = removes ? operand::Removed : operand::Added;
        Item& block = Enter({.kind = Item::Block, .body = body});
        block.feature = PartOf(*body).AddBlock(block.name.c_str(), shape.Size(), shape.Corner(), operand, body->feature);
        (removes ? block.share.removed : block.share.added) = shape.Fill();
        m_shapes[&block] = shape;
        return "block " + block.name + " in " + NameOf(*body) + ", " + operand + " " + shape.Text();
      }
      case 4:
      case 5: {
        Item* const block = AnyItem([](const Item& item) { return item.kind == Item::Block; });
        if (!block) return "";
        Shape& shape = m_shapes[block];
        const bool removes = block->share.removed.any();
        const Shape other = AnyShape();
        std::ranges::copy(other.corner, shape.corner);
        shape.size[2] = other.size[2];
        DesignedPart::SetCorner(block->feature, shape.Corner());
        DesignedPart::SetHeight(block->feature, shape.Size().z);
        block->isBroken = false;
        (removes ? block->share.removed : block->share.added) = shape.Fill();
        return block->name + ": " + shape.Text();
      }
      case 6: {
        Item* const block = AnyItem([](const Item& item) { return item.kind == Item::Block; });
        if (!block) return "";
        std::swap(block->share.added, block->share.removed);
        const char* const operand = block->share.removed.any() ? operand::Removed : operand::Added;
        DesignedPart::SetOperand(block->feature, operand);
        return block->name + ": " + operand;
      }
      case 7:
      case 8: {
        Item* const item = AnyItem([&](const Item& each) { return each.kind != Item::Pad || !HasChamfer(each); });
        if (!item || item->isBroken) return "";
        item->isActive = !item->isActive;
        item->isFrozen = false;  // the link goes on and off with it
        DesignedPart::SetActive(item->feature, item->isActive);
        return item->name + (item->isActive ? ": active" : ": inactive");
      }
      case 9: {
        Item* const block = AnyItem([](const Item& item) { return item.kind == Item::Block && item.isActive; });
        if (!block || Dice(2)) return "";
        block->isBroken = !block->isBroken;
        DesignedPart::SetHeight(block->feature, block->isBroken ? -1 : m_shapes[block].Size().z);
        return block->name + (block->isBroken ? ": broken" : ": mended");
      }
      case 10: {
        Item* const item = AnyItem([&](const Item& each) { return each.kind != Item::Pad || !HasChamfer(each); });
        if (!item) return "";
        if (IsImported(*item) && Fails(*item->body)) return "";
        const std::string updated = IsImported(*item) ? UpdateFirst() : "";
        DesignedPart::Remove(item->feature);
        return updated + item->name + ": removed";
      }
      case 11:
      case 12:
      case 13: {
        Body *const source = AnyBody(), *const target = AnyBody();
        if (!source || !target || LostSources(*source) || !AreOfOneVersion(*source, *target) || AreRefused(PadsOf(*source), *target) || Needs(*source, *target) || Fails(*source)) return "";
        const bool linked = Dice(4) != 0;
        const std::string updated = linked ? "" : UpdateFirst();
        Item& import = Enter({.kind = Item::Import, .body = target});
        if (linked) import.sourceBody = source;
        else import.share = ShareOf(*source, source->outer);
        const std::string text = updated + "import " + import.name + " of " + NameOf(*source) + " into " + NameOf(*target) +
                                 (linked ? "" : " without link");
        ZORFmFunctionalImportContext options;
        if (Dice(2)) options.behavior = ZORFmImportBehavior_WithFunctionalSubResult;
        import.feature = Tried(text, [&] { return PartOf(*target).Import(source->feature, target->feature, linked, options); });
        return text;
      }
      case 14:
      case 15: {
        Item* const source = AnySource();
        Body* const target = AnyBody();
        if (!source || !target || !AreOfOneVersion(*source->body, *target) || AreRefused(PadsOf(*source), *target) || Needs(*source->body, *target) || Fails(*source) ||
            Fails(*source->body) || !source->isActive) return "";
        const std::string updated = UpdateFirst();
        Item& import = Enter({.kind = Item::Import, .body = target, .share = ShareOf(*source), .source = source});
        const std::string text = updated + "import " + import.name + " of " + source->name + " into " + NameOf(*target);
        import.feature = Tried(text, [&] { return PartOf(*target).Import(source->feature, target->feature); });
        return text;
      }
      case 16:
      case 17: {
        Item* const copied = AnyImport();
        Body* const target = AnyBody();
        if (!copied || !target || copied->isGhost || AreRefused(PadsOf(*copied), *target) || !AreOfOneVersion(*copied->body, *target) || Fails(*copied) || Fails(*copied->body) || !copied->isActive) return "";
        if (copied->sourceBody && Needs(*copied->sourceBody, *target)) return "";
        if (copied->source && (!copied->source->IsThere() || LostSources(*copied->source->body))) return "";
        if (copied->sourceBody && LostSources(*copied->sourceBody)) return "";
        if (copied->source && Needs(*copied->source->body, *target)) return "";
        const std::string updated = UpdateFirst();
        Item& import = Enter(*copied);
        import.body = target;
        import.isGhost = import.isFrozen = false;
        import.share = Followed(import);
        const std::string text = updated + "copy " + import.name + " of " + copied->name + " into " + NameOf(*target);
        import.feature =
            Tried(text, [&] { return PartOf(*target).Copy({copied->feature}, target->feature).at(0); });
        return text;
      }
      case 18: {
        Item* const source = AnySource();
        Body* const target = AnyBody();
        if (!source || !target || !AreOfOneVersion(*source->body, *target) || AreRefused(PadsOf(*source), *target) || Needs(*source->body, *target) || Fails(*source) ||
            Fails(*source->body) || !source->isActive) return "";
        const std::string updated = UpdateFirst();
        const bool linked = Dice(2) != 0;
        Item& import = Enter({.kind = Item::Import, .body = target, .share = ShareOf(*source)});
        if (linked) import.source = source;
        const std::string text = updated + "paste " + source->name + " as result " + import.name + " into " + NameOf(*target) +
                                 (linked ? "" : " without link");
        import.feature = Tried(
            text, [&] { return PartOf(*target).CopyAsResult({source->feature}, target->feature, linked).at(0); });
        return text;
      }
      case 19: {
        Item* const import = AnyImport();
        if (!import || !import->IsLinked() || Fails(*import) || !import->isActive) return "";
        if (import->source && !import->source->IsThere()) return "";
        const std::string updated = UpdateFirst();
        ZORIMechanicalImportInternal_var(import->feature)->BreakLink();
        import->source = nullptr;
        import->sourceBody = nullptr;
        return updated + import->name + ": unlinked";
      }
      case 20: {
        Item* const import = AnyImport();
        if (!import || !import->IsLinked() || Fails(*import) || !import->isActive) return "";
        const std::string updated = import->isFrozen ? "" : UpdateFirst();
        import->isFrozen = !import->isFrozen;
        if (const ZORIMmiResultFreeze_var inside(import->feature); inside) {
          import->isFrozen ? inside->Freeze() : inside->Unfreeze();
        } else {
          const ZORIActivateInternal_var outside(import->feature);
          import->isFrozen ? outside->Deactivate() : outside->Activate();
        }
        return updated + import->name + (import->isFrozen ? ": frozen" : ": released");
      }
      case 21:
      case 22: {
        Item* const item = AnyItem([](const Item& each) { return each.kind == Item::Block || each.kind == Item::Import; });
        Body* const target = AnyBody();
        if (!item || !target || target->part != item->body->part || target->Home() == item->body->Home() || AreRefused(PadsOf(*item), *target) || !item->isActive) return "";
        if (item->isGhost || Fails(*item) || (item->source && !item->source->IsThere()) || !AreOfOneVersion(*item->body, *target)) return "";
        Body* const old = std::exchange(item->body, target);
        // Nothing may need itself in the end.
        const bool closes = std::ranges::any_of(m_items, [&](const Item& each) {
          return each.IsThere() && ((each.sourceBody && Needs(*each.sourceBody, *each.body)) ||
                                    (each.source && Needs(*each.source->body, *each.body)));
        });
        if (closes) {
          item->body = old;
          return "";
        }
        const std::string text = item->name + ": into " + NameOf(*target);
        Tried(text, [&] { return DesignedPart::MoveInto(target->feature, item->feature), item->feature; });
        return text;
      }
      case 23: {
        const int part = Dice(2);
        Reopen(part);
        return "save, close and open part " + std::to_string(part);
      }
      case 24: {
        const int part = Dice(2);
        m_parts[part]->Update();
        m_parts[part]->TakeFailures();
        return "update part " + std::to_string(part);
      }
      case 25: {
        if (!m_isDressed) return "";
        UpdateFirst();
        if (std::ranges::any_of(m_bodies, [&](const Body& body) { return LostSources(body); })) return "update";
        // What was imported without link has no result for the new operand: a set that begins with it can't be followed.
        if (AnyItem([](const Item& item) { return item.kind == Item::Import && !item.IsLinked(); })) {
          if (m_bodies.size() > 4) return "update";
          m_mayImportSets = false;
        }
        for (const Body& body : m_bodies) Upgrade(body);
        return "update, upgrade all";
      }
      case 26: {
        Body* const body = AnyBody();
        if (!body || body->outer || !m_isDressed) return "";
        std::vector<ZORISpecObject_var> local;
        std::string text = "work in " + NameOf(*body) + " on";
        const bool onAll = Dice(2) == 0;
        for (Item& item : m_items) {
          if (!item.IsIn(*body) || !item.IsThere()) continue;
          if (item.kind == Item::Chamfer || item.kind == Item::Pad || Fails(item) || IsImported(item)) return "";
        }
        for (Item& item : m_items) {
          if (!item.IsIn(*body) || !item.IsThere()) continue;
          item.isGhost = !onAll && Dice(2) == 0;
          if (item.isGhost) continue;
          local.push_back(item.feature);
          text += " " + item.name;
        }
        if (std::ranges::none_of(m_items, [&](const Item& item) { return item.IsThere() && item.IsIn(*body); })) return "";
        if (local.empty()) {
          for (Item& item : m_items) item.isGhost = item.isGhost && !item.IsIn(*body);
          text += " all";
        }
        if (onAll || local.empty()) local = {body->feature};
        Tried(text, [&] { return PartOf(*body).WorkOn(local), body->feature; });
        return text;
      }
      case 27:
      case 28: {
        const int part = Dice(2);
        if (!m_isDressed) return "";
        const Item* const old = AnyItem([&](const Item& item) { return item.kind == Item::Pad && item.body->part == part; });
        if (old) return "";
        Body& body = *std::ranges::find(m_bodies, part, &Body::part);
        Cells atoms;
        for (int i = 0; i < 3; ++i) atoms.set(Grid + 3 * part + i);
        if (AreRefused(atoms, body)) return "";
        Item& pad = Enter({.kind = Item::Pad, .body = &body});
        pad.feature = m_parts[part]->AddBlock(pad.name.c_str(), {20, 20, 10}, {200. + 100 * part, 0, 0});
        pad.share.added = atoms;
        return "pad " + pad.name + " in " + NameOf(body);
      }
      case 29:
      case 30:
      case 31: {
        Item* const pad = AnyItem([](const Item& item) { return item.kind == Item::Pad && item.isActive && !item.isGhost; });
        if (!pad || Fails(*pad->body)) return "";
        const int edge = Dice(2), part = pad->body->part;
        const std::size_t atom = Grid + 3 * part + 1 + edge;
        const Item* const there = AnyItem([&](const Item& item) { return item.share.removed[atom]; });
        if (there) return "";
        const std::string updated = UpdateFirst();
        const auto picked = m_parts[part]->Pick(1, {200. + 100 * part + 20 * edge, 10, 10});
        Item* const old = AnyItem([&](const Item& item) { return item.kind == Item::Chamfer && item.body == pad->body; });
        if (old && Dice(2)) {
          DesignedPart::SetEdge(old->feature, picked);
          old->share.removed.reset();
          old->share.removed.set(atom);
          return updated + old->name + ": to edge " + std::to_string(edge);
        }
        Item& chamfer = Enter({.kind = Item::Chamfer, .body = pad->body});
        chamfer.share.removed.set(atom);
        const std::string text = updated + "chamfer " + chamfer.name + " on edge " + std::to_string(edge) + " of " + pad->name;
        chamfer.feature = Tried(text, [&] { return m_parts[part]->AddChamfer(chamfer.name.c_str(), picked, 2); });
        return text;
      }
      case 32: {
        Body* const body = AnyBody();
        if (!body || body->outer || !m_mayImportSets || m_bodies.size() > 7) return "";
        m_bodies.push_back({PartOf(*body).AddSet(body->feature), body->part, body});
        return NameOf(m_bodies.back()) + " is a set in " + NameOf(*body);
      }
      case 33: {
        Body* const body = AnyBody();
        if (!body || body->outer || Fails(*body)) return "";
        const bool removed = Dice(2);
        const Share share = ShareOf(*body, false);
        const std::string updated = UpdateFirst();
        if ((removed ? share.removed : share.added).none() || !m_subResults.insert({body, removed}).second) return updated;
        const char* const operand = removed ? operand::Removed : operand::Added;
        const std::string text = updated + "sub result of " + NameOf(*body) + ", " + operand;
        Tried(text, [&] { return PartOf(*body).AddSubResult(operand, body->feature); });
        return text;
      }
      default:
        Update();
        return "update";
    }
  }

  template <class Step>
  static ZORISpecObject_var Tried(const std::string& text, Step step) {
    try {
      return step();
    } catch (const std::exception& fault) {
      throw std::runtime_error(text + ": " + fault.what());
    }
  }
  // Where a source is taken as it is now.
  std::string UpdateFirst() {
    Update();
    return "update, ";
  }

  // Sources first.
  void Upgrade(const Body& body) {
    if (!body.feature || body.outer) return;
    for (const Body& other : m_bodies) {
      if (&body != &other && other.feature && Needs(body, other)) Upgrade(other);
    }
    ZORFMUpgradeContext context;
    context.SetUpgradeControl(2);
    ZORIUpgrade_var(body.feature)->Upgrade(&context);
  }

  void Reopen(int part) {
    std::vector<std::pair<ZORISpecObject_var*, unsigned int>> features;
    const auto note = [&](ZORISpecObject_var& feature) {
      if (feature) features.emplace_back(&feature, ZORGetUniqueIdentifier(feature));
    };
    for (Body& body : m_bodies) {
      if (body.part == part) note(body.feature);
    }
    for (Item& item : m_items) {
      if (item.body->part == part) note(item.feature);
    }
    m_parts[part]->Save(FileOf(part));
    m_parts[part] = nullptr;
    m_parts[part] = std::make_unique<DesignedPart>(FileOf(part));
    for (const auto& [feature, identifier] : features)
      *feature = ZORSpecGetObjectDocument(m_parts[part]->GetPart())->FindFeature(identifier);
  }

  bool m_isDressed;
  std::mt19937 m_random;
  bool m_mayImportSets = true;
  std::filesystem::path m_folder =
      std::filesystem::path(testing::TempDir()) / ("mutual-import-walk-" + std::to_string(getpid()));
  std::unique_ptr<DesignedPart> m_parts[2];
  std::deque<Body> m_bodies;
  std::deque<Item> m_items;
  std::map<const Item*, Shape> m_shapes;
  std::set<std::pair<const Body*, bool>> m_subResults;  // that a designer asked for
};

// The steps up to the fault and what it is; empty when there is none.
std::string FaultIn(const std::vector<unsigned>& steps, bool isDressed) {
  std::string done;
  Walk walk(isDressed);
  try {
    for (const unsigned step : steps) done += walk.Take(step);
    walk.Update();
    return "";
  } catch (const std::exception& fault) {
    return done + fault.what();
  } catch (ZORError* error) {
    const std::string message = error->GetNLSMessage().GetText();
    error->Flush();
    return done + "raised in " + std::to_string(walk.m_action) + ": " + message;
  }
}

// Leaves out what the fault doesn't need, until each step counts.
void Shorten(std::vector<unsigned>& steps, bool isDressed) {
  const std::size_t before = steps.size();
  for (std::size_t i = before; i-- > 0;) {
    std::vector<unsigned> fewer = steps;
    fewer.erase(fewer.begin() + i);
    if (!FaultIn(fewer, isDressed).empty()) steps = fewer;
  }
  if (steps.size() < before) Shorten(steps, isDressed);
}

}  // namespace

TEST(MutualImports, AreWhatTheirSourcesMean) {
  const char* const asked = std::getenv("WALKS");
  const char* const from = std::getenv("FROM");
  const int first = from ? std::atoi(from) : 1;
  for (int seed = first; seed < first + (asked ? std::atoi(asked) : 20); ++seed) {
    std::mt19937 random(seed);
    std::vector<unsigned> steps(30);
    std::ranges::generate(steps, random);
    const bool isDressed = seed % 2;
    if (FaultIn(steps, isDressed).empty()) continue;
    Shorten(steps, isDressed);
    ADD_FAILURE() << "Seed " << seed << "\n" << (isDressed ? "" : "Plain bodies\n") << FaultIn(steps, isDressed);
  }
}
