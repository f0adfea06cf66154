// A designer hides what is in his way, while others import the body or a part of it. The others notice
// nothing, and neither does he once all is shown again. To check this, the same is done to a twin, in which
// nothing is ever hidden: both must give the same.
//
// To widen the walk, enter in `Change` what else a designer can do.
#include <gtest/gtest.h>

#include <algorithm>
#include <cmath>
#include <functional>

#include "DesignedPart.h"
#include "OwnedList.h"
#include "RandomWalks.h"
#include "SpecificationsIn.h"
#include "TrevalonUDFServices.h"

namespace {

using Feature = ZORISpecObject_var;

// Three parts in a row: the source imports the origin's body, and the taker imports from the
// source. Both twins fill their lists in the same order, so that an index means the same element
// in each of them.
struct Twin {
  explicit Twin(const BodyType& type) : origin(type), source(type), taker(type) {
    set = source.AddSet();
    elements = {source.AddBlock("Plate", {100, 60, 10}, {0, 0, 0}),
                source.AddBlock("Rib", {10, 60, 20}, {0, 0, 0}, operand::Added, set)};
    const Feature beside = source.AddBody(type);
    pegs = {origin.AddBlock("Peg", {10, 10, 30}, {70, 20, 0}),
            source.AddBlock("Hole", {10, 10, 30}, {40, 20, 0}, operand::Removed, beside)};
    Update();
    // The imports match the pegs by index: the first shows the peg of the origin, the second the
    // hole in the body beside the main one. ShapeOf relies on this.
    imports = {source.Import(origin.GetBody()), source.Import(beside, source.GetBody())};
    elements.insert(elements.end(), imports.begin(), imports.end());
    // These two blocks only serve to make the template. They are removed from the source below, so
    // that the pad and the drill remain only in the instance.
    const std::vector<Feature> drilled{source.AddBlock("Pad", {20, 20, 20}, {60, 0, 0}),
                                       source.AddBlock("Drill", {10, 10, 30}, {65, 5, 0}, operand::Removed)};
    OwnedList<ZORListValZORBaseUnknown_var> inside;
    socket = source.Instantiate(DesignedPart::MakeTemplate("Socket", drilled));
    ListSpecificationsInInstance(socket, inside);
    // The list counts from 1, so this is the second block of the template, the drill.
    drill = (*inside)[2];
    for (const Feature& each : drilled) DesignedPart::Remove(each);
    Update();
    // The taker gets a body of its own for each import, in the order in which Check names them:
    // body, set, rib.
    for (const Feature& taken : {source.GetBody(), set, elements[1]}) {
      bodies.push_back(taker.AddBody(type));
      taker.Import(taken, bodies.back());
    }
  }

  std::string Update() {
    std::string trouble;
    // Each part comes after the one it imports from, so one round carries a change from the origin
    // to the taker.
    for (DesignedPart* part : {&origin, &source, &taker}) trouble += part->Update();
    return trouble;
  }
  // Answers the block that gives the element its shape: for an import, the block in its source.
  const Feature& ShapeOf(std::size_t element) const {
    // Imports are found by their handle, as the indexes in `elements` shift when one is removed.
    // At the start, element 3 is the second import, which leads to the second peg, the hole.
    const auto import = std::ranges::find(imports, elements[element]);
    return import == imports.end() ? elements[element]
                                   : pegs[static_cast<std::size_t>(import - imports.begin())];
  }

  // Members are destroyed in reverse order, so the handles below are let go before the parts.
  DesignedPart origin, source, taker;
  Feature set, socket, drill;  // the drill lies in the socket, an instance
  std::vector<Feature> pegs, imports;
  std::vector<Feature> elements, bodies;  // in the source's body, without the socket; the taker's bodies
};

class LocalWorkWalk {
 public:
  explicit LocalWorkWalk(unsigned seed)
      : m_type(seed % 2 ? DressedBody : BodyType()), m_here(m_type), m_twin(m_type) {}

  std::string Step(Dice& dice) {
    const auto chosen = static_cast<std::size_t>(dice(m_here.elements.size()));
    switch (dice(8)) {
      case 0:
        m_here.source.WorkOn({});
        m_isAllShown = true;
        return "work on all";
      case 1:
      case 2:
        // Local work is begun in `m_here` alone. From here on its source may have another volume
        // than that of the twin, until all is shown.
        m_isAllShown = false;
        m_here.source.WorkOn({m_here.elements[chosen]});
        return "work on " + std::to_string(chosen) + " alone";
      default:
        return Change(dice, chosen);
    }
  }

