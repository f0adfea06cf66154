// Selections on a copy, as those on its source. First the result is found on the copy that stands for the one
// that the selection lies on, then the cell that the naming of both tells to be the same.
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

// Who copies what. Only the target is always there.
struct Copying {
  ZORBaseUnknown* import;
  ZORBaseUnknown* source;
  ZORBaseUnknown* target;
  ZORBaseUnknown* sourceCFS = nullptr;
  ZORBaseUnknown* targetCFS = nullptr;
};

// Where the copy of a selection is placed, and the results between which its cell is looked for.
struct Place {
  ZORFmImportType importType = ZORFmImportType_Unknown;
  ZORBaseUnknown_var support;
  ZORISpecObject_var targetResult;
  ZORISpecObject_var sourceResult;
};

// The given import; without one, the target itself if it is an import, or the one that the target is a handle
// of.
ZORBaseUnknown_var ImportFor(ZORBaseUnknown* import, ZORBaseUnknown* target) {
  if (import || !ZORIFmImportMngt_var(target)) return import;
  if (ZORIFmInputHandle_var(target)) return SpecificationOf(target);
  return target;
}

ZORISpecObject_var ResultOfElement(ZORBaseUnknown* owner, const ZORUnicodeString& operand,
                                   ZORBoolean hostOnly) {
  ZORISpecObject_var cfe;
  const ZORICFS_var cfs = CombiningShapeOf(owner);
  if (cfs) TrevalonCFEServices::GetCFEByName(cfs, operand, &cfe.Receive());
  return cfe ? Basic::GetResultOut(cfe, hostOnly) : nullptr;
}

// ---- Is the selection one of the import's source at all?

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

bool LiesInSource(ZORBaseUnknown* import, ZORIMfBRep* brep, ZORBaseUnknown* support) {
  ZORBaseUnknown_var linked;
  ZORFmImportType type = ZORFmImportType_Unknown;
  ZORBoolean unresolved = FALSE;
  if (Failed(TrevalonImportServices::GetLinkedFuncElem(import, &linked.Receive(), type, unresolved)))
    return true;
  ZORBoolean same = FALSE, isInside = FALSE;
  ZORIFunctionalBody_var body, other;
  if (!linked ||
      Failed(TrevalonFunctionalBodyServices::IsSameFunctionalBody(linked, support, same, &body.Receive(),
                                                                  &other.Receive())) ||
      Failed(Basic::IsAggregatedBy(brep, ZORBaseUnknown_var(body).Get(), isInside))) {
    return false;
  }
  if (!same) {
    std::vector<std::pair<const char*, ZORBaseUnknown*>> lines{{" Impossible to duplicate BRep ", brep}};
    if (!isInside) lines.emplace_back(" BRep not aggregated by source feature  ", linked);
    lines.emplace_back(" Invalid Support of BRep ", support);
    lines.emplace_back(" Support of BRep is not in source FunctionalBody ", body);
    lines.emplace_back(" Support of BRep is in other FunctionalBody ", other);
    TraceStrangeSupport(ZORTraceKind::Error, lines, brep);
  } else if (!isInside) {
    TraceStrangeSupport(
        ZORTraceKind::Warning,
        {{" BRep source to Duplicate not correctly aggregated ", brep}, {" Support of BRep ", body}}, brep);
  }
  return same;
}

// ---- Where the copy goes

// A copy of a selection on a result to connect stands on what the target has for the same operand.
HRESULT PlaceForFRTC(ZORBaseUnknown* import, ZORBaseUnknown* target, const ZORISpecObject_var& frtc,
                     ZORIFunctionalSpecificationDescription* description, Place& place) {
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
  place.sourceResult = withInternal ? frtc : ResultOfElement(frtc, operand, TRUE);
  return place.sourceResult ? S_OK : E_FAIL;
}

// The operand of the contribution or boolean operation that makes the support.
bool ReadOperandOfMaker(const ZORISpecObject_var& support, ZORUnicodeString& operand) {
  const ZORISpecObject_var owner = Basic::GetMasterFeature(support, ZORMfMasterType_Owner);
  const ZORISpecObject_var& maker = owner ? owner : support;  // a dressup shows its solid itself
  if (ZORIContribution_var(maker)) {
    ZORBoolean isInShape = FALSE;
    return Succeeded(TrevalonServices::GetOperandName(maker, operand)) &&
           Succeeded(TrevalonCFSServices::IsInCFS(maker, isInShape, nullptr)) && isInShape;
  }
  ZORBoolean isOperation = FALSE;
  ZORISpecObject_var operated;
  Basic::IsABooleanOperation(maker, isOperation, &operated.Receive());
  // A shape that gets its elements one by one may lack the one that the operation adds or removes.
  return isOperation && (!operated || Succeeded(TrevalonServices::GetOperandName(operated, operand)));
}

