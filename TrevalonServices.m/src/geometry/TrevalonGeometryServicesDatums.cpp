// Makes datums, which have the shape of a feature without its inputs, and moves the axis systems of sketches.
#include "Ancestors.h"
#include "ArgumentError.h"
#include "CombiningShapes.h"
#include "Features.h"
#include "HostFrame.h"
#include "IsAtWork.h"
#include "IsUnder.h"
#include "KeptCurrentFeature.h"
#include "LiesInInactive.h"
#include "MadeFeature.h"
#include "OwnedList.h"
#include "PlaceInPart.h"
#include "ResultsToConnect.h"
#include "ReturnNewError.h"
#include "Says.h"
#include "TrevalonBRepServices.h"
#include "TrevalonBaseUIServices.h"
#include "TrevalonCCPServices.h"
#include "TrevalonGeometryServices.h"
#include "ZORDocument.h"
#include "ZORFmManageContribution.h"
#include "ZORFmSpecLinkAnalyze.h"
#include "ZORIBRepAccess.h"
#include "ZORIContribution.h"
#include "ZORIExternalLink.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORIIsolate.h"
#include "ZORIMfBRep.h"
#include "ZORIMmiContextualManager.h"
#include "ZORIMmiMechanicalFeature.h"
#include "ZORISketch.h"
#include "ZORIStructureAnalyse.h"
#include "ZORMathPlane.h"
#include "ZORMathTransformation.h"
#include "ZORTolerance.h"

