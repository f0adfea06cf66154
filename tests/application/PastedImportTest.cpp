// Designers paste imports. They also paste other elements as results, which become imports.
#include <gtest/gtest.h>

#include <filesystem>
#include <functional>
#include <memory>
#include <stdexcept>

#include "Ancestors.h"
#include "DesignedAssembly.h"
#include "ReasonOf.h"
#include "ScratchFolder.h"
#include "TrevalonBaseUIServices.h"
#include "TrevalonBasicServices.h"
#include "TrevalonMMLServices.h"
#include "ZORClipboard.h"
#include "ZORFeatureContainer.h"
#include "ZORFormat.h"
#include "ZORFrmEditor.h"
#include "ZORIActivateInternal.h"
#include "ZORIBRepAccess.h"
#include "ZORIContainer.h"
#include "ZORICutAndPastable.h"
#include "ZORIMove.h"
#include "ZORMathAxis.h"
#include "ZORMathTransformation.h"
#include "ZORPathElement.h"

namespace {

// A body with a volume of 64000, of which its boss has 8000, and an empty part for imports from this body.
class PastedImportTest : public testing::Test {
 protected:
  // The slot goes through the whole plate and takes 40 * 10 * 10 = 4000 of its 60000. The boss
  // stands on the plate beside the slot and adds 8000, which makes 64000. The boss is also put
  // into a set, so that tests can import it as a block, by its set or with its body.
  PastedImportTest() {
    m_source.AddBlock("Plate", {100, 60, 10}, {0, 0, 0});
    m_source.AddBlock("Slot", {40, 10, 40}, {50, 10, -10}, operand::Removed);
    m_boss = m_source.AddBlock("Boss", {20, 20, 20}, {10, 30, 10});
    m_set = m_source.AddSet();
    DesignedPart::MoveInto(m_set, m_boss);
    Expect(m_source, 64000);
  }

  // Updates the part first, so a test must update the source itself when the part is to see a
  // change there.
  static void Expect(DesignedPart& part, double volume, const ZORISpecObject_var& body = {}) {
    EXPECT_EQ(part.Update(), "");
    EXPECT_NEAR(part.GetVolume(body), volume, 1e-6);
  }
  // Expects that the part follows the boss, which grows by 2000 and shrinks again.
  void ExpectToFollow(DesignedPart& part, double volume, const ZORISpecObject_var& body = {}) {
    for (const double growth : {2000, 0}) {
      // The base of the boss is 20 * 20 = 400, so 2000 more means a height of 25. The second round
      // goes back to 20, which leaves the source as it was for the next check.
      DesignedPart::SetHeight(m_boss, 20 + growth / 400);
      EXPECT_EQ(m_source.Update(), "");
      Expect(part, volume + growth, body);
    }
  }

  std::string File(const char* name) const { return m_folder / name; }

  // Pastes the clipboard at the end of a selected path. Raises the host's error when that is refused.
  static void Paste(DesignedPart& part, ZORPathElement* target,
                    const char* formatName = ZORFormat::AsSpecification) {
    const ZORICutAndPastable_var clipboard(&ZORGetClipboard()),
        container(TrevalonBasicServices::GetSpecContainer(part.GetBody()));
    const ZORFormat format(formatName);
    ZORListValZORBaseUnknown_var offered, targets;
    targets.Append(target);
    // The clipboard is asked for what it holds in this format, and the part's container then
    // pastes that at the target.
    clipboard->BoundaryExtract(offered, nullptr, &format);
    // The list that comes back belongs to the caller and isn't needed here.
    delete container->Paste(offered, &targets, &format);
  }

  const ScratchFolder m_folder;
  DesignedPart m_source, m_part;
  ZORISpecObject_var m_boss, m_set;
};

}  // namespace

