/*
 * Turns each table into bit masks once, so that a question costs at most one mask test and one
 * type comparison per row.
 */
#include "ResultKinds.h"

#include <algorithm>

#include "ZORMetaClass.h"

ResultKinds::ResultKinds(std::initializer_list<Kind> kinds) {
  for (const Kind& kind : kinds) {
    Row row{fct_FindMetaObject(kind.lateType), 0};
    for (const ZORFmResultType type : kind.resultTypes) row.resultTypes |= 1u << type;
    m_rows.push_back(row);
  }
}

HRESULT ResultKinds::Test(ZORBaseUnknown* element, ZORFmResultType asked, ZORBoolean& answer) const {
  answer = FALSE;
  const ZORBaseUnknown* const feature = element ? element->GetImpl() : nullptr;
  const ZORMetaClass* const type = feature ? feature->GetMetaObject() : nullptr;
  if (!type) return E_FAIL;
  answer = std::ranges::any_of(m_rows, [&](const Row& row) {
    // The range is checked first, as shifting a 32-bit mask by a negative count or by 32 and more
    // is undefined.
    return asked >= 0 && asked < 32 && (row.resultTypes >> asked & 1u) && type->IsAKindOf(row.lateType);
  });
  return S_OK;
}
