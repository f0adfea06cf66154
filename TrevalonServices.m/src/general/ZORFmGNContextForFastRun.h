// Gathers what the naming of a feature still knows of its last run, and hands it on to the context of the
// operator that is to run again. Made, read and deleted within one preparation of a fast run.
#pragma once

#include "ZORContextForFastRun.h"

class ZORFmGNContextForFastRun : public ZORContextForFastRunAdapt {
 public:
  ZORString GetType() override;

  // Hands on the pairs of old and new inputs. An impossible run makes the other context impossible, here and
  // in ForwardOutput.
  virtual void ForwardInput(ZORContextForFastRun* other);
  // Hands on the old result with its journal.
  virtual void ForwardOutput(ZORContextForFastRun* other);
  // Replaces what the lists held.
  virtual void GetInputLists(ZORListPtrZORBody& oldInputs, ZORListPtrZORBody& newInputs);

 private:
  bool Refuses(ZORContextForFastRun& other);
};
