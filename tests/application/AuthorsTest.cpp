// What authors of applications rely on. AuthorsTests.feat describes the types of the application that these
// tests use.
#include <filesystem>
#include <fstream>
#include <functional>

#include "Ancestors.h"
#include "Attribute.h"
#include "CombiningShapes.h"
#include "Designer.h"
#include "NewFeature.h"
#include "OwnedList.h"
#include "PrismShape.h"
#include "RandomWalks.h"
#include "ScratchFolder.h"
#include "TestShapeInfos.h"
#include "TrevalonBasicServices.h"
#include "TrevalonBuildServices.h"
#include "TrevalonCFSServices.h"
#include "TrevalonGNServices.h"
#include "TrevalonServices.h"
#include "ZORBody.h"
#include "ZORDynMassProperties3D.h"
#include "ZOREBuildEdgeCutAdpt.h"
#include "ZOREBuildModifierAdpt.h"
#include "ZOREBuildPrism.h"
#include "ZORECFSAdpt.h"
#include "ZORECFSTemplateAdpt.h"
#include "ZOREFmFuncSpecWithInternalAdpt.h"
#include "ZOREFmInitFuncSpecAdpt.h"
#include "ZOREFmInputHandleAdpt.h"
#include "ZOREFmLocalModifierAdpt.h"
#include "ZOREFunctionalSpecificationDescriptionModifier.h"
#include "ZOREFunctionalSpecificationDescriptionPrism.h"
#include "ZOREMoveFuncSpecAdpt.h"
#include "ZOREUdfExternalViewFuncSpecAdpt.h"
#include "ZORError.h"
#include "ZORFmCFSBehavior.h"
#include "ZORGeoFactory.h"
#include "ZORIBRepAccess.h"
#include "ZORIFmLocalModifierMngt.h"
#include "ZORIFunctionalBody.h"
#include "ZORIFunctionalPart.h"
#include "ZORIMove.h"
#include "ZORLastError.h"
#include "ZORMathTransformation.h"
#include "ZORMbiBooleanOperationType.h"
#include "ZORMfBRepServices.h"
#include "ZORNotification.h"
#include "ZORSpecNewEvents.h"
#include "ZORTrace.h"

namespace {

constexpr const char* Catalog = "AuthorsTests.feat";
constexpr BodyType OwnShape{"OwnShape", Catalog};
constexpr const char* Optional = "Engraved";  // an operand without element in the template of OwnShape

// The file for the template of OwnShape, which the tests write.
std::string TemplatePath() {
  // The folder is made at the first call and lives until the program ends, because it is static.
  // Later calls give the same path, so what a test writes here is what the template class below
  // hands out.
  static const ScratchFolder folder;
  return folder / "own-shape.xml";
}

}  // namespace

class ZORECFSInfosOwnShape : public ZORExtension<ZORECFSInfosOwnShape, TestShapeInfos> {
 public:
  // The extension classes in these tests share one pattern: Info names the interface that the
  // class implements and the types that it serves, and the macro behind the class registers it for
  // that interface.
  static constexpr ZORClassInfo Info{4, ZORICFSInfos::MetaObject, {"OwnShape_CFSInfos"}};

  using TestShapeInfos::GetCFSOperandsName;
  // Lets the base fill the list, then appends one more name: the dressed operand when asked for
  // dress-ups, the optional one in other contexts. The using declaration above is needed because
  // an override hides the base's overloads of the same name.
  HRESULT GetCFSOperandsName(int version, FM_CFSOperandsContext context,
                             ZORListValZORUnicodeString& operands) const override {
    const HRESULT code = TestShapeInfos::GetCFSOperandsName(version, context, operands);
    operands.Append(context == FM_CFSOperandsContext_Dressup ? operand::Dressed : Optional);
    return code;
  }

 protected:
  const char* GetCatalog() const override { return Catalog; }
};
ZOR_REGISTER_BOA(ZORICFSInfos, ZORECFSInfosOwnShape)

class ZORECFSTemplateOwnShape : public ZORExtension<ZORECFSTemplateOwnShape, ZORECFSTemplateAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORICFSTemplate::MetaObject, {"OwnShape"}};

  // Answers S_OK without looking whether the file exists. The test of missing things relies on
  // this: it removes the file, and the trace must then name this path.
  HRESULT GetTemplateFilePath(ZORUnicodeString& path) override {
    path = TemplatePath();
    return S_OK;
  }
};
ZOR_REGISTER_BOA(ZORICFSTemplate, ZORECFSTemplateOwnShape)

class ZORECFSInfosFollowingShape : public ZORExtension<ZORECFSInfosFollowingShape, TestShapeInfos> {
 public:
  static constexpr ZORClassInfo Info{4, ZORICFSInfos::MetaObject, {"FollowingShape_CFSInfos"}};

 protected:
  const char* GetCatalog() const override { return Catalog; }
};
ZOR_REGISTER_BOA(ZORICFSInfos, ZORECFSInfosFollowingShape)

class ZORECFSFollowingShape : public ZORExtension<ZORECFSFollowingShape, ZORECFSAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORICFS::MetaObject, {"FollowingShape"}};
  // The flags are bits, joined to the basic behaviour. Without the second flag, the test that
  // follows a wall through an import would no longer cover links that aren't optimised.
  unsigned int GetCFSBehavior() const override {
    return ZORFmCFSBehavior_Basic | ZORFmCFSBehavior_Contribution_No_OptimLinkToFRTC;
  }
};
ZOR_REGISTER_BOA(ZORICFS, ZORECFSFollowingShape)

class ZOREFmInitPicky : public ZORExtension<ZOREFmInitPicky, ZOREFmInitFuncSpecAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIFmInit::MetaObject, {"Picky"}};
  // A failure at this point must make the whole creation fail. The test with the type Picky then
  // expects a reason that tells the specification's name, and no feature left behind.
  HRESULT InitAfterInstanciate() override { return E_FAIL; }
};
ZOR_REGISTER_BOA(ZORIFmInit, ZOREFmInitPicky)

class ZOREUdfExternalViewBolt
    : public ZORExtension<ZOREUdfExternalViewBolt, ZOREUdfExternalViewFuncSpecAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIUdfExternalView::MetaObject, {"Bolt"}};
  // The list is input and output at once: it comes with what is selected, and what is appended
  // goes into the template, too. With the bolt alone, the size is 1 and nothing is added; with
  // board and bolt it is 2, and the nut joins them. The nut is appended before the call of the
  // base, so the base sees it as well.
  HRESULT AddNecessaryFeatures(ZORListValZORBaseUnknown_var*& features) override {
    if (features->Size() > 1) features->Append(Attribute(this, "Needs").GetFeature());
    return ZOREUdfExternalViewFuncSpecAdpt::AddNecessaryFeatures(features);
  }
};
ZOR_REGISTER_BOA(ZORIUdfExternalView, ZOREUdfExternalViewBolt)

class ZOREMoveHinge : public ZORExtension<ZOREMoveHinge, ZOREMoveFuncSpecAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIMove::MetaObject, {"Hinge"}};
  // Lists the components of the father without leaving out the hinge itself or other hinges. So
  // with two hinges under one father, the same features are named more than once, and the move has
  // to cope with that.
  ZORListValZORBaseUnknown_var GetMovable() override {
    ZORListValZORISpecObject_var beside;
    FatherOf(ZORISpecObject_var(this))->ListComponents(beside);
    ZORListValZORBaseUnknown_var movable;
    for (const ZORISpecObject_var& each : beside) movable.Append(each);
    return movable;
  }
};
ZOR_REGISTER_BOA(ZORIMove, ZOREMoveHinge)

class ZOREFmLocalModifierPatch : public ZORExtension<ZOREFmLocalModifierPatch, ZOREFmLocalModifierAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIFmLocalModifier::MetaObject, {"Patch"}};
  // Detach hands the key over to the caller, who has to release it. The answer is S_OK even though
  // the type has no such attribute, so it is up to the calling code to notice that and to refuse
  // the patch.
  HRESULT GetModifiedEFSListAttrKey(ZORISpecAttrAccess* access, ZORISpecAttrKey** key) const override {
    *key = KeyNamed(access, "Pieces").Detach();
    return S_OK;
  }
};
ZOR_REGISTER_BOA(ZORIFmLocalModifier, ZOREFmLocalModifierPatch)

