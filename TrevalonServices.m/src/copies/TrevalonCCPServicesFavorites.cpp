// The favourites of a pasted feature, which are the sketches and selections that it is built on, and whether
// they were copied along. The copy still lacks most of its links at this time, so its source is asked.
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

// Tells which favourite sketches the copy options mean. With ManageAggregatedSketch, a copied sketch may go
// under the copy even if its source lies outside the feature. So all sketches are meant then.
ZORFmFavoriteSketch FavoriteSketchMode(unsigned int options) {
  if (HasFlags(options, FM_CCPSketch_ManageAggregatedSketch)) return ZORFmFavoriteSketch_All;
  return HasFlags(options, FM_CCPSketch_CopyFavoriteReferencedSketch) ? ZORFmFavoriteSketch_Referenced
                                                                      : ZORFmFavoriteSketch_Aggregated;
}

// Whether the mode includes the sketch: it may mean all sketches, those inside the feature, or those outside
// that the feature refers to.
bool IsSketchMeantBy(const ZORBaseUnknown_var& sketch, ZORBaseUnknown* feature, ZORFmFavoriteSketch mode) {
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

// Lists the favourites of the feature that have this interface.
template <class Interface>
HRESULT ListFavorites(ZORBaseUnknown* feature, Features& favorites) {
  if (!feature) return E_FAIL;
  const ZORIMechanicalCCP_var ccp(feature);
  if (!ccp) return S_OK;
  for (const ZORISpecObject_var& each : ccp->GiveMeYourFavoriteSpecifications()) {
    if (ZORHandle<Interface>(each)) favorites.Append(each);
  }
  return S_OK;
}

// Whether the paste also copies another sketch that the mode includes.
bool IsAnotherSketchCopied(const ZORBaseUnknown_var& sketch, ZORBaseUnknown* feature,
                           const ZORBaseUnknown_Associations& associations, ZORFmFavoriteSketch mode) {
  const auto isAnother = [&](const ZORI3DSketchedGeometry_var& other) {
    return other && !(other == sketch) && associations.IsAssociatedTo(other) &&
           IsSketchMeantBy(other, feature, mode);
  };
  if (mode == ZORFmFavoriteSketch_All) {
    for (int pair = 1; pair <= associations.Size(); ++pair) {
      if (isAnother(associations.WasAssociatedTo(pair))) return true;
    }
    return false;
  }
  // The other modes only mean sketches near the feature. So these are looked through, not all that is pasted.
  Features nearbyFeatures;
  if (mode == ZORFmFavoriteSketch_Aggregated) {
    TrevalonBasicServices::GetAllComponents(feature, ZORI3DSketchedGeometry::ClassId(), nearbyFeatures, FALSE,
                                            FALSE);
  } else if (const ZORIParentChildrenList_var links(feature); links) {
    ZORListValZORISpecObject_var parents;
    links->ListParents(parents);
    for (const ZORISpecObject_var& parent : parents) nearbyFeatures.Append(parent);
  }
  return std::any_of(nearbyFeatures.begin(), nearbyFeatures.end(), isAnother);
}

void AppendIfAny(const ZORBaseUnknown_var& object, Features& list) {
  if (object) list.Append(object);
}

}  // namespace

// No when the copy comes together with the feature that will hold it, such as a copied set or a new
// template. Otherwise the designer's selection may replace the favourites of the copy.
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
  Features favorites;
  if (Failed(ListFavorites<ZORI3DSketchedGeometry>(feature, favorites))) return E_FAIL;
  for (const ZORBaseUnknown_var& sketch : favorites) {
    if (IsSketchMeantBy(sketch, feature, mode)) sketches.Append(sketch);
  }
  return S_OK;
}

HRESULT TrevalonCCPServices::GetFavoriteBRep(ZORBaseUnknown* feature, Features& breps) {
  return ListFavorites<ZORIMfBRep>(feature, breps);
}

// Finds the sketch and the selection that the copied feature is built on, and their copies. Each must be the
// only one of its kind that the options include. Unless it is a 3D sketch, it must also have been copied.
HRESULT TrevalonCCPServices::AnalyseAssociatiations(ZORBaseUnknown* copy,
                                                    ZORBaseUnknown_Associations& associations,
                                                    ZORBaseUnknown** sketchSource,
                                                    ZORBaseUnknown** sketchCopy, ZORIMfBRep** brepSource,
                                                    ZORIMfBRep** brepCopy, const unsigned int& options) {
  const ZORBaseUnknown_var source(associations.WasAssociatedTo(copy));
  if (!source) return S_OK;
  const ZORFmFavoriteSketch mode = FavoriteSketchMode(options);
  Features sketches, breps;
  if (Failed(GetFavorite3DSketchedGeometries(source, mode, sketches)) ||
      Failed(GetFavoriteBRep(source, breps)))
    return E_FAIL;

  if (sketches.Size() == 1) {
    ZORBaseUnknown_var sketch = sketches[1], copiedSketch(associations.IsAssociatedTo(sketch));
    // A 3D sketch is handed out even if it wasn't copied: the copy's profiles get the sketch that the
    // designer selected in its place.
    const bool canBeReplaced = copiedSketch || !ZORISketch_var(sketch);
    if (canBeReplaced && !IsAnotherSketchCopied(sketch, source, associations, mode)) {
      HandOut(sketch, sketchSource);
      HandOut(copiedSketch, sketchCopy);
    }
  }
  if (breps.Size() == 1) {
    ZORIMfBRep_var brep(breps[1]), copiedBRep(associations.IsAssociatedTo(breps[1]));
    if (copiedBRep) {
      HandOut(brep, brepSource);
      HandOut(copiedBRep, brepCopy);
    }
  }
  return S_OK;
}

// Finds the sketch and selection that the copied feature is built on, their copies, and what the designer has
// selected in their place.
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

// Finds the sketch and selection that the copied feature is built on, their copies, and what the designer has
// selected in their place. Appends them to the four lists.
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

// Takes along the favourite sketches outside the feature, if the options want it. Fails when there are such
// sketches and none comes along, unless one of them is a 3D sketch, which may stay behind.
HRESULT TrevalonCCPServices::ManageFavoriteReferenced3DSketchedGeometriesInBoundaryExtract(
    ZORBaseUnknown* feature, Features& boundary, const Features* selection, const ZORFormat* format,
    const unsigned int& options) {
  if (!feature) return ArgumentError();
  if (!HasFlags(options, FM_CCPSketch_CopyFavoriteReferencedSketch)) return S_OK;
  Features sketches;
  if (Failed(GetFavorite3DSketchedGeometries(feature, ZORFmFavoriteSketch_Referenced, sketches)))
    return E_FAIL;
  bool anyJoined = sketches.Size() == 0;
  for (const ZORBaseUnknown_var& sketch : sketches) {
    const ZORICutAndPastable_var pastable(sketch);
    if (!pastable) continue;
    // BoundaryExtract answers 0 for a sketch that another specification has brought along.
    const bool isIn =
        pastable->BoundaryExtract(boundary, selection, format) != 0 || boundary.Locate(sketch) != 0;
    if (isIn || !ZORISketch_var(sketch)) anyJoined = true;
  }
  return anyJoined ? S_OK : E_FAIL;
}
