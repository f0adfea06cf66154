// Subscriptions to events of features and parameters. A callback is a member function of the class that
// subscribes, or a function without object. With some events it gets a ZORNotification.
#pragma once

#include <functional>

#include "ZORBaseUnknown.h"

class ZORNotification : public virtual ZORBaseUnknown {};

class ZORCallbackMethod {
 public:
  template <class Subscriber>
  ZORCallbackMethod(void (Subscriber::*method)(const char* event, void* publisher,
                                               ZORNotification* notification, void* subscriberData,
                                               int callback))
      : m_call([method](ZORBaseUnknown* object, const char* event, void* publisher,
                        ZORNotification* notification, void* subscriberData, int callback) {
          if (auto* subscriber = dynamic_cast<Subscriber*>(object))
            (subscriber->*method)(event, publisher, notification, subscriberData, callback);
        }) {}
  // For a function that is no member, and so isn't called on the subscriber: it gets only these arguments.
  ZORCallbackMethod(void (*function)(const char* event, void* publisher, ZORNotification* notification,
                                     void* subscriberData, int callback))
      : m_call([function](ZORBaseUnknown*, auto... arguments) { function(arguments...); }) {}

  void operator()(ZORBaseUnknown* subscriber, const char* event, void* publisher,
                  ZORNotification* notification, void* subscriberData, int callback) const {
    m_call(subscriber, event, publisher, notification, subscriberData, callback);
  }

 private:
  std::function<void(ZORBaseUnknown*, const char*, void*, ZORNotification*, void*, int)> m_call;
};

// Subscribes to an event of a feature or parameter. Returns the positive identifier of the subscription, or 0
// when it is refused. The subscription ends by itself when the subscriber or the publisher is deleted.
int AddCallback(ZORBaseUnknown* subscriber, ZORBaseUnknown* publisher, const char* event,
                ZORCallbackMethod method, void* clientData);
// Ends all subscriptions of the subscriber to this publisher, also those of other classes that extend the
// same feature.
void RemoveSubscriberCallbacks(ZORBaseUnknown* subscriber, ZORBaseUnknown* publisher);
