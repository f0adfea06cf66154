/*
 * Checks what an update does when the body of a specification can't be made. Most tests set up a
 * small chain of blocks, plant a fault in one of them and update. They then compare the error told
 * on each block, and the volume of the whole, with what the last good build gave. After a repair
 * the chain must build again as if nothing had happened. Volumes are chosen so that an old solid,
 * a new one and one without the faulty block can't be confused. The last test calls the build
 * interface directly, without an update.
 */
#include <gtest/gtest.h>

#include <memory>

#include "Chain.h"
#include "KeyNamed.h"
#include "OwnedList.h"
#include "PrismShape.h"
#include "TrevalonGNServices.h"
#include "ZORGeoFactory.h"
#include "ZORIBuild.h"
#include "ZORMbiBuildBehavior.h"
#include "ZORMbiErrorServices.h"
#include "ZORMfBRepServices.h"
#include "ZORMfErrInternalError.h"
#include "ZORMfErrUpdate.h"
#include "ZORSoftwareConfiguration.h"

namespace {

// Shared by the faults that name a cause, so that a test can look for this text in the error told.
constexpr const char* Cause = "The profile is open.";

HRESULT IsNotBuiltYet(ZORBaseUnknown*, ZORTopData*, ZORBody_var&) { return E_NOTIMPL; }
HRESULT FailsSilently(ZORBaseUnknown*, ZORTopData*, ZORBody_var&) { return E_FAIL; }
// Records the error and answers its code, unlike the next two, which leave by an exception.
HRESULT TellsTheCause(ZORBaseUnknown*, ZORTopData*, ZORBody_var&) {
  return ZORMbiErrorServices::ReturnError(__FILE__, __LINE__, new ZORMfErrInternalError(Cause));
}
HRESULT RaisesAnError(ZORBaseUnknown*, ZORTopData*, ZORBody_var&) {
  ZORError::Throw(new ZORMfErrInternalError(Cause), __FILE__, __LINE__);
}
// Here the text is in the diagnostic of an update error, which can reach the feature without being
// wrapped in another one.
HRESULT RaisesAnUpdateError(ZORBaseUnknown*, ZORTopData*, ZORBody_var&) {
  auto* const error = new ZORMfErrUpdate;
  error->SetDiagnostic(Cause);
  ZORError::Throw(error, __FILE__, __LINE__);
}
// The three points, (0,0,0), (1,0,0) and (2,0,0), lie on one line, so they span no face. The
// failure thus arises inside the modeler and not in the code of the test. S_OK is answered on
// purpose, in case the modeler only returns.
HRESULT AsksTheModelerForNonsense(ZORBaseUnknown* frtc, ZORTopData* data, ZORBody_var& body) {
  ZORListValZORMathPoint points;
  for (int i = 0; i < 3; ++i) points.Append({1.0 * i, 0, 0});
  ZORRawCollint loops;
  for (const int number : {1, 3, 0, 1, 2}) loops.Append(number);
  ZORListValZORUnicodeString keys;
  keys.Append("line");
  body =
      ZORMfBRepServices::GetGeoFactory(ZORISpecObject_var(frtc))->CreatePolyhedron(data, points, loops, keys);
  return S_OK;
}
// Claims success but leaves `body` as it was.
HRESULT MakesNoBody(ZORBaseUnknown*, ZORTopData*, ZORBody_var&) { return S_OK; }
// Here there is a body, but no cell was ever put into it, so a check for null alone wouldn't
// notice.
HRESULT MakesAnEmptyBody(ZORBaseUnknown* frtc, ZORTopData*, ZORBody_var& body) {
  body = ZORMfBRepServices::GetGeoFactory(ZORISpecObject_var(frtc))->CreateBody(1, "Unknown", 0, 0);
  return S_OK;
}
// Unlike a success without a body, S_FALSE says that there is rightly nothing to make.
HRESULT HasNothingToMake(ZORBaseUnknown*, ZORTopData*, ZORBody_var&) { return S_FALSE; }

bool Contains(const std::string& text, const char* part) { return text.find(part) != std::string::npos; }

TEST(BuildErrors, AFailedBodyKeepsTheLastGoodSolidAndTellsTheCause) {
  struct Case {
    const char* name;
    testprism::MakeBody fault;
    const char* text;
    // Most faults strike while the body is made, so only the cases that differ name another place.
    testprism::Fault where = testprism::Fault_InBody;
  };
  const Case cases[] = {
      {"can't list its results", IsNotBuiltYet, "", testprism::Fault_InList},
      {"fails before the body", TellsTheCause, Cause, testprism::Fault_BeforeBody},
      {"fails silently", FailsSilently, "gives no valid shape"},
      {"tells the cause", TellsTheCause, Cause},
      {"raises an error", RaisesAnError, Cause},
      {"raises an update error", RaisesAnUpdateError, Cause},
      {"asks the modeler for nonsense", AsksTheModelerForNonsense, ""},
      {"makes no body", MakesNoBody, "gives no body"},
      {"makes an empty body", MakesAnEmptyBody, "gives an empty body"},
  };
  for (const Case& each : cases) {
    SCOPED_TRACE(each.name);
    Chain chain;
    const Block plate = chain.Add({100, 60, 10});
    // The boss stands on top of the plate without overlap: 100 x 60 x 10 and 20 x 20 x 20 give
    // 60000 + 8000 = 68000.
    const Block boss = chain.Add({20, 20, 20}, {10, 10, 10});
    ASSERT_EQ(chain.Update(), "");

    boss.SetFault(each.fault, each.where);
    EXPECT_NE(chain.Update(), "");
    // The solid from before the fault is kept whole, boss included.
    EXPECT_NEAR(chain.GetVolume(), 68000, 1e-6);
    EXPECT_NE(boss.GetError(), "");
    EXPECT_TRUE(Contains(boss.GetError(), each.text)) << boss.GetError();
    EXPECT_EQ(plate.GetError(), "");

    boss.Repair();
    // The boss is also made lower. The 64000 below can then only come from a new build, not from
    // the solid that was kept.
    boss.Resize({20, 20, 10});
    EXPECT_EQ(chain.Update(), "");
    EXPECT_EQ(boss.GetError(), "");
    EXPECT_NEAR(chain.GetVolume(), 64000, 1e-6);
  }
}

// The fault function isn't stored per block, so both blocks get the same one. It tells them apart
// by the result that is being built.
TEST(BuildErrors, EachSpecificationTellsItsOwnCause) {
  Chain chain;
  const Block plate = chain.Add({100, 60, 10});
  const Block boss = chain.Add({20, 20, 20}, {10, 10, 10});
  const auto fail = [&](ZORBaseUnknown* frtc, ZORTopData* data, ZORBody_var& body) {
    return plate.GetResult() == frtc ? TellsTheCause(frtc, data, body) : FailsSilently(frtc, data, body);
  };
  plate.SetFault(fail);
  boss.SetFault(fail);
  EXPECT_NE(chain.Update(), "");
  EXPECT_TRUE(Contains(plate.GetError(), Cause)) << plate.GetError();
  EXPECT_TRUE(Contains(boss.GetError(), "gives no valid shape")) << boss.GetError();
}

TEST(BuildErrors, AnEmptyResultIsNoError) {
  // Whatever the host may do to spare work, the result is the same.
  constexpr unsigned int sparingWork = ZORMbiBuildBehavior_BasicFastRun |
                                       ZORMbiBuildBehavior_ConditionalReport |
                                       ZORMbiBuildBehavior_GenericSmartifyAuthorized;
  for (const unsigned int behavior : {0u, sparingWork}) {
    SCOPED_TRACE(behavior);
    // The behavior is set outside the chain and outlives it, so it must be put back to 0 at the
    // end for the tests that follow.
    testprism::SetBehavior(behavior);
    Chain chain;
    const Block plate = chain.Add({100, 60, 10});
    const Block boss = chain.Add({20, 20, 20}, {10, 10, 10});
    ASSERT_EQ(chain.Update(), "");
    boss.SetFault(HasNothingToMake);
    EXPECT_EQ(chain.Update(), "");
    EXPECT_EQ(boss.GetError(), "");
    // The boss drops out and only the plate is left. With an error, the old 68000 would have been
    // kept instead.
    EXPECT_NEAR(chain.GetVolume(), 60000, 1e-6);
  }
  testprism::SetBehavior(0);
}

// A block specification with a second result, which is built after the first one.
class TwoResults : public testing::Test {
 protected:
  // The block is already made when this runs, as it is a member. Only its second shape has to be
  // added.
  void SetUp() override {
    m_second = m_chain.Make("FunctionalSolidToConnect", "TrevalonFeatures.feat");
    const ZORISpecAttrAccess_var access(m_block.GetSpecification());
    access->SetSpecObject(KeyNamed(access, testprism::SecondShape), m_second);
  }
  bool HasBody(const ZORISpecObject_var& result) const {
    ZORBoolean has = FALSE;
    return Succeeded(TrevalonGNServices::HasAScope(result, has)) && has;
  }

