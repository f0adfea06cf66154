// Record of one build: which result cells come from which input cells, as callers add it, and what the
// operators did. When a report is stored, new faces take their names from what callers added, else from their
// maker's keys; all other faces have theirs already.
#pragma once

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

  // Tells that `result` was made from `source`: kept, cut or copied. Without source the result is new, and
  // has this key. Without result the source is gone.
  void Add(ZORCell* source, ZORCell* result, const ZORUnicodeString& key);
  ZORSoftwareConfiguration* GetSoftwareConfiguration() const { return m_configuration; }

  const std::vector<Line>& GetLines() const { return m_lines; }

  // What the operators did in the last build, in their order: each runs again on its former work. The maker
  // is the feature that new faces are named after.
  void SetFormerWorks(std::vector<modeler::Work> works, unsigned int maker) {
    m_formerWorks = std::move(works);
    m_maker = maker;
  }
  unsigned int GetMaker() const { return m_maker; }
  // What the next operator did in the last build; null when it is a new one, or does another operation.
  const modeler::Work* FindFormerWork(modeler::Operation operation) const;
  void Remember(modeler::Work work) { m_works.push_back(std::move(work)); }
  // Hands out what the operators of this build did, so that the next build can start from it.
  std::vector<modeler::Work> TakeWorks();

  // Notes whether the last operator left nothing. If so, deleting the report takes the old result away.
  void MarkEmptyResult(bool isEmpty) { m_isEmptyResult = isEmpty; }
  bool IsEmptyResult() const { return m_isEmptyResult; }

 private:
  ZORSoftwareConfiguration* m_configuration;
  std::vector<Line> m_lines;
  std::vector<modeler::Work> m_works, m_formerWorks;
  unsigned int m_maker = 0;
  bool m_isEmptyResult = false;
};
