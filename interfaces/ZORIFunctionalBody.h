// A functional body, with its combining shapes and its specifications. An element belongs to the nearest
// ancestor that answers this interface.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORICFS;

class ZORIFunctionalBody : public ZORInterface<ZORIFunctionalBody> {
 public:
  // Creates and links the body's combining shape. The client id is that of the type, usually empty.
  virtual HRESULT InitializeCFS(const ZORUnicodeString& catalog, const ZORUnicodeString& type,
                                const ZORUnicodeString& clientId, ZORBaseUnknown* fatherTool) = 0;
  // Creates and links the body's combining shape, with an empty client id.
  virtual HRESULT InitializeCFS(const ZORUnicodeString& catalog, const ZORUnicodeString& type,
                                ZORBaseUnknown* fatherTool) = 0;
  // Gives the body a combining shape like that of the reference. Both arguments may be null. A main
  // functional set has a combining shape already: this shape is prepared, and its links are made anew.
  // S_FALSE leaves a warning as last error.
  virtual HRESULT InitializeCFS(ZORBaseUnknown* reference, ZORBaseUnknown* fatherTool) = 0;
  // Lists the combining shapes as ZORICFS; see the next form.
  virtual HRESULT GetCFS(ZORListPtrZORBaseUnknown** list) = 0;
  // Lists the combining shapes of the body in order, each as a pointer to the interface `iid`. The caller
  // releases the entries and deletes the list. Fails when the body has none yet; then it may be initialised.
  virtual HRESULT GetCFS(ZORListPtrZORBaseUnknown** list, const IID& iid) = 0;
  // The body's only combining shape; none or several give E_FAIL and null.
  virtual HRESULT GetCFS(ZORICFS** cfs) = 0;
  // Gives the only combining shape as a pointer to the interface `iid`.
  virtual HRESULT GetCFS(ZORBaseUnknown** object, const IID& iid) = 0;
  // Places an element under the body.
  virtual HRESULT AddFunctionalChild(ZORBaseUnknown* child) = 0;
  // Appends the specifications at every depth, in tree order. A null list is made if there are any, and stays
  // null if there are none. The caller deletes the list.
  virtual HRESULT ListAllFunctionalSpecifications(ZORListValZORBaseUnknown_var*& specifications) = 0;
};
using ZORIFunctionalBody_var = ZORHandle<ZORIFunctionalBody>;
