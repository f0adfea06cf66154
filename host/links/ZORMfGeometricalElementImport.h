// Host base of imported geometry that holds its own link, with plain answers. Libraries override what their
// imports can tell.
#pragma once

#include "ZORExtension.h"
#include "ZORFeatureExtension.h"
#include "ZORIMechanicalImportInternal.h"
#include "ZORIMfImport.h"
#include "ZORISpecObject.h"

// GetRelayFeature, IsImported, GetSelectedFeatureInSourceProduct and IsInternal all ask the
// virtual ImportedFrom. A library that overrides it therefore changes these answers as well.
// ForceLoad doesn't go through it and has to be overridden separately.
class ZORMfGeometricalElementImport : public ZORExtension<ZORMfGeometricalElementImport, ZORFeatureExtension,
                                                          ZORIMechanicalImportInternal, ZORIMfImport> {
 public:
  static constexpr ZORClassInfo Info{2, ZORBaseUnknown::MetaObject};

  ZORBaseUnknown_var GetRelayFeature() override { return ImportedFrom(); }
  ZORISpecObject_var GetProductInWork() override { return nullptr; }
  ZORISpecObject_var GetSourceProduct() override { return nullptr; }
  // The source that the feature's external link leads to.
  ZORISpecObject_var ImportedFrom() override;
  // Depends on finding the source without loading, so an import whose source can't be found that
  // way answers 0.
  int IsImported() override { return ImportedFrom() ? 1 : 0; }
  int IsResultSynchronized() override { return 2; }
  HRESULT SynchronizeResult(int) override { return E_NOTIMPL; }
  void DirectlyImportedFrom() override {}
  ZORISpecObject_var GetSelectedFeatureInSourceProduct() override { return ImportedFrom(); }
  HRESULT BreakLink() override;
  int IsAContextualImport() override { return 0; }
  void ForceLoad() override;
  int IsInternal() override;
  HRESULT GetBRepAttributeStatus(int* status) override;
  HRESULT SynchronizeBRepAttributes() override { return S_OK; }

  HRESULT GetReferenceName(ZORUnicodeString& name) override;
  HRESULT IsAssociatedWithPublication(ZORBoolean& published) override;

 private:
  // Passes `load` on to the external link. ImportedFrom asks with false and ForceLoad with true,
  // which is the sole difference between them.
  ZORISpecObject_var FindSource(bool load) const;
};
