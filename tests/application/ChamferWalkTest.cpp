// Random changes of a chamfered flange. It is imported into a second body of its own part, and into a
// housing. A second body of the housing imports this import, and a machine imports the housing. Some walks
// import the body of the flange, others the set that holds all of it. The rule is plain: each of these bodies
// has the solid of the flange besides its own blocks, unless the import that brings the flange is off. Some
// housings have a rib that lies in the plate of the flange, flush with its faces.
#include <gtest/gtest.h>
#include <cmath>
#include <map>
#include <memory>

#include "DesignedPart.h"
#include "RandomWalks.h"
#include "ScratchFolder.h"
#include "TrevalonBasicServices.h"
#include "ZORIBRepAccess.h"

namespace {

class ChamferWalk {
 public:
  explicit ChamferWalk(unsigned seed) : m_dice(seed), m_isSet(seed % 2 == 0), m_hasRib(seed % 4 < 2) {
    for (auto& part : m_parts) part = std::make_unique<DesignedPart>(DressedBody);
    const ZORISpecObject_var father = m_isSet ? m_parts[Flange]->AddSet() : m_parts[Flange]->GetBody();
    m_parts[Flange]->AddBlock("Plate", {100, 60, 10}, {0, 0, 0}, operand::Added, father);
    m_parts[Flange]->AddBlock("Boss", {20, 20, 20}, {10, 30, 10}, operand::Added, father);
    m_parts[Flange]->AddBlock("Pocket", {40, 10, 40}, {50, 20, 5}, operand::Removed, father);
    m_parts[Housing]->AddBlock("Foot", {50, 30, 10}, {10, 10, -100});
    if (m_hasRib) m_parts[Housing]->AddBlock("Rib", {30, 50, 10}, {0, 0, 0});
    m_parts[Machine]->AddBlock("Foot", {10, 10, 10}, {0, 0, -300});
    Update();
    m_parts[Flange]->Import(GetSource(), m_parts[Flange]->AddBody(DressedBody));
    const ZORISpecObject_var import = m_parts[Housing]->Import(GetSource());
    m_importName = import->GetName().ConvertToChar();
    Update();
    m_parts[Housing]->Import(import, m_parts[Housing]->AddBody(DressedBody));
    Update();
    m_parts[Machine]->Import(m_parts[Housing]->GetBody());
    Paste();
  }

  std::string Step(Dice& dice) {
    m_dice = dice;
    return Act();
  }

  void Check() {
    std::string trouble = Update();
    if (HasLostEdge()) {
      if (trouble.empty()) throw std::runtime_error("a chamfer without edge passes");
      return;
    }
    const double flange = m_parts[Flange]->GetVolume(), expected = m_isImported ? flange : 0,
                 housing = 15000 + (m_hasRib && !m_isImported ? 15000 : expected);
    const auto compare = [&](double volume, double with) {
      if (std::abs(volume - with) > 1e-3)
        trouble += " " + std::to_string(volume) + " for " + std::to_string(with);
    };
    compare(m_parts[Flange]->GetVolume(m_parts[Flange]->ListBodies()[1]), flange);
    compare(m_parts[Housing]->GetVolume(), housing);
    compare(m_parts[Housing]->GetVolume(m_parts[Housing]->ListBodies()[1]), expected);
    compare(m_parts[Machine]->GetVolume(), housing + 1000);
    if (m_isImported) compare(m_parts[Machine]->GetVolume(m_parts[Machine]->ListBodies()[1]), flange);
    if (Below(4) == 0) {
      DesignedPart late(DressedBody);
      late.Import(GetSource());
      trouble += late.Update();
      compare(late.GetVolume(), flange);
    }
    if (!trouble.empty()) throw std::runtime_error(trouble);
  }

