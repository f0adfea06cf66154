// Surfacic specifications in a part, and their datums: copies that don't follow them.
#include "Bracket.h"
#include "SheetPrism.h"
#include "TrevalonGeometryServices.h"
#include "TrevalonImportServices.h"
#include "ZOREFunctionalSpecificationDescriptionPrism.h"
#include "ZORExtension.h"
#include "ZORIBRepAccess.h"
#include "ZORIInstance.h"
#include "ZORKeshValue.h"

// This sheet names no operands and no attribute for its shape, so there is no solid that could be
// copied into a datum.
class ZOREFunctionalSpecificationDescriptionBareSheetPrism
    : public ZORExtension<ZOREFunctionalSpecificationDescriptionBareSheetPrism,
                          ZOREFunctionalSpecificationDescriptionPrism> {
 public:
  static constexpr ZORClassInfo Info{
      4, ZOREFunctionalSpecificationDescriptionPrism::MetaObject, {"BareSheetPrism"}};

  // The list stays empty, and that counts as success.
  HRESULT GetOperandsToConnect(ZORListValZORUnicodeString&) override { return S_OK; }
  const char* GetShapeAttribute(const ZORUnicodeString&) override { return nullptr; }
};
ZOR_REGISTER_BOA(ZORIFunctionalSpecificationDescription, ZOREFunctionalSpecificationDescriptionBareSheetPrism)

namespace {

// The bracket, and beside it a surfacic specification that gives a solid with a volume of 250.
class SheetPrisms : public Bracket {
 protected:
  // The members are initialised before this body runs, so the sheet is already in the part: 119000
  // for the bracket and 5 * 5 * 10 = 250 for the sheet.
  SheetPrisms() { EXPECT_NEAR(UpdatedVolume(), 119250, 1e-6); }