// Each import is copied into another body and another part, and then cut and pasted. All of these follow the
// boss.
TEST_F(PastedImportTest, ACopiedImportFollowsTheSameSource) {
  ZORListValZORUnicodeString added;
  added.Append(operand::Added);
  ZORFmFunctionalImportContext onlyAdded;
  // Only the address is kept, so the list must live as long as the options and their copies in the
  // cases.
  onlyAdded.operandNames = &added;
  // Without the slot, the body has 60000 + 8000 = 68000. This volume also shows that a copy keeps
  // the options of its import, as it would otherwise bring 64000.
  const struct {
    ZORISpecObject_var source;
    ZORFmFunctionalImportContext options;
    double volume;
  } cases[] = {{m_boss, {}, 8000},
               {m_set, {}, 8000},
               {m_source.GetBody(), {}, 64000},
               {m_source.GetBody(), onlyAdded, 68000}};
  for (const auto& [source, options, volume] : cases) {
    SCOPED_TRACE(volume);
    DesignedPart other;
    const ZORISpecObject_var import = m_part.Import(source, m_part.AddBody(), true, options);
    EXPECT_EQ(m_part.Update(), "");
    // Both bodies are new in each round, so their volumes come from the copies alone.
    const ZORISpecObject_var beside = m_part.AddBody(), cut = m_part.AddBody();
    ASSERT_EQ(m_part.Copy({import}, beside).size(), 1u);
    ExpectToFollow(m_part, volume, beside);
    ASSERT_EQ(other.Copy({import}, other.GetBody()).size(), 1u);
    ExpectToFollow(other, volume);
    // The import is cut only after it was copied, and pasted into a body of its own. The link has
    // to survive the removal of the import.
    DesignedPart::Cut({import});
    ASSERT_EQ(m_part.Paste(cut).size(), 1u);
    ExpectToFollow(m_part, volume, cut);
  }
}

// Three imports stand 30 below their source: one was made there, one was moved there, and the part of the
// third stands 30 higher in its assembly. A copy at the same place lies half in a plate, so the volume
// tells where the copy stands.
TEST_F(PastedImportTest, ACopyStandsWhereTheCopiedImportDid) {
  ZORMathAxis below = ZORMathOIJK;
  // Moves the boss from its height of 10 to 30 down to -20 to 0.
  below.origin.z = -30;
  ZORMathTransformation down;
  down.Set(ZORMathOIJK, below);
  ZORFmFunctionalImportContext options;
  options.userTransfo = &down;
  const ZORISpecObject_var placed = m_part.Import(m_boss, m_part.AddBody(), true, options);
  // This import has no link, and gets its place only below, after it was built.
  const ZORISpecObject_var moved = m_part.Import(m_boss, m_part.AddBody(), false);
  DesignedAssembly assembly;
  const ZORIProduct_var source = assembly.Add(m_source, {0, 0, 0}), target = assembly.Add(m_part, {0, 0, 30});
  const ZORISpecObject_var assembled = DesignedAssembly::Import(source, m_boss, target, m_part.AddBody());
  EXPECT_EQ(m_part.Update(), "");
  EXPECT_EQ(ZORIMove_var(moved)->Move(down), S_OK);

  DesignedPart other;
  for (const ZORISpecObject_var& import : {placed, moved, assembled}) {
    for (DesignedPart* const part : {&m_part, &other}) {
      const ZORISpecObject_var body = part->AddBody();
      part->AddBlock("Plate", {100, 60, 10}, {0, 0, -10}, operand::Added, body);
      part->Copy({import}, body);
      // The plate reaches from -10 to 0 and the copy from -20 to 0, so they share 400 * 10 = 4000:
      // 60000 + 8000 - 4000 = 64000. A copy at the place of the source would stand clear of the
      // plate and give 68000.
      Expect(*part, 64000, body);
    }
  }
  // The last import was copied into both parts. Only the copy in `m_part` follows the assembly, as `other`
  // doesn't lie in it.
  DesignedAssembly::Move(source, {0, 0, 20});
  // Raised by 20, the boss stands on the plate from 0 to 20 and shares nothing with it any more.
  Expect(m_part, 68000, m_part.ListBodies().back());
  Expect(other, 64000, other.ListBodies().back());
}

// Here the link doesn't lead to another document. Copied into another part, it has to become one
// that does.
TEST_F(PastedImportTest, ACopyOfAnImportWithinOnePartFollowsInAnyPart) {
  const ZORISpecObject_var second = m_source.AddBody(), third = m_source.AddBody();
  const ZORISpecObject_var import = m_source.Import(m_boss, second);
  EXPECT_EQ(m_source.Update(), "");
  m_source.Copy({import}, third);
  ExpectToFollow(m_source, 8000, third);
  m_part.Copy({import}, m_part.GetBody());
  ExpectToFollow(m_part, 8000);
}

