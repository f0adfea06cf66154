#include "ZORPublisher.h"

#include <string>

#include "ZORBaseUnknown_WR.h"

struct ZORPublisher::Subscription {
  int identifier;
  ZORBaseUnknown_WR subscriber;
  ZORBaseUnknown* extension;  // the object that has the method; it lives as long as the subscriber
  std::string event;
  ZORCallbackMethod method;
  void* data;
};

ZORPublisher* ZORPublisher::Behind(ZORBaseUnknown* object) {
  ZORBaseUnknown* const implementation = object ? object->GetImpl() : nullptr;
  return dynamic_cast<ZORPublisher*>(implementation ? implementation : object);
}

ZORPublisher::ZORPublisher() = default;
ZORPublisher::~ZORPublisher() = default;

int ZORPublisher::Add(ZORBaseUnknown& subscriber, const char* event, ZORCallbackMethod method, void* data) {
  static int lastIdentifier = 0;
  if (!m_subscriptions) m_subscriptions = std::make_unique<std::vector<Subscription>>();
  std::erase_if(*m_subscriptions, [](const Subscription& each) { return !each.subscriber.Get(); });
  m_subscriptions->push_back({++lastIdentifier, &subscriber, &subscriber, event, std::move(method), data});
  return lastIdentifier;
}

void ZORPublisher::Remove(const ZORBaseUnknown& subscriber) {
  if (!m_subscriptions) return;
  std::erase_if(*m_subscriptions, [&](const Subscription& each) {
    const ZORBaseUnknown* const living = each.subscriber.Get();
    return !living || living->IsEqual(&subscriber);
  });
  if (m_subscriptions->empty()) m_subscriptions.reset();
}

void ZORPublisher::Publish(ZORBaseUnknown& publisher, const char* event, ZORNotification* notification,
                           bool goes) {
  if (!m_subscriptions) return;
  const ZORBaseUnknown_var alive(&publisher);
  const std::vector<Subscription> subscriptions = *m_subscriptions;
  const struct Told {
    int& last;
    const int before;
    ~Told() { last = before; }
  } told{m_lastTold, m_lastTold};
  for (const Subscription& each : subscriptions) {
    const ZORBaseUnknown_var subscriber(each.subscriber);
    if (!subscriber || publisher.IsNull() || each.event != event) continue;
    if (goes && each.identifier <= told.before) continue;
    if (goes) m_lastTold = each.identifier;
    each.method(each.extension, event, &publisher, notification, each.data, each.identifier);
  }
}
