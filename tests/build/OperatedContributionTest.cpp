// Contributions whose operator comes from another library. The operator of this test intersects the solid
// that was built so far with the shape of the specification.
#include <gtest/gtest.h>

#include "Chain.h"
#include "TrevalonBasicServices.h"
#include "TrevalonBuildServices.h"
#include "TrevalonGNServices.h"
#include "ZOREBuildOperatedQORGeomContributionAdpt.h"
#include "ZORExtension.h"

// Overrides one step of the adapter, the making of the resulting body, and leaves the rest of the
// build to it. The type name in Info has to match the one that the tests pass to Add, or their
// window would not get this operator.
class ZOREBuildTestOperated
    : public ZORExtension<ZOREBuildTestOperated, ZOREBuildOperatedQORGeomContributionAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIBuild::MetaObject, {"TestOperatedContribution"}};

  // The body that came in is read from the contribution's own input result and becomes the first
  // operand, the shape the second. The code of the boolean operation goes back unchanged, so the
  // caller sees a failure just as the service reports it.
  HRESULT CreateResultingBody(ZORTopData* data, const ZORListValZORBaseUnknown_var&,
                              const ZORListValZORBaseUnknown_var&, ZORBody* shape,
                              ZORMfStoreProcReportType& store, ZORBody_var& result) override {
    ZORISpecObject_var resultIn;
    TrevalonBasicServices::GetResultIn(this, &resultIn.Receive());
    ZORBody_var first;
    TrevalonGNServices::GetBody(resultIn, first);
    return TrevalonBuildServices::CreateBooleanOperation(this, data, first, ZORBody_var(shape),
                                                         ZORMbiBooleanOperationType_Intersection,
                                                         GetTopoOperatorMode(), store, result);
  }
};
ZOR_REGISTER_BOA(ZORIBuild, ZOREBuildTestOperated)

namespace {

TEST(OperatedContribution, WithoutAShapeItLetsTheChainGoOn) {
  Chain chain;
  const Block plate = chain.Add({100, 60, 10});
  const Block window = chain.Add({50, 50, 50}, {0, 0, 0}, "TestOperatedContribution");
  const Block boss = chain.Add({20, 20, 20}, {10, 10, 10});
  ASSERT_EQ(chain.Update(), "");
  // The window leaves 50 x 50 x 10 = 25000 of the plate, and the boss on top adds 20 x 20 x 20 =
  // 8000.
  EXPECT_NEAR(chain.GetVolume(), 33000, 1e-6);

  // S_FALSE stands for no shape and no error. The plate then passes uncut, which gives 60000 +
  // 8000.
  window.SetFault([](ZORBaseUnknown*, ZORTopData*, ZORBody_var&) { return S_FALSE; });
  ASSERT_EQ(chain.Update(), "");
  EXPECT_NEAR(chain.GetVolume(), 68000, 1e-6);
  window.Repair();
  window.Activate(false);
  ASSERT_EQ(chain.Update(), "");
  EXPECT_NEAR(chain.GetVolume(), 68000, 1e-6);

  // The window is still inactive here, so the boss is all that remains.
  plate.Activate(false);
  ASSERT_EQ(chain.Update(), "");
  EXPECT_NEAR(chain.GetVolume(), 8000, 1e-6) << "nothing came in, and nothing goes out";
}

TEST(OperatedContribution, AnEmptyResultTakesTheOldOneAway) {
  Chain chain;
  const Block plate = chain.Add({100, 60, 10});
  const Block window = chain.Add({50, 50, 50}, {50, 0, 0}, "TestOperatedContribution");
  ASSERT_EQ(chain.Update(), "");
  EXPECT_NEAR(chain.GetVolume(), 25000, 1e-6);
  // The plate now ends at x = 40 and the window starts at x = 50, so they share nothing and the
  // body of the last update has to go. At a length of 60 they overlap again by 10 x 50 x 10.
  plate.Resize({40, 60, 10});
  ASSERT_EQ(chain.Update(), "");
  EXPECT_FALSE(chain.GetBody());
  plate.Resize({60, 60, 10});
  ASSERT_EQ(chain.Update(), "");
  EXPECT_NEAR(chain.GetVolume(), 5000, 1e-6);
}

TEST(DressupContribution, ItShowsTheResultOfItsSpecification) {
  Chain chain;
  const Block dressed = chain.Add({100, 60, 10}, {0, 0, 0}, "DressupContribution");
  ASSERT_EQ(chain.Update(), "");
  EXPECT_NEAR(chain.GetVolume(), 60000, 1e-6);
  dressed.Activate(false);
  ASSERT_EQ(chain.Update(), "");
  EXPECT_FALSE(chain.GetBody());
}

}  // namespace