TEST_F(PastedImportTest, AnImportMayBeOutOfStepWhenItIsCopied) {
  const ZORISpecObject_var import = m_part.Import(m_source.GetBody());
  EXPECT_EQ(m_part.Update(), "");
  DesignedPart::Remove(m_boss);
  // The source isn't updated before the import is copied, so neither import has seen this change
  // yet.
  m_source.AddBlock("Foot", {10, 10, 10}, {0, 0, -10});
  DesignedPart other;
  other.Copy({import}, other.GetBody());
  EXPECT_EQ(m_source.Update(), "");
  // The boss is gone and the foot is new: 64000 - 8000 + 1000 = 57000. The copied import has to
  // catch up in the same way.
  Expect(other, 57000);
  Expect(m_part, 57000);
}

TEST_F(PastedImportTest, ACopyHearsThatItsSourceWasSwitchedOffJustBefore) {
  const ZORISpecObject_var first = m_source.AddBody(), second = m_source.AddBody();
  const ZORISpecObject_var import = m_source.Import(m_boss, first);
  Expect(m_source, 8000, first);
  // There is no update between this and the copy, so the new link must find out by itself that the
  // boss no longer brings anything.
  DesignedPart::SetActive(m_boss, false);
  m_source.Copy({import}, second);
  Expect(m_source, 0, second);
}

TEST_F(PastedImportTest, TheLinkOfACopyThatIsOffIsOff) {
  const ZORISpecObject_var import = m_part.Import(m_boss), beside = m_part.AddBody();
  DesignedPart::SetActive(import, false);
  const ZORISpecObject_var copy = m_part.Copy({import}, beside).at(0);
  int isOff = 0;
  EXPECT_EQ(ZORIActivateInternal_var(copy)->ActivateStatus(isOff), S_OK);
  // It isn't enough that the copy adds no solid: its link must report itself as off as well.
  EXPECT_EQ(isOff, 1);
  // Switching the copy on must bring the link back too, so that it follows the boss again.
  DesignedPart::SetActive(copy, true);
  ExpectToFollow(m_part, 8000, beside);
}

// The column fills the place that the boss has in the saved assembly. While the import of the boss stands in
// the same place, it adds nothing to the column.
TEST_F(PastedImportTest, ACopyThatWasOffGoesWhereTheInstanceOfItsSourceStands) {
  const std::string file = File("Assembly");
  auto assembly = std::make_unique<DesignedAssembly>();
  const ZORIProduct_var source = assembly->Add(m_source, {0, 0, 0}),
                        target = assembly->Add(m_part, {0, 0, 0});
  for (const auto& [part, name] : {std::pair(&m_source, "Source"), std::pair(&m_part, "Part")})
    part->Save(File(name));
  assembly->Save(file);
  // This comes after saving, so the file keeps the source at its first place. Here the boss now
  // stands at 30 to 50, on top of the column, and both count: 8000 + 8000 = 16000.
  DesignedAssembly::Move(source, {0, 0, 20});
  m_part.AddBlock("Column", {20, 20, 20}, {10, 30, 10});
  ZORISpecObject_var import = DesignedAssembly::Import(source, m_boss, target, m_part.GetBody());
  Expect(m_part, 16000);
  DesignedPart::SetActive(import, false);
  DesignedPart::Cut({import});
  // The source goes back while the import is off and on the clipboard, so the import has not seen
  // this move.
  DesignedAssembly::Move(source, {0, 0, -20});
  import = m_part.Paste(m_part.GetBody()).at(0);
  // The import is still off, so this is the column alone.
  Expect(m_part, 8000);
  assembly = nullptr;
  DesignedPart::SetActive(import, true);
  // With the assembly closed, nothing tells where the instance is. The import comes back at the
  // place it had when it was last built, on top of the column.
  Expect(m_part, 16000);
  assembly = std::make_unique<DesignedAssembly>(file);
  // Opening the assembly is enough to make the part late, as the source stands at its first place
  // there. The update puts the import inside the column, and 8000 remain.
  EXPECT_FALSE(m_part.IsUpToDate());
  Expect(m_part, 8000);
}

TEST_F(PastedImportTest, ABodyIsPastedWithItsImports) {
  m_part.AddBlock("Foot", {10, 10, 10}, {90, 50, -10});
  m_part.Import(m_boss);
  Expect(m_part, 9000);
  DesignedPart other;
  // Only the body is selected. Its import has to come along with a link that works in the new
  // part.
  other.Copy({m_part.GetBody()});
  ExpectToFollow(other, 9000, other.ListBodies().back());
}