namespace {

using Basic = TrevalonBasicServices;
using Mode = ZORIFunctionalServices::DatumizeMode;

ZORISpecObject_var PasteCopy(const char* format, ZORBaseUnknown* feature, const ZORISpecObject_var& place) {
  ZORISpecObject_var copy;
  return Succeeded(TrevalonCCPServices::CCP(format, feature, place, &copy.Receive())) ? copy : nullptr;
}

bool ReplacesFeature(Mode mode) {
  return mode == ZORIFunctionalServices::Datumize_Replace ||
         mode == ZORIFunctionalServices::Datumize_ReplaceIfNecessary ||
         mode == ZORIFunctionalServices::Datumize_ReplaceAsContextual;
}

// Whether the dependent uses the specification. Contributions, and features inside the specification, don't
// count. A feature that holds the specification, such as its body, only counts if it is a specification, too.
bool IsUser(ZORBaseUnknown* dependent, ZORBaseUnknown* specification) {
  const bool holdsIt = IsUnder(specification, dependent) && !ZORIFunctionalSpecification_var(dependent);
  return !holdsIt && !ZORIContribution_var(dependent) && !IsOrLiesIn(dependent, specification);
}

template <class Condition>
bool HasDependents(const Features& features, const Condition& counts) {
  return std::ranges::any_of(features, [&](const ZORBaseUnknown_var& feature) {
    const ZORIStructureAnalyse_var links(feature);
    OwnedList<Features> dependents;
    if (links) links->ListDependents(ZORISpecObject::ClassName(), dependents.Receive());
    return std::ranges::any_of(*dependents, counts);
  });
}

// Whether something uses the specification, one of its results, or a set that holds it. Yes also when the
// results can't be read.
bool HasUsers(ZORBaseUnknown* specification) {
  std::vector<ResultToConnect> results;
  if (Failed(ReadResultsToConnect(specification, ZORFmManageContribution_All, results))) return true;
  Features usedFeatures;
  for (ZORISpecObject_var each(specification); each && !ZORIFunctionalBody_var(each); each = FatherOf(each))
    usedFeatures.Append(each);
  for (const ResultToConnect& result : results) usedFeatures.Append(result.frtc);
  return HasDependents(usedFeatures, [&](ZORBaseUnknown* each) { return IsUser(each, specification); });
}

// Whether a selection elsewhere in the body needs the specification. A selection on the solid may name the
// specification without a link to it.
bool HasSelections(ZORBaseUnknown* specification) {
  Features breps;
  TrevalonBRepServices::GetAllAggregatedBReps(BodyOf(specification), breps, FALSE);
  return std::ranges::any_of(breps, [&](const ZORIMfBRep_var brep) {
    ZORBoolean isImpacted = FALSE;
    TrevalonBRepServices::ImpactedBRepByFRTC(brep, specification, isImpacted, Features(), nullptr, nullptr,
                                             nullptr);
    return isImpacted && !IsUnder(brep, specification);
  });
}

// Whether an open document has something outside of the body that may need the specification. An import of
// the body, or a face that was taken from the solid, doesn't tell which specifications it needs. So each such
// import or face counts.
bool IsTakenElsewhere(ZORBaseUnknown* specification, ZORBaseUnknown* body) {
  const ZORISpecObject_var shape(CombiningShapeOf(body));
  const auto isOutside = [&](ZORBaseUnknown* each) {
    return !IsOrLiesIn(each, body) && !IsOrLiesIn(each, shape) && !IsUnder(body, each);
  };
  Features takenFrom;
  takenFrom.Append(body);
  takenFrom.Append(FatherOf(body));  // usually the body's tool, which others may use in its place
  if (shape) Basic::GetAllComponents(shape, ZORISpecObject::ClassId(), takenFrom, FALSE, FALSE);
  if (HasDependents(takenFrom, isOutside)) return true;
  return std::ranges::any_of(ZORDocument::ListOpen(), [&](const ZORDocument* document) {
    Features links;
    if (const ZORISpecObject_var part = document->GetPart(); part)
      Basic::GetAllComponents(part, ZORIExternalLink::ClassId(), links, FALSE, FALSE);
    return std::ranges::any_of(links, [&](const ZORIExternalLink_var link) {
      ZORBaseUnknown_var source;
      return Succeeded(link->GetPointedElement(source.Receive(), FALSE)) && !isOutside(source) &&
             (source == specification || !ZORIFunctionalSpecification_var(source));
    });
  });
}

// Whether the specification holds a functional body, which would be deleted with it.
bool HoldsBody(ZORBaseUnknown* specification) {
  Features bodies;
  Basic::GetAllComponents(specification, ZORIFunctionalBody::ClassId(), bodies, FALSE, FALSE);
  return bodies.Size();
}

// Whether no element is found that needs the specification. The answer is always no while the specification
// or its body is off or hidden, and for a specification inside another one, like an instance of a template.
bool IsPlainlyFree(ZORBaseUnknown* specification) {
  const ZORIFunctionalBody_var body = BodyOf(specification);
  return body && IsAtWork(body) && IsAtWork(specification) &&
         !AncestorOf<ZORIFunctionalSpecification>(specification) && !HoldsBody(specification) &&
         !HasUsers(specification) && !HasSelections(specification) && !IsTakenElsewhere(specification, body);
}

bool IsPointedAt(ZORBaseUnknown* feature) {
  if (ZORIFunctionalSpecification_var(feature)) return !IsPlainlyFree(feature);
  ZORBoolean isFree = FALSE;
  return Failed(Basic::NotPointedSpec(feature, isFree, nullptr, ZORFmFuncElemType_All,
                                      ZORFmSpecLinkAnalyze_ByStructureAnalyse)) ||
         !isFree;
}

// Whether the feature is off: then its datum would be empty.
bool IsOff(ZORBaseUnknown* feature) {
  return !Says(&TrevalonActivityServices::IsActive, feature, ZORMbiActivity_Geometric) ||
         LiesInInactive(feature);
}

// Whether the feature is a specification without results. Its datum would be empty: a datum takes over the
// results of a specification, but not the specification's own surface.
bool GivesNoResults(ZORBaseUnknown* feature) {
  std::vector<ResultToConnect> results;
  return ZORIFunctionalSpecification_var(feature) &&
         Succeeded(ReadResultsToConnect(feature, ZORFmManageContribution_All, results)) && results.empty();
}

// Lets the datum take over whether a command made the source on the fly (see ZORIMmiContextualManager), and
// marks the source as replaced.
HRESULT SwapAsContextualIfNecessary(const ZORISpecObject_var& source, const ZORISpecObject_var& copy) {
  constexpr int Replaced = 2;
  const ZORIMmiContextualManager_var from(source), to(copy);
  int mode = 0;
  if (!from || Failed(from->GetContextualMode(mode)) || Failed(from->SetContextualMode(Replaced)))
    return S_OK;
  return to ? to->SetContextualMode(mode) : E_FAIL;
}

// Makes the datum by pasting the feature as a result. Then deletes the feature if the mode asks for that.
HRESULT DatumizeByCCPAsResult(const ZORISpecObject_var& feature, ZORISpecObject** datum, Mode mode,
                              const ZORISpecObject_var& target) {
  const bool ifNecessary = mode == ZORIFunctionalServices::Datumize_ReplaceIfNecessary;
  // In these modes, a feature that others need isn't replaced.
  if ((mode == ZORIFunctionalServices::Datumize_Replace || ifNecessary) && IsPointedAt(feature))
    return E_FAIL;
  if (mode == ZORIFunctionalServices::Datumize_ReplaceAsContextual && IsOff(feature)) return E_FAIL;
  // A datum needn't be replaced: it is handed out as it is.
  if (ifNecessary && Says(&Basic::IsAGeometricalElement, feature, ZORMbiGeomElemType_Datum)) {
    *datum = ZORISpecObject_var(feature).Detach();
    return S_FALSE;
  }
  if (GivesNoResults(feature)) return E_FAIL;
  MadeFeature copy(PasteCopy("ZORPrtResultWithOutLink", feature, target ? target : feature));
  if (!copy.Get() || Failed(Basic::UpdateWithoutError(copy.Get(), nullptr, TRUE))) return E_FAIL;
  const bool asContextual = mode == ZORIFunctionalServices::Datumize_CopyAsContextual ||
                            mode == ZORIFunctionalServices::Datumize_ReplaceAsContextual;
  const HRESULT result = asContextual ? SwapAsContextualIfNecessary(feature, copy.Get()) : S_OK;
  if (Failed(result)) return result;
  if (ReplacesFeature(mode)) Basic::DeleteFeature(feature);
  *datum = ZORISpecObject_var(copy.Get()).Detach();
  copy.Keep();
  return result;
}

HRESULT DatumizeSketch(const ZORISpecObject_var& sketch, ZORISpecObject** datum,
                       const ZORISpecObject_var& target) {
  MadeFeature copy(PasteCopy("ZORPrtResult", sketch, target ? target : sketch));
  const ZORIIsolate_var isolated(copy.Get());
  if (!isolated) return E_FAIL;
  const ZORIMmiMechanicalFeature_var withInputs(copy.Get());
  // The copy must not depend on what the sketch refers to.
  if (withInputs) withInputs->ResetAllExternalSpecifications(ZORListValZORISpecObject_var());
  if (Failed(Basic::UpdateWithoutError(copy.Get(), nullptr, TRUE)) || Failed(isolated->Isolate(0)))
    return E_FAIL;
  *datum = ZORISpecObject_var(copy.Get()).Detach();
  copy.Keep();
  return S_OK;
}

// Makes the datum of a selected face, a sketch or a surface. Fails for anything else, such as a solid.
HRESULT DatumizeByKind(ZORBaseUnknown* feature, ZORISpecObject** datum, Mode mode,
                       const ZORISpecObject_var& target) {
  if (const ZORIMfBRep_var brep{feature}; brep) {
    ZORListValZORBaseUnknown_var accesses;
    const HRESULT solved = brep->GetBRepAccesses(nullptr, accesses);
    const ZORHandle<ZORIBRepAccess> first(accesses[1]);
    return Failed(solved) || !first ? E_FAIL
                                    : TrevalonBRepServices::DatumizeBRepAccess(first, datum, mode, target);
  }
  if (const ZORHandle<ZORIBRepAccess> access{feature}; access) {
    return TrevalonBRepServices::DatumizeBRepAccess(access, datum, mode, target);
  }
  const ZORISpecObject_var source(feature);
  if (ZORISketch_var(feature)) return DatumizeSketch(source, datum, target);
  const bool hasShape = Says(&Basic::IsAGeometricalElement, feature, ZORMbiGeomElemType_Volume) ||
                        Says(&Basic::IsAGeometricalElement, feature, ZORMbiGeomElemType_Shape);
  return hasShape && source ? DatumizeByCCPAsResult(source, datum, mode, target) : E_FAIL;
}

}  // namespace

