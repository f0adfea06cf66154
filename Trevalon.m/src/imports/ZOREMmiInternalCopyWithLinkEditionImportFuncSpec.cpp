// Points an import at another source in its part.
#include <algorithm>

#include "Ancestors.h"
#include "CombiningShapes.h"
#include "HostFrame.h"
#include "ImportableKind.h"
#include "LateTypes.h"
#include "PlaceInPart.h"
#include "RequiredCFS.h"
#include "ReturnLastError.h"
#include "ReturnNewError.h"
#include "TrevalonGenericSpecServices.h"
#include "TrevalonImportServices.h"
#include "TrevalonMMLServices.h"
#include "TrevalonServices.h"
#include "ZORExtension.h"
#include "ZORFmFuncBodyStatus.h"
#include "ZORIFmImportMngt.h"
#include "ZORIFmUpgradeMngt.h"
#include "ZORIMmiInternalCopyWithLinkEdition.h"
#include "ZORIMmiResultFreeze.h"
#include "ZORIMmiSpecification.h"
#include "ZORMmrGenericInputLink.h"
#include "ZORMmrGenericSpecFactory.h"

using Errors = TrevalonErrorObjServices;

namespace {

// Whether the element can become the source of the import: it must lie in the same part, and be of the same
// kind as the present source; a main set with result also counts as a set. If the source is a specification,
// either both the element and the import are made of pieces, or neither is.
bool MayBeSource(ZORBaseUnknown* element, ZORBaseUnknown* import) {
  using Imports = TrevalonImportServices;
  ZORFmImportType type = ZORFmImportType_Unknown;
  return Succeeded(Imports::GetImportType(import, type)) && IsOfType(element, type) &&
         (type != ZORFmImportType_FunctionalSpecification ||
          Imports::WithElementaryImport(element) == Imports::WithElementaryImport(import)) &&
         PartOf(element) == PartOf(import);
}

// Whether everything in the body except its imports can go to the newest version. Imports don't count:
// with another source, they may go there, too. False also when an application raises an error.
bool AllElseCanFollow(ZORBaseUnknown* shape) {
  const ZORIFmUpgradeMngt_var upgrade(shape);
  return !upgrade || Succeeded(InApplicationFrame([&] {
    ZORBoolean can = FALSE, must = FALSE;
    ZORListValZORISpecObject_var refusing;
    upgrade->IsUpgradable(can, must, TRUE, nullptr, &refusing);
    return std::ranges::all_of(refusing, [](const ZORIFmImportMngt_var& import) { return !!import; })
               ? S_OK
               : E_FAIL;
  }));
}

// The element's body may have a newer version than the import's body. Tells whether the import can follow to
// that version, with everything in its body. Other imports there don't count.
bool FollowsToVersionOf(ZORBaseUnknown* import, ZORBaseUnknown* element) {
  const ZORICFS_var own = CombiningShapeOf(import), other = CombiningShapeOf(element);
  RequiredCFS required;
  return own && other && LateTypeOf(own) == LateTypeOf(other) &&
         required.Read(import, ZORFmCFSCheck_DefaultInfos) == S_OK && required.Accepts(CFSVersionOf(other)) &&
         AllElseCanFollow(own);
}

// Whether the import's body accepts the element as a source, either now or once this body has the version of
// the element's body.
bool FitsBodyOf(ZORBaseUnknown* import, ZORBaseUnknown* element) {
  ZORBoolean fits = FALSE;
  return (Succeeded(TrevalonCFSServices::IsCompatibleCFSVersion(
              element, BodyOf(import), fits, ZORFmFuncBodyStatus_WithCompatibleVersionLevel,
              ZORFMActionContext_Dressup)) &&
          fits) ||
         FollowsToVersionOf(import, element);
}

// Whether the import would wait for itself if the element were its source: directly, or through something
// that needs its result.
bool LeadsBack(ZORBaseUnknown* import, ZORBaseUnknown* element) {
  ZORBoolean closesCycle = FALSE;
  TrevalonServices::DetectPotentialUpdateCycle(import, element, closesCycle,
                                               ZORIFunctionalServices::DetectUpdateCycle_WithCFE);
  return closesCycle;
}

}  // namespace

class ZOREMmiInternalCopyWithLinkEditionImportFuncSpec
    : public ZORExtension<ZOREMmiInternalCopyWithLinkEditionImportFuncSpec,
                          ZORIMmiInternalCopyWithLinkEdition> {
 public:
  static constexpr ZORClassInfo Info{
      4, ZORIMmiInternalCopyWithLinkEdition::MetaObject, {"ImportFunctionalSpecification"}};

  HRESULT ReplaceInput(const ZORBaseUnknown_var& element, ZORBoolean flag) override {
    if (!element) return ReturnNewError(&Errors::NewError_0100_InternalCopyWithLink_InputNull, this, "");
    const ZORIMmiResultFreeze_var result(this);
    if (!result || !TrevalonMMLServices::HasInput(this)) {
      return ReturnNewError(&Errors::NewError_0101_InternalCopyWithLink_NotLinkedInPart, this, "");
    }
    if (result->IsFrozen()) {
      return ReturnNewError(&Errors::NewError_0101_InternalCopyWithLink_ResultFrozen, this, "");
    }
    if (!MayBeSource(element, this))
      return ReturnNewError(&Errors::NewError_0113_InvalidFuncElemForImport, element, "");
    if (!FitsBodyOf(this, element)) {
      return ReturnLastErrorOr(
          [&] { return ReturnNewError(&Errors::NewError_0113_InvalidFuncElemForImport, element, ""); });
    }
    if (LeadsBack(this, element))
      return ReturnNewError(&Errors::NewError_0015_DetectMMCycleLink, element, BodyOf(this), "");
    const HRESULT checked = TrevalonMMLServices::CheckNoMMLCycle(FatherOf(this), element);
    if (Failed(checked)) return checked;

    ZORIMmiSpecification_var specification;
    ZORMmrGenericInputLink_var input;
    ZORMmrGenericLink_var link;
    if (Failed(TrevalonGenericSpecServices::CreateSpecAndInputsFromFeature(this, &specification.Receive())) ||
        Failed(specification->GetInputLink("_MML_InputLink", input.Receive())) ||
        Failed(ZORMmrGenericSpecFactory::CreateLinkFromPointedObject(element, link.Receive()))) {
      return E_FAIL;
    }
    return input->SetLink(link, flag);
  }
};
ZOR_REGISTER_BOA(ZORIMmiInternalCopyWithLinkEdition, ZOREMmiInternalCopyWithLinkEditionImportFuncSpec)