TEST_F(PastedImportTest, ABodyDoesntFollowItself) {
  const ZORISpecObject_var import = m_part.Import(m_source.GetBody());
  EXPECT_EQ(m_part.Update(), "");
  // The import takes the whole body, so a copy inside that body would have to contain itself.
  EXPECT_THROW(m_source.Copy({import}, m_source.GetBody()), std::runtime_error);
  Expect(m_source, 64000);
}

TEST_F(PastedImportTest, AnImportWithoutLinkIsCopiedAsItIs) {
  DesignedPart other;
  const struct {
    ZORISpecObject_var source;
    double volume;
  } cases[] = {{m_boss, 8000}, {m_set, 8000}, {m_source.GetBody(), 64000}};
  for (const auto& [source, volume] : cases) {
    SCOPED_TRACE(volume);
    const ZORISpecObject_var import = m_part.Import(source, m_part.AddBody(), false);
    EXPECT_EQ(m_part.Update(), "");
    // The copy is made in the import's own part and in a foreign one, as neither may need the
    // source for it.
    for (DesignedPart* const part : {&m_part, &other}) {
      const ZORISpecObject_var body = part->AddBody();
      part->Copy({import}, body);
      Expect(*part, volume, body);
    }
  }
  DesignedPart::SetHeight(m_boss, 25);
  EXPECT_EQ(m_source.Update(), "");
  // The last bodies hold copies of the whole source, which has 66000 by now. They stay at 64000
  // because there is no link to follow.
  Expect(m_part, 64000, m_part.ListBodies().back());
  Expect(other, 64000, other.ListBodies().back());
}

TEST_F(PastedImportTest, ACopyNeedsItsSource) {
  ZORISpecObject_var import;
  {
    // The part lives only in this block, so the source is closed when the import is copied.
    DesignedPart closed;
    const ZORISpecObject_var block = closed.AddBlock("Block", {10, 10, 10}, {0, 0, 0});
    EXPECT_EQ(closed.Update(), "");
    import = m_part.Import(block);
    EXPECT_EQ(m_part.Update(), "");
  }
  const std::string reason = ReasonOf([&] { m_part.Copy({import}, m_part.AddBody()); });
  EXPECT_NE(reason.find("isn't loaded"), std::string::npos)
      << "nobody knows what it is to follow: " << reason;
}

// An import is cut, something happens to its source, and the import is pasted. It has its old shape, and
// follows the source again if that still exists.
TEST_F(PastedImportTest, WhatWasCutComesBackWhateverHappenedToItsSource) {
  // Each case gets the pointer itself, so it can close the source or put another one in its place.
  // A final volume of 1000 stands for a source that can't come back.
  const struct {
    const char* what;
    std::function<void(std::unique_ptr<DesignedPart>&)> happens;
    double volume;  // of the import in the end
  } cases[] = {
      {"closed", [](auto& source) { source = nullptr; }, 2000},
      {"closed and opened",
       [this](auto& source) {
         source = nullptr;
         source = std::make_unique<DesignedPart>(File("CutSource"));
       },
       2000},
      {"saved under another name", [this](auto& source) { source->Save(File("CutSourceB")); }, 2000},
      {"lost",
       [this](auto& source) {
         source = nullptr;
         std::filesystem::remove(File("CutSource"));
       },
       1000},
  };
  for (const auto& [what, happens, volume] : cases) {
    SCOPED_TRACE(what);
    auto source = std::make_unique<DesignedPart>();
    source->AddBlock("Block", {10, 10, 10}, {0, 0, 0});
    EXPECT_EQ(source->Update(), "");
    source->Save(File("CutSource"));
    DesignedPart part;
    const ZORISpecObject_var import = part.Import(source->GetBody());
    Expect(part, 1000);
    DesignedPart::Cut({import});
    happens(source);
    // Pasting must work in every case, even when the source is closed or its file is gone.
    ASSERT_EQ(part.Paste(part.GetBody()).size(), 1u);
    Expect(part, 1000);

    if (volume == 1000) continue;
    // Only the case that merely closes the source needs this. After the other ones it is open
    // already, once under its new name.
    if (!source) source = std::make_unique<DesignedPart>(File("CutSource"));
    // The height doubles, and with it the volume: 10 * 10 * 20 = 2000. It reaches the part only if
    // the pasted import found its source again.
    DesignedPart::SetHeight(source->Find("Block"), 20);
    EXPECT_EQ(source->Update(), "");
    Expect(part, volume);
  }
}

