// Imports that are moved: by the designer, once their link is broken, or with the products of a link.
// Transformations that come by pointer are new.
#pragma once

#include "ZORLists.h"

class ZORIBasicTool;
class ZORMathTransformation;

class TrevalonImportMoveServices {
 public:
  // The transformation of the link comes first, then the user's, then the positioning one when it is
  // included. Null ones change nothing.
  static HRESULT CalculateFRTCTransfo(const ZORMathTransformation* user, const ZORMathTransformation* link,
                                      const ZORMathTransformation* positioning,
                                      ZORMathTransformation** result, ZORBoolean withPositioning);
  // All three together, as the results of the import have taken them; null when they stand like their source.
  static HRESULT GetTransfoOfResults(ZORBaseUnknown* import, ZORMathTransformation** transformation);
  static HRESULT IsMovable(ZORBaseUnknown* import, ZORBoolean& movable);
  // Whether the import's results can be moved by themselves.
  static HRESULT IsMovableGeom(ZORBaseUnknown* import, ZORBoolean& movable);
  static HRESULT IsMoved(ZORBaseUnknown* import, ZORBoolean& moved);
  static HRESULT Move(ZORBaseUnknown* import);
  // Puts all results of the import there at once; null stands for the place that its link gives. While its
  // source is in error, they go there with the next update that finds it in order. An import that can't take
  // them again for another reason stays where it is, and the last error tells why.
  static HRESULT SetUserTransfo(ZORBaseUnknown* import, const ZORMathTransformation* transformation);
  // Call it when the import's results have followed, wherever they had to go.
  static void HasArrived(ZORBaseUnknown* import);
  static HRESULT MoveGeom(ZORBaseUnknown* import, const ZORMathTransformation* transformation);

  // --- Axis systems that place it ---

  static HRESULT HasPositionedAxis(ZORBaseUnknown* feature, ZORBoolean& has);
  static HRESULT GetPositionedSet(ZORBaseUnknown* feature, ZORIBasicTool** set);
  static HRESULT GetListOfPositionedAxis(ZORBaseUnknown* feature, ZORListValZORISpecObject_var& axes,
                                         ZORBoolean onlyInactive);
  static HRESULT GetPositionedAxisTransfo(ZORBaseUnknown* feature, ZORMathTransformation** transformation);
};
