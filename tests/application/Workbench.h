// Where one element is tried: bodies with a plate, and what each must look like by then, whatever was done.
//
//   Workbench bench(kind, Holder::Set, false);
//   bench.Check("made");
//   operation.act(bench);  // changes the parts, and notes what they must show from then on
//   bench.SetHeight(3);    // of all blocks at once, so that plain data tell each solid
//   bench.Check("changed");
//
// An ability joins the others by one entry in `Kinds` or `Operations`.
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

// In cells of 10 x 10 x 10.
struct Box {
  std::array<int, 3> corner, size;  // a height of 0: that of all blocks by now
};

inline Triple Scaled(const std::array<int, 3>& cells) {
  return {10. * cells[0], 10. * cells[1], 10. * cells[2]};
}

struct Solid {
  std::vector<Box> added = {}, removed = {};
  bool isChamfered = false;  // along the front upper edge of the lug

  double GetVolume(int height) const;
  Solid operator+(const Solid& other) const;
};

class Workbench;

struct Kind {
  const char* name;
  // Makes one in a body or set of the workbench, and answers what a designer selects of it.
  Selection (*make)(Workbench& bench, const Feature& father);
  Solid shown;                       // what its body has of it
  Solid left = {};                   // what is there instead when it is off or gone
  std::optional<Solid> copied = {};  // what it brings elsewhere, when that isn't the same
  std::optional<Solid> taken = {};   // the same when its elements are taken one by one
};
extern const std::vector<Kind> Kinds;
inline void PrintTo(const Kind& kind, std::ostream* out) { *out << kind.name; }

struct Operation {
  const char* name;
  // Raises std::runtime_error when it is refused.
  void (*act)(Workbench& bench);
  bool startsOld = false;  // with bodies of an old version
};
extern const std::vector<Operation> Operations;

// What the designer selects: the element itself, or what holds it.
enum class Holder { None, Set, Body, PlainBody };

ZORListValZORBaseUnknown_var ListOf(const Selection& elements);
// Raises std::runtime_error with the message that the designer reads.
void Demand(HRESULT code);

struct NotOffered {};
// What is wrong, other than a refusal.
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

  // The source lies in the first part, the next three bodies in the second one.
  std::array<std::unique_ptr<DesignedPart>, 3> parts;
  std::unique_ptr<DesignedAssembly> assembly;  // null without
  Body source, sourceInside, home, beside, abroad;

  Selection selection;
  bool isBody;                 // is selected
  bool isOff;                  // from the start
  bool isBroken = false;       // a block has no height: nothing is said of solids until all are set
  Solid plate, with, without;  // the home body
  Solid copied, taken;         // what others get

  // --- What there is

  // Raises Fault when an update reports something, or a solid isn't as it must be.
  void Check(const std::string& when);
  void SetHeight(int height);
  void Reopen();
  int CountSpecifications() const;
  DesignedPart& PartOf(const Feature& feature) const { return *parts[NumberOf(feature)]; }
  DesignedPart& GetMain() const { return *parts[1]; }  // the part of the home body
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
