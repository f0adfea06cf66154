// Imports a single face that was picked in another body or part.
#include "ArgumentError.h"
#include "TrevalonBaseUIServices.h"
#include "TrevalonBasicServices.h"
#include "TrevalonImportServices.h"
#include "TrevalonMMLServices.h"
#include "ZORIBRepAccess.h"
#include "ZORMmrInterPartCopy.h"

HRESULT TrevalonImportServices::ImportBRepAccess(ZORIBRepAccess* access, ZORBaseUnknown* target,
                                                 ZORISpecObject** imported) {
  if (!access || !target || !imported) return ArgumentError();
  *imported = nullptr;
  const auto source = ZORPathElement_var::Adopt(TrevalonBaseUIServices::ExtractPathElement(access));
  const auto place = ZORPathElement_var::Adopt(TrevalonBaseUIServices::ExtractPathElement(target));
  if (!source || !place) return E_FAIL;
  // Looks for circles between parts. Those inside one part are found by its update.
  ZORISpecObject_var result;
  access->GetSelectingFeature(result.Receive());
  if (result && !TrevalonBasicServices::IsInSameSpecContainer(result, target)) {
    const HRESULT checked = TrevalonMMLServices::CheckNoMMLCycle(target, result);
    if (Failed(checked)) return checked;
  }
  // This is a mode, not a flag: 0 stands for a copy with link.
  constexpr int withLink = 0;
  ZORMmrInterPartCopy copy(source, place, withLink);
  const HRESULT code = copy.Run();
  *imported = copy.GetResult();
  return *imported ? code : E_FAIL;
}
