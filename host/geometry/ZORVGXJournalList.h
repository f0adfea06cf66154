// Record of which result cells come from which input cells. Operators write it in the modeler's own terms,
// callers add cells. When a report is stored, new faces take their names from what callers added, else from
// their maker's keys; all other faces have theirs already.
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "Modeler.h"
#include "ZORGeometryLists.h"

class ZORSoftwareConfiguration;

class ZORVGXJournalList {
 public:
  struct Line {
    modeler::FaceRef source;
    modeler::FaceRef result;
    std::string key;
  };

  explicit ZORVGXJournalList(ZORSoftwareConfiguration* configuration) : m_configuration(configuration) {}

  // Result made from the source (kept, cut or copied); null source: new, with its key; null result: gone.
  void Add(ZORCell* source, ZORCell* result, const ZORUnicodeString& key);
  ZORSoftwareConfiguration* GetSoftwareConfiguration() const { return m_configuration; }

  void Add(std::vector<modeler::Trace> traces);
  const std::vector<modeler::Trace>& GetTraces() const { return m_traces; }
  const std::vector<Line>& GetLines() const { return m_lines; }

  // Operators that find the very same work in the journal of the last build take over what came of it.
  struct Run {
    modeler::Operation operation;
    modeler::BodyRef first, second;
    modeler::Outcome outcome;
  };
  void SetFormer(std::shared_ptr<const ZORVGXJournalList> former) { m_former = std::move(former); }
  // Null when it is new.
  const modeler::Outcome* FindFormerOutcome(modeler::Operation operation, const modeler::BodyRef& first,
                                            const modeler::BodyRef& second) const;
  void Remember(Run run) { m_runs.push_back(std::move(run)); }

  // Tells that the last operator left nothing: deleting the report then takes the old result away.
  void MarkEmptyResult(bool isEmpty) { m_isEmptyResult = isEmpty; }
  bool IsEmptyResult() const { return m_isEmptyResult; }

 private:
  ZORSoftwareConfiguration* m_configuration;
  std::vector<modeler::Trace> m_traces;
  std::vector<Line> m_lines;
  std::vector<Run> m_runs;
  std::shared_ptr<const ZORVGXJournalList> m_former;
  bool m_isEmptyResult = false;
};
