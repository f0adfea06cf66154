#include "ZORPublisher.h"

#include <algorithm>
#include <string>
#include <string_view>

#include "TraceErrorsOf.h"
#include "ZORBaseUnknown_WR.h"
#include "ZORSpecNewEvents.h"

namespace {

constexpr std::string_view Removal = ZORSpecNewEvents::DeleteEvent;

}  // namespace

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

void ZORPublisher::Publish(ZORBaseUnknown& publisher, const char* event, ZORNotification* notification) {
  if (!m_subscriptions) return;
  const bool goes = event == Removal;
  const ZORBaseUnknown_var alive(&publisher);
  const std::vector<Subscription> subscriptions = *m_subscriptions;
  const struct Told {
    int& last;
    const int before;
    ~Told() { last = before; }
  } told{m_lastTold, m_lastTold};
  // Who has heard that the publisher goes has done with it, and hears nothing else.
  const auto hasDone = [&](const Subscription& each) {
    return std::ranges::any_of(subscriptions, [&](const Subscription& other) {
      return other.extension == each.extension && other.event == Removal && other.identifier <= told.before;
    });
  };
  for (const Subscription& each : subscriptions) {
    const ZORBaseUnknown_var subscriber(each.subscriber);
    if (!subscriber || publisher.IsNull() || each.event != event) continue;
    if (goes ? each.identifier <= told.before : told.before && hasDone(each)) continue;
    if (goes) m_lastTold = each.identifier;
    const auto tell = [&] {
      each.method(each.extension, event, &publisher, notification, each.data, each.identifier);
    };
    if (goes || notification) {  // who hears of a removal or of a parameter's value may refuse it by an error
      tell();
    } else {
      TraceErrorsOf(tell);
    }
  }
}

int ZORPublisher::AnnounceRemoval(ZORBaseUnknown& publisher) {
  const int before = m_lastTold;
  // Who subscribes while it is being told hears later.
  const int last = m_subscriptions ? m_subscriptions->back().identifier : before;
  Publish(publisher, ZORSpecNewEvents::DeleteEvent, nullptr);
  m_lastTold = last;
  return before;
}
