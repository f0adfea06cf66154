/*
 * Tells whether an object is an elementary import by its late type and, on request, hands out its
 * father as the import.
 */
#include "TrevalonElementaryImportServices.h"

#include "Ancestors.h"
#include "Answers.h"
#include "ArgumentError.h"
#include "LateTypes.h"

class ZORIFmImportMngt;

HRESULT TrevalonElementaryImportServices::IsAElementaryImport(ZORBaseUnknown* object, ZORBoolean& answer,
                                                              ZORBaseUnknown** import) {
  answer = FALSE;
  if (import) *import = nullptr;
  if (!object) return ArgumentError();
  if (!object->GetImpl()) return E_FAIL;
  if (!IsAKindOf(object, "ElementaryImportFuncSpec")) return S_FALSE;
  answer = TRUE;
  if (!import) return S_OK;

  ZORBaseUnknown_var father(FatherOf(object));
  // A father without the import interface gives E_FAIL, though `answer` is already TRUE by then.
  return Answers(father, ZORInterfaceId<ZORIFmImportMngt>) ? HandOut(father, import) : E_FAIL;
}
