#include "ZOREFmInternalImportFuncFtrAdpt.h"

#include "Ancestors.h"
#include "ArgumentError.h"
#include "Attribute.h"
#include "TrevalonBRepServices.h"
#include "ZORISpecObject.h"

ZOR_REGISTER_BOA(ZORIFmInternalImportFuncFtr, ZOREFmInternalImportFuncFtrAdpt)

namespace {
constexpr const char* NameAttribute = "_MML_Name";
}

HRESULT ZOREFmInternalImportFuncFtrAdpt::InitData(ZORISpecObject* source) {
  return source ? S_OK : ArgumentError();
}
HRESULT ZOREFmInternalImportFuncFtrAdpt::SynchronizeData(ZORISpecObject* source, int) {
  return source ? S_OK : ArgumentError();
}
HRESULT ZOREFmInternalImportFuncFtrAdpt::IsDataSynchronized(ZORISpecObject* source,
                                                            ZORBoolean& synchronized) {
  synchronized = FALSE;
  return source ? S_OK : ArgumentError();
}

HRESULT ZOREFmInternalImportFuncFtrAdpt::GetIdentifyName(ZORUnicodeString& name) {
  name = "";
  const Attribute attribute(this, NameAttribute);
  if (!attribute.access) return E_FAIL;
  if (attribute) name = attribute.access->GetString(attribute.key);
  return S_OK;
}
HRESULT ZOREFmInternalImportFuncFtrAdpt::SetIdentifyName(const ZORUnicodeString& name) {
  const Attribute attribute(this, NameAttribute);
  return attribute ? attribute.access->SetString(attribute.key, name) : E_FAIL;
}

// The selections are copied to the import, which is the father of this feature.
HRESULT ZOREFmInternalImportFuncFtrAdpt::DuplicateBRep(ZORIMfBRep* brep, ZORIMfBRep** copy) {
  const ZORISpecObject_var import = FatherOf(GetImpl());
  return TrevalonBRepServices::DuplicateBRep(import, nullptr, nullptr, import, nullptr, nullptr, brep, copy);
}
HRESULT ZOREFmInternalImportFuncFtrAdpt::DuplicateBReps(const ZORListValZORISpecObject_var& breps,
                                                        ZORListValZORISpecObject_var& copies) {
  const ZORISpecObject_var import = FatherOf(GetImpl());
  return TrevalonBRepServices::DuplicateBReps(import, nullptr, nullptr, import, breps, copies);
}
HRESULT ZOREFmInternalImportFuncFtrAdpt::FindTargetBRepAccess(ZORIMfBRep* brep, ZORIBRepAccess** access) {
  const ZORISpecObject_var import = FatherOf(GetImpl());
  return TrevalonBRepServices::FindTargetBRepAccess(import, nullptr, import, brep, access);
}
