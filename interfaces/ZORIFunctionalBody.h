// A functional body: its combining shapes and the specifications in it. Also a kind test: the body of an
// element is its nearest ancestor that answers.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORICFS;

class ZORIFunctionalBody : public ZORInterface<ZORIFunctionalBody> {
 public:
  // Creates and links the body's combining shape. The client id is that of the type, usually empty.
  virtual HRESULT InitializeCFS(const ZORUnicodeString& catalog, const ZORUnicodeString& type,
                                const ZORUnicodeString& clientId, ZORBaseUnknown* fatherTool) = 0;
  // The same with an empty client id.
  virtual HRESULT InitializeCFS(const ZORUnicodeString& catalog, const ZORUnicodeString& type,
                                ZORBaseUnknown* fatherTool) = 0;
  // Combining shape like the reference's; both may be null. A main functional set has one already: it
  // is prepared, its link attributes renewed; this must succeed on a fresh set. S_FALSE leaves a
  // warning as last error.
  virtual HRESULT InitializeCFS(ZORBaseUnknown* reference, ZORBaseUnknown* fatherTool) = 0;
  // The next form, asked for ZORICFS.
  virtual HRESULT GetCFS(ZORListPtrZORBaseUnknown** list) = 0;
  // New list of the body's combining shapes as that interface, in order; the caller releases each entry
  // and deletes the list. Failure means: no combining shape yet, the body may be initialised.
  virtual HRESULT GetCFS(ZORListPtrZORBaseUnknown** list, const IID& iid) = 0;
  // The body's only combining shape; none or several give E_FAIL and null.
  virtual HRESULT GetCFS(ZORICFS** cfs) = 0;
  // The same; the pointer is one to the asked interface.
  virtual HRESULT GetCFS(ZORBaseUnknown** object, const IID& iid) = 0;
  // Places an element under the body.
  virtual HRESULT AddFunctionalChild(ZORBaseUnknown* child) = 0;
  // New list of the specifications at every depth, in tree order; null when there are none.
  virtual HRESULT ListAllFunctionalSpecifications(ZORListValZORBaseUnknown_var*& specifications) = 0;
};
using ZORIFunctionalBody_var = ZORHandle<ZORIFunctionalBody>;
