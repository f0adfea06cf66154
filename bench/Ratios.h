// Compares benchmarks of one run with each other. Unlike times, the ratios between them hold on any machine.
// They tell when something grows faster than it should, or gets slower compared with its neighbours.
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
  // Tells whether no benchmark failed and all ratios keep their limits. Leaves out a ratio when one of its
  // benchmarks didn't run.
  bool AllHold() const;

 private:
  const std::unique_ptr<BenchmarkReporter> m_printer{benchmark::CreateDefaultDisplayReporter()};
  std::map<std::string, double> m_times;  // the best time of each benchmark, for one iteration
  bool m_hasFailed = false;               // a benchmark had an error, or didn't keep its own limit
};
