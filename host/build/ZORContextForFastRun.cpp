/*
 * Holds what an operator needs to compare its present run with the last one: pairs of input
 * bodies, former results with their journals, and a status with its reason. The input lists are
 * handed out only while they match in length, and former runs are found by an index that counts
 * from 1.
 */
#include "ZORContextForFastRun.h"

#include <cmath>

#include "ZORBody.h"
#include "ZORTolerance.h"

void ZORContextForFastRun::AddInput(ZORBody* oldBody, ZORBody* newBody) {
  m_oldInputs.Append(oldBody);
  m_newInputs.Append(newBody);
}

// Shapes never change, so two bodies with the same shape are equal. All others count as changed.
ZORBoolean ZORContextForFastRun::AreTheyEqualInputBodies(ZORBody* oldBody, ZORBody* newBody, int, void*) {
  return oldBody && newBody && oldBody->GetShape() && oldBody->GetShape() == newBody->GetShape();
}

ZORBoolean ZORContextForFastRun::AreTheyEqualInputParameters(double oldValue, double newValue) {
  // The tolerance is absolute and its limit still counts as equal.
  return std::fabs(oldValue - newValue) <= ZORGetDefaultTolerance().GetEpsilon();
}

ZORListPtrZORBody* ZORContextForFastRun::GetNewInputList() {
  // The substitute functions replace one list at a time, so the lengths can differ in between.
  // Empty lists also give null.
  return m_newInputs.Size() && m_newInputs.Size() == m_oldInputs.Size() ? &m_newInputs : nullptr;
}

ZORListPtrZORBody* ZORContextForFastRun::GetOldInputList() {
  return GetNewInputList() ? &m_oldInputs : nullptr;
}

ZORVGXJournalList* ZORContextForFastRun::GetOldJournal(int index) {
  const bool exists = index >= 1 && index <= static_cast<int>(m_oldRuns.size());
  return exists ? m_oldRuns[static_cast<std::size_t>(index - 1)].journal : nullptr;
}

ZORBody* ZORContextForFastRun::GetOldResult(int index) {
  const bool exists = index >= 1 && index <= static_cast<int>(m_oldRuns.size());
  return exists ? m_oldRuns[static_cast<std::size_t>(index - 1)].result : nullptr;
}

void ZORContextForFastRun::SetOldResult(ZORBody* result, ZORVGXJournalList* journal, int index) {
  if (index < 1) return;
  // Runs may be set in any order: setting index 3 first leaves 1 and 2 with null pointers.
  if (index > static_cast<int>(m_oldRuns.size())) m_oldRuns.resize(static_cast<std::size_t>(index));
  m_oldRuns[static_cast<std::size_t>(index - 1)] = {result, journal};
}

void ZORContextForFastRun::SetStatusFromAnotherContext(ZORContextForFastRun* other) {
  if (!other) return;
  // This also copies a status of possible, and so can lift an earlier refusal.
  m_status = other->m_status;
  m_reason = other->m_reason;
}

void ZORContextForFastRun::SetStatusImpossible(const ZORUnicodeString& reason) {
  m_status = ZORFastRunStatus_Impossible;
  m_reason = reason;
}
