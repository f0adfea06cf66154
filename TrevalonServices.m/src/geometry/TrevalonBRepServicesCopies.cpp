// Copies the selections of a source to its copy, which may be an import. The selected cell is found
// again in the copy's results by its name. An edge between two groups of features may also be made
// anew, between the counterparts of these features.
#include "ArgumentError.h"
#include "ByIdentifier.h"
#include "CombiningShapes.h"
#include "Features.h"
#include "HostFrame.h"
#include "ImportedPieces.h"
#include "IsPicked.h"
#include "KeepWhere.h"
#include "MadeFeature.h"
#include "ModifierChains.h"
#include "PlaceInPart.h"
#include "ReturnNewError.h"
#include "Says.h"
#include "SupportOf.h"
#include "TrevalonBRepServices.h"
#include "TrevalonCFEServices.h"
#include "TrevalonElementaryImportServices.h"
#include "TrevalonFRTCInternalServices.h"
#include "TrevalonFRTCServices.h"
#include "TrevalonFunctionalBodyServices.h"
#include "TrevalonFunctionalResultInternalServices.h"
#include "TrevalonFunctionalSpecificationServices.h"
#include "TrevalonGNServices.h"
#include "TrevalonImportAttributesServices.h"
#include "TrevalonImportEFSServices.h"
#include "TrevalonImportServices.h"
#include "TrevalonServices.h"
#include "ZORBaseUnknown_Associations.h"
#include "ZOREFunctionalDebugServicesAdpt.h"
#include "ZORFmManageContribution.h"
#include "ZORIBRepAccess.h"
#include "ZORIContainer.h"
#include "ZORIContribution.h"
#include "ZORIElementaryFunctionalSpecification.h"
#include "ZORIFeaturize.h"
#include "ZORIFmImportMngt.h"
#include "ZORIFmInputHandle.h"
#include "ZORIFunctionalBody.h"
#include "ZORIFunctionalResultToConnect.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORIFunctionalSpecificationDescription.h"
#include "ZORIIsolate.h"
#include "ZORIMfBRep.h"
#include "ZORIMfBRepFactory.h"
#include "ZORIMfSuperBRep.h"
#include "ZORMfBRepServices.h"
#include "ZORMfFeaturization.h"
#include "ZORNamingReference.h"
#include "ZORTrace.h"

