/*
 * These tests check how environment variables turn the flags of TrevalonFlags, and the import
 * level that follows from one of them. A flag keeps its first answer, so each set of variables
 * gets its own InOwnProcess call, and calls to setenv inside a body probe what a later change
 * still does. Flags that take a number are read through Forced, which joins the yes or no and the
 * number into one Version to compare.
 */
#include "TrevalonFlags.h"

#include "OwnProcess.h"
#include "TrevalonImportServices.h"

namespace {

struct Version {
  bool forced;
  int number;
  bool operator==(const Version&) const = default;
};
// The number starts at 99, so a flag that left it untouched could not pass for one that writes -1
// or 0.
Version Forced(ZORBoolean (*flag)(int&)) {
  int number = 99;
  const bool forced = flag(number);
  return {forced, number};
}

}  // namespace

TEST(Flags, HaveTheirDefaultsWhileNothingIsDefined) {
  InOwnProcess({}, [] {
    EXPECT_FALSE(TrevalonFlags::FM_CHECK_APPEND());
    EXPECT_TRUE(TrevalonFlags::FM_FUN_FILLET());
    EXPECT_TRUE(TrevalonFlags::FM_WITH_INTERNAL_CFE());
    EXPECT_TRUE(TrevalonFlags::FM_INSERTION_END());
    EXPECT_FALSE(TrevalonFlags::FM_NEW_INTIALFEATURE_MNGT());
    EXPECT_TRUE(TrevalonFlags::NEW_FUNC_TREE_CMD());
    EXPECT_EQ(Forced(TrevalonFlags::FORCE_BSF_CFS_VERSION), (Version{false, -1}));
  });
}

TEST(Flags, AreTurnedByAVariableWithAnyValue) {
  // Being defined is what counts: an empty text, "0" and "no" work alike.
  InOwnProcess({{"FM_CHECK_APPEND", ""}, {"FM_NO_FUN_FILLET", "0"}, {"FM_WITHOUT_INTERNAL_CFE", "no"}}, [] {
    EXPECT_TRUE(TrevalonFlags::FM_CHECK_APPEND());
    EXPECT_FALSE(TrevalonFlags::FM_FUN_FILLET());
    EXPECT_TRUE(TrevalonFlags::FM_WITHOUT_INTERNAL_CFE());
    EXPECT_FALSE(TrevalonFlags::FM_WITH_INTERNAL_CFE());
  });
}

TEST(Flags, WithTwoVariablesFollowTheStrongerOne) {
  InOwnProcess({{"FM_INSERTION_FIRST", ""}, {"FM_NEW_INTIALFEATURE_MNGT", ""}, {"OLD_FUNC_TREE", ""}}, [] {
    EXPECT_FALSE(TrevalonFlags::FM_INSERTION_END());
    EXPECT_TRUE(TrevalonFlags::FM_NEW_INTIALFEATURE_MNGT());
    EXPECT_FALSE(TrevalonFlags::NEW_FUNC_TREE_CMD());
  });
  // With both variables of a pair defined, FM_INSERTION_END beats FM_INSERTION_FIRST, the old
  // initial feature management beats the new one, and NEW_FUNC_TREE_CMD beats OLD_FUNC_TREE.
  InOwnProcess({{"FM_INSERTION_FIRST", ""},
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

TEST(Flags, OfDevelopmentAnswerOnlyThere) {
  const Variables switches{{"ShowCFS", ""}, {"XUM_KPZ_MODE", ""}, {"FORCE_BSF_CFS_VERSION", "12"}};
  InOwnProcess(switches, [] {
    EXPECT_FALSE(TrevalonFlags::SHOW_CFS());
    EXPECT_EQ(Forced(TrevalonFlags::FORCE_BSF_CFS_VERSION), (Version{false, -1}));
    // SHOW_CFS has already said no, yet it must say yes now: a refusal given outside development
    // is not kept as the first answer.
    setenv("ZORDevelopmentStage", "", 1);
    EXPECT_TRUE(TrevalonFlags::SHOW_CFS());
    EXPECT_EQ(Forced(TrevalonFlags::FORCE_BSF_CFS_VERSION), (Version{true, 12}));
  });
  // A text without digits still forces a version, and its number is 0.
  InOwnProcess({{"ZORDevelopmentStage", ""}, {"XUM_KPZ_MODE", ""}, {"FORCE_BSF_CFS_VERSION", "abc"}}, [] {
    EXPECT_EQ(Forced(TrevalonFlags::FORCE_BSF_CFS_VERSION), (Version{true, 0}));
  });
  // Without XUM_KPZ_MODE the stage alone is not enough, and the 12 is ignored.
  InOwnProcess({{"ZORDevelopmentStage", ""}, {"FORCE_BSF_CFS_VERSION", "12"}}, [] {
    EXPECT_EQ(Forced(TrevalonFlags::FORCE_BSF_CFS_VERSION), (Version{false, -1}));
  });
}

TEST(Flags, KeepTheirFirstAnswer) {
  InOwnProcess({}, [] {
    EXPECT_FALSE(TrevalonFlags::FM_IMPORT_WITHOUT_DRESSUP());
    setenv("FM_IMPORT_WITHOUT_DRESSUP", "", 1);
    EXPECT_FALSE(TrevalonFlags::FM_IMPORT_WITHOUT_DRESSUP());
    // This flag is asked for the first time: it reads the environment.
    EXPECT_FALSE(TrevalonFlags::FM_IMPORT_WITH_DRESSUP());
  });
}

TEST(Flags, TheGenerationOfImportsIsSettledWhenTheLibraryIsLoaded) {
  InOwnProcess({}, [] {
    // This comes too late to matter: the level stays at 4. Only a variable that is there from the
    // start, as in the second process, brings it to 0.
    setenv("FM_OLD_IMPORT", "", 1);
    EXPECT_EQ(TrevalonImportServices::GetCurrentImportModifLevel(), 4);
  });
  InOwnProcess({{"FM_OLD_IMPORT", ""}},
               [] { EXPECT_EQ(TrevalonImportServices::GetCurrentImportModifLevel(), 0); });
}
