// Services for other libraries, about what a copied specification stands on: a sketch and a selection, its
// favourites. These are copied along with it, or replaced by what the designer has selected.
//
//   ZORInstantiateComponent("ZOREFunctionalCCPServices", ZORIFunctionalCCPServices::ClassId(), &object);
//
// `options` has bits of FM_CCP.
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
  // Adds the sketches that the copied element refers to, so that they are copied along.
  virtual HRESULT ManageFavoriteReferenced3DSketchedGeometriesInBoundaryExtract(
      ZORBaseUnknown* copied, ZORListValZORBaseUnknown_var& boundary,
      const ZORListValZORBaseUnknown_var* selection, const ZORFormat* format,
      const unsigned int& options) = 0;
  // These two are called before the pasted element is updated. The first finds the sketch and the BRep that
  // the source stood on, and what was selected in their place; the second puts the selection there.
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
  // Called after that update. Places the copied sketch on the selected cell or point.
  virtual HRESULT ManageFavoriteSpecificationAfterUpdate(ZORBaseUnknown* pasted, ZORBaseUnknown* source,
                                                         ZORBaseUnknown* copy, ZORIBRepAccess* cell,
                                                         ZORBaseUnknown* point,
                                                         const unsigned int& options) = 0;
  // Tells whether a copy of this kind is going on where the feature lies.
  virtual HRESULT IsCCPContext(ZORBaseUnknown* feature, ZORIIdentifyContext::MMCCPContext context,
                               ZORBoolean& answer) = 0;
};

using ZORIFunctionalCCPServices_var = ZORHandle<ZORIFunctionalCCPServices>;
