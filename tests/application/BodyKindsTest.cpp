// Designers also work in functional bodies without result, and in surfacic ones.
#include "Ancestors.h"
#include "Bracket.h"
#include "CombiningShapes.h"
#include "LateTypes.h"
#include "PlaceInPart.h"
#include "PlainBody.h"
#include "TestShapeInfos.h"
#include "TrevalonFunctionalBodyServices.h"
#include "TrevalonFunctionalResultInternalServices.h"
#include "ZORECFSTemplateAdpt.h"
#include "ZOREFunctionalSpecificationDescriptionPrism.h"
#include "ZORExtension.h"

class ZOREFunctionalSpecificationDescriptionPlanPrism
    : public ZORExtension<ZOREFunctionalSpecificationDescriptionPlanPrism,
                          ZOREFunctionalSpecificationDescriptionPrism> {
 public:
  static constexpr ZORClassInfo Info{
      4, ZOREFunctionalSpecificationDescriptionPrism::MetaObject, {"PlanPrism"}};

  HRESULT GetDefaultCFS(ZORUnicodeString& catalog, ZORUnicodeString& type) override {
    catalog = "Plans.feat";
    type = "PlanPrtCFS";
    return S_OK;
  }
};
ZOR_REGISTER_BOA(ZORIFunctionalSpecificationDescription, ZOREFunctionalSpecificationDescriptionPlanPrism)

class ZORECFSInfosSheetPrtCFS : public ZORExtension<ZORECFSInfosSheetPrtCFS, TestShapeInfos> {
 public:
  static constexpr ZORClassInfo Info{4, ZORICFSInfos::MetaObject, {"SheetPrtCFS_CFSInfos"}};

 protected:
  const char* GetCatalog() const override { return "BodyKindsTests.feat"; }
};
ZOR_REGISTER_BOA(ZORICFSInfos, ZORECFSInfosSheetPrtCFS)

class ZORECFSTemplateSheetPrtCFS : public ZORExtension<ZORECFSTemplateSheetPrtCFS, ZORECFSTemplateAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORICFSTemplate::MetaObject, {"SheetPrtCFS"}};

  HRESULT GetTemplateFilePath(ZORUnicodeString& path) override {
    path = "SheetPrtCFS.xml";
    return S_OK;
  }
};
ZOR_REGISTER_BOA(ZORICFSTemplate, ZORECFSTemplateSheetPrtCFS)

namespace {

using Bodies = TrevalonFunctionalBodyServices;

class BodyKinds : public Bracket {
 protected:
  // Adds a functional body without result, which holds a block.
  ZORISpecObject_var AddPlan() {
    const ZORISpecObject_var plan = m_designed->AddBody({"PlanPrtCFS", "Plans.feat"});
    const ZORISpecObject_var zone =
        m_designed->AddSpecification("PlanPrism", "BodyKindsTests.feat", "Zone", operand::Added, plan);
    DesignedPart::SetSize(zone, {5, 5, 20});
    return plan;
  }
  // Adds an empty surfacic body.
  ZORISpecObject_var AddSheet() { return m_designed->AddBody({"SheetPrtCFS", "BodyKindsTests.feat"}); }

