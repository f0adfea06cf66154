// Selection of a cell that the document keeps as a feature: a name on the result of its support. It tells its
// kind by answering exactly one of ZORIMfRsur (face), ZORIMfRedge (edge) and their kin.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORNamingReference;

class ZORIMfBRep : public ZORInterface<ZORIMfBRep> {
 public:
  // The cells in today's result of the context, or of the support when null; none when the cell is lost.
  virtual HRESULT GetBRepAccesses(const ZORISpecObject_var& context,
                                  ZORListValZORBaseUnknown_var& accesses) = 0;
  // 0 made without support, 1 to 3 on one; a copy is made the same way.
  virtual int GetFeaturizationMode() const = 0;
  virtual HRESULT GetLabel(ZORNamingReference*& label) = 0;
  virtual int GetNumberOfSupports() = 0;
  // The accesses that the name resolves to; supports count from 1.
  virtual HRESULT GetSupportReferences(int index, ZORListValZORBaseUnknown_var& references) = 0;
  // Elementary specification that uses the selection, else the father.
  virtual HRESULT GetSelectingElement(ZORBaseUnknown*& element) = 0;
  // Feature on whose result the selection stands; null when none.
  virtual HRESULT GetSupport(ZORISpecObject*& feature) = 0;
  // The support, then the generators of the cells: all that the selection depends on, each once.
  virtual HRESULT GetSupportFeatures(ZORListValZORBaseUnknown_var& features) = 0;
  virtual ZORBoolean HasSameLabel(ZORBaseUnknown* other) = 0;
  // Whether cells are still found.
  virtual ZORBoolean IsSolved(const ZORISpecObject_var& context) = 0;
  // A feature, or an attribute: then the selection follows the feature that it holds. Keeps the name.
  virtual HRESULT SetSupport(ZORBaseUnknown* support) = 0;
  virtual HRESULT UnsetSupport() = 0;
};
using ZORIMfBRep_var = ZORHandle<ZORIMfBRep>;
