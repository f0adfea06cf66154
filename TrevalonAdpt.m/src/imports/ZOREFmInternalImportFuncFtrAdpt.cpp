#include "ZOREFmInternalImportFuncFtrAdpt.h"

#include "ArgumentError.h"
#include "Attribute.h"
#include "TrevalonBRepServices.h"

ZOR_REGISTER_BOA(ZORIFmInternalImportFuncFtr, ZOREFmInternalImportFuncFtrAdpt)

namespace {
constexpr const char* Name = "_MML_Name";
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
  const Attribute kept(this, Name);
  if (!kept.access) return E_FAIL;
  if (kept) name = kept.access->GetString(kept.key);
  return S_OK;
}
HRESULT ZOREFmInternalImportFuncFtrAdpt::SetIdentifyName(const ZORUnicodeString& name) {
  const Attribute kept(this, Name);
  return kept ? kept.access->SetString(kept.key, name) : E_FAIL;
}

HRESULT ZOREFmInternalImportFuncFtrAdpt::DuplicateBRep(ZORIMfBRep* brep, ZORIMfBRep** copy) {
  return TrevalonBRepServices::DuplicateBRep(this, nullptr, nullptr, this, nullptr, nullptr, brep, copy);
}
HRESULT ZOREFmInternalImportFuncFtrAdpt::DuplicateBReps(const ZORListValZORISpecObject_var& breps,
                                                        ZORListValZORISpecObject_var& copies) {
  return TrevalonBRepServices::DuplicateBReps(this, nullptr, nullptr, this, breps, copies);
}
HRESULT ZOREFmInternalImportFuncFtrAdpt::FindTargetBRepAccess(ZORIMfBRep* brep, ZORIBRepAccess** access) {
  return TrevalonBRepServices::FindTargetBRepAccess(this, nullptr, this, brep, access);
}
