#include "ZORTrace.h"

#include <iostream>
#include <utility>

#include "ZOREnvironment.h"

namespace {

bool ShowsAll() {
  static const bool shown = ZORGetEnvValue("NIVEAU_QWELAN") == 0;
  return shown;
}

void Print(ZORTraceKind kind, const ZORUnicodeString& text) {
  if (kind != ZORTraceKind::Information || ShowsAll()) std::cerr << text.GetText() << '\n';
}

ZORTraceReceiver& Receiver() {
  static auto& receiver = *new ZORTraceReceiver(Print);
  return receiver;
}

}  // namespace

void ZORTrace(ZORTraceKind kind, const ZORUnicodeString& text) { Receiver()(kind, text); }

void ZORDebugOutput(int code, const ZORUnicodeString& text) {
  if (ShowsAll()) std::clog << '[' << code << "] " << text.GetText() << '\n';
}

ZORTraceReceiver ZORSetTraceReceiver(ZORTraceReceiver receiver) {
  return std::exchange(Receiver(), std::move(receiver));
}
