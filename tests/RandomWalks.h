// Takes walks of random steps, the same ones for the same seed. When a walk fails, the test tells its seed
// and only those steps that are needed for a fault:
//
//   TEST(Update, MissesNoChange) { TakeWalks<UpdateWalk>(100, 40); }
//
// The class of a walk has a constructor that takes the seed. Its Step(Dice&) takes a step and answers what it
// did. Its Check() raises an error when something is wrong. It is called after some or all of the steps. At
// the end, both Check and CheckBuiltAnew are called.
//
// With WALKS=5000 in the environment, the test takes 5000 walks in place of the usual number. With FIRST=100,
// it starts with the seed 100 instead of 0.
#pragma once

#include <gtest/gtest.h>

#include <algorithm>
#include <cstdlib>
#include <random>
#include <stdexcept>
#include <string>
#include <vector>

#include "BuiltAnew.h"
#include "ZORError.h"

// Gives random numbers that are at least 0 and less than the count. When a step is taken again, its dice give
// the same numbers for the same counts.
class Dice {
 public:
  explicit Dice(unsigned step) : m_random(step) {}
  int operator()(std::size_t count) { return static_cast<int>(m_random() % count); }

 private:
  std::mt19937 m_random;
};

// Takes the steps. Answers what they did up to the fault, and the fault; empty when there is none.
template <class Walk>
std::string FaultIn(unsigned seed, const std::vector<unsigned>& steps) {
  std::string done;
  try {
    Walk walk(seed);
    for (const unsigned step : steps) {
      Dice dice(step);
      if (const std::string text = walk.Step(dice); !text.empty()) done += "  " + text + "\n";
      if (dice(1 + seed % 8) == 0) {
        done += "  Check\n";
        walk.Check();
      }
    }
    walk.Check();
    CheckBuiltAnew();  // only at the end, as it takes as long as many steps
    return "";
  } catch (const std::exception& fault) {
    return done + fault.what();
  } catch (ZORError* error) {
    const std::string message = error->GetNLSMessage().GetText();
    error->Flush();
    return done + message;
  }
}

// Removes steps as long as the walk fails without them, too.
template <class Walk>
void Shorten(unsigned seed, std::vector<unsigned>& steps) {
  const std::size_t before = steps.size();
  for (std::size_t i = before; i-- > 0;) {
    std::vector<unsigned> fewer = steps;
    fewer.erase(fewer.begin() + static_cast<std::ptrdiff_t>(i));
    if (!FaultIn<Walk>(seed, fewer).empty()) steps = fewer;
  }
  if (steps.size() < before) Shorten<Walk>(seed, steps);
}

template <class Walk>
void TakeWalks(unsigned usualCount, std::size_t stepCount) {
  const auto numberFrom = [](const char* name, unsigned otherwise) {
    const char* const text = std::getenv(name);
    return text ? static_cast<unsigned>(std::atoi(text)) : otherwise;
  };
  const unsigned first = numberFrom("FIRST", 0), count = numberFrom("WALKS", usualCount);
  for (unsigned seed = first; seed < first + count; ++seed) {
    std::mt19937 random(seed);
    std::vector<unsigned> steps(stepCount);
    std::ranges::generate(steps, random);
    if (FaultIn<Walk>(seed, steps).empty()) continue;
    Shorten<Walk>(seed, steps);
    ADD_FAILURE() << "Seed " << seed << "\n" << FaultIn<Walk>(seed, steps);
  }
}
