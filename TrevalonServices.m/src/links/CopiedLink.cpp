/*
 * Carries the link of an import through copy and paste in attributes of the copied feature. Keep
 * reads the link and writes its ends to the copy, and Take reads them from the pasted import and
 * removes them. Both walk the table Ends, so its names must stay the same between the two steps.
 * IsExpected looks only for the first entry and has to be asked before Take, which removes it.
 */
#include "CopiedLink.h"

#include "MadeAttribute.h"
#include "PlaceInPart.h"
#include "ReturnNewError.h"
#include "SourceState.h"
#include "TrevalonDocumentServices.h"
#include "TrevalonMMLServices.h"
#include "ZORFmIsSourceImportInfos.h"

namespace {

// The attributes in which the copy remembers its link. When the link is read, the documents of the source and
// of its instance are opened. The import's own instance and part are only used if they are open by then.
constexpr struct {
  const char* attribute;
  ZORBaseUnknown_var CopiedLink::*end;
  bool isOpened;
} Ends[] = {{"_CopiedSource", &CopiedLink::source, true},
            {"_CopiedSourceInstance", &CopiedLink::sourceInstance, true},
            {"_CopiedTargetInstance", &CopiedLink::targetInstance, false},
            {"_CopiedPart", &CopiedLink::part, false}};

}  // namespace

HRESULT CopiedLink::Keep(ZORBaseUnknown* import, ZORBaseUnknown* copy) {
  TrevalonMMLServices::ForceLoadMML(import);
  ZORFmIsSourceImportInfos infos;
  if (Failed(TrevalonMMLServices::GetSourceImportInfos(import, import, import, nullptr, infos)))
    return E_FAIL;
  if (infos.inputLinkMode == ZORFmInputLinkMode_NoInput) return S_OK;
  // This check stands before the first write, so a refused copy gets none of the attributes.
  if (infos.noLinkedElement || IsSourceClosed(import)) {
    return ReturnNewError(&TrevalonErrorObjServices::NewError_0098_ImpossibleToCopyAsSpecImportNotLoaded,
                          import, BodyOf(import), "");
  }
  ZORISpecObject_var target;
  TrevalonMMLServices::GetTargetProductMML(import, &target.Receive());
  // The braces fill the members in their declared order: source, sourceInstance, targetInstance,
  // part.
  const CopiedLink link{infos.sourceElement, infos.sourceProduct, target,
                        TrevalonDocumentServices::GetPart(import)};
  for (const auto& [name, end, isOpened] : Ends) {
    // An end that the link lacks gets no attribute, and Take then leaves that member null.
    if (!(link.*end)) continue;
    const Attribute attribute = MadeAttribute(copy, name, tk_external);
    if (attribute) attribute.access->SetExternalObject(attribute.key, link.*end);
  }
  return S_OK;
}

bool CopiedLink::IsExpected(ZORBaseUnknown* pasted) { return bool(Attribute(pasted, Ends[0].attribute)); }

CopiedLink CopiedLink::Take(ZORBaseUnknown* pasted) {
  CopiedLink link;
  for (const auto& [name, end, isOpened] : Ends) {
    const Attribute attribute(pasted, name);
    if (!attribute) continue;
    // The object has to be read before the next line removes the attribute that leads to it.
    link.*end = attribute.GetExternal(isOpened);
    TrevalonAttributesServices::RemoveAttribute(pasted, attribute.key);
  }
  return link;
}
