// Puts a pasted specification in its place in the functional structure.
#include "Ancestors.h"
#include "ArgumentError.h"
#include "FM_CCP.h"
#include "Features.h"
#include "Flags.h"
#include "ForEach.h"
#include "HeldFeatures.h"
#include "ModifierChains.h"
#include "OwnedList.h"
#include "PlaceInPart.h"
#include "ReturnLastError.h"
#include "ReturnNewError.h"
#include "Says.h"
#include "StepOutcome.h"
#include "TrevalonAliasBasicServices.h"
#include "TrevalonBasicServices.h"
#include "TrevalonCCPServices.h"
#include "TrevalonCFSServices.h"
#include "TrevalonChangePositionBasicServices.h"
#include "TrevalonChangePositionServices.h"
#include "TrevalonContributionServices.h"
#include "TrevalonEFSInternalServices.h"
#include "TrevalonErrorObjServices.h"
#include "TrevalonFunctionalSpecificationInternalServices.h"
#include "TrevalonFunctionalSpecificationServices.h"
#include "TrevalonImportServices.h"
#include "TrevalonPrepareFuncBody.h"
#include "TrevalonServices.h"
#include "TrevalonUDFServices.h"
#include "ZORBaseUnknown_Associations.h"
#include "ZORFmIsImportData.h"
#include "ZORFmIsSelectionImportContext.h"
#include "ZORFmIsSourceImportInfos.h"
#include "ZORFmManageContribution.h"
#include "ZORI3DSketchedGeometry.h"
#include "ZORIBasicTool.h"
#include "ZORICFS.h"
#include "ZORIElementaryFunctionalSpecification.h"
#include "ZORIFmLocalModifier.h"
#include "ZORIGeometricalElement.h"
#include "ZORIUdfFeature.h"
#include "ZORPathElement.h"

namespace {

using Contributions = TrevalonContributionServices;

// Lets the specification adapt itself to its new place.
HRESULT InitCopy(ZORBaseUnknown* copy, const ZORBaseUnknown_Associations& associations, bool isTemplate) {
  const ZORIFunctionalBody_var sourceBody = isTemplate ? BodyOf(associations.WasAssociatedTo(copy)) : nullptr;
  const auto kind = isTemplate ? ZORIFmInit::FMCopyPaste_Tessaplex : ZORIFmInit::FMCopyPaste_Standard;
  return TrevalonFunctionalSpecificationServices::InitAllFuncSpecAfterCopyPaste(
      copy, kind, TrevalonPrepareFuncBody_Default, nullptr, sourceBody);
}

// Finds or makes the body for the copy. A copy that lies in a body already belongs there, whichever
// body is current.
HRESULT FindBodyForCopy(ZORBaseUnknown* copy, const ZORBaseUnknown_Associations& associations,
                        Features* targets, ZORPathElement_var& path, ZORIFunctionalBody_var& body) {
  body = BodyOf(copy);
  if (body) return TrevalonFunctionalBodyInternalServices::PrepareFunctionalBody(body, copy);
  ZORBoolean created = FALSE;
  return TrevalonCCPServices::CreateOrRetrieveFunctionalBody(copy, associations, targets, nullptr,
                                                             ZORFmCreationMode_RetrieveOrCreate,
                                                             &body.Receive(), &path.Receive(), created);
}

// Lets the copy contribute, and each of its elementary specifications by itself. A copy that can't be built
// stays, and shows its error.
HRESULT ContributeWithElementary(ZORBaseUnknown* copy, ZORIFunctionalBody* body) {
  ZORError* error = nullptr;
  const HRESULT managed = Contributions::ManageAllContributions(
      copy, body, nullptr,
      ZORFmManageContribution_Basic | ZORFmManageContribution_WithUpdate |
          ZORFmManageContribution_InternalFunctionalElement,
      nullptr, nullptr, nullptr, FALSE, &error);
  const bool isUpdateError = ZORMbiErrorServices::CastToZORMfErrUpdate(error) != nullptr;
  if (error && !isUpdateError) return ZORMbiErrorServices::ReturnError(__FILE__, __LINE__, error);
  if (error) error->Flush();
  if (Failed(managed) && !isUpdateError) return managed;

  OwnedList<Features> elementary;
  TrevalonEFSInternalServices::GetListOfElementaryFuncSpecs(copy, elementary.Receive());
  if (!elementary.Size()) return S_OK;
  ZORICFS_var own, target;
  TrevalonCFSServices::GetCFSs(ZORISpecObject_var(copy), body, nullptr, &own.Receive(), &target.Receive());
  return own && target ? Contributions::ManageAllContributionsEFSToMove(*elementary, target) : S_OK;
}

HRESULT ContributeToBody(ZORBaseUnknown* copy, ZORIFunctionalBody* body,
                         const ZORBaseUnknown_Associations& associations) {
  if (!associations.FindPairs(ZORIElementaryFunctionalSpecification::ClassId()).empty())
    return ContributeWithElementary(copy, body);
  return Contributions::ManageAllContributions(copy, body, nullptr, ZORFmManageContribution_Basic);
}

// Modifiers that stand on each other are pasted one by one. They enter their chains together, when the last
// one in the table comes here.
void EnterChainsTogether(ZORBaseUnknown* copy, const ZORBaseUnknown_Associations& associations) {
  TellModifierChains(copy);
  const std::vector<int>& modifiers = associations.FindPairs(ZORIFmLocalModifier::ClassId());
  if (modifiers.empty() || !copy->IsEqual(associations.IsAssociatedTo(modifiers.back()))) return;
  for (const int pair : modifiers) EnterModifierChains(associations.IsAssociatedTo(pair), true);
}

// The element lies under the specification already. This lets it adapt itself to its place there.
HRESULT PutUnder(ZORBaseUnknown* specification, ZORBaseUnknown* element) {
  return TrevalonChangePositionBasicServices::AppendSpecCompleted(specification, element, nullptr, nullptr,
                                                                  ZORIFmInit::FMAggregation_Append, nullptr,
                                                                  TrevalonPrepareFuncBody_Default, nullptr);
}

bool IsSpecificationOfType(ZORBaseUnknown* source, ZORFmResultType type) {
  return Says(&TrevalonFunctionalSpecificationInternalServices::IsAFunctionalSpecification, source, type);
}

}  // namespace

