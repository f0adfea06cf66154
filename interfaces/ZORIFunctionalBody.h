// A functional body, with its combining shapes and its specifications. TrevalonFunctionalBodyServices finds
// the functional body of an element.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORICFS;

class ZORIFunctionalBody : public ZORInterface<ZORIFunctionalBody> {
 public:
  // Makes the combining shape of a body of the old form. A main functional set has one already, which is only
  // prepared. `clientId` names the application that owns the type, and may be empty. S_FALSE leaves a warning
  // as last error.
  virtual HRESULT InitializeCFS(const ZORUnicodeString& catalog, const ZORUnicodeString& type,
                                const ZORUnicodeString& clientId, ZORBaseUnknown* fatherTool) = 0;
  // Does what the form above does, with an empty client id.
  virtual HRESULT InitializeCFS(const ZORUnicodeString& catalog, const ZORUnicodeString& type,
                                ZORBaseUnknown* fatherTool) = 0;
  // Makes or prepares the body's combining shape. A new one gets the type that `reference` has or needs. Both
  // arguments may be null.
  virtual HRESULT InitializeCFS(ZORBaseUnknown* reference, ZORBaseUnknown* fatherTool) = 0;
  // Appends all combining shapes of the body. The caller deletes the list, and releases its entries.
  virtual HRESULT GetCFS(ZORListPtrZORBaseUnknown** list) = 0;
  // Appends the combining shapes of the body that answer the interface `iid`. A null list is made if there
  // are any. The caller releases the entries and deletes the list. Fails when the body has no combining shape
  // yet; then InitializeCFS may be called.
  virtual HRESULT GetCFS(ZORListPtrZORBaseUnknown** list, const IID& iid) = 0;
  // The body's only combining shape; none or several give E_FAIL and null.
  virtual HRESULT GetCFS(ZORICFS** cfs) = 0;
  // Gives the only combining shape that answers the interface `iid`; E_FAIL and null when none or several do.
  virtual HRESULT GetCFS(ZORBaseUnknown** object, const IID& iid) = 0;
  // Places an element under the body.
  virtual HRESULT AddFunctionalChild(ZORBaseUnknown* child) = 0;
  // Appends the specifications at every depth, in tree order, but not those in bodies that specifications
  // hold. A null list is made if there are any, and stays null if there are none. The caller deletes the
  // list.
  virtual HRESULT ListAllFunctionalSpecifications(ZORListValZORBaseUnknown_var*& specifications) = 0;
};
using ZORIFunctionalBody_var = ZORHandle<ZORIFunctionalBody>;
