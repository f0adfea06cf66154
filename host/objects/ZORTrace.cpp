#include "ZORTrace.h"

#include <iostream>
#include <utility>

#include "ZOREnvironment.h"

namespace {

ZORTraceReceiver& Receiver() {
  static auto& receiver = *new ZORTraceReceiver(
      [](ZORTraceKind, const ZORUnicodeString& text) { std::cerr << text.GetText() << '\n'; });
  return receiver;
}

}  // namespace

void ZORTrace(ZORTraceKind kind, const ZORUnicodeString& text) { Receiver()(kind, text); }

void ZORDebugOutput(int code, const ZORUnicodeString& text) {
  static const bool shown = ZORGetEnvValue("NIVEAU_QWELAN") == 0;
  if (shown) std::clog << '[' << code << "] " << text.GetText() << '\n';
}

ZORTraceReceiver ZORSetTraceReceiver(ZORTraceReceiver receiver) {
  return std::exchange(Receiver(), std::move(receiver));
}
