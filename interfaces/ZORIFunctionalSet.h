// A set of functional specifications and other sets.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORIFunctionalSet : public ZORInterface<ZORIFunctionalSet> {
 public:
  // New set under this one, placed by the reference; null texts mean the default startup. E_FAIL when
  // the combining shape's client id can't be read.
  virtual HRESULT CreateFunctionalSet(ZORBaseUnknown* reference, ZORIFunctionalSet** set,
                                      ZORUnicodeString* catalog, ZORUnicodeString* startup,
                                      ZORBoolean makeCurrent) = 0;
  // The same, as last child.
  virtual HRESULT CreateFunctionalSet(ZORIFunctionalSet** set, ZORUnicodeString* catalog,
                                      ZORUnicodeString* startup, ZORBoolean makeCurrent) = 0;
  // New list of sets at every depth; null when none.
  virtual HRESULT ListAllFunctionalSets(ZORListValZORBaseUnknown_var*& sets) = 0;
  // Direct ones only.
  virtual HRESULT ListDirectFunctionalSets(ZORListValZORBaseUnknown_var*& sets) = 0;
  // New list of specifications at every depth; null when none.
  virtual HRESULT ListAllFunctionalSpecifications(ZORListValZORBaseUnknown_var*& specifications) = 0;
  // Direct ones only.
  virtual HRESULT ListDirectFunctionalSpecifications(ZORListValZORBaseUnknown_var*& specifications) = 0;
  // Nearest set above; E_FAIL when none.
  virtual HRESULT GetFatherFunctionalSet(ZORIFunctionalSet** set) = 0;
  // Whether this set is a functional body.
  virtual HRESULT IsAFunctionalBody(ZORBoolean& answer) = 0;
  // 1 for host tool type 3, 2 for tool type 2, else E_FAIL with 0; a functional body answers for its
  // root set.
  virtual HRESULT GetSetType(unsigned int& type) = 0;
  // Whether the set holds at least one specification.
  virtual HRESULT HasFunctionalSpecifications(ZORBoolean& answer) = 0;
};
using ZORIFunctionalSet_var = ZORHandle<ZORIFunctionalSet>;
