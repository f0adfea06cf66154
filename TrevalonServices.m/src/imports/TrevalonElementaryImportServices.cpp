/*
 * Recognises an elementary import by the late type of its feature, and hands out the father as the
 * import that holds it.
 */
#include "TrevalonElementaryImportServices.h"

#include "ArgumentError.h"
#include "ZORISpecObject.h"
#include "ZORInterface.h"

class ZORIFmImportMngt;

HRESULT TrevalonElementaryImportServices::IsAElementaryImport(ZORBaseUnknown* object, ZORBoolean& answer,
                                                              ZORBaseUnknown** import) {
  answer = FALSE;
  if (import) *import = nullptr;
  if (!object) return ArgumentError();
  const ZORBaseUnknown* const feature = object->GetImpl();
  if (!feature) return E_FAIL;
  if (!feature->IsAKindOf("ElementaryImportFuncSpec")) return S_FALSE;
  answer = TRUE;
  // Without `import` the father isn't looked at, so its absence can't cause a failure.
  if (!import) return S_OK;

  const ZORISpecObject_var asFeature(object);
  ZORISpecObject_var father;
  if (asFeature) asFeature->GetFather(father.Receive());
  void* management = nullptr;
  // `answer` is already TRUE when this fails, so a caller must check the code first.
  if (!father || Failed(father->QueryInterface(ZORInterfaceId<ZORIFmImportMngt>, &management))) return E_FAIL;
  *import = father;  // with the reference that the query took
  return S_OK;
}