namespace {

using Self = TrevalonBRepServices;
using Basic = TrevalonBasicServices;
using SpecObjects = ZORListValZORISpecObject_var;
using BRepAccess_var = ZORHandle<ZORIBRepAccess>;

// The elements that a selection is copied from and to, their combining shapes, and the import that gets the
// copy. All but `target` may be null.
struct Copying {
  ZORBaseUnknown* import;
  ZORBaseUnknown* source;
  ZORBaseUnknown* target;
  ZORBaseUnknown* sourceCFS = nullptr;
  ZORBaseUnknown* targetCFS = nullptr;
};

// Where the copy of a selection can go: the selected cell may be found on `targetResult`, the counterpart of
// `sourceResult`. `support` is the feature or attribute for the copy to stand on.
struct CopyPlace {
  ZORFmImportType importType = ZORFmImportType_Unknown;
  ZORBaseUnknown_var support;
  ZORISpecObject_var targetResult;
  ZORISpecObject_var sourceResult;
};

// Returns what counts as the import that the selection is copied to: the given one, else the target if it
// answers ZORIFmImportMngt. If that target is an input handle, its specification counts instead. Null for any
// other target.
ZORBaseUnknown_var ImportFor(ZORBaseUnknown* import, ZORBaseUnknown* target) {
  if (import || !ZORIFmImportMngt_var(target)) return import;
  if (ZORIFmInputHandle_var(target)) return SpecificationOf(target);
  return target;
}

// Returns what the owner's combining shape makes of all that is contributed to the operand.
ZORISpecObject_var ResultOfElement(ZORBaseUnknown* owner, const ZORUnicodeString& operand,
                                   ZORBoolean hostOnly) {
  ZORISpecObject_var cfe;
  const ZORICFS_var cfs = CombiningShapeOf(owner);
  if (cfs) TrevalonCFEServices::GetCFEByName(cfs, operand, &cfe.Receive());
  return cfe ? Basic::GetResultOut(cfe, hostOnly) : nullptr;
}

// ---- Is the selection one of the import's source at all?

// Traces the given lines, each with its feature, and the name of the selection. A frame makes them stand out.
void TraceStrangeSupport(ZORTraceKind kind, const std::vector<std::pair<const char*, ZORBaseUnknown*>>& lines,
                         ZORIMfBRep* brep) {
  const bool isError = kind == ZORTraceKind::Error;
  const ZORUnicodeString banner =
      " " + std::string(isError ? 84U : 83U, isError ? '*' : '#') + (isError ? " " : "");
  ZORTrace(kind, banner);
  for (const auto& [text, feature] : lines) {
    ZORTrace(kind, text + ZOREFunctionalDebugServicesAdpt::DumpOBJ(feature, 0));
  }
  ZORHandle<ZORNamingReference> label;
  brep->GetLabel(label.Receive());
  ZORTrace(kind, " Label of BRep : " + (label ? label->GetPrintable().GetPrintable() : ZORUnicodeString()));
  ZORTrace(kind, banner);
}

// Whether the selection stands on a feature of the functional body that the import copies from. Traces an
// error when the feature lies in another body, and a warning when only the selection itself lies outside of
// the source's body.
bool LiesInSource(ZORBaseUnknown* import, ZORIMfBRep* brep, ZORBaseUnknown* support) {
  ZORBaseUnknown_var importSource;
  ZORFmImportType type = ZORFmImportType_Unknown;
  ZORBoolean unresolved = FALSE;
  if (Failed(TrevalonImportServices::GetLinkedFuncElem(import, &importSource.Receive(), type, unresolved)))
    return true;  // an import without link has no source to compare with
  ZORBoolean isSameBody = FALSE, isInside = FALSE;
  ZORIFunctionalBody_var sourceBody, supportBody;
  if (!importSource ||
      Failed(TrevalonFunctionalBodyServices::IsSameFunctionalBody(
          importSource, support, isSameBody, &sourceBody.Receive(), &supportBody.Receive())) ||
      Failed(Basic::IsAggregatedBy(brep, ZORBaseUnknown_var(sourceBody).Get(), isInside))) {
    return false;
  }
  if (!isSameBody) {
    std::vector<std::pair<const char*, ZORBaseUnknown*>> lines{{" Impossible to duplicate BRep ", brep}};
    if (!isInside) lines.emplace_back(" BRep not aggregated by source feature  ", importSource);
    lines.emplace_back(" Invalid Support of BRep ", support);
    lines.emplace_back(" Support of BRep is not in source FunctionalBody ", sourceBody);
    lines.emplace_back(" Support of BRep is in other FunctionalBody ", supportBody);
    TraceStrangeSupport(ZORTraceKind::Error, lines, brep);
  } else if (!isInside) {
    TraceStrangeSupport(
        ZORTraceKind::Warning,
        {{" BRep source to Duplicate not correctly aggregated ", brep}, {" Support of BRep ", sourceBody}},
        brep);
  }
  return isSameBody;
}

// ---- Where the copy goes

// Handles a selection that stands on a result to connect. Its copy stands on what the target has for the same
// operand.
HRESULT PlaceForFRTC(ZORBaseUnknown* import, ZORBaseUnknown* target, const ZORISpecObject_var& frtc,
                     ZORIFunctionalSpecificationDescription* description, CopyPlace& place) {
  // The import of a set or a specification gets no `targetResult` here: the selected cell is only looked for
  // among the import's own results.
  if (place.importType != ZORFmImportType_FunctionalBody) {
    place.sourceResult = frtc;
    return place.importType == ZORFmImportType_Unknown ? E_FAIL : S_OK;
  }
  ZORBoolean withInternal = FALSE;
  ZORUnicodeString operand;
  if ((import && Failed(TrevalonCFEServices::WithInternalCFE(import, withInternal))) ||
      Failed(TrevalonServices::GetOperandName(frtc, operand))) {
    return E_FAIL;
  }
  ZORBaseUnknown_var holder = import && description ? import : target;
  // An import with internal elements is made of pieces. The copied selection stands on the piece that was
  // made from the specification of `frtc`.
  if (import && description && withInternal) {
    ZORIElementaryFunctionalSpecification_var elementary;
    if (Failed(TrevalonElementaryImportServices::GetElementaryImportFromSourceFuncSpec(
            target, description, &elementary.Receive()))) {
      return E_FAIL;
    }
    holder = elementary;
  }
  if (!holder || Failed(TrevalonFunctionalSpecificationServices::GetOutShapeAttributeOrCFEResultOUT(
                     holder, operand, FALSE, &place.support.Receive(), &place.targetResult.Receive(), nullptr,
                     nullptr))) {
    return E_FAIL;
  }
  // Without internal elements, the target has what the whole operand gives, not its single results.
  place.sourceResult = withInternal ? frtc : ResultOfElement(frtc, operand, TRUE);
  return place.sourceResult ? S_OK : E_FAIL;
}

// Reads the operand of the contribution or boolean operation that makes the support.
bool ReadOperandOfMaker(const ZORISpecObject_var& support, ZORUnicodeString& operand) {
  const ZORISpecObject_var owner = Basic::GetMasterFeature(support, ZORMfMasterType_Owner);
  const ZORISpecObject_var& maker = owner ? owner : support;  // a feature without owner makes its own result
  if (ZORIContribution_var(maker)) {
    ZORBoolean isInShape = FALSE;
    return Succeeded(TrevalonServices::GetOperandName(maker, operand)) &&
           Succeeded(TrevalonCFSServices::IsInCFS(maker, isInShape, nullptr)) && isInShape;
  }
  ZORBoolean isOperation = FALSE;
  ZORISpecObject_var operatedElement;
  Basic::IsABooleanOperation(maker, isOperation, &operatedElement.Receive());
  // The operation may still lack the element that it combines. Then the operand stays empty.
  return isOperation &&
         (!operatedElement || Succeeded(TrevalonServices::GetOperandName(operatedElement, operand)));
}

// Handles a selection that stands on the shape below a dress-up. Its copy stands on the shape below the
// copied dress-up.
HRESULT PlaceForInputContext(ZORBaseUnknown* import, const Copying& copying,
                             const ZORISpecObject_var& support, CopyPlace& place) {
  ZORUnicodeString operand;
  if (!copying.source || !ReadOperandOfMaker(support, operand)) return E_FAIL;
  place.sourceResult = support;
  if (Failed(TrevalonImportServices::GetTargetInputContext(import, copying.source, copying.target, support,
                                                           operand, &place.support.Receive(),
                                                           &place.targetResult.Receive()))) {
    return E_FAIL;
  }
  if (place.targetResult) return S_OK;
  ZORBoolean withInternal = FALSE;
  // The copied dress-up may have no shape to work on yet. Then the selection is looked for on what the
  // combining shape of the import's body has for the operand, unless the import has elements inside.
  if (!import || Failed(TrevalonCFEServices::WithInternalCFE(import, withInternal))) return E_FAIL;
  if (!withInternal) place.targetResult = ResultOfElement(import, operand, FALSE);
  return S_OK;
}

// Finds where the copy of the selection goes. This depends on what the selection stands on.
HRESULT FindPlace(const Copying& copying, ZORIMfBRep* brep, CopyPlace& place) {
  ZORBaseUnknown* const import = copying.import;
  place.importType = ZORFmImportType_FunctionalBody;
  if (import && Failed(TrevalonImportAttributesServices::GetImportType(import, place.importType)))
    return E_FAIL;
  const ZORISpecObject_var support = SupportOf(brep);
  if (!support || (import && !LiesInSource(import, brep, support))) return E_FAIL;

  ZORBoolean isResult = FALSE, isFRTC = FALSE;
  if (Failed(TrevalonFunctionalResultInternalServices::IsAFunctionalResult(support, isResult,
                                                                           ZORFmResultType_Any))) {
    return E_FAIL;
  }
  if (isResult) {
    ZORTrace(ZORTraceKind::Information,
             "*** NOT YET IMPLEMENTED *** Support Brep on FunctionalResult not yet implemented");
    return E_FAIL;
  }
  ZORIFunctionalSpecificationDescription_var description;
  if (Failed(TrevalonFRTCServices::IsAFRTC(support, isFRTC, &description.Receive()))) return E_FAIL;
  return isFRTC ? PlaceForFRTC(import, copying.target, support, description, place)
                : PlaceForInputContext(import, copying, support, place);
}

// ---- The copy

// Lists results of elementary specifications on which the selection depends. Each is paired with the result
// of the specification's copy in the import: faces that the first one made, the second one makes again.
ZORBaseUnknown_Associations PairMakersWithCopies(ZORBaseUnknown* import, ZORIMfBRep* brep) {
  ZORBaseUnknown_Associations makerCopies;
  ZORListValZORBaseUnknown_var makers;
  brep->GetSupportFeatures(makers);
  for (const ZORBaseUnknown_var& maker : makers) {
    const ZORIFunctionalResultToConnect_var result(maker);
    ZORIFunctionalSpecification_var specification;
    ZORIElementaryFunctionalSpecification_var source, copy;
    ZORISpecObject_var makerCopy;
    if (result) result->GetFunctionalSpecification(&specification.Receive(), &source.Receive());
    if (source)
      TrevalonImportEFSServices::RetrieveNewTargetElementaryFuncSpec(import, source, &copy.Receive());
    if (copy && Succeeded(copy->GetFRTC(&makerCopy.Receive())) && makerCopy)
      makerCopies.AddAssociation(maker, makerCopy);
  }
  return makerCopies;
}

// Lists the specifications of the source that made the faces in the selection's name, and the modifiers of
// these specifications.
Features ListOwnersOfFaces(ZORIMfBRep* brep) {
  Features owners;
  for (const ZORIFunctionalResultToConnect_var result : ZORMfBRepServices::ListMakers(brep)) {
    ZORIFunctionalSpecification_var specification;
    ZORIElementaryFunctionalSpecification_var elementary;
    if (result) result->GetFunctionalSpecification(&specification.Receive(), &elementary.Receive());
    if (elementary) owners.Append(elementary);
    if (!specification) continue;
    owners.Append(specification);
    owners.Append(ListAllModifiersOf(specification));
  }
  return owners;
}

// Looks for the selection in the results of the owners, by the names of its faces. S_OK also when nothing is
// found.
HRESULT FindInResultsOf(const Features& owners, ZORIMfBRep* brep,
                        const ZORBaseUnknown_Associations& makerCopies, BRepAccess_var& found) {
  SpecObjects results;
  for (const ZORBaseUnknown_var& owner : owners) {
    SpecObjects frtcs;
    if (Failed(TrevalonFRTCServices::GetAllFunctionalResultToConnects(owner, frtcs, nullptr, nullptr, nullptr,
                                                                      ZORFmManageContribution_Basic))) {
      return E_FAIL;
    }
    results.Append(frtcs);
  }
  found = FromHost([&] { return ZORMfBRepServices::FindCorrespBRepInCopy(brep, results, makerCopies); });
  return S_OK;
}

// Looks for the selection in the import's own results: they exist already before an update puts them into the
// combining shape. Searching the results of all pieces takes long, so the pieces that probably have the
// selected faces come first.
HRESULT FindInImportedResults(ZORBaseUnknown* import, ZORIMfBRep* brep, BRepAccess_var& found) {
  Features allPieces;
  ListImportedPieces(import, allPieces);
  Features likelyPieces = allPieces;
  const ByIdentifier sources(ListOwnersOfFaces(brep));
  KeepWhere(likelyPieces, [&](const ZORBaseUnknown_var& piece) { return bool(sources.FindSourceOf(piece)); });
  const ZORBaseUnknown_Associations makerCopies = PairMakersWithCopies(import, brep);
  for (Features* const owners : {&likelyPieces, &allPieces}) {
    owners->Append(import);
    if (Failed(FindInResultsOf(*owners, brep, makerCopies, found))) return E_FAIL;
    if (found) break;
  }
  return S_OK;
}

// Finds the selected cell on the target by its name, and selects it there. S_FALSE: there is no copy yet.
HRESULT DuplicateByNames(const Copying& copying, ZORIMfBRep* brep, ZORIMfBRep** copy) {
  CopyPlace place;
  // A picked edge between two blocks may have no support.
  if (SupportOf(brep) && Failed(FindPlace(copying, brep, place))) return E_FAIL;
  // The import's own results come first: another block in the combining shape may have faces with the same
  // names.
  BRepAccess_var access;
  if (copying.import && Failed(FindInImportedResults(copying.import, brep, access))) return E_FAIL;
  if (access) {
    ZORISpecObject_var result;
    access->GetSelectingFeature(result.Receive());
    return Self::FeaturizeBRep(brep, access, result, copy);
  }

  // In the same part, the update that is going on may not have reached the source's shape yet.
  const bool isSamePart = Basic::GetSpecContainer(brep) == Basic::GetSpecContainer(copying.target);
  if (isSamePart && place.sourceResult && !Says(&Basic::IsUpToDate, place.sourceResult))
    Basic::UpdateWithoutError(place.sourceResult, nullptr, FALSE);
  if (!brep->IsSolved({})) return S_FALSE;  // the source itself lacks the selected cell at the moment
  if (!place.targetResult) return E_FAIL;
  const HRESULT searched = TrevalonGNServices::FindCorrespBRepInCopy(
      place.sourceResult, brep, place.targetResult, place.importType, &access.Receive());
  // In another part, the source's shape may wait for an update of its own. After that, the selection is
  // looked for again.
  if (!access) return searched == S_FALSE || !Says(&Basic::IsUpToDate, place.sourceResult) ? S_FALSE : E_FAIL;
  return Self::FeaturizeBRep(brep, access, place.support, copy);
}

// Copies the rule that chooses one of several edges, and the feature that the chosen one must be nearest to.
HRESULT CopyResolutionMode(ZORBaseUnknown* from, ZORBaseUnknown* to, ZORIContainer* container) {
  ZORIMfIntersectionEdge::ZORMfResolutionMode mode = ZORIMfIntersectionEdge::All;
  ZORBaseUnknown_var feature;
  if (Failed(Self::GetIntersectionResolveMode(from, mode, feature))) return E_FAIL;
  ZORISpecObject_var clone;
  if (feature &&
      (Failed(Basic::CloneFeature(ZORISpecObject_var(feature), container, &clone.Receive(), FALSE)) ||
       !clone)) {
    return E_FAIL;
  }
  MadeFeature made(clone);
  if (clone && Failed(Basic::AppendChild(to, clone))) return E_FAIL;
  if (Failed(Self::SetIntersectionResolveMode(to, mode, clone))) return E_FAIL;
  made.Keep();
  return S_OK;
}

using ReadOperands = HRESULT (*)(ZORBaseUnknown*, SpecObjects&);
using WriteOperands = HRESULT (*)(ZORBaseUnknown*, const SpecObjects&);

// Copies one of the two groups of features that the edge lies between. Each feature is replaced by its
// counterpart on the target.
HRESULT CopyOperands(const Copying& copying, ZORBaseUnknown* from, ZORBaseUnknown* to, ReadOperands read,
                     WriteOperands write) {
  SpecObjects sources, targets;
  if (Failed(read(from, sources)) || Failed(TrevalonServices::RetrieveTargetFeatures(
                                         copying.import, copying.source, copying.target, copying.sourceCFS,
                                         copying.targetCFS, sources, targets))) {
    return E_FAIL;
  }
  return write(to, targets);
}

// The elementary specification that uses the edge: the source itself or, when the source is an input handle,
// the one that gets the edge through the handle. Null when there is none.
ZORIElementaryFunctionalSpecification_var UserOf(ZORBaseUnknown* source, ZORIMfBRep* edge) {
  const ZORIFmInputHandle_var handle(source);
  if (!handle) return source;
  ZORIElementaryFunctionalSpecification_var user;
  handle->GetPointingEFSForBRep(edge, &user.Receive());
  return user;
}

// Gives the copied edge its support. If the source is a specification, FindPlace tells the support. If an
// elementary specification uses the edge, the support is the shape that the import's counterpart of that
// specification works on. Any other edge can only be copied if it has no support.
HRESULT SetSupportOfEdgeCopy(const Copying& copying, ZORIMfBRep* edge, ZORIMfBRep* copy) {
  if (ZORIFunctionalSpecification_var(copying.source)) {
    CopyPlace place;
    const bool hasSupport = copying.import && Succeeded(FindPlace(copying, edge, place)) && place.support;
    return hasSupport ? Self::SetBRepSupport(copy, place.support) : E_FAIL;
  }
  const ZORIElementaryFunctionalSpecification_var user = UserOf(copying.source, edge);
  if (!user) return SupportOf(edge) ? E_FAIL : S_OK;
  ZORIElementaryFunctionalSpecification_var counterpart;
  if (copying.import) {
    TrevalonImportEFSServices::RetrieveNewTargetElementaryFuncSpec(copying.import, user,
                                                                   &counterpart.Receive());
  }
  return counterpart ? counterpart->SwapBRepSupportOnElementaryFuncSpecInputContext(copy) : E_FAIL;
}

// Copies an edge between two groups of features. The copy lies between the counterparts of these features on
// the target.
HRESULT DuplicateIntersectionEdge(const Copying& copying, ZORIMfBRep* brep, ZORIMfBRep** copy) {
  if (!copying.source) return ArgumentError();
  const ZORIContainer_var container = Basic::GetSpecContainer(copying.target);
  const ZORIMfBRepFactory_var factory(container);
  ZORIMfBRep_var edgeCopy;
  // Without an access, this makes an edge whose two groups are still to be set.
  if (factory) {
    factory->FeaturizeBRep(nullptr, MfPermanentBody | MfFeaturizeIntersection | MfLastFeatureSupport,
                           edgeCopy.Receive());
  }
  MadeFeature madeEdge{ZORISpecObject_var(edgeCopy)};
  const ZORIMfIntersectionEdge_var from(brep), to(edgeCopy);
  if (!to || Failed(CopyResolutionMode(brep, edgeCopy, container))) return E_FAIL;
  to->SetOrientation(from->GetOrientation());
  if (Failed(CopyOperands(copying, brep, edgeCopy, &Self::GetIntersectionEdgeFirstOperand,
                          &Self::SetIntersectionEdgeFirstOperand)) ||
      Failed(CopyOperands(copying, brep, edgeCopy, &Self::GetIntersectionEdgeSecondOperand,
                          &Self::SetIntersectionEdgeSecondOperand)) ||
      Failed(SetSupportOfEdgeCopy(copying, brep, edgeCopy))) {
    return E_FAIL;
  }
  madeEdge.Keep();
  return HandOut(edgeCopy, copy);
}

// Copies a selection. In an import, an edge that was picked is found by its name. The two groups of features
// that it lies between don't suffice there: they may share several edges, or have become a single group.
HRESULT DuplicateSelection(const Copying& copying, ZORIMfBRep* brep, ZORIMfBRep** copy) {
  if (ZORIMfIntersectionEdge_var(brep) && !(copying.import && IsPicked(brep)))
    return DuplicateIntersectionEdge(copying, brep, copy);
  if (ZORHandle<ZORIMfSuperBRep>(brep)) return E_NOTIMPL;
  return DuplicateByNames(copying, brep, copy);
}

// ---- Import of a selection

// The result of the source that the import copies. An import of a body copies what a whole operand gives,
// unless it has internal elements for the single results.
ZORISpecObject_var ImportedResult(ZORBaseUnknown* frtc, ZORBaseUnknown* target,
                                  const ZORUnicodeString& operand, ZORFmImportType importType) {
  ZORBoolean withInternal = FALSE;
  switch (importType) {
    case ZORFmImportType_FunctionalBody:
      if (Failed(TrevalonCFEServices::WithInternalCFE(target, withInternal))) return nullptr;
      return withInternal ? ZORISpecObject_var(frtc) : ResultOfElement(frtc, operand, TRUE);
    case ZORFmImportType_FunctionalSet:
    case ZORFmImportType_FunctionalSpecification:
      return frtc;
    default:
      return nullptr;
  }
}

// Appends what the cell has become on the target. Nothing is appended when the target lacks the cell, or the
// list has it already.
HRESULT ImportCell(ZORIBRepAccess* access, ZORBaseUnknown* source, ZORBaseUnknown* target,
                   ZORFmImportType importType, ZORListValZORBaseUnknown_var& imported) {
  BRepAccess_var found;
  TrevalonGNServices::FindCorrespBRepInCopy(source, access, target, importType, &found.Receive());
  if (!found || TrevalonGNServices::AlreadySameLabelInList(found, imported, FALSE)) return S_OK;
  const ZORIFeaturize_var featurizing(found);
  ZORIMfBRep_var brep;
  if (!featurizing || Failed(featurizing->Featurize(0, nullptr, MfPermanentBody, brep.Receive())) || !brep)
    return E_FAIL;
  imported.Append(brep);
  return S_OK;
}

}  // namespace