class ZOREFunctionalSpecificationDescriptionWasher
    : public ZORExtension<ZOREFunctionalSpecificationDescriptionWasher,
                          ZOREFunctionalSpecificationDescriptionPrism> {
 public:
  // One class describes both types. They differ in what else they have: the rivet gets a class
  // that builds it, just below, while the washer has none, and two tests depend on that lack.
  static constexpr ZORClassInfo Info{
      4, ZORIFunctionalSpecificationDescription::MetaObject, {"Washer", "Rivet"}};
};
ZOR_REGISTER_BOA(ZORIFunctionalSpecificationDescription, ZOREFunctionalSpecificationDescriptionWasher)

class ZOREBuildRivet : public ZORExtension<ZOREBuildRivet, ZOREBuildPrism> {
 public:
  // Adds nothing to the prism's way of building; it exists so that the type Rivet has a class for
  // ZORIBuild. It has none for ZORIMove, which the test of failing moves needs.
  static constexpr ZORClassInfo Info{4, ZORIBuild::MetaObject, {"Rivet"}};
};
ZOR_REGISTER_BOA(ZORIBuild, ZOREBuildRivet)

class ZOREBuildSlot : public ZORExtension<ZOREBuildSlot, ZOREBuildModifierAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIBuild::MetaObject, {"Slot"}};

 protected:
  // Cuts the slot out of the body of one operand. Other operands, and an operand without a body,
  // are left as they are and count as success. So when a slot modifies a drilled hole along with a
  // board, the board is cut and the hole keeps its shape.
  HRESULT ModifyBody(const ZORUnicodeString& operand, ZORBaseUnknown* frtc, ZORTopData* data,
                     ZORMfStoreProcReportType& store, ZORBody_var& body) override {
    if (operand != operand::Added || !body) return S_OK;
    const double depth = ZORISpecAttrAccess_var(this)->GetDouble(Attribute(this, "Depth").key);
    ZORListValZORMathPoint bottom, top;
    // The slot is 50 long and 10 wide, from y = 20 to 30. Its top stays at z = 10 whatever the
    // height of the board, so with a depth of 5 it reaches from 5 to 10, and a board that is 9
    // high loses only 4. The first pair is written out because its type decides that of the braced
    // ones.
    for (const auto& [x, y] : {std::pair(0, 20), {50, 20}, {50, 30}, {0, 30}}) {
      bottom.Append(ZORMathPoint(x, y, 10 - depth));
      top.Append(ZORMathPoint(x, y, 10));
    }
    const ZORBody_var slot =
        MakePrism(bottom, top, ZORMfBRepServices::GetGeoFactory(ZORISpecObject_var(frtc)), data);
    // The body is both what is cut and where the result goes, so the caller finds the slotted body
    // in the same variable.
    return TrevalonBuildServices::CreateBooleanOperation(
        frtc, data, body, slot, ZORMbiBooleanOperationType_Remove, GetTopoOperatorMode(), store, body);
  }
};
ZOR_REGISTER_BOA(ZORIBuild, ZOREBuildSlot)

class ZOREFunctionalSpecificationDescriptionSlot
    : public ZORExtension<ZOREFunctionalSpecificationDescriptionSlot,
                          ZOREFunctionalSpecificationDescriptionModifier> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIFunctionalSpecificationDescription::MetaObject, {"Slot"}};
  // How often GetOperandsToConnect still answers before it fails; negative: it always answers.
  static inline int s_answers = -1;

  HRESULT GetOperandsToConnect(ZORListValZORUnicodeString& operands) override {
    // With a start of 1, the first call is answered and leaves 0; from then on, calls fail without
    // changing the number, until a test sets it again. A negative start moves away from 0 with
    // each call, so it doesn't run into the failure.
    if (!s_answers) return E_FAIL;
    --s_answers;
    return ZOREFunctionalSpecificationDescriptionModifier::GetOperandsToConnect(operands);
  }
};
ZOR_REGISTER_BOA(ZORIFunctionalSpecificationDescription, ZOREFunctionalSpecificationDescriptionSlot)

class ZOREFmFuncSpecWithInternalGeneratedSlot
    : public ZORExtension<ZOREFmFuncSpecWithInternalGeneratedSlot, ZOREFmFuncSpecWithInternalAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIFmFuncSpecWithInternal::MetaObject, {"GeneratedSlot"}};

  // Makes the attribute's name from the operand that the result belongs to: Added leads to
  // AddedGenerator, Removed to RemovedGenerator. AddSlot fills attributes with these names. The
  // caller owns the generator that Detach hands out. An empty attribute gives a null pointer and
  // E_FAIL.
  HRESULT GetInternalGeneratorFeature(ZORISpecObject* frtc, ZORISpecObject** generator) const override {
    ZORUnicodeString operand;
    TrevalonServices::GetOperandName(frtc, operand);
    *generator = Attribute(GetImpl(), operand + "Generator").GetFeature().Detach();
    return *generator ? S_OK : E_FAIL;
  }
  // Points to the attribute Context of the generator by handing out both access and key. The
  // caller needs the two together, and gets the code of the second one.
  HRESULT GetInternalGeneratorFeatureINContextAttribute(ZORISpecObject* generator,
                                                        ZORISpecAttrAccess** access,
                                                        ZORISpecAttrKey** key) const override {
    Attribute context(generator, "Context");
    HandOut(context.access, access);
    return HandOut(context.key, key);
  }
};
ZOR_REGISTER_BOA(ZORIFmFuncSpecWithInternal, ZOREFmFuncSpecWithInternalGeneratedSlot)

class ZOREBuildRabbet : public ZORExtension<ZOREBuildRabbet, ZOREBuildEdgeCutAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIBuild::MetaObject, {"RabbetElement"}};

 protected:
  // Draws the cut as a rectangle of width by twice the width plus the extra. With width 3 it is 6
  // x 3 = 18 without extra, and 8 x 3 = 24 with an extra of 2. The sides differ in length, so
  // confusing the two faces at the edge changes the solid.
  HRESULT GetProfile(const ZORISpecAttrAccess_var& input, std::vector<Corner>& profile) override {
    const double width = input->GetDouble(KeyNamed(input, "Width"));
    const double depth = 2 * width + input->GetDouble(KeyNamed(input, "Extra"));
    profile = {{0, 0}, {depth, 0}, {depth, width}, {0, width}};
    return S_OK;
  }
};
ZOR_REGISTER_BOA(ZORIBuild, ZOREBuildRabbet)

class ZOREFmInputHandleSingle : public ZORExtension<ZOREFmInputHandleSingle, ZOREFmInputHandleAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIFmInputHandle::MetaObject, {"SingleInput"}};

  // Exposes the width alone; the picked edge is told by the next method.
  HRESULT GetExposedAttrKeys(ZORListValZORISpecAttrKey_var& keys) const override {
    return AddSpecAttrKey(ZORISpecAttrAccess_var(GetImpl()), "Width", keys);
  }
  // Names the attribute Edge as the place of the picked edge. The test for dressups without a list
  // puts the edge there by hand, so this key is what leads to it.
  HRESULT GetBrepsAttrKeys(ZORListValZORBaseUnknown_var& features,
                           ZORListValZORISpecAttrKey_var& keys) const override {
    return AddSpecAttrKey(ZORISpecAttrAccess_var(GetImpl()), "Edge", keys, &features);
  }
};
ZOR_REGISTER_BOA(ZORIFmInputHandle, ZOREFmInputHandleSingle)

class ZOREBuildRidge : public ZORExtension<ZOREBuildRidge, ZOREBuildElementaryFuncSpecAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIBuild::MetaObject, {"RidgeElement"}};

  // Adds a fixed bar to the body that the dress-up works on: x from 20 to 30, y from 0 to 50, and
  // 5 high, standing on z = 20. It reads neither the edge nor the width of its input, so it fits
  // only a board whose top is at 20.
  HRESULT CreateFRTCBody(ZORBaseUnknown* frtc, const ZORMbiBuildType&, ZORTopData* data,
                         const ZORListValZORBaseUnknown_var& inputs,
                         const ZORListValZORBaseUnknown_var& bodies, ZORMfStoreProcReportType& store,
                         ZORBody_var& body) override {
    // Without a body to work on, nothing is made, and the code of the failure goes back unchanged.
    if (const HRESULT found = GetInputContextBody(inputs, bodies, body); Failed(found)) return found;
    ZORListValZORMathPoint bottom, top;
    for (const auto& [x, y] : {std::pair(20, 0), {30, 0}, {30, 50}, {20, 50}}) {
      bottom.Append(ZORMathPoint(x, y, 20));
      top.Append(ZORMathPoint(x, y, 25));
    }
    const ZORGeoFactory_var factory = ZORMfBRepServices::GetGeoFactory(ZORISpecObject_var(frtc));
    // The ridge is joined to the context body, and the sum takes the place of that body.
    return TrevalonBuildServices::CreateBooleanOperation(this, data, body,
                                                         MakePrism(bottom, top, factory, data),
                                                         ZORMbiBooleanOperationType_Add, 0, store, body);
  }
};
ZOR_REGISTER_BOA(ZORIBuild, ZOREBuildRidge)

