// Record of one build: which result faces come from which input faces, as callers add it, and what the
// boolean operations did. When the report of the build is stored, each new face gets its name from what
// callers added, or else from the key that it was made with. All other faces have their names already.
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

  // What the boolean operations did in the last build, in their order, so that each can start from its former
  // work. The maker is the feature that new faces are named after.
  void SetFormerWorks(std::vector<modeler::Work> works, unsigned int maker) {
    m_formerWorks = std::move(works);
    m_maker = maker;
  }
  unsigned int GetMaker() const { return m_maker; }
  // What the next boolean operation did in the last build; null when it is a new one, or of another kind.
  const modeler::Work* FindFormerWork(modeler::Operation operation) const;
  void Remember(modeler::Work work) { m_works.push_back(std::move(work)); }
  // Hands out what the boolean operations of this build did, so that the next build can start from it.
  std::vector<modeler::Work> TakeWorks();

  // Notes whether the last operator has left no shape. If so, the old result of the feature is deleted
  // together with the report of the build.
  void MarkEmptyResult(bool isEmpty) { m_isEmptyResult = isEmpty; }
  bool IsEmptyResult() const { return m_isEmptyResult; }

 private:
  ZORSoftwareConfiguration* m_configuration;
  std::vector<Line> m_lines;
  std::vector<modeler::Work> m_works, m_formerWorks;
  unsigned int m_maker = 0;
  bool m_isEmptyResult = false;
};
