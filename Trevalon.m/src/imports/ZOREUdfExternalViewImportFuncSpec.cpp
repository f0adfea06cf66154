// When a template is made, each feature tells which elements outside may become inputs of the template. An
// import doesn't name its source there. Templates hold no imports, but the import is only refused later.
#include "KeepWhere.h"
#include "OwnedList.h"
#include "TrevalonMMLServices.h"
#include "ZOREUdfExternalViewFuncSpecAdpt.h"
#include "ZORExtension.h"
#include "ZORUdfAttributes.h"

class ZOREUdfExternalViewImportFuncSpec
    : public ZORExtension<ZOREUdfExternalViewImportFuncSpec, ZOREUdfExternalViewFuncSpecAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIUdfExternalView::MetaObject, {"ImportFunctionalSpecification"}};

  bool MayAddFeatures() const override { return false; }

  // Lists the attributes that refer to something outside, without the link to the source. Null when none is
  // left.
  ZORListValZORBaseUnknown_var* GetParentsAttributes(int mode) override {
    OwnedList<ZORListValZORBaseUnknown_var> attributes;
    attributes.Receive() = ZOREUdfExternalViewFuncSpecAdpt::GetParentsAttributes(mode);
    if (!attributes.Get()) return nullptr;
    KeepWhere(*attributes.Get(), [&](const ZORBaseUnknown_var& each) {
      auto* const attribute = dynamic_cast<ZORUdfAttributes*>(each.Get());
      ZORISpecAttrAccess_var access;
      ZORBoolean isLink = FALSE;
      return attribute && Succeeded(attribute->GetAttrAccess(access.Receive())) && access &&
             Succeeded(TrevalonMMLServices::IsMMLInputLinkAttribute(GetImpl(), attribute->GetKeyName(),
                                                                    isLink, ZORFmInputLinkMode{})) &&
             !isLink;
    });
    return attributes.Size() ? attributes.Detach() : nullptr;
  }
};
ZOR_REGISTER_BOA(ZORIUdfExternalView, ZOREUdfExternalViewImportFuncSpec)