namespace {

// Writes the file anew, in place of the former one. The stream is a temporary object that closes
// at the end of the statement, so the file is complete when the function returns. Tests that use
// OwnShape call this before they make a part, since they share the file, and one test deletes it.
void WriteTemplate(const std::string& operations, const char* moreElements = "") {
  std::ofstream(TemplatePath())
      << "<CFSTEMPLATE xmlns='urn:trevalon:cfs-template'><CFSPARAMETERS DESIGN_MODE='NeverHybrid'/>"
      << "<FUNCTIONALBODY TYPE='SOLID' CATALOG='TrevalonFeatures.feat' STARTUP='MainFunctionalSetSolid'/>"
      << "<CFES><CFE NAME='Added' TYPE='PrtCFE'/><CFE NAME='Removed' TYPE='PrtCFE'/>" << moreElements
      << "</CFES><NODES>" << operations << "</NODES></CFSTEMPLATE>";
}

constexpr const char* Subtraction =
    "<BOOLEANNODE NAME='Solid' TYPE='Remove' FIRST_OPERAND='Added' SECOND_OPERAND='Removed'/>";

// A wall, and a beam that goes through it: their volumes, and that of the piece that they have in common.
constexpr double Wall = 60 * 20 * 10, Common = 10 * 20 * 5, Beam = 10 * 30 * 5;
// The wall is 60 x 20 x 10 and holds 12000. The beam goes from y = -5 to 25, so it sticks out by 5
// at both sides: it holds 1500, of which 1000 lie in the wall. The beam belongs to the removed
// operand, so the usual result is 11000.
void AddWallAndBeam(DesignedPart& part, const ZORISpecObject_var& father = {}) {
  part.AddBlock("Wall", {60, 20, 10}, {0, 0, 0}, operand::Added, father);
  part.AddBlock("Beam", {10, 30, 5}, {20, -5, 0}, operand::Removed, father);
}

}  // namespace

// Each step puts an operation behind another one, or into a combining shape, as its first operation. An
// application needn't take the operation out of its old place before.
TEST(CombiningShapes, FollowTheOrderOfTheirOperations) {
  // The steps build on each other, and the last one leaves the operations in the order they had at
  // the start. That lets the second round, in which nothing is taken out beforehand, expect the
  // same volumes as the first.
  DesignedPart part;
  AddWallAndBeam(part);
  EXPECT_EQ(part.Update(), "");
  const ZORISpecObject_var other = part.AddBody(), shape(CombiningShapeOf(part.GetBody()));
  part.AddBlock("Hole", {10, 30, 5}, {40, -5, 0}, operand::Removed, other);
  ZORListValZORISpecObject_var operations, otherOperations;
  ASSERT_EQ(TrevalonServices::GetBooleanOperationList(shape, operations, TRUE), S_OK);
  ASSERT_EQ(TrevalonServices::GetBooleanOperationList(CombiningShapeOf(other), otherOperations, TRUE), S_OK);
  const ZORISpecObject_var addition = operations[1], removal = operations[2];
  // With a combining shape as the reference, the operation becomes the first one there. When the
  // removal comes first, there is nothing to cut yet, and the wall stays at 12000. With the
  // removal from the other body, two pieces of 1000 are missing, which leaves 10000; the last step
  // sends it back, for 11000.
  const struct {
    ZORISpecObject_var operation, reference;
    double volume;
  } steps[] = {{removal, addition, Wall - Common},
               {addition, shape, Wall - Common},
               {removal, shape, Wall},
               {removal, addition, Wall - Common},
               {otherOperations[2], addition, Wall - 2 * Common},
               {otherOperations[2], CombiningShapeOf(other), Wall - Common}};
  for (const bool isTakenOut : {true, false}) {
    SCOPED_TRACE(isTakenOut);
    for (const auto& [operation, reference, volume] : steps) {
      if (isTakenOut) TrevalonBasicServices::ExtractFromProceduralView(operation, FALSE);
      // The part is updated after each step, so a wrong order shows at once in the volume and
      // isn't covered by a later step.
      TrevalonBasicServices::InsertInProceduralView(operation, reference, FALSE, FALSE, TRUE,
                                                    ZORMbiPositionForInsertion_Default);
      EXPECT_EQ(part.Update(), "");
      EXPECT_NEAR(part.GetVolume(), volume, 1e-6);
    }
  }
}

TEST(OwnShapes, CombineTheirOperandsAsTheTemplateSays) {
  struct Case {
    const char* operations;
    double volume;
  };
  // In the third case, the wall and the beam meet in 1000. In the last one, the beam without the
  // wall leaves its two ends, 500 together, and these are added to the wall: 12000 + 1500 - 1000 =
  // 12500.
  const Case cases[] = {
      {Subtraction, Wall - Common},
      {"<BOOLEANNODE NAME='All' TYPE='Assemble' SECOND_OPERAND='Added'/>"
       "<BOOLEANNODE NAME='Solid' TYPE='Remove' FIRST_OPERAND='All' SECOND_OPERAND='Removed'/>",
       Wall - Common},
      {"<BOOLEANNODE NAME='Walls' TYPE='Add' SECOND_OPERAND='Added'/>"
       "<BOOLEANNODE NAME='Beams' TYPE='Add' SECOND_OPERAND='Removed'/>"
       "<BOOLEANNODE NAME='Solid' TYPE='Intersection' FIRST_OPERAND='Walls' SECOND_OPERAND='Beams'/>",
       Common},
      {"<BOOLEANNODE NAME='Ends' TYPE='Remove' FIRST_OPERAND='Removed' SECOND_OPERAND='Added'/>"
       "<BOOLEANNODE NAME='Solid' TYPE='Add' FIRST_OPERAND='Added' SECOND_OPERAND='Ends'/>",
       Wall + Beam - Common},
  };
  const ScratchFolder folder;
  const std::string path = folder / "own-shape.part";
  for (const Case& each : cases) {
    SCOPED_TRACE(each.operations);
    WriteTemplate(each.operations);
    {
      // The part lives in a block of its own, so it is gone before the saved file is opened again
      // below.
      DesignedPart part(OwnShape);
      AddWallAndBeam(part);
      EXPECT_EQ(part.Update(), "");
      EXPECT_NEAR(part.GetVolume(), each.volume, 1e-6);
      part.Save(path);
    }
    DesignedPart reopened(path);
    // Both heights are doubled, so that the wall, the beam and their common piece double, too.
    // Then the expected volume is twice the former one for any of these templates, without a
    // formula for each.
    DesignedPart::SetHeight(reopened.Find("Wall"), 20);
    DesignedPart::SetHeight(reopened.Find("Beam"), 10);
    EXPECT_EQ(reopened.Update(), "");
    EXPECT_NEAR(reopened.GetVolume(), 2 * each.volume, 1e-6);
  }
}

TEST(OwnShapes, AreEmptyWhereNothingIsLeftToIntersectWith) {
  WriteTemplate(
      "<BOOLEANNODE NAME='Rest' TYPE='Remove' FIRST_OPERAND='Removed' SECOND_OPERAND='Added'/>"
      "<BOOLEANNODE NAME='Solid' TYPE='Intersection' FIRST_OPERAND='Added' SECOND_OPERAND='Rest'/>");
  DesignedPart part(OwnShape);
  // Updates and measures in one go. The order matters: a volume that is read before the update
  // would still belong to the former state.
  const auto expect = [&](double volume) {
    EXPECT_EQ(part.Update(), "");
    EXPECT_NEAR(part.GetVolume(), volume, 1e-6);
  };
  part.AddBlock("Wall", {60, 20, 10}, {0, 0, 0});
  expect(Wall);  // without a beam, the wall stays whole
  // This beam lies wholly inside the wall, so the beam without the wall leaves nothing. An
  // intersection with nothing is empty, and the volume is 0. That differs from an operand that has
  // no features at all, as before the beam came and after it is switched off.
  const ZORISpecObject_var beam = part.AddBlock("Beam", {10, 10, 5}, {20, 5, 0}, operand::Removed);
  expect(0);
  DesignedPart::SetActive(beam, false);
  expect(Wall);
}

