// Default and global functional specifications: a global one is the only one of its kind in its functional
// body, and may have a fixed place there.
#include "Ancestors.h"
#include "ArgumentError.h"
#include "LateTypes.h"
#include "OwnedList.h"
#include "PlaceInPart.h"
#include "ReturnNewError.h"
#include "SpecificationsIn.h"
#include "TrevalonFunctionalSpecificationServices.h"
#include "ZORIFmGlobalFuncSpec.h"
#include "ZORIFunctionalSpecification.h"

// One application keeps its default specifications in a manager. The manager is itself a default
// specification, too.
ZORBoolean TrevalonFunctionalSpecificationServices::IsADefaultFuncSpec(ZORBaseUnknown* element) {
  constexpr const char* manager = "GoxDefaultsManager";
  if (!element || !ZORIFunctionalSpecification_var(element)) return FALSE;
  return IsAKindOf(element, manager) || IsAKindOf(FatherOf(element), manager) ? TRUE : FALSE;
}

ZORBoolean TrevalonFunctionalSpecificationServices::IsAGlobalFuncSpec(ZORBaseUnknown* element) {
  if (!element) return FALSE;
  if (ZORIFmGlobalFuncSpec_var(element)) return TRUE;
  // One application has global specifications that don't answer the interface.
  return ZORIFunctionalSpecification_var(element) && IsAKindOf(element, "GoxShell") ? TRUE : FALSE;
}

HRESULT TrevalonFunctionalSpecificationServices::GetGlobalFuncSpecIdentifyName(ZORBaseUnknown* specification,
                                                                               ZORUnicodeString& name) {
  name = "";
  if (!specification) return ArgumentError();
  if (const ZORIFmGlobalFuncSpec_var global(specification); global) {
    const HRESULT told = global->GetIdentifyName(name);
    if (told != E_NOTIMPL) return told;
  } else if (!IsAGlobalFuncSpec(specification)) {
    return E_FAIL;
  }
  // Without a name of its own, the specification is known by its type.
  const ZORBaseUnknown* const feature = specification->GetImpl();
  if (!feature) return E_FAIL;
  name = feature->IsA();
  return S_OK;
}

HRESULT TrevalonFunctionalSpecificationServices::IsSameGlobalFuncSpec(ZORBaseUnknown* first,
                                                                      ZORBaseUnknown* second,
                                                                      ZORBoolean& same) {
  same = FALSE;
  if (!first || !second) return ArgumentError();
  ZORUnicodeString firstName;
  ZORUnicodeString secondName;
  if (Failed(GetGlobalFuncSpecIdentifyName(first, firstName)) ||
      Failed(GetGlobalFuncSpecIdentifyName(second, secondName))) {
    return E_FAIL;
  }
  same = firstName == secondName ? TRUE : FALSE;
  return S_OK;
}

// Whether the functional body of `context` holds a global specification of the same name. If `context` is
// null, the body of the specification is searched. The given specification counts, too, if it lies in that
// body.
HRESULT TrevalonFunctionalSpecificationServices::SameGlobalFuncSpecAlreadyExist(ZORBaseUnknown* context,
                                                                                ZORBaseUnknown* specification,
                                                                                ZORBoolean& exists) {
  exists = FALSE;
  if (!specification) return ArgumentError();
  const ZORIFunctionalBody_var body = BodyOf(context ? context : specification);
  OwnedList<ZORListValZORBaseUnknown_var> globals;
  if (!body || Failed(ListSpecificationsIn(body, globals, ZORFmFuncElemType_GlobalSpec))) {
    return E_FAIL;
  }
  bool all = true;
  for (const ZORBaseUnknown_var& global : globals) {
    if (Failed(IsSameGlobalFuncSpec(specification, global, exists))) all = false;
    if (exists) return S_OK;
  }
  return all ? S_OK : E_FAIL;
}

HRESULT TrevalonFunctionalSpecificationServices::GetGlobalFuncSpecPositionInSpecTree(
    ZORBaseUnknown* specification, int& position) {
  position = -1;
  if (!specification) return ArgumentError();
  const ZORIFmGlobalFuncSpec_var global(specification);
  // Without the interface, a global specification has no fixed place: -1.
  if (!global) return IsAGlobalFuncSpec(specification) ? S_OK : E_FAIL;
  const HRESULT told = global->GetPositionInSpecTree(position);
  if (Succeeded(told)) return told;
  return ReturnNewError(&TrevalonErrorObjServices::NewError_Internal,
                        "ZORIFmGlobalFuncSpec::GetPositionInSpecTree return FAILED");
}

HRESULT TrevalonFunctionalSpecificationServices::SortGlobalFuncSpecsByPositionInSpecTree(
    ZORListValZORBaseUnknown_var& specifications) {
  if (!specifications.Size()) return E_FAIL;
  specifications.QuickSort(SortGlobalFuncSpecsByPositionInSpecTreeCallback);
  return S_OK;
}

int TrevalonFunctionalSpecificationServices::SortGlobalFuncSpecsByPositionInSpecTreeCallback(
    ZORBaseUnknown_var* first, ZORBaseUnknown_var* second) {
  const auto read = [](ZORBaseUnknown_var* element, int& position) {
    const ZORIFmGlobalFuncSpec_var global(element ? element->Get() : nullptr);
    return global && Succeeded(global->GetPositionInSpecTree(position));
  };
  int firstPosition = 0;
  int secondPosition = 0;
  if (!read(first, firstPosition) || !read(second, secondPosition)) return -1;
  // QuickSort puts `first` first when the answer is positive: so the lowest position comes first.
  return secondPosition - firstPosition;
}
