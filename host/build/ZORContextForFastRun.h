// Lets an operator run again on just what has changed since its last run. For this, the context borrows the
// bodies of the last run and of the present one.
#pragma once

#include <vector>

#include "ZORFastRunStatus.h"
#include "ZORGeometryLists.h"
#include "ZORKind.h"

class ZORVGXJournalList;

class ZORContextForFastRun : public ZORRootKind<ZORContextForFastRun> {
 public:
  void AddInput(ZORBody* oldBody, ZORBody* newBody);
  // Whether both bodies have the same geometry and topology. FALSE in doubt, since a wrong TRUE would leave
  // an outdated result.
  ZORBoolean AreTheyEqualInputBodies(ZORBody* oldBody, ZORBody* newBody, int index, void* output);
  ZORBoolean AreTheyEqualInputParameters(double oldValue, double newValue);
  // The input bodies of the present run, and those of the last one. Both lists have the same length, or both
  // are null.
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
  // These two functions replace the input bodies that the operator compares.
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

// Libraries that need a context of their own derive it from this class.
class ZORContextForFastRunAdapt : public ZORContextForFastRun {};
