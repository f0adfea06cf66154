// Input handle of a specification: what its elementary specifications take from outside. Implemented by
// applications.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORIElementaryFunctionalSpecification;
class ZORIFunctionalSpecification;
class ZORIMfBRep;

class ZORIFmInputHandle : public ZORInterface<ZORIFmInputHandle> {
 public:
  // Appends the attributes that designers see as parameters. By default there are none, with S_FALSE.
  virtual HRESULT GetExposedAttrKeys(ZORListValZORISpecAttrKey_var& keys) const = 0;
  // Whether a parameter may be edited; default FALSE.
  virtual HRESULT IsValidOrviParameterForEdition(ZORBaseUnknown* object, ZORISpecAttrKey* key,
                                                 ZORBoolean& valid) const = 0;
  // Finds the attributes that hold the handle's BReps. Appends their keys to `keys` and, in parallel, the
  // features with these attributes to `features`. The order is always the same.
  virtual HRESULT GetBrepsAttrKeys(ZORListValZORBaseUnknown_var& features,
                                   ZORListValZORISpecAttrKey_var& keys) const = 0;
  // Appends the attributes that may point outside the functional body.
  virtual HRESULT GetExternalFuncBodyAttrKeys(ZORListValZORISpecAttrKey_var& keys) const = 0;
  // Gives the specification that has the handle; for a copy inside an import, the import.
  virtual HRESULT GetFunctionalSpecification(ZORIFunctionalSpecification** specification) const = 0;
  // Appends the elementary specifications that use the handle, for one operand or, in the second form, for
  // all. S_FALSE when its specification has no elementary ones.
  virtual HRESULT GetListOfPointingEFS(const ZORUnicodeString& bucket,
                                       ZORListValZORBaseUnknown_var& efs) const = 0;
  virtual HRESULT GetListOfPointingEFS(ZORListValZORBaseUnknown_var& efs) const = 0;
  // Gives the elementary specification that uses the BRep; E_FAIL when there is none.
  virtual HRESULT GetPointingEFSForBRep(ZORIMfBRep* brep,
                                        ZORIElementaryFunctionalSpecification** efs) const = 0;
  // Lets undo record a change of the handle.
  virtual HRESULT TouchForUndoRedoTransaction() = 0;
};

using ZORIFmInputHandle_var = ZORHandle<ZORIFmInputHandle>;