TEST(OwnShapes, AreImportedWithoutTheOptionalOperandsThatTheyLack) {
  // The class for the infos names the optional operand, but the template that is written here has
  // no element for it. An import that goes through the names of the operands must pass over this
  // one.
  WriteTemplate(Subtraction);
  DesignedPart source(OwnShape);
  const ZORISpecObject_var set = source.AddSet();
  AddWallAndBeam(source, set);
  EXPECT_EQ(source.Update(), "");
  // The import of the whole body and that of a set inside it have to give the same 11000, since
  // the set holds both the wall and the beam.
  for (const ZORISpecObject_var& taken : {source.GetBody(), set}) {
    SCOPED_TRACE(testing::PrintToString(taken));
    DesignedPart part(OwnShape);
    part.Import(taken);
    EXPECT_EQ(part.Update(), "");
    EXPECT_NEAR(part.GetVolume(), Wall - Common, 1e-6);
  }
}

// This type of combining shape forbids optimised links from contributions to the results that they bring.
TEST(OwnShapes, AreFollowedByImportsAlsoWithoutNeutralLinks) {
  constexpr BodyType FollowingShape{"FollowingShape", Catalog};
  DesignedPart source(FollowingShape), importing(FollowingShape);
  AddWallAndBeam(source);
  importing.Import(source.GetBody());
  // The wall is made with a height of 10, so the first round checks the fresh import and the
  // second one whether it follows. The beam stays 5 high, so only the wall grows: 11000 becomes
  // 24000 - 1000 = 23000.
  for (const double height : {10, 20}) {
    DesignedPart::SetHeight(source.Find("Wall"), height);
    // The source comes first, because the import can only take over what the source has already
    // built.
    for (DesignedPart* const part : {&source, &importing}) {
      EXPECT_EQ(part->Update(), "");
      EXPECT_NEAR(part->GetVolume(), 60 * 20 * height - Common, 1e-6);
    }
  }
}

TEST(OwnShapes, AreMadeWithoutTellingTheirCatalog) {
  WriteTemplate(Subtraction);
  DesignedPart part;
  ZORUnicodeString type = OwnShape.shape, made;
  ZORIFunctionalBody_var body;
  // The type is the only description that is passed; the other pointers are null. So the name of
  // the type must be enough to find where it is defined, and reading it back must give the same
  // name.
  ZORIFunctionalPart_var(part.GetPart())
      ->CreateFunctionalBody(nullptr, &body.Receive(), nullptr, nullptr, &type, nullptr, 0);
  TrevalonCFSServices::GetCFSType(body, made);
  EXPECT_EQ(made, type);
}

// Each step lacks something that it needs: a feature, a file, a class or an operation. The error or a trace
// tells what is missing.
TEST(Authors, ReadWhatIsMissing) {
  struct Case {
    std::function<void()> step;
    std::string told;
  };
  const Case cases[] = {
      {[] { DesignedPart().Find("Nobody")->GetName(); }, "ZORISpecObject"},
      {[] { DesignedPart().AddSpecification("Washer", "Missing.feat", "", operand::Added); },
       "Missing.feat is in no folder of ZORInstallPath"},
      {[] {
         // Whatever an earlier test wrote is deleted first, so the result doesn't depend on the
         // order of the tests.
         std::filesystem::remove(TemplatePath());
         DesignedPart(OwnShape).AddBlock("Wall", {60, 20, 10}, {0, 0, 0});
       },
       TemplatePath() + " is in no folder of ZORInstallPath"},
      {[] {
         DesignedPart part;
         part.AddSpecification("Washer", Catalog, "", operand::Added);
         // An update returns its errors as text. Throwing that text brings it to the same place as
         // errors that are raised, so the loop below can treat the cases alike.
         throw std::runtime_error(part.Update());
       },
       "\"Washer\" has no class for ZORIBuild"},
      {[] {
         // The template has an element for dress-ups, but no operation that names it as its
         // parent. The block alone doesn't need one; the chamfer does, which is why the error is
         // expected only from the second update.
         WriteTemplate(
             "<BOOLEANNODE NAME='All' TYPE='Add' SECOND_OPERAND='Added'/>"
             "<BOOLEANNODE NAME='Solid' TYPE='Add' SECOND_OPERAND='Dressed'/>",
             "<CFE NAME='Dressed' TYPE='DressupPrtCFE'/>");
         DesignedPart part(OwnShape);
         part.AddBlock("Wall", {60, 20, 10}, {0, 0, 0});
         // The chamfer is picked on the built solid, so the block has to be built before.
         part.Update();
         part.AddChamfer("Rim", part.Pick(1, {30, 0, 10}), 1);
         throw std::runtime_error(part.Update());
       },
       "in the template " + TemplatePath() + ", no operation has PARENT=\"Dressed\""},
  };
  for (const Case& each : cases) {
    std::string read;
    // Traces and raised errors are gathered in one string, because a case may tell its lack in
    // either way. The former receiver is kept, since it has to come back after the step.
    const ZORTraceReceiver former =
        ZORSetTraceReceiver([&](ZORTraceKind, const ZORUnicodeString& text) { read += text.GetText(); });
    try {
      each.step();
    } catch (const std::runtime_error& refusal) {
      read += refusal.what();
    } catch (ZORError* error) {
      read += error->GetNLSMessage().GetText();
      // The message is read before Flush, as the error isn't used any more afterwards.
      error->Flush();
    }
    // The receiver refers to a string of this round, so it must be replaced before the round ends.
    ZORSetTraceReceiver(former);
    EXPECT_NE(read.find(each.told), std::string::npos) << read;
  }
}

TEST(Authors, CanRefuseToMakeASpecification) {
  DesignedPart part;
  part.AddBlock("Plate", {60, 20, 10}, {0, 0, 0});
  // Counting before and after shows whether the refused specification left any feature in the
  // part, its inner ones included, even though nothing of it has a name to look for.
  const int before = CountFeaturesOf(part.GetPart());
  const std::string reason =
      ReasonOf([&] { part.AddSpecification("Picky", Catalog, "Pin", operand::Added); });
  EXPECT_NE(reason.find("Pin"), std::string::npos) << reason;
  EXPECT_EQ(CountFeaturesOf(part.GetPart()), before);
}

// The bolt brings the nut that it needs into a template only when something else is selected, too.
TEST(Authors, DecideWhatComesIntoATemplateByWhatElseWasSelected) {
  DesignedPart part;
  const ZORISpecObject_var board = part.AddBlock("Board", {50, 10, 10}, {0, 0, 0});
  // The three blocks lie above each other with gaps, at z = 0, 20 and 40. None of them overlaps
  // another, so the sum of the volumes tells exactly which of them came along.
  const ZORISpecObject_var nut = part.AddBlock("Nut", {20, 10, 10}, {0, 0, 20});
  const ZORISpecObject_var bolt = part.AddSpecification("Bolt", Catalog, "Bolt", operand::Added);
  DesignedPart::SetSize(bolt, {10, 10, 10});
  DesignedPart::SetCorner(bolt, {0, 0, 40});
  DesignedPart::SetNeeded(bolt, nut);
  for (const auto& [selection, volume] :
       {std::pair{std::vector{bolt}, 1000}, {std::vector{board, bolt}, 5000 + 2000 + 1000}}) {
    // Each template goes into a body of its own, so its volume isn't mixed with the originals or
    // with the former round.
    const ZORISpecObject_var other = part.AddBody();
    part.Instantiate(DesignedPart::MakeTemplate("Bolts", selection), other);
    EXPECT_EQ(part.Update(), "");
    EXPECT_NEAR(part.GetVolume(other), volume, 1e-6);
  }
}

