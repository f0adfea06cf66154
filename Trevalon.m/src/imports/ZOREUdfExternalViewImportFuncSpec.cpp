// Answers what a template asks of an import before the template refuses the import. The source of the import
// doesn't count as an input.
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
