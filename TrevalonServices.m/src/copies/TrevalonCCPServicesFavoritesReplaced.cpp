// Replaces the favourites of a pasted feature (see TrevalonCCPServicesFavorites.cpp) by what the designer
// selected, or moves them there. What replaces a copied favourite is registered before the host updates the
// links of the copy; the rest is done after that.
#include "ArgumentError.h"
#include "FM_CCP.h"
#include "Features.h"
#include "Flags.h"
#include "HostFrame.h"
#include "ReturnNewError.h"
#include "TrevalonBaseUIServices.h"
#include "TrevalonBasicServices.h"
#include "TrevalonCCPServices.h"
#include "TrevalonGeometryServices.h"
#include "ZORBaseUnknown_Associations.h"
#include "ZORI3DSketchedGeometry.h"
#include "ZORIBRepAccess.h"
#include "ZORIMfBRep.h"
#include "ZORIPrtProfile.h"
#include "ZORISketch.h"
#include "ZORMathPoint.h"

namespace {

bool IsReplaced(ZORBaseUnknown* copy, ZORBaseUnknown* selection) {
  return copy && selection && !selection->IsEqual(copy);
}

// Whether the selected sketch takes the place of the copied one, which is then deleted.
bool IsSketchReplaced(ZORBaseUnknown* copy, ZORBaseUnknown* selection, unsigned int options) {
  return IsReplaced(copy, selection) && HasFlags(options, FM_CCPSketch_ReplaceSketchBySelection);
}

// The single favourites in the lists that the operations get. A list with several entries counts as empty,
// except `selectedCell`: it has a face, edge or vertex, and the point that was picked there.
struct Favorites {
  ZORBaseUnknown_var source, selection, copy;
  ZORIMfBRep_var sourceBRep, selectedBRep, copiedBRep;
  ZORIBRepAccess_var cell;
  ZORBaseUnknown_var point;

  Favorites(const Features& sources, const Features& selections, const Features& copies,
            const Features& selectedCell)
      : source(OnlyOneOf(sources)),
        selection(OnlyOneOf(selections)),
        copy(OnlyOneOf(copies)),
        sourceBRep(source),
        selectedBRep(selection),
        copiedBRep(copy) {
    if (selectedCell.Size() > 0) cell = selectedCell[1];
    if (selectedCell.Size() > 1) point = selectedCell[2];
  }

 private:
  static ZORBaseUnknown_var OnlyOneOf(const Features& list) {
    return list.Size() == 1 ? list[1] : ZORBaseUnknown_var();
  }
};

Features ProfilesOf(ZORBaseUnknown* feature) {
  Features profiles;
  TrevalonBasicServices::GetComponents(feature, ZORIPrtProfile::ClassId(), profiles, FALSE);
  return profiles;
}

// The position of the element in the profile, or 0.
int FindInProfile(ZORIPrtProfile& profile, ZORBaseUnknown* element) {
  for (int position = profile.GetElementCount(); position > 0; --position) {
    ZORBaseUnknown_var each;
    profile.GetElement(position, each.Receive());
    if (each && each->IsEqual(element)) return position;
  }
  return 0;
}

// Puts the selected sketch into all profiles of the copy, in place of `source`, which wasn't copied along.
// Fails when a profile has `source` and nothing was selected.
HRESULT ReplaceInProfiles(ZORBaseUnknown* copy, ZORBaseUnknown* source, ZORBaseUnknown* selection) {
  const Features profiles = ProfilesOf(copy);
  for (const ZORIPrtProfile_var profile : profiles) {
    if (!selection && FindInProfile(*profile, source))
      return ReturnNewError(&TrevalonErrorObjServices::NewError_0058_InvalidDestinationForPaste, copy,
                            nullptr, " invalid Destination Path");
  }
  if (!selection) return S_OK;
  for (const ZORIPrtProfile_var profile : profiles) {
    while (const int position = FindInProfile(*profile, source)) profile->RemoveElement(position);
    profile->AppendElement(selection);
  }
  return S_OK;
}

}  // namespace

HRESULT TrevalonCCPServices::ManageFavoriteSpecificationBeforeUpdate(
    ZORBaseUnknown* copy, ZORBaseUnknown_Associations& associations, ZORBaseUnknown* source,
    ZORBaseUnknown* selection, ZORBaseUnknown* sketchCopy, ZORIMfBRep* sourceBRep, ZORIMfBRep* selectedBRep,
    ZORIMfBRep* copiedBRep, ZORIBRepAccess*, ZORBaseUnknown*, const unsigned int& options,
    ZORBoolean& sketchReplaced, ZORBoolean& brepReplaced) {
  sketchReplaced = FALSE;
  if (!copy) return ArgumentError();
  // With these pairs, the host links the copy to what was selected.
  if (source && IsSketchReplaced(sketchCopy, selection, options)) {
    associations.AddAssociation(source, selection);
    sketchReplaced = TRUE;
  }
  if (sourceBRep && IsReplaced(copiedBRep, selectedBRep) && HasFlags(options, FM_CCP_ReplaceBRep)) {
    associations.AddAssociation(sourceBRep, selectedBRep);
    brepReplaced = TRUE;
  }
  return S_OK;
}

