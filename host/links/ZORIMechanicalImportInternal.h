// Marks imported geometry, and tells about the link to its source. The functions return a null handle when
// the link can't tell what was asked for.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORIMechanicalImportInternal : public ZORInterface<ZORIMechanicalImportInternal> {
 public:
  // What stands between the import and its source: a publication, or the connector of an instance. Without
  // either, the source itself.
  virtual ZORBaseUnknown_var GetRelayFeature() = 0;
  // Product that receives the import; null within one part.
  virtual ZORISpecObject_var GetProductInWork() = 0;
  // The instance that holds the source; null when the link leads to no instance of an assembly.
  virtual ZORISpecObject_var GetSourceProduct() = 0;
  virtual ZORISpecObject_var ImportedFrom() = 0;
  // Non-zero for a feature with a link. May be 0 while the source can't be reached.
  virtual int IsImported() = 0;
  // 1: synchronized; 0: not synchronized; 2: unknown. A functional import answers 0 in place of 2. May raise
  // an error.
  virtual int IsResultSynchronized() = 0;
  // Brings the result in line with its source. A functional import raises an error when that fails. What
  // `force` changes is left to the class that answers.
  virtual HRESULT SynchronizeResult(int force) = 0;
  // Tells nothing. ImportedFrom gives the source.
  virtual void DirectlyImportedFrom() = 0;
  // The feature that the import follows. Null for a broken link, and while the document of the source isn't
  // open: both are normal answers.
  virtual ZORISpecObject_var GetSelectedFeatureInSourceProduct() = 0;
  // Cuts the link for good; the result stays.
  virtual HRESULT BreakLink() = 0;
  // Non-zero when the link leads to an instance in a product.
  virtual int IsAContextualImport() = 0;
  // Opens the document of the source.
  virtual void ForceLoad() = 0;
  // 1 when the link stays inside the part.
  virtual int IsInternal() = 0;
  // 1 when attributes of faces and edges, such as colours, are in line with the source. Host and library
  // don't compare them: they always answer 1.
  virtual HRESULT GetBRepAttributeStatus(int* status) = 0;
  virtual HRESULT SynchronizeBRepAttributes() = 0;
};
using ZORIMechanicalImportInternal_var = ZORHandle<ZORIMechanicalImportInternal>;
