// Tries what designers do to one element, in bodies with a plate, and tells what each solid must be then.
//
//   Workbench bench(kind, Holder::Set, false);
//   bench.Check("made");
//   operation.act(bench);  // changes the parts, and notes what they must show from then on
//   bench.SetHeight(3);    // makes the blocks, but not the plates, 3 cells high
//   bench.Check("changed");
//
// To try another element or operation, add an entry to `Kinds` or `Operations`.
#pragma once

#include <array>
#include <memory>
#include <optional>
#include <stdexcept>
#include <string>
#include <vector>

#include "DesignedAssembly.h"
#include "ScratchFolder.h"

using Feature = ZORISpecObject_var;
using Selection = std::vector<Feature>;

// A box on a grid, measured in cells of 10 x 10 x 10.
struct Box {
  std::array<int, 3> corner, size;  // a height of 0 means that of Workbench::SetHeight, at first 2
};

inline Triple Scaled(const std::array<int, 3>& cells) {
  return {10. * cells[0], 10. * cells[1], 10. * cells[2]};
}

struct Solid {
  std::vector<Box> added = {}, removed = {};
  // Whether the front upper edge of the lug is chamfered. The lug is the block that most kinds add.
  bool isChamfered = false;

  double GetVolume(int height) const;
  Solid operator+(const Solid& other) const;
};

class Workbench;

struct Kind {
  const char* name;
  // Makes an element of this kind in a body or set of the workbench, and answers what a designer selects.
  Selection (*make)(Workbench& bench, const Feature& father);
  Solid shown;                       // what the body's solid has besides the plate
  Solid left = {};                   // what is there instead when it is off or gone
  std::optional<Solid> copied = {};  // what a copy of it brings, when that isn't `shown`
  std::optional<Solid> taken = {};   // what its elements bring when they are imported one by one
};
extern const std::vector<Kind> Kinds;
inline void PrintTo(const Kind& kind, std::ostream* out) { *out << kind.name; }

struct Operation {
  const char* name;
  // Raises a std::runtime_error or a ZORError when the operation is refused: see ReasonOf.
  void (*act)(Workbench& bench);
  bool startsOld = false;  // with bodies of an old version
};
extern const std::vector<Operation> Operations;

// What the designer selects: the element itself, or what holds it.
enum class Holder { None, Set, Body, PlainBody };

ZORListValZORBaseUnknown_var ListOf(const Selection& elements);
// Raises std::runtime_error with the message that the designer reads, unless the code is S_OK.
void Demand(HRESULT code);

// Raised where a kind or operation doesn't fit: the test passes over it.
struct NotOffered {};
// Raised when something is wrong. ReasonOf doesn't take it for a refusal, so the test fails.
struct Fault : std::logic_error {
  using std::logic_error::logic_error;
};

class Workbench {
 public:
  Workbench(const Kind& kind, Holder holder, bool isOld);
  Workbench(const Workbench&) = delete;
  Workbench& operator=(const Workbench&) = delete;

  struct Body {
    Feature feature = nullptr;
    Solid solid = {};
  };

  std::array<std::unique_ptr<DesignedPart>, 3> parts;
  std::unique_ptr<DesignedAssembly> assembly;  // null unless an import was made through it
  // The source lies in the first part, the next three bodies in the second one, the last body in the third.
  Body source, sourceInside, home, beside, abroad;

  Selection selection;         // what the next operation acts on; empty when none can follow
  bool isBody;                 // whether a whole body is selected
  bool isOff;                  // whether the element was made switched off
  bool isBroken = false;       // a block can't be built: solids are compared once SetHeight has mended it
  Solid plate, with, without;  // the home body: its plate alone; with the element; while that is off or gone
  Solid copied, taken;         // what a copy and an import bring into a body

  // --- What there is

  // Updates all parts. Raises Fault when something is wrong afterwards, unless `isBroken` is set.
  void Check(const std::string& when);
  void SetHeight(int height);
  void Reopen();
  int CountSpecifications() const;
  DesignedPart& PartOf(const Feature& feature) const { return *parts[NumberOf(feature)]; }
  // The part with `home`, where the element under test is made.
  DesignedPart& GetMain() const { return *parts[1]; }
  Triple SizeOf(const Box& box) const;

  // --- What a designer does

  void MoveInto(const Feature& place);
  void SwitchOn(bool isOn);
  void Remove();
  // Copies take the place of what was selected.
  void Replace(const Selection& copies);

 private:
  std::size_t NumberOf(const Feature& feature) const;

  int m_height = 2;
  const ScratchFolder m_folder;
};
