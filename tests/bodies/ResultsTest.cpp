// Results of functional bodies, and the tools that hold them.
#include "HostFrame.h"
#include "Structure.h"
#include "TrevalonFunctionalResultServices.h"
#include "ZORIFunctionalBody.h"
#include "ZORIMechanicalTool.h"

namespace {

// A functional body of the older form: its result is a feature of its own.
class OldBody : public Structure {
 protected:
  // The initializers of both members run before this body, so the features that are linked here
  // already exist. Without the link the old body would have no combining shape to get a result
  // from.
  OldBody() {
    EXPECT_EQ(TrevalonCFSInternalServices::LinkFuncBodyWithCFS(m_oldBody, ZORICFS_var(m_oldCFS)), S_OK);
  }
  // Adds a specification that contributes to the combining shape.
  void Contribute() {
    const ZORISpecObject_var specification = FeatureTest::Make("PrismSpecification", "Prisms.feat");
    Write(m_oldBody, "_FtrList", specification);
    const ZORISpecObject_var frtc = Hold(specification, "Shape", "FunctionalSolidToConnect");
    // The contribution points to the "Shape" of the specification, not to the specification
    // itself.
    Write(Make("contribution", AddElement(m_oldCFS), "ShapeContribution", Catalog),
          "_FunctionalSpecification", frtc);
  }
  HRESULT Create(ZORISpecObject_var& result) const {
    return TrevalonFunctionalResultServices::CreateOrRetrieveFunctionalResult(ZORICFS_var(m_oldCFS), nullptr,
                                                                              nullptr, &result.Receive());
  }
  const ZORISpecObject_var m_oldBody = Add("old body", "FunctionalBody", Catalog);
  const ZORISpecObject_var m_oldCFS = MakeShape();
};

TEST_F(Structure, AMainFunctionalSetIsTheResultOfWhatItHolds) {
  const ZORISpecObject_var specification = AddSpecification("rib", AddSet("set"));
  // A specification deep in a set, the combining shape and the body itself must lead to the same
  // answer.
  for (const ZORISpecObject_var& element : {specification, m_cfs, m_body}) {
    SCOPED_TRACE(testing::PrintToString(element));
    ZORISpecObject_var result;
    EXPECT_EQ(TrevalonFunctionalResultServices::GetFunctionalResult(element, &result.Receive(), ""), S_OK);
    EXPECT_EQ(result, m_body);
    ZORFmResultType type = ZORFmResultType_None;
    EXPECT_EQ(TrevalonFunctionalResultServices::GetResultType(element, type, ""), S_OK);
    EXPECT_EQ(type, ZORFmResultType_Solid);
  }
  const int before = CountFeatures();
  ZORISpecObject_var made;
  // The main set is its own result, so the call succeeds, hands out nothing and adds no feature.
  EXPECT_EQ(TrevalonFunctionalResultServices::CreateFunctionalResult(ZORICFS_var(m_cfs), nullptr, nullptr,
                                                                     &made.Receive()),
            S_OK);
  EXPECT_FALSE(made);
  EXPECT_EQ(CountFeatures(), before);
}

TEST_F(OldBody, GetsItsResultWithTheFirstContribution) {
  const int before = CountFeatures();
  ZORISpecObject_var result, again;
  // Without a contribution there is nothing to make a result of. The call fails, and the count
  // shows that it leaves no half-made feature behind.
  EXPECT_EQ(Create(result), E_FAIL);
  EXPECT_EQ(CountFeatures(), before);

  Contribute();
  ASSERT_EQ(Create(result), S_OK);
  ASSERT_TRUE(result);
  EXPECT_TRUE(ZORIMechanicalTool_var(FatherOf(result)));
  // The second call finds the result of the first one instead of making another.
  EXPECT_EQ(Create(again), S_OK);
  EXPECT_EQ(again, result);

  // A combining shape has one result only.
  const ZORISpecObject_var second = Make("second", FatherOf(result), "FunctionalSolid", Catalog);
  Write(second, "_CFS", m_oldCFS);
  // Two solids now name the same shape in "_CFS", so even the retrieval that worked a moment ago
  // must fail.
  EXPECT_EQ(InHostFrame([&] { return Create(again); }), E_FAIL);
}

}  // namespace
