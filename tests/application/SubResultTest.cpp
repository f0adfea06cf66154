// Functional sub results, with which a designer shows and uses what one operand makes.
#include "Ancestors.h"
#include "Bracket.h"
#include "ZOREBuildFunctionalSubResultAdpt.h"
#include "ZOREFunctionalSpecificationDescriptionPrism.h"
#include "ZORExtension.h"
#include "ZORFmFuncSubResultBehavior.h"
#include "ZORICFS.h"
#include "ZORIFunctionalPart.h"
#include "ZORIFunctionalSet.h"
#include "ZORIFunctionalSubResult.h"

// A sub result that makes a body of its own.
class ZOREBuildOwnBodySubResult
    : public ZORExtension<ZOREBuildOwnBodySubResult, ZOREBuildFunctionalSubResultAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIBuild::MetaObject, {"OwnBodySubResult"}};
  static inline HRESULT s_preparation = S_OK;  // what the preparation of each build answers

  unsigned int BuildBehavior() override { return ZORMbiBuildBehavior_Procedural; }
  // The value that a test has put into s_preparation decides how the build goes on. After a
  // failure here, the update reports an error and the sub result keeps the body of its last good
  // build.
  HRESULT InitUpdateDataCollectorWithProcReportInfos(ZORBaseUnknown*,
                                                     const ZORListValZORBaseUnknown_var&) override {
    return s_preparation;
  }
};
ZOR_REGISTER_BOA(ZORIBuild, ZOREBuildOwnBodySubResult)

// The test tells how sub results of this prism behave.
class ZOREFunctionalSpecificationDescriptionShowyPrism
    : public ZORExtension<ZOREFunctionalSpecificationDescriptionShowyPrism,
                          ZOREFunctionalSpecificationDescriptionPrism> {
 public:
  static constexpr ZORClassInfo Info{
      4, ZOREFunctionalSpecificationDescriptionPrism::MetaObject, {"ShowyPrism"}};
  // It is read anew on each call, so a change also reaches sub results that were made earlier.
  static inline unsigned int s_behavior = 0;

  unsigned int GetFuncSubResultBehavior() const override { return s_behavior; }
};
ZOR_REGISTER_BOA(ZORIFunctionalSpecificationDescription, ZOREFunctionalSpecificationDescriptionShowyPrism)

