/*
 * Tells whether an element is an import, of which kind it is, what it is made of, and what it
 * demands of the body that it goes into. The software level of the element picks the way: at level
 * 0 an import is known by the features inside it, at other levels by its multi-model link. Answers
 * come back in reference arguments, and the return code tells whether they could be found. The
 * list of internal features is the base for recognising the oldest imports, so a change to what it
 * holds also changes what counts as an import.
 */
#include "TrevalonImportServices.h"

#include "Answers.h"
#include "ArgumentError.h"
#include "Flags.h"
#include "InternalStatusBits.h"
#include "LateTypes.h"
#include "OwnedList.h"
#include "Says.h"
#include "TrevalonCFEServices.h"
#include "TrevalonFRTCServices.h"
#include "TrevalonFlags.h"
#include "TrevalonFunctionalSpecificationInternalServices.h"
#include "TrevalonImportAttributesServices.h"
#include "TrevalonImportDressupServices.h"
#include "TrevalonInternalStatusServices.h"
#include "TrevalonMMLServices.h"
#include "TrevalonServices.h"
#include "ZORFMActionContext.h"
#include "ZORFmFuncBodyStatus.h"
#include "ZORFmIsSelectionImportContext.h"
#include "ZORFmManageContribution.h"
#include "ZORIElementaryFunctionalSpecification.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORIMechanicalImportInternal.h"
#include "ZORISpecObject.h"

// The interface is only named to get its id in IsAnImport, so a declaration is enough.
class ZORIFmImportMngt;

namespace {

// Whether the element has a multi-model link. With `linkedOutside`, only a link that leaves the part counts.
HRESULT IsLinkedImport(ZORBaseUnknown* element, ZORBoolean linkedOutside, ZORBoolean& answer) {
  answer = FALSE;
  // No link at all is a definite no, hence success with the answer FALSE.
  if (!TrevalonMMLServices::HasMML(element)) return S_OK;
  ZORFmInputLinkMode mode{};
  ZORFmMMLLevel level{};
  if (linkedOutside && Failed(TrevalonMMLServices::GetInputLinkModeMML(element, mode, level))) return S_OK;
  // With `linkedOutside`, RefRefInput gives TRUE and S_OK, LocalInput gives FALSE and S_OK, and a
  // mode that is in neither group gives FALSE and E_FAIL. Without `linkedOutside` the mode isn't
  // read, and having a link is enough.
  answer = !linkedOutside || mode == ZORFmInputLinkMode_RefRefInput ||
           mode == ZORFmInputLinkMode_RefInstInput || mode == ZORFmInputLinkMode_PositionedRepRep;
  // Fails when it was asked whether the link leaves the part, and the mode doesn't tell.
  return answer || mode == ZORFmInputLinkMode_LocalInput ? S_OK : E_FAIL;
}

bool HasStatusBit(ZORBaseUnknown* import, unsigned int bit) {
  return Says(&TrevalonInternalStatusServices::ReadInternalStatusBit, import, bit);
}

}  // namespace

// --- What an element is

HRESULT TrevalonImportServices::IsImport(ZORBaseUnknown* element, const IID& iid, ZORBoolean linkedOutside,
                                         ZORBoolean& answer) {
  answer = FALSE;
  if (!element) return ArgumentError();
  short level = 0;
  const bool isKnown = Succeeded(GetSoftVersion(element, level));
  // From here on `iid` plays no part. At level 0 it is the other way round: `iid` decides and
  // `linkedOutside` is ignored.
  if (isKnown && level) return IsLinkedImport(element, linkedOutside, answer);
  if (isKnown) return IsOldImport(element, iid, answer);

  // While its generation can't be told, the element may be an import of either kind.
  ZORBoolean linked = FALSE, old = FALSE;
  // Each call resets its own answer first, so the two need separate variables. One success is
  // enough: if the question about the link fails and the other finds an old import, the result is
  // TRUE with S_OK.
  const HRESULT askedLink = IsLinkedImport(element, linkedOutside, linked);
  const HRESULT askedOld = IsOldImport(element, iid, old);
  answer = linked || old;
  return Failed(askedLink) && Failed(askedOld) ? E_FAIL : S_OK;
}

HRESULT TrevalonImportServices::IsImport(ZORBaseUnknown* element, ZORBoolean linkedOutside,
                                         ZORBoolean& answer) {
  // Takes the link interface as the mark of the features inside an old import.
  return IsImport(element, ZORIMechanicalImportInternal::ClassId(), linkedOutside, answer);
}

