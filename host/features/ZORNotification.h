// What a callback gets when an event is published, and the callback itself: any member function with this
// signature of the class that subscribes, or a function without object.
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
  // For a function that needs no subscriber, as it finds all in its arguments.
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

// Subscribes to an event of a feature or parameter; positive identifier, 0 when refused. The subscription ends
// by itself with either partner.
int AddCallback(ZORBaseUnknown* subscriber, ZORBaseUnknown* publisher, const char* event,
                ZORCallbackMethod method, void* clientData);
void RemoveSubscriberCallbacks(ZORBaseUnknown* subscriber, ZORBaseUnknown* publisher);
