#include "ZORNotification.h"

#include <string>
#include <unordered_map>
#include <vector>

#include "ZORBaseUnknown_WR.h"
#include "ZORFeature.h"

namespace {

struct Subscription {
  int identifier;
  ZORBaseUnknown_WR publisher;
  ZORBaseUnknown_WR subscriber;
  ZORBaseUnknown* extension;  // the object that has the method; it lives as long as the subscriber
  std::string event;
  ZORCallbackMethod method;
  void* data;

  bool IsLiving() const { return publisher.Get() && subscriber.Get(); }
};

// By the address of the publisher, which only counts while the publisher lives.
auto& Subscriptions() {
  static auto& subscriptions = *new std::unordered_map<const ZORBaseUnknown*, std::vector<Subscription>>;
  return subscriptions;
}

ZORBaseUnknown* Whole(ZORBaseUnknown* object) {
  ZORBaseUnknown* const implementation = object ? object->GetImpl() : nullptr;
  return implementation ? implementation : object;
}

}  // namespace

int AddCallback(ZORBaseUnknown* subscriber, ZORBaseUnknown* publisher, const char* event,
                ZORCallbackMethod method, void* clientData) {
  static int lastIdentifier = 0;
  ZORBaseUnknown* const source = Whole(publisher);
  if (!subscriber || !source || !event) return 0;
  auto& subscriptions = Subscriptions()[source];
  std::erase_if(subscriptions, [](const Subscription& each) { return !each.IsLiving(); });
  subscriptions.push_back(
      {++lastIdentifier, source, subscriber, subscriber, event, std::move(method), clientData});
  if (ZORFeature* const feature = ZORFeature::Behind(source)) feature->SetObserved();
  return lastIdentifier;
}

void RemoveSubscriberCallbacks(ZORBaseUnknown* subscriber, ZORBaseUnknown* publisher) {
  const auto found = Subscriptions().find(Whole(publisher));
  if (found == Subscriptions().end() || !subscriber) return;
  std::erase_if(found->second, [&](const Subscription& each) {
    return !each.IsLiving() || each.subscriber.Get()->IsEqual(subscriber);
  });
  if (found->second.empty()) Subscriptions().erase(found);
}

void ZORPublish(ZORBaseUnknown* publisher, const char* event, ZORNotification* notification) {
  const auto found = Subscriptions().find(Whole(publisher));
  if (found == Subscriptions().end()) return;
  const std::vector<Subscription> subscriptions = found->second;  // a callback may change them
  for (const Subscription& each : subscriptions) {
    if (each.event != event || !each.IsLiving()) continue;
    const ZORBaseUnknown_var alive(each.subscriber);
    each.method(each.extension, event, publisher, notification, each.data, each.identifier);
  }
}
