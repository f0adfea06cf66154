#include <benchmark/benchmark.h>

#include <string>
#include <unordered_map>

#include "HandMadePart.h"
#include "ZORIAlias.h"
#include "ZORISpecAttrAccess.h"
#include "ZORISpecAttrKey.h"

namespace {

// What the two below are held against.
void AccessNameInMap(benchmark::State& state) {
  std::unordered_map<std::string, int> map;
  for (int i = 0; i < 1000; ++i)
    map["a name of 24 letters " + std::to_string(100 + i % 900) + std::string(i / 900, 'x')] = i;
  const std::string name = "a name of 24 letters 500";
  for (auto _ : state) benchmark::DoNotOptimize(map.find(name));
}
BENCHMARK(AccessNameInMap);

void AccessInterface(benchmark::State& state) {
  HandMadePart part;
  const ZORISpecObject_var block = part.AddBlock("Block", {1, 1, 1}, {0, 0, 0});
  for (auto _ : state) benchmark::DoNotOptimize(ZORIAlias_var(block));
}
BENCHMARK(AccessInterface);

void AccessAttribute(benchmark::State& state) {
  HandMadePart part;
  const ZORISpecAttrAccess_var access(part.AddBlock("Block", {1, 1, 1}, {0, 0, 0}));
  ZORISpecAttrKey_var key;
  access->GetAttrKey("Height", key.Receive());
  for (auto _ : state) benchmark::DoNotOptimize(access->GetDouble(key));
}
BENCHMARK(AccessAttribute);

}  // namespace
