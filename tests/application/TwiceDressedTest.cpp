// Solids that are dressed by two operands, one after the other, are imported whole, or with one of them.
#include <gtest/gtest.h>

#include "DesignedPart.h"
#include "KeyNamed.h"
#include "OwnedList.h"
#include "TestShapeInfos.h"
#include "ZORECFSTemplateAdpt.h"
#include "ZORExtension.h"
#include "ZORIBRepAccess.h"
#include "ZORIElementaryFunctionalSpecification.h"
#include "ZORIFmInputHandle.h"
#include "ZORIFunctionalSpecification.h"

// The type of combining shape names this operand and AddRounding contributes to it, so both must
// use the same text.
constexpr const char* Rounded = "Rounded";

// Adds two operands for dressing to those that the base class tells. The order of the two is the
// order in which they are appended here.
class ZORECFSInfosTwiceDressedPrtCFS : public ZORExtension<ZORECFSInfosTwiceDressedPrtCFS, TestShapeInfos> {
 public:
  static constexpr ZORClassInfo Info{4, ZORICFSInfos::MetaObject, {"TwiceDressedPrtCFS_CFSInfos"}};

  using TestShapeInfos::GetCFSOperandsName;
  HRESULT GetCFSOperandsName(int version, FM_CFSOperandsContext context,
                             ZORListValZORUnicodeString& operands) const override {
    // The operands of the base class come first, and its result is passed on whatever is appended
    // after it.
    const HRESULT told = TestShapeInfos::GetCFSOperandsName(version, context, operands);
    // Just these two contexts get the new operands. In any other context the answer is that of the
    // base class.
    if (context != FM_CFSOperandsContext_All && context != FM_CFSOperandsContext_Dressup) return told;
    for (const char* each : {operand::Dressed, Rounded}) operands.Append(each);
    return told;
  }

 protected:
  // Must be the catalog that the constant TwiceDressed names below.
  const char* GetCatalog() const override { return "TwiceDressedTests.feat"; }
};
ZOR_REGISTER_BOA(ZORICFSInfos, ZORECFSInfosTwiceDressedPrtCFS)

class ZORECFSTemplateTwiceDressedPrtCFS
    : public ZORExtension<ZORECFSTemplateTwiceDressedPrtCFS, ZORECFSTemplateAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORICFSTemplate::MetaObject, {"TwiceDressedPrtCFS"}};

  // Gives a bare file name without a folder, and doesn't check whether the file exists.
  HRESULT GetTemplateFilePath(ZORUnicodeString& path) override {
    path = "TwiceDressedPrtCFS.xml";
    return S_OK;
  }
};
ZOR_REGISTER_BOA(ZORICFSTemplate, ZORECFSTemplateTwiceDressedPrtCFS)

