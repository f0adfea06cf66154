// Gathers what the naming of a feature still knows of its last run, and hands it on to the context of the
// operator that is to run again. Made, read and deleted within one preparation of a fast run.
#pragma once

#include "ZORContextForFastRun.h"

class ZORFmGNContextForFastRun : public ZORContextForFastRunAdapt {
 public:
  ZORString GetType() override;

  // Hands on the pairs of old and new inputs. When this context says that a fast run is impossible, only that
  // is handed on, here and in ForwardOutput.
  virtual void ForwardInput(ZORContextForFastRun* other);
  // Hands on the old result with its journal.
  virtual void ForwardOutput(ZORContextForFastRun* other);
  // Fills the lists with the known old and new inputs. What they held before is removed.
  virtual void GetInputLists(ZORListPtrZORBody& oldInputs, ZORListPtrZORBody& newInputs);

 private:
  // True when this run is impossible: then the other context is made impossible, too.
  bool Refuses(ZORContextForFastRun& other);
};
