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
  ZORBaseUnknown* extension;  // the object given to `method`; it lives as long as the subscriber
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
  const bool isRemoval = event == Removal;
  const ZORBaseUnknown_var alive(&publisher);
  const std::vector<Subscription> subscriptions = *m_subscriptions;
  // While subscribers hear of a removal, they may cause other events. For those, m_lastTold tells which
  // subscribers have heard of the removal already.
  const struct LastToldGuard {
    int& lastTold;
    const int formerLastTold;
    ~LastToldGuard() { lastTold = formerLastTold; }
  } guard{m_lastTold, m_lastTold};
  // Subscribers that were told of the publisher's removal have finished with it.
  const auto hasFinished = [&](const Subscription& each) {
    return std::ranges::any_of(subscriptions, [&](const Subscription& other) {
      return other.extension == each.extension && other.event == Removal &&
             other.identifier <= guard.formerLastTold;
    });
  };
  for (const Subscription& each : subscriptions) {
    const ZORBaseUnknown_var subscriber(each.subscriber);
    if (!subscriber || publisher.IsNull() || each.event != event) continue;
    // Whoever heard the announcement of the removal isn't told of it again, nor of anything else.
    if (isRemoval ? each.identifier <= guard.formerLastTold : guard.formerLastTold && hasFinished(each))
      continue;
    if (isRemoval) m_lastTold = each.identifier;
    const auto tell = [&] {
      each.method(each.extension, event, &publisher, notification, each.data, each.identifier);
    };
    // When a feature is removed or a parameter written, an error of a callback goes on to the caller. Only
    // the event of a written parameter has a notification.
    if (isRemoval || notification) {
      tell();
    } else {
      TraceErrorsOf(tell);
    }
  }
}

int ZORPublisher::AnnounceRemoval(ZORBaseUnknown& publisher) {
  const int formerLastTold = m_lastTold;
  // Whoever subscribes during the announcement is told later.
  const int lastIdentifier = m_subscriptions ? m_subscriptions->back().identifier : formerLastTold;
  Publish(publisher, ZORSpecNewEvents::DeleteEvent, nullptr);
  m_lastTold = lastIdentifier;
  return formerLastTold;
}
