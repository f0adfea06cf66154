// Selection of a cell for the moment, as ZORBRepDecode makes it. It doesn't keep its feature alive, and looks
// for the cell in the feature's present result at each question. Libraries can add interfaces to it, by
// extension classes for the type "ZORBRepAccessImpl".
#pragma once

#include "CellName.h"
#include "ZORBaseUnknown_WR.h"
#include "ZORIBRepAccess.h"
#include "ZORIFeaturize.h"
#include "ZORIPathAccess.h"
#include "ZORImplementation.h"

class ZORBrpGraph;

class ZORBRepAccess : public ZORImplementation,
                      public ZORIBRepAccess,
                      public ZORIFeaturize,
                      public ZORIPathAccess {
 public:
  // Makes a selection on the feature's result. Dimension and faces in the name decide of which kind it is.
  // Null without feature, or when the name has no faces.
  static ZORBaseUnknown_var Make(const CellName& name, ZORISpecObject* feature);
  // Makes a selection in a body that needn't be the result of a feature. The selection keeps the body alive.
  static ZORBaseUnknown_var MakeInBody(const CellName& name, const ZORBody_var& body);

  HRESULT GetCells(ZORListValZORBaseUnknown_var& cells) override;
  HRESULT GetFollowedBRepAccesses(const ZORISpecObject_var& feature, ZORListPtrZORIBRepAccess& accesses,
                                  int mode) override;
  HRESULT GetInitialCells(ZORListValZORBaseUnknown_var& accesses) override;
  HRESULT GetInitialFeature(ZORISpecObject*& feature) override;
  HRESULT GetInitialFeature_New(ZORISpecObject*& feature) override;
  HRESULT GetLastFeature(ZORISpecObject*& feature) override;
  HRESULT GetNamingReference(ZORNamingReference*& reference) override;
  HRESULT GetNodes(ZORListPtrZORBrpObject& nodes) override;
  HRESULT GetSelectingFeature(ZORISpecObject*& feature) override;
  ZORBrpScope* GetSelectingScope() override;
  HRESULT GetSupportFeatures(ZORListValZORBaseUnknown_var& features) override;
  int GetType() const override { return 2; }
  ZORBoolean HasNamingReference() override { return TRUE; }
  ZORBoolean HasSameLabel(ZORIBRepAccess* other, int mode) override;
  ZORBoolean IsInScopeOf(const ZORISpecObject_var& feature) override;
  ZORBoolean IsSupportValid(ZORBaseUnknown* support, int mode) override;

  HRESULT Featurize(int mode, ZORBaseUnknown* support, unsigned long options, ZORIMfBRep*& brep) override;

  // The path of the feature on whose result the cell was picked, then the selection itself.
  HRESULT GetPath(ZORPathElement*& path) override;

  const CellName& GetName() const { return m_name; }
  // The name to write into a feature that keeps the selection.
  CellName GetNameToKeep();

 protected:
  ZORBRepAccess(CellName name, ZORISpecObject* feature, const ZORBody_var& body);
  // Selects one of the cell's faces, which count from 0, on the same result.
  ZORBaseUnknown_var FaceAt(std::size_t index) const;
  // The features that made the faces, each once.
  std::vector<ZORISpecObject_var> GetMakers() const;

 private:
  template <class... Of>
  static ZORBaseUnknown_var MakeOfKind(const CellName& name, const Of&... of);
  ZORBody_var GetBody();
  const ZORBrpGraph* GetGraph() const;

  CellName m_name;
  ZORBaseUnknown_WR m_feature;
  ZORBody_var m_body;  // only when there is no feature
};
