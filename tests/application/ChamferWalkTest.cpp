// Random changes of a chamfered flange that is imported: into a housing, there once more into a second body, and with the
// housing into a machine. The rule is plain: all have the solid of the flange, beside what is their own.
#include <gtest/gtest.h>

#include <cmath>
#include <cstdlib>
#include <map>
#include <random>

#include "DesignedPart.h"
#include "TrevalonBasicServices.h"
#include "ZORIBRepAccess.h"

namespace {

class ChamferWalk {
 public:
  explicit ChamferWalk(unsigned int seed) : m_random(seed) {
    m_flange.AddBlock("Plate", {100, 60, 10}, {0, 0, 0});
    m_boss = m_flange.AddBlock("Boss", {20, 20, 20}, {10, 30, 10});
    m_flange.AddBlock("Pocket", {40, 10, 40}, {50, 20, 5}, operand::Removed);
    m_housing.AddBlock("Foot", {50, 30, 10}, {10, 10, -100});
    m_machine.AddBlock("Foot", {10, 10, 10}, {0, 0, -300});
    for (DesignedPart* part : {&m_flange, &m_housing, &m_machine}) part->Update();
    m_import = m_housing.Import(m_flange.GetBody());
    m_housing.Update();
    m_second = m_housing.AddBody(DressedBody);
    m_housing.Import(m_import, m_second);
    m_housing.Update();
    m_machine.Import(m_housing.GetBody());
    Paste();
  }

  // Empty when the rule holds.
  std::string Step() {
    std::string trouble;
    const std::string action = Act();
    const bool skips = Below(3) == 0;  // some changes wait for the next one
    if (skips) return "";
    for (DesignedPart* part : {&m_flange, &m_housing, &m_machine}) trouble += part->Update();
    const double expected = m_isImported ? m_flange.GetVolume() : 0;
    for (const double volume :
         {m_housing.GetVolume() - 15000, m_housing.GetVolume(m_second), m_machine.GetVolume() - 16000,
          m_isImported ? m_machine.GetVolume(m_pasted) : 0}) {
      if (std::abs(volume - expected) > 1e-3)
        trouble += " " + std::to_string(volume) + " for " + std::to_string(expected);
    }
    return trouble.empty() ? "" : action + ": " + trouble;
  }

 private:
  // Middles of edges; each is cut by one chamfer at most. The last two lie on the pocket.
  static constexpr Triple Edges[] = {{50, 0, 10},  {0, 30, 10},  {100, 30, 10},
                                     {50, 60, 10}, {70, 20, 10}, {90, 25, 10}};

  int Below(int count) { return static_cast<int>(m_random() % static_cast<unsigned int>(count)); }
  int AnyFreeEdge() {
    int edge = Below(std::size(Edges));
    while (m_chamfers.contains(edge)) edge = (edge + 1) % static_cast<int>(std::size(Edges));
    return edge;
  }
  ZORHandle<ZORIBRepAccess> Pick(int edge) {
    m_flange.Update();
    return m_flange.Pick(1, Edges[edge]);
  }

  std::string Act() {
    const int edge = AnyFreeEdge();
    const std::string name = " " + std::to_string(edge);
    if (m_chamfers.empty()) {
      m_chamfers[edge] = m_flange.AddChamfer("", Pick(edge), 1 + Below(2));
      return "first chamfer" + name;
    }
    const auto any = std::next(m_chamfers.begin(), Below(static_cast<int>(m_chamfers.size())));
    const auto [old, chamfer] = *any;
    const std::string oldName = " " + std::to_string(old);
    switch (Below(8)) {
      case 0:
        DesignedPart::Remove(chamfer);
        m_chamfers.erase(any);
        return "remove" + oldName;
      case 1:
        DesignedPart::SetEdge(chamfer, Pick(edge));
        m_chamfers.erase(any);
        m_chamfers[edge] = chamfer;
        return "move" + oldName + " to" + name;
      case 2:
        DesignedPart::SetActive(chamfer, Below(2) != 0);
        return "activity" + oldName;
      case 3:
        DesignedPart::SetHeight(m_boss, 15 + 5 * Below(3));
        return "height of the boss";
      case 4:
        m_isImported = !m_isImported;
        DesignedPart::SetActive(m_import, m_isImported);
        return "activity of the import";
      case 5:
        return m_isImported ? Paste() : "nothing";
      default:
        if (m_chamfers.size() > 3) return "nothing";
        m_chamfers[edge] = m_flange.AddChamfer("", Pick(edge), 1 + Below(2));
        return "chamfer" + name;
    }
  }

  // A copy of the import, or the result of what it follows.
  std::string Paste() {
    if (m_pasted) TrevalonBasicServices::RemoveFeature(m_pasted);
    m_pasted = m_machine.AddBody(DressedBody);
    if (Below(2)) {
      m_machine.Copy({m_import}, m_pasted);
      return "copy the import";
    }
    m_machine.CopyAsResult({m_flange.GetBody()}, m_pasted);
    return "paste the result";
  }

  std::mt19937 m_random;
  DesignedPart m_flange{DressedBody}, m_housing{DressedBody}, m_machine{DressedBody};
  ZORISpecObject_var m_boss, m_import, m_second, m_pasted;
  bool m_isImported = true;
  std::map<int, ZORISpecObject_var> m_chamfers;  // by the edge that they cut
};

}  // namespace

// WALKS=1000 in the environment looks for more.
TEST(Chamfers, ComeAlongWhateverHappensToThem) {
  const char* const walks = std::getenv("WALKS");
  const unsigned int count = walks ? static_cast<unsigned int>(std::atoi(walks)) : 5;
  for (unsigned int seed = 1; seed <= count; ++seed) {
    SCOPED_TRACE("walk " + std::to_string(seed));
    ChamferWalk walk(seed);
    for (int step = 0; step < 20; ++step) {
      const std::string fault = walk.Step();
      EXPECT_EQ(fault, "") << "step " << step;
      if (!fault.empty()) break;
    }
  }
}
