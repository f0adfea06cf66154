// Selection of a cell (a face, edge or vertex) for the moment. It consists of a feature and the name of the
// cell, which is looked up in the feature's present result at each question. A selection in a body without
// feature looks there. Each selection tells its kind by answering one of ZORIRSur (face), ZORIREdge (edge
// between two faces), ZORIBorderREdge (edge of a sheet) and ZORIFVertex.
#pragma once

#include "ZORGeometryLists.h"
#include "ZORInterface.h"

class ZORBrpScope;
class ZORNamingReference;

class ZORIBRepAccess : public ZORInterface<ZORIBRepAccess> {
 public:
  // Appends the cells that the name means today; none when they are lost.
  virtual HRESULT GetCells(ZORListValZORBaseUnknown_var& cells) = 0;
  // Appends selections of the cells in another feature's result that this cell became or came from. The
  // caller releases them. S_FALSE when that feature has no result.
  virtual HRESULT GetFollowedBRepAccesses(const ZORISpecObject_var& feature,
                                          ZORListPtrZORIBRepAccess& accesses, int mode) = 0;
  // Appends selections of the faces that meet in the cell, always in the same order; for a face the selection
  // itself.
  virtual HRESULT GetInitialCells(ZORListValZORBaseUnknown_var& accesses) = 0;
  // The feature that made the cell. When another feature builds that one, as a functional specification does,
  // gives the other feature. When the maker is gone, or several such features have made the cell, gives the
  // feature on whose result the cell was selected.
  virtual HRESULT GetInitialFeature(ZORISpecObject*& feature) = 0;
  // The feature that made the cell, even if it only lies inside a specification. If it is gone, or several
  // have made the cell, the feature on whose result the cell was selected.
  virtual HRESULT GetInitialFeature_New(ZORISpecObject*& feature) = 0;
  // The last feature that changed one of the cell's faces; S_FALSE when none of these faces is left.
  virtual HRESULT GetLastFeature(ZORISpecObject*& feature) = 0;
  virtual HRESULT GetNamingReference(ZORNamingReference*& reference) = 0;
  // Appends the naming nodes of the faces that meet in the cell, or of the face itself.
  virtual HRESULT GetNodes(ZORListPtrZORBrpObject& nodes) = 0;
  // Feature on whose result the cell was selected.
  virtual HRESULT GetSelectingFeature(ZORISpecObject*& feature) = 0;
  // The scope of that result; null when the result is gone. The caller doesn't release it.
  virtual ZORBrpScope* GetSelectingScope() = 0;
  // Appends the feature on whose result the cell was selected, then those that made the cell's faces.
  virtual HRESULT GetSupportFeatures(ZORListValZORBaseUnknown_var& features) = 0;
  // 2 for every named cell.
  virtual int GetType() const = 0;
  virtual ZORBoolean HasNamingReference() = 0;
  virtual ZORBoolean HasSameLabel(ZORIBRepAccess* other, int mode) = 0;
  // Whether the feature's result has the cell, a copy of it, or what it was copied from.
  virtual ZORBoolean IsInScopeOf(const ZORISpecObject_var& feature) = 0;
  // Whether the cell is still found in the result of that support.
  virtual ZORBoolean IsSupportValid(ZORBaseUnknown* support, int mode) = 0;
};