// The chamfer cuts an edge of the import, and knows it by the names of its faces.
TEST_F(PastedImportTest, ABodyThatWasCutKeepsChamfersOnItsImports) {
  DesignedPart source(DressedBody), part(DressedBody);
  const ZORISpecObject_var block = source.AddBlock("Block", {20, 20, 20}, {0, 0, 0});
  Expect(source, 8000);
  part.Import(block, {}, false);
  Expect(part, 8000);
  // The edge is 20 long, so the chamfer takes 2 * 2 / 2 * 20 = 40 of the 8000.
  part.AddChamfer("Chamfer", part.Pick(1, {10, 0, 20}), 2);
  Expect(part, 7960);
  DesignedPart::Cut({part.GetBody()});
  // The body goes back into its own part and into another one. The volume of 7960 shows that the
  // chamfer found its edge on the pasted import both times.
  for (DesignedPart* const target : {&part, &m_part}) {
    target->Paste();
    Expect(*target, 7960, target->ListBodies().back());
  }
}

TEST_F(PastedImportTest, ACopyFollowsItsInstanceThoughTheAssemblyWasClosed) {
  m_part.AddBlock("Plate", {100, 60, 10}, {0, 0, 0});
  const ZORISpecObject_var second = m_part.AddBody();
  m_part.AddBlock("Plate", {100, 60, 10}, {0, 0, 0}, operand::Added, second);
  ZORISpecObject_var import;
  {
    DesignedAssembly assembly;
    const ZORIProduct_var source = assembly.Add(m_source, {0, 0, 0}),
                          target = assembly.Add(m_part, {0, 0, 0});
    import = DesignedAssembly::Import(source, m_boss, target, m_part.GetBody());
    Expect(m_part, 68000);
    // All three are saved while the assembly is open. The parts stay open after it is closed, and
    // the assembly is read from its file below.
    m_source.Save(File("Source")), m_part.Save(File("Target")), assembly.Save(File("Assembly"));
  }
  // At this moment no instance is there to ask, so the copy has to take over from the import which
  // one it follows.
  m_part.Copy({import}, second);
  Expect(m_part, 68000, second);
  const DesignedAssembly assembly(File("Assembly"));
  // The source was added first, so it is the first instance. Lowered by 5, the boss sinks into the
  // plate and shares 400 * 5 = 2000 with it: 68000 - 2000 = 66000, for the import and its copy
  // alike.
  DesignedAssembly::Move(assembly.ListInstances()[0], {0, 0, -5});
  Expect(m_part, 66000);
  Expect(m_part, 66000, second);
}

// The import's source got another file while the assembly was closed.
TEST_F(PastedImportTest, AnImportCanBePastedThoughItsAssemblyShowsAnOlderSource) {
  m_source.Save(File("Source"));
  ZORISpecObject_var import;
  {
    const DesignedAssembly assembly;
    const ZORIProduct_var source = assembly.Add(m_source, {0, 0, 5}),
                          target = assembly.Add(m_part, {0, 0, 0});
    import = DesignedAssembly::Import(source, m_boss, target, m_part.GetBody());
    Expect(m_part, 8000);
    m_part.Save(File("Target")), assembly.Save(File("Assembly"));
  }
  // The open source now belongs to another file, while the saved assembly still names the old one.
  m_source.Save(File("Newer"));
  const DesignedAssembly assembly(File("Assembly"));
  const ZORISpecObject_var second = m_part.AddBody(), third = m_part.AddBody();
  m_part.Copy({import}, second);
  Expect(m_part, 8000, second);
  DesignedPart::Cut({import});
  m_part.Paste(third);
  Expect(m_part, 8000, third);
  // The boss that grows here is the one in the open source, so the pasted import must follow that
  // and not the older file.
  ExpectToFollow(m_part, 8000, third);
}

TEST_F(PastedImportTest, ResultsFollowTheirSourceOnlyWhenLinked) {
  // The boss needs the plate, but a result brings only the finished shape. The count below shows
  // that no plate comes along.
  DesignedPart::SetNeeded(m_boss, m_source.Find("Plate"));
  const struct {
    ZORISpecObject_var copied;
    double volume;
  } cases[] = {{m_boss, 8000}, {m_source.GetBody(), 64000}};
  for (const auto& [copied, volume] : cases) {
    SCOPED_TRACE(volume);
    DesignedPart linked, unlinked;
    ASSERT_EQ(linked.CopyAsResult({copied}).size(), 1u);
    ASSERT_EQ(unlinked.CopyAsResult({copied}, {}, false).size(), 1u);
    EXPECT_EQ(linked.ListSpecifications().Size(), 1);
    Expect(unlinked, volume);
    ExpectToFollow(linked, volume);
    // The unlinked result is checked against a source that really changed. The height is set back
    // afterwards, as the next case starts from it.
    DesignedPart::SetHeight(m_boss, 25);
    EXPECT_EQ(m_source.Update(), "");
    Expect(unlinked, volume);
    DesignedPart::SetHeight(m_boss, 20);
    EXPECT_EQ(m_source.Update(), "");
  }
}

