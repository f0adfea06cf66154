// Random histories of blocks in the sets of a shelf. Some of their faces lie in one plane: the block that
// came first into the solid names the common face, and the tree doesn't show which one that was. The rule is
// plain: wherever the shelf is copied, moved or imported to, its chamfers cut the same edges.
#include <cmath>
#include <functional>

#include "Ancestors.h"
#include "DesignedPart.h"
#include "RandomWalks.h"
#include "TrevalonBasicServices.h"
#include "TrevalonChangePositionServices.h"
#include "ZORFMChangePositionInfos.h"
#include "ZORIBRepAccess.h"
#include "ZORUdfTemplates.h"

namespace {

using Elements = std::vector<ZORISpecObject_var>;

// The operand has a default, so that in the table below just the block that cuts has to name one.
struct Block {
  Triple size, corner;
  const char* operand = operand::Added;
};

// One history. Step makes a random change and leaves the part in order, and Check then brings the
// shelf into new bodies in many ways and compares volumes. A block that is added stays to the end,
// while chamfers may go again.
class TurnWalk {
 public:
  // The argument isn't used: every walk starts with the same two blocks, one in each inner set,
  // and differs by its dice alone.
  explicit TurnWalk(unsigned) {
    for (const int set : {1, 2}) AddBlock(set);
  }

  std::string Step(Dice& dice) {
    // Both dice are thrown before the kind of step is known, the block first, so each step uses up
    // the same two throws at its start.
    const ZORISpecObject_var block = m_blocks[dice(m_blocks.size())], set = m_sets[dice(m_sets.size())];
    const std::string name = block->GetDisplayName().GetText();
    // The update between the two changes is what counts: the solid is computed once without the
    // block's usual contribution, so the block comes back into a solid that the others have
    // already formed.
    const auto forAWhile = [&](const std::function<void(bool)>& change) {
      change(true);
      m_part.Update();
      change(false);
    };
    std::string done;
    // Cases 0 to 3 have one chance in seven each, and 4, 5 and 6 share the default, so three steps
    // in seven try a chamfer. An empty answer means that the step had nothing to do.
    switch (dice(7)) {
      case 0:
        if (m_blocks.size() == std::size(Blocks)) return "";
        AddBlock(dice(m_sets.size()));
        done = "add a block";
        break;
      case 1:
        if (FatherOf(block) == set) return "";
        DesignedPart::MoveInto(set, block);
        done = "into another set: " + name;
        break;
      case 2: {
        // Taken from the table, since the block must get its first operand back, and one of the
        // blocks is a removing one from the start.
        const char* const operand = Blocks[GetNumber(block)].operand;
        forAWhile([&](bool away) { DesignedPart::SetOperand(block, away ? operand::Removed : operand); });
        done = "removed for a while: " + name;
        break;
      }
      case 3:
        forAWhile([&](bool away) { DesignedPart::SetActive(block, !away); });
        done = "off for a while: " + name;
        break;
      default:
        done = AddChamfer(dice, set);
    }
    // A chamfer that has lost its edge fails. So the newest chamfers are removed until the part is in order.
    while (!m_part.Update().empty()) {
      DesignedPart::Remove(m_chamfers.back());
      m_chamfers.pop_back();
    }
    return done;
  }

  void Check() {
    const double volume = m_part.GetVolume();
    Elements all = m_chamfers, inShelf;
    all.insert(all.end(), m_blocks.begin(), m_blocks.end());
    for (const ZORISpecObject_var& each : all) {
      // Finds what lies directly in the shelf: the element itself, or else the inner set that
      // holds it. One level up is enough, because the sets are nested just one deep. A block and a
      // chamfer in the same set lead to that set twice, and it is listed once.
      const ZORISpecObject_var father = FatherOf(each), top = father == m_shelf ? each : father;
      if (!std::ranges::count(inShelf, top)) inShelf.push_back(top);
    }

    const auto expect = [&](const std::string& how, const std::function<void(ZORISpecObject_var)>& bring) {
      // Each way gets a body of its own. The volume is read before the body is removed, and the
      // body is removed before a difference is thrown, so the part holds no leftovers either way.
      const ZORISpecObject_var body = m_part.AddBody(DressedBody);
      bring(body);
      const std::string trouble = m_part.Update();
      const double brought = m_part.GetVolume(body);
      TrevalonBasicServices::RemoveFeature(body);
      if (!trouble.empty() || std::abs(brought - volume) > 1e-3)
        throw std::runtime_error(how + " " + std::to_string(brought) + " for " + std::to_string(volume) +
                                 trouble);
    };
    // Copies the elements into a new body, and gives these copies to `bring`, so that the shelf stays.
    const auto fromCopy = [&](const Elements& elements, const std::function<void(const Elements&)>& bring) {
      // The copies are updated before they are handed on, so that they are moved or cut as
      // finished features. Their first body is deleted afterwards, and `expect` updates later
      // still, so the result must stand without that body.
      const ZORISpecObject_var body = m_part.AddBody(DressedBody);
      const Elements copies = m_part.Copy(elements, body);
      m_part.Update();
      bring(copies);
      TrevalonBasicServices::RemoveFeature(body);
    };
    // The same content in three selections: the shelf as one feature, the features directly in it,
    // and the bare blocks and chamfers without their sets.
    for (const Elements& elements : {Elements{m_shelf}, inShelf, all}) {
      expect("copied", [&](auto body) { m_part.Copy(elements, body); });
      expect("from a template",
             [&](auto body) { m_part.Instantiate(DesignedPart::MakeTemplate("Shelf", elements), body); });
      expect("as free features", [&](auto body) { InstantiateFree(elements, body); });
      expect("cut and pasted", [&](auto body) {
        fromCopy(elements, [&](const Elements& copies) {
          DesignedPart::Cut(copies);
          m_part.Paste(body);
        });
      });
      expect("moved", [&](auto body) {
        fromCopy(elements, [&](const Elements& copies) { MoveTogether(copies, body); });
      });
    }
    expect("moved alone", [&](auto body) {
      fromCopy({m_shelf}, [&](const Elements& copies) { DesignedPart::MoveInto(body, copies[0]); });
    });
    expect("imported", [&](auto body) { m_part.Import(m_shelf, body); });
  }