  const ZORISpecObject_var m_sheet = AddSheetPrism(*m_designed, "Sheet", {5, 5, 10}, {200, 0, 0});
};

TEST_F(SheetPrisms, AreSwitchedByCommandsAndParametersInTurns) {
  // The second round shows that the command still works after the parameter has been set, and not
  // just before.
  for (int i = 0; i < 2; ++i) {
    DesignedPart::SetActive(m_sheet, false);
    EXPECT_NEAR(UpdatedVolume(), 119000, 1e-6);
    // The sheet was switched off by the command and is switched on here through its parameter.
    ZORIInstance_var(m_sheet)->SetValue("Activity", ZORKeshValue::OfBoolean(true));
    EXPECT_NEAR(UpdatedVolume(), 119250, 1e-6);
  }
}

TEST_F(SheetPrisms, FollowTheirParametersInCopiesAndAfterReopening) {
  DesignedPart::SetActive(m_sheet, false);
  const auto activate = [](const ZORISpecObject_var& sheet) {
    ZORIInstance_var(sheet)->SetValue("Activity", ZORKeshValue::OfBoolean(true));
  };
  // The copy alone is switched on, and the original stays off. So the 250 come from the copy.
  activate(m_designed->Copy({m_sheet}, m_designed->GetBody()).at(0));
  EXPECT_NEAR(UpdatedVolume(), 119250, 1e-6);
  Reopen();
  DesignedPart::SetHeight(Find("Sheet"), 30);
  activate(Find("Sheet"));
  // Both sheets stand at the same corner, so the one with the height 30 covers the one with 10.
  // Together they add 5 * 5 * 30 = 750, not 1000.
  EXPECT_NEAR(UpdatedVolume(), 119750, 1e-6);
}

TEST_F(SheetPrisms, DontHoldUpTheSolidWhileTheyAreHidden) {
  const ZORISpecObject_var stand =
      m_designed->AddBlock("Stand", {1, 1, 1}, {300, 0, 0}, operand::Added, m_designed->AddBody());
  DesignedPart::Modify(m_sheet, m_designed->AddModifier("Cap", {5, 5, 10}, {200, 0, 0}));
  // Work goes on at the plate, which leaves just its 100000 in the solid. The sheet and its cap
  // are hidden.
  m_designed->WorkOn({m_plate});
  EXPECT_NEAR(UpdatedVolume(), 100000, 1e-6);
  DesignedPart::SetNeeded(m_sheet, stand);
  // The stand can't be built with a negative height, and the hidden sheet needs it.
  SetHeight(stand, -1);
  SetHeight(m_plate, 20);
  // The update reports an error, yet the solid has taken over the plate's new height: twice
  // 100000.
  EXPECT_NE(Update(), "");
  EXPECT_NEAR(Volume(), 200000, 1e-6);
}

TEST_F(SheetPrisms, HaveDatumsThatKeepTheOldShape) {
  DesignedPart other;
  ZORISpecObject_var datum;
  // Datumize_Copy leaves the sheet in place and puts the datum into the body of the other part.
  ASSERT_EQ(TrevalonGeometryServices::Datumize(m_sheet, &datum.Receive(),
                                               ZORIFunctionalServices::Datumize_Copy, other.GetBody(), FALSE),
            S_OK);
  // The sheet grows to 5 * 5 * 20 = 500, which makes 119500, while the datum in the other part
  // keeps its 250.
  SetHeight(m_sheet, 20);
  EXPECT_NEAR(UpdatedVolume(), 119500, 1e-6);
  EXPECT_EQ(other.Update(), "");
  EXPECT_NEAR(other.GetVolume(), 250, 1e-6);
}

// A datum can't take the sheet's place while a block, a partial result or an import needs the sheet. An
// import of the plate doesn't matter.
TEST_F(SheetPrisms, AreReplacedByDatumsUnlessSomebodyNeedsThem) {
  const ZORISpecObject_var user = m_designed->AddBlock("User", {1, 1, 1}, {300, 0, 0});
  // The lambda answers whether the replacement worked. As long as something needs the sheet, the
  // answer must be false.
  const auto replace = [](const ZORISpecObject_var& sheet) {
    ZORISpecObject_var datum;
    return Succeeded(TrevalonGeometryServices::Datumize(
        sheet, &datum.Receive(), ZORIFunctionalServices::Datumize_Replace, nullptr, FALSE));
  };
  DesignedPart::SetNeeded(user, m_sheet);
  EXPECT_FALSE(replace(m_sheet));
  DesignedPart::SetNeeded(user, nullptr);
  const ZORISpecObject_var shown = m_designed->AddSubResult(operand::Added, m_sheet);
  EXPECT_FALSE(replace(m_sheet));
  // Each obstacle is removed before the next one is tried, so a refusal can come from the current
  // one alone.
  DesignedPart::Remove(shown);
  // 119000 + 250 + 1, the last being the block User. The refused attempts have changed nothing.
  EXPECT_NEAR(UpdatedVolume(), 119251, 1e-6);

  DesignedPart other;
  // An import counts as a need whether it lies in the sheet's own part or in another one.
  for (const DesignedPart* part : {&*m_designed, &other}) {
    ZORISpecObject_var face;
    // The point is the middle of the sheet's top: 200 + 5 / 2, 5 / 2 and the height 10.
    ASSERT_EQ(TrevalonImportServices::ImportBRepAccess(m_designed->Pick(2, {202.5, 2.5, 10}), part->GetBody(),
                                                       &face.Receive()),
              S_OK);
    EXPECT_FALSE(replace(m_sheet));
    DesignedPart::Remove(face);
  }
  const ZORISpecObject_var set = m_designed->AddSet();
  DesignedPart::MoveInto(set, m_sheet);
  // In the sheet's own part the imports below go into the last body. This new body keeps them out
  // of the body that they import.
  m_designed->AddBody();
  // The sheet now lies in the set. Importing the body, the set or the sheet itself must each hold
  // the datum back.
  for (const ZORISpecObject_var& source : {ZORISpecObject_var(m_body), set, m_sheet}) {
    for (DesignedPart* const part : {&*m_designed, &other}) {
      const ZORISpecObject_var import = part->Import(source, part->ListBodies().back());
      EXPECT_FALSE(replace(m_sheet));
      DesignedPart::Remove(import);
    }
  }
  // This import is still there when the replacement succeeds, so an import of another block is no
  // obstacle.
  other.Import(m_plate);
  EXPECT_TRUE(replace(m_sheet));
  EXPECT_FALSE(m_designed->Find("Sheet"));
  // The sheet is gone, but its datum fills the same 250.
  EXPECT_NEAR(UpdatedVolume(), 119251, 1e-6);
}

// A sheet's datum copies only the sheet's solid, so here it would be empty.
TEST_F(SheetPrisms, GetNoDatumWithoutSolid) {
  using Services = ZORIFunctionalServices;
  const ZORISpecObject_var bare =
      m_designed->AddSpecification("BareSheetPrism", "SheetPrismTests.feat", "Bare", nullptr);
  DesignedPart::SetSize(bare, {5, 5, 10});
  EXPECT_EQ(Update(), "");
  // The number is taken after the update, so that any feature left behind by a failed attempt
  // shows up below.
  const int features = CountFeatures();
  for (const Services::DatumizeMode mode :
       {Services::Datumize_Copy, Services::Datumize_Replace, Services::Datumize_ReplaceAsContextual}) {
    SCOPED_TRACE(mode);
    ZORISpecObject_var datum;
    EXPECT_TRUE(Failed(TrevalonGeometryServices::Datumize(bare, &datum.Receive(), mode, nullptr, FALSE)));
    // All three modes must fail with the same error.
    EXPECT_EQ(TakeError(), "0010");
    EXPECT_EQ(CountFeatures(), features);
  }
}

// The datum of a sheet that is off would be empty. A sheet that is hidden or lies in an instance always
// counts as needed.
TEST_F(SheetPrisms, AreNotReplacedByDatumsWhileOffOrHiddenOrInAnInstance) {
  using Services = ZORIFunctionalServices;
  const auto expectKept = [](const ZORISpecObject_var& sheet,
                             Services::DatumizeMode mode = Services::Datumize_Replace) {
    ZORISpecObject_var datum;
    EXPECT_TRUE(Failed(TrevalonGeometryServices::Datumize(sheet, &datum.Receive(), mode, nullptr, FALSE)));
  };
  // The sheet is off when it is switched off itself, and also when the whole body that holds it
  // is.
  for (const ZORISpecObject_var& off : {m_sheet, ZORISpecObject_var(m_body)}) {
    DesignedPart::SetActive(off, false);
    expectKept(m_sheet);
    expectKept(m_sheet, Services::Datumize_ReplaceAsContextual);
    // Switched on again, so that the next case starts from an active sheet.
    DesignedPart::SetActive(off, true);
  }
  m_designed->WorkOn({m_plate});
  expectKept(m_sheet);
  // An empty list ends the work at the plate and brings the sheet back. The old volume shows that
  // it is still whole.
  m_designed->WorkOn({});
  EXPECT_NEAR(UpdatedVolume(), 119250, 1e-6);

  const ZORISpecObject_var instance =
      m_designed->Instantiate(DesignedPart::MakeTemplate("Sheets", {m_sheet}));
  ZORListValZORISpecObject_var held;
  instance->ListComponents(held);
  // The instance holds its components under names that the test doesn't know, so the sheet is
  // found by its type.
  const auto sheet = std::ranges::find_if(
      held, [](const ZORISpecObject_var& each) { return each->IsSubTypeOf("SheetPrism") != FALSE; });
  // The iterator is dereferenced below, so the test must stop here when no sheet was found.
  ASSERT_NE(sheet, held.end());
  expectKept(*sheet);
}

}  // namespace