// An import of the oldest generation is recognised by the features inside it, which all answer the interface
// `iid`.
HRESULT TrevalonImportServices::IsOldImport(ZORBaseUnknown* element, const IID& iid, ZORBoolean& answer) {
  answer = FALSE;
  ZORListValZORBaseUnknown_var features;
  if (!ZORIFunctionalSpecification_var(element) || Failed(GetAllInternalImportFeatures(element, features)))
    return E_FAIL;
  // Starts from whether there are any features, because the loop alone would let an empty list
  // pass as an import. After that, a single feature without the interface makes the answer FALSE.
  answer = features.Size() > 0;
  for (const ZORBaseUnknown_var& feature : features) answer = answer && Answers(feature, iid);
  return S_OK;
}

HRESULT TrevalonImportServices::IsAnImport(ZORBaseUnknown* element, ZORBoolean& isImport,
                                           ZORBoolean& withoutInput, ZORBoolean& linkedOutside) {
  isImport = withoutInput = linkedOutside = FALSE;
  if (!element) return ArgumentError();
  // Either sign is enough: the interface for managing imports, or the name of the late type for an
  // element that doesn't answer that interface.
  isImport = Answers(element, ZORInterfaceId<ZORIFmImportMngt>) ||
             LateTypeOf(element) == "ImportFunctionalSpecification";
  // S_FALSE means that the question was answered with no, and all three answers are FALSE.
  if (!isImport) return S_FALSE;

  // Fails when the features inside an import of the oldest generation can't be listed. The answer of this
  // call isn't used.
  if (Failed(IsImport(element, FALSE, linkedOutside))) return E_FAIL;
  // Overwrites what the first call left in `linkedOutside`, so the order of the two calls matters.
  const HRESULT code = IsImport(element, TRUE, linkedOutside);
  // Only an import without a link to the outside can count as being without input. For a linked
  // one `withoutInput` stays FALSE, and it also does when the link couldn't be judged.
  if (Succeeded(code) && !linkedOutside) withoutInput = !TrevalonMMLServices::HasInput(element);
  return code;
}

ZORBoolean TrevalonImportServices::IsAFunctionalImport(ZORBaseUnknown* element) {
  return ZORIFunctionalSpecification_var(element) && ZORIMechanicalImportInternal_var(element) ? TRUE : FALSE;
}

HRESULT TrevalonImportServices::GetImportType(ZORBaseUnknown* import, ZORFmImportType& type) {
  if (!import) return ArgumentError();
  // The type of an elementary specification is fixed, so the stored attribute is read only for
  // other imports.
  if (!ZORIElementaryFunctionalSpecification_var(import))
    return TrevalonImportAttributesServices::GetImportType(import, type);
  type = ZORFmImportType_FunctionalSpecification;
  return S_OK;
}

// --- How an import is made up

ZORBoolean TrevalonImportServices::WithElementaryImport(ZORBaseUnknown* import) {
  // Reads a bit from the stored status and doesn't look at the elements themselves. Code that
  // changes how an import is made up has to keep the bit in step.
  return HasStatusBit(import, status_bit::MadeOfElementaryImports);
}
ZORBoolean TrevalonImportServices::WithoutDirectFRTC(ZORBaseUnknown* import) {
  return HasStatusBit(import, status_bit::WithoutOwnResult);
}
ZORBoolean TrevalonImportServices::WithInternalCFE(ZORBaseUnknown* import) {
  return Says(&TrevalonCFEServices::WithInternalCFE, import);
}

HRESULT TrevalonImportServices::IsImportedOperand(ZORBaseUnknown* import, const ZORUnicodeString& operand,
                                                  ZORBoolean& imported) {
  imported = FALSE;
  if (!import) return ArgumentError();
  OwnedList<ZORListValZORUnicodeString> operands;
  // A list that can't be read is a failure, unlike an empty list, which means all operands. For
  // (A, B), A gives TRUE and C gives FALSE. With an empty list both give TRUE, as nothing here
  // checks that the operand exists.
  if (Failed(TrevalonImportAttributesServices::GetFRTCBucketNamesToImport(import, operands.Receive())))
    return E_FAIL;
  // Without a list, the import takes all operands.
  imported = !operands.Size() || (*operands).Locate(operand);
  return S_OK;
}

