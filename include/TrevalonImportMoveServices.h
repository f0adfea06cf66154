// Imports that are moved: by the designer, by the application, or with the products of a link. The caller
// deletes the transformations that are handed out.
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
  // Combines the three transformations that the import remembers. Its results stand at this place, or get
  // there with a later update. Null stands for the place of their source.
  static HRESULT GetTransfoOfResults(ZORBaseUnknown* import, ZORMathTransformation** transformation);
  // Whether the import moves with the products at the ends of its link.
  static HRESULT IsMovable(ZORBaseUnknown* import, ZORBoolean& movable);
  // Whether designers can move the import's results. They can when the import has no link of its own, or a
  // link of the mode PositionedDatumTempoInput, which new imports don't get.
  static HRESULT IsMovableGeom(ZORBaseUnknown* import, ZORBoolean& movable);
  static HRESULT IsMoved(ZORBaseUnknown* import, ZORBoolean& moved);
  static HRESULT Move(ZORBaseUnknown* import);
  // Moves all results of the import at once. The transformation starts from the place that the import's link
  // gives; null moves the results back there. While the source is in error, the results don't move yet: they
  // do with the next update after its repair. When the import can't take its results again for another
  // reason, the call fails, and the import stays where it is.
  static HRESULT SetUserTransfo(ZORBaseUnknown* import, const ZORMathTransformation* transformation);
  // Call it when an update has brought the results to the place that SetUserTransfo gave them.
  static void HasArrived(ZORBaseUnknown* import);
  static HRESULT MoveGeom(ZORBaseUnknown* import, const ZORMathTransformation* transformation);

  // --- Axis systems inside an import, and the move that they tell ---

  static HRESULT HasPositionedAxis(ZORBaseUnknown* feature, ZORBoolean& has);
  static HRESULT GetPositionedSet(ZORBaseUnknown* feature, ZORIBasicTool** set);
  static HRESULT GetListOfPositionedAxis(ZORBaseUnknown* feature, ZORListValZORISpecObject_var& axes,
                                         ZORBoolean onlyInactive);
  static HRESULT GetPositionedAxisTransfo(ZORBaseUnknown* feature, ZORMathTransformation** transformation);
};
