// Applications carry over what they keep with the results of a source.
#include <gtest/gtest.h>

#include "DesignedPart.h"
#include "TrevalonDynamicFlagsServices.h"
#include "TrevalonErrorObjServices.h"
#include "ZOREFmImportTRMngtAdpt.h"
#include "ZORError.h"
#include "ZORExtension.h"
#include "ZORMathTransformation.h"

namespace {

using Calls = std::vector<std::string>;

// The tests don't hold the CarriesResults objects, so both sides meet in this global: a test sets
// `raises`, and the extension appends to `calls` and notes `height`. It outlives a test, which is
// why the fixture resets it.
struct {
  Calls calls;
  std::string raises;  // the call that raises an error
  double height = 0;   // how far up the last CreateTRData was told to place its data
} g_application;

class CarriesResults : public ZORExtension<CarriesResults, ZOREFmImportTRMngtAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      4, ZORIFmImportTRMngt::MetaObject, {"ImportFunctionalSpecification", "ElementaryImportFuncSpec"}};

  HRESULT CreateTRData(ZORISpecObject* source, ZORICFS* from, ZORICFS* to, ZORMathTransformation* place,
                       ZORBoolean activated) override {
    EXPECT_TRUE(from && to && activated);
    // The first nine coefficients are the matrix and the last three the translation, so index 11
    // is the way up. Without a `place` the zeros stay, and the height is 0.
    double coefficients[12] = {};
    if (place) place->GetCoefficients(coefficients);
    g_application.height = coefficients[11];
    return Answer("create " + source->GetDisplayName());
  }
  HRESULT SynchronizeTRData(ZORISpecObject* source, ZORICFS*, ZORICFS*, ZORMathTransformation*,
                            int) override {
    return Answer("synchronize " + source->GetDisplayName());
  }

 private:
  // Notes the call before it may raise, so a failed call is counted as well. The whole text is
  // compared: with "create Left" in `raises`, "create Right" still succeeds.
  HRESULT Answer(const ZORUnicodeString& call) {
    g_application.calls.emplace_back(call.GetText());
    if (g_application.raises != call.GetText()) return S_OK;
    ZORError::Throw(TrevalonErrorObjServices::NewError_Internal(__FILE__, __LINE__, "unwilling"), __FILE__,
                    __LINE__);
  }
};
ZOR_REGISTER_BOA(ZORIFmImportTRMngt, CarriesResults)

class CarriedResults : public testing::Test {
 protected:
  CarriedResults() {
    // The members below are already built when this body runs, so the update covers both blocks.
    g_application = {};
    TrevalonDynamicFlagsServices::SetImportWithTRPropagationForDebug(TRUE);
    EXPECT_EQ(m_part.Update(), "");
  }
  // The flag is global. Left on, it would bring these calls into tests that don't expect them.
  ~CarriedResults() override { TrevalonDynamicFlagsServices::SetImportWithTRPropagationForDebug(FALSE); }

  DesignedPart m_part;
  const ZORISpecObject_var m_second = m_part.AddBody();
  const ZORISpecObject_var m_set = m_part.AddSet();
  const ZORISpecObject_var m_left = m_part.AddBlock("Left", {10, 10, 10}, {0, 0, 0}, operand::Added, m_set);
  const ZORISpecObject_var m_right =
      m_part.AddBlock("Right", {10, 10, 10}, {20, 0, 0}, operand::Added, m_set);
  // The part chooses the name of the set, so the expected calls are put together from it.
  const std::string m_ofSet = m_set->GetDisplayName().GetText();
};

TEST_F(CarriedResults, ComePieceByPieceAndFollowAsAWhole) {
  ASSERT_TRUE(m_part.Import(m_set, m_second));
  EXPECT_EQ(g_application.calls, (Calls{"create " + m_ofSet, "create Left", "create Right"}));
  EXPECT_EQ(m_part.Update(), "");

  // Drops the create calls, so that the comparison sees just what the next update asks for.
  g_application.calls.clear();
  DesignedPart::SetHeight(m_left, 20);
  EXPECT_EQ(m_part.Update(), "");
  EXPECT_EQ(g_application.calls, Calls{"synchronize " + m_ofSet});
  // Left has 10 * 10 * 20 = 2000 now, and Right still has 1000.
  EXPECT_NEAR(m_part.GetVolume(m_second), 3000, 1e-6);
}

TEST_F(CarriedResults, ComeWithPastedImportsWhereTheseStand) {
  constexpr double up[] = {1, 0, 0, 0, 1, 0, 0, 0, 1, 0, 0, 10};
  ZORMathTransformation raised(up);
  const ZORISpecObject_var import = m_part.Import(m_left, m_second, true, {&raised});
  DesignedPart other;
  for (DesignedPart* part : {&m_part, &other}) {
    // Brings m_part up to date before the list is emptied, so that calls of this update aren't
    // taken for those of the copy. In the second round this includes the copy that the first round
    // pasted.
    EXPECT_EQ(m_part.Update(), "");
    g_application = {};
    part->Copy({import}, part->AddBody());
    EXPECT_EQ(g_application.calls, Calls{"create Left"});
    EXPECT_EQ(g_application.height, 10);
  }
}

TEST_F(CarriedResults, AreAskedForOnlyWhenTheyAreWanted) {
  TrevalonDynamicFlagsServices::SetImportWithTRPropagationForDebug(FALSE);
  ASSERT_TRUE(m_part.Import(m_set, m_second));
  EXPECT_EQ(g_application.calls, Calls{});
}

TEST_F(CarriedResults, OfOnePieceThatFailTellWhy) {
  g_application.raises = "create Left";
  EXPECT_THROW(m_part.Import(m_set, m_second), std::runtime_error);
  // The calls are for the set, Left and Right: the error of Left reaches the caller after Right
  // was asked, too.
  EXPECT_EQ(g_application.calls.size(), 3u) << "the others get theirs";
  EXPECT_EQ(m_part.Update(), "");
  EXPECT_EQ(m_part.GetVolume(m_second), 0);
}

}  // namespace