HRESULT TrevalonBRepServices::DuplicateBRep(ZORBaseUnknown* import, ZORSoftwareConfiguration*,
                                            ZORBaseUnknown* source, ZORBaseUnknown* target,
                                            ZORBaseUnknown* sourceCFS, ZORBaseUnknown* targetCFS,
                                            ZORIMfBRep* brep, ZORIMfBRep** copy) {
  if (!target || !brep || !copy) return ArgumentError();
  *copy = nullptr;
  const ZORBaseUnknown_var usedImport = ImportFor(import, target);
  const HRESULT code = DuplicateSelection({usedImport, source, target, sourceCFS, targetCFS}, brep, copy);
  if (Succeeded(code)) return code;
  // The error names the specification: designers know neither the selection nor the handle that shows it.
  const ZORIFunctionalSpecification_var selecting = SpecificationOf(source ? source : brep);
  return ReturnNewError(&TrevalonErrorObjServices::NewError_0009_BRepDuplicationKO,
                        selecting ? ZORBaseUnknown_var(selecting) : ZORBaseUnknown_var(brep), target, "");
}

HRESULT TrevalonBRepServices::DuplicateBReps(ZORBaseUnknown* import, ZORSoftwareConfiguration* configuration,
                                             ZORBaseUnknown* source, ZORBaseUnknown* target,
                                             const SpecObjects& breps, SpecObjects& copies) {
  if (!breps.Size()) return ArgumentError();
  bool all = true, withoutCopy = false;
  for (const ZORISpecObject_var& each : breps) {
    const ZORIMfBRep_var brep(each);
    if (!brep) {
      all = false;
      continue;
    }
    ZORIMfBRep_var copy;
    const HRESULT code =
        DuplicateBRep(import, configuration, source, target, nullptr, nullptr, brep, &copy.Receive());
    // With S_FALSE there is no copy yet: null takes its place.
    if (!copy && code != S_FALSE) return E_FAIL;
    withoutCopy |= !copy;
    copies.Append(ZORISpecObject_var(copy));
  }
  if (!all) return E_FAIL;
  return withoutCopy ? S_FALSE : S_OK;
}

