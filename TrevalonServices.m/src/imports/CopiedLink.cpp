#include "CopiedLink.h"

#include "MadeAttribute.h"
#include "PlaceInPart.h"
#include "ReturnNewError.h"
#include "SourceState.h"
#include "TrevalonDocumentServices.h"
#include "TrevalonImportServices.h"
#include "TrevalonMMLServices.h"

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
  CopiedLink link;
  ZORFmImportType type = ZORFmImportType_Unknown;
  ZORBoolean isMissing = FALSE;
  ZORISpecObject_var target;
  TrevalonMMLServices::ForceLoadMML(import);
  TrevalonImportServices::GetLinkedFuncElem(import, &link.source.Receive(), type, isMissing,
                                            &link.sourceInstance.Receive());
  TrevalonMMLServices::GetTargetProductMML(import, &target.Receive());
  link.targetInstance = target;
  link.part = TrevalonDocumentServices::GetPart(import);
  if (!link.source && IsSourceClosed(import)) {
    return ReturnNewError(&TrevalonErrorObjServices::NewError_0098_ImpossibleToCopyAsSpecImportNotLoaded,
                          import, BodyOf(import), "");
  }
  for (const auto& [name, end] : Ends) {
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
    TrevalonAttributesServices::RemoveAttribute(pasted, attribute.key);
  }
  return link;
}
