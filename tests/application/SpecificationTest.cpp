// What a functional specification tells of itself, and takes from the designer.
#include "Ancestors.h"
#include "Attribute.h"
#include "DesignedPart.h"
#include "Designer.h"
#include "ResultsToConnect.h"
#include "SpecificationsIn.h"
#include "TrevalonContributionServices.h"
#include "TrevalonFRTCServices.h"
#include "TrevalonFunctionalSpecificationServices.h"
#include "ZOREAliasFuncSpecAdpt.h"
#include "ZOREBuildPrism.h"
#include "ZOREFunctionalSpecificationDescriptionPrism.h"
#include "ZORESpecObjectFuncSpecAdpt.h"
#include "ZORFmSearch.h"
#include "ZORI3DGeometricalElement.h"
#include "ZORICFS.h"
#include "ZORIFunctionalSet.h"
#include "ZORIFunctionalSpecificationDescription.h"
#include "ZORIPrtPart.h"
#include "ZORMbiAttribute.h"

// Defines two small kinds of specification, Pocket and Tongue, on top of the prism classes, and
// runs them and plain blocks through the services for results, contributions, elements and
// operands. The description classes tell which attribute holds the result for an operand; the
// other extensions of the tongue build its body or decline to, and bring its contributions in line
// before an update. The tests share a plate of 100 x 60 x 10, and its 60000 is where many expected
// volumes start. A test changes something, updates, and compares volumes, often also in a second
// part that imports the body and is updated after its source.
class ZOREFunctionalSpecificationDescriptionPocket
    : public ZORExtension<ZOREFunctionalSpecificationDescriptionPocket,
                          ZOREFunctionalSpecificationDescriptionPrism> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIFunctionalSpecificationDescription::MetaObject, {"Pocket"}};

  // Both operands are listed whatever the pocket's own operand is, so it needs two results at the
  // same time.
  HRESULT GetOperandsToConnect(ZORListValZORUnicodeString& operands) override {
    operands.Append(operand::Added);
    operands.Append(operand::Removed);
    return S_OK;
  }
  HRESULT GetFunctionalResultToConnect(const ZORUnicodeString& operand, ZORBaseUnknown** frtc) override {
    ZORBaseUnknown_var result(Holder(operand).GetFeature());
    return HandOut(result, frtc);
  }
  HRESULT GetOutShapeAttrKey(const ZORUnicodeString& operand, ZORISpecAttrKey** key) override {
    ZORISpecAttrKey_var found = Holder(operand).key;
    return HandOut(found, key);
  }
  // Both attributes count as out shapes whichever operand they serve now, because Holder exchanges
  // them when the operand changes. For another key the call succeeds too, with a false answer.
  HRESULT IsOutShapeAttrKey(ZORISpecAttrAccess*, ZORISpecAttrKey* key, ZORBoolean& answer) override {
    answer = key->GetName() == prism::Shape || key->GetName() == "Hollow";
    return S_OK;
  }

 private:
  // The pocket's current operand goes with the main shape, and whatever else is asked for goes
  // with Hollow. While the pocket has Added, Added gives the shape and Removed gives Hollow; once
  // it has Removed, the two trade places.
  Attribute Holder(const ZORUnicodeString& operand) {
    return Attribute(this, operand == ReadOperand(this) ? prism::Shape : "Hollow");
  }
};
ZOR_REGISTER_BOA(ZORIFunctionalSpecificationDescription, ZOREFunctionalSpecificationDescriptionPocket)

class ZOREFunctionalSpecificationDescriptionTongue
    : public ZORExtension<ZOREFunctionalSpecificationDescriptionTongue,
                          ZOREFunctionalSpecificationDescriptionPrism> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIFunctionalSpecificationDescription::MetaObject, {"Tongue"}};

  // Unlike the pocket, the tongue lists one operand, and its height at the time of the call
  // decides which.
  HRESULT GetOperandsToConnect(ZORListValZORUnicodeString& operands) override {
    operands.Append(Operand());
    return S_OK;
  }
  // Null means that the tongue has no attribute for this operand at its present height.
  const char* GetShapeAttribute(const ZORUnicodeString& operand) override {
    return operand == Operand() ? prism::Shape : nullptr;
  }

 private:
  // Works the operand out from the height on each call and stores nothing, so the two methods
  // above agree with each other. A height of 12 adds; 15 and 20 remove, since the limit itself
  // already belongs to the removal.
  const char* Operand() {
    const Attribute height(this, prism::Height);
    return height.access->GetDouble(height.key) < 15 ? operand::Added : operand::Removed;
  }
};
ZOR_REGISTER_BOA(ZORIFunctionalSpecificationDescription, ZOREFunctionalSpecificationDescriptionTongue)