namespace {

using Showy = ZOREFunctionalSpecificationDescriptionShowyPrism;

// The volumes come from the bracket: what is added makes 120000, with a boss of 400 x 30 in it,
// and the slot is 4000. Just 1000 of the slot meets material, so the solid has 119000.
class SubResults : public Bracket {
 protected:
  static double VolumeOf(const ZORISpecObject_var& subResult) { return DesignedPart::GetVolumeOf(subResult); }
  ZORICFS_var Shape() const {
    ZORICFS_var shape;
    m_body->GetCFS(&shape.Receive());
    return shape;
  }
  // The combining shape of the body is asked, not a specification, so the sub result belongs to
  // the body and shows the whole operand.
  ZORISpecObject_var AddOfType(const char* catalog, const char* type, const char* operand) const {
    ZORIFunctionalSubResult_var made;
    EXPECT_EQ(Shape()->GenerateFunctionalSubResult(operand, catalog, type, &made.Receive()), S_OK);
    return made;
  }
  // The first sub result that the body lists for the operand.
  ZORISpecObject_var Listed(const char* operand) const {
    ZORListValZORUnicodeString operands;
    operands.Append(operand);
    ZORListValZORBaseUnknown_var found;
    Shape()->GetListOfFunctionalSubResults(operands, found);
    // The list counts from one. Null tells that the body has no sub result for this operand.
    return found.Size() ? found[1] : nullptr;
  }
};

TEST_F(SubResults, TheyShowOneOperandAndFollowIt) {
  EXPECT_EQ(Update(), "");
  const ZORISpecObject_var added = m_designed->AddSubResult(operand::Added);
  const ZORISpecObject_var removed = m_designed->AddSubResult(operand::Removed);
  EXPECT_NEAR(UpdatedVolume(), 119000, 1e-6);
  EXPECT_NEAR(VolumeOf(added), 120000, 1e-6);
  // The sub result shows the slot whole, although the solid loses no more than 1000 to it.
  EXPECT_NEAR(VolumeOf(removed), 4000, 1e-6);

  SetHeight(m_boss, 40);
  EXPECT_EQ(Update(), "");
  // The boss has grown by 10, which adds 400 x 10.
  EXPECT_NEAR(VolumeOf(added), 124000, 1e-6);

  Reopen();
  // After reopening, sub results are looked up by their operand and features by their name, not
  // through the handles from before.
  EXPECT_NEAR(VolumeOf(Listed(operand::Added)), 124000, 1e-6);
  SetHeight(Find("Boss"), 30);
  DesignedPart::SetActive(Find("Slot"), false);
  EXPECT_EQ(Update(), "");
  EXPECT_NEAR(VolumeOf(Listed(operand::Added)), 120000, 1e-6);
  // With the slot off, nothing is removed. The sub result must stay in the list with an empty
  // shape, and fill again once the slot is back.
  EXPECT_EQ(VolumeOf(Listed(operand::Removed)), 0);
  DesignedPart::SetActive(Find("Slot"), true);
  EXPECT_EQ(Update(), "");
  EXPECT_NEAR(VolumeOf(Listed(operand::Removed)), 4000, 1e-6);
}

TEST_F(SubResults, OneOfAnEmptyOperandAppearsWithTheFirstShape) {
  DesignedPart::SetActive(m_slot, false);
  EXPECT_EQ(Update(), "");
  // Nothing feeds this operand at the moment. Making the sub result must work all the same.
  const ZORISpecObject_var removed = m_designed->AddSubResult(operand::Removed);
  EXPECT_EQ(Update(), "");
  EXPECT_EQ(VolumeOf(removed), 0);
  DesignedPart::SetActive(m_slot, true);
  EXPECT_EQ(Update(), "");
  EXPECT_NEAR(VolumeOf(removed), 4000, 1e-6);
}

TEST_F(SubResults, OneOfASpecificationShowsItAlone) {
  const ZORISpecObject_var boss = m_designed->AddSubResult(operand::Added, m_boss);
  for (const double height : {30, 40}) {
    SetHeight(m_boss, height);
    EXPECT_EQ(Update(), "");
    // This is 12000 at a height of 30 and 16000 at 40, so neither the plate nor another shape of
    // the body is counted.
    EXPECT_NEAR(VolumeOf(boss), 400 * height, 1e-6);
  }
  DesignedPart::Remove(m_boss);
  EXPECT_EQ(Update(), "");
  EXPECT_TRUE(boss->IsNull());
}

TEST_F(SubResults, SpecificationsMayNeedThem) {
  const ZORISpecObject_var added = m_designed->AddSubResult(operand::Added);
  const ZORISpecObject_var other = m_designed->AddBody();
  const ZORISpecObject_var base =
      m_designed->AddBlock("Base", {50, 50, 10}, {200, 0, 0}, operand::Added, other);
  // This makes no circle: the slot removes, and the sub result that it needs shows what is added.
  DesignedPart::SetNeeded(m_slot, added);
  DesignedPart::SetNeeded(base, added);
  EXPECT_NEAR(UpdatedVolume(), 119000, 1e-6);

  // The base has 50 x 50 x 10 whatever the boss does, so its volume can't tell whether it was
  // built again. The stamp can.
  const int before = base->GetUpdateStamp();
  SetHeight(m_boss, 40);
  EXPECT_NEAR(UpdatedVolume(), 123000, 1e-6);
  EXPECT_NEAR(VolumeOf(added), 124000, 1e-6);
  EXPECT_NEAR(m_designed->GetVolume(other), 25000, 1e-6);
  EXPECT_NE(base->GetUpdateStamp(), before);
}

TEST_F(SubResults, SurfacicOnesShareASet) {
  const auto add = [&] {
    return AddOfType("TrevalonFeatures.feat", "FunctionalSubResultQORGeom", operand::Added);
  };
  const ZORISpecObject_var set = FatherOf(add());
  // The second call must find the set that the first one has made. The set itself is tested as
  // well, because two missing fathers would be equal too.
  EXPECT_TRUE(set && set == FatherOf(add()));
  EXPECT_EQ(set->GetDisplayName(), "Partial Surface Results");
  EXPECT_NEAR(UpdatedVolume(), 119000, 1e-6);
  EXPECT_THROW(DesignedPart::Dissolve(set), std::runtime_error) << "they would go with it";
  // The refused attempt must leave the sub results in place and unharmed.
  EXPECT_NEAR(VolumeOf(Listed(operand::Added)), 120000, 1e-6);
}

// The old body is deleted with all that lies in it. Surfacic sub results lay there, too, but have moved along
// with their blocks.
TEST_F(SubResults, TheyOutliveTheBodyThatTheirBlockHasLeft) {
  const ZORISpecObject_var other = m_designed->AddBody();
  const ZORISpecObject_var set = m_designed->AddSet();
  DesignedPart::MoveInto(set, m_pin);
  std::vector<std::pair<ZORISpecObject_var, double>> shown;
  // Each block gets a solid and a surfacic sub result. The ground area is kept with them, so that
  // the last check can work out the volume from the height.
  for (const auto& [block, area] : {std::pair{m_boss, 400}, {m_pin, 100}}) {
    for (const char* type : {"FunctionalSubResultSolid", "FunctionalSubResultQORGeom"}) {
      ZORIFunctionalSubResult_var made;
      EXPECT_EQ(ZORIFunctionalSpecification_var(block)->GenerateFunctionalSubResult(
                    operand::Added, "TrevalonFeatures.feat", type, &made.Receive()),
                S_OK);
      shown.emplace_back(made, area);
    }
  }
  // The boss leaves the body by itself and the pin leaves inside its set, so both ways are tried.
  // Both moves must come before the body is deleted.
  DesignedPart::MoveInto(other, m_boss);
  DesignedPart::MoveInto(other, set);
  EXPECT_EQ(Update(), "");
  DesignedPart::Remove(m_body);
  // A new height shows whether the sub results still follow their blocks: 400 x 50 is 20000 for
  // the boss, and 100 x 50 is 5000 for the pin.
  for (const ZORISpecObject_var& block : {m_boss, m_pin}) SetHeight(block, 50);
  EXPECT_EQ(Update(), "");
  for (const auto& [result, area] : shown) EXPECT_NEAR(VolumeOf(result), area * 50, 1e-6);
}

TEST_F(SubResults, TheyTakeNoOthersAlongToAnotherBody) {
  ZORIFunctionalSubResult_var made;
  EXPECT_EQ(ZORIFunctionalSpecification_var(m_boss)->GenerateFunctionalSubResult(
                operand::Added, "TrevalonFeatures.feat", "FunctionalSubResultQORGeom", &made.Receive()),
            S_OK);
  // The pin joins the set in which the boss's sub result lies. When the boss moves, its sub result
  // goes along but the pin must stay, so the first body loses exactly the boss's 12000.
  DesignedPart::MoveInto(FatherOf(made), m_pin);
  const ZORISpecObject_var other = m_designed->AddBody();
  DesignedPart::MoveInto(other, m_boss);
  EXPECT_NEAR(UpdatedVolume(), 107000, 1e-6);
  EXPECT_NEAR(m_designed->GetVolume(other), 12000, 1e-6);
  EXPECT_NEAR(VolumeOf(made), 12000, 1e-6);
}

TEST_F(SubResults, TheyLieInAToolThatTakesNoBody) {
  const ZORISpecObject_var place = FatherOf(m_designed->AddSubResult(operand::Added));
  // A new body must not land where the sub results lie, and CreateFunctionalBody must refuse that
  // place when it is given as the father.
  EXPECT_NE(FatherOf(m_designed->AddBody()), place);
  ZORUnicodeString catalog = BodyType().catalog, type = BodyType().shape;
  ZORIFunctionalBody_var refused;
  EXPECT_EQ(ZORIFunctionalPart_var(m_part)->CreateFunctionalBody(place, &refused.Receive(), nullptr, &catalog,
                                                                 &type, nullptr, 0),
            E_FAIL);
  EXPECT_EQ(TakeError(), "0002");
}

TEST_F(SubResults, OneWithABodyOfItsOwnFollowsToo) {
  const ZORISpecObject_var removed = AddOfType("SubResultTests.feat", "OwnBodySubResult", operand::Removed);
  // The sub result first gets a body, then has to lose it, and then has to make it again.
  for (const bool isActive : {true, false, true}) {
    DesignedPart::SetActive(m_slot, isActive);
    EXPECT_EQ(Update(), "");
    EXPECT_NEAR(VolumeOf(removed), isActive ? 4000 : 0, 1e-6);
  }
}

TEST_F(SubResults, OneThatCantBeBuiltKeepsItsLastBody) {
  const ZORISpecObject_var added = AddOfType("SubResultTests.feat", "OwnBodySubResult", operand::Added);
  EXPECT_EQ(Update(), "");
  SetHeight(m_boss, 40);
  // The failure comes after one good build, so there is a body to keep. Although the boss is at 40
  // by now, the sub result still shows 120000.
  ZOREBuildOwnBodySubResult::s_preparation = E_FAIL;
  EXPECT_NE(Update(), "");
  EXPECT_NEAR(VolumeOf(added), 120000, 1e-6);
  // The value is static, so it would spoil builds in later tests if it stayed. The next update
  // must try again without a further change.
  ZOREBuildOwnBodySubResult::s_preparation = S_OK;
  EXPECT_EQ(Update(), "");
  EXPECT_NEAR(VolumeOf(added), 124000, 1e-6);
}

TEST_F(SubResults, TheyLeaveOutWhatIsOffOrHidden) {
  const ZORISpecObject_var added = m_designed->AddSubResult(operand::Added);
  const auto expect = [&](double volume) {
    EXPECT_EQ(Update(), "");
    EXPECT_NEAR(VolumeOf(added), volume, 1e-6);
  };
  DesignedPart::SetActive(m_rib, false);
  // The rib's share is 6000.
  expect(114000);
  DesignedPart::SetActive(m_rib, true);
  // Of the two that stay in work, the slot adds nothing, so the plate's 100000 remain. The empty
  // list further down brings the others back.
  m_designed->WorkOn({m_plate, m_slot});
  expect(100000);
  m_designed->WorkOn({});
  expect(120000);
}

TEST_F(SubResults, OneMadeAmongChangesShowsNothingThatIsGone) {
  DesignedPart part;
  const ZORISpecObject_var plate = part.AddBlock("Plate", {100, 60, 10}, {0, 0, 0});
  const ZORISpecObject_var slot = part.AddBlock("Slot", {40, 10, 40}, {30, 5, -10}, operand::Removed);
  EXPECT_EQ(part.Update(), "");
  DesignedPart::SetActive(plate, false);
  DesignedPart::SetOperand(slot, operand::Added);
  // Right now the slot counts as an addition. Once it removes again, and with the plate off,
  // nothing adds. A sub result that kept what it met at first would show the slot's 40 x 10 x 40,
  // which is 16000.
  const ZORISpecObject_var added = part.AddSubResult(operand::Added);
  DesignedPart::SetOperand(slot, operand::Removed);
  EXPECT_EQ(part.Update(), "");
  EXPECT_EQ(VolumeOf(added), 0);
}

class ShowySubResults : public SubResults {
 protected:
  // The behavior is static and outlives the fixture, so it goes back to 0 for the tests that
  // follow.
  ~ShowySubResults() override { Showy::s_behavior = 0; }
  ZORISpecObject_var Add(const char* type, unsigned int behavior) const {
    // This comes before the sub result is made, so that the description already answers with it
    // then. It also stays for the updates that follow.
    Showy::s_behavior = behavior;
    ZORIFunctionalSubResult_var made;
    EXPECT_EQ(ZORIFunctionalSpecification_var(m_showy)->GenerateFunctionalSubResult(
                  operand::Added, "TrevalonFeatures.feat", type, &made.Receive()),
              S_OK);
    return made;
  }

