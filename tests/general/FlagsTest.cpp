#include "TrevalonFlags.h"

#include <unistd.h>

#include <cstdio>
#include <cstdlib>
#include <map>
#include <string>

#include "TrevalonImportServices.h"

namespace {

using Variables = std::map<std::string, std::string>;

// A flag keeps what it read first, some while the library is loaded: each environment gets a process of its
// own, which begins with it.
class Flags : public testing::Test {
 protected:
  void SetUp() override { testing::FLAGS_gtest_death_test_style = "threadsafe"; }

  static void With(const Variables& variables, void (*expectations)()) {
    for (const auto& [name, value] : variables) setenv(name.c_str(), value.c_str(), 1);
    const auto run = [&] {
      expectations();
      std::fflush(stdout);
      _exit(HasFailure() ? 1 : 0);
    };
    EXPECT_EXIT(run(), testing::ExitedWithCode(0), "");
    for (const auto& [name, value] : variables) unsetenv(name.c_str());
  }
};

struct Version {
  bool forced;
  int number;
  bool operator==(const Version&) const = default;
};
Version Forced(ZORBoolean (*flag)(int&)) {
  int number = 99;
  const bool forced = flag(number);
  return {forced, number};
}

}  // namespace

TEST_F(Flags, HaveTheirDefaultsWhileNothingIsDefined) {
  With({}, [] {
    EXPECT_FALSE(TrevalonFlags::FM_CHECK_APPEND());
    EXPECT_TRUE(TrevalonFlags::FM_FUN_FILLET());
    EXPECT_TRUE(TrevalonFlags::FM_WITH_INTERNAL_CFE());
    EXPECT_TRUE(TrevalonFlags::FM_INSERTION_END());
    EXPECT_FALSE(TrevalonFlags::FM_NEW_INTIALFEATURE_MNGT());
    EXPECT_TRUE(TrevalonFlags::NEW_FUNC_TREE_CMD());
    EXPECT_EQ(Forced(TrevalonFlags::FORCE_BSF_CFS_VERSION), (Version{false, -1}));
  });
}

TEST_F(Flags, AreTurnedByAVariableWithAnyValue) {
  With({{"FM_CHECK_APPEND", ""}, {"FM_NO_FUN_FILLET", "0"}, {"FM_WITHOUT_INTERNAL_CFE", "no"}}, [] {
    EXPECT_TRUE(TrevalonFlags::FM_CHECK_APPEND());
    EXPECT_FALSE(TrevalonFlags::FM_FUN_FILLET());
    EXPECT_TRUE(TrevalonFlags::FM_WITHOUT_INTERNAL_CFE());
    EXPECT_FALSE(TrevalonFlags::FM_WITH_INTERNAL_CFE());
  });
}

TEST_F(Flags, WithTwoVariablesFollowTheStrongerOne) {
  With({{"FM_INSERTION_FIRST", ""}, {"FM_NEW_INTIALFEATURE_MNGT", ""}, {"OLD_FUNC_TREE", ""}}, [] {
    EXPECT_FALSE(TrevalonFlags::FM_INSERTION_END());
    EXPECT_TRUE(TrevalonFlags::FM_NEW_INTIALFEATURE_MNGT());
    EXPECT_FALSE(TrevalonFlags::NEW_FUNC_TREE_CMD());
  });
  With({{"FM_INSERTION_FIRST", ""},
        {"FM_INSERTION_END", ""},
        {"FM_OLD_INTIALFEATURE_MNGT", ""},
        {"FM_NEW_INTIALFEATURE_MNGT", ""},
        {"OLD_FUNC_TREE", ""},
        {"NEW_FUNC_TREE_CMD", ""}},
       [] {
         EXPECT_TRUE(TrevalonFlags::FM_INSERTION_END());
         EXPECT_FALSE(TrevalonFlags::FM_NEW_INTIALFEATURE_MNGT());
         EXPECT_TRUE(TrevalonFlags::NEW_FUNC_TREE_CMD());
         EXPECT_FALSE(TrevalonFlags::NEW_FUNC_TREE());
       });
}

TEST_F(Flags, OfDevelopmentAnswerOnlyThere) {
  const Variables switches{{"ShowCFS", ""}, {"XUM_KPZ_MODE", ""}, {"FORCE_BSF_CFS_VERSION", "12"}};
  With(switches, [] {
    EXPECT_FALSE(TrevalonFlags::SHOW_CFS());
    EXPECT_EQ(Forced(TrevalonFlags::FORCE_BSF_CFS_VERSION), (Version{false, -1}));
    setenv("ZORDevelopmentStage", "", 1);
    EXPECT_TRUE(TrevalonFlags::SHOW_CFS());
    EXPECT_EQ(Forced(TrevalonFlags::FORCE_BSF_CFS_VERSION), (Version{true, 12}));
  });
  With({{"ZORDevelopmentStage", ""}, {"XUM_KPZ_MODE", ""}, {"FORCE_BSF_CFS_VERSION", "abc"}}, [] {
    EXPECT_EQ(Forced(TrevalonFlags::FORCE_BSF_CFS_VERSION), (Version{true, 0}));
  });
  With({{"ZORDevelopmentStage", ""}, {"FORCE_BSF_CFS_VERSION", "12"}}, [] {
    EXPECT_EQ(Forced(TrevalonFlags::FORCE_BSF_CFS_VERSION), (Version{false, -1}));
  });
}

TEST_F(Flags, KeepTheirFirstAnswer) {
  With({}, [] {
    EXPECT_FALSE(TrevalonFlags::FM_IMPORT_WITHOUT_DRESSUP());
    setenv("FM_IMPORT_WITHOUT_DRESSUP", "", 1);
    EXPECT_FALSE(TrevalonFlags::FM_IMPORT_WITHOUT_DRESSUP());
    EXPECT_FALSE(TrevalonFlags::FM_IMPORT_WITH_DRESSUP());  // asked for the first time
  });
}

TEST_F(Flags, TheGenerationOfImportsIsSettledWhenTheLibraryIsLoaded) {
  With({}, [] {
    setenv("FM_OLD_IMPORT", "", 1);
    EXPECT_EQ(TrevalonImportServices::GetCurrentImportModifLevel(), 4);
  });
  With({{"FM_OLD_IMPORT", ""}}, [] { EXPECT_EQ(TrevalonImportServices::GetCurrentImportModifLevel(), 0); });
}
