// Base of an operator's context for running again on what changed only. Keeps the bodies of both runs,
// borrowed.
#pragma once

#include <vector>

#include "ZORFastRunStatus.h"
#include "ZORGeometryLists.h"
#include "ZORKind.h"

class ZORVGXJournalList;

class ZORContextForFastRun : public ZORRootKind<ZORContextForFastRun> {
 public:
  void AddInput(ZORBody* oldBody, ZORBody* newBody);
  // Same geometry and topology; FALSE in doubt, since a wrong "equal" would leave an outdated result.
  ZORBoolean AreTheyEqualInputBodies(ZORBody* oldBody, ZORBody* newBody, int index, void* output);
  ZORBoolean AreTheyEqualInputParameters(double oldValue, double newValue);
  // The lists are as long as each other, or both null.
  ZORListPtrZORBody* GetNewInputList();
  ZORListPtrZORBody* GetOldInputList();
  // Journals and results of the previous run; the index counts from 1.
  ZORVGXJournalList* GetOldJournal(int index);
  ZORBody* GetOldResult(int index);
  void SetOldResult(ZORBody* result, ZORVGXJournalList* journal, int index);
  ZORFastRunStatus GetStatus() { return m_status; }
  virtual ZORString GetType() { return "ZORContextForFastRun"; }
  void SetStatusFromAnotherContext(ZORContextForFastRun* other);
  // After this the operator runs in full.
  void SetStatusImpossible(const ZORUnicodeString& reason);
  const ZORUnicodeString& GetReason() const { return m_reason; }
  // Replace the bodies that the operator compares.
  void SetSubstitueNewInputList(ZORListPtrZORBody& bodies) { m_newInputs = bodies; }
  void SetSubstitueOldInputList(ZORListPtrZORBody& bodies) { m_oldInputs = bodies; }

 private:
  struct Run {
    ZORBody* result = nullptr;
    ZORVGXJournalList* journal = nullptr;
  };

  ZORFastRunStatus m_status = ZORFastRunStatus_Possible;
  ZORUnicodeString m_reason;
  ZORListPtrZORBody m_oldInputs;
  ZORListPtrZORBody m_newInputs;
  std::vector<Run> m_oldRuns;
};

// The name under which libraries derive from it.
class ZORContextForFastRunAdapt : public ZORContextForFastRun {};
