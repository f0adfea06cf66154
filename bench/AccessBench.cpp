/*
 * Times three kinds of lookup: a string in a hash map, an interface of a feature, and a number
 * behind an attribute key. Each function does its setup before the loop, so only the loop's body
 * is timed.
 */
#include <benchmark/benchmark.h>

#include <string>
#include <unordered_map>

#include "DesignedPart.h"
#include "PrismShape.h"
#include "ZORIAlias.h"
#include "ZORISpecAttrKey.h"

namespace {

// The other two benchmarks here are compared with this one.
void AccessNameInMap(benchmark::State& state) {
  std::unordered_map<std::string, int> map;
  // Adding 1000 keeps each number at four digits, so all keys have 24 characters; the name
  // searched for is the one made for i = 500.
  for (int i = 0; i < 1000; ++i) map["a name of 24 letter " + std::to_string(1000 + i)] = i;
  const std::string name = "a name of 24 letter 1500";
  for (auto _ : state) benchmark::DoNotOptimize(map.find(name));
}
BENCHMARK(AccessNameInMap);

void AccessInterface(benchmark::State& state) {
  DesignedPart part;
  const ZORISpecObject_var block = part.AddBlock("Block", {1, 1, 1}, {0, 0, 0});
  for (auto _ : state) benchmark::DoNotOptimize(ZORIAlias_var(block));
}
BENCHMARK(AccessInterface);

void AccessAttribute(benchmark::State& state) {
  DesignedPart part;
  const ZORISpecAttrAccess_var access(part.AddBlock("Block", {1, 1, 1}, {0, 0, 0}));
  ZORISpecAttrKey_var key;
  access->GetAttrKey(prism::Height, key.Receive());
  for (auto _ : state) benchmark::DoNotOptimize(access->GetDouble(key));
}
BENCHMARK(AccessAttribute);

}  // namespace
