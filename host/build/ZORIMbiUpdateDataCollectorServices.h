// Does the work of ZORIMbiUpdateDataCollector for objects that keep its state themselves: `open` tells
// whether a transaction is open, `elements` what it has collected. The list doesn't own these elements: they
// are deleted when the transaction ends. `behavior`: bits of ZORMbiUpdateDataCollector, which tell what is
// looked at.
//
// StartUpdateTransaction collects only what may have changed since the feature's results were made.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORError;
class ZORMbiUpdateDataCollectorElem;
using ZORListPtrZORMbiUpdateDataCollectorElem = ZORListPtr<ZORMbiUpdateDataCollectorElem>;

class ZORIMbiUpdateDataCollectorServices : public ZORInterface<ZORIMbiUpdateDataCollectorServices> {
 public:
  virtual HRESULT StartUpdateTransaction(ZORBaseUnknown* context, ZORBoolean& open,
                                         ZORListPtrZORMbiUpdateDataCollectorElem& elements,
                                         const unsigned int& behavior, unsigned int& startValue) = 0;
  virtual HRESULT EndUpdateTransaction(ZORBaseUnknown* context, ZORBoolean& open,
                                       ZORListPtrZORMbiUpdateDataCollectorElem& elements) = 0;
  virtual HRESULT EndUpdateTransactionWithError(ZORBaseUnknown* context, ZORBoolean& open,
                                                ZORListPtrZORMbiUpdateDataCollectorElem& elements,
                                                ZORError* error) = 0;
  virtual HRESULT IsModificationCandidateForFastUpdate(
      ZORBaseUnknown* context, const ZORBoolean& open,
      const ZORListPtrZORMbiUpdateDataCollectorElem& elements, const unsigned int& startValue,
      const unsigned int& topoMode, const unsigned int& behavior, ZORBoolean& candidate,
      ZORUnicodeString* reason) = 0;
  virtual HRESULT RemoveListOfUpdateDataCollectorElem(ZORBaseUnknown* context, ZORBoolean& open,
                                                      ZORListPtrZORMbiUpdateDataCollectorElem& elements) = 0;
  // Adds `inputs`: what the build has given to its procedural report. If `behavior` asks for it, also adds
  // the feature's other inputs, changed or not.
  virtual HRESULT InitWithProcReportInfos(ZORBaseUnknown* context, ZORBoolean& open,
                                          ZORListPtrZORMbiUpdateDataCollectorElem& elements,
                                          const unsigned int& behavior, ZORBaseUnknown* object,
                                          unsigned int mode, const ZORListValZORBaseUnknown_var& inputs) = 0;
};
using ZORIMbiUpdateDataCollectorServices_var = ZORHandle<ZORIMbiUpdateDataCollectorServices>;

HRESULT ZORCreateZORIMbiUpdateDataCollectorServices(ZORIMbiUpdateDataCollectorServices*& services);
