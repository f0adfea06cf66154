// A designer's program. It makes a part of functional specifications and changes it step by step; after each step it
// prints the tree as the designer sees it, and the solid.

#include <cstdio>
#include <cstring>
#include <filesystem>
#include <memory>
#include <stdexcept>

#include "DesignedPart.h"
#include "ZORBody.h"
#include "ZORDynMassProperties3D.h"
#include "ZORIPrtPart.h"
#include "ZORISpecAttrAccess.h"
#include "ZORISpecVisible.h"

namespace {

void PrintTree(const ZORISpecObject_var& feature, int depth = 1) {
  const ZORISpecVisible_var visible(feature);
  if (visible && visible->GetVisibilityStatus(0) != 0) return;
  std::printf("%*s%s\n", 2 * depth, "", feature->GetDisplayName().ConvertToChar());
  ZORListValZORISpecObject_var components;
  feature->ListComponents(components);
  for (const ZORISpecObject_var& component : components) PrintTree(component, depth + 1);
}

void PrintSolid(const DesignedPart& part) {
  const ZORBody_var solid = part.GetSolid();
  if (!solid) {
    std::printf("  no solid\n");
    return;
  }
  const std::unique_ptr<ZORDynMassProperties3D> mass(ZORPGMDynCreateMassProperties3D(nullptr, solid));
  const ZORMathPoint centre = mass->GetCenterOfGravity();
  int vertices = 0, edges = 0, faces = 0, domains = 0;
  solid->GetNumberOfCells(vertices, edges, faces, domains);
  std::printf("  volume %.0f, centre of gravity (%.3f, %.3f, %.3f), %d faces, %d edges, %d vertices\n",
              mass->GetVolume(), centre.x, centre.y, centre.z, faces, edges, vertices);
}

// Updates the part and shows what the designer sees then.
void Show(DesignedPart& part, const char* step) {
  std::printf("\n%s\n", step);
  const std::string trouble = part.Update();
  if (!trouble.empty()) std::printf("  The update reports: %s\n", trouble.c_str());
  PrintTree(part.GetBody());
  PrintSolid(part);
}

void Run() {
  DesignedPart part;
  Show(part, "An empty functional body");

  // What removes may come first: its cut appears with the material.
  part.AddBlock("Slot", {40, 10, 40}, {50, 10, -10}, operand::Removed);
  Show(part, "A slot, before there is any material");
  const ZORISpecObject_var plate = part.AddBlock("Plate", {100, 60, 10}, {0, 0, 0});
  const ZORISpecObject_var boss = part.AddBlock("Boss", {20, 20, 20}, {10, 30, 10});
  Show(part, "A plate 100 x 60 x 10, and a boss 20 x 20 on it");
  DesignedPart::SetHeight(plate, 12);
  Show(part, "The plate is 12 thick now");
}

}  // namespace

extern "C" int Run(int, char**) {
  try {
    Run();
    return 0;
  } catch (const std::exception& error) {
    std::fprintf(stderr, "%s\n", error.what());
    return 1;
  }
}
