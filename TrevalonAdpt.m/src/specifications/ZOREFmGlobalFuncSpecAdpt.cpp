/*
 * Forwards the link bookkeeping for internal features to TrevalonServices once a null argument has
 * been turned away, and answers itself for the name, which is the type name of the implementation,
 * and for the tree position, which it doesn't provide.
 */
#include "ZOREFmGlobalFuncSpecAdpt.h"

#include "ArgumentError.h"
#include "TrevalonServices.h"

HRESULT ZOREFmGlobalFuncSpecAdpt::AddLinkWithInternalFeature(ZORISpecObject* feature) {
  if (!feature) return ArgumentError();
  return TrevalonServices::AddLinkWithInternalFeature(GetImpl(), feature);
}

HRESULT ZOREFmGlobalFuncSpecAdpt::RemoveLinkWithInternalFeature(ZORISpecObject* feature) {
  if (!feature) return ArgumentError();
  return TrevalonServices::RemoveLinkWithInternalFeature(GetImpl(), feature);
}

HRESULT ZOREFmGlobalFuncSpecAdpt::GetAllInternalFeatures(ZORListValZORBaseUnknown_var** features) {
  if (!features) return ArgumentError();
  return TrevalonServices::GetAllInternalFeatures(GetImpl(), features);
}

HRESULT ZOREFmGlobalFuncSpecAdpt::GetIdentifyName(ZORUnicodeString& name) {
  name = "";
  if (!GetImpl()) return E_FAIL;
  name = GetImpl()->IsA();
  return S_OK;
}

// Position is set although the call fails, so a caller that ignores E_NOTIMPL reads -1.
HRESULT ZOREFmGlobalFuncSpecAdpt::GetPositionInSpecTree(int& position) {
  position = -1;
  return E_NOTIMPL;
}