// No class moves the rivet, so an instance that holds it stays in place.
TEST(Authors, FindAllInPlaceWhenAPieceOfItHasNoClassThatMovesIt) {
  DesignedPart part;
  const ZORISpecObject_var block = part.AddBlock("Block", {10, 10, 10}, {0, 0, 0});
  const ZORISpecObject_var rivet = part.AddSpecification("Rivet", Catalog, "Rivet", operand::Added);
  DesignedPart::SetSize(rivet, {10, 10, 10});
  DesignedPart::SetCorner(rivet, {0, 0, 0});
  const ZORISpecObject_var instance = part.Instantiate(DesignedPart::MakeTemplate("Both", {block, rivet}));
  // The instance has its own block and rivet. The original rivet stays in the same place, so
  // everything together still measures 10 x 10 x 10.
  DesignedPart::Remove(block);
  for (const ZORISpecObject_var& moved : {instance, rivet}) {
    SCOPED_TRACE(testing::PrintToString(moved));
    // The first nine numbers are the rotation, here none, and the last three the shift, here 100
    // upwards. If the block in the instance moved while the rivet stayed, the volume would be 2000
    // instead of 1000.
    const double up[] = {1, 0, 0, 0, 1, 0, 0, 0, 1, 0, 0, 100};
    EXPECT_EQ(ZORIMove_var(moved)->Move(ZORMathTransformation(up)), E_FAIL);
    const auto error = ZORLastError::Of(E_FAIL);
    ASSERT_TRUE(error);
    const std::string told = error->GetNLSMessage().GetText();
    EXPECT_NE(told.find("\"Rivet\" has no class for ZORIMove"), std::string::npos) << told;
    EXPECT_EQ(part.Update(), "");
    EXPECT_NEAR(part.GetVolume(), 1000, 1e-6);
  }
}

// Each hinge tells that all beside it moves along, so both hinges name the pin.
TEST(Authors, TellWhatMovesAlongAndEachMovesOnce) {
  DesignedPart part;
  const ZORISpecObject_var left = part.AddSpecification("Hinge", Catalog, "Left", operand::Added);
  part.AddSpecification("Hinge", Catalog, "Right", operand::Added);
  const ZORISpecObject_var pin = part.AddBlock("Pin", {10, 10, 10}, {0, 0, 0});
  double place[] = {1, 0, 0, 0, 1, 0, 0, 0, 1, 0, 0, 100};
  // Both hinges name the pin, but it may only move once. Its height tells that: 100 is right, and
  // 200 would mean that it was moved for each hinge.
  EXPECT_EQ(ZORIMove_var(left)->Move(ZORMathTransformation(place)), S_OK);
  // The array takes the pin's placement, which is again a shift of 100 upwards. It serves as the
  // step of the second move below, too.
  ReadPlacement(pin).GetCoefficients(place);
  EXPECT_EQ(place[11], 100);

  // In the middle of the next move, as soon as the pin moves, this listener moves the hinge back.
  struct Keeper : ZORBaseUnknown {
    void Hear(const char*, void*, ZORNotification*, void*, int) {
      const double back[] = {1, 0, 0, 0, 1, 0, 0, 0, 1, 0, 0, -100};
      // The hinge is taken out of the listener before it is moved. Moving back changes the pin and
      // so calls the listener again; by then the handle is empty, and the second call does
      // nothing.
      if (const ZORIMove_var moved(std::exchange(hinge, nullptr)); moved)
        moved->Move(ZORMathTransformation(back));
    }
    ZORISpecObject_var hinge;
  } keeper;
  keeper.hinge = left;
  // The listener is added after the first move, so it can't disturb that one.
  AddCallback(&keeper, pin, ZORSpecNewEvents::ModifyEvent, &Keeper::Hear, nullptr);
  EXPECT_EQ(ZORIMove_var(left)->Move(ZORMathTransformation(place)), S_OK);
  ReadPlacement(pin).GetCoefficients(place);
  // The pin goes from 100 to 200, and the listener takes 100 off again. The outer move mustn't
  // overwrite this with a placement that it worked out before.
  EXPECT_EQ(place[11], 100) << "the application has moved it back";
}

// The washer has the solid of another part's block, so nothing has to build it.
TEST(Authors, NeedNoClassThatBuildsWhatHasItsSolid) {
  DesignedPart part, scanned;
  part.AddBlock("Plate", {60, 50, 7}, {0, 0, 0});
  // The model stands on the plate, which is 7 high, so the solids touch without overlapping, and
  // the volumes add up to 21000 + 500.
  const ZORISpecObject_var model = scanned.AddBlock("Model", {5, 5, 20}, {0, 0, 7}),
                           scan = part.AddSpecification("Washer", Catalog, "", operand::Added);
  // The model's result needs its solid before another feature can be given the same one.
  EXPECT_EQ(scanned.Update(), "");
  const auto resultOf = [](const ZORISpecObject_var& specification) {
    return Attribute(specification, prism::Shape).GetFeature();
  };
  ASSERT_EQ(TrevalonGNServices::CreateScopeAndNodesFromGeom(resultOf(scan), resultOf(model), nullptr, 0),
            S_OK);
  EXPECT_EQ(part.Update(), "");
  EXPECT_TRUE(part.IsUpToDate());
  EXPECT_NEAR(part.GetVolume(), 60 * 50 * 7 + 5 * 5 * 20, 1e-6);
}

// The class of the patch names an attribute for the elementary specifications that the patch modifies. The
// patch is refused because its type has no attribute with this name.
TEST(Authors, HaveNothingModifiedByAModifierThatIsRefused) {
  DesignedPart part;
  const ZORISpecObject_var board = part.AddBlock("Board", {50, 50, 10}, {0, 0, 0}),
                           patch = part.AddSpecification("Patch", Catalog, "Patch", nullptr);
  ZORIFmLocalModifierMngt_var last;
  EXPECT_EQ(ZORIFmLocalModifier_var(patch)->AppendInLocalModifierChain(ZORIFmLocalModifierMngt_var(board),
                                                                       &last.Receive()),
            E_FAIL);
  // A refusal must leave no trace in the patch. A link that stayed behind would let a later update
  // treat the board as modified.
  EXPECT_FALSE(Attribute(patch, "GoxFeatureTarget").IsValued());
}

// The class of the slot only tells how it cuts. While the slot is off, what it modifies comes back by itself.
TEST(Authors, WriteOnlyTheShapeOfAModifier) {
  constexpr double Board = 50 * 50 * 10, Hole = 10 * 10 * 10;
  DesignedPart part(DressedBody), follower(DressedBody);
  const ZORISpecObject_var board = part.AddBlock("Board", {50, 50, 10}, {0, 0, 0}),
                           hole = part.AddBlock("Hole", {10, 10, 10}, {0, 0, 0}, operand::Drilled),
                           slot = part.AddSpecification("Slot", Catalog, "Slot", nullptr);
  // The slot takes the board and the hole, but its class leaves the drilled operand alone. So the
  // hole must come through the modifier unchanged, both in the part and in its import.
  for (const ZORISpecObject_var& each : {board, hole}) DesignedPart::Modify(each, slot);
  follower.Import(part.GetBody());
  const Attribute depth(slot, "Depth");
  // The hole ends at y = 10 and the slot starts at 20, so the two cuts don't overlap. At work, the
  // slot leaves 24000 - 500 x 2 = 23000 and then 22000; while it is off, 24000 come back.
  for (const double deep : {2, 4}) {
    EXPECT_EQ(depth.access->SetDouble(depth.key, deep), S_OK);
    for (const bool isAtWork : {true, false}) {
      DesignedPart::SetActive(slot, isAtWork);
      for (DesignedPart* const each : {&part, &follower}) {
        EXPECT_EQ(each->Update(), "");
        EXPECT_NEAR(each->GetVolume(), Board - Hole - (isAtWork ? 50 * 10 * deep : 0), 1e-6);
      }
    }
  }
}

void SetDepth(const ZORISpecObject_var& slot, double depth) {
  const Attribute attribute(slot, "Depth");
  EXPECT_EQ(attribute.access->SetDouble(attribute.key, depth), S_OK);
}

// Makes a slot at the given depth and lets it modify the feature. The depth and the generators are
// in place before the slot is linked to what it modifies. An empty father is passed on to
// AddSpecification as it is.
ZORISpecObject_var AddSlot(DesignedPart& part, double depth, const ZORISpecObject_var& modified,
                           const ZORISpecObject_var& father = {}, bool isGenerated = false) {
  const ZORISpecObject_var slot =
      part.AddSpecification(isGenerated ? "GeneratedSlot" : "Slot", Catalog, "Slot", nullptr, father);
  for (const char* const name : {"AddedGenerator", "RemovedGenerator"}) {
    const Attribute generator(slot, name);
    // Whether the type has such an attribute decides if a generator is made, not the flag. So one
    // loop serves both types of slots.
    if (generator)
      generator.access->SetSpecObject(generator.key, NewFeature(slot, Catalog, "SlotGenerator", ""));
  }
  SetDepth(slot, depth);
  DesignedPart::Modify(modified, slot);
  return slot;
}

// All slots lie in one place of the board, so its volume shows only the deepest of those that are on and not
// hidden. Some slots have generators.
class SlotWalk {
 public:
  // Odd seeds take a body with dress-ups and even ones the usual body, so both are covered by any
  // longer run of seeds.
  explicit SlotWalk(unsigned seed) : m_part(seed % 2 ? DressedBody : BodyType()) {}

