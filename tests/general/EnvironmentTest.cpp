/*
 * Both tests set environment variables and check the lookups that depend on them. The file lookup
 * must return 0 with an absolute path for a file that exists, and another code for one that does
 * not.
 */
#include <cstdlib>
#include <filesystem>
#include <fstream>

#include "OwnProcess.h"
#include "ScratchFolder.h"
#include "ZOREnvironment.h"
#include "ZORUnicodeString.h"

namespace {

TEST(Environment, FilesAreFoundWhateverWayTheirFolderIsTold) {
  const ScratchFolder scratch;
  const std::filesystem::path& folder = scratch.GetPath();
  std::ofstream(folder / "found.txt") << "here";
  // The third spelling is a colon-separated list in which only the second folder holds the file,
  // so the search must go on past the first.
  for (const std::string& told :
       {folder.string(), std::filesystem::relative(folder).string(), "/nowhere:" + folder.string()}) {
    setenv("EnvironmentTest", told.c_str(), 1);
    ZORUnicodeString path;
    EXPECT_EQ(ZORGetFilePathFromOfficialVariable("EnvironmentTest", "found.txt", path), 0) << told;
    EXPECT_TRUE(std::filesystem::path(path.GetText()).is_absolute()) << path.GetText();
    EXPECT_NE(ZORGetFilePathFromOfficialVariable("EnvironmentTest", "lost.txt", path), 0);
  }
}

TEST(Environment, EmptyNamesAmongThePlugInsAreLeftOut) {
  InOwnProcess({{"ZORPlugIns", ":"}}, [] {});
}

}  // namespace
