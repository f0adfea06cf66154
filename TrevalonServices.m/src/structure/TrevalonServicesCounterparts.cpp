// Finds the counterpart of a feature of an import's source: a piece of the import, or an element of the
// target's combining shape.
#include "ArgumentError.h"
#include "ForEach.h"
#include "TrevalonCFEServices.h"
#include "TrevalonElementaryImportServices.h"
#include "TrevalonImportServices.h"
#include "TrevalonServices.h"
#include "ZORIElementaryFunctionalSpecification.h"
#include "ZORISpecObject.h"

// The kind of source decides the way: an element of a combining shape is matched by operand name
// in targetCFS, any other through the import's elementary pieces. sourceElement and targetElement
// are only checked for null.
HRESULT TrevalonServices::RetrieveTargetFeature(ZORBaseUnknown* import, ZORBaseUnknown* sourceElement,
                                                ZORBaseUnknown* targetElement, ZORBaseUnknown*,
                                                ZORBaseUnknown* targetCFS, ZORISpecObject* source,
                                                ZORISpecObject** target) {
  if (!sourceElement || !targetElement || !source || !target) return ArgumentError();
  *target = nullptr;
  ZORBoolean isCFE = FALSE;
  if (Failed(TrevalonCFEServices::IsACFE(source, isCFE))) return E_FAIL;
  // This case comes before the check of import, so such a source can be matched even when import
  // is null.
  if (isCFE) {
    const ZORUnicodeString operand = TrevalonCFEServices::GetCFEOperandName(source);
    if (operand.IsEmpty() || !targetCFS) return E_FAIL;
    return TrevalonCFEServices::GetCFEByName(targetCFS, operand, target);
  }
  // E_NOTIMPL sets an import without elementary pieces, or no import, apart from a piece that
  // wasn't found, which gives E_FAIL.
  if (!import || !TrevalonImportServices::WithElementaryImport(import)) return E_NOTIMPL;
  ZORIElementaryFunctionalSpecification_var elementary;
  TrevalonElementaryImportServices::GetElementaryImportFromSourceFuncSpec(import, source,
                                                                          &elementary.Receive());
  ZORISpecObject_var found(elementary);
  return found ? HandOut(found, target) : E_FAIL;
}

// Appends to targets without clearing it. A source without a counterpart leaves no gap, so
// positions in the two lists need not match.
HRESULT TrevalonServices::RetrieveTargetFeatures(ZORBaseUnknown* import, ZORBaseUnknown* sourceElement,
                                                 ZORBaseUnknown* targetElement, ZORBaseUnknown* sourceCFS,
                                                 ZORBaseUnknown* targetCFS,
                                                 const ZORListValZORISpecObject_var& sources,
                                                 ZORListValZORISpecObject_var& targets) {
  if (!sourceElement || !targetElement) return ArgumentError();
  return ForEach(sources, [&](ZORISpecObject& source) {
    ZORISpecObject_var target;
    // The result is dropped because target alone decides; even E_NOTIMPL reaches ForEach as
    // E_FAIL.
    RetrieveTargetFeature(import, sourceElement, targetElement, sourceCFS, targetCFS, &source,
                          &target.Receive());
    if (target) targets.Append(target);
    return target ? S_OK : E_FAIL;
  });
}