class ZOREBuildTongue : public ZORExtension<ZOREBuildTongue, ZOREBuildPrism> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIBuild::MetaObject, {"Tongue"}};

  HRESULT CreateFRTCBody(ZORBaseUnknown* frtc, const ZORMbiBuildType&, ZORTopData* data,
                         const ZORListValZORBaseUnknown_var&, const ZORListValZORBaseUnknown_var&,
                         ZORMfStoreProcReportType&, ZORBody_var& body) override {
    // From a height of 25 on, no body is made and S_FALSE is returned, with body left as it was
    // passed in. That is no error: at 30 the tests expect a clean update and the plate's full
    // 60000.
    const Attribute height(this, prism::Height);
    return height.access->GetDouble(height.key) < 25 ? BuildPrism(height.access, frtc, data, body) : S_FALSE;
  }
};
ZOR_REGISTER_BOA(ZORIBuild, ZOREBuildTongue)

class ZORESpecObjectTongue : public ZORExtension<ZORESpecObjectTongue, ZORESpecObjectFuncSpecAdpt> {
 public:
  static constexpr ZORClassInfo Info{2, ZORBaseUnknown::MetaObject, {"Tongue"}};

  // A new height can mean a new operand, so the contributions are matched to it before the update
  // goes on. Without this, a tongue that grew from 12 to 20 could still be connected as an
  // addition.
  void BeforeProceduralUpdate(int&) override {
    ZORIFunctionalSpecification_var(this)->ManageAllContributions();
  }
};
ZOR_REGISTER_TIE(ZORISpecObject, ZORESpecObjectTongue)
ZOR_REGISTER_TIE(ZORISpecUpdate, ZORESpecObjectTongue)

// The application of pockets makes the name that the tree shows out of the display name.
class ZOREAliasPocket : public ZORExtension<ZOREAliasPocket, ZOREAliasFuncSpecAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIAlias::MetaObject, {"Pocket"}};

  ZORUnicodeString GetAlias() override { return ZORISpecObject_var(this)->GetDisplayName() + " of steel"; }
};
ZOR_REGISTER_BOA(ZORIAlias, ZOREAliasPocket)

namespace {

class Specification : public Designer {
 protected:
  ZORISpecObject_var AddPocket() {
    const ZORISpecObject_var pocket =
        m_designed->AddSpecification("Pocket", "SpecificationTests.feat", "Pocket", operand::Added);
    // The size is set in a second step. The test of the alias leaves it out, and expects its
    // update to report an error.
    DesignedPart::SetSize(pocket, {20, 20, 20});
    return pocket;
  }