 private:
  enum { Flange, Housing, Machine };
  // The edges that can be cut, each by one chamfer at most: the middle of the edge, and the direction from
  // there across the top. The last two edges belong to the pocket.
  struct Edge {
    Triple middle, onTop;
  };
  static constexpr Edge Edges[] = {{{50, 0, 10}, {0, 1, 0}},    {{0, 30, 10}, {1, 0, 0}},
                                   {{100, 30, 10}, {-1, 0, 0}}, {{50, 60, 10}, {0, -1, 0}},
                                   {{70, 20, 10}, {0, -1, 0}},  {{90, 25, 10}, {1, 0, 0}}};
  struct Chamfer {
    std::string name;
    double width;
    bool isActive = true;
    // This chamfer leaves a new edge on the top. The name of a second chamfer that cuts this edge; empty:
    // none.
    std::string onto{};
    bool isOntoActive = true;

    // While this chamfer is off, the edge that it leaves on the top is missing: so the chamfer `onto` has
    // nothing to cut.
    bool HasLeftOtherWithoutEdge() const { return !onto.empty() && isOntoActive && !isActive; }
  };

  int Below(std::size_t count) { return m_dice(count); }
  int AnyFreeEdge() {
    int edge = Below(std::size(Edges));
    while (m_chamfers.contains(edge)) edge = (edge + 1) % static_cast<int>(std::size(Edges));
    return edge;
  }
  ZORISpecObject_var Find(const std::string& name) { return m_parts[Flange]->Find(name.c_str()); }
  ZORISpecObject_var GetSource() {
    ZORISpecObject_var set;
    if (m_isSet) Find("Plate")->GetFather(set.Receive());
    return m_isSet ? set : m_parts[Flange]->GetBody();
  }
  void AddChamfer(const std::string& name, const Triple& edge, double width) {
    const ZORISpecObject_var chamfer =
        m_parts[Flange]->AddChamfer(name.c_str(), m_parts[Flange]->Pick(1, edge), width);
    if (m_isSet) DesignedPart::MoveInto(GetSource(), chamfer);
  }
  std::string Update() {
    std::string trouble;
    for (const auto& part : m_parts) trouble += part->Update();
    return trouble;
  }
  // Whether any chamfer has lost its edge, so that the flange can't be updated.
  bool HasLostEdge() const {
    return std::ranges::any_of(m_chamfers,
                               [](const auto& each) { return each.second.HasLeftOtherWithoutEdge(); });
  }
  std::string Add(int edge) {
    m_parts[Flange]->Update();
    const Chamfer chamfer{"Chamfer" + std::to_string(++m_count), 1.0 + Below(2)};
    AddChamfer(chamfer.name, Edges[edge].middle, chamfer.width);
    m_chamfers[edge] = chamfer;
    return "chamfer " + std::to_string(edge);
  }
  // Adds another chamfer on the edge that this one leaves on the top.
  std::string AddOnto(int edge, Chamfer& chamfer) {
    const auto& [middle, onTop] = Edges[edge];
    const double width = chamfer.width;
    m_parts[Flange]->Update();
    chamfer.onto = "Chamfer" + std::to_string(++m_count);
    chamfer.isOntoActive = true;
    AddChamfer(chamfer.onto, {middle.x + width * onTop.x, middle.y + width * onTop.y, middle.z}, 0.5);
    return "chamfer onto " + std::to_string(edge);
  }
  void RemoveOnto(Chamfer& chamfer) {
    if (!chamfer.onto.empty()) DesignedPart::Remove(Find(chamfer.onto));
    chamfer.onto.clear();
  }
  // Pastes into a new body of the machine: a copy of the housing's import, or the result of the flange.
  std::string Paste() {
    const std::vector<ZORISpecObject_var> bodies = m_parts[Machine]->ListBodies();
    if (bodies.size() > 1) TrevalonBasicServices::RemoveFeature(bodies[1]);
    const ZORISpecObject_var pasted = m_parts[Machine]->AddBody(DressedBody);
    if (Below(2)) {
      m_parts[Machine]->Copy({m_parts[Housing]->Find(m_importName.c_str())}, pasted);
      return "copy the import";
    }
    m_parts[Machine]->CopyAsResult({GetSource()}, pasted);
    return "paste the result";
  }
  void Reopen() {
    const char* const names[] = {"flange", "housing", "machine"};
    const auto file = [&](int part) { return (m_folder / names[part]).string(); };
    for (int part = 0; part < 3; ++part) m_parts[part]->Save(file(part));
    for (auto& part : m_parts) part.reset();
    for (int part = 0; part < 3; ++part) m_parts[part] = std::make_unique<DesignedPart>(file(part));
  }

