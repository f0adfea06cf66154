// Import of a single cell that was picked in another body or part.
#include "ArgumentError.h"
#include "TrevalonBaseUIServices.h"
#include "TrevalonImportServices.h"
#include "ZORIBRepAccess.h"
#include "ZORMmrInterPartCopy.h"

HRESULT TrevalonImportServices::ImportBRepAccess(ZORIBRepAccess* access, ZORBaseUnknown* target,
                                                 ZORISpecObject** imported) {
  if (!access || !target || !imported) return ArgumentError();
  *imported = nullptr;
  const auto source = ZORPathElement_var::Adopt(TrevalonBaseUIServices::ExtractPathElement(access));
  const auto place = ZORPathElement_var::Adopt(TrevalonBaseUIServices::ExtractPathElement(target));
  if (!source || !place) return E_FAIL;
  constexpr int withLink = 0;
  ZORMmrInterPartCopy copy(source, place, withLink);
  const HRESULT code = copy.Run();
  *imported = copy.GetResult();
  return *imported ? code : E_FAIL;
}
