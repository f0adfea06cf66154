/*
 * Checks the frame that every build of a feature runs in, with the build itself replaced by a
 * function that the test supplies. An extension on "Draft" features calls that function whenever
 * such a feature is updated, and the fixture turns the outcome into a text. The tests cover how
 * failures of different kinds end up as the update error of the feature, when the level of an
 * algorithm is recorded or raised, and which features a moved result makes out of date.
 */
#include <functional>
#include <stdexcept>

#include "Results.h"
#include "ZOREBuildMbiAdpt.h"
#include "ZORExtension.h"
#include "ZORGetUniqueIdentifier.h"
#include "ZORIMbiBasicServices.h"
#include "ZORMathTransformation.h"
#include "ZORMbiAttribute.h"
#include "ZORMbiErrorServices.h"
#include "ZORMfAlgoConfigServices.h"
#include "ZORMfBRepServices.h"
#include "ZORMfErrInternalError.h"
#include "ZORMfErrUpdate.h"
#include "ZORSoftwareConfiguration.h"
#include "ZORSoftwareModification.h"

// What the next build of a "Draft" does.
using Work = std::function<HRESULT(ZOREBuildMbiAdpt& build, ZORMfErrUpdate*& error)>;
// The extension is created by the framework, so the work can't be handed to it directly and is
// shared through this variable. It stays set after an update, though its captures may be gone by
// then; a "Draft" should therefore be updated only through BuildDriver::Update.
static Work s_work;

class BuildOfTest : public ZORExtension<BuildOfTest, ZOREBuildMbiAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORBaseUnknown::MetaObject, {"Draft"}};

  HRESULT InternalBuild(const ZORMbiBuildType&, ZORSoftwareConfiguration*, ZORMfErrUpdate*& error,
                        ZORListValZORBaseUnknown_var**) override {
    error = nullptr;
    return s_work(*this, error);
  }
};
// Makes the extension answer for ZORIBuild, the interface through which an update reaches a build.
ZOR_REGISTER_BOA(ZORIBuild, BuildOfTest)

namespace {

class BuildDriver : public testing::Test {
 protected:
  // Text of the error that the update raises.
  std::string Update(const Work& work) {
    s_work = work;
    // A feature that is up to date wouldn't be built again, and the work would never run.
    shape.feature->SetUpToDate(FALSE);
    try {
      shape.feature->Update(nullptr);
      return "";
    } catch (ZORError* error) {
      const std::string text = error->GetNLSMessage().GetText();
      // The error raised and the one kept at the feature are the same object. Text and comparison
      // both come before Flush, which gives up the reference to it.
      EXPECT_EQ(ZORMbiErrorServices::GetUpdateError(shape.feature), error);
      error->Flush();
      return text;
    }
  }
  // Answers -1 if the feature has no stored configuration, to tell "never recorded" from a real
  // level.
  short StoredLevel(const ZORSoftwareModification& modification) const {
    ZORSoftwareConfiguration_var stored;
    int toStore = 0, status = 0;
    ZORMfAlgoConfigServices::ReadConfigurationInfos(shape.feature, stored.Receive(), toStore, status);
    return stored ? stored->GetModificationLevel(modification) : short{-1};
  }

