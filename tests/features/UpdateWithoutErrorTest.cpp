// Updates that hand out their error instead of raising it, and the reasons why a feature isn't up to date.
#include "DesignedPart.h"
#include "Tree.h"
#include "ZORError.h"
#include "ZORMbiErrorServices.h"

namespace {

class UpdateWithoutError : public Tree {
 protected:
  static void Use(const ZORISpecObject_var& user, const char* name, const ZORISpecObject_var& input) {
    const ZORISpecAttrKey_var key = FeatureTest::Add(user, name, tk_specobject, sp_IN);
    ZORISpecAttrAccess_var(user)->SetSpecObject(key, input);
  }
  ZORISpecObject_var MakeUsing(const char* name, const ZORISpecObject_var& input) {
    const ZORISpecObject_var user = Make(name, nullptr);
    Use(user, "Input", input);
    return user;
  }
  static std::string Positions(const ZORRawCollint& positions) {
    std::string text;
    for (int i = 1; i <= positions.Size(); ++i) text += std::to_string(positions[i]) + " ";
    return text;
  }
};

TEST_F(UpdateWithoutError, GivesTheErrorToWhoeverAsksAndKeepsTheLastError) {
  const ZORISpecObject_var feature = Make("feature", nullptr);
  EXPECT_EQ(TrevalonBasicServices::UpdateWithoutError(feature, nullptr, TRUE), S_OK);
  Use(feature, "Cycle", MakeUsing("other", feature));

  ZORMbiErrorServices::CleanLastError(__FILE__, __LINE__);
  auto* const pending = new ZORError;
  pending->AddRef();
  ZORMbiErrorServices::ReturnError(__FILE__, __LINE__, pending);
  EXPECT_EQ(TrevalonBasicServices::UpdateWithoutError(feature, nullptr, FALSE), S_FALSE);
  ZORError* error = nullptr;
  EXPECT_EQ(TrevalonBasicServices::UpdateWithoutError(feature, &error, TRUE), E_FAIL);
  ASSERT_TRUE(error);
  error->Flush();
  ZORError* last = ZORMbiErrorServices::GetLastError(__FILE__, __LINE__);
  EXPECT_EQ(last, pending);
  ZORMbiErrorServices::ReleaseError(__FILE__, __LINE__, last);
  ZORMbiErrorServices::CleanLastError(__FILE__, __LINE__);
  pending->Flush();
}

// `features` lists the late features. For each of them, `parents` has the position of the feature that waits
// for it, 0 for the first. `origins` has the positions of the features where the change began.
TEST_F(UpdateWithoutError, ExplainsWhyAFeatureWaits) {
  const ZORISpecObject_var stable = Make("stable", nullptr);
  const ZORISpecObject_var changed = MakeUsing("changed", stable);
  const ZORISpecObject_var waiting = MakeUsing("waiting", changed);
  EXPECT_EQ(TrevalonBasicServices::UpdateWithoutError(waiting, nullptr, TRUE), S_OK);

  ZORListValZORBaseUnknown_var features;
  ZORListValZORUnicodeString names;
  ZORRawCollint parents;
  ZORRawCollint origins;
  const auto explain = [&] {
    return TrevalonBasicServices::WhyIsNotUpToDate(waiting, &features, &names, &parents, &origins, FALSE,
                                                   FALSE);
  };
  EXPECT_EQ(explain(), E_FAIL);
  EXPECT_EQ(features.Size(), 0);

  EXPECT_EQ(TrevalonBasicServices::SwapNotUpToDate(changed), S_OK);
  EXPECT_EQ(explain(), S_OK);
  EXPECT_EQ(Names(features), "waiting changed");
  EXPECT_EQ(names[1], "Input");
  EXPECT_EQ(Positions(parents), "0 1 ");
  EXPECT_EQ(Positions(origins), "2 ");
}

TEST_F(UpdateWithoutError, FindsTheCycleThatALinkWouldClose) {
  const ZORISpecObject_var first = Make("first", nullptr);
  const ZORISpecObject_var second = MakeUsing("second", first);
  const ZORISpecObject_var third = MakeUsing("third", second);

  ZORListValZORBaseUnknown_var visited;
  ZORListValZORBaseUnknown_var cycle;
  ZORBoolean noCycle = FALSE;
  EXPECT_EQ(TrevalonBasicServices::HasNoSpecCycle(third, first, visited, noCycle), S_OK);
  EXPECT_TRUE(noCycle);
  visited.RemoveAll();
  EXPECT_EQ(TrevalonBasicServices::HasNoSpecCycle(first, third, visited, noCycle, nullptr, &cycle), S_OK);
  EXPECT_FALSE(noCycle);
  EXPECT_EQ(Names(cycle), "first second");

  visited.RemoveAll();
  // A feature in `stops` counts like the target: `third` needs `second`, so the search finds a cycle.
  ZORListValZORBaseUnknown_var stops;
  stops.Append(second);
  EXPECT_EQ(TrevalonBasicServices::HasNoSpecCycle(Make("new", nullptr), third, visited, noCycle, &stops),
            S_OK);
  EXPECT_FALSE(noCycle);
}

TEST_F(UpdateWithoutError, LongChainsAreFollowedToTheirEnd) {
  constexpr int Length = 20000;
  const ZORISpecObject_var first = Make("first", nullptr);
  ZORISpecObject_var last = first;
  for (int i = 1; i < Length; ++i) {
    const ZORISpecObject_var next = FeatureTest::Make();
    Use(next, "Input", last);
    last = next;
  }
  ZORListValZORBaseUnknown_var features;
  ZORListValZORUnicodeString names;
  ZORRawCollint parents;
  ZORRawCollint origins;
  EXPECT_EQ(
      TrevalonBasicServices::WhyIsNotUpToDate(last, &features, &names, &parents, &origins, FALSE, FALSE),
      S_OK);
  EXPECT_EQ(features.Size(), Length);
  EXPECT_EQ(features[Length], first);
  EXPECT_EQ(parents[Length], Length - 1);
  EXPECT_EQ(Positions(origins), std::to_string(Length) + " ");

  ZORListValZORBaseUnknown_var visited;
  ZORListValZORBaseUnknown_var cycle;
  ZORBoolean noCycle = TRUE;
  EXPECT_EQ(TrevalonBasicServices::HasNoSpecCycle(first, last, visited, noCycle, nullptr, &cycle), S_OK);
  EXPECT_FALSE(noCycle);
  EXPECT_EQ(cycle.Size(), Length - 1);
}

TEST_F(UpdateWithoutError, OnlyFeaturesWithInputsCanBeMarkedLateAndNoBodies) {
  const ZORISpecObject_var plain = Make("plain", nullptr);
  ZORBoolean possible = TRUE;
  EXPECT_EQ(TrevalonBasicServices::IsPossibleToSwapNotUpToDate(plain, possible), S_OK);
  EXPECT_FALSE(possible);
  EXPECT_EQ(TrevalonBasicServices::IsPossibleToSwapNotUpToDate(MakeUsing("user", plain), possible), S_OK);
  EXPECT_TRUE(possible);
  const DesignedPart part;
  EXPECT_EQ(TrevalonBasicServices::IsPossibleToSwapNotUpToDate(part.GetBody(), possible), S_OK);
  EXPECT_FALSE(possible);
}

}  // namespace
