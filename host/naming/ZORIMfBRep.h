// Selection of a cell (a face, edge or vertex) that the document keeps as a feature. It usually has the
// cell's name and a support, the feature in whose result the name is looked up. It tells its kind by
// answering ZORIMfRsur (a face), ZORIMfRedge (an edge) or a similar interface.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORNamingReference;

class ZORIMfBRep : public ZORInterface<ZORIMfBRep> {
 public:
  // Appends selections of the cells in today's result of `context`. Without `context`, the support's result
  // is searched. Without support, an edge between two groups of features is searched in what these make
  // together. Appends nothing when the cell is lost.
  virtual HRESULT GetBRepAccesses(const ZORISpecObject_var& context,
                                  ZORListValZORBaseUnknown_var& accesses) = 0;
  // The mode in which the selection was made: 1 to 3 when the caller gave a support, else 0.
  virtual int GetFeaturizationMode() const = 0;
  // The name of the cell, as a tree of labels (ZORNamingEtiquette.h). S_FALSE when there is no name.
  virtual HRESULT GetLabel(ZORNamingReference*& label) = 0;
  virtual int GetNumberOfSupports() = 0;
  // Appends selections of the cells that are found on one of the supports, which count from 1.
  virtual HRESULT GetSupportReferences(int index, ZORListValZORBaseUnknown_var& references) = 0;
  // The elementary specification that uses the selection; when there is none, the father.
  virtual HRESULT GetSelectingElement(ZORBaseUnknown*& element) = 0;
  // The feature in whose result the cell is looked up; null when there is none.
  virtual HRESULT GetSupport(ZORISpecObject*& feature) = 0;
  // Appends the support, then the features that made the cell's faces, each once.
  virtual HRESULT GetSupportFeatures(ZORListValZORBaseUnknown_var& features) = 0;
  // Whether the other selection, kept or not, has the same name.
  virtual ZORBoolean HasSameLabel(ZORBaseUnknown* other) = 0;
  // Whether GetBRepAccesses still finds any cell for this context.
  virtual ZORBoolean IsSolved(const ZORISpecObject_var& context) = 0;
  // Sets the support, and keeps the name. The support may be an attribute: then the selection follows the
  // feature that the attribute holds.
  virtual HRESULT SetSupport(ZORBaseUnknown* support) = 0;
  virtual HRESULT UnsetSupport() = 0;
};
using ZORIMfBRep_var = ZORHandle<ZORIMfBRep>;
