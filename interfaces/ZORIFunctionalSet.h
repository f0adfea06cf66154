// A set of functional specifications and other sets.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORIFunctionalSet : public ZORInterface<ZORIFunctionalSet> {
 public:
  // Creates a set under this set: right behind the reference, which is a child of this set, or as last child
  // when the reference is null. With null texts the new set has the default startup.
  virtual HRESULT CreateFunctionalSet(ZORBaseUnknown* reference, ZORIFunctionalSet** set,
                                      ZORUnicodeString* catalog, ZORUnicodeString* startup,
                                      ZORBoolean makeCurrent) = 0;
  // Creates a set as last child of this set.
  virtual HRESULT CreateFunctionalSet(ZORIFunctionalSet** set, ZORUnicodeString* catalog,
                                      ZORUnicodeString* startup, ZORBoolean makeCurrent) = 0;
  // Appends the sets at every depth, but not those in bodies that specifications hold. A null list is made if
  // there are any, and stays null if there are none. The caller deletes the list.
  virtual HRESULT ListAllFunctionalSets(ZORListValZORBaseUnknown_var*& sets) = 0;
  // Appends only the sets directly under this set. A null list is made as in ListAllFunctionalSets.
  virtual HRESULT ListDirectFunctionalSets(ZORListValZORBaseUnknown_var*& sets) = 0;
  // Appends the specifications at every depth, but not those in bodies that specifications hold. A null list
  // is made if there are any, and stays null if there are none. The caller deletes the list.
  virtual HRESULT ListAllFunctionalSpecifications(ZORListValZORBaseUnknown_var*& specifications) = 0;
  // Appends only the specifications directly under this set. A null list is made as in
  // ListAllFunctionalSpecifications.
  virtual HRESULT ListDirectFunctionalSpecifications(ZORListValZORBaseUnknown_var*& specifications) = 0;
  // Gives the nearest set above this one. E_FAIL when there is none; main sets don't count.
  virtual HRESULT GetFatherFunctionalSet(ZORIFunctionalSet** set) = 0;
  // Whether this set is a functional body.
  virtual HRESULT IsAFunctionalBody(ZORBoolean& answer) = 0;
  // Tells which kind of geometrical set this is, as ZORFmDesignStatus; 0 with E_FAIL when it is none. A
  // functional body answers for its root set.
  virtual HRESULT GetSetType(unsigned int& type) = 0;
  // Whether the set holds at least one specification.
  virtual HRESULT HasFunctionalSpecifications(ZORBoolean& answer) = 0;
};
using ZORIFunctionalSet_var = ZORHandle<ZORIFunctionalSet>;
