// The host's own class for the events of a feature: it gives their names, and tells the feature's observers
// when the feature has got a new operand.
#include "Answers.h"
#include "ZORExtension.h"
#include "ZORFeature.h"
#include "ZORFeatureExtension.h"
#include "ZORIMechanicalVisu.h"
#include "ZORIModelEvents.h"
#include "ZORISpecEvents.h"
#include "ZORSpecNewEvents.h"

class ZORSpecEventsExt : public ZORExtension<ZORSpecEventsExt, ZORFeatureExtension, ZORISpecEvents,
                                             ZORIModelEvents, ZORIMechanicalVisu> {
 public:
  static constexpr ZORClassInfo Info{4, ZORBaseUnknown::MetaObject, {"MechanicalFeature"}};

  const char* GetDeleteEvent() override { return ZORSpecNewEvents::DeleteEvent; }
  const char* GetModifyEvent() override { return ZORSpecNewEvents::ModifyEvent; }

  HRESULT AddSubscription(ZORBaseUnknown* publisher, const char* event, ZORCallbackMethod method,
                          const char* interfaceName, void* subscriberData) override {
    const IID* const iid = QueryDicoIIDNameByName(interfaceName);
    if (!iid || !Answers(Feature(), *iid)) return E_FAIL;
    const auto serving = ZORBaseUnknown_var::Adopt(Feature()->FindExtension(*iid));
    return AddCallback(serving, publisher, event, std::move(method), subscriberData) ? S_OK : E_FAIL;
  }

  HRESULT Dispatch(ZORBaseUnknown*) override {
    if (!Feature() || Feature()->IsNull()) return E_FAIL;
    Feature()->Publish(ZORSpecNewEvents::ModifyEvent);
    return S_OK;
  }

  // Features have no display mode of their own.
  HRESULT GetVisuMode(int& mode) override {
    mode = 0;
    return S_OK;
  }
};

ZOR_REGISTER_BOA(ZORISpecEvents, ZORSpecEventsExt)
ZOR_REGISTER_BOA(ZORIModelEvents, ZORSpecEventsExt)
ZOR_REGISTER_BOA(ZORIMechanicalVisu, ZORSpecEventsExt)
