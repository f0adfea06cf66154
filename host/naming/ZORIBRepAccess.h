// Selection of a cell (a face, edge or vertex) for the moment. It consists of a feature and the name of the
// cell, which is looked up in the feature's present result at each question. A selection can also have a body
// in place of the feature: then the cell is looked up in this body. Each selection tells its kind by
// answering one of ZORIRSur (face), ZORIREdge (edge between two faces), ZORIBorderREdge (edge at the border
// of a sheet) and ZORIFVertex (vertex).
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
  // Appends selections of the faces that meet in the cell; for a face the selection itself.
  virtual HRESULT GetInitialCells(ZORListValZORBaseUnknown_var& accesses) = 0;
  // The feature that made the cell's faces. If the result of this feature is built by another one, such as a
  // functional specification, that other one counts as the maker. Deleted features don't count. When there
  // are several makers, or none, gives the feature on whose result the cell was selected.
  virtual HRESULT GetInitialFeature(ZORISpecObject*& feature) = 0;
  // Like GetInitialFeature, but gives the feature that made the faces even when another one builds its
  // result.
  virtual HRESULT GetInitialFeature_New(ZORISpecObject*& feature) = 0;
  // The last feature that made or changed one of the cell's faces; S_FALSE when there is none.
  virtual HRESULT GetLastFeature(ZORISpecObject*& feature) = 0;
  // The name of the cell, as a tree of labels (ZORNamingEtiquette.h).
  virtual HRESULT GetNamingReference(ZORNamingReference*& reference) = 0;
  // Appends the naming nodes of the faces that meet in the cell, or of the face itself.
  virtual HRESULT GetNodes(ZORListPtrZORBrpObject& nodes) = 0;
  // Feature on whose result the cell was selected.
  virtual HRESULT GetSelectingFeature(ZORISpecObject*& feature) = 0;
  // The scope of the selecting feature's present result; null when there is none. The caller doesn't release
  // it.
  virtual ZORBrpScope* GetSelectingScope() = 0;
  // Appends the feature on whose result the cell was selected, then those that made the cell's faces.
  virtual HRESULT GetSupportFeatures(ZORListValZORBaseUnknown_var& features) = 0;
  // The type of the selection. In this host it is always 2.
  virtual int GetType() const = 0;
  virtual ZORBoolean HasNamingReference() = 0;
  // Whether both selections have the same name, maybe on results of different features.
  virtual ZORBoolean HasSameLabel(ZORIBRepAccess* other, int mode) = 0;
  // Whether the feature's result has the cell, a copy of it, or what it was copied from.
  virtual ZORBoolean IsInScopeOf(const ZORISpecObject_var& feature) = 0;
  // Whether the cell is found in the present result of the feature `support`.
  virtual ZORBoolean IsSupportValid(ZORBaseUnknown* support, int mode) = 0;
};
