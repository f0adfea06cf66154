// Walks of random steps, the same ones for the same seed. One that fails is told with its seed and the fewest
// steps that lead to the fault:
//
//   TEST(Update, MissesNoChange) { TakeWalks<UpdateWalk>(100, 40); }
//
// A walk is made from its seed. Its Step(Dice&) answers what it has done. Check() raises what is wrong by
// then: in some walks after each step, in others many changes wait for it. At its end everything is built
// anew, which must change nothing. WALKS=5000 in the environment takes more walks than the usual ones, from
// the seed FIRST on.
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

// Gives numbers from 0 to below the count, the same ones whenever the step is taken.
class Dice {
 public:
  explicit Dice(unsigned step) : m_random(step) {}
  int operator()(std::size_t count) { return static_cast<int>(m_random() % count); }

 private:
  std::mt19937 m_random;
};

// What was done up to the fault, and what it is; empty when there is none.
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
    CheckBuiltAnew();  // only here, as it takes as long as many steps
    return "";
  } catch (const std::exception& fault) {
    return done + fault.what();
  } catch (ZORError* error) {
    const std::string message = error->GetNLSMessage().GetText();
    error->Flush();
    return done + message;
  }
}

// Leaves out what the fault doesn't need, until each step counts.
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
