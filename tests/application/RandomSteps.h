// For walks of random steps, each told by a number: a fault is shown with the fewest steps that lead to it.
#pragma once

#include <cstdlib>
#include <random>
#include <vector>

// Gives numbers from 0 to below the count, the same ones whenever the step is taken.
class Dice {
 public:
  explicit Dice(unsigned step) : m_random(step) {}
  int operator()(std::size_t count) { return static_cast<int>(m_random() % count); }

 private:
  std::mt19937 m_random;
};

// From the environment: which walks to take.
inline int NumberFrom(const char* name, int otherwise) {
  const char* const text = std::getenv(name);
  return text ? std::atoi(text) : otherwise;
}

// Leaves out what the fault doesn't need, until each step counts.
template <class HasFault>
void Shorten(std::vector<unsigned>& steps, const HasFault& hasFault) {
  const std::size_t before = steps.size();
  for (std::size_t i = before; i-- > 0;) {
    std::vector<unsigned> fewer = steps;
    fewer.erase(fewer.begin() + static_cast<std::ptrdiff_t>(i));
    if (hasFault(fewer)) steps = fewer;
  }
  if (steps.size() < before) Shorten(steps, hasFault);
}
