// Transient selection of a cell in a feature's result: a feature and a name, resolved in the feature's
// present scope at each question. It tells its kind by answering exactly one of ZORIRSur (face), ZORIREdge
// (edge between faces) and their kin.
#pragma once

#include "ZORGeometryLists.h"
#include "ZORInterface.h"

class ZORBrpScope;
class ZORNamingReference;

class ZORIBRepAccess : public ZORInterface<ZORIBRepAccess> {
 public:
  // The cell today; empty when it no longer resolves.
  virtual HRESULT GetCells(ZORListValZORBaseUnknown_var& cells) = 0;
  // Cells of that feature's result that this one became or came from, each with a reference.
  virtual HRESULT GetFollowedBRepAccesses(const ZORISpecObject_var& feature,
                                          ZORListPtrZORIBRepAccess& accesses, int mode) = 0;
  // Accesses of the faces that make the cell up, always in the same order.
  virtual HRESULT GetInitialCells(ZORListValZORBaseUnknown_var& accesses) = 0;
  // Functional specification whose result first made the cell; the selecting feature if there are several.
  virtual HRESULT GetInitialFeature(ZORISpecObject*& feature) = 0;
  // The same for the generator itself.
  virtual HRESULT GetInitialFeature_New(ZORISpecObject*& feature) = 0;
  // Last feature whose report changed the cell.
  virtual HRESULT GetLastFeature(ZORISpecObject*& feature) = 0;
  virtual HRESULT GetNamingReference(ZORNamingReference*& reference) = 0;
  // Naming nodes; for an edge those of both faces.
  virtual HRESULT GetNodes(ZORListPtrZORBrpObject& nodes) = 0;
  // Feature on whose result the cell was selected.
  virtual HRESULT GetSelectingFeature(ZORISpecObject*& feature) = 0;
  // Scope of that result, borrowed; null when it is gone.
  virtual ZORBrpScope* GetSelectingScope() = 0;
  virtual HRESULT GetSupportFeatures(ZORListValZORBaseUnknown_var& features) = 0;
  // 2 for every named cell.
  virtual int GetType() const = 0;
  virtual ZORBoolean HasNamingReference() = 0;
  virtual ZORBoolean HasSameLabel(ZORIBRepAccess* other, int mode) = 0;
  // The cell lies in the feature's scope or descends from it.
  virtual ZORBoolean IsInScopeOf(const ZORISpecObject_var& feature) = 0;
  // The name still resolves on that support.
  virtual ZORBoolean IsSupportValid(ZORBaseUnknown* support, int mode) = 0;
};
