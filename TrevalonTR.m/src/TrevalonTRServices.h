// How technological results (TR) follow the features that carry them. A TR knows its faces by naming nodes
// (see ZORBrpObject.h). These are found again in the results of a specification, and on a copy. Other
// libraries call this through ZOREFunctionalTRServices.
#pragma once

#include "ZORFmImportType.h"
#include "ZORGeometryLists.h"

class ZORITerTechResList;
class ZORMathTransformation;

class TrevalonTRServices {
 public:
  // These three let TRs follow the changes and copies of a specification. ZORIFunctionalTRServices describes
  // each of them.
  static HRESULT PropagateFuncSpecModification(ZORBaseUnknown* specification, ZORBaseUnknown* tr,
                                               ZORBoolean mode);
  static HRESULT AddFRTCScopesToTR(ZORBaseUnknown* specification, ZORBaseUnknown* tr);
  static HRESULT TransferTRToCopy(ZORBaseUnknown* source, ZORBaseUnknown* sourceCFS, ZORBaseUnknown* copy,
                                  ZORITerTechResList* list, ZORFmImportType importType);
  // Appends the faces that the nodes name; E_FAIL when there are none.
  static HRESULT GetFacesOfNodes(const ZORListPtrZORBrpObject& nodes, ZORListPtrZORFace& faces);
  // Moves the axis of the TR; E_FAIL when it has none.
  static HRESULT TransformTR(const ZORMathTransformation& transformation, ZORBaseUnknown* tr);
};
