/*
 * Finds the elementary specifications that use an input handle. The search goes from the handle to
 * its functional specification, through the elementary ones listed there, and compares the handle
 * of each with this one. Both list queries share that search, and the query for a single BRep
 * narrows its result to the first match. The queries for attribute keys add nothing to the
 * caller's lists.
 */
#include "ZOREFmInputHandleAdpt.h"

#include "ArgumentError.h"
#include "Attribute.h"
#include "Features.h"
#include "HostFrame.h"
#include "OwnedList.h"
#include "SupportOf.h"
#include "TrevalonFunctionalSpecificationServices.h"
#include "TrevalonImportIHServices.h"
#include "ZORIElementaryFunctionalSpecification.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORIMfBRep.h"

namespace {

using ElementarySpec = ZORIElementaryFunctionalSpecification_var;

// Appends the elementary specifications that use the handle. With a bucket, only those for this operand.
HRESULT ListPointingEFS(const ZORIFmInputHandle& handle, const ZORUnicodeString* bucket, Features& pointing) {
  ZORIFunctionalSpecification_var specification;
  if (Failed(handle.GetFunctionalSpecification(&specification.Receive())) || !specification) return E_FAIL;
  OwnedList<Features> all;
  // Having no list counts as success with nothing found, because Failed() is false for S_FALSE.
  // GetPointingEFSForBRep then runs over an empty list and ends with E_FAIL.
  if (Failed(specification->GetListOfElementaryFuncSpecs(all.Receive())) || !all.Get()) return S_FALSE;

  // An entry that can't be read doesn't stop the search. If the second of three fails, the first
  // and third are still examined and may be appended, but the result is E_FAIL: the list is then
  // usable, though perhaps too short.
  bool complete = true;
  for (const ZORBaseUnknown_var& each : all) {
    const ElementarySpec efs(each);
    ZORUnicodeString name;
    if (!efs || (bucket && Failed(efs->GetBucketName(name)))) {
      complete = false;
      continue;
    }
    if (bucket && name != *bucket) continue;
    ZORIFmInputHandle_var used;
    // An elementary specification that gives no handle simply doesn't use this one, so it leaves
    // `complete` as it is.
    if (Succeeded(efs->GetInputHandle(&used.Receive())) && used && used->IsEqual(&handle)) {
      pointing.Append(efs);
    }
  }
  return complete ? S_OK : E_FAIL;
}

// Whether the elementary specification `efs`, which uses the handle, works on the selection. If `efs` and the
// selection both tell the solid on which they stand, it must be the same solid. Otherwise `efs` must list the
// selection, unless no other elementary specification uses the handle.
bool WorksOnBRep(const ElementarySpec& efs, ZORIMfBRep* brep, const ZORISpecObject_var& support,
                 bool isTheOnlyOne) {
  // A failure here leaves the context null, and the later tests decide instead.
  ZORISpecObject_var context;
  efs->GetInputContext(&context.Receive());
  // When both solids are known, this answer is final. A sole user that starts from solid A is
  // refused for a selection on solid B.
  if (context && support) return context == support;
  if (isTheOnlyOne) return true;
  OwnedList<Features> taken;
  return Succeeded(efs->GetListOfInputBrep(taken.Receive())) && (*taken).Locate(brep) != 0;
}

}  // namespace

HRESULT ZOREFmInputHandleAdpt::GetExposedAttrKeys(ZORListValZORISpecAttrKey_var&) const { return S_FALSE; }

HRESULT ZOREFmInputHandleAdpt::IsValidOrviParameterForEdition(ZORBaseUnknown*, ZORISpecAttrKey*,
                                                              ZORBoolean& valid) const {
  valid = FALSE;
  return S_OK;
}

HRESULT ZOREFmInputHandleAdpt::GetBrepsAttrKeys(Features&, ZORListValZORISpecAttrKey_var&) const {
  return S_OK;
}

HRESULT ZOREFmInputHandleAdpt::GetExternalFuncBodyAttrKeys(ZORListValZORISpecAttrKey_var&) const {
  return S_OK;
}

HRESULT ZOREFmInputHandleAdpt::GetFunctionalSpecification(ZORIFunctionalSpecification** specification) const {
  if (!specification) return ArgumentError();
  return TrevalonFunctionalSpecificationServices::GetFunctionalSpecification(GetImpl(), specification);
}

HRESULT ZOREFmInputHandleAdpt::GetListOfPointingEFS(const ZORUnicodeString& bucket, Features& efs) const {
  return ListPointingEFS(*this, &bucket, efs);
}

HRESULT ZOREFmInputHandleAdpt::GetListOfPointingEFS(Features& efs) const {
  return ListPointingEFS(*this, nullptr, efs);
}

HRESULT ZOREFmInputHandleAdpt::GetPointingEFSForBRep(ZORIMfBRep* brep,
                                                     ZORIElementaryFunctionalSpecification** efs) const {
  if (!brep || !efs) return ArgumentError();
  *efs = nullptr;
  const ZORISpecObject_var support = SupportOf(brep);
  Features pointing;
  // A partial list is of no use here: if one of two users had been skipped, the size would be 1
  // and the other would pass as the only one.
  if (Failed(GetListOfPointingEFS(pointing))) return E_FAIL;
  // The size counts the users of the handle for all operands. If several would fit, the first in
  // the order of the specification's list is handed out.
  for (const ZORBaseUnknown_var& each : pointing) {
    ElementarySpec found(each);
    if (found && WorksOnBRep(found, brep, support, pointing.Size() == 1)) return HandOut(found, efs);
  }
  return E_FAIL;
}

HRESULT ZOREFmInputHandleAdpt::TouchForUndoRedoTransaction() {
  return TrevalonImportIHServices::TouchForUndoRedoTransaction(GetImpl());
}

// Appends the key and its access together, so entry n of `features` belongs to entry n of `keys`
// if both lists were equally long before. An unknown name changes neither list. Several keys of
// one access repeat that access.
HRESULT ZOREFmInputHandleAdpt::AddSpecAttrKey(ZORISpecAttrAccess* access, const char* name,
                                              ZORListValZORISpecAttrKey_var& keys, Features* features) const {
  if (!access || !name) return ArgumentError();
  const ZORISpecAttrKey_var key = KeyNamed(access, name);
  if (!key) return E_FAIL;
  keys.Append(key);
  if (features) features->Append(access);
  return S_OK;
}
