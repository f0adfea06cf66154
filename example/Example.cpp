// A designer's program: the host loads the library, makes a part whose solid is a chain of contributions,
// updates it, changes it and updates it again.

#include <cstdio>
#include <memory>
#include <stdexcept>

#include "HandMadePart.h"
#include "ZORBody.h"
#include "ZORDynMassProperties3D.h"
#include "ZORError.h"
#include "ZORLibrary.h"

namespace {

void LoadPlugIn(const char* name) {
  ZORUnicodeString reason;
  if (Failed(ZORLoadLibrary(name, reason))) throw std::runtime_error(reason.GetText());
}

void Update(HandMadePart& part, const char* what) {
  part.Update();
  const ZORBody_var solid = part.GetSolid();
  const std::unique_ptr<ZORDynMassProperties3D> mass(ZORPGMDynCreateMassProperties3D(nullptr, solid));
  const ZORMathPoint centre = mass->GetCenterOfGravity();
  int vertices = 0, edges = 0, faces = 0, domains = 0;
  solid->GetNumberOfCells(vertices, edges, faces, domains);
  std::printf("%s\n  volume %.0f, centre of gravity (%.3f, %.3f, %.3f), %d faces, %d edges, %d vertices\n\n",
              what, mass->GetVolume(), centre.x, centre.y, centre.z, faces, edges, vertices);
}

void PrintTree(const ZORISpecObject_var& feature, int depth = 0) {
  std::printf("%*s%s\n", 2 * depth, "", feature->GetName().ConvertToChar());
  ZORListValZORISpecObject_var components;
  feature->ListComponents(components);
  for (const ZORISpecObject_var& component : components) PrintTree(component, depth + 1);
}

void Run() {
  LoadPlugIn("Trevalon");
  LoadPlugIn("TrevalonApplication");

  HandMadePart part;
  const ZORISpecObject_var plate = part.AddBlock("Plate", {100, 60, 10}, {0, 0, 0});
  part.Contribute(plate);
  Update(part, "A plate 100 x 60 x 10");

  part.Contribute(part.AddBlock("Boss", {20, 20, 20}, {10, 30, 10}));
  Update(part, "with a boss 20 x 20 on it, up to 30");

  part.TakeOut(part.AddBlock("Slot", {40, 10, 40}, {50, 10, -10}));
  Update(part, "and a slot 40 x 10 through it");

  HandMadePart::SetHeight(plate, 12);
  Update(part, "The plate is 12 thick now");

  PrintTree(part.GetTree());
}

}  // namespace

int main() {
  try {
    Run();
    return 0;
  } catch (ZORError* error) {
    std::fprintf(stderr, "The host reports: %s\n", error->GetNLSMessage().ConvertToChar());
    error->Flush();
  } catch (const std::exception& error) {
    std::fprintf(stderr, "%s\n", error.what());
  }
  return 1;
}
