// Does the work of update contexts that keep their state themselves: whether a transaction is open, and the
// elements that it collected, which the list doesn't own. `behavior`: bits of ZORMbiUpdateDataCollector. Made
// anew for each call.
//
// At the start of a transaction only what differs from the last good build is collected: without any element
// the old result may stay. Once the procedural report begins, the list is completed with all that the feature
// uses.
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
  // Adds the inputs of the procedural report, and what hasn't changed.
  virtual HRESULT InitWithProcReportInfos(ZORBaseUnknown* context, ZORBoolean& open,
                                          ZORListPtrZORMbiUpdateDataCollectorElem& elements,
                                          const unsigned int& behavior, ZORBaseUnknown* object,
                                          unsigned int mode, const ZORListValZORBaseUnknown_var& inputs) = 0;
};
using ZORIMbiUpdateDataCollectorServices_var = ZORHandle<ZORIMbiUpdateDataCollectorServices>;

HRESULT ZORCreateZORIMbiUpdateDataCollectorServices(ZORIMbiUpdateDataCollectorServices*& services);
