// Runs a test in a process of its own, which starts with the given settings in its environment: the library
// reads such settings only once in a process.
//
//   InOwnProcess({{"FM_CHECK_APPEND", ""}}, [] { EXPECT_TRUE(TrevalonFlags::FM_CHECK_APPEND()); });
//
// The new process runs the test again from its start, up to the end of this call. So call InOwnProcess before
// all else in a test.
#pragma once

#include <gtest/gtest.h>
#include <unistd.h>

#include <cstdio>
#include <cstdlib>
#include <map>
#include <string>

using Variables = std::map<std::string, std::string>;

template <class Expectations>
void InOwnProcess(const Variables& variables, Expectations&& expectations) {
  testing::FLAGS_gtest_death_test_style = "threadsafe";
  for (const auto& [name, value] : variables) setenv(name.c_str(), value.c_str(), 1);
  const auto run = [&] {
    expectations();
    std::fflush(stdout);
    _exit(testing::Test::HasFailure() ? 1 : 0);
  };
  EXPECT_EXIT(run(), testing::ExitedWithCode(0), "");
  for (const auto& [name, value] : variables) unsetenv(name.c_str());
}
