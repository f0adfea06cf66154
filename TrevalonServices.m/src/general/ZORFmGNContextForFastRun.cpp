/*
 * Both forwarding methods ask Refuses first, which may write this context's status to the other
 * one; only if it doesn't are the inputs or the old result passed on.
 */
#include "ZORFmGNContextForFastRun.h"

ZORString ZORFmGNContextForFastRun::GetType() { return "ZORFmGNContextForFastRun"; }

bool ZORFmGNContextForFastRun::Refuses(ZORContextForFastRun& other) {
  if (GetStatus() != ZORFastRunStatus_Impossible) return false;
  other.SetStatusFromAnotherContext(this);
  other.SetStatusImpossible("Data forwarding impossible or forbidden");
  return true;
}

void ZORFmGNContextForFastRun::ForwardInput(ZORContextForFastRun* other) {
  if (!other || Refuses(*other)) return;
  ZORListPtrZORBody oldInputs, newInputs;
  GetInputLists(oldInputs, newInputs);
  // Positions count from 1, and equal positions form a pair: old input 1 goes with new input 1.
  for (int position = 1; position <= newInputs.Size(); ++position) {
    other->AddInput(oldInputs[position], newInputs[position]);
  }
}

void ZORFmGNContextForFastRun::ForwardOutput(ZORContextForFastRun* other) {
  if (other && !Refuses(*other)) other->SetOldResult(GetOldResult(1), GetOldJournal(1), 1);
}

void ZORFmGNContextForFastRun::GetInputLists(ZORListPtrZORBody& oldInputs, ZORListPtrZORBody& newInputs) {
  oldInputs.RemoveAll();
  newInputs.RemoveAll();
  // A null list from the base class leaves the emptied list empty.
  if (const ZORListPtrZORBody* const inputs = GetOldInputList()) oldInputs = *inputs;
  if (const ZORListPtrZORBody* const inputs = GetNewInputList()) newInputs = *inputs;
}
