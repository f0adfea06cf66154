// Imports that are moved: by the designer, once their link is broken, or with the products of a link.
// The caller deletes the transformations that are handed out.
#pragma once

#include "ZORLists.h"

class ZORIBasicTool;
class ZORMathTransformation;

class TrevalonImportMoveServices {
 public:
  // Combines the transformations of an import: first that of the link, then the user's, then the positioning
  // one when it is included. Null ones change nothing.
  static HRESULT CalculateFRTCTransfo(const ZORMathTransformation* user, const ZORMathTransformation* link,
                                      const ZORMathTransformation* positioning,
                                      ZORMathTransformation** result, ZORBoolean withPositioning);
  // All three together, as the results of the import have taken them; null when they stand like their source.
  static HRESULT GetTransfoOfResults(ZORBaseUnknown* import, ZORMathTransformation** transformation);
  // Whether the import moves with the products at the ends of its link.
  static HRESULT IsMovable(ZORBaseUnknown* import, ZORBoolean& movable);
  // Whether the import's results can be moved like any shape: it has no link, or one to a positioned datum.
  static HRESULT IsMovableGeom(ZORBaseUnknown* import, ZORBoolean& movable);
  static HRESULT IsMoved(ZORBaseUnknown* import, ZORBoolean& moved);
  static HRESULT Move(ZORBaseUnknown* import);
  // Moves all results of the import to this place at once; null: the place that its link gives. While the
  // source is in error, they go there with the next update that finds it in order. When the import can't take
  // its results again for another reason, it stays where it is, and the last error tells why.
  static HRESULT SetUserTransfo(ZORBaseUnknown* import, const ZORMathTransformation* transformation);
  // Call it when an update has brought the results to the place that SetUserTransfo gave them.
  static void HasArrived(ZORBaseUnknown* import);
  static HRESULT MoveGeom(ZORBaseUnknown* import, const ZORMathTransformation* transformation);

  // --- Axis systems that place an import ---

  static HRESULT HasPositionedAxis(ZORBaseUnknown* feature, ZORBoolean& has);
  static HRESULT GetPositionedSet(ZORBaseUnknown* feature, ZORIBasicTool** set);
  static HRESULT GetListOfPositionedAxis(ZORBaseUnknown* feature, ZORListValZORISpecObject_var& axes,
                                         ZORBoolean onlyInactive);
  static HRESULT GetPositionedAxisTransfo(ZORBaseUnknown* feature, ZORMathTransformation** transformation);
};