  std::string Step(Dice& dice) {
    // Depths go from 1 to 9, so no slot cuts through the board, which is 10 high. Depth and father
    // are drawn before it is known whether the step needs them; this keeps the use of the dice
    // simple.
    const double depth = 1 + dice(9);
    const std::string made =
        " slot " + std::to_string(m_slots.size()) + ", " + std::to_string(depth) + " deep";
    const auto father = dice(2) ? m_part.GetBody() : m_set;
    if (m_slots.empty() || dice(4) == 0) {
      // The number runs to twice the count of slots, so a little less than half of the draws pick
      // a slot: with 3 slots, 3 of 7. The other draws, and slots that are off or hidden, lead to
      // the board.
      const auto on = static_cast<std::size_t>(dice(2 * m_slots.size() + 1));
      const bool isOnSlot = on < m_slots.size() && m_slots[on].IsAtWork();
      const auto& modified = isOnSlot ? m_slots[on].feature : m_board;
      // The reference may point into the vector. That holds, because the new slot is made before
      // the vector grows, and the reference isn't used afterwards.
      m_slots.push_back({AddSlot(m_part, depth, modified, father, dice(2)), depth});
      return "new" + made + (isOnSlot ? ", on " + std::to_string(on) : "");
    }
    const auto chosen = m_slots.begin() + dice(m_slots.size());
    // The number is written down now, since the iterator is no longer valid once a slot is added
    // or erased. It counts positions at this moment, so erasing a slot shifts the numbers in later
    // steps.
    const std::string number = std::to_string(chosen - m_slots.begin());
    const bool canMultiply = m_slots.size() < 9;
    switch (dice(7)) {
      case 0:
        // An empty answer tells that the step did nothing, and then it isn't listed in a failure.
        // The limit applies to copies and instances, not to new slots.
        if (!canMultiply || chosen->isInstance) return "";
        // The copy starts with the state of its original, on or off and hidden or not, and gets a
        // depth of its own right after. The iterator is read while the arguments are put together,
        // before the vector may move.
        m_slots.push_back(
            {m_part.Copy({chosen->feature}, father).at(0), depth, false, chosen->isOn, chosen->isHidden});
        SetDepth(m_slots.back().feature, depth);
        return "copy of " + number + made;
      case 1:
        if (!canMultiply || !chosen->IsAtWork() || chosen->isInstance) return "";
        // The template holds the slot alone, so the board is given as its input. The instance
        // keeps the depth of the slot, as that was part of the template.
        m_slots.push_back(
            {m_part.Instantiate(DesignedPart::MakeTemplate("Slots", {chosen->feature}), father, {m_board}),
             chosen->depth, true});
        return "instance of " + number;
      case 2:
        if (!chosen->IsAtWork()) return "";
        DesignedPart::Cut({chosen->feature});
        // Pasting makes a new feature, so the handle in the list has to be replaced; the other
        // expectations stay as they were.
        chosen->feature = m_part.Paste(father).at(0);
        return "cut and paste " + number;
      case 3:
        DesignedPart::Remove(chosen->feature);
        m_slots.erase(chosen);
        return "delete " + number;
      case 4: {
        // What isn't in the list gets hidden. The choice is drawn anew for each slot, so slots
        // that were hidden before may come back. The board always stays, as Check measures against
        // it.
        std::vector<ZORISpecObject_var> worked{m_board};
        for (Slot& slot : m_slots) {
          slot.isHidden = dice(3) == 0;
          if (!slot.isHidden) worked.push_back(slot.feature);
        }
        m_part.WorkOn(worked);
        return "hide some";
      }
      // Two of the seven numbers end here, so switching a slot is twice as likely as each of the
      // other changes.
      default:
        chosen->isOn = !chosen->isOn;
        DesignedPart::SetActive(chosen->feature, chosen->isOn);
        return (chosen->isOn ? "on: " : "off: ") + number;
    }
  }

  void Check() {
    const std::string trouble = m_part.Update();
    double deepest = 0;
    for (const Slot& slot : m_slots) {
      if (slot.IsAtWork()) deepest = std::max(deepest, slot.depth);
    }
    // Turns the missing volume into a depth: a slot of 50 x 10 takes 500 for each unit. With slots
    // of 3 and 7 at work, 21500 remain, and 3500 / 500 gives 7. With the deeper one hidden, 3 is
    // expected, and with none at work 0.
    const double lacking = (50 * 50 * 10 - m_part.GetVolume()) / (50 * 10);
    if (!trouble.empty() || std::abs(lacking - deepest) > 1e-6)
      throw std::runtime_error(trouble + " The slot is " + std::to_string(lacking) + " deep.");
  }

 private:
  // What the walk expects of a slot, kept beside the part and changed along with it. Check
  // compares the part with these values, so every step that changes a slot must bring them up to
  // date.
  struct Slot {
    ZORISpecObject_var feature;
    double depth;
    bool isInstance = false, isOn = true, isHidden = false;
    bool IsAtWork() const { return isOn && !isHidden; }
  };

  // The part must be declared first: members are made in the order of their declaration, and the
  // board and the set are added to it.
  DesignedPart m_part;
  const ZORISpecObject_var m_board = m_part.AddBlock("Board", {50, 50, 10}, {0, 0, 0}),
                           m_set = m_part.AddSet();
  std::vector<Slot> m_slots;
};

TEST(Authors, WriteModifiersThatAllWorkHoweverTheyCome) { TakeWalks<SlotWalk>(20, 15); }

// The slot gets a second board to cut while the first one is off or hidden.
TEST(Authors, WriteModifiersWithGeneratorsThatGoAcrossWhatIsOffOrHidden) {
  constexpr double Board = 50 * 50 * 10, Slot = 50 * 10 * 5;
  for (const bool isHidden : {false, true}) {
    SCOPED_TRACE(isHidden);
    DesignedPart part;
    const ZORISpecObject_var lower = part.AddBlock("Lower", {50, 50, 5}, {0, 0, 0}),
                             upper = part.AddBlock("Upper", {50, 50, 5}, {0, 0, 5}),
                             slot = AddSlot(part, 5, upper, {}, true);
    // The lower board is linked while the slot's first board is away. The slot lies between z = 5
    // and 10, above the lower board, so only 12500 of that board are seen and nothing is cut.
    isHidden ? part.WorkOn({lower, slot}) : DesignedPart::SetActive(upper, false);
    DesignedPart::Modify(lower, slot);
    EXPECT_EQ(part.Update(), "");
    EXPECT_NEAR(part.GetVolume(), Board / 2, 1e-6);
    // Once the upper board is back, the slot has to work on both boards. It cuts 2500 from the
    // upper one, and 22500 remain.
    isHidden ? part.WorkOn({}) : DesignedPart::SetActive(upper, true);
    EXPECT_EQ(part.Update(), "");
    EXPECT_NEAR(part.GetVolume(), Board - Slot, 1e-6);
  }
}

// An instance holds a cap that takes the place of the board, and a slot cuts this instance. While the
// instance is off or hidden, the board comes back, and the slot cuts the board. Imports of the body keep what
// its designer only hides.
TEST(Authors, WriteModifiersThatChangeWhatAnInstanceGivesBack) {
  constexpr double Square = 50 * 50, Width = 50 * 10;
  for (const bool isHidden : {false, true}) {
    DesignedPart part;
    const ZORISpecObject_var board = part.AddBlock("Board", {50, 50, 10}, {0, 0, 0}),
                             cap = part.AddModifier("Cap", {50, 50, 8}, {0, 0, 0});
    DesignedPart::Modify(board, cap);
    const ZORISpecObject_var instance = part.Instantiate(DesignedPart::MakeTemplate("Caps", {cap}));
    // Only the instance is to stand for the cap, so the original goes. The instance has its own
    // copy and keeps covering the board.
    DesignedPart::Remove(cap);
    const ZORISpecObject_var slot = AddSlot(part, 5, instance);
    DesignedPart follower;
    follower.Import(part.GetBody());
    // The cap is 8 high, and the slot reaches from 5 to 10, so it takes just 3 from the cap: 20000
    // - 1500 = 18500.
    constexpr double Capped = Square * 8 - Width * 3;
    const auto expect = [&](double volume) {
      for (DesignedPart* const each : {&part, &follower}) {
        EXPECT_EQ(each->Update(), "");
        // Switching off changes the body itself, so the import follows it. Hiding concerns only
        // the designer's view of the part, so the import stays at 18500 in that round, also after
        // the board's height has changed.
        EXPECT_NEAR(each->GetVolume(), isHidden && each == &follower ? Capped : volume, 1e-6) << isHidden;
      }
    };
    expect(Capped);
    isHidden ? part.WorkOn({board, slot}) : DesignedPart::SetActive(instance, false);
    // The board is 10 high, so the slot now cuts its full 5: 25000 - 2500 = 22500. At a height of
    // 9 it cuts 4, which gives 20500 and shows that the slot really works on the board.
    expect(Square * 10 - Width * 5);
    DesignedPart::SetHeight(board, 9);
    expect(Square * 9 - Width * 4);
  }
}

