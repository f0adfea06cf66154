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

  // Keeps the selection `access`: makes a feature for it in the container. With mode 0, the options choose
  // the support of this feature, or none. With any other mode, `support` is taken.
  static HRESULT Make(ZORIContainer& container, ZORIBRepAccess& access, int mode, ZORBaseUnknown* support,
                      unsigned long options, ZORIMfBRep*& brep);
  // `copy` was copied from a kept selection, or from a face taken over from a solid. Changes the name that it
  // keeps: where the feature that made a face was copied along, its copy becomes the maker. Other makers stay
  // in the name, unless `copy` lies in another document.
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
  // Makes a feature of that type, and lets `fill` set its attributes. When that fails, the feature is
  // deleted.
  template <class Fill>
  static HRESULT Make(ZORFeatureContainer& container, const char* type, const Fill& fill, ZORIMfBRep*& brep);

  // Reads the name that the feature keeps. Its faces are sorted again: in a copy they still have the order of
  // the source, where their makers had other numbers.
  CellName GetName() const {
    CellName name = CellName::ReadFrom(Feature());
    std::ranges::sort(name.faces, {}, &ZORFaceName::ToText);
    return name;
  }
  void SetName(const CellName& name) { name.WriteTo(Feature()); }
  const ZORBrpGraph* GetGraph() const;
  // The body in which the selection is looked for when there is neither context nor support.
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
