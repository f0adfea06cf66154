// What ZORIParmPublisher lists for functional bodies without result, and for those of the old form: all that
// lies right under the body, except combining shapes. In place of a functional set there, its children are
// listed. Users can't add parameters to the body.
#include "Answers.h"
#include "Says.h"
#include "TrevalonBasicServices.h"
#include "TrevalonFunctionalSetInternalServices.h"
#include "ZORExtension.h"
#include "ZORICFS.h"
#include "ZORIContainer.h"
#include "ZORISpecObject.h"
#include "ZORKeshFeature.h"

class ZOREParmPublisherFunctionalBody : public ZORExtension<ZOREParmPublisherFunctionalBody, ZORKeshFeature> {
 public:
  static constexpr ZORClassInfo Info{3, ZORBaseUnknown::MetaObject, {"FunctionalBody", "MainFunctionalSet"}};

  void Append(const ZORISpecObject_var&) override {}
  void RemoveChild(const ZORISpecObject_var&) override {}
  int AllowUserAppend() const override { return 0; }
  ZORIContainer_var GetContainer() override { return nullptr; }

  void GetDirectChildren(const char* interfaceName, ZORListValZORISpecObject_var& children) override {
    const IID* const iid = interfaceName ? TrevalonBasicServices::GetIIDFromClassId(interfaceName) : nullptr;
    const ZORISpecObject_var body(this);
    if (!iid || !body) return;
    ZORListValZORISpecObject_var components;
    body->ListComponents(components);
    for (const ZORISpecObject_var& component : components) {
      if (!component || ZORICFS_var(component)) continue;
      if (Says(&TrevalonFunctionalSetInternalServices::IsAFunctionalSet, component, ZORFmResultType_Any)) {
        const ZORIParmPublisher_var set(component);
        if (set) set->GetDirectChildren(interfaceName, children);
      } else if (Answers(component, *iid)) {
        children.Append(component);
      }
    }
  }
};
ZOR_REGISTER_TIE(ZORIParmPublisher, ZOREParmPublisherFunctionalBody)
