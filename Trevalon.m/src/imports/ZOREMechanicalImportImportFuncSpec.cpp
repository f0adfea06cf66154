// Tells about the link of an import, for example whether the result is up to date with the source.
#include "TrevalonImportInterfaceServices.h"
#include "TrevalonImportServices.h"
#include "ZORError.h"
#include "ZORISpecObject.h"
#include "ZORMfGeometricalElementImport.h"

// Answers questions about an import's link by passing them to two service classes, and has no
// fields of its own. Most methods hand the service's answer on unchanged. Where the interface
// wants an int but the service gives an HRESULT and a boolean, the two are folded into 1 or 0, so
// these methods also decide what a failed call means.
class ZOREMechanicalImportImportFuncSpec
    : public ZORExtension<ZOREMechanicalImportImportFuncSpec, ZORMfGeometricalElementImport> {
 public:
  static constexpr ZORClassInfo Info{2, ZORBaseUnknown::MetaObject, {"ImportFunctionalSpecification"}};
  using Services = TrevalonImportInterfaceServices;

  ZORBaseUnknown_var GetRelayFeature() override { return Services::GetRelayFeature(this); }
  ZORISpecObject_var GetProductInWork() override { return Services::GetProductInWork(this); }
  ZORISpecObject_var GetSourceProduct() override { return Services::GetSourceProduct(this); }
  ZORISpecObject_var ImportedFrom() override { return Services::ImportedFrom(this); }
  int IsImported() override { return Services::IsImported(this); }
  // A failed call gives 0, the same as a late result. There is no third value for unknown here,
  // whereas ZOREMechanicalImportIGFF gives 2 for it.
  int IsResultSynchronized() override {
    ZORBoolean synchronized = FALSE, unread = FALSE;
    const HRESULT asked = TrevalonImportServices::IsResultSynchronized(this, synchronized, unread);
    return Succeeded(asked) && synchronized ? 1 : 0;
  }
  HRESULT SynchronizeResult(int force) override {
    ZORError* error = nullptr;
    const HRESULT code = TrevalonImportServices::SynchronizeResult(this, force ? TRUE : FALSE, error);
    // Throws only if the failed call also left an error object. A failure without one comes back
    // as the HRESULT, so callers have to handle both ways.
    if (Failed(code) && error) ZORError::Throw(error, __FILE__, __LINE__);
    return code;
  }
  void DirectlyImportedFrom() override { Services::DirectlyImportedFrom(this); }
  ZORISpecObject_var GetSelectedFeatureInSourceProduct() override {
    return Services::GetSelectedFeatureInSourceProduct(this);
  }
  HRESULT BreakLink() override { return Services::BreakLink(this); }
  int IsAContextualImport() override { return Services::IsAContextualImport(this); }
  void ForceLoad() override { Services::ForceLoad(this); }
  int IsInternal() override {
    ZORBoolean linkedOutside = FALSE;
    // A success with `linkedOutside` TRUE gives 0, a success with FALSE gives 1, and a failure
    // gives 1 whatever the boolean holds.
    const HRESULT asked = TrevalonImportServices::IsImport(this, TRUE, linkedOutside);
    // An import counts as internal unless its source is known to lie outside.
    return Failed(asked) || !linkedOutside ? 1 : 0;
  }
  HRESULT GetBRepAttributeStatus(int* status) override {
    return Services::GetBRepAttributeStatus(this, status);
  }
  HRESULT SynchronizeBRepAttributes() override { return Services::SynchronizeBRepAttributes(this); }

  HRESULT GetReferenceName(ZORUnicodeString& name) override {
    return TrevalonImportServices::GetPublicationName(this, ZORFmPublicationNameMode_Default, name);
  }
  HRESULT IsAssociatedWithPublication(ZORBoolean& published) override {
    return TrevalonImportServices::IsAssociatedWithPublication(this, published);
  }
};
ZOR_REGISTER_TIE(ZORIMechanicalImportInternal, ZOREMechanicalImportImportFuncSpec)
ZOR_REGISTER_TIE(ZORIMfImport, ZOREMechanicalImportImportFuncSpec)
