/*
 * Carries the ends of an import's link across a copy. Keep reads them from the import and writes
 * them to the copy as external objects; Take reads them back from the pasted feature and removes
 * the attributes. Both walk the table Ends, so a name and its member stay paired in both
 * directions.
 */
#include "CopiedLink.h"

#include "MadeAttribute.h"
#include "PlaceInPart.h"
#include "ReturnNewError.h"
#include "TrevalonDocumentServices.h"
#include "TrevalonMMLServices.h"
#include "ZORFmIsSourceImportInfos.h"

namespace {

constexpr struct {
  const char* attribute;
  ZORBaseUnknown_var CopiedLink::*end;
} Ends[] = {{"_CopiedSource", &CopiedLink::source},
            {"_CopiedSourceInstance", &CopiedLink::sourceInstance},
            {"_CopiedTargetInstance", &CopiedLink::targetInstance},
            {"_CopiedPart", &CopiedLink::part}};

}  // namespace

HRESULT CopiedLink::Keep(ZORBaseUnknown* import, ZORBaseUnknown* copy) {
  TrevalonMMLServices::ForceLoadMML(import);
  ZORFmIsSourceImportInfos infos;
  if (Failed(TrevalonMMLServices::GetSourceImportInfos(import, import, import, nullptr, infos)))
    return E_FAIL;
  // Without an input there is no link to keep: the copy gets no attributes, and that still counts
  // as success.
  if (infos.inputLinkMode == ZORFmInputLinkMode_NoInput) return S_OK;
  if (infos.noLinkedElement) {
    return ReturnNewError(&TrevalonErrorObjServices::NewError_0098_ImpossibleToCopyAsSpecImportNotLoaded,
                          import, BodyOf(import), "");
  }
  ZORISpecObject_var target;
  TrevalonMMLServices::GetTargetProductMML(import, &target.Receive());
  const CopiedLink link{infos.sourceElement, infos.sourceProduct, target,
                        TrevalonDocumentServices::GetPart(import)};
  for (const auto& [name, end] : Ends) {
    // A null end writes no attribute, and Take then skips that name.
    if (!(link.*end)) continue;
    const Attribute attribute = MadeAttribute(copy, name, tk_external);
    if (attribute) attribute.access->SetExternalObject(attribute.key, link.*end);
  }
  return S_OK;
}

CopiedLink CopiedLink::Take(ZORBaseUnknown* pasted) {
  CopiedLink link;
  for (const auto& [name, end] : Ends) {
    const Attribute attribute(pasted, name);
    if (!attribute) continue;
    link.*end = attribute.GetExternal(true);
    // The object has to be read before its attribute goes.
    TrevalonAttributesServices::RemoveAttribute(pasted, attribute.key);
  }
  return link;
}