  // The plate has to stay declared before m_specification, which is initialised from it: members
  // are set up in the order of their declaration.
  const ZORISpecObject_var m_plate = Add({100, 60, 10}, {0, 0, 0});
  const ZORIFunctionalSpecification_var m_specification{m_plate};
};

TEST_F(Specification, IsNamedByItsApplicationAfterItsDisplayName) {
  const ZORISpecObject_var pocket =
      m_designed->AddSpecification("Pocket", "SpecificationTests.feat", "", operand::Added);
  EXPECT_EQ(pocket->GetDisplayName(), "Pocket.1");
  EXPECT_EQ(ZORIAlias_var(pocket)->GetAlias(), "Pocket.1 of steel");
  EXPECT_EQ(m_designed->Find("Pocket.1 of steel"), pocket);

  // This pocket never got a size, and the update must complain. The part that imports it then
  // fails as well, and its single message must name the pocket by its alias.
  EXPECT_NE(Update(), "");
  DesignedPart other;
  other.Import(pocket);
  other.Update();
  const std::vector<std::string> told = other.TakeFailures();
  ASSERT_EQ(told.size(), 1u);
  EXPECT_NE(told[0].find("Pocket.1 of steel"), std::string::npos) << told[0];
}

TEST_F(Specification, TakesOneResultForAnOperand) {
  ZORBaseUnknown_var result;
  // A refused call must leave no trace: the result stays empty, and the count of features is the
  // same after both attempts.
  const int features = CountFeatures();
  EXPECT_EQ(m_specification->AddFunctionalResultToConnect(ZORIFunctionalSpecification::ResultType_Solid,
                                                          &result.Receive(), TRUE, operand::Added),
            E_FAIL);  // the plate has a result for this operand already
  EXPECT_EQ(m_specification->AddFunctionalResultToConnect(
                static_cast<ZORIFunctionalSpecification::ResultType>(2), &result.Receive(), TRUE, ""),
            E_FAIL);  // no such type
  EXPECT_FALSE(result);
  EXPECT_EQ(CountFeatures(), features);
}

TEST_F(Specification, LosesItsContributionWithTheResult) {
  EXPECT_EQ(Update(), "");
  // The result is fetched before it is removed. Afterwards the attribute is empty, and the deleted
  // feature could no longer be reached through it.
  const ZORISpecObject_var result = In(m_plate, prism::Shape);
  EXPECT_EQ(m_specification->RemoveFunctionalResultToConnect(result, ""), S_OK);
  EXPECT_TRUE(result->IsNull());
  EXPECT_FALSE(In(m_plate, prism::Shape));
  EXPECT_EQ(m_specification->RemoveFunctionalResultToConnect(nullptr, ""), E_INVALIDARG);
}

TEST_F(Specification, StaysOutOfTheSolidWhenAProgramTookItOut) {
  const ZORISpecObject_var boss = Add({10, 10, 20}, {0, 0, 0});
  EXPECT_EQ(Update(), "");
  EXPECT_EQ(TrevalonContributionServices::RemoveContribution(boss, operand::Added, FALSE), S_OK);
  // The new height changes the boss once more, which must not bring its contribution back. If it
  // did, the part of the boss above the plate would add 10 x 10 x 20, and the volume would be
  // 62000.
  SetHeight(boss, 30);
  EXPECT_EQ(Update(), "");
  EXPECT_NEAR(Volume(), 60000, 1e-6);
}

// An application takes the result of the slot away, and gives it back. Without the result, the slot removes
// nothing, neither here nor in an import of the body.
TEST_F(Specification, ShapesTheSolidOnlyAsLongAsItHasItsResult) {
  // The slot reaches from -10 to 30 and so cuts right through the plate: 40 x 10 x 10 is 4000,
  // which leaves 56000.
  const ZORISpecObject_var slot = Remove({40, 10, 40}, {50, 10, -10});
  DesignedPart other;
  other.Import(m_designed->GetBody());
  // The designed part is updated first, because the other part imports its body.
  const auto expect = [&](double volume) {
    EXPECT_EQ(Update(), "");
    EXPECT_EQ(other.Update(), "");
    EXPECT_NEAR(Volume(), volume, 1e-6);
    EXPECT_NEAR(other.GetVolume(), volume, 1e-6);
  };
  expect(56000);
  ZORListValZORUnicodeString operands;
  operands.Append(operand::Removed);
  EXPECT_EQ(TrevalonFRTCServices::RemoveFRTCs(slot, &operands), S_OK);
  expect(60000);
  const ZORIFunctionalSpecification_var specification(slot);
  ZORBaseUnknown_var result;
  // The result has to exist before ManageAllContributions can connect it. After both steps, the
  // next update cuts the 4000 again.
  EXPECT_EQ(specification->AddFunctionalResultToConnect(ZORIFunctionalSpecification::ResultType_Solid,
                                                        &result.Receive(), TRUE, operand::Removed),
            S_OK);
  EXPECT_EQ(specification->ManageAllContributions(), S_OK);
  expect(56000);

  // Now the result is deleted like a plain feature, without the service used above. The part must
  // notice that it is out of date.
  DesignedPart::Remove(In(slot, prism::Shape));
  EXPECT_FALSE(m_designed->IsUpToDate());
  ZORListValZORISpecObject_var left;
  EXPECT_EQ(TrevalonContributionServices::GetAllContributions(slot, left, ZORFmSearch_Std), S_OK);
  EXPECT_EQ(left.Size(), 1) << "whoever brings it in line must find it";
}

TEST_F(Specification, HasAResultForEachOfItsOperands) {
  AddPocket();
  EXPECT_EQ(Update(), "");
  // Half of the 20 x 20 x 20 block lies in the plate, so adding it gives 64000, and removing the
  // same block takes 8000 off again. In the other order the volume would end at 64000, so this
  // also shows that the removal comes last.
  EXPECT_NEAR(Volume(), 56000, 1e-6);
  DesignedPart other;
  other.Import(m_designed->GetBody());
  EXPECT_EQ(other.Update(), "");
  EXPECT_NEAR(other.GetVolume(), 56000, 1e-6);
}

// At first, the two results of the pocket swap their operands. Then one result is removed, and the other one
// is given to each operand in turn.
TEST_F(Specification, IsBuiltForTheOperandsThatItsResultsAreGivenTo) {
  const ZORISpecObject_var pocket = AddPocket();
  ASSERT_EQ(Update(), "");
  DesignedPart other;
  other.Import(m_designed->GetBody());
  // The two lists are read in pairs: what served the first operand in from serves the first one in
  // to, and so on.
  const auto give = [&](std::initializer_list<const char*> from, std::initializer_list<const char*> to) {
    ZORListValZORUnicodeString sources, targets;
    for (const char* const operand : from) sources.Append(operand);
    for (const char* const operand : to) targets.Append(operand);
    return TrevalonFRTCServices::SwapFRTCAndBRepSupport(pocket, sources, targets, nullptr, nullptr, nullptr);
  };
  EXPECT_EQ(give({operand::Added, operand::Removed}, {operand::Removed, operand::Added}), S_OK);
  EXPECT_FALSE(pocket->IsUpToDate(nullptr));

  // From here on the pocket has a single result, so it can feed one operand at a time.
  EXPECT_EQ(ZORIFunctionalSpecification_var(pocket)->RemoveFunctionalResultToConnect(
                Attribute(pocket, "Hollow").GetFeature(), operand::Removed),
            S_OK);
  // The second row takes the result from where the first row has put it, so their order matters.
  // As a removal, the block takes 4000 out of the plate; as an addition, it puts 4000 on top.
  for (const auto& [from, to, volume] :
       {std::tuple{operand::Added, operand::Removed, 56000.}, {operand::Removed, operand::Added, 64000.}}) {
    EXPECT_EQ(give({from}, {to}), S_OK);
    EXPECT_EQ(Update(), "");
    EXPECT_EQ(other.Update(), "");
    EXPECT_NEAR(Volume(), volume, 1e-6) << to;
    EXPECT_NEAR(other.GetVolume(), volume, 1e-6) << to;
  }
}

TEST_F(Specification, MayExchangeTheOperandsOfItsResults) {
  const ZORISpecObject_var pocket = AddPocket();
  // The pocket starts with Added, so the first pass is a real exchange and the second one turns it
  // back.
  for (const char* const first : {operand::Removed, operand::Added}) {
    SetOperand(pocket, first);
    EXPECT_EQ(Update(), "");
    for (const char* const operand : {operand::Added, operand::Removed}) {
      ZORISpecObject_var contribution;
      TrevalonContributionServices::GetContribution(pocket, operand, &contribution.Receive());
      // Each contribution must point to the feature that Holder chooses. In the first pass, the
      // shape serves Removed and Hollow serves Added; in the second pass it is the other way
      // round.
      EXPECT_EQ(ContributedFeature(contribution), In(pocket, operand == first ? prism::Shape : "Hollow"));
    }
  }
}

TEST_F(Specification, MayChangeItsOperandWithAParameter) {
  const ZORISpecObject_var tongue =
      m_designed->AddSpecification("Tongue", "SpecificationTests.feat", "Tongue", nullptr);
  DesignedPart::SetSize(tongue, {10, 10, 12});
  // The heights cross both limits going up and again coming down. At 12 the tongue adds the 10 x
  // 10 x 2 above the plate, at 20 it removes 10 x 10 x 10, and at 30 it has no body. The way back
  // shows that nothing of an earlier state sticks.
  for (const auto& [height, volume] :
       {std::pair{12., 60200.}, {20., 59000.}, {30., 60000.}, {20., 59000.}, {12., 60200.}}) {
    SetHeight(tongue, height);
    EXPECT_EQ(Update(), "");
    EXPECT_NEAR(Volume(), volume, 1e-6) << height;
  }
}

// The tongue adds while it is low, and removes when it is higher. It lies in an instance that is hidden here,
// and that another part imports.
TEST_F(Specification, ChangesItsOperandInAHiddenInstanceAlsoForImports) {
  const ZORISpecObject_var tongue =
      m_designed->AddSpecification("Tongue", "SpecificationTests.feat", "Tongue", nullptr);
  DesignedPart::SetSize(tongue, {10, 10, 12});
  const ZORISpecObject_var instance = m_designed->Instantiate(DesignedPart::MakeTemplate("", {tongue}));
  OwnedList<ZORListValZORBaseUnknown_var> inside;
  ListSpecificationsInInstance(instance, inside);
  DesignedPart other;
  // This block is 1000. The imported tongue makes it 1200 at a height of 12, by adding 10 x 10 x
  // 2, and leaves nothing of it at 20.
  other.AddBlock("Plate", {10, 10, 10}, {0, 0, 0});
  EXPECT_EQ(Update(), "");
  other.Import(instance);
  // The import was made before the instance is hidden in its own part, and has to follow it all
  // the same.
  m_designed->WorkOn({m_plate});
  for (const auto& [height, volume] : {std::pair{12., 1200.}, {20., 0.}, {12., 1200.}}) {
    // These lists count from one, so inside[1] is the first specification in the instance. The
    // height is set there, not on the tongue that the template was made of.
    SetHeight(inside[1], height);
    // The operand may have changed with the height, so the test brings the contributions in line
    // itself, for the tongue and then for the instance, before either part is updated.
    EXPECT_EQ(ZORIFunctionalSpecification_var(inside[1])->ManageAllContributions(), S_OK);
    EXPECT_EQ(TrevalonUDFServices::ManageUdfFuncSpecForParamChange(instance, inside[1]), S_OK);
    EXPECT_EQ(Update(), "");
    EXPECT_EQ(other.Update(), "");
    EXPECT_NEAR(other.GetVolume(), volume, 1e-6) << height;
  }
}

TEST_F(Specification, TellsTheOwnerOfEachKeyThatItLists) {
  const ZORIFunctionalSpecificationDescription_var plate(m_plate);
  const ZORIFunctionalSpecificationDescription_var boss(Add({20, 20, 20}, {10, 30, 10}));
  ZORListValZORISpecAttrKey_var keys;
  ZORListValZORBaseUnknown_var owners;
  EXPECT_EQ(plate->GetAllExposedAttrKeys(keys, owners), S_OK);
  // The second call gets the lists that the first one has filled, and must append to them. An
  // owner stands at the same place as its key.
  EXPECT_EQ(boss->GetAllExposedAttrKeys(keys, owners), S_OK);
  ASSERT_EQ(keys.Size(), 2);
  ASSERT_EQ(owners.Size(), 2);
  EXPECT_TRUE(owners[1]->IsEqual(plate));
  EXPECT_TRUE(owners[2]->IsEqual(boss));
}

// The slot only removes. Asked for what is added, it answers with what the whole body adds.
TEST_F(Specification, FindsTheShapeOfOperandsThatItDoesNotFeed) {
  Add({20, 20, 20}, {10, 30, 10});
  ASSERT_EQ(Update(), "");
  const auto find = [&](const char* operand) {
    ZORICFS_var shape;
    m_body->GetCFS(&shape.Receive());
    ZORI3DGeometricalElement_var result;
    // Success doesn't mean that there is a shape. For an operand that nothing feeds, the call
    // succeeds and the result stays empty.
    EXPECT_TRUE(Succeeded(shape->GetCFSSubResult(operand, &result.Receive())));
    return ZORISpecObject_var(result);
  };
  EXPECT_FALSE(find(operand::Removed));
  const ZORISpecObject_var slot = Remove({40, 10, 40}, {50, 10, -10});
  ASSERT_EQ(Update(), "");
  EXPECT_TRUE(find(operand::Removed));
  const ZORISpecObject_var added = find(operand::Added);
  // These are the plate's 60000 and the 8000 of the block on top. The slot doesn't lessen them,
  // since this shape comes before the removal.
  EXPECT_NEAR(DesignedPart::GetVolumeOf(added), 68000, 1e-6);

  ZORISpecObject_var found;
  EXPECT_EQ(TrevalonFunctionalSpecificationServices::GetOutShapeAttributeOrCFEResultOUT(
                slot, operand::Added, FALSE, nullptr, &found.Receive(), nullptr, nullptr),
            S_OK);
  EXPECT_EQ(found, added);
}

TEST_F(Specification, TellsWhatItCouldTake) {
  const auto isValid = [&](const ZORISpecObject_var& feature, HRESULT expected) {
    // Starting with false, a call that doesn't touch the answer counts as a no.
    ZORBoolean valid = FALSE;
    EXPECT_EQ(m_specification->IsElementValidForAggregation(feature, valid), expected);
    return valid != FALSE;
  };
  const ZORISpecObject_var geometry = Make("MfSolidGeom", "MechMod.feat");
  EXPECT_TRUE(isValid(geometry, S_OK));
  EXPECT_FALSE(isValid(In(m_plate, prism::Shape), S_FALSE));  // the plate has it already
  // Adding what the plate already holds is answered with S_FALSE, while the part of another
  // document is refused with E_FAIL.
  EXPECT_EQ(m_specification->AddElement(In(m_plate, prism::Shape)), S_FALSE);

  ZORDocument* const other = ZORDocument::New();
  EXPECT_FALSE(isValid(other->GetPart(), S_FALSE));
  EXPECT_EQ(m_specification->AddElement(other->GetPart()), E_FAIL);
  other->Close();

  // The geometry was asked about but never added, so the plate has nothing to give back.
  EXPECT_EQ(m_specification->RemoveElement(geometry, nullptr, ZORMbiPositionForInsertion_Default), E_FAIL);
  EXPECT_EQ(m_specification->RemoveElement(m_plate, nullptr, ZORMbiPositionForInsertion_Default), S_FALSE);
}

TEST_F(Specification, TakesTheElementsThatItCallsValidAndGivesThemBack) {
  const ZORISpecObject_var guest = Add({20, 20, 20}, {10, 30, 10});
  const ZORISpecObject_var block = Add({10, 10, 10}, {0, 0, 50}, m_designed->AddBody());
  // This is an ancestor of the block, three steps up. If the block took it in, it would lie inside
  // itself.
  const ZORISpecObject_var around = FatherOf(FatherOf(FatherOf(block)));
  const ZORISpecObject_var empty = AddTool(ZORMbiToolType_SolidBody);
  ZORISpecObject_var mainBody;
  ZORIPrtPart_var(m_part)->GetPartBody(mainBody.Receive());
  const ZORIFunctionalSpecification_var holder(block);
  for (const auto& [feature, isTaken] :
       {std::pair{guest, false}, {around, false}, {mainBody, false}, {empty, true}}) {
    SCOPED_TRACE(testing::PrintToString(feature));
    // The father is noted before the attempt, to show that a refused feature stays where it was.
    const ZORISpecObject_var father = FatherOf(feature);
    ZORBoolean valid = FALSE;
    // Here a no comes with S_OK as well, so the answer lies in valid alone, and AddElement must
    // agree with it.
    EXPECT_EQ(holder->IsElementValidForAggregation(feature, valid), S_OK);
    EXPECT_EQ(valid != FALSE, isTaken);
    EXPECT_EQ(Succeeded(holder->AddElement(feature)), isTaken);
    EXPECT_EQ(FatherOf(feature), isTaken ? block : father);
  }
  EXPECT_TRUE(Succeeded(holder->RemoveElement(empty, nullptr, ZORMbiPositionForInsertion_Default)));
  EXPECT_EQ(FatherOf(empty), m_part);
  EXPECT_EQ(Update(), "");
}

TEST_F(Specification, GoesToTheRootSetOfABody) {
  // ChangeFather answers with a number: the checks expect 1 for a move that was made and 0 for one
  // that was refused.
  const auto move = [](const ZORISpecObject_var& element, const ZORBaseUnknown_var& father) {
    return element->ChangeFather(ZORMbiAttribute_FtrList, ZORISpecObject_var(father),
                                 ZORMbiAttribute_FtrList);
  };
  const ZORISpecObject_var rootSet = FatherOf(m_plate);
  const ZORISpecObject_var set = m_designed->AddSet();
  EXPECT_EQ(FatherOf(set), rootSet);
  EXPECT_EQ(move(m_plate, set), 1);
  EXPECT_EQ(FatherOf(m_plate), set);
  // The body is named as the new father, but the plate must land in its root set and not directly
  // under the body.
  EXPECT_EQ(move(m_plate, m_body), 1);
  EXPECT_EQ(FatherOf(m_plate), rootSet);

  // A functional set can't go into a block, and can't be without a father.
  EXPECT_EQ(move(set, m_plate), 0);
  EXPECT_EQ(move(set, nullptr), 0);
  EXPECT_EQ(FatherOf(set), rootSet);
}

}  // namespace
