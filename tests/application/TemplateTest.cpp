// Features of the designer's own: a template, and what is made of it.
#include "Ancestors.h"
#include "Designer.h"
#include "OwnedList.h"
#include "TrevalonCCPServices.h"
#include "TrevalonUDFAttributesServices.h"
#include "TrevalonUDFServices.h"
#include "ZORIDescendants.h"
#include "ZORIMove.h"
#include "ZORIUdfFeatureInstancePrivate.h"
#include "ZORMathTransformation.h"
#include "ZORUdfTemplates.h"

namespace {

class Templates : public Designer {
 protected:
  static ZORISpecObject_var Inside(const ZORISpecObject_var& instance, int position) {
    OwnedList<ZORListValZORBaseUnknown_var> components;
    ZORIUdfFeatureInstancePrivate_var(instance)->GetComponents(components.Receive());
    return components[position];
  }
  // With all that it holds.
  static void MoveAlong(const ZORISpecObject_var& instance, double x) {
    const double coefficients[] = {1, 0, 0, 0, 1, 0, 0, 0, 1, x, 0, 0};
    EXPECT_EQ(ZORIMove_var(instance)->Move(ZORMathTransformation(coefficients)), S_OK);
  }
  double UpdatedVolume() {
    EXPECT_EQ(Update(), "");
    return Volume();
  }

  const ZORISpecObject_var m_base = Add({100, 60, 10}, {0, 0, 0});
};

TEST_F(Templates, OfPadAndDrillAreMadeTwice) {
  const auto pad = Add({20, 20, 10}, {10, 20, 10});
  const auto drill = Remove({10, 10, 20}, {15, 25, 0});
  auto boss = DesignedPart::MakeTemplate("Boss", {pad, drill});
  DesignedPart::Remove(pad);
  DesignedPart::Remove(drill);
  EXPECT_NEAR(UpdatedVolume(), 60000, 1e-6);  // a template does nothing itself

  auto first = m_designed->Instantiate(boss);
  auto second = m_designed->Instantiate(boss);
  MoveAlong(second, 50);
  EXPECT_NEAR(UpdatedVolume(), 64000, 1e-6);

  for (const double height : {20., 30.}) {  // before and after the document was closed
    int before = 0, after = 0;
    TrevalonBasicServices::GetUpdateStamp(second, before);
    const auto changed = Inside(first, 1);
    SetHeight(changed, height);
    EXPECT_EQ(TrevalonUDFServices::ManageUdfFuncSpecForParamChange(first, changed), S_OK);
    EXPECT_NEAR(UpdatedVolume(), 60000 + 400 * height, 1e-6);
    TrevalonBasicServices::GetUpdateStamp(second, after);
    EXPECT_EQ(before, after);

    const auto firstName = first->GetName(), secondName = second->GetName();
    Reopen();
    EXPECT_TRUE(m_designed->IsUpToDate());
    EXPECT_NEAR(Volume(), 60000 + 400 * height, 1e-6);
    first = Find(firstName);
    second = Find(secondName);
  }

  OwnedList<ZORListValZORBaseUnknown_var> templates;
  EXPECT_EQ(TrevalonUDFServices::GetListOfFunctionalUDFs(m_part, templates.Receive()), S_OK);
  ASSERT_EQ(templates.Size(), 1);
  MoveAlong(m_designed->Instantiate(templates[1]), 25);
  EXPECT_NEAR(UpdatedVolume(), 74000, 1e-6);
}

TEST_F(Templates, AndTheirInstancesGoIntoEmptyBodies) {
  const auto made = DesignedPart::MakeTemplate("Pad", {Add({20, 20, 10}, {10, 20, 10})});
  const auto first = m_designed->AddBody(), second = m_designed->AddBody();
  m_designed->Copy({m_designed->Instantiate(made, first)}, second);
  m_designed->Copy({second});
  EXPECT_EQ(Update(), "");
  for (const auto& body : {first, second, m_designed->ListBodies().back()})
    EXPECT_NEAR(m_designed->GetVolume(body), 4000, 1e-6);
}

TEST_F(Templates, AskForWhatTheirBlocksNeed) {
  const auto pad = Add({20, 20, 10}, {10, 20, 10});
  const auto other = Add({10, 10, 10}, {80, 40, 10});
  DesignedPart::SetNeeded(pad, m_base);
  const auto made = DesignedPart::MakeTemplate("Pad", {pad});
  const auto inputs = ZORUdfTemplates::GetInputs(made);
  ASSERT_EQ(inputs.Size(), 1);
  EXPECT_TRUE(inputs[1] == m_base);
  EXPECT_TRUE(In(Inside(m_designed->Instantiate(made), 1), "Needs") == m_base);
  EXPECT_TRUE(In(Inside(m_designed->Instantiate(made, {}, {other}), 1), "Needs") == other);
  EXPECT_EQ(Update(), "");
}

TEST_F(Templates, ComeToTheirPlaceAmongTheBlocks) {
  const auto pad = Add({20, 20, 10}, {10, 20, 10});
  const auto made = DesignedPart::MakeTemplate("Pad", {pad});
  const auto place = [&](const ZORISpecObject_var& feature) {
    return ZORIDescendants_var(FatherOf(m_base))->GetPosition(feature);
  };
  for (const auto& [position, difference] :
       {std::pair{ZORMbiPositionForInsertion_After, 1}, {ZORMbiPositionForInsertion_Default, 1}}) {
    const auto instance = ZORUdfTemplates::Instantiate(made, ZORUdfTemplates::Inputs(), m_base, position);
    EXPECT_EQ(place(instance) - place(m_base), difference);
  }
  EXPECT_EQ(Update(), "");
}

TEST_F(Templates, GiveFreeFeaturesWithoutAType) {
  const auto pad = Add({20, 20, 10}, {10, 20, 10});
  ZORListValZORBaseUnknown_var selection;
  selection.Append(pad);
  const auto made = ZORUdfTemplates::Make("UdfTemplate", "ZORHost.feat", "Pad", selection);
  const auto copies = ZORUdfTemplates::InstantiateFree(made, ZORUdfTemplates::Inputs(), m_base,
                                                       ZORMbiPositionForInsertion_After);
  ASSERT_EQ(copies.Size(), 1);
  EXPECT_TRUE(FatherOf(copies[1]) == FatherOf(m_base));
  Move(copies[1], {60, 20, 10});
  EXPECT_NEAR(UpdatedVolume(), 68000, 1e-6);
  ZORBoolean running = TRUE;
  TrevalonCCPServices::IsTessaplex(m_base, running);
  EXPECT_FALSE(running);
}

TEST_F(Templates, LeaveThePartAloneWhenTheyAreRefused) {
  const auto made = DesignedPart::MakeTemplate("Base", {m_base});
  EXPECT_NEAR(UpdatedVolume(), 60000, 1e-6);
  const int before = CountFeatures();
  EXPECT_THROW(m_designed->Instantiate(made, m_part), std::runtime_error);
  EXPECT_EQ(CountFeatures(), before);
  EXPECT_TRUE(m_designed->IsUpToDate());
}

}  // namespace
