// A designer's program. It makes a part of functional specifications and changes it step by step. After each
// step it prints the tree as the designer sees it, what was rebuilt, and the solid. It ends with an error
// when a solid isn't as expected.

#include <sys/wait.h>
#include <unistd.h>

#include <cmath>
#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <map>
#include <memory>
#include <stdexcept>

#include "DesignedPart.h"
#include "ZORBody.h"
#include "ZORDynMassProperties3D.h"
#include "ZORIAlias.h"
#include "ZORIBRepAccess.h"
#include "ZORIFunctionalSet.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORMfFeaturization.h"

namespace {

// ---- What the designer sees

// The name that the designer gave the feature, else its kind.
std::string NameOf(const ZORISpecObject_var& feature) {
  ZORBoolean isNamed = FALSE;
  ZORIAlias_var(feature)->HasPersistentName(isNamed);
  ZORISpecObject_var kind;
  // For a named feature the kind stays null, and the last line falls back on the feature itself.
  if (!isNamed) feature->GetStartUp(kind.Receive());
  return (kind ? kind : feature)->GetDisplayName().GetText();
}

void PrintTree(const ZORISpecObject_var& feature, int depth = 1) {
  const bool isSpecification = ZORIFunctionalSpecification_var(feature);
  // Components that are neither specification nor set are skipped, along with what lies below
  // them.
  if (!isSpecification && !ZORIFunctionalSet_var(feature)) return;
  const bool isSeen = !feature->IsSubTypeOf("RootFunctionalSet");  // designers see its body instead
  if (isSeen) std::printf("%*s%s\n", 2 * depth, "", NameOf(feature).c_str());
  if (isSpecification) return;
  ZORListValZORISpecObject_var components;
  feature->ListComponents(components);
  // The depth grows by one if this feature was printed, so the contents of a hidden root set take
  // the place of the set itself.
  for (const ZORISpecObject_var& component : components) PrintTree(component, depth + isSeen);
}

using Stamps = std::map<std::string, int>;  // of each specification, by its internal name

// Copies the numbers, so that they can be compared after an update has changed the features.
Stamps ReadStamps(const DesignedPart& part) {
  Stamps stamps;
  for (const ZORISpecObject_var& specification : part.ListSpecifications()) {
    stamps[specification->GetName().GetText()] = specification->GetUpdateStamp();
  }
  return stamps;
}

void PrintRebuilt(const DesignedPart& part, const Stamps& before) {
  std::string rebuilt;
  for (const ZORISpecObject_var& specification : part.ListSpecifications()) {
    const auto old = before.find(specification->GetName().GetText());
    // A specification without an old stamp is new, and counts as rebuilt. One that was removed
    // isn't reported, since the loop runs over those that the part has now.
    if (old == before.end() || old->second != specification->GetUpdateStamp())
      rebuilt += (rebuilt.empty() ? "" : ", ") + NameOf(specification);
  }
  std::printf("  rebuilt: %s\n", rebuilt.empty() ? "nothing" : rebuilt.c_str());
}

double PrintSolid(const DesignedPart& part, const ZORISpecObject_var& body) {
  const ZORBody_var solid = part.GetSolid(body);
  if (!solid) {
    std::printf("  no solid\n");
    // Lets Show treat a missing solid as volume 0, which is what the first steps expect.
    return 0;
  }
  // The caller owns the mass properties, so the pointer deletes them on return.
  const std::unique_ptr<ZORDynMassProperties3D> mass(ZORPGMDynCreateMassProperties3D(nullptr, solid));
  const ZORMathPoint centre = mass->GetCenterOfGravity();
  int vertices = 0, edges = 0, faces = 0, domains = 0;
  solid->GetNumberOfCells(vertices, edges, faces, domains);
  std::printf("  volume %.0f, centre of gravity (%.3f, %.3f, %.3f), %d faces, %d edges, %d vertices\n",
              mass->GetVolume(), centre.x, centre.y, centre.z, faces, edges, vertices);
  return mass->GetVolume();
}

// Updates the part, and prints what has become of a functional body (the first one when `body` is null).
// Answers the message that the designer reads when the update fails, else an empty one.
std::string Show(DesignedPart& part, const char* step, double volume, const ZORISpecObject_var& body = {}) {
  std::printf("\n%s\n", step);
  // The stamps must be read before the update, or nothing would seem rebuilt.
  const Stamps before = ReadStamps(part);
  const std::string trouble = part.Update();
  if (!trouble.empty()) std::printf("  The update reports: %s\n", trouble.c_str());
  PrintTree(body ? body : part.GetBody());
  PrintRebuilt(part, before);
  // The volume is compared even when the update reported trouble, so a failed step must name the
  // volume of the solid that remains. The tolerance absorbs rounding in the computed volume.
  if (std::abs(PrintSolid(part, body) - volume) > 1e-3)
    throw std::runtime_error("This is not the solid that was expected.");
  return trouble;
}

void ShowFailure(DesignedPart& part, const char* step, double volume) {
  // Show raises its own error when the volume is wrong; this one is for an update that reports
  // nothing.
  if (Show(part, step, volume).empty()) throw std::runtime_error("The update should have failed.");
}

// ---- The steps

void Design(DesignedPart& part) {
  Show(part, "An empty functional body", 0);

  // A block that removes may come first. It cuts as soon as there is material.
  part.AddBlock("Slot", {40, 10, 40}, {50, 10, -10}, operand::Removed);
  Show(part, "A slot, before there is any material", 0);
  part.AddBlock("Plate", {100, 60, 10}, {0, 0, 0});
  part.AddBlock("Boss", {20, 20, 20}, {10, 30, 10});
  // The plate gives 60000 and the boss 8000. The slot runs through the plate from z = -10 to 30
  // and takes 40 x 10 x 10 = 4000, which leaves 64000.
  Show(part, "A plate 100 x 60 x 10, and a boss 20 x 20 on it", 64000);
  DesignedPart::SetHeight(part.Find("Plate"), 12);
  // The boss still starts at z = 10, so 2 of its 20 now lie inside the plate: 72000 + 400 x 18 -
  // 400 x 12 = 74400.
  Show(part, "The plate is 12 thick now", 74400);
}

// Prints the edge that was picked. Raises an error when it isn't found at this height.
void ShowEdge(const ZORISpecObject_var& edge, double height) {
  const auto found = DesignedPart::FindEdges(edge);
  // There must be exactly one edge. The height is compared at its start point.
  if (found.size() != 1 || found.front().first.z != height)
    throw std::runtime_error("This is not the edge that was picked.");
  const auto& [start, end] = found.front();
  std::printf("  the edge: (%g, %g, %g) to (%g, %g, %g)\n", start.x, start.y, start.z, end.x, end.y, end.z);
}

void PickAnEdge(DesignedPart& part) {
  const ZORISpecObject_var stop = part.AddBlock("Stop", {5, 5, 8}, {90, 50, 8});
  // The point is the middle of the edge where the front of the boss, at y = 30 and x from 10 to
  // 30, meets the top of the plate at z = 12.
  const ZORISpecObject_var edge =
      DesignedPart::Keep(part.Pick(1, {20, 30, 12}), MfFeaturizeIntersection, stop);
  // The stop reaches from z = 8 to 16, so 4 of its height stand out of the plate: 5 x 5 x 4 = 100
  // more than before.
  Show(part, "A stop, made with the edge picked where the boss stands on the plate", 74500);
  ShowEdge(edge, 12);
  DesignedPart::SetHeight(part.Find("Plate"), 15);
  // The plate gives 90000, the boss 400 x 15 = 6000 above it, and the slot takes 6000. The stop
  // now stands out by 1, which adds 25.
  Show(part, "The plate is 15 thick: the picked edge is found again", 90025);
  ShowEdge(edge, 15);
  DesignedPart::SetHeight(part.Find("Plate"), 12);
  DesignedPart::Remove(stop);
  Show(part, "The stop is removed, and the plate as before", 74400);
}

void ChangeWhatTheBossIsFor(DesignedPart& part) {
  const ZORISpecObject_var boss = part.Find("Boss");
  DesignedPart::SetOperand(boss, operand::Removed);
  // The boss no longer adds its 7200, and cuts from z = 10 to 12 instead: 72000 - 4800 - 400 x 2 =
  // 66400.
  Show(part, "The boss removes material instead", 66400);
  DesignedPart::SetOperand(boss, operand::Added);
  Show(part, "The boss adds material again", 74400);
}

void Arrange(DesignedPart& part) {
  const ZORISpecObject_var outer = part.AddSet();
  const ZORISpecObject_var inner = part.AddSet(outer);
  DesignedPart::MoveInto(inner, part.Find("Boss"));
  DesignedPart::MoveInto(inner, part.Find("Slot"));
  Show(part, "Boss and slot lie in a set inside a set", 74400);
  DesignedPart::MoveBefore(part.Find("Boss"), part.Find("Slot"));
  // The order doesn't change the volume here, because boss and slot don't overlap: one ends at x =
  // 30, the other begins at x = 50.
  Show(part, "They change places", 74400);
  DesignedPart::Dissolve(inner);
  DesignedPart::Dissolve(outer);
  Show(part, "Both sets are dissolved", 74400);
}

void MoveToAnotherBody(DesignedPart& part) {
  const ZORISpecObject_var lid = part.AddBody(), boss = part.Find("Boss");
  part.AddBlock("Lid", {100, 60, 2}, {0, 0, 30}, operand::Added, lid);
  // The lid is passed to Show, which would otherwise look at the first body.
  Show(part, "A lid above the boss, in a functional body of its own", 12000, lid);
  DesignedPart::MoveInto(lid, boss);
  // The boss ends at z = 30, where the lid begins. They touch without overlapping, so its full
  // 8000 joins the 12000.
  Show(part, "The boss moves there, and its shape goes along", 20000, lid);
  // The plate without the boss: 72000 - 4800 = 67200.
  Show(part, "What is left of the first body", 67200);
  DesignedPart::MoveInto(part.GetBody(), boss);
  Show(part, "The boss comes back", 74400);
}

void WorkLocally(DesignedPart& part) {
  part.WorkOn({part.Find("Plate"), part.Find("Slot")});
  Show(part, "Local work on plate and slot: the boss is hidden", 67200);
  // An empty list ends the local work.
  part.WorkOn({});
  Show(part, "All are worked on again", 74400);
}

void LookAtTheMaterialAlone(DesignedPart& part) {
  const ZORISpecObject_var material = part.AddSubResult(operand::Added);
  // Checks two volumes, that of the whole part and that of the partial result. Show comes first
  // because it runs the update, after which the partial result can be read.
  const auto show = [&](const char* step, double volume, double ofMaterial) {
    Show(part, step, volume);
    std::printf("  the material alone: volume %.0f\n", DesignedPart::GetVolumeOf(material));
    if (std::abs(DesignedPart::GetVolumeOf(material) - ofMaterial) > 1e-3)
      throw std::runtime_error("This is not the material that was expected.");
  };
  // Plate and boss make 72000 + 7200 = 79200; the slot takes 4800 of that in the whole part.
  show("A partial result shows the material as it is without the slot", 74400, 79200);
  DesignedPart::SetHeight(part.Find("Plate"), 15);
  // The same sum at 15: 90000 + 6000 = 96000, and 6000 less with the slot.
  show("It follows the plate, which is 15 thick", 90000, 96000);
  DesignedPart::SetHeight(part.Find("Plate"), 12);
  DesignedPart::Remove(material);
  Show(part, "The partial result is removed, and the plate as before", 74400);
}

void MakeAFeatureOfOnesOwn(DesignedPart& part) {
  const ZORISpecObject_var pad = part.AddBlock("Pad", {10, 10, 10}, {60, 40, 12});
  const ZORISpecObject_var drill = part.AddBlock("Drill", {4, 4, 22}, {63, 43, 0}, operand::Removed);
  const ZORISpecObject_var socket = DesignedPart::MakeTemplate("Socket", {pad, drill});
  // The originals go, so that the instance alone accounts for the change in volume below.
  DesignedPart::Remove(pad);
  DesignedPart::Remove(drill);
  Show(part, "Pad and drill have become a template, which does nothing itself", 74400);
  const ZORISpecObject_var instance = part.Instantiate(socket);
  // The pad adds 1000. The drill, 4 x 4, runs from z = 0 to 22 through plate and pad and takes
  // 352, so 648 are added to 74400.
  Show(part, "A socket is made of it", 75048);
  DesignedPart::Remove(instance);
  Show(part, "The socket is removed", 74400);
}

// A copy goes its own way; an import follows its source.
void TakeIntoOtherParts(DesignedPart& part) {
  DesignedPart copy;
  copy.Copy({part.GetBody()});
  // The copied body is the last one in the list. It is passed on below, as Show would otherwise
  // take the first body.
  const ZORISpecObject_var copied = copy.ListBodies().back();
  Show(copy, "A second part gets a copy of the whole body", 74400, copied);

  DesignedPart housing;
  housing.AddBlock("Cover", {100, 60, 10}, {0, 0, -10});
  housing.Import(part.GetBody());
  // The cover adds 60000 below the plate. The slot starts at z = -10 and takes 4000 from the cover
  // too: 74400 + 60000 - 4000 = 130400.
  Show(housing, "A third one imports it, below which it has a cover: the slot cuts both", 130400);

  DesignedPart::SetHeight(part.Find("Plate"), 15);
  Show(part, "In the first part the plate becomes 15 thick", 90000);
  Show(copy, "The copy stays as it was", 74400, copied);
  // 90000 from the first part, and 56000 that the cover keeps beside the slot.
  Show(housing, "The import follows", 146000);
  DesignedPart::SetHeight(part.Find("Plate"), 12);
  Show(part, "The plate as before", 74400);
}

void DressAndTakeAlong() {
  DesignedPart flange(DressedBody), housing(DressedBody), fixed(DressedBody);
  flange.AddBlock("Plate", {100, 60, 10}, {0, 0, 0});
  Show(flange, "Another part, whose functional bodies can have chamfers", 60000);
  const ZORISpecObject_var chamfer = flange.AddChamfer("Chamfer", flange.Pick(1, {50, 0, 10}), 2);
  // A chamfer of 2 takes a triangle of 2 x 2 / 2 = 2 along the edge of 100, so 200.
  Show(flange, "A long edge of its plate is chamfered", 59800);
  housing.AddBlock("Cover", {100, 60, 10}, {0, 0, -10});
  housing.Import(flange.GetBody());
  Show(housing, "The chamfer comes along with an import", 119800);
  fixed.CopyAsResult({flange.GetBody()}, {}, false);
  Show(fixed, "Pasted as a result without link, the plate is only its solid", 59800);
  DesignedPart::SetEdge(chamfer, flange.Pick(1, {0, 30, 10}));
  // The short edge is 60 long, so the chamfer takes 120 instead of 200.
  Show(flange, "A short edge is chamfered instead", 59880);
  Show(housing, "The import follows", 119880);
  Show(fixed, "The result stays as it was", 59800);
}

void BreakAndRepair(DesignedPart& part) {
  const ZORISpecObject_var boss = part.Find("Boss");
  DesignedPart::SetHeight(boss, -1);
  DesignedPart::SetHeight(part.Find("Plate"), 10);
  // The new height of the plate doesn't show yet: the solid is still that of the last update that
  // worked.
  ShowFailure(part, "The boss can't be built; the last good solid stays", 74400);
  DesignedPart::SetHeight(boss, 20);
  // The change of the plate takes effect now too: 60000 + 8000 - 4000 = 64000.
  Show(part, "The boss is repaired", 64000);

  const ZORISpecObject_var plate = part.Find("Plate");
  DesignedPart::SetNeeded(boss, plate);
  DesignedPart::SetNeeded(plate, boss);
  // Neither can be built before the other, so the update fails, and the solid again stays as it
  // was.
  ShowFailure(part, "Plate and boss need each other", 64000);
  DesignedPart::SetNeeded(plate, nullptr);
  Show(part, "Only the boss needs the plate", 64000);
}

void Leave(DesignedPart& part) {
  const ZORISpecObject_var slot = part.Find("Slot");
  DesignedPart::SetActive(slot, false);
  Show(part, "Without the slot", 68000);
  DesignedPart::SetActive(slot, true);
  Show(part, "With the slot", 64000);
  DesignedPart::Remove(part.Find("Boss"));
  // The plate less the slot: 60000 - 4000 = 56000. GoOn expects this state in the saved part.
  Show(part, "The boss is removed for good", 56000);
}

// ---- Another process goes on with the saved part

int GoOn(const char* path) {
  DesignedPart part(path);
  // This must come before Show, which updates the part and so would hide that it was loaded out of
  // date.
  if (!part.IsUpToDate()) throw std::runtime_error("The part should have come back up to date.");
  Show(part, "Opened by another process", 56000);
  DesignedPart::SetHeight(part.Find("Plate"), 20);
  // The slot ends at z = 30 and still cuts right through: 120000 - 400 x 20 = 112000.
  Show(part, "There the plate becomes 20 thick", 112000);
  return 0;
}

void SaveAndGoOnElsewhere(const DesignedPart& part, const char* program) {
  const std::string path =
      std::filesystem::temp_directory_path() / ("example-" + std::to_string(getpid()) + ".part");
  part.Save(path);
  // Writes out what is still buffered, so that it stands before the output of the other process.
  std::fflush(stdout);
  const pid_t process = fork();
  if (process == 0) {
    // Starts the running executable afresh, with this program and the path as its arguments.
    execl("/proc/self/exe", "Launcher", program, path.c_str(), nullptr);
    // Reached when execl fails. It leaves without the parent's exit handlers, and the status tells
    // the parent of the failure.
    _exit(127);
  }
  // Stays -1 when there is no process to wait for, which then counts as a failure below.
  int status = -1;
  waitpid(process, &status, 0);
  // Removed before the status is checked, so that the file doesn't stay behind after a failure.
  std::filesystem::remove(path);
  if (status != 0) throw std::runtime_error("The saved part can't be gone on with.");
}

}  // namespace

// Runs all steps. When a path is given, goes on with the part that was saved there instead.
extern "C" int Run(int argc, char** argv) {
  if (argc > 1) return GoOn(argv[1]);
  // The steps share this part, and their order matters. Those from PickAnEdge to
  // TakeIntoOtherParts start from a volume of 74400 and restore it; BreakAndRepair leaves 64000,
  // from which Leave goes on.
  DesignedPart part;
  Design(part);
  PickAnEdge(part);
  ChangeWhatTheBossIsFor(part);
  Arrange(part);
  MoveToAnotherBody(part);
  WorkLocally(part);
  LookAtTheMaterialAlone(part);
  MakeAFeatureOfOnesOwn(part);
  TakeIntoOtherParts(part);
  DressAndTakeAlong();
  BreakAndRepair(part);
  Leave(part);
  SaveAndGoOnElsewhere(part, argv[0]);
  return 0;
}