  void Check() {
    std::string trouble;
    for (Twin* twin : {&m_here, &m_twin}) trouble += twin->Update();
    for (const std::string& failure : m_here.taker.TakeFailures()) trouble += failure;
    constexpr std::array taken{"the body", "the set", "the rib"};
    for (std::size_t i = 0; i < taken.size(); ++i)
      trouble += Compare(taken[i], m_here.taker.GetVolume(m_here.bodies[i]),
                         m_twin.taker.GetVolume(m_twin.bodies[i]));
    trouble += Compare("a new import", TakeAnew(m_here), TakeAnew(m_twin));
    // What is hidden is missing from the source's own volume, so this is compared only while all
    // is shown. The imports above must agree at any time.
    if (m_isAllShown)
      trouble += Compare("its designer", m_here.source.GetVolume(), m_twin.source.GetVolume());
    if (!trouble.empty()) throw std::runtime_error(trouble);
  }

 private:
  static std::string Compare(const std::string& what, double volume, double expected) {
    return std::abs(volume - expected) < 1e-3
               ? ""
               : what + " has " + std::to_string(volume) + ", not " + std::to_string(expected) + ". ";
  }
  // The part is new each time, so unlike the taker it can't owe its shape to an earlier update. No
  // volume is negative, so -1 stands for an update with messages.
  double TakeAnew(const Twin& twin) const {
    DesignedPart other(m_type);
    other.Import(twin.source.GetBody());
    return other.Update().empty() ? other.GetVolume() : -1;
  }

  std::string Change(Dice& dice, std::size_t chosen) {
    // All dice are thrown before a twin is touched, so both get the same numbers. Within braces
    // the throws go from left to right, so their order is fixed.
    const Triple size{10.0 + 10 * dice(4), 10.0 + 10 * dice(4), 10.0 + 10 * dice(3)};
    const Triple corner{10.0 * dice(8), 10.0 * dice(5), 10.0 * dice(2)};
    const std::array operands{operand::Added, operand::Removed, operand::Drilled};
    // Only a dressed body drills, so the last operand is left out for the other type.
    const char* const operand =
        operands[static_cast<std::size_t>(dice(m_type.shape == DressedBody.shape ? 3 : 2))];
    const bool isInSet = dice(2) != 0, isOn = dice(2) != 0;
    const std::string number = std::to_string(chosen);
    switch (dice(10)) {
      case 0:
        return InBoth([&](Twin& twin) { DesignedPart::SetActive(twin.elements[chosen], isOn); },
                      (isOn ? "on: " : "off: ") + number);
      case 1:
        return InBoth([&](Twin& twin) { DesignedPart::SetHeight(twin.ShapeOf(chosen), size.z); },
                      "height of " + number);
      case 2:
        return InBoth([&](Twin& twin) { DesignedPart::SetCorner(twin.ShapeOf(chosen), corner); },
                      "corner of " + number);
      case 3:
        return InBoth(
            [&](Twin& twin) {
              const Feature modifier = twin.source.AddModifier("", size, corner);
              DesignedPart::Modify(twin.elements[chosen], modifier);
              twin.elements.push_back(modifier);
            },
            "a modifier of " + number);
      case 4:
        if (chosen < 2) return "";  // the plate and the rib stay
        return InBoth(
            [&](Twin& twin) {
              DesignedPart::Remove(twin.elements[chosen]);
              // Later elements move down by one in both twins alike, so a number goes on meaning
              // the same element in both.
              twin.elements.erase(twin.elements.begin() + static_cast<std::ptrdiff_t>(chosen));
            },
            "removed: " + number);
      case 5:
        return InBoth(
            [&](Twin& twin) {
              DesignedPart::MoveInto(isInSet ? twin.set : twin.source.GetBody(), twin.elements[chosen]);
            },
            (isInSet ? "into the set: " : "into the body: ") + number);
      case 6:
        return InBoth(
            [&](Twin& twin) {
              DesignedPart::SetActive(twin.drill, isOn);
              TrevalonUDFServices::ManageUdfFuncSpecForParamChange(twin.socket, twin.drill);
            },
            isOn ? "the drill is on" : "the drill is off");
      case 7:
        return InBoth(
            [&](Twin& twin) {
              const Feature modifier = twin.source.AddModifier("", size, corner);
              DesignedPart::SetOperand(modifier, operand::Removed);
              DesignedPart::Modify(twin.drill, modifier);
              twin.elements.push_back(modifier);
            },
            "another drill");
      default:
        // The text is put together before InBoth changes anything, so the size in it is the index
        // that the new block gets: 4, if there are four elements.
        return InBoth(
            [&](Twin& twin) {
              twin.elements.push_back(twin.source.AddBlock("", size, corner, operand,
                                                           isInSet ? twin.set : twin.source.GetBody()));
            },
            std::string(operand) + (isInSet ? " in the set: " : ": ") +
                std::to_string(m_here.elements.size()));
    }
  }
  std::string InBoth(const std::function<void(Twin&)>& change, const std::string& text) {
    change(m_here);
    change(m_twin);
    return text;
  }

  const BodyType m_type;
  Twin m_here, m_twin;
  bool m_isAllShown = true;
};

}  // namespace

TEST(HiddenElements, AreMissedByNobodyElse) { TakeWalks<LocalWorkWalk>(20, 16); }
