// The favourites of a pasted feature, which are the sketches and selections that it is built on, and whether
// they were copied along. A copy has no links yet when this is asked: its source answers in its place.
#include <algorithm>

#include "Ancestors.h"
#include "ArgumentError.h"
#include "FM_CCP.h"
#include "Features.h"
#include "Flags.h"
#include "IsUnder.h"
#include "Says.h"
#include "TrevalonBasicServices.h"
#include "TrevalonCCPServices.h"
#include "ZORBaseUnknown_Associations.h"
#include "ZORFmFavoriteSketch.h"
#include "ZORI3DSketchedGeometry.h"
#include "ZORIBRepAccess.h"
#include "ZORICutAndPastable.h"
#include "ZORIMechanicalCCP.h"
#include "ZORIMfBRep.h"
#include "ZORIParentChildrenList.h"
#include "ZORISketch.h"

namespace {

ZORFmFavoriteSketch SketchesMeantBy(unsigned int options) {
  if (HasFlags(options, FM_CCPSketch_ManageAggregatedSketch)) return ZORFmFavoriteSketch_All;
  return HasFlags(options, FM_CCPSketch_CopyFavoriteReferencedSketch) ? ZORFmFavoriteSketch_Referenced
                                                                      : ZORFmFavoriteSketch_Aggregated;
}

bool IsMeant(const ZORBaseUnknown_var& sketch, ZORBaseUnknown* feature, ZORFmFavoriteSketch mode) {
  switch (mode) {
    case ZORFmFavoriteSketch_All:
      return true;
    case ZORFmFavoriteSketch_Aggregated:
      return IsUnder(sketch, feature);
    case ZORFmFavoriteSketch_Referenced:
      return !IsUnder(sketch, feature) && Says(&TrevalonBasicServices::IsReferencedBy, sketch.Get(), feature);
  }
  return false;
}

// The favourites that answer the interface.
template <class Interface>
HRESULT ListFavorites(ZORBaseUnknown* feature, Features& favorites) {
  if (!feature) return E_FAIL;
  const ZORIMechanicalCCP_var own(feature);
  if (!own) return S_OK;
  for (const ZORISpecObject_var& each : own->GiveMeYourFavoriteSpecifications()) {
    if (ZORHandle<Interface>(each)) favorites.Append(each);
  }
  return S_OK;
}

// Whether the paste copies another sketch that the mode means.
bool IsAnotherSketchCopied(const ZORBaseUnknown_var& sketch, ZORBaseUnknown* feature,
                           const ZORBaseUnknown_Associations& associations, ZORFmFavoriteSketch mode) {
  const auto isAnother = [&](const ZORI3DSketchedGeometry_var& other) {
    return other && !(other == sketch) && associations.IsAssociatedTo(other) && IsMeant(other, feature, mode);
  };
  if (mode == ZORFmFavoriteSketch_All) {
    for (int pair = 1; pair <= associations.Size(); ++pair) {
      if (isAnother(associations.WasAssociatedTo(pair))) return true;
    }
    return false;
  }
  // The other modes mean sketches near the feature: only these are looked at, however much is pasted.
  Features near;
  if (mode == ZORFmFavoriteSketch_Aggregated) {
    TrevalonBasicServices::GetAllComponents(feature, ZORI3DSketchedGeometry::ClassId(), near, FALSE, FALSE);
  } else if (const ZORIParentChildrenList_var links(feature); links) {
    ZORListValZORISpecObject_var parents;
    links->ListParents(parents);
    for (const ZORISpecObject_var& parent : parents) near.Append(parent);
  }
  return std::any_of(near.begin(), near.end(), isAnother);
}

void AppendIfAny(const ZORBaseUnknown_var& object, Features& list) {
  if (object) list.Append(object);
}

}  // namespace

HRESULT TrevalonCCPServices::WithFavoriteSpecificationsToManage(
    ZORBaseUnknown* copy, const ZORBaseUnknown_Associations& associations, ZORBoolean& answer) {
  answer = FALSE;
  if (!copy) return ArgumentError();
  const ZORISpecObject_var source(associations.WasAssociatedTo(copy));
  if (!source) return S_OK;
  const ZORISpecObject_var father = FatherOf(source);
  answer = father && associations.IsAssociatedTo(father) ? FALSE : TRUE;
  return S_OK;
}

HRESULT TrevalonCCPServices::GetFavorite3DSketchedGeometries(ZORBaseUnknown* feature,
                                                             ZORFmFavoriteSketch mode, Features& sketches) {
  Features all;
  if (Failed(ListFavorites<ZORI3DSketchedGeometry>(feature, all))) return E_FAIL;
  for (const ZORBaseUnknown_var& sketch : all) {
    if (IsMeant(sketch, feature, mode)) sketches.Append(sketch);
  }
  return S_OK;
}

HRESULT TrevalonCCPServices::GetFavoriteBRep(ZORBaseUnknown* feature, Features& breps) {
  return ListFavorites<ZORIMfBRep>(feature, breps);
}

