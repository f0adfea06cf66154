// Gathers what the naming of a feature still knows of its last run, and hands it on to the context of the
// operator that is to run again. It only lives while one fast run is prepared.
#pragma once

#include "ZORContextForFastRun.h"

class ZORFmGNContextForFastRun : public ZORContextForFastRunAdapt {
 public:
  ZORString GetType() override;

  // Gives `other` the pairs of old and new inputs. When this context says that a fast run is impossible,
  // ForwardInput and ForwardOutput give `other` nothing but this status.
  virtual void ForwardInput(ZORContextForFastRun* other);
  // Gives `other` the old result with its journal.
  virtual void ForwardOutput(ZORContextForFastRun* other);
  // Fills the lists with the known old and new inputs. What they held before is removed.
  virtual void GetInputLists(ZORListPtrZORBody& oldInputs, ZORListPtrZORBody& newInputs);

 private:
  // Whether this context says that a fast run is impossible. Then `other` gets this status, too.
  bool Refuses(ZORContextForFastRun& other);
};
