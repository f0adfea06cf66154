/*
 * Starts and ends subscriptions by passing the request to the ZORPublisher behind the given
 * object; without one, or with a null subscriber, AddCallback returns 0 and the removal does
 * nothing.
 */
#include "ZORNotification.h"

#include "ZORPublisher.h"

int AddCallback(ZORBaseUnknown* subscriber, ZORBaseUnknown* publisher, const char* event,
                ZORCallbackMethod method, void* clientData) {
  ZORPublisher* const source = ZORPublisher::Behind(publisher);
  return source && subscriber && event ? source->Add(*subscriber, event, std::move(method), clientData) : 0;
}

void RemoveSubscriberCallbacks(ZORBaseUnknown* subscriber, ZORBaseUnknown* publisher) {
  ZORPublisher* const source = ZORPublisher::Behind(publisher);
  if (source && subscriber) source->Remove(*subscriber);
}