  const ZORISpecObject_var m_showy =
      m_designed->AddSpecification("ShowyPrism", "SubResultTests.feat", "Showy", operand::Added);
};

TEST_F(ShowySubResults, GoWhereTheirOwnerWantsThem) {
  const auto toolOf = [&](unsigned int behavior) {
    return FatherOf(Add("FunctionalSubResultQORGeom", behavior));
  };
  // The first sub result gets a tool to itself, which the second one must not join. The third,
  // made without a flag, must land beside the second. The two tools lie under the same father.
  const ZORISpecObject_var own = toolOf(ZORFmFuncSubResultBehavior_AggregateToolAfterFuncBodyInEmptyTool);
  const ZORISpecObject_var shared = toolOf(ZORFmFuncSubResultBehavior_AggregateToolAfterFuncBodyInTool);
  EXPECT_TRUE(FatherOf(own) && FatherOf(own) == FatherOf(shared));
  EXPECT_NE(own, shared);
  EXPECT_FALSE(ZORIFunctionalSet_var(shared));
  EXPECT_EQ(toolOf(0), shared);
}

TEST_F(ShowySubResults, MayBeNeededThoughEachUpdateOfTheBodyUpdatesThem) {
  const ZORISpecObject_var forced =
      Add("FunctionalSubResultSolid",
          ZORFmFuncSubResultBehavior_ForceAutoUpdate | ZORFmFuncSubResultBehavior_ForceToolAggregatorUpdate);
  // The slot needs a sub result that is updated with the slot's own body. The update must still
  // come to an end with the right volumes, 250 and 500.
  DesignedPart::SetNeeded(m_slot, forced);
  for (const double height : {10, 20}) {
    DesignedPart::SetSize(m_showy, {5, 5, height});
    EXPECT_EQ(Update(), "");
    EXPECT_NEAR(VolumeOf(forced), 25 * height, 1e-6);
  }
}

TEST_F(SubResults, OneGoesIntoAnOrderedSetButNotIntoAPlainOne) {
  for (const auto& [type, expected] : {std::pair{ZORMbiToolType_OrderedGeometricalSet, S_OK},
                                       std::pair{ZORMbiToolType_GeometricalSet, E_FAIL}}) {
    const ZORISpecObject_var set = AddTool(type);
    ZORIFunctionalSubResult_var made;
    EXPECT_EQ(Shape()->GenerateFunctionalSubResult(operand::Added, set, ZORMbiPositionForInsertion_Inside,
                                                   &made.Receive()),
              expected);
    // Where it works, the sub result lies two levels down, in a tool inside the set, and not
    // directly in the set.
    EXPECT_EQ(FatherOf(FatherOf(made)) == set, expected == S_OK);
  }
}

TEST_F(SubResults, AnotherOwnerTakesOneOver) {
  const ZORISpecObject_var boss = m_designed->AddSubResult(operand::Added, m_boss);
  // The sub result belongs to the boss, so the body doesn't list it yet.
  EXPECT_FALSE(Listed(operand::Added));
  // The combining shape takes the sub result over, for another operand.
  EXPECT_EQ(Shape()->ManageFunctionalSubResult(operand::Removed, ZORIFunctionalSubResult_var(boss)), S_OK);
  EXPECT_EQ(Listed(operand::Removed), boss);
  ZORListValZORBaseUnknown_var left;
  EXPECT_EQ(ZORIFunctionalSpecification_var(m_boss)->GetListOfFunctionalSubResults(left), S_FALSE);
  EXPECT_EQ(Update(), "");
  // It now shows the slot's 4000 in place of the boss's 12000.
  EXPECT_NEAR(VolumeOf(boss), 4000, 1e-6);
}

TEST_F(SubResults, OneThatCantBeMadeLeavesNothingBehind) {
  const int before = CountFeatures();
  ZORIFunctionalSubResult_var made;
  // An unknown operand must be refused with and without a given type. The count at the end shows
  // that neither attempt leaves a half-made feature or an empty tool.
  EXPECT_EQ(Shape()->GenerateFunctionalSubResult("Nonsense", &made.Receive()), E_FAIL);
  EXPECT_EQ(Shape()->GenerateFunctionalSubResult("Nonsense", "TrevalonFeatures.feat",
                                                 "FunctionalSubResultQORGeom", &made.Receive()),
            E_FAIL);
  EXPECT_FALSE(made);
  EXPECT_EQ(CountFeatures(), before);
}

}  // namespace