 private:
  // Four of the five blocks start at the origin, so their faces share the planes x = 0, y = 0 and
  // z = 0. The removed one cuts a notch from x = 60 to 80 into the side y = 0.
  static constexpr Block Blocks[] = {{{100, 10, 30}, {0, 0, 0}},
                                     {{100, 60, 10}, {0, 0, 0}},
                                     {{10, 60, 20}, {0, 0, 0}},
                                     {{20, 5, 50}, {60, 0, -5}, operand::Removed},
                                     {{30, 30, 40}, {0, 0, 0}}};
  // Points at which an edge is picked. {30, 10, 10}, for example, lies where the side y = 10 of
  // the first block meets the top z = 10 of the second.
  static constexpr Triple Edges[] = {{0, 35, 0},  {50, 0, 0},  {0, 0, 20},  {0, 60, 5},
                                     {100, 0, 5}, {0, 35, 10}, {50, 60, 0}, {30, 10, 10}};

  // The number is also the index into Blocks, because blocks are made in the order of the table
  // and none is taken out of m_blocks.
  int GetNumber(const ZORISpecObject_var& block) const {
    return static_cast<int>(std::ranges::find(m_blocks, block) - m_blocks.begin());
  }
  // Takes the next entry of the table, so the caller must make sure that one is left. The update
  // puts the block into the solid before the next one comes, which settles who was first.
  void AddBlock(int set) {
    const auto& [size, corner, operand] = Blocks[m_blocks.size()];
    m_blocks.push_back(m_part.AddBlock("Block", size, corner, operand, m_sets[set]));
    m_part.Update();
  }
  std::string AddChamfer(Dice& dice, const ZORISpecObject_var& set) {
    // At most three chamfers at a time. When a failed one has been removed, there is room for
    // another.
    if (m_chamfers.size() == 3) return "";
    const int edge = dice(std::size(Edges));
    // The edge is picked on the solid as the last step left it, and the width is 1 or 2.
    m_chamfers.push_back(m_part.AddChamfer("Chamfer", m_part.Pick(1, Edges[edge]), 1 + dice(2)));
    DesignedPart::MoveInto(set, m_chamfers.back());
    return "chamfer " + std::to_string(edge);
  }
  static ZORListValZORBaseUnknown_var Listed(const Elements& elements) {
    ZORListValZORBaseUnknown_var list;
    for (const ZORISpecObject_var& element : elements) list.Append(element);
    return list;
  }
  static void InstantiateFree(const Elements& elements, const ZORISpecObject_var& body) {
    const auto made = ZORUdfTemplates::Make("UdfTemplate", "ZORHost.feat", "Shelf", Listed(elements));
    ZORUdfTemplates::InstantiateFree(made, ZORUdfTemplates::Inputs(), body,
                                     ZORMbiPositionForInsertion_Inside);
  }
  // Hands over the whole selection in one call, so that blocks and the chamfers on them move
  // together, and not one after the other.
  static void MoveTogether(const Elements& elements, const ZORISpecObject_var& body) {
    ZORListValZORBaseUnknown_var selection = Listed(elements);
    ZORListValZORISpecObject_var oldBodies;
    ZORFMChangePositionInfos infos;
    if (TrevalonChangePositionServices::ChangePosition(selection, body, FALSE, oldBodies, nullptr,
                                                       ZORMbiPositionForInsertion_Inside, infos) != S_OK)
      throw std::runtime_error("some can't be moved");
  }

  // The order of these members matters: the shelf is made in the part, and the inner sets are made
  // in the shelf. The constructor then needs all of them.
  DesignedPart m_part{DressedBody};
  const ZORISpecObject_var m_shelf = m_part.AddSet();
  // Number 0 is the shelf itself, 1 and 2 are the sets inside it.
  const Elements m_sets{m_shelf, m_part.AddSet(m_shelf), m_part.AddSet(m_shelf)};
  Elements m_blocks, m_chamfers;
};

}  // namespace

TEST(Chamfers, CutTheSameEdgesWhereverTheirBlocksGo) { TakeWalks<TurnWalk>(5, 10); }
