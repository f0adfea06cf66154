// Services for other libraries, about what a copied specification stands on: a sketch and a selection, its
// favourites. These are copied along with it, stay where they are, or are replaced by what the designer has
// selected.
//
//   ZORInstantiateComponent("ZOREFunctionalCCPServices", ZORIFunctionalCCPServices::ClassId(), &object);
//
// The argument `options` of these services has bits of FM_CCP.
#pragma once

#include "ZORIIdentifyContext.h"
#include "ZORInterface.h"
#include "ZORLists.h"

class ZORBaseUnknown_Associations;
class ZORFormat;
class ZORIBRepAccess;
class ZORIMfBRep;

class ZORIFunctionalCCPServices : public ZORInterface<ZORIFunctionalCCPServices> {
 public:
  // If the options ask for it, adds the favourite sketches that lie outside of the copied element to
  // `boundary`, so that they are copied along.
  virtual HRESULT ManageFavoriteReferenced3DSketchedGeometriesInBoundaryExtract(
      ZORBaseUnknown* copied, ZORListValZORBaseUnknown_var& boundary,
      const ZORListValZORBaseUnknown_var* selection, const ZORFormat* format,
      const unsigned int& options) = 0;
  // Call these two before the host links the pasted element. The first finds the sketch and the BRep that can
  // be replaced, and what the designer has selected to replace them. If the options ask for it, the second
  // replaces their copies: by the selected sketch, and by `selectionBRep`, which you make from the selected
  // cell. Set `brepReplaced` to FALSE before the call.
  virtual HRESULT RetrieveFavoriteSpecificationBeforeUpdate(
      ZORBaseUnknown* pasted, ZORBaseUnknown_Associations& associations, const ZORFormat* format,
      ZORListValZORBaseUnknown_var* paths, ZORBaseUnknown** sketchSource, ZORBaseUnknown** selectedSketch,
      ZORBaseUnknown** sketchCopy, ZORIMfBRep** brepSource, ZORIMfBRep** pastedBRep,
      ZORIBRepAccess** selectedCell, ZORBaseUnknown** pickedPoint, const unsigned int& options) = 0;
  virtual HRESULT ManageFavoriteSpecificationBeforeUpdate(
      ZORBaseUnknown* pasted, ZORBaseUnknown_Associations& associations, ZORBaseUnknown* source,
      ZORBaseUnknown* selection, ZORBaseUnknown* copy, ZORIMfBRep* sourceBRep, ZORIMfBRep* selectionBRep,
      ZORIMfBRep* copyBRep, ZORIBRepAccess* cell, ZORBaseUnknown* point, const unsigned int& options,
      ZORBoolean& sketchReplaced, ZORBoolean& brepReplaced) = 0;
  // Call this once the host has linked the pasted element. If the options ask for it, places a copied plane
  // sketch on the selected cell or point.
  virtual HRESULT ManageFavoriteSpecificationAfterUpdate(ZORBaseUnknown* pasted, ZORBaseUnknown* source,
                                                         ZORBaseUnknown* copy, ZORIBRepAccess* cell,
                                                         ZORBaseUnknown* point,
                                                         const unsigned int& options) = 0;
  // Tells whether copying of the kind `context` is going on now in the container of the feature.
  virtual HRESULT IsCCPContext(ZORBaseUnknown* feature, ZORIIdentifyContext::MMCCPContext context,
                               ZORBoolean& answer) = 0;
};

using ZORIFunctionalCCPServices_var = ZORHandle<ZORIFunctionalCCPServices>;