// `withFavorites` is FALSE when the copy came together with the feature that holds it. Such a copy may have
// its place already.
HRESULT TrevalonCCPServices::ManageFuncSpec(ZORBaseUnknown* copy,
                                            const ZORBaseUnknown_Associations& associations,
                                            Features* targets, ZORBoolean& withFavorites) {
  if (!copy) return ArgumentError();
  if (!ZORIFunctionalSpecification_var(copy))
    return ZORIElementaryFunctionalSpecification_var(copy) ? S_FALSE : E_FAIL;
  ZORBoolean isTemplate = FALSE, inCopiedBody = FALSE, inCopiedUdf = FALSE;
  if (Failed(IsTessaplex(copy, isTemplate)) ||
      Failed(IsAggregatedByCopiedElem(copy, associations, ZORIFunctionalBody::ClassId(), inCopiedBody)) ||
      Failed(IsAggregatedByCopiedElem(copy, associations, ZORIUdfFeature::ClassId(), inCopiedUdf)))
    return E_FAIL;

  // A copy that came with the body or user-defined feature around it has its place already, and so has a copy
  // that comes out of a template with its set. A copied body keeps its chains of modifiers; in a user-defined
  // feature that was copied without its body, the modifiers enter their chains anew.
  if (!withFavorites) {
    const bool isPlaced = isTemplate || !FatherOf(copy) || inCopiedBody || inCopiedUdf;
    if (isTemplate && Failed(InitCopy(copy, associations, true))) return E_FAIL;
    if ((inCopiedBody || inCopiedUdf) && !Says(&IsClipboardSourceOrUDFTemplateSource, copy))
      inCopiedBody ? TellModifierChains(copy) : EnterChainsTogether(copy, associations);
    if (isPlaced) return RestoreParamAndSendNotif(copy);
  }

  ZORIFunctionalBody_var body;
  ZORPathElement_var path;
  ZORMbiErrorServices::CleanLastError(__FILE__, __LINE__);
  const StepOutcome bodyFound(FindBodyForCopy(copy, associations, targets, path, body));
  if (bodyFound.IsFailure()) return bodyFound.PassUp();
  if (!body) return E_FAIL;
  if (!BodyOf(copy)) {
    const HRESULT added = TrevalonServices::AddFunctionalChild(body, copy, path, TRUE);
    if (Failed(added)) return added;
  }
  const HRESULT initialised = InitCopy(copy, associations, isTemplate);
  if (Failed(initialised)) return initialised;
  if (Failed(ContributeToBody(copy, body, associations))) {
    return ReturnLastErrorOr([&] {
      return ReturnNewError(&TrevalonErrorObjServices::NewError_0042_ImpossibleInitialisation, copy,
                            "Its results can't be added to the functional body.");
    });
  }
  EnterChainsTogether(copy, associations);
  return Failed(RestoreParamAndSendNotif(copy)) ? E_FAIL : bodyFound.PassUp();
}

// Completes what the copy is built on: the sketch that the designer selected or, without one, the
// sketch or other element that was copied. The first list has what the designer selected, the
// second what was copied. A list with several elements is left alone. A sketch outside the copy is
// moved into it only if `behavior` asks for it.
HRESULT TrevalonCCPServices::FinalCCPManagement(ZORBaseUnknown* copy, const Features& first,
                                                const Features& second, const Features&,
                                                const unsigned int& behavior) {
  if (!copy) return ArgumentError();
  if (first.Size() == 1 && ZORI3DSketchedGeometry_var(first[1]))
    return FinalCCPManagement(copy, first[1], behavior);
  if (second.Size() != 1) return S_OK;
  ZORBaseUnknown* const element = second[1];
  if (TrevalonBasicServices::DeletedObjPointer(element, FALSE))
    return S_OK;  // what was selected has taken the place of the element
  if (!ZORI3DSketchedGeometry_var(element)) return PutUnder(copy, element);
  ZORBoolean isInside = FALSE;
  if (Failed(TrevalonBasicServices::IsAggregatedBy(element, copy, isInside))) return E_FAIL;
  return isInside ? PutUnder(copy, element) : FinalCCPManagement(copy, element, behavior);
}

