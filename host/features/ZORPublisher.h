// An object whose events others can subscribe to (ZORNotification.h). Each publisher keeps its subscriptions,
// so they end with it.
#pragma once

#include <memory>
#include <vector>

#include "ZORNotification.h"

class ZORPublisher {
 public:
  // Returns the publisher behind a feature, its extension or a parameter. Null when the object has no events.
  static ZORPublisher* Behind(ZORBaseUnknown* object);

  ZORPublisher();
  bool IsObserved() const { return m_subscriptions != nullptr; }
  // Adds a subscription, and returns its positive identifier.
  int Add(ZORBaseUnknown& subscriber, const char* event, ZORCallbackMethod method, void* data);
  void Remove(const ZORBaseUnknown& subscriber);
  // Calls the callbacks for the event. They may change the subscriptions, and even remove the publisher.
  void Publish(ZORBaseUnknown& publisher, const char* event, ZORNotification* notification);
  // Tells the subscribers that the publisher is about to be removed. To be called before its components go.
  // From then on, these subscribers hear nothing else from the publisher. To end that, call SetLastTold with
  // the number that AnnounceRemoval has returned.
  int AnnounceRemoval(ZORBaseUnknown& publisher);
  void SetLastTold(int last) { m_lastTold = last; }

 protected:
  ~ZORPublisher();

 private:
  struct Subscription;
  std::unique_ptr<std::vector<Subscription>> m_subscriptions;  // null where nobody has subscribed
  // Of the subscriptions to the publisher's removal, those with an identifier up to this one have been told
  // of it.
  int m_lastTold = 0;
};
