// Static services around the results of features. Features come back as handles, empty when there is none.
#pragma once

#include "ZORGeometryLists.h"
#include "ZORMfMasterType.h"

class ZORBaseUnknown_Associations;
class ZORIContainer;
using ZORIContainer_var = ZORHandle<ZORIContainer>;
class ZORIMfBRep;
class ZORINamingContext;
class ZORMathTransformation;

class ZORMfBRepServices {
 public:
  // Finds the selected cell in a copy of the source's result. The copied faces remember their names in the
  // source. Null when one of the cell's faces is lost. An edge between copies that aren't combined yet gets a
  // selection, too: its name finds the edge in the combined result. May raise an error.
  static ZORBaseUnknown_var FindCorrespBRepInCopy(const ZORISpecObject_var& source,
                                                  const ZORISpecObject_var& copy, ZORIBRepAccess* access);
  // Finds all that a kept selection means in results that were copied together. The answer selects the cells
  // on the copy that has them or, if none has them at the moment, on the first copy. Some faces aren't
  // copied, but made anew for the copy: `remade` pairs their makers in the source with the new makers. Null
  // when a face that the selection needs is lost, and isn't made anew. Also null when the selection has no
  // name (ZORIMfIntersectionEdge).
  static ZORBaseUnknown_var FindCorrespBRepInCopy(ZORIMfBRep* selection,
                                                  const ZORListValZORISpecObject_var& copies,
                                                  const ZORBaseUnknown_Associations& remade);
  // The features that made the faces in the name of a kept selection, neighbouring faces included.
  static ZORListValZORISpecObject_var ListMakers(ZORIMfBRep* selection);
  // The feature with this number in the container; null when there is none. `mode` and `last` aren't read.
  static ZORISpecObject_var FindFeature(ZORINamingContext* context, unsigned int number, int mode, int last);
  // The container for kept selections on the feature.
  static ZORIContainer_var GetBRepContainer(const ZORISpecObject_var& feature);
  // The container in which the object lies.
  static ZORIContainer_var GetSpecContainer(ZORBaseUnknown* object);
  // The dimension of the feature's result: 3 for a solid, 2 for a sheet, -1 without result.
  static short GetDimension(const ZORISpecObject_var& feature);
  // Geometry factory of the feature's document.
  static ZORGeoFactory_var GetGeoFactory(const ZORISpecObject_var& feature);
  // The contribution, boolean operation, specification or other feature that makes the given feature as its
  // result. Empty when there is none.
  static ZORISpecObject_var GetMasterFeature(ZORISpecObject* feature, ZORMfMasterType type);
  static ZORISpecObject_var GetPart(ZORBaseUnknown* feature);
  // The feature that holds the result of the object: a separate one, or the object itself. For a body, the
  // feature with the result of its last shape; null for an empty body.
  static ZORISpecObject_var GetResultOut(ZORBaseUnknown* object);
  // Moves the result, keeps the names, and marks its users not up to date. May raise an error.
  static void InternalMoveGeomElem(const ZORISpecObject_var& element,
                                   const ZORMathTransformation& transformation);
  // Forgets what is cached for these selections. This host caches nothing for them.
  static void RazAllImpactedSelObjects(const ZORISpecObject_var& feature, ZORListPtrZORIBRepAccess& accesses);
};
