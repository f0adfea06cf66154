#include "TrevalonImportServices.h"

#include "Answers.h"
#include "ArgumentError.h"
#include "Flags.h"
#include "LateTypes.h"
#include "TrevalonFlags.h"
#include "TrevalonMMLServices.h"
#include "ZORFmFuncBodyStatus.h"
#include "ZORFmIsSelectionImportContext.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORIMechanicalImportInternal.h"
#include "ZORSoftwareModification.h"

class ZORIFmImportMngt;

namespace {

// Imports remember the level that they were made with. The old generation of imports, asked for as the
// library is loaded, is level 0.
ZORSoftwareModification g_importModification(IID::Parse("{C7A500EB-161C-4EFE-8C5C-5F01BA5A73FE}"),
                                             TrevalonFlags::FM_NEW_IMPORT() ? 4 : 0);

}  // namespace

GUID TrevalonImportServices::GetImportModifIID() { return g_importModification.GetIdentifier(); }
int TrevalonImportServices::GetMinimumImportModifNumber() { return 4; }
short TrevalonImportServices::GetCurrentImportModifLevel() { return g_importModification.GetCurrentLevel(); }

ZORBoolean TrevalonImportServices::IsAFunctionalImport(ZORBaseUnknown* element) {
  return ZORIFunctionalSpecification_var(element) && ZORIMechanicalImportInternal_var(element) ? TRUE : FALSE;
}

unsigned int TrevalonImportServices::GetImportFunctionalBodyStatus(
    const ZORFmIsSelectionImportContext& context) {
  const unsigned int accepted = TrevalonFlags::FM_MULTI_IMPORT() ? ZORFmFuncBodyStatus_DetectMMLCycle
                                                                 : ZORFmFuncBodyStatus_OnlyWithGlobalFeature;
  constexpr struct {
    ZORFmImportBehavior behavior;
    ZORFmFuncBodyStatus status;
  } Positions[] = {{ZORFmImportBehavior_Position_Before, ZORFmFuncBodyStatus_DestinationPositionBefore},
                   {ZORFmImportBehavior_Position_After, ZORFmFuncBodyStatus_DestinationPositionAfter},
                   {ZORFmImportBehavior_Position_Inside, ZORFmFuncBodyStatus_DestinationPositionInside}};
  unsigned int position = 0;
  for (const auto& [behavior, status] : Positions) {
    if (!position && HasFlags(context.importBehavior, behavior)) position = status;
  }
  return accepted | ZORFmFuncBodyStatus_WithCompatibleVersionLevel | position;
}

HRESULT TrevalonImportServices::IsAnImport(ZORBaseUnknown* element, ZORBoolean& isImport,
                                           ZORBoolean& withoutInput, ZORBoolean& linkedOutside) {
  isImport = withoutInput = linkedOutside = FALSE;
  if (!element) return ArgumentError();
  isImport = Answers(element, ZORInterfaceId<ZORIFmImportMngt>) ||
             LateTypeOf(element) == "ImportFunctionalSpecification";
  if (!isImport) return S_FALSE;

  const IID& import = ZORIMechanicalImportInternal::ClassId();
  if (Failed(IsImport(element, import, FALSE, linkedOutside))) return E_FAIL;
  const HRESULT code = IsImport(element, import, TRUE, linkedOutside);
  if (Succeeded(code) && !linkedOutside) withoutInput = !TrevalonMMLServices::HasInput(element);
  return code;
}
