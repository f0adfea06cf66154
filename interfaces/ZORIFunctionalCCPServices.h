// What a copy does with its favourites, the sketch and the selection that a specification stands on, for
// other libraries:
//
//   ZORInstantiateComponent("ZOREFunctionalCCPServices", ZORIFunctionalCCPServices::ClassId(), &object);
//
// `options`: bits of FM_CCP.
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
  // Sketches that the copied element refers to join the boundary.
  virtual HRESULT ManageFavoriteReferenced3DSketchedGeometriesInBoundaryExtract(
      ZORBaseUnknown* copied, ZORListValZORBaseUnknown_var& boundary,
      const ZORListValZORBaseUnknown_var* selection, const ZORFormat* format,
      const unsigned int& options) = 0;
  // Before the pasted element is updated: what it stood on, and what was selected in its place.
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
  // Afterwards: links or moves the sketch.
  virtual HRESULT ManageFavoriteSpecificationAfterUpdate(ZORBaseUnknown* pasted, ZORBaseUnknown* source,
                                                         ZORBaseUnknown* copy, ZORIBRepAccess* cell,
                                                         ZORBaseUnknown* point,
                                                         const unsigned int& options) = 0;
  // Whether the feature's container runs that kind of copy.
  virtual HRESULT IsCCPContext(ZORBaseUnknown* feature, ZORIIdentifyContext::MMCCPContext context,
                               ZORBoolean& answer) = 0;
};

using ZORIFunctionalCCPServices_var = ZORHandle<ZORIFunctionalCCPServices>;