// The left board is cut by the deep slot first, and then by the flat slot, which lies in an instance. The
// flat slot also cuts the right board. When the deep slot gets the right board, too, the deep slot must come
// first there as well.
TEST(Authors, WriteModifiersThatGoBelowThoseOfAnInstance) {
  DesignedPart part;
  const ZORISpecObject_var left = part.AddBlock("Left", {20, 50, 10}, {0, 0, 0}),
                           right = part.AddBlock("Right", {20, 50, 10}, {30, 0, 0}),
                           deep = AddSlot(part, 8, left), flat = AddSlot(part, 2, left);
  DesignedPart::Modify(right, flat);
  part.Instantiate(DesignedPart::MakeTemplate("Slots", {flat}));
  DesignedPart::Remove(flat);
  EXPECT_EQ(part.Update(), "");
  // A slot takes 20 x 10 from each board for a unit of depth. Where both slots cut, only the
  // deeper one shows, so the left board lacks 1600 and the right one 400. With the deep slot on
  // the right board, too, both lack 1600.
  EXPECT_NEAR(part.GetVolume(), 20000 - 20 * 10 * (8 + 2), 1e-6);
  DesignedPart::Modify(right, deep);
  EXPECT_EQ(part.Update(), "");
  EXPECT_NEAR(part.GetVolume(), 20000 - 20 * 10 * (8 + 8), 1e-6);
}

// An update may ask the slot for its operands several times. Each round lets it answer once more before it
// fails, until the update succeeds. After each failure, the next update mends the part.
TEST(Authors, WriteModifiersThatCantTellTheirOperandsForNow) {
  // A reference to the number in the class, so what is set here takes effect in the calls that the
  // update makes.
  int& answers = ZOREFunctionalSpecificationDescriptionSlot::s_answers;
  bool fails = true;
  for (int given = 1; fails; ++given) {
    SCOPED_TRACE(given);
    DesignedPart part;
    const ZORISpecObject_var board = part.AddBlock("Board", {50, 50, 10}, {0, 0, 0});
    AddSlot(part, 5, board);
    EXPECT_EQ(part.Update(), "");
    // The changed height gives the update something to do; the part was up to date before, and
    // then the slot needn't be asked.
    DesignedPart::SetHeight(board, 9);
    answers = given;
    fails = !part.Update().empty();
    // The slot answers again before the part is mended. This also leaves the usual state for later
    // tests, since the number is shared by all slots.
    answers = -1;
    EXPECT_EQ(part.Update(), "");
    // Depth 5 reaches down to z = 5, so a board of 9 loses 4: 22500 - 2000 = 20500. A part that
    // kept something from the failed update would show a different volume.
    EXPECT_NEAR(part.GetVolume(), 50 * 50 * 9 - 50 * 10 * 4, 1e-6);
  }
}

// The upper modifier modifies both boards; on the left one, it comes after the lower modifier. When the lower
// modifier gets the right board, too, it goes below the upper one there, also when this happens while both
// boards are off.
TEST(Authors, WriteModifiersThatGoBelowThoseThatStandOnThem) {
  for (const auto& [isCap, isOff] : {std::pair(false, false), {false, true}, {true, false}, {true, true}}) {
    SCOPED_TRACE(testing::PrintToString(std::pair(isCap, isOff)));
    DesignedPart part;
    const ZORISpecObject_var left = part.AddBlock("Left", {20, 50, 10}, {0, 0, 0}),
                             right = part.AddBlock("Right", {20, 50, 10}, {30, 0, 0});
    // The boards are switched off before the modifiers come and switched on after the last link is
    // made, so with isOff the whole order is worked out while they are off.
    for (const ZORISpecObject_var& board : {left, right}) DesignedPart::SetActive(board, !isOff);
    const ZORISpecObject_var lower = AddSlot(part, 8, left),
                             upper = isCap ? part.AddModifier("Cap", {1, 1, 1}, {0, 0, 0})
                                           : AddSlot(part, 2, right);
    for (const ZORISpecObject_var& board : {left, right}) DesignedPart::Modify(board, upper);
    DesignedPart::Modify(right, lower);
    for (const ZORISpecObject_var& board : {left, right}) DesignedPart::SetActive(board, true);
    for (const bool isUpperOn : {true, false}) {
      DesignedPart::SetActive(upper, isUpperOn);
      EXPECT_EQ(part.Update(), "");
      // The cap replaces both boards, slots included, by a block of 1 x 1 x 1. The flat slot of 2
      // vanishes in the one of 8, so without the cap each board lacks 1600, whether the upper slot
      // is on or not.
      EXPECT_NEAR(part.GetVolume(), isCap && isUpperOn ? 1 : 20000 - 20 * 10 * (8 + 8), 1e-6) << isUpperOn;
    }
  }
}

// The cap takes the place of the slotted board. In the same way, the copy of the cap takes the place of the
// copied slot. So only the two caps are seen.
TEST(Authors, WriteModifiersThatAreCopiedWithWhatCoversThem) {
  DesignedPart part;
  const ZORISpecObject_var board = part.AddBlock("Board", {50, 50, 10}, {0, 0, 0}),
                           slot = AddSlot(part, 5, board),
                           cap = part.AddModifier("Cap", {10, 10, 10}, {0, 0, 0});
  DesignedPart::Modify(board, cap);
  // The copies come in the order of the originals, so the second one is the cap. It is moved aside
  // because two caps in one place would measure 1000, just like a single one.
  DesignedPart::SetCorner(part.Copy({slot, cap}, part.GetBody()).at(1), {20, 0, 0});
  EXPECT_EQ(part.Update(), "");
  EXPECT_NEAR(part.GetVolume(), 2000, 1e-6);
}

// A board with a chamfer lies in an import or in an instance. When a slot cuts the board, the chamfer stays.
TEST(Authors, WriteModifiersThatLeaveTheChamfersOfWhatTheyChange) {
  // The chamfer takes a triangle of 2 x 2 / 2 along 50, which is 100. It lies at y = 0 to 2, away
  // from the slot, so the two losses just add up.
  constexpr double Rimmed = 50 * 50 * 10 - 50 * 2, Slot = 50 * 10 * 5;
  DesignedPart source(DressedBody), importing(DressedBody);
  const ZORISpecObject_var board = source.AddBlock("Board", {50, 50, 10}, {0, 0, 0});
  EXPECT_EQ(source.Update(), "");
  const ZORISpecObject_var rim = source.AddChamfer("Rim", source.Pick(1, {25, 0, 10}), 2);
  EXPECT_EQ(source.Update(), "");
  const ZORISpecObject_var import = importing.Import(source.GetBody()),
                           instance = source.Instantiate(DesignedPart::MakeTemplate("Rimmed", {board, rim}));
  // The chamfer goes before the board that it depends on. After that, the source shows its
  // instance alone, and the solid must be the same as before.
  for (const ZORISpecObject_var& each : {rim, board}) DesignedPart::Remove(each);
  for (const auto& [part, slotted] : {std::pair(&importing, import), {&source, instance}}) {
    SCOPED_TRACE(testing::PrintToString(slotted));
    const ZORISpecObject_var slot = AddSlot(*part, 5, slotted);
    DesignedPart follower(DressedBody);
    follower.Import(part->GetBody());
    // The slot is switched on again at the end, so that coming back is checked as well as going
    // away.
    for (const bool isAtWork : {true, false, true}) {
      DesignedPart::SetActive(slot, isAtWork);
      for (DesignedPart* const each : {part, &follower}) {
        EXPECT_EQ(each->Update(), "");
        EXPECT_NEAR(each->GetVolume(), Rimmed - (isAtWork ? Slot : 0), 1e-6);
      }
    }
  }
}

