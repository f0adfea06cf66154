// Host class of all kept selections: the name of the cell stands in attributes of the feature and is resolved
// anew at each question. The feature's type tells the kind.
#pragma once

#include <algorithm>

#include "CellName.h"
#include "ZORBody.h"
#include "ZORCell.h"
#include "ZORExtension.h"
#include "ZORFeatureCatalog.h"
#include "ZORFeatureContainer.h"
#include "ZORFeatureExtension.h"
#include "ZORIMfBRep.h"
#include "ZORISpecObject.h"

class ZORBaseUnknown_Associations;
class ZORBrpGraph;
class ZORIBRepAccess;
class ZORIContainer;

class ZORMfBRep : public ZORExtension<ZORMfBRep, ZORFeatureExtension, ZORIMfBRep> {
 public:
  static constexpr ZORClassInfo Info{4, ZORBaseUnknown::MetaObject, {"BRepFeature"}};

  // Keeps the access as a new feature of the container. Mode 0: on the feature that the options tell
  // (ZORMfFeaturization), else on the support given.
  static HRESULT Make(ZORIContainer& container, ZORIBRepAccess& access, int mode, ZORBaseUnknown* support,
                      unsigned long options, ZORIMfBRep*& brep);
  // A pasted selection, or copy of a face, names the copies of those makers that were pasted along.
  static void FollowCopies(ZORFeature& copy, const ZORFeature& source,
                           const ZORBaseUnknown_Associations& associations);

  HRESULT GetBRepAccesses(const ZORISpecObject_var& context, ZORListValZORBaseUnknown_var& accesses) override;
  int GetFeaturizationMode() const override;
  HRESULT GetLabel(ZORNamingReference*& label) override;
  int GetNumberOfSupports() override { return 1; }
  HRESULT GetSupportReferences(int index, ZORListValZORBaseUnknown_var& references) override;
  HRESULT GetSelectingElement(ZORBaseUnknown*& element) override;
  HRESULT GetSupport(ZORISpecObject*& feature) override;
  HRESULT GetSupportFeatures(ZORListValZORBaseUnknown_var& features) override;
  ZORBoolean HasSameLabel(ZORBaseUnknown* other) override;
  ZORBoolean IsSolved(const ZORISpecObject_var& context) override;
  HRESULT SetSupport(ZORBaseUnknown* support) override;
  HRESULT UnsetSupport() override;

 protected:
  // Makes a feature of that type and fills it; none is left when that fails.
  template <class Fill>
  static HRESULT Make(ZORFeatureContainer& container, const char* type, const Fill& fill, ZORIMfBRep*& brep);

  // In a copy, the faces still stand in the order that the numbers of their makers had in the source.
  CellName GetName() const {
    CellName name = CellName::ReadFrom(Feature());
    std::ranges::sort(name.faces, {}, &ZORFaceName::ToText);
    return name;
  }
  void SetName(const CellName& name) { name.WriteTo(Feature()); }
  const ZORBrpGraph* GetGraph() const;
  // Where the selection is looked for when there is neither context nor support.
  virtual ZORBody_var GetOwnBody() const { return {}; }
  virtual std::vector<ZORCell_var> FindIn(ZORBody& body) const;
};

template <class Fill>
HRESULT ZORMfBRep::Make(ZORFeatureContainer& container, const char* type, const Fill& fill,
                        ZORIMfBRep*& brep) {
  brep = nullptr;
  const ZORFeatureType* const known = ZORFeatureCatalog::FindType(type);
  if (!known) return E_FAIL;
  ZORFeature& feature = container.Make(*known);
  ZORIMfBRep_var made(&feature);
  auto* const selection = dynamic_cast<ZORMfBRep*>(made.Get());
  if (selection && Succeeded(fill(*selection))) return HandOut(made, brep);
  feature.Delete();
  return E_FAIL;
}
