// Ratios between benchmarks of one run, which hold on any machine: they tell when something grows faster than
// it should, or loses its speed against its neighbours.
#pragma once

#include <benchmark/benchmark.h>

#include <map>
#include <memory>
#include <string>
#include <vector>

// Prints the results as usual and keeps the best time of each benchmark.
class RatioReporter : public benchmark::BenchmarkReporter {
 public:
  bool ReportContext(const Context& context) override { return m_printer->ReportContext(context); }
  void Finalize() override { m_printer->Finalize(); }
  void ReportRuns(const std::vector<Run>& runs) override;
  // Tells whether all held; prints each ratio that didn't. Those with a benchmark that didn't run are left
  // out.
  bool AllHold() const;

 private:
  const std::unique_ptr<BenchmarkReporter> m_printer{benchmark::CreateDefaultDisplayReporter()};
  std::map<std::string, double> m_times;  // by name, in seconds for an iteration
  bool m_hasFailed = false;               // by a wrong volume, or its own ratio
};