HRESULT TrevalonImportServices::GetListOfAllElementaryImportAndDressupEFSImport(
    ZORBaseUnknown* import, ZORListValZORBaseUnknown_var& elements) {
  if (!import) return ArgumentError();
  const ZORIFunctionalSpecification_var specification(import);
  if (!specification) return E_FAIL;
  OwnedList<ZORListValZORBaseUnknown_var> efs, inside;
  specification->GetListOfElementaryFuncSpecs(efs.Receive());
  TrevalonFunctionalSpecificationInternalServices::GetListOfInternalFunctionalElements(import,
                                                                                       inside.Receive());
  // Adds to what the caller's list already holds, with the elementary specifications first.
  elements.Append(*efs);
  elements.Append(*inside);
  // Counts only what this call has found, so S_FALSE can come back with a list that isn't empty.
  return efs.Size() + inside.Size() ? S_OK : S_FALSE;
}

HRESULT TrevalonImportServices::GetAllInternalImportFeatures(ZORBaseUnknown* import,
                                                             ZORListValZORBaseUnknown_var& features) {
  if (!import) return ArgumentError();
  ZORListValZORISpecObject_var results;
  // Comes before anything is added, so the caller's list is unchanged after a failure.
  if (Failed(TrevalonFRTCServices::GetAllFunctionalResultToConnects(import, results, nullptr, nullptr,
                                                                    nullptr, ZORFmManageContribution_All))) {
    return E_FAIL;
  }
  // In an import of the oldest generation, the results to connect have links themselves.
  for (const ZORISpecObject_var& result : results) features.Append(ZORBaseUnknown_var(result));
  // These follow the results in the list, and GetFirstInternalImportFeature depends on that order.
  // The list isn't emptied at the start, so callers pass an empty one if they want only the
  // features of this import. The code of the second request isn't checked: success vouches for the
  // results alone.
  OwnedList<ZORListValZORBaseUnknown_var> inside;
  TrevalonServices::GetAllInternalFeatures(import, &inside.Receive());
  features.Append(*inside);
  return S_OK;
}

HRESULT TrevalonImportServices::GetShapeAttributQuality(ZORBaseUnknown* import, ZORAttrInOut& quality) {
  quality = sp_OUT;
  if (!import) return ArgumentError();
  short level = 0;
  // A negative level is treated like an unreadable one. `quality` then still holds sp_OUT, so the
  // caller must check the code before using it.
  if (Failed(GetSoftVersion(import, level)) || level < 0) return E_FAIL;
  if (!level) quality = sp_IN;
  return S_OK;
}

// --- What an import asks for before it is made

unsigned int TrevalonImportServices::GetImportFunctionalBodyStatus(
    const ZORFmIsSelectionImportContext& context) {
  // While FM_MONO_IMPORT is defined, an import only goes into a body that holds nothing but global
  // specifications.
  const unsigned int accepted = TrevalonFlags::FM_MULTI_IMPORT() ? ZORFmFuncBodyStatus_DetectMMLCycle
                                                                 : ZORFmFuncBodyStatus_OnlyWithGlobalFeature;
  // The order of the rows is their priority, as the loop keeps the first position that matches.
  constexpr struct {
    ZORFmImportBehavior behavior;
    ZORFmFuncBodyStatus status;
  } Positions[] = {{ZORFmImportBehavior_Position_Before, ZORFmFuncBodyStatus_DestinationPositionBefore},
                   {ZORFmImportBehavior_Position_After, ZORFmFuncBodyStatus_DestinationPositionAfter},
                   {ZORFmImportBehavior_Position_Inside, ZORFmFuncBodyStatus_DestinationPositionInside}};
  unsigned int position = 0;
  for (const auto& [behavior, status] : Positions) {
    // Once a position is set, later rows are passed over: with the flags Before and After both
    // present, Before wins. Without any of the three flags `position` stays 0 and adds nothing to
    // the result.
    if (!position && HasFlags(context.importBehavior, behavior)) position = status;
  }
  // For example, with FM_MULTI_IMPORT and the flag Inside, the result joins DetectMMLCycle,
  // ForImport, WithCompatibleVersionLevel and DestinationPositionInside.
  return accepted | ZORFmFuncBodyStatus_ForImport | ZORFmFuncBodyStatus_WithCompatibleVersionLevel | position;
}

int TrevalonImportServices::GetFMActionContext(const ZORFmIsSelectionImportContext& context) {
  // The dressup service alone decides between the two contexts, so a change to its rule for a
  // selection also changes the action context given here.
  return TrevalonImportDressupServices::WithDressupImport(context, nullptr, nullptr)
             ? ZORFMActionContext_Dressup
             : ZORFMActionContext_WithoutDressup;
}
