// Input handles as their specification sees them: which elementary specifications use the handle.
// Applications derive from it, register their class for ZORIFmInputHandle on their handle types, and tell the
// attributes.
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
  // E_FAIL when the specification lists something else among its elementary ones; the others are appended all
  // the same.
  HRESULT GetListOfPointingEFS(const ZORUnicodeString& bucket,
                               ZORListValZORBaseUnknown_var& efs) const override;
  HRESULT GetListOfPointingEFS(ZORListValZORBaseUnknown_var& efs) const override;
  HRESULT GetPointingEFSForBRep(ZORIMfBRep* brep, ZORIElementaryFunctionalSpecification** efs) const override;
  HRESULT TouchForUndoRedoTransaction() override;

  // For the lists of derived classes: appends the key of that name and, when asked, the feature that has it.
  HRESULT AddSpecAttrKey(ZORISpecAttrAccess* access, const char* name, ZORListValZORISpecAttrKey_var& keys,
                         ZORListValZORBaseUnknown_var* features = nullptr) const;
};
