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
  // Appends the attributes valued by knowledge parameters; default S_FALSE, none.
  virtual HRESULT GetExposedAttrKeys(ZORListValZORISpecAttrKey_var& keys) const = 0;
  // Whether a parameter may be edited; default FALSE.
  virtual HRESULT IsValidOrviParameterForEdition(ZORBaseUnknown* object, ZORISpecAttrKey* key,
                                                 ZORBoolean& valid) const = 0;
  // Appends its BRep attributes: carrier and key side by side, always in one order.
  virtual HRESULT GetBrepsAttrKeys(ZORListValZORBaseUnknown_var& features,
                                   ZORListValZORISpecAttrKey_var& keys) const = 0;
  // Appends inputs outside the functional body.
  virtual HRESULT GetExternalFuncBodyAttrKeys(ZORListValZORISpecAttrKey_var& keys) const = 0;
  // The specification that lists it; of a copy, the import.
  virtual HRESULT GetFunctionalSpecification(ZORIFunctionalSpecification** specification) const = 0;
  // Appends the elementary specifications that use it, of one bucket or all; S_FALSE when its specification
  // has none.
  virtual HRESULT GetListOfPointingEFS(const ZORUnicodeString& bucket,
                                       ZORListValZORBaseUnknown_var& efs) const = 0;
  virtual HRESULT GetListOfPointingEFS(ZORListValZORBaseUnknown_var& efs) const = 0;
  // The one that uses that BRep; E_FAIL when none.
  virtual HRESULT GetPointingEFSForBRep(ZORIMfBRep* brep,
                                        ZORIElementaryFunctionalSpecification** efs) const = 0;
  // Lets undo record a change of the handle.
  virtual HRESULT TouchForUndoRedoTransaction() = 0;
};

using ZORIFmInputHandle_var = ZORHandle<ZORIFmInputHandle>;