HRESULT TrevalonCCPServices::ManageFavoriteSpecificationBeforeUpdate(
    ZORBaseUnknown* copy, ZORBaseUnknown_Associations& associations, const Features& sources,
    const Features& selections, const Features& copies, const Features& selectedCell,
    const unsigned int& options) {
  const Favorites favorites(sources, selections, copies, selectedCell);
  ZORBoolean sketchReplaced = FALSE, brepReplaced = FALSE;
  return ManageFavoriteSpecificationBeforeUpdate(copy, associations, favorites.source, favorites.selection,
                                                 favorites.copy, favorites.sourceBRep, favorites.selectedBRep,
                                                 favorites.copiedBRep, favorites.cell, favorites.point,
                                                 options, sketchReplaced, brepReplaced);
}

// Deletes the copied favourites that were replaced by selected ones. When no sketch was selected, a copied
// plane sketch is put on the selected face and moved to the picked point, if the options want it. A 3D sketch
// that wasn't copied is replaced in the profiles of the copy.
HRESULT TrevalonCCPServices::ManageFavoriteSpecificationAfterUpdate(
    ZORBaseUnknown* copy, ZORBaseUnknown* source, ZORBaseUnknown* selection, ZORBaseUnknown* sketchCopy,
    ZORIMfBRep* selectedBRep, ZORIMfBRep* copiedBRep, ZORIBRepAccess* cell, ZORBaseUnknown* point,
    const unsigned int& options) {
  if (!copy) return ArgumentError();
  HRESULT sketchHandled = S_OK;
  if (IsSketchReplaced(sketchCopy, selection, options)) {
    TrevalonBasicServices::DeleteFeature(sketchCopy);
    sketchHandled = TrevalonBaseUIServices::SetShowMode(selection, ZORShowMode_Shown);
  } else if (sketchCopy && !selection) {  // the copy keeps its own sketch
    sketchHandled = TrevalonBaseUIServices::SetShowMode(sketchCopy, ZORShowMode_Shown);
    if (Succeeded(sketchHandled) && cell && HasFlags(options, FM_CCPSketch_LinkSketchWithRsurSelection))
      sketchHandled = LinkSketchSupport(sketchCopy, cell);
    if (Succeeded(sketchHandled) && point && HasFlags(options, FM_CCPSketch_MoveSketchAtPointSelection))
      sketchHandled = MoveSketchSupport(sketchCopy, point);
  } else if (!sketchCopy && source && !ZORISketch_var(source)) {  // a 3D sketch that wasn't copied
    const HRESULT replaced = ReplaceInProfiles(copy, source, selection);
    if (Failed(replaced)) return replaced;
  }
  if (IsReplaced(copiedBRep, selectedBRep) && HasFlags(options, FM_CCP_ReplaceBRep))
    TrevalonBasicServices::DeleteFeature(copiedBRep);
  return Succeeded(sketchHandled) ? S_OK : E_FAIL;
}

HRESULT TrevalonCCPServices::ManageFavoriteSpecificationAfterUpdate(
    ZORBaseUnknown* copy, const Features& sources, const Features& selections, const Features& copies,
    const Features& selectedCell, const unsigned int& options) {
  const Favorites favorites(sources, selections, copies, selectedCell);
  return ManageFavoriteSpecificationAfterUpdate(copy, favorites.source, favorites.selection, favorites.copy,
                                                favorites.selectedBRep, favorites.copiedBRep, favorites.cell,
                                                favorites.point, options);
}

HRESULT TrevalonCCPServices::LinkSketchSupport(ZORBaseUnknown* sketch, ZORIBRepAccess* cell) {
  const ZORISketch_var linkedSketch(sketch);
  if (!linkedSketch) return ZORI3DSketchedGeometry_var(sketch) ? S_FALSE : E_FAIL;
  return InHostFrame([&] { return linkedSketch->SetSupport(cell, 0, -1); });
}

HRESULT TrevalonCCPServices::MoveSketchSupport(ZORBaseUnknown* sketch, ZORBaseUnknown* point) {
  if (!ZORISketch_var(sketch)) return ZORI3DSketchedGeometry_var(sketch) ? S_FALSE : E_FAIL;
  ZORMathPoint place;
  if (Failed(TrevalonBaseUIServices::GetMathPointFromGEI(point, place))) return E_FAIL;
  return TrevalonGeometryServices::MoveSketchAxisData(sketch, place);
}