// A sketch counts when it is the only one.
HRESULT TrevalonCCPServices::AnalyseAssociatiations(ZORBaseUnknown* copy,
                                                    ZORBaseUnknown_Associations& associations,
                                                    ZORBaseUnknown** sketchSource,
                                                    ZORBaseUnknown** sketchCopy, ZORIMfBRep** brepSource,
                                                    ZORIMfBRep** brepCopy, const unsigned int& options) {
  const ZORBaseUnknown_var source(associations.WasAssociatedTo(copy));
  if (!source) return S_OK;
  const ZORFmFavoriteSketch mode = SketchesMeantBy(options);
  Features sketches, breps;
  if (Failed(GetFavorite3DSketchedGeometries(source, mode, sketches)) ||
      Failed(GetFavoriteBRep(source, breps)))
    return E_FAIL;

  if (sketches.Size() == 1) {
    ZORBaseUnknown_var sketch = sketches[1], copied(associations.IsAssociatedTo(sketch));
    const bool counts = copied || !ZORISketch_var(sketch);
    if (counts && !IsAnotherSketchCopied(sketch, source, associations, mode)) {
      HandOut(sketch, sketchSource);
      HandOut(copied, sketchCopy);
    }
  }
  if (breps.Size() == 1) {
    ZORIMfBRep_var brep(breps[1]), copied(associations.IsAssociatedTo(breps[1]));
    if (copied) {
      HandOut(brep, brepSource);
      HandOut(copied, brepCopy);
    }
  }
  return S_OK;
}

HRESULT TrevalonCCPServices::RetrieveFavoriteSpecificationBeforeUpdate(
    ZORBaseUnknown* copy, ZORBaseUnknown_Associations& associations, const ZORFormat*, Features* targets,
    ZORBaseUnknown** sketchSource, ZORBaseUnknown** selectedSketch, ZORBaseUnknown** sketchCopy,
    ZORIMfBRep** brepSource, ZORIMfBRep** brepCopy, ZORIBRepAccess** selectedCell,
    ZORBaseUnknown** pickedPoint, const unsigned int& options) {
  if (!copy || !sketchSource || !selectedSketch || !sketchCopy || !brepSource || !brepCopy || !selectedCell ||
      !pickedPoint)
    return ArgumentError();
  *sketchSource = *selectedSketch = *sketchCopy = *pickedPoint = nullptr;
  *brepSource = *brepCopy = nullptr;
  *selectedCell = nullptr;
  if (Failed(AnalyseAssociatiations(copy, associations, sketchSource, sketchCopy, brepSource, brepCopy,
                                    options)))
    return E_FAIL;
  return AnalysePathSelection(copy, associations, targets, *sketchCopy, *brepCopy, selectedSketch,
                              selectedCell, pickedPoint);
}

HRESULT TrevalonCCPServices::RetrieveFavoriteSpecificationBeforeUpdate(
    ZORBaseUnknown* copy, ZORBaseUnknown_Associations& associations, const ZORFormat* format,
    Features* targets, Features& sources, Features& selections, Features& copies, Features& selectedCell,
    const unsigned int& options) {
  if (!copy) return ArgumentError();
  ZORBaseUnknown_var sketchSource, selectedSketch, sketchCopy, point;
  ZORIMfBRep_var brepSource, brepCopy;
  ZORIBRepAccess_var cell;
  const HRESULT result = RetrieveFavoriteSpecificationBeforeUpdate(
      copy, associations, format, targets, &sketchSource.Receive(), &selectedSketch.Receive(),
      &sketchCopy.Receive(), &brepSource.Receive(), &brepCopy.Receive(), &cell.Receive(), &point.Receive(),
      options);
  AppendIfAny(sketchSource, sources);
  AppendIfAny(brepSource, sources);
  AppendIfAny(selectedSketch, selections);
  AppendIfAny(sketchCopy, copies);
  AppendIfAny(brepCopy, copies);
  AppendIfAny(cell, selectedCell);
  AppendIfAny(point, selectedCell);
  return result;
}

HRESULT TrevalonCCPServices::ManageFavoriteReferenced3DSketchedGeometriesInBoundaryExtract(
    ZORBaseUnknown* feature, Features& boundary, const Features* selection, const ZORFormat* format,
    const unsigned int& options) {
  if (!feature) return ArgumentError();
  if (!HasFlags(options, FM_CCPSketch_CopyFavoriteReferencedSketch)) return S_OK;
  Features sketches;
  if (Failed(GetFavorite3DSketchedGeometries(feature, ZORFmFavoriteSketch_Referenced, sketches)))
    return E_FAIL;
  bool joined = sketches.Size() == 0;
  for (const ZORBaseUnknown_var& sketch : sketches) {
    const ZORICutAndPastable_var own(sketch);
    if (!own) continue;
    // BoundaryExtract answers 0 for a sketch that another specification has brought along.
    const bool isIn = own->BoundaryExtract(boundary, selection, format) != 0 || boundary.Locate(sketch) != 0;
    if (isIn || !ZORISketch_var(sketch)) joined = true;
  }
  return joined ? S_OK : E_FAIL;
}
