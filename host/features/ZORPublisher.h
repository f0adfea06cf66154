// An object whose events others can subscribe to (ZORNotification.h). Each publisher keeps its subscriptions,
// so they end with it.
#pragma once

#include <memory>
#include <vector>

#include "ZORNotification.h"

class ZORPublisher {
 public:
  // The one behind a feature, its extension or a parameter; null when the object has no events.
  static ZORPublisher* Behind(ZORBaseUnknown* object);

  ZORPublisher();
  bool IsObserved() const { return m_subscriptions != nullptr; }
  // The positive identifier of the subscription.
  int Add(ZORBaseUnknown& subscriber, const char* event, ZORCallbackMethod method, void* data);
  void Remove(const ZORBaseUnknown& subscriber);
  // Callbacks may change the subscriptions, and remove the publisher. When one removes it as it hears that it
  // is about to go, only those hear of that who haven't yet.
  void Publish(ZORBaseUnknown& publisher, const char* event, ZORNotification* notification);
  // Tells that the publisher is about to go, before anything that belongs to it does. Who has heard of it
  // hears nothing else from the publisher until SetLastTold gets what this answers.
  int AnnounceRemoval(ZORBaseUnknown& publisher);
  void SetLastTold(int last) { m_lastTold = last; }

 protected:
  ~ZORPublisher();

 private:
  struct Subscription;
  std::unique_ptr<std::vector<Subscription>> m_subscriptions;  // few have any
  int m_lastTold = 0;  // the last that has heard that the publisher goes, while that is being told
};