  std::string Act() {
    if (m_chamfers.empty()) return Add(AnyFreeEdge());
    // When a chamfer has lost its edge, the step mends that.
    auto any = std::next(m_chamfers.begin(), Below(m_chamfers.size()));
    for (auto each = m_chamfers.begin(); HasLostEdge() && each != m_chamfers.end(); ++each) {
      if (each->second.HasLeftOtherWithoutEdge()) any = each;
    }
    auto& [edge, chamfer] = *any;
    const std::string name = " " + std::to_string(edge);
    if (HasLostEdge()) {
      if (Below(2)) {
        RemoveOnto(chamfer);
        return "remove what lost its edge" + name;
      }
      DesignedPart::SetActive(Find(chamfer.name), chamfer.isActive = true);
      return "activate" + name;
    }
    switch (Below(m_isSet ? 12 : 11)) {
      case 0:
        RemoveOnto(chamfer);
        DesignedPart::Remove(Find(chamfer.name));
        m_chamfers.erase(any);
        return "remove" + name;
      case 1: {
        const int other = AnyFreeEdge();
        RemoveOnto(chamfer);
        m_parts[Flange]->Update();
        DesignedPart::SetEdge(Find(chamfer.name), m_parts[Flange]->Pick(1, Edges[other].middle));
        const Chamfer moved = chamfer;
        m_chamfers.erase(any);
        m_chamfers[other] = moved;
        return "move" + name + " to " + std::to_string(other);
      }
      case 2:
        DesignedPart::SetActive(Find(chamfer.name), chamfer.isActive = Below(2) != 0);
        return (chamfer.isActive ? "activate" : "switch off") + name;
      case 3:
        DesignedPart::SetHeight(Find("Boss"), 15 + 5 * Below(3));
        return "height of the boss";
      case 4:
        m_isImported = !m_isImported;
        DesignedPart::SetActive(m_parts[Housing]->Find(m_importName.c_str()), m_isImported);
        return m_isImported ? "activate the import" : "switch off the import";
      case 5:
        if (Below(3)) return "nothing";
        Reopen();
        return "reopen";
      case 6:
        return m_isImported ? Paste() : "nothing";
      case 11:
        if (!chamfer.onto.empty()) return "nothing";
        DesignedPart::MoveInto(m_parts[Flange]->GetBody(), Find(chamfer.name));
        Update();
        DesignedPart::MoveInto(GetSource(), Find(chamfer.name));
        return "take out and put back" + name;
      case 7:
      case 8:
        if (chamfer.onto.empty() && chamfer.isActive) return AddOnto(edge, chamfer);
        if (!chamfer.onto.empty() && Below(3)) {
          DesignedPart::SetActive(Find(chamfer.onto), chamfer.isOntoActive = !chamfer.isOntoActive);
          return "switch what cuts" + name;
        }
        RemoveOnto(chamfer);
        return "remove from" + name;
      default:
        return m_chamfers.size() > 3 ? "nothing" : Add(AnyFreeEdge());
    }
  }

  Dice m_dice;
  const bool m_isSet, m_hasRib;
  ScratchFolder m_folder;
  std::unique_ptr<DesignedPart> m_parts[3];
  std::string m_importName;
  bool m_isImported = true;
  int m_count = 0;
  std::map<int, Chamfer> m_chamfers;  // by the edge that they cut
};

}  // namespace

TEST(Chamfers, ComeAlongWhateverHappensToThem) { TakeWalks<ChamferWalk>(3, 20); }
