// Functional sub results that come along with an import.
#include <gtest/gtest.h>

#include <cmath>

#include "Ancestors.h"
#include "Attribute.h"
#include "CombiningShapes.h"
#include "DesignedPart.h"
#include "TrevalonBasicServices.h"
#include "TrevalonChangePositionServices.h"
#include "ZOREFmImportMngtFunctionalSubResultAdpt.h"
#include "ZORExtension.h"
#include "ZORFMChangePositionInfos.h"
#include "ZORFmImportBehavior.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORIFunctionalSubResult.h"

namespace {

using SubResults = std::vector<ZORISpecObject_var>;

// An application that keeps data with sub results of one type: how often it was asked to make or update
// these data, and whether it refuses to make them.
struct {
  int created = 0, synchronized = 0;
  bool refuses = false;
} g_application;

// Plays the application for sub results of type KeptSubResult. The tests expect CreateData when
// such a sub result is first imported and SynchronizeData when its source changes later. Both
// report through g_application, where a test can also ask for a refusal.
class KeepsData : public ZORExtension<KeepsData, ZOREFmImportMngtFunctionalSubResultAdpt> {
 public:
  // The name has to match the type that AddKept generates, as the tests count the calls for those
  // sub results.
  static constexpr ZORClassInfo Info{4, ZORIFmImportMngt::MetaObject, {"KeptSubResult"}};
  using ZOREFmImportMngtFunctionalSubResultAdpt::CreateData;
  using ZOREFmImportMngtFunctionalSubResultAdpt::SynchronizeData;

  HRESULT CreateData(ZORISpecObject* source, ZORICFS* from, ZORICFS* to, ZORBoolean flag) override {
    // The adapter fails by itself, as only the application knows these data.
    EXPECT_EQ(ZOREFmImportMngtFunctionalSubResultAdpt::CreateData(source, from, to, flag), E_FAIL);
    // Counted before the answer, so a refused creation counts as well.
    ++g_application.created;
    return g_application.refuses ? E_FAIL : S_OK;
  }
  HRESULT SynchronizeData(ZORISpecObject*, ZORICFS*, ZORICFS*, int) override {
    ++g_application.synchronized;
    return S_OK;
  }
};
ZOR_REGISTER_BOA(ZORIFmImportMngt, KeepsData)

// In most tests, the flange gets sub results, which the housing imports together with it.
class ImportedSubResults : public testing::Test {
 protected:
  ImportedSubResults() {
    // The counters and the refusal are global and outlive a test. Without this reset, a refusal
    // set by one test would fail the imports of a later one in the same run.
    g_application = {};
    m_flange.AddBlock("Plate", {100, 60, 10}, {0, 0, 0});
    m_housing.AddBlock("Cover", {100, 60, 10}, {0, 0, -10});
  }

  // Updates the flange before the import and the housing after it, so that callers can read
  // volumes at once. Without a body, the import goes into the housing's main body. The caller's
  // behavior option is overwritten, while the other options are passed on. If the import throws,
  // the housing is not updated.
  ZORISpecObject_var Import(const ZORISpecObject_var& source, ZORFmFunctionalImportContext options = {},
                            const ZORISpecObject_var& body = {}, bool linked = true) {
    EXPECT_EQ(m_flange.Update(), "");
    options.behavior = ZORFmImportBehavior_WithFunctionalSubResult;
    const ZORISpecObject_var import = m_housing.Import(source, body, linked, options);
    EXPECT_EQ(m_housing.Update(), "");
    return import;
  }
  void Follow() {
    // The flange comes first, as the housing takes its imports from the flange's updated result.
    EXPECT_EQ(m_flange.Update(), "");
    EXPECT_EQ(m_housing.Update(), "");
  }
  // Lists the volumes that the sub results of a body or specification show.
  static std::vector<double> ListVolumes(const ZORISpecObject_var& owner) {
    ZORListValZORBaseUnknown_var listed;
    // Null when the owner does not offer this interface; it is then taken as a body, whose sub
    // results belong to its combining shape.
    if (const ZORIFunctionalSpecification_var specification(owner); specification) {
      specification->GetListOfFunctionalSubResults(listed);
    } else {
      CombiningShapeOf(owner)->GetListOfFunctionalSubResults(listed);
    }
    std::vector<double> volumes;
    for (const ZORBaseUnknown_var& each : listed) {
      // Rounded to whole units, so that the lists can be compared exactly with numbers such as
      // 16000.
      volumes.push_back(std::round(DesignedPart::GetVolumeOf(each)));
    }
    return volumes;
  }
  // The first sub result of the body; null without any.
  static ZORISpecObject_var FirstOf(const ZORISpecObject_var& body) {
    ZORListValZORBaseUnknown_var listed;
    CombiningShapeOf(body)->GetListOfFunctionalSubResults(listed);
    // The list counts from 1, so its first entry is not at 0.
    return listed.Size() ? listed[1] : nullptr;
  }
  // Adds a sub result of this type, which shows what the flange removes.
  void AddOfType(const char* type) {
    ZORIFunctionalSubResult_var made;
    EXPECT_EQ(
        CombiningShapeOf(m_flange.GetBody())
            ->GenerateFunctionalSubResult(operand::Removed, "TrevalonFeatures.feat", type, &made.Receive()),
        S_OK);
  }
  // Adds a sub result with which the application keeps data.
  ZORISpecObject_var AddKept(const char* operand) {
    ZORIFunctionalSubResult_var made;
    EXPECT_EQ(
        CombiningShapeOf(m_flange.GetBody())
            ->GenerateFunctionalSubResult(operand, "SubResultTests.feat", "KeptSubResult", &made.Receive()),
        S_OK);
    return made;
  }

