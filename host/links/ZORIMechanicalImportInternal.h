// Marks imported geometry, and answers for the link to its source. Handles are null when the link is
// unresolved.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORIMechanicalImportInternal : public ZORInterface<ZORIMechanicalImportInternal> {
 public:
  // The feature by which the link reaches the source in the assembly; within one part the source itself.
  virtual ZORBaseUnknown_var GetRelayFeature() = 0;
  // Product that receives the import.
  virtual ZORISpecObject_var GetProductInWork() = 0;
  // Product that holds the source; null within one part.
  virtual ZORISpecObject_var GetSourceProduct() = 0;
  virtual ZORISpecObject_var ImportedFrom() = 0;
  // Non-zero while the link lives.
  virtual int IsImported() = 0;
  // 0: not synchronized; 1: synchronized; 2: unknown. May raise an error.
  virtual int IsResultSynchronized() = 0;
  // Brings the result in line with its source. A failure raises an error if its cause is known. What `force`
  // changes is left to the class that answers.
  virtual HRESULT SynchronizeResult(int force) = 0;
  // Computes the direct source.
  virtual void DirectlyImportedFrom() = 0;
  // Feature that the import was made from; null for a broken link, which is a normal answer.
  virtual ZORISpecObject_var GetSelectedFeatureInSourceProduct() = 0;
  // Cuts the link for good; the result stays.
  virtual HRESULT BreakLink() = 0;
  // Non-zero when the link goes through a product context.
  virtual int IsAContextualImport() = 0;
  // Loads the source document; the caller redraws.
  virtual void ForceLoad() = 0;
  // 1 when the link stays inside the part.
  virtual int IsInternal() = 0;
  // 1 when attributes of faces and edges, such as colours, are in line with the source.
  virtual HRESULT GetBRepAttributeStatus(int* status) = 0;
  virtual HRESULT SynchronizeBRepAttributes() = 0;
};
using ZORIMechanicalImportInternal_var = ZORHandle<ZORIMechanicalImportInternal>;
