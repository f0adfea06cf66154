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
  // Access in the copied result, by the source names that it carries; null when lost. May raise.
  static ZORBaseUnknown_var FindCorrespBRepInCopy(const ZORISpecObject_var& source,
                                                  const ZORISpecObject_var& copy, ZORIBRepAccess* access);
  // The same for all that a kept selection means, whether its cells are there at the moment or not, in
  // results that were copied together; the access stands on the one that has it, else on the first. Remade:
  // makers of faces in the source, and those that make the same faces anew for the copy.
  static ZORBaseUnknown_var FindCorrespBRepInCopy(ZORIMfBRep* selection,
                                                  const ZORListValZORISpecObject_var& copies,
                                                  const ZORBaseUnknown_Associations& remade);
  // The features that made the faces by which a kept selection is known, its neighbours included.
  static ZORListValZORISpecObject_var ListMakers(ZORIMfBRep* selection);
  static ZORISpecObject_var FindFeature(ZORINamingContext* context, unsigned int number, int mode, int last);
  // Container for BRep features; container that the object lies in.
  static ZORIContainer_var GetBRepContainer(const ZORISpecObject_var& feature);
  static ZORIContainer_var GetSpecContainer(ZORBaseUnknown* object);
  // 3 solid, 2 sheet, -1 without result.
  static short GetDimension(const ZORISpecObject_var& feature);
  // Geometry factory of the feature's document.
  static ZORGeoFactory_var GetGeoFactory(const ZORISpecObject_var& feature);
  // Feature whose build makes this one: contribution or operation of a result out, specification of a result
  // to connect; empty when it is its own.
  static ZORISpecObject_var GetMasterFeature(ZORISpecObject* feature, ZORMfMasterType type);
  static ZORISpecObject_var GetPart(ZORBaseUnknown* feature);
  // Separate result out; the feature itself when it carries its own result. A body has that of its last
  // shape, and none while it is empty.
  static ZORISpecObject_var GetResultOut(ZORBaseUnknown* object);
  // Moves the result, keeps the names, and marks its users not up to date. May raise.
  static void InternalMoveGeomElem(const ZORISpecObject_var& element,
                                   const ZORMathTransformation& transformation);
  // Forgets what is cached for those selections.
  static void RazAllImpactedSelObjects(const ZORISpecObject_var& feature, ZORListPtrZORIBRepAccess& accesses);
};