  using Volumes = std::vector<double>;
  DesignedPart m_flange, m_housing;
  // Must be declared after m_flange, which its initializer uses. The slot is added before the
  // constructor's body adds the plate. Its own volume is 40 * 10 * 40 = 16000, of which 40 * 10 *
  // 10 = 4000 lies in the plate.
  const ZORISpecObject_var m_slot = m_flange.AddBlock("Slot", {40, 10, 40}, {50, 10, 0}, operand::Removed);
};

// The sub results belong to the combining shape of the body that imports, not to the import.
TEST_F(ImportedSubResults, OfABodyStandOnceWithTheTargetsShape) {
  m_flange.AddSubResult(operand::Removed);
  const ZORISpecObject_var import = Import(m_flange.GetBody());
  // The plate keeps 60000 - 4000 = 56000, and the cover below it adds 60000.
  EXPECT_NEAR(m_housing.GetVolume(), 116000, 1e-6);
  EXPECT_EQ(ListVolumes(m_housing.GetBody()), Volumes{16000});
  EXPECT_EQ(ListVolumes(import), Volumes{});
  for (const double height : {30, 20, 25}) {
    DesignedPart::SetHeight(m_slot, height);
    Follow();
    // The slot's base of 40 * 10 stays, so a height of 30 gives 12000.
    EXPECT_EQ(ListVolumes(m_housing.GetBody()), Volumes{400 * height});
  }
}

TEST_F(ImportedSubResults, ComeAndGoWithTheirSources) {
  const ZORISpecObject_var removed = m_flange.AddSubResult(operand::Removed);
  const ZORISpecObject_var import = Import(m_flange.GetBody());
  m_housing.AddSubResult(operand::Added);
  m_housing.AddSubResult(operand::Removed, import);
  EXPECT_EQ(m_housing.Update(), "");
  const Volumes ofImport{16000};
  // The 16000 came with the import. The 120000 is the designer's own sub result: the cover and the
  // plate with 60000 each.
  EXPECT_EQ(ListVolumes(m_housing.GetBody()), (Volumes{16000, 120000}));
  EXPECT_EQ(ListVolumes(import), ofImport);

  DesignedPart::Remove(removed);
  m_flange.AddSubResult(operand::Added);
  // The slot now has 40 * 10 * 41 = 16400, which tells an updated sub result of the import from a
  // stale one.
  DesignedPart::SetHeight(m_slot, 41);
  Follow();
  // The newly imported sub result shows 120000 and not the flange's 60000, because it shows what
  // is added in the housing's shape.
  EXPECT_EQ(ListVolumes(m_housing.GetBody()), (Volumes{120000, 120000})) << "the designer's stays";
  EXPECT_EQ(ListVolumes(import), Volumes{16400});
}

TEST_F(ImportedSubResults, OfASpecificationStandWithTheImport) {
  m_flange.AddSubResult(operand::Removed, m_slot);
  const ZORISpecObject_var import = Import(m_slot);
  EXPECT_EQ(ListVolumes(import), Volumes{16000});
  DesignedPart::SetHeight(m_slot, 20);
  Follow();
  EXPECT_EQ(ListVolumes(import), Volumes{8000});
  EXPECT_EQ(ListVolumes(m_housing.GetBody()), Volumes{});
}

TEST_F(ImportedSubResults, ComeOnlyWithTheOperandsThatAreImported) {
  m_flange.AddSubResult(operand::Removed);
  m_flange.AddSubResult(operand::Added);
  ZORListValZORUnicodeString removed;
  removed.Append(operand::Removed);
  ZORFmFunctionalImportContext options;
  // The context holds a pointer, so the list of names must live until the import is done.
  options.operandNames = &removed;
  Import(m_flange.GetBody(), options);
  EXPECT_EQ(ListVolumes(m_housing.GetBody()), Volumes{16000});
  DesignedPart::SetHeight(m_slot, 20);
  Follow();
  EXPECT_EQ(ListVolumes(m_housing.GetBody()), Volumes{8000});
}

TEST_F(ImportedSubResults, MoveWithTheirImport) {
  AddOfType("FunctionalSubResultSolid");
  AddOfType("FunctionalSubResultQORGeom");
  for (const bool linked : {true, false}) {
    SCOPED_TRACE(linked);
    const ZORISpecObject_var body = m_housing.AddBody(), other = m_housing.AddBody();
    const ZORISpecObject_var import = Import(m_flange.GetBody(), {}, body, linked);
    const ZORISpecObject_var pin = m_housing.AddBlock("Pin", {5, 5, 5}, {0, 0, 0}, operand::Added, other);
    // Makes the pin depend on a sub result that is about to move; the dependency has to lead to
    // the moved one afterwards.
    DesignedPart::SetNeeded(pin, FirstOf(body));
    DesignedPart::MoveInto(other, import);
    EXPECT_EQ(m_housing.Update(), "");
    EXPECT_EQ(ListVolumes(body), Volumes{});
    // Parentheses make two entries of 16000, one for either type; braces would make the entries 2
    // and 16000.
    EXPECT_EQ(ListVolumes(other), Volumes(2, 16000));
    EXPECT_EQ(Attribute(pin, "Needs").GetFeature(), FirstOf(other));
    // With the old body gone, the moved sub results have to follow the slot without it.
    DesignedPart::Remove(body);
    DesignedPart::SetHeight(m_slot, 20);
    Follow();
    EXPECT_EQ(ListVolumes(other), linked ? Volumes(2, 8000) : Volumes(2, 16000));
    // Sets the slot back for the second round, whose unlinked import has to start from 16000
    // again.
    DesignedPart::SetHeight(m_slot, 40);
  }
}

TEST_F(ImportedSubResults, MayBeSelectedWithTheirImport) {
  AddOfType("FunctionalSubResultQORGeom");
  const ZORISpecObject_var import = Import(m_flange.GetBody()), other = m_housing.AddBody();
  ZORListValZORBaseUnknown_var selection;
  // The selection names the father of the sub result as well as the import, although the sub
  // result would move with the import anyway.
  for (const ZORISpecObject_var& each : {FatherOf(FirstOf(m_housing.GetBody())), import})
    selection.Append(each);
  ZORListValZORISpecObject_var oldBodies;
  ZORFMChangePositionInfos infos;
  EXPECT_EQ(TrevalonChangePositionServices::ChangePosition(selection, other, FALSE, oldBodies, nullptr,
                                                           ZORMbiPositionForInsertion_Default, infos),
            S_OK);
  EXPECT_EQ(m_housing.Update(), "");
  // A single entry shows that the sub result was not brought along twice.
  EXPECT_EQ(ListVolumes(other), Volumes{16000});
}

// The hole needs the sub result. If that moved with the import into the body of the hole, it would show the
// hole, too, and both would wait for each other. After the next change of the slot, a new sub result shows
// the slot and the hole.
TEST_F(ImportedSubResults, StayBehindWhereTheyWouldWaitForThemselves) {
  m_flange.AddSubResult(operand::Removed);
  const ZORISpecObject_var import = Import(m_flange.GetBody()), other = m_housing.AddBody();
  const ZORISpecObject_var hole = m_housing.AddBlock("Hole", {5, 5, 5}, {0, 0, 0}, operand::Removed, other);
  DesignedPart::SetNeeded(hole, FirstOf(m_housing.GetBody()));
  DesignedPart::MoveInto(other, import);
  EXPECT_EQ(m_housing.Update(), "");
  DesignedPart::SetHeight(m_slot, 20);
  Follow();
  EXPECT_EQ(ListVolumes(m_housing.GetBody()), Volumes{});
  // The slot has 40 * 10 * 20 = 8000 and the hole 5 * 5 * 5 = 125; they do not overlap, so the
  // volumes add up.
  EXPECT_EQ(ListVolumes(other), Volumes{8125});
}

TEST_F(ImportedSubResults, ComeWithACopyAndGoWithTheirImport) {
  m_flange.AddSubResult(operand::Removed);
  for (const bool linked : {true, false}) {
    SCOPED_TRACE(linked);
    const ZORISpecObject_var body = m_housing.AddBody(), other = m_housing.AddBody();
    const ZORISpecObject_var import = Import(m_flange.GetBody(), {}, body, linked);
    m_housing.Copy({import}, other);
    EXPECT_EQ(m_housing.Update(), "");
    EXPECT_EQ(ListVolumes(body), Volumes{16000});
    EXPECT_EQ(ListVolumes(other), Volumes{16000});
    // The copy has a sub result of its own, so removing the first import must empty the first body
    // and leave the other as it is.
    TrevalonBasicServices::RemoveFeature(import);
    EXPECT_EQ(m_housing.Update(), "");
    EXPECT_EQ(ListVolumes(body), Volumes{});
    EXPECT_EQ(ListVolumes(other), Volumes{16000});
  }
}

TEST_F(ImportedSubResults, ComeBackWithAnImportThatWasCut) {
  m_flange.AddSubResult(operand::Removed);
  for (const bool linked : {true, false}) {
    SCOPED_TRACE(linked);
    const ZORISpecObject_var body = m_housing.AddBody(), other = m_housing.AddBody();
    DesignedPart::Cut({Import(m_flange.GetBody(), {}, body, linked)});
    m_housing.Paste(other);
    EXPECT_EQ(m_housing.Update(), "");
    EXPECT_EQ(ListVolumes(body), Volumes{});
    EXPECT_EQ(ListVolumes(other), Volumes{16000});
  }
}

TEST_F(ImportedSubResults, ComeBackOnceWithABodyThatWasCut) {
  m_flange.AddSubResult(operand::Removed);
  const ZORISpecObject_var body = m_housing.AddBody();
  Import(m_flange.GetBody(), {}, body);
  DesignedPart::Cut({body});
  const auto pasted = m_housing.Paste();
  EXPECT_EQ(m_housing.Update(), "");
  // Index 1 is the second body, after the housing's main one. If the paste made no body, at()
  // throws and the test fails.
  EXPECT_EQ(ListVolumes(m_housing.ListBodies().at(1)), Volumes{16000});
}

// An import that was asked to bring sub results along also follows its set when that becomes empty.
TEST_F(ImportedSubResults, MayBeGoneWhenTheSetIsEmpty) {
  const ZORISpecObject_var set = m_flange.AddSet();
  const ZORISpecObject_var hole = m_flange.AddBlock("Hole", {5, 5, 50}, {5, 5, -10}, operand::Removed, set);
  Import(set);
  // The hole reaches from -10 to 40 and so passes through the whole cover, which loses 5 * 5 * 10
  // = 250. The plate is not in the set and does not come along.
  EXPECT_NEAR(m_housing.GetVolume(), 59750, 1e-6);
  DesignedPart::Remove(hole);
  Follow();
  EXPECT_NEAR(m_housing.GetVolume(), 60000, 1e-6);
}

TEST_F(ImportedSubResults, KeepTheDataOfTheApplication) {
  AddKept(operand::Removed);
  Import(m_flange.GetBody());
  EXPECT_EQ(g_application.created, 1);
  EXPECT_EQ(g_application.synchronized, 0);
  DesignedPart::SetHeight(m_slot, 20);
  Follow();
  // A changed source must update the data that exist, not make them a second time.
  EXPECT_EQ(g_application.created, 1);
  EXPECT_EQ(g_application.synchronized, 1);
}

TEST_F(ImportedSubResults, LeaveNothingBehindWhenOneIsRefused) {
  // This one is not refused, so the failed import must also leave no trace of a sub result that
  // the application has no say in.
  m_flange.AddSubResult(operand::Added);
  AddKept(operand::Removed);
  g_application.refuses = true;
  EXPECT_THROW(Import(m_flange.GetBody()), std::runtime_error);
  EXPECT_EQ(ListVolumes(m_housing.GetBody()), Volumes{});
  // The one that remains is the cover from the constructor; the import itself must be gone, too.
  EXPECT_EQ(m_housing.ListSpecifications().Size(), 1);
}

}  // namespace