TEST_F(PastedImportTest, ResultsWithoutLinkBringWhatTheDesignerChangedLast) {
  // The source isn't updated after this, so an unlinked result must not simply take the old solid.
  // The boss has 400 * 25 = 10000 now, and the body 66000.
  DesignedPart::SetHeight(m_boss, 25);
  const std::pair<ZORISpecObject_var, double> cases[] = {
      {m_source.GetBody(), 66000}, {m_set, 10000}, {m_boss, 10000}};
  for (const auto& [copied, volume] : cases) {
    DesignedPart part;
    part.CopyAsResult({copied}, {}, false);
    Expect(part, volume);
    // Brings the source up to date at 20 and then leaves a new change waiting, so each case starts
    // with a pending one.
    DesignedPart::SetHeight(m_boss, 20);
    EXPECT_EQ(m_source.Update(), "");
    DesignedPart::SetHeight(m_boss, 25);
  }
}

TEST_F(PastedImportTest, ResultsGoWhereTheDesignerPoints) {
  const ZORISpecObject_var set = m_part.AddSet();
  m_part.AddBody();
  for (const bool linked : {true, false}) {
    SCOPED_TRACE(linked);
    const auto pasted = m_part.CopyAsResult({m_boss}, set, linked);
    ASSERT_EQ(pasted.size(), 1u);
    EXPECT_EQ(FatherOf(pasted[0]), set);
  }
  // Both results stand at the same place in one body, so they count once. The other body, though
  // added last, gets nothing.
  Expect(m_part, 8000);
  Expect(m_part, 0, m_part.ListBodies().back());
}

TEST_F(PastedImportTest, ADeletedBlockKeepsAllCopiedResultsFromBeingPasted) {
  const auto target = ZORPathElement_var::Adopt(TrevalonBaseUIServices::ExtractPathElement(m_part.GetBody()));
  for (const char* format : {ZORFormat::AsResult, ZORFormat::AsResultWithoutLink}) {
    SCOPED_TRACE(format);
    const ZORISpecObject_var gone = m_source.AddBlock("Gone", {5, 5, 5}, {0, 0, 10});
    // This fills the clipboard and pastes once while both blocks exist. The clipboard keeps its
    // contents for the second try.
    m_part.CopyAsResult({m_boss, gone}, {}, format == std::string(ZORFormat::AsResult));
    const int before = m_part.ListSpecifications().Size();
    DesignedPart::Remove(gone);
    const std::string reason = ReasonOf([&] { Paste(m_part, target, format); });
    EXPECT_NE(reason.find("deleted"), std::string::npos)
        << "there is nothing to take a result from: " << reason;
    // The boss could still be pasted, but all or nothing is the rule: it must not arrive alone.
    EXPECT_EQ(m_part.ListSpecifications().Size(), before);
  }
}

// A sub result can't be pasted as a result. When it is copied along with a block, only the block is pasted.
TEST_F(PastedImportTest, ASubResultAloneIsNoResult) {
  const ZORISpecObject_var part = m_source.AddSubResult(operand::Added);
  EXPECT_EQ(m_source.Update(), "");
  EXPECT_THROW(m_part.CopyAsResult({part}), std::runtime_error);
  EXPECT_EQ(m_part.CopyAsResult({part, m_boss}).size(), 1u);
  Expect(m_part, 8000);
}

TEST_F(PastedImportTest, ACopyTakesTheChangesThatTheCopiedImportMissed) {
  const ZORISpecObject_var import = m_part.Import(m_source.GetBody()), second = m_part.AddBody();
  EXPECT_EQ(m_part.Update(), "");
  ZORIActivateInternal_var(import)->Deactivate();  // only the import's link is off
  // The import's link is off, so it misses this block of 1000.
  m_source.AddBlock("Rib", {10, 10, 10}, {80, 40, 10});
  Expect(m_source, 65000);
  m_part.Copy({import}, second);
  Expect(m_part, 64000);
  // The copy has a link that is on, and so builds from the present source, while the copied import
  // stays at 64000.
  Expect(m_part, 65000, second);
}