  Results part;
  Shape shape = part.Make("Draft");
};

TEST_F(BuildDriver, WhateverEndsABuildBecomesTheUpdateErrorOfTheFeature) {
  const auto contains = [](const std::string& text, const char* cause) {
    return text.find(cause) != std::string::npos;
  };
  EXPECT_TRUE(contains(Update([](auto&, auto&) -> HRESULT {
                         ZORError::Throw(new ZORMfErrInternalError("no profile"), __FILE__, __LINE__);
                       }),
                       "no profile"));
  // Exceptions of the standard library don't get past the update either; their text ends up in the
  // error.
  EXPECT_TRUE(
      contains(Update([](auto&, auto&) -> HRESULT { throw std::length_error("too long"); }), "too long"));
  EXPECT_TRUE(contains(Update([](auto&, auto&) {
                         return ZORMbiErrorServices::ReturnError(__FILE__, __LINE__,
                                                                 new ZORMfErrInternalError("last error"));
                       }),
                       "last error"));
  // A bare failure code names no cause, yet the update must raise an error with some text.
  EXPECT_NE(Update([](auto&, auto&) { return E_FAIL; }), "");

  // A build that answers success, but hands out an error, has failed, too.
  EXPECT_TRUE(contains(Update([](ZOREBuildMbiAdpt& build, ZORMfErrUpdate*& error) {
                         error = build.CreateBasicUpdateError(__FILE__, __LINE__, "one of two");
                         return S_OK;
                       }),
                       "one of two"));
  EXPECT_FALSE(shape.feature->IsUpToDate(nullptr));
  // S_FALSE counts as a success, and this build also clears the error that the failed one left at
  // the feature.
  EXPECT_EQ(Update([](auto&, auto&) { return S_FALSE; }), "");
  EXPECT_FALSE(ZORMbiErrorServices::HasUpdateError(shape.feature));
}

// `build` builds the feature, and answers which level of the algorithm was used. After some builds, the
// newest level rises from 1 to 2.
TEST_F(BuildDriver, AFeatureKeepsTheAlgorithmsOfItsFirstBuildUntilItIsUpgraded) {
  ZORSoftwareModification modification(GUID{7, 7}, 1);
  const auto build = [&](HRESULT code) {
    int level = 0;
    // The level is asked for before the code is returned, so even a build that fails tells which
    // level it used.
    Update([&](ZOREBuildMbiAdpt& steps, auto&) {
      steps.ManageModificationLevel(&modification, level);
      return code;
    });
    return level;
  };
  EXPECT_EQ(build(E_FAIL), 1);
  EXPECT_EQ(StoredLevel(modification), -1) << "a failed build records nothing";
  EXPECT_EQ(build(S_OK), 1);
  modification.SetCurrentLevel(2);
  // The level stored by the first good build wins over the newer one: 1 is used, although 2 is
  // current.
  EXPECT_EQ(build(S_OK), 1);

  ZORIMbiBasicServices_var services;
  ZORCreateZORIMbiBasicServices(services.Receive());
  // Opens the upgrade. It stays open over a failed build, so the next one tries the new level
  // again.
  services->BeforeUpgradeAlgorithmConfiguration(shape.feature, nullptr);
  EXPECT_EQ(build(E_FAIL), 2);
  EXPECT_EQ(StoredLevel(modification), 1) << "a failed upgrade changes nothing";
  // The first good build after that stores level 2 and closes the upgrade.
  EXPECT_EQ(build(S_OK), 2);
  EXPECT_EQ(StoredLevel(modification), 2);
  ZORBoolean isOpen = TRUE;
  services->IsStartedUpgradeAlgorithmConfiguration(shape.feature, isOpen, nullptr);
  EXPECT_FALSE(isOpen);
}

TEST_F(BuildDriver, AMovedResultMarksItsUsersOnly) {
  const Shape user = part.Make("ShapeFeature");
  user.Point(ZORMbiAttribute_ResultIN, shape);
  shape.Store(part.Block({1, 1, 1}));
  // Both are marked up to date by hand, so whatever is out of date afterwards was marked by the
  // move.
  shape.feature->SetUpToDate(TRUE);
  user.feature->SetUpToDate(TRUE);
  // Nine numbers for the axes, which stay as they are, then the shift: 5 along the third axis.
  const double move[12] = {1, 0, 0, 0, 1, 0, 0, 0, 1, 0, 0, 5};
  ZORMfBRepServices::InternalMoveGeomElem(shape.feature, ZORMathTransformation(move));
  EXPECT_TRUE(shape.feature->IsUpToDate(nullptr));
  EXPECT_FALSE(user.feature->IsUpToDate(nullptr));
}

}  // namespace