  static bool IsCurrent(const ZORISpecObject_var& body) { return Says(&Bodies::IsCurrentFuncBody, body); }
  // Checks that the body is the current one, into which copies without destination go.
  void ExpectWorkIn(const ZORISpecObject_var& body) {
    EXPECT_TRUE(IsCurrent(body));
    const auto copies = m_designed->Copy({m_pin});
    EXPECT_TRUE(copies.size() == 1 && BodyOf(copies[0]) == ZORIFunctionalBody_var(body));
  }
};

TEST_F(BodyKinds, OneWithoutResultIsWorkedOnAndMakesNone) {
  const ZORISpecObject_var plan = AddPlan();
  EXPECT_NEAR(UpdatedVolume(), 119000, 1e-6);
  m_designed->WorkOn({plan});
  EXPECT_NEAR(UpdatedVolume(), 119000, 1e-6);
  ZORISpecObject_var result;
  TrevalonFunctionalResultServices::GetFunctionalResult(CombiningShapeOf(plan), &result.Receive(), "");
  EXPECT_FALSE(result);
}

// In older parts, a body of a type without result may have a result all the same, though nothing can compute
// it. The next update of the body deletes this result.
TEST_F(BodyKinds, OneWithoutResultLosesTheOneThatOlderPartsHave) {
  const ZORISpecObject_var plan = AddPlan();
  EXPECT_EQ(Update(), "");
  const int before = CountFeatures();
  ZORISpecObject_var result;
  ASSERT_EQ(TrevalonFunctionalResultInternalServices::CreateFuncResult(CombiningShapeOf(plan),
                                                                       AddTool(ZORMbiToolType_GeometricalSet),
                                                                       nullptr, nullptr, &result.Receive()),
            S_OK);
  Reopen();
  EXPECT_NEAR(UpdatedVolume(), 119000, 1e-6);
  EXPECT_EQ(CountFeatures(), before);
}

// Two surfacic bodies lie in one tool, but at most one is current.
TEST_F(BodyKinds, SurfacicOnesAreToldApartInTheirTool) {
  const ZORISpecObject_var first = AddSheet(), second = AddSheet();
  EXPECT_EQ(FatherOf(first), FatherOf(second));
  ExpectWorkIn(second);
  for (const ZORISpecObject_var& body : {first, ZORISpecObject_var(m_body), second}) {
    SCOPED_TRACE(testing::PrintToString(body));
    EXPECT_EQ(Bodies::DefineCurrentFuncBody(ZORIFunctionalBody_var(body)), S_OK);
    ExpectWorkIn(body);
  }
  EXPECT_FALSE(IsCurrent(first));
  EXPECT_EQ(Update(), "");
}

// The copy of a surfacic body goes into the given geometrical set, or into the set that holds the given body.
// When nothing is given, the copy goes into the set of the current body. The test tries a set inside another
// set, and one beside the main set.
TEST_F(BodyKinds, SurfacicOnesAreCopiedIntoTheSetThatIsMeant) {
  constexpr ZORMbiToolType Set = ZORMbiToolType_GeometricalSet;
  const ZORISpecObject_var inner = AddTool(Set, AddTool(Set)), beside = AddTool(Set, FatherOf(m_body));
  for (const ZORISpecObject_var& set : {inner, beside}) {
    const ZORISpecObject_var body = m_designed->Copy({AddSheet()}, set).at(0);
    EXPECT_EQ(FatherOf(body), set);
    EXPECT_EQ(Bodies::DefineCurrentFuncBody(ZORIFunctionalBody_var(body)), S_OK);
    for (const ZORISpecObject_var& aimedAt : {ZORISpecObject_var(), body, set})
      EXPECT_EQ(FatherOf(m_designed->Copy({body}, aimedAt).at(0)), set);
  }
  // When a surfacic body is copied to a body that lies in no geometrical set, the copy goes into a
  // geometrical set directly in the part.
  for (const ZORISpecObject_var& aimedAt : {ZORISpecObject_var(m_body), AddPlan()}) {
    SCOPED_TRACE(testing::PrintToString(aimedAt));
    const ZORISpecObject_var set = FatherOf(m_designed->Copy({AddSheet()}, aimedAt).at(0));
    EXPECT_TRUE(Says(&TrevalonBasicServices::IsAGeometricalSet, set) && FatherOf(set) == m_part);
  }
  EXPECT_EQ(Update(), "");
}

// A body can't import itself, so the import goes into a new body. The combining shapes of both bodies have
// the same type, so that the new body can take the import.
TEST_F(BodyKinds, OneThatIsImportedIntoItselfGetsANewOneOfItsType) {
  for (const ZORISpecObject_var& body : {AddPlan(), AddPlainBody(*m_designed, DressedBody)}) {
    for (const ZORISpecObject_var& made :
         {m_designed->Import(body, body), m_designed->CopyAsResult({body}, body).at(0)}) {
      const ZORIFunctionalBody_var target = BodyOf(made);
      EXPECT_NE(target, ZORIFunctionalBody_var(body));
      EXPECT_EQ(LateTypeOf(CombiningShapeOf(target)), LateTypeOf(CombiningShapeOf(body)));
    }
  }
  EXPECT_EQ(Update(), "");
}

TEST_F(BodyKinds, AnEmptyOneTellsThatThereIsNothingToWorkOn) {
  m_designed->WorkOn({AddSheet()});
  EXPECT_EQ(TakeError(), "0079");
  EXPECT_NEAR(UpdatedVolume(), 119000, 1e-6);
}

}  // namespace