HRESULT TrevalonCCPServices::FinalCCPManagement(ZORBaseUnknown* copy, ZORBaseUnknown* sketch,
                                                const unsigned int& behavior) {
  if (!copy || !sketch) return ArgumentError();
  if (!HasFlags(behavior, FM_CCPSketch_ManageAggregatedSketch)) return S_OK;
  ZORBoolean placed = FALSE;
  return TrevalonChangePositionServices::ManageSketchPosition(sketch, copy, placed, nullptr);
}

HRESULT TrevalonCCPServices::ManageAggregatedElem(ZORBaseUnknown* copy,
                                                  const ZORBaseUnknown_Associations& associations) {
  if (!copy) return ArgumentError();
  if (Failed(TrevalonAliasBasicServices::SetAutoNameFather(copy, nullptr))) return E_FAIL;
  Features elements;
  RetrieveAggregatedCopiedElem(copy, associations, ZORIGeometricalElement::ClassId(), elements);
  RetrieveAggregatedCopiedElem(copy, associations, ZORIBasicTool::ClassId(), elements);
  return ForEach(elements, [&](ZORBaseUnknown& element) { return ManageAggregatedElem(copy, &element); });
}

HRESULT TrevalonCCPServices::ManageAggregatedElem(ZORBaseUnknown* copy, ZORBaseUnknown* element) {
  if (!copy || !element) return ArgumentError();
  ZORBoolean valid = FALSE;
  if (Failed(TrevalonServices::IsAValidFuncElem(element, ZORFmFuncElemType_InSpec, valid))) return E_FAIL;
  if (!valid || !Says(&TrevalonBasicServices::IsVisibleFeature, element)) return S_OK;
  return TrevalonAliasBasicServices::SetAutoNameFather(element, nullptr);
}

HRESULT TrevalonCCPServices::RetrieveAggregatedCopiedElem(ZORBaseUnknown* object,
                                                          const ZORBaseUnknown_Associations& associations,
                                                          const GUID& iid, Features& copies) {
  if (!object) return ArgumentError();
  Features inside;
  TrevalonBasicServices::GetAllComponents(object, iid, inside, TRUE, FALSE);
  for (const ZORBaseUnknown_var& element : inside) {
    if (associations.WasAssociatedTo(element.Get())) copies.Append(element);
  }
  return S_OK;
}

// "CCPAS" stands for copy and paste as specification.
HRESULT TrevalonCCPServices::ManageImportForCCPAS(ZORBaseUnknown* copy,
                                                  ZORSoftwareConfiguration* configuration,
                                                  const ZORBaseUnknown_Associations& associations, Features*,
                                                  ZORBoolean& isImport,
                                                  ZORFmIsSelectionImportContext& selection,
                                                  ZORFmIsImportData*& data,
                                                  ZORFmIsTransformationsData& transformations) {
  isImport = FALSE;
  if (!copy || !data) return ArgumentError();
  ZORISpecObject_var source;
  if (Failed(GetSourceFeature(copy, associations, &source.Receive()))) return E_FAIL;
  if (!IsSpecificationOfType(source, ZORFmResultType_Import)) return S_FALSE;
  ZORFmIsSourceImportInfos infos;
  if (Failed(TrevalonImportServices::GetSourceImportInfosForCCPAS(copy, source, selection, infos)))
    return E_FAIL;
  isImport = TRUE;
  return TrevalonImportServices::ManageImportForCCPAS(copy, configuration, infos, selection, data,
                                                      transformations);
}

HRESULT TrevalonCCPServices::ManageUdfForCCPAS(ZORBaseUnknown* copy, ZORSoftwareConfiguration* configuration,
                                               const ZORBaseUnknown_Associations& associations, Features*,
                                               ZORBaseUnknown* sourcePath, ZORBaseUnknown* targetPath,
                                               ZORBoolean& isUdf, ZORFmIsUdfData*& data, ZORError** error) {
  isUdf = FALSE;
  if (error && *error) std::exchange(*error, nullptr)->Flush();
  if (!copy) return ArgumentError();
  ZORISpecObject_var source;
  if (Failed(GetSourceFeature(copy, associations, &source.Receive()))) return E_FAIL;
  if (!IsSpecificationOfType(source, ZORFmResultType_Udf)) return S_FALSE;
  isUdf = TRUE;
  ZORError* failure = nullptr;
  const HRESULT managed = TrevalonUDFServices::ManageUdfForCCPAS(copy, configuration, source, sourcePath,
                                                                 targetPath, data, &failure);
  return Failed(managed) && failure ? ZORMbiErrorServices::ReturnError(__FILE__, __LINE__, failure) : managed;
}