namespace {

// The shape is the type for which the template above is registered, and with "_CFSInfos" behind it
// the one of the infos. A change of the name has to be made in all three places.
constexpr BodyType TwiceDressed{"TwiceDressedPrtCFS", "TwiceDressedTests.feat"};

// Adds a chamfer that contributes to the operand "Rounded".
void AddRounding(DesignedPart& part, const Triple& edge, double width) {
  // The edge is picked while the solid is still as the last update left it, before the new
  // specification joins the part.
  const auto picked = part.Pick(1, edge);
  // No operand is given here. The elementary specification made below names it instead.
  const ZORIFunctionalSpecification_var rounding(
      part.AddSpecification("ChamferSpecification", "Chamfers.feat", "Rounding", nullptr));
  ZORIFmInputHandle_var input;
  ZORIElementaryFunctionalSpecification_var element;
  rounding->CreateInputHandle("Chamfers.feat", "ChamferInput", &input.Receive());
  rounding->CreateElementaryFuncSpec(Rounded, "Chamfers.feat", "ChamferElement", &element.Receive());
  const ZORISpecAttrAccess_var access(input);
  access->SetDouble(KeyNamed(access, "Width"), width);
  // The width sits in the input and the operand in the element, so this link is what makes the
  // element cut with that width. The contributions are managed after it, when both parts are in
  // place.
  element->LinkToInputHandle(input);
  rounding->ManageAllContributions();
  DesignedPart::SetEdge(rounding, picked);
}

void ImportWith(const std::vector<const char*>& operands, const DesignedPart& source, DesignedPart& part) {
  ZORListValZORUnicodeString names;
  for (const char* each : operands) names.Append(each);
  ZORFmFunctionalImportContext context;
  // The context holds a pointer to the local list, so the list has to live until the import
  // returns.
  context.operandNames = &names;
  part.Import(source.GetBody(), {}, true, context);
}

// The housing imports from the source itself, the machine from another part that has imported all operands.
TEST(TwiceDressedSolid, IsImportedWithTheOperandsThatAreWanted) {
  DesignedPart source(TwiceDressed), between(TwiceDressed);
  const ZORISpecObject_var plate = source.AddBlock("Plate", {100, 50, 10}, {0, 0, 0});
  EXPECT_EQ(source.Update(), "");
  // Cuts 2 * 2 / 2 * 100 = 200 from the edge y = 0. The rounding of width 4 below cuts 4 * 4 / 2 *
  // 100 = 800 from the opposite edge, so the two don't meet and their cuts simply add up to 1000.
  source.AddChamfer("Chamfer", source.Pick(1, {50, 0, 10}), 2);
  EXPECT_EQ(source.Update(), "");
  AddRounding(source, {50, 50, 10}, 4);
  EXPECT_EQ(source.Update(), "");
  between.Import(source.GetBody());
  EXPECT_EQ(between.Update(), "");

  const struct {
    std::vector<const char*> operands;
    double cut;
  } cases[] = {{{operand::Added, operand::Dressed, Rounded}, 1000},
               {{operand::Added, operand::Dressed}, 200},
               {{operand::Added, Rounded}, 800}};
  for (const auto& [operands, cut] : cases) {
    DesignedPart housing(TwiceDressed), machine(TwiceDressed);
    ImportWith(operands, source, housing);
    ImportWith(operands, between, machine);
    // A chamfer moves with the top of the plate and cuts the same amount at both heights: with
    // both operands 49000 remain at 10, and 99000 at 20. The plate is left at 20, so the next case
    // makes its imports at that height, and going back to 10 is a change for them too.
    for (const double height : {10, 20}) {
      DesignedPart::SetHeight(plate, height);
      // Sources are updated before the parts that import from them.
      for (DesignedPart* part : {&source, &between, &housing, &machine}) EXPECT_EQ(part->Update(), "");
      for (const DesignedPart* part : {&housing, &machine})
        EXPECT_NEAR(part->GetVolume(), 5000 * height - cut, 1e-6);
    }
  }
}

// The machine imports one dressed operand from the housing, which imports both from the source.
TEST(TwiceDressedSolid, IsFollowedWhenADressupGoesToTheOtherOperand) {
  DesignedPart source(TwiceDressed), housing(TwiceDressed), machine(TwiceDressed);
  source.AddBlock("Plate", {100, 50, 10}, {0, 0, 0});
  EXPECT_EQ(source.Update(), "");
  const ZORIFunctionalSpecification_var chamfer(source.AddChamfer("Chamfer", source.Pick(1, {50, 0, 10}), 2));
  EXPECT_EQ(source.Update(), "");
  housing.Import(source.GetBody());
  EXPECT_EQ(housing.Update(), "");
  // The machine leaves out the operand Dressed, to which the chamfer belongs at this point.
  ImportWith({operand::Added, Rounded}, housing, machine);
  OwnedList<ZORListValZORBaseUnknown_var> elements;
  chamfer->GetListOfElementaryFuncSpecs(elements.Receive());
  // In the first round the chamfer goes to Rounded, which the machine takes: 50000 - 200 = 49800.
  // In the second it goes back to Dressed, and the machine has the whole plate of 50000 again. The
  // housing has both operands, so its volume never changes.
  for (const auto& [operand, volume] : {std::pair(Rounded, 49800), {operand::Dressed, 50000}}) {
    // Lists count from 1, so this is the first element.
    ZORIElementaryFunctionalSpecification_var(elements[1])->SetBucketName(operand);
    EXPECT_EQ(chamfer->ManageAllContributions(), S_OK);
    for (DesignedPart* part : {&source, &housing, &machine}) EXPECT_EQ(part->Update(), "");
    EXPECT_NEAR(housing.GetVolume(), 49800, 1e-6);
    EXPECT_NEAR(machine.GetVolume(), volume, 1e-6);
  }
}

}  // namespace