HRESULT TrevalonBRepServices::FindTargetBRepAccess(ZORBaseUnknown* import, ZORBaseUnknown* source,
                                                   ZORBaseUnknown* target, ZORIMfBRep* brep,
                                                   ZORIBRepAccess** access) {
  if (!target || !brep || !access) return ArgumentError();
  *access = nullptr;
  const ZORBaseUnknown_var usedImport = ImportFor(import, target);
  const Copying copying{usedImport, source, target};
  BRepAccess_var found;
  // The import's own results come first: another block may have faces with the same names.
  if (copying.import && Failed(FindInImportedResults(copying.import, brep, found))) return E_FAIL;
  if (found) return HandOut(found, access);
  CopyPlace place;
  if (Failed(FindPlace(copying, brep, place)) || !place.sourceResult || !place.targetResult) return E_FAIL;
  return TrevalonGNServices::FindCorrespBRepInCopy(place.sourceResult, brep, place.targetResult,
                                                   place.importType, access);
}

HRESULT TrevalonBRepServices::FeaturizeBRep(ZORIMfBRep* model, ZORIBRepAccess* access,
                                            ZORBaseUnknown* support, ZORIMfBRep** brep) {
  if (!model || !access || !brep) return ArgumentError();
  *brep = nullptr;
  const ZORIFeaturize_var featurizing(access);
  // Modes 1 to 3 make a selection that stands on the given support. Mode 0 takes none.
  const int mode = model->GetFeaturizationMode();
  if (!featurizing || mode < 0 || mode > 3) return E_FAIL;
  return Succeeded(featurizing->Featurize(mode, mode ? support : nullptr, 0, *brep)) && *brep ? S_OK : E_FAIL;
}

