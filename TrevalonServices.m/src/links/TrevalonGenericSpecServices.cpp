/*
 * Collects the attributes that an import exposes and wraps them in a ZORMmrGenericSpec. The result
 * is a pair of parallel lists: the object at a position holds the attribute whose key stands at
 * the same position in the other list. GetListOfExposedAttrKeys appends to both, and
 * CreateSpecAndInputsFromFeature starts them empty.
 */
#include "TrevalonGenericSpecServices.h"

#include "ArgumentError.h"
#include "Attribute.h"
#include "OwnedList.h"
#include "TrevalonFunctionalSpecificationServices.h"
#include "TrevalonMMLServices.h"
#include "ZORIFmImportMngt.h"
#include "ZORIMechanicalImportInternal.h"
#include "ZORMmrGenericSpec.h"

HRESULT TrevalonGenericSpecServices::GetListOfExposedAttrKeys(ZORBaseUnknown* feature,
                                                              ZORListValZORBaseUnknown_var& objects,
                                                              ZORListValZORISpecAttrKey_var& keys) {
  if (!feature) return ArgumentError();
  ZORListValZORISpecAttrKey_var exposed;
  OwnedList<ZORListValZORBaseUnknown_var> holders;
  if (Failed(TrevalonFunctionalSpecificationServices::GetExposedAttrKeys(feature, exposed, TRUE,
                                                                         &holders.Receive()))) {
    return E_FAIL;
  }
  const ZORIFmImportMngt_var import(feature);
  if (!import) return S_FALSE;
  // For these imports the link's input comes before the exposed attributes. If it can't be found,
  // the call fails with both lists unchanged.
  if (ZORIMechanicalImportInternal_var(import)) {
    Attribute input;
    if (Failed(TrevalonMMLServices::GetAttrKeyForInput(import, FALSE, &input.access.Receive(),
                                                       &input.key.Receive())) ||
        !input) {
      return E_FAIL;
    }
    objects.Append(input.access);
    keys.Append(input.key);
  }
  objects.Append(*holders);
  keys.Append(exposed);
  // The lists are appended to, so the caller has to pass them in with equal sizes.
  if (objects.Size() != keys.Size()) return E_FAIL;
  return keys.Size() ? S_OK : S_FALSE;
}

HRESULT TrevalonGenericSpecServices::CreateSpecAndInputsFromFeature(ZORBaseUnknown* feature,
                                                                    ZORIMmiSpecification** specification) {
  if (!feature || !specification) return ArgumentError();
  *specification = nullptr;
  ZORListValZORBaseUnknown_var objects;
  ZORListValZORISpecAttrKey_var keys;
  // S_FALSE means no import or no keys. Succeeded would accept it and build a specification from
  // empty lists.
  if (GetListOfExposedAttrKeys(feature, objects, keys) != S_OK) return E_FAIL;
  *specification = new ZORMmrGenericSpec(objects, keys);
  return S_OK;
}