// The source of the import is a block that is switched off, or a body that gets another block.
TEST_F(PastedImportTest, ACopyOfAFrozenImportMissesNothingWhileItsSourceIsClosed) {
  const std::string file = File("Frozen");
  for (const bool takesBody : {false, true}) {
    SCOPED_TRACE(takesBody ? "body" : "block");
    auto source = std::make_unique<DesignedPart>();
    const ZORISpecObject_var block = source->AddBlock("Block", {10, 10, 10}, {0, 0, 0});
    source->Save(file);  // links are stored with the name of the file
    Expect(*source, 1000);
    const ZORISpecObject_var import = m_part.Import(takesBody ? source->GetBody() : block, m_part.AddBody());
    EXPECT_EQ(m_part.Update(), "");
    ZORIActivateInternal_var(import)->Deactivate();
    // Both changes come after the import was frozen, so it knows neither: the first leaves 1000 +
    // 1000, the second leaves nothing.
    if (takesBody)
      source->AddBlock("Another", {10, 10, 10}, {20, 0, 0});
    else
      DesignedPart::SetActive(block, false);
    const double volume = takesBody ? 2000 : 0;
    Expect(*source, volume);
    DesignedPart other;
    other.Copy({import}, other.GetBody());

    source->Save(file);
    source = nullptr;
    // The source is closed during this update, and its outcome isn't checked. It must not make the
    // copy forget that a change is still waiting for it.
    other.Update();
    source = std::make_unique<DesignedPart>(file);
    // With the source back, the copy has to show the change that the frozen import never saw.
    Expect(other, volume);
  }
}

TEST_F(PastedImportTest, ChamfersComeAlong) {
  DesignedPart dressed(DressedBody), result(DressedBody), unlinked(DressedBody), copied(DressedBody);
  dressed.AddBlock("Plate", {100, 60, 10}, {0, 0, 0});
  EXPECT_EQ(dressed.Update(), "");
  dressed.AddChamfer("Chamfer", dressed.Pick(1, {50, 0, 10}), 2);
  Expect(dressed, 59800);
  // The chamfer takes 2 * 2 / 2 * 100 = 200 of the 60000. It has to be in the result whether the
  // body comes as a linked result, as an import without link, or as a copy of a body that holds
  // such an import.
  result.CopyAsResult({dressed.GetBody()});
  Expect(result, 59800);
  unlinked.Import(dressed.GetBody(), {}, false);
  Expect(unlinked, 59800);
  copied.Copy({unlinked.GetBody()});
  Expect(copied, 59800, copied.ListBodies().back());
}

TEST_F(PastedImportTest, ABodyIsPastedBesideItselfAsResult) {
  // The target is the body that was copied. An import inside it would follow itself, so the result
  // has to get a body of its own.
  m_source.CopyAsResult({m_source.GetBody()}, m_source.GetBody());
  ASSERT_EQ(m_source.ListBodies().size(), 2u);
  Expect(m_source, 64000, m_source.ListBodies().back());
}

// The import is pasted through `second`, which is the instance of the other part in the assembly.
TEST_F(PastedImportTest, ACopyStandsInTheAssemblyThatItIsPastedThrough) {
  DesignedPart other;
  other.AddBlock("Plate", {100, 60, 10}, {0, 0, 0});
  DesignedAssembly assembly;
  // In the assembly the boss reaches from 10 to 30. Seen from the first part that is -20 to 0, and
  // from the second part -10 to 10.
  const ZORIProduct_var source = assembly.Add(m_source, {0, 0, 0}), first = assembly.Add(m_part, {0, 0, 30}),
                        second = assembly.Add(other, {0, 0, 20});
  const ZORISpecObject_var import = DesignedAssembly::Import(source, m_boss, first, m_part.GetBody());
  EXPECT_EQ(m_part.Update(), "");

  DesignedPart::FillClipboard({import});
  const auto path = ZORPathElement_var::Adopt(TrevalonBaseUIServices::ExtractPathElement(other.GetBody()));
  // Puts the instance into the path. The feature alone wouldn't tell through which assembly and at
  // which place the designer pastes.
  TrevalonMMLServices::AddMMLObjectsToPath(path, second);
  Paste(other, path);
  // Half of the copy lies in the plate: 60000 + 8000 - 4000 = 64000. With the place it has in the
  // first part it would only touch the plate and give 68000.
  Expect(other, 64000);
  DesignedAssembly::Move(source, {0, 0, -5});
  // After the move it reaches from -15 to 5 and shares just 400 * 5 = 2000 with the plate.
  Expect(other, 66000);
}