HRESULT TrevalonGeometryServices::Datumize(ZORBaseUnknown* feature, ZORISpecObject** datum, const Mode& mode,
                                           ZORBaseUnknown* target, ZORBoolean show) {
  if (!feature || !datum) return ArgumentError();
  *datum = nullptr;
  KeptCurrentFeature current(feature);
  const HRESULT made = InHostFrame([&] {
    const HRESULT code = DatumizeByKind(feature, datum, mode, ZORISpecObject_var(target));
    return Succeeded(code) && show && *datum ? TrevalonBaseUIServices::SetShowMode(*datum, ZORShowMode_Shown)
                                             : code;
  });
  if (Succeeded(made)) return current.Restore(made);
  current.Restore(made);
  return ReturnNewError(&TrevalonErrorObjServices::NewError_0010_DatumizeError, feature, "");
}

HRESULT TrevalonGeometryServices::MoveSketchAxisData(ZORBaseUnknown* sketch, const ZORMathPoint& origin) {
  const ZORISketch_var movedSketch(sketch);
  double from[3], first[3], second[3];
  if (!movedSketch || Failed(movedSketch->GetAbsoluteAxisData(from, first, second))) return E_FAIL;
  const ZORMathPoint present{from[0], from[1], from[2]};
  if (present.SquareDistanceTo(origin) <= GetToleranceObject(sketch).GetSquareLengthTolerance()) return S_OK;
  const double translation[12] = {
      1, 0, 0, 0, 1, 0, 0, 0, 1, origin.x - present.x, origin.y - present.y, origin.z - present.z};
  return MoveSketchAxisData(sketch, ZORMathTransformation(translation));
}

HRESULT TrevalonGeometryServices::MoveSketchAxisData(ZORBaseUnknown* sketch,
                                                     const ZORMathTransformation& transformation) {
  const ZORISketch_var movedSketch(sketch);
  if (!movedSketch) return E_FAIL;
  if (transformation.IsIdentity()) return S_OK;
  double origin[3], first[3], second[3];
  if (Failed(movedSketch->GetAbsoluteAxisData(origin, first, second))) return E_FAIL;
  const ZORMathPlane plane =
      transformation * ZORMathPlane({origin[0], origin[1], origin[2]}, {first[0], first[1], first[2]},
                                    {second[0], second[1], second[2]});
  const auto write = [](const auto& from, double* to) {
    to[0] = from.x;
    to[1] = from.y;
    to[2] = from.z;
  };
  write(plane.GetOrigin(), origin);
  write(plane.GetFirstDirection(), first);
  write(plane.GetSecondDirection(), second);
  return movedSketch->SetAbsoluteAxisData(origin, first, second);
}