// The second chamfer lies on an edge of the first one's slope, the third one where the cut of the second
// ends.
TEST(Authors, FindAllChamfersOfASlottedSetInItsImport) {
  DesignedPart part(DressedBody), importing(DressedBody);
  const ZORISpecObject_var set = part.AddSet();
  // The slot goes through the full height and takes half of the block, so y = 30 to 40 remains.
  // The first chamfer lies on the edge that the slot leaves there.
  AddSlot(part, 10, part.AddBlock("Block", {10, 20, 10}, {0, 20, 0}, operand::Added, set), set);
  for (const auto& [edge, width] :
       {std::pair(Triple{5, 30, 10}, 2), {{10, 31, 9}, 3}, {{10, 33.06, 8.94}, 1}}) {
    // Each chamfer is picked on an edge that the former one made, so the part is built before
    // every pick.
    EXPECT_EQ(part.Update(), "");
    // The import takes the set and not the body, so the chamfers must be moved into the set to
    // come along.
    DesignedPart::MoveInto(set, part.AddChamfer("Chamfer", part.Pick(1, edge), width));
  }
  importing.Import(set);
  for (DesignedPart* const each : {&part, &importing}) EXPECT_EQ(each->Update(), "");
  // A chamfer that couldn't be made in the import would be told here, so the equal volumes below
  // aren't the only sign.
  EXPECT_TRUE(importing.TakeFailures().empty());
  EXPECT_NEAR(importing.GetVolume(), part.GetVolume(), 1e-6);
}

constexpr DressupType Rabbet{Catalog, "RabbetSpecification", "RabbetInput", "RabbetElement"};

// Two rabbets run into each other where they meet. A chamfer leaves out the piece of its edge that a ridge
// covers.
TEST(Authors, NeedntMindOtherDressups) {
  // The ridge shares specification and input with the rabbet and differs in its element, which is
  // what decides how it is built.
  constexpr DressupType Ridge{Catalog, "RabbetSpecification", "RabbetInput", "RidgeElement"};
  constexpr double Board = 60 * 50 * 20;
  const Triple front{30, 0, 20}, left{0, 25, 20};
  for (const auto& [first, second] : {std::pair(front, left), {left, front}}) {
    SCOPED_TRACE(first.x);
    DesignedPart part(DressedBody), importing(DressedBody);
    part.AddBlock("Board", {60, 50, 20}, {0, 0, 0});
    EXPECT_EQ(part.Update(), "");
    part.AddChamfer("First", part.Pick(1, first), 3, Rabbet);
    EXPECT_EQ(part.Update(), "");
    part.AddChamfer("Second", part.Pick(1, second), 3, Rabbet);
    importing.Import(part.GetBody());
    for (DesignedPart* const each : {&part, &importing}) {
      EXPECT_EQ(each->Update(), "");
      // The rabbets take 18 along 60 and 50, which is 1980 together. The corner where they meet is
      // counted twice, so its 54 are added again: 60000 - 1980 + 54 = 58074, in both orders.
      EXPECT_NEAR(each->GetVolume(), Board - (60 + 50) * 3 * 6 + 6 * 3 * 3, 1e-6);
    }
  }
  DesignedPart ridged(DressedBody);
  ridged.AddBlock("Board", {60, 50, 20}, {0, 0, 0});
  EXPECT_EQ(ridged.Update(), "");
  ridged.AddChamfer("Ridge", ridged.Pick(1, left), 1, Ridge);
  EXPECT_EQ(ridged.Update(), "");
  ridged.AddChamfer("Chamfer", ridged.Pick(1, {10, 0, 20}), 2);
  EXPECT_EQ(ridged.Update(), "");
  // The ridge adds 2500 and covers 10 of the chamfer's edge. The chamfer takes 2 along the other
  // 50, on both sides of the ridge, although it was picked on one side: 62400.
  EXPECT_NEAR(ridged.GetVolume(), Board + 10 * 50 * 5 - (60 - 10) * 2, 1e-6);
}

// The rabbet's input keeps its edge in an attribute that holds a single feature, not in the list of edges.
TEST(Authors, NeedNoListForTheEdgeOfADressup) {
  constexpr DressupType Single{Catalog, "RabbetSpecification", "SingleInput", "RabbetElement"};
  DesignedPart source(DressedBody), importing(DressedBody), last(DressedBody);
  const ZORISpecObject_var board = source.AddBlock("Board", {60, 50, 20}, {0, 0, 0});
  EXPECT_EQ(source.Update(), "");
  const ZORISpecObject_var rabbet = source.AddChamfer("Rabbet", source.Pick(1, {30, 0, 20}), 3, Single);
  OwnedList<ZORListValZORBaseUnknown_var> inputs;
  ZORIFunctionalSpecification_var(rabbet)->GetListOfInputHandles(inputs.Receive());
  const Attribute list((*inputs)[1], "Edges"), single((*inputs)[1], "Edge");
  // The edge comes in the usual list, so the test moves it over by hand. The handle is read before
  // the entry is removed, and the list is empty afterwards.
  const ZORISpecObject_var edge = list.GetFeature();
  list.access->RemoveSpecObject(list.key, edge);
  single.access->SetSpecObject(single.key, edge);
  EXPECT_EQ(source.Update(), "");
  importing.Import(source.GetBody());
  last.Import(importing.GetBody());
  for (const double height : {20, 30}) {
    DesignedPart::SetHeight(board, height);
    for (DesignedPart* const each : {&source, &importing, &last}) {
      EXPECT_EQ(each->Update(), "");
      // The cut of 18 stays the same when the board grows, so 58920 becomes 60 x (1500 - 18) =
      // 88920. The last part imports from an import, so the edge must be found again twice, in the
      // order of the loop.
      EXPECT_NEAR(each->GetVolume(), 60 * (50 * height - 3 * 6), 1e-6);
    }
  }
}

// Two faces meet at the edge of a rabbet, and the rabbet cuts further into one of them. An import must not
// confuse these faces, even if the edge runs in the opposite direction in the import.
TEST(Authors, WriteOnlyHowADressupCutsAnEdge) {
  constexpr double Board = 60 * 50 * 20;
  // The volume can't tell into which of the two faces the rabbet cuts further, but the height of
  // the centre of gravity can. The pointer takes over the object with the properties and deletes
  // it.
  const auto heightOfMiddle = [](const DesignedPart& part) {
    return std::unique_ptr<ZORDynMassProperties3D>(ZORPGMDynCreateMassProperties3D(nullptr, part.GetSolid()))
        ->GetCenterOfGravity()
        .z;
  };
  const auto setExtra = [](const ZORISpecObject_var& rabbet, double extra) {
    OwnedList<ZORListValZORBaseUnknown_var> inputs;
    ZORIFunctionalSpecification_var(rabbet)->GetListOfInputHandles(inputs.Receive());
    const Attribute attribute((*inputs)[1], "Extra");
    attribute.access->SetDouble(attribute.key, extra);
  };
  for (const Triple& edge : {Triple{30, 0, 20}, {30, 50, 20}, {0, 25, 20}, {60, 25, 20}}) {
    SCOPED_TRACE(testing::Message() << edge.x << " " << edge.y);
    // One part gets the import alone. The other has a board of its own in the same place, so there
    // the rabbet must cut the joined solid; without the cut, it would keep the full 60000.
    DesignedPart source(DressedBody), alone(DressedBody), beside(DressedBody);
    for (DesignedPart* const each : {&source, &beside}) each->AddBlock("Board", {60, 50, 20}, {0, 0, 0});
    EXPECT_EQ(source.Update(), "");
    const ZORISpecObject_var rabbet = source.AddChamfer("Rabbet", source.Pick(1, edge), 3, Rabbet);
    for (const double extra : {0, 2}) {
      setExtra(rabbet, extra);
      EXPECT_EQ(source.Update(), "");
      // Edges that are picked at x = 30 run along the length of 60, the others along 50. For the
      // long ones, the cut is 60 x 18 = 1080, and 60 x 24 = 1440 with the extra of 2.
      const double length = edge.x == 30 ? 60 : 50;
      EXPECT_NEAR(source.GetVolume(), Board - length * 3 * (6 + extra), 1e-6);
      for (DesignedPart* const each : {&alone, &beside}) {
        // The import is made once, in the round without extra. In the next round it has to follow
        // the changed rabbet.
        if (extra == 0) each->Import(source.GetBody());
        EXPECT_EQ(each->Update(), "");
        EXPECT_NEAR(each->GetVolume(), source.GetVolume(), 1e-6);
        EXPECT_NEAR(heightOfMiddle(*each), heightOfMiddle(source), 1e-6);
      }
    }
  }
}