// In the assembly, the selected blocks stand above the pillar. In their own part they stand lower, where the
// pillar would swallow them.
TEST_F(PastedImportTest, ResultsStandWhereTheDesignerSelectedThem) {
  const ZORISpecObject_var rib = m_source.AddBlock("Rib", {10, 10, 10}, {80, 40, 10}),
                           pin = m_source.AddBlock("Pin", {5, 5, 5}, {60, 40, 10});
  const ZORISpecObject_var pinTemplate = DesignedPart::MakeTemplate("Pin", {pin});
  // The pin is removed once the template exists, so the one found later by its name comes from an
  // instance of the template.
  DesignedPart::Remove(pin);
  m_source.Instantiate(pinTemplate);
  Expect(m_source, 65125);
  m_part.AddBlock("Pillar", {100, 60, 100}, {0, 0, 0});
  Expect(m_part, 600000);
  DesignedAssembly assembly;
  const ZORIProduct_var above = assembly.Add(m_source, {0, 0, 90}), below = assembly.Add(m_part, {0, 0, 0});
  const auto through = [](const ZORIProduct_var& instance, const ZORISpecObject_var& feature) {
    auto path = ZORPathElement_var::Adopt(TrevalonBaseUIServices::ExtractPathElement(feature));
    TrevalonMMLServices::AddMMLObjectsToPath(path, instance);
    return path;
  };
  const ZORFormat format(ZORFormat::AsResult);
  const ZORICutAndPastable_var container(TrevalonBasicServices::GetSpecContainer(m_boss));
  // The results pile up in one part. In the assembly the blocks start at 100, just above the
  // pillar, so the second case adds 8000 + 1000 and the third 125. In the first case the boss was
  // selected last in its own part, which decides: it stands at 10 to 30, inside the pillar, and
  // adds nothing.
  const struct {
    std::vector<ZORISpecObject_var> selected;
    double volume;
    ZORISpecObject_var lastInPart = nullptr;  // selected last, in its own part instead of the assembly
  } cases[] = {{{m_boss}, 600000, m_boss}, {{m_boss, rib}, 609000}, {{m_source.Find("Pin")}, 609125}};
  for (const auto& [selected, volume, lastInPart] : cases) {
    ZORFrmEditor editor;
    // The selection is read from the current editor, so this one must be current while the blocks
    // are copied. It lives for one round only and is taken back before that ends.
    ZORFrmEditor::SetCurrentEditor(&editor);
    ZORListValZORBaseUnknown_var features, paths, boundary;
    for (const ZORISpecObject_var& each : selected) features.Append(each), paths.Append(through(above, each));
    if (lastInPart)
      paths.Append(ZORPathElement_var::Adopt(TrevalonBaseUIServices::ExtractPathElement(lastInPart)));
    TrevalonBaseUIServices::PutInCSO(editor.GetCSO(), paths);
    ZOROpenClipboard();
    container->BoundaryExtract(boundary, &features, &format);
    container->Extract(boundary, &format);
    ZORCloseClipboard();
    ZORFrmEditor::SetCurrentEditor(nullptr);
    Paste(m_part, through(below, m_part.GetBody()), ZORFormat::AsResult);
    Expect(m_part, volume);
  }
}

TEST_F(PastedImportTest, SelectingAPartOrToolMeansTheBodyInIt) {
  // The father of a body is the tool that holds it. Neither a tool nor a part is a body itself, so
  // all formats have to find the body inside.
  for (const ZORISpecObject_var& selected : {m_source.GetPart(), FatherOf(m_source.GetBody())}) {
    for (const char* format :
         {ZORFormat::AsSpecification, ZORFormat::AsResult, ZORFormat::AsResultWithoutLink}) {
      DesignedPart target;
      if (format == ZORFormat::AsSpecification)
        target.Copy({selected});
      else
        target.CopyAsResult({selected}, {}, format == ZORFormat::AsResult);
      Expect(target, 64000, target.ListBodies().back());
      // The pasted body gets a tool of its own directly in the part, and isn't nested in the tool
      // or body that was there.
      EXPECT_EQ(FatherOf(FatherOf(target.ListBodies().back())), target.GetPart());
    }
  }
}