HRESULT PlaceForInputContext(ZORBaseUnknown* import, const Copying& copying,
                             const ZORISpecObject_var& support, Place& place) {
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
  if (!import || Failed(TrevalonCFEServices::WithInternalCFE(import, withInternal))) return E_FAIL;
  if (!withInternal) place.targetResult = ResultOfElement(import, operand, FALSE);
  return S_OK;
}

HRESULT FindPlace(const Copying& copying, ZORIMfBRep* brep, Place& place) {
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

// The dressups that made faces of the selection, with their copies, which make these faces again.
ZORBaseUnknown_Associations RemadeFor(ZORBaseUnknown* import, ZORIMfBRep* brep) {
  ZORBaseUnknown_Associations remade;
  ZORListValZORBaseUnknown_var makers;
  brep->GetSupportFeatures(makers);
  for (const ZORBaseUnknown_var& maker : makers) {
    const ZORIFunctionalResultToConnect_var result(maker);
    ZORIFunctionalSpecification_var specification;
    ZORIElementaryFunctionalSpecification_var source, copy;
    ZORISpecObject_var remaker;
    if (result) result->GetFunctionalSpecification(&specification.Receive(), &source.Receive());
    if (source)
      TrevalonImportEFSServices::RetrieveNewTargetElementaryFuncSpec(import, source, &copy.Receive());
    if (copy && Succeeded(copy->GetFRTC(&remaker.Receive())) && remaker)
      remade.AddAssociation(maker, remaker);
  }
  return remade;
}

// What can have the faces of the selection in the source: their makers, and modifiers of these.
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

HRESULT FindInResultsOf(const Features& owners, ZORIMfBRep* brep, const ZORBaseUnknown_Associations& remade,
                        BRepAccess_var& found) {
  SpecObjects results;
  for (const ZORBaseUnknown_var& owner : owners) {
    SpecObjects frtcs;
    if (Failed(TrevalonFRTCServices::GetAllFunctionalResultToConnects(owner, frtcs, nullptr, nullptr, nullptr,
                                                                      ZORFmManageContribution_Basic))) {
      return E_FAIL;
    }
    results.Append(frtcs);
  }
  found = FromHost([&] { return ZORMfBRepServices::FindCorrespBRepInCopy(brep, results, remade); });
  return S_OK;
}

// What an import has put into the shape isn't there before the next update, but its own results are. To look
// through those of all its pieces takes long: the ones that can have the faces come first.
HRESULT FindInImportedResults(ZORBaseUnknown* import, ZORIMfBRep* brep, BRepAccess_var& found) {
  Features all;
  ListImportedPieces(import, all);
  Features likely = all;
  const ByIdentifier sources(ListOwnersOfFaces(brep));
  KeepWhere(likely, [&](const ZORBaseUnknown_var& piece) { return bool(sources.FindSourceOf(piece)); });
  const ZORBaseUnknown_Associations remade = RemadeFor(import, brep);
  for (Features* const owners : {&likely, &all}) {
    owners->Append(import);
    if (Failed(FindInResultsOf(*owners, brep, remade, found))) return E_FAIL;
    if (found) break;
  }
  return S_OK;
}

HRESULT DuplicateByNames(const Copying& copying, ZORIMfBRep* brep, ZORIMfBRep** copy) {
  Place place;
  // A picked edge between two blocks may have no support.
  if (SupportOf(brep) && Failed(FindPlace(copying, brep, place))) return E_FAIL;
  // The import's own results come first: a block that the shape has from elsewhere may bear the same names.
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
  if (!brep->IsSolved({})) return S_FALSE;  // the source has lost it, too, for now
  if (!place.targetResult) return E_FAIL;
  const HRESULT found = TrevalonGNServices::FindCorrespBRepInCopy(
      place.sourceResult, brep, place.targetResult, place.importType, &access.Receive());
  // In another part, the source's shape may wait for an update of its own. After that the cell is looked for
  // again.
  if (!access) return found == S_FALSE || !Says(&Basic::IsUpToDate, place.sourceResult) ? S_FALSE : E_FAIL;
  return Self::FeaturizeBRep(brep, access, place.support, copy);
}

// Copies how the edge is chosen where there are several. The feature that tells the nearest one is copied,
// too.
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

// The elementary specification that uses the edge; null when none does.
ZORIElementaryFunctionalSpecification_var UserOf(ZORBaseUnknown* source, ZORIMfBRep* edge) {
  const ZORIFmInputHandle_var handle(source);
  if (!handle) return source;
  ZORIElementaryFunctionalSpecification_var user;
  handle->GetPointingEFSForBRep(edge, &user.Receive());
  return user;
}

HRESULT Attach(const Copying& copying, ZORIMfBRep* edge, ZORIMfBRep* copy) {
  if (ZORIFunctionalSpecification_var(copying.source)) {
    Place place;
    const bool known = copying.import && Succeeded(FindPlace(copying, edge, place)) && place.support;
    return known ? Self::SetBRepSupport(copy, place.support) : E_FAIL;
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

HRESULT DuplicateIntersectionEdge(const Copying& copying, ZORIMfBRep* brep, ZORIMfBRep** copy) {
  if (!copying.source) return ArgumentError();
  const ZORIContainer_var container = Basic::GetSpecContainer(copying.target);
  const ZORIMfBRepFactory_var factory(container);
  ZORIMfBRep_var made;
  if (factory) {
    factory->FeaturizeBRep(nullptr, MfPermanentBody | MfFeaturizeIntersection | MfLastFeatureSupport,
                           made.Receive());
  }
  MadeFeature edge{ZORISpecObject_var(made)};
  const ZORIMfIntersectionEdge_var from(brep), to(made);
  if (!to || Failed(CopyResolutionMode(brep, made, container))) return E_FAIL;
  to->SetOrientation(from->GetOrientation());
  if (Failed(CopyOperands(copying, brep, made, &Self::GetIntersectionEdgeFirstOperand,
                          &Self::SetIntersectionEdgeFirstOperand)) ||
      Failed(CopyOperands(copying, brep, made, &Self::GetIntersectionEdgeSecondOperand,
                          &Self::SetIntersectionEdgeSecondOperand)) ||
      Failed(Attach(copying, brep, made))) {
    return E_FAIL;
  }
  edge.Keep();
  return HandOut(made, copy);
}

// In an import, a picked edge is found by names: its two groups may have more edges between them, or be a
// single group there.
HRESULT Duplicate(const Copying& copying, ZORIMfBRep* brep, ZORIMfBRep** copy) {
  if (ZORIMfIntersectionEdge_var(brep) && !(copying.import && IsPicked(brep)))
    return DuplicateIntersectionEdge(copying, brep, copy);
  if (ZORHandle<ZORIMfSuperBRep>(brep)) return E_NOTIMPL;
  return DuplicateByNames(copying, brep, copy);
}

// ---- Import of a selection

// The result of the source that the import copies.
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

HRESULT ImportCell(ZORIBRepAccess* access, ZORBaseUnknown* source, ZORBaseUnknown* target,
                   ZORFmImportType importType, ZORListValZORBaseUnknown_var& imported) {
  BRepAccess_var found;
  TrevalonGNServices::FindCorrespBRepInCopy(source, access, target, importType, &found.Receive());
  if (!found || TrevalonGNServices::AlreadySameLabelInList(found, imported, FALSE)) return S_OK;
  const ZORIFeaturize_var kept(found);
  ZORIMfBRep_var brep;
  if (!kept || Failed(kept->Featurize(0, nullptr, MfPermanentBody, brep.Receive())) || !brep) return E_FAIL;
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
  const ZORBaseUnknown_var owner = ImportFor(import, target);
  const HRESULT code = Duplicate({owner, source, target, sourceCFS, targetCFS}, brep, copy);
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
  const ZORBaseUnknown_var owner = ImportFor(import, target);
  const Copying copying{owner, source, target};
  BRepAccess_var found;
  if (copying.import && Failed(FindInImportedResults(copying.import, brep, found))) return E_FAIL;
  if (found) return HandOut(found, access);
  Place place;
  if (Failed(FindPlace(copying, brep, place)) || !place.sourceResult || !place.targetResult) return E_FAIL;
  return TrevalonGNServices::FindCorrespBRepInCopy(place.sourceResult, brep, place.targetResult,
                                                   place.importType, access);
}

HRESULT TrevalonBRepServices::FeaturizeBRep(ZORIMfBRep* model, ZORIBRepAccess* access,
                                            ZORBaseUnknown* support, ZORIMfBRep** brep) {
  if (!model || !access || !brep) return ArgumentError();
  *brep = nullptr;
  const ZORIFeaturize_var kept(access);
  const int mode = model->GetFeaturizationMode();
  if (!kept || mode < 0 || mode > 3) return E_FAIL;
  return Succeeded(kept->Featurize(mode, mode ? support : nullptr, 0, *brep)) && *brep ? S_OK : E_FAIL;
}

HRESULT TrevalonBRepServices::DatumizeBRepAccess(ZORIBRepAccess* access, ZORISpecObject** datum,
                                                 const ZORIFunctionalServices::DatumizeMode&,
                                                 ZORISpecObject* target) {
  if (!access || !datum) return ArgumentError();
  *datum = nullptr;
  ZORBaseUnknown* const place = target ? static_cast<ZORBaseUnknown*>(target) : access;
  const HRESULT copied = TrevalonImportServices::ImportBRepAccess(access, place, datum);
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
  ZORListPtrZORIBRepAccess followed;
  access->GetFollowedBRepAccesses(source, followed, 1);
  if (!followed.Size()) return S_FALSE;
  bool all = true;
  for (ZORIBRepAccess* each : followed) {
    const BRepAccess_var cell = BRepAccess_var::Adopt(each);
    if (!cell || Failed(ImportCell(cell, source, targetResult, importType, imported))) all = false;
  }
  return all ? S_OK : E_FAIL;
}
