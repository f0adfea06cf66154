/*
 * Collects the times of a benchmark run and then judges them against a table of limits. ReportRuns
 * may be called many times; each call prints its runs and lowers the best time kept under each
 * name. AllHold only reads what has been gathered by then, so it belongs after the last report.
 */
#include "Ratios.h"

#include <algorithm>
#include <iostream>

namespace {

struct Ratio {
  const char* what;
  const char* than;
  double limit;  // well above the usual ratio
};

// The names must be spelled as ReportRuns builds them: function name, slash, arguments. AllHold
// silently leaves out a ratio whose name matches nothing.
constexpr Ratio Ratios[] = {
    {"AccessInterface", "AccessNameInMap", 3},
    {"AccessAttribute", "AccessNameInMap", 2},
    {"PartFullUpdate/1000", "PartFullUpdate/100", 30},
    {"PartAddTheNextAndUpdate/1000", "PartAddTheNextAndUpdate/100", 2},
    {"PartChangeTheLastAndUpdate/1000", "PartChangeTheLastAndUpdate/100", 2.5},
    {"PartFullUpdate/1000", "ModelerThousandBlocks", 5},
};

// Whether the run keeps its own limit. Only benchmarks that compare two things themselves have one.
bool KeepsItsLimit(const benchmark::BenchmarkReporter::Run& run) {
  const auto ratio = run.counters.find("ratio"), limit = run.counters.find("limit");
  if (ratio == run.counters.end() || limit == run.counters.end() || ratio->second <= limit->second)
    return true;
  std::cerr << run.benchmark_name() << ": the ratio is " << ratio->second << ", not at most " << limit->second
            << "\n";
  return false;
}

}  // namespace

void RatioReporter::ReportRuns(const std::vector<Run>& runs) {
  m_printer->ReportRuns(runs);
  for (const Run& run : runs) {
    m_hasFailed |= run.error_occurred || !KeepsItsLimit(run);
    // Aggregates such as a mean or a median would distort the best time, and a failed run has no
    // time worth keeping.
    if (run.error_occurred || run.run_type != Run::RT_Iteration) continue;
    const std::string name =
        run.run_name.function_name + (run.run_name.args.empty() ? "" : "/") + run.run_name.args;
    const double time = run.real_accumulated_time / static_cast<double>(run.iterations);
    const auto [best, isNew] = m_times.try_emplace(name, time);
    if (!isNew) best->second = std::min(best->second, time);
  }
}

bool RatioReporter::AllHold() const {
  bool hold = !m_hasFailed;
  for (const Ratio& ratio : Ratios) {
    const auto what = m_times.find(ratio.what), than = m_times.find(ratio.than);
    if (what == m_times.end() || than == m_times.end()) continue;
    // With best times of 2 and 50 for PartFullUpdate/100 and /1000 this gives 25, within the limit
    // of 30; a time of 70 would give 35 and fail.
    const double found = what->second / than->second;
    if (found <= ratio.limit) continue;
    hold = false;
    std::cerr << ratio.what << " takes " << found << " times as long as " << ratio.than << ", not at most "
              << ratio.limit << "\n";
  }
  return hold;
}