  Chain m_chain;
  // Needs m_chain, which must therefore be declared before it.
  const Block m_block = m_chain.Add({100, 60, 10});
  ZORISpecObject_var m_second;
};

TEST_F(TwoResults, AFailureAtFirstEndsTheBuild) {
  int calls = 0;
  m_block.SetFault([&](ZORBaseUnknown*, ZORTopData*, ZORBody_var&) {
    ++calls;
    return E_FAIL;
  });
  EXPECT_NE(m_chain.Update(), "");
  // The function is called once per result. A single call shows that the second result isn't tried
  // after the first one has failed.
  EXPECT_EQ(calls, 1);
}

// The first result of the block gets its new height, then the second one fails. The solid of the chain stays
// as it was, though the boss has grown, too.
TEST_F(TwoResults, AFailureAfterASuccessKeepsTheLastGoodSolid) {
  const Block boss = m_chain.Add({20, 20, 20}, {10, 10, 10});
  ASSERT_EQ(m_chain.Update(), "");
  boss.Resize({20, 20, 30});
  m_block.Resize({100, 60, 20});
  m_block.SetFault([&](ZORBaseUnknown* frtc, ZORTopData* data, ZORBody_var& body) {
    // The fault function is called for both results, and `frtc` says which one is meant. The first
    // gets a real prism with the new height.
    if (m_second == frtc) return TellsTheCause(frtc, data, body);
    body = MakePrism(m_block.GetSpecification(), ZORMfBRepServices::GetGeoFactory(ZORISpecObject_var(frtc)),
                     data);
    return S_OK;
  });
  // The second update must fail just like the first: the result that was built well must not make
  // the block pass as done.
  for (int update = 0; update < 2; ++update) {
    EXPECT_TRUE(Contains(m_chain.Update(), Cause));
    EXPECT_TRUE(Contains(m_block.GetError(), Cause));
    EXPECT_NEAR(m_chain.GetVolume(), 68000, 1e-6);
  }
  m_block.Repair();
  EXPECT_EQ(m_chain.Update(), "");
  EXPECT_EQ(m_block.GetError(), "");
  // The plate now fills the heights 0 to 20 and the boss 10 to 40, so 20 of the boss stand out:
  // 120000 + 400 x 20 = 128000.
  EXPECT_NEAR(m_chain.GetVolume(), 128000, 1e-6);
  EXPECT_TRUE(HasBody(m_second));
}

TEST(BuildErrors, AResultThatCannotCarryABodyIsToldOnTheSpecification) {
  Chain chain;
  const Block plate = chain.Add({100, 60, 10});
  const ZORISpecAttrAccess_var access(plate.GetSpecification());
  // Puts a feature that can't hold a body in place of the shape. The contribution is linked to
  // this attribute, so it sees the exchange, too.
  access->SetSpecObject(KeyNamed(access, prism::Shape), chain.Make("MfInput", "MechMod.feat"));
  EXPECT_NE(chain.Update(), "");
  EXPECT_NE(plate.GetError(), "");
  // The first shape was only unlinked and still exists, so putting it back is enough to repair the
  // block.
  access->SetSpecObject(KeyNamed(access, prism::Shape), plate.GetResult());
  EXPECT_EQ(chain.Update(), "");
  EXPECT_NEAR(chain.GetVolume(), 60000, 1e-6);
}

// The chain is never updated here, as that would store a body and spoil the check for the missing
// scope below.
TEST(BuildTypes, OnlyTheStandardBuildStoresABody) {
  Chain chain;
  const Block plate = chain.Add({100, 60, 10});
  const ZORIBuild_var build(plate.GetSpecification());
  const auto configuration = ZORHandle<ZORSoftwareConfiguration>::Adopt(new ZORSoftwareConfiguration);
  struct Case {
    ZORMbiBuildType type;
    HRESULT code;
    const char* text;
    int bodies;
  };
  // The specific build hands its one body to the caller, but the feature stays without it. The
  // inactive one succeeds with nothing to show.
  const Case cases[] = {
      {ZORMbiBuildType_Invalid, E_FAIL, "Bad Build type management", 0},
      {ZORMbiBuildType_Light, E_FAIL, "Light Build not yet implemented", 0},
      {ZORMbiBuildType_Specific, S_OK, "", 1},
      {ZORMbiBuildType_Inactive, S_OK, "", 0},
  };
  for (const Case& each : cases) {
    SCOPED_TRACE(each.type);
    ZORMfErrUpdate* error = nullptr;
    // The build allocates the list, and the wrapper frees it at the end of each turn.
    OwnedList<ZORListValZORBaseUnknown_var> bodies;
    EXPECT_EQ(build->InternalBuild(each.type, configuration, error, &bodies.Receive()), each.code);
    EXPECT_EQ(bodies.Size(), each.bodies);
    // An error object is handed out exactly when the build fails, and the caller then has to
    // release it.
    EXPECT_EQ(error != nullptr, each.code == E_FAIL);
    if (error) {
      EXPECT_TRUE(Contains(error->GetDiagnostic().GetText(), each.text));
      error->Flush();
    }
    ZORBoolean hasScope = TRUE;
    TrevalonGNServices::HasAScope(plate.GetResult(), hasScope);
    EXPECT_FALSE(hasScope);
  }
  ZORMfErrUpdate* error = nullptr;
  // The standard build can't do without a configuration and refuses a null one.
  EXPECT_EQ(build->InternalBuild(ZORMbiBuildType_Standard, nullptr, error, nullptr), E_INVALIDARG);
}

}  // namespace