HRESULT TrevalonBRepServices::DatumizeBRepAccess(ZORIBRepAccess* access, ZORISpecObject** datum,
                                                 const ZORIFunctionalServices::DatumizeMode&,
                                                 ZORISpecObject* target) {
  if (!access || !datum) return ArgumentError();
  *datum = nullptr;
  ZORBaseUnknown* const place = target ? static_cast<ZORBaseUnknown*>(target) : access;
  const HRESULT copied = TrevalonImportServices::ImportBRepAccess(access, place, datum);
  // The copy loses its input, so that it doesn't follow the original.
  const ZORIIsolate_var isolated(Succeeded(copied) ? *datum : nullptr);
  return isolated ? isolated->Isolate(0) : copied;
}

HRESULT TrevalonBRepServices::ImportBRep(ZORBaseUnknown* selection, ZORBaseUnknown* frtc,
                                         ZORBaseUnknown* target, const ZORUnicodeString& operand,
                                         ZORBaseUnknown* unread, ZORBaseUnknown* targetResult,
                                         ZORFmImportType& importType,
                                         ZORListValZORBaseUnknown_var& imported) {
  if (!selection || !frtc || !target || !unread || !targetResult) return ArgumentError();
  if (!Says(&TrevalonFRTCInternalServices::IsAFunctionalResultToConnect, frtc, ZORFmResultType_Any))
    return E_FAIL;
  const ZORISpecObject_var source = ImportedResult(frtc, target, operand, importType);
  BRepAccess_var access;
  if (!source || Failed(TrevalonGNServices::DecodeBRepAccess(selection, frtc, &access.Receive(), nullptr)) ||
      !access) {
    return E_FAIL;
  }
  ZORListPtrZORIBRepAccess followedAccesses;
  access->GetFollowedBRepAccesses(source, followedAccesses, 1);
  // S_FALSE: the result that the import copies lacks the selected cell.
  if (!followedAccesses.Size()) return S_FALSE;
  bool all = true;
  for (ZORIBRepAccess* each : followedAccesses) {
    const BRepAccess_var cell = BRepAccess_var::Adopt(each);
    if (!cell || Failed(ImportCell(cell, source, targetResult, importType, imported))) all = false;
  }
  return all ? S_OK : E_FAIL;
}
