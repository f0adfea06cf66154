// Input handles as their specification sees them: which elementary specifications use the handle.
// Applications derive from this class, and register their class for ZORIFmInputHandle on their handle types.
// Their class lists the attributes of the handle, in the operations named ...AttrKeys.
#pragma once

#include "ZORIFmInputHandle.h"

class ZORISpecAttrAccess;

class ZOREFmInputHandleAdpt : public ZORIFmInputHandle {
 public:
  HRESULT GetExposedAttrKeys(ZORListValZORISpecAttrKey_var& keys) const override;
  HRESULT IsValidOrviParameterForEdition(ZORBaseUnknown* object, ZORISpecAttrKey* key,
                                         ZORBoolean& valid) const override;
  HRESULT GetBrepsAttrKeys(ZORListValZORBaseUnknown_var& features,
                           ZORListValZORISpecAttrKey_var& keys) const override;
  HRESULT GetExternalFuncBodyAttrKeys(ZORListValZORISpecAttrKey_var& keys) const override;
  HRESULT GetFunctionalSpecification(ZORIFunctionalSpecification** specification) const override;
  // Appends the elementary specifications that use the handle; with `bucket`, only those of this operand.
  HRESULT GetListOfPointingEFS(const ZORUnicodeString& bucket,
                               ZORListValZORBaseUnknown_var& efs) const override;
  HRESULT GetListOfPointingEFS(ZORListValZORBaseUnknown_var& efs) const override;
  HRESULT GetPointingEFSForBRep(ZORIMfBRep* brep, ZORIElementaryFunctionalSpecification** efs) const override;
  HRESULT TouchForUndoRedoTransaction() override;

  // Helps derived classes to list attributes: appends the key of the attribute `name` to `keys` and, when
  // `features` is given, the feature that has the attribute to `features`.
  HRESULT AddSpecAttrKey(ZORISpecAttrAccess* access, const char* name, ZORListValZORISpecAttrKey_var& keys,
                         ZORListValZORBaseUnknown_var* features = nullptr) const;
};
