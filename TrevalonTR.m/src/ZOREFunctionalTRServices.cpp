// Technological results of specifications, as other libraries ask for them. An attribute of the specification
// holds the feature that has these results. When the type doesn't declare this attribute, SetTRBody adds it.
#include "ArgumentError.h"
#include "Attribute.h"
#include "TrevalonAttributesServices.h"
#include "TrevalonKeysServices.h"
#include "TrevalonTRServices.h"
#include "ZORExtension.h"
#include "ZORIFunctionalTRServices.h"
#include "ZORITerTechResBody.h"
#include "ZORITerTechResList.h"

// GetTRBody, SetTRBody and UnsetTRBody all go through this name. If one of them used another, it
// would miss the body that SetTRBody has stored.
static constexpr const char* TRBody = "_TerTechResBody";

class ZOREFunctionalTRServices : public ZORExtension<ZOREFunctionalTRServices, ZORIFunctionalTRServices> {
 public:
  static constexpr ZORClassInfo Info{1, ZORIFunctionalTRServices::MetaObject, {"ZORNull"}};

  HRESULT PropagateFuncSpecModification(ZORBaseUnknown* specification, ZORBaseUnknown* tr,
                                        ZORBoolean mode) override {
    return TrevalonTRServices::PropagateFuncSpecModification(specification, tr, mode);
  }
  HRESULT AddFRTCScopesToTR(ZORBaseUnknown* specification, ZORBaseUnknown* tr) override {
    return TrevalonTRServices::AddFRTCScopesToTR(specification, tr);
  }
  HRESULT TransferTRToCopy(ZORBaseUnknown* source, ZORBaseUnknown* sourceCFS, ZORBaseUnknown* copy,
                           ZORITerTechResList* list, ZORFmImportType* importType) override {
    // The interface takes a pointer and the service a value, so a null pointer becomes
    // ZORFmImportType_Unknown and isn't an argument error.
    return TrevalonTRServices::TransferTRToCopy(source, sourceCFS, copy, list,
                                                importType ? *importType : ZORFmImportType_Unknown);
  }

  HRESULT GetTRBody(ZORBaseUnknown* specification, ZORITerTechResBody** body) override {
    if (!specification || !body) return ArgumentError();
    *body = nullptr;
    // An attribute without a feature, or with one that doesn't offer ZORITerTechResBody, gives
    // E_FAIL, and `*body` is null by then.
    ZORITerTechResBody_var held(Attribute(specification, TRBody).GetFeature());
    return held ? HandOut(held, body) : E_FAIL;
  }
  HRESULT SetTRBody(ZORBaseUnknown* specification, ZORBaseUnknown* body) override {
    if (!specification || !body) return ArgumentError();
    const ZORISpecObject_var feature(body);
    const ZORISpecAttrAccess_var access(specification);
    ZORISpecAttrKey_var key;
    // The order matters: `feature` and `access` are tested first, so a body that is no feature
    // fails before the specification can get a new attribute.
    if (!feature || !access ||
        Failed(TrevalonAttributesServices::CreateOrRetrieveAttribute(
            specification, nullptr, TRBody, tk_component, sp_NEUTRAL, &key.Receive(), TRUE))) {
      return E_FAIL;
    }
    return access->SetSpecObject(key, feature);
  }
  HRESULT UnsetTRBody(ZORBaseUnknown* specification) override {
    if (!specification) return ArgumentError();
    const Attribute attribute(specification, TRBody);
    if (!attribute) return E_FAIL;
    // An attribute that SetTRBody has added is removed itself, not only its value.
    if (!TrevalonKeysServices::GetKey_FuncSpec_TerTechResBody(attribute.access)) {
      return TrevalonAttributesServices::RemoveAttribute(specification, attribute.key);
    }
    // A declared attribute stays and just loses its value. When it has none, S_FALSE tells that
    // there was nothing to do, which still counts as success.
    return attribute.IsValued() ? attribute.access->UnsetValue(attribute.key) : S_FALSE;
  }

  HRESULT TransformTRs(const ZORMathTransformation* transformation, ZORITerTechResList* list) override {
    if (!transformation || !list) return ArgumentError();
    // One failure doesn't stop the loop. Of three results where the second has no axis, the first
    // and third are moved, and the call returns E_FAIL. So E_FAIL doesn't mean that nothing has
    // moved, and a repeated call would move those two again. An empty list gives S_OK.
    bool allMoved = true;
    for (int index = 0; index < list->GetNumberOfResults(); ++index) {
      if (Failed(TrevalonTRServices::TransformTR(*transformation, list->GetResult(index)))) allMoved = false;
    }
    return allMoved ? S_OK : E_FAIL;
  }
};
ZOR_REGISTER_BOA(ZORIFunctionalTRServices, ZOREFunctionalTRServices)
ZOR_REGISTER_FACTORY(ZOREFunctionalTRServices)
