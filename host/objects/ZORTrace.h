// The host's trace stream, and its debug output, which shows a text only when the variable NIVEAU_QWELAN is
// set.
#pragma once

#include <functional>

#include "ZORUnicodeString.h"

enum class ZORTraceKind { Error, Warning, Information };

void ZORTrace(ZORTraceKind kind, const ZORUnicodeString& text);
void ZORDebugOutput(int code, const ZORUnicodeString& text);

// Receives all traces. By default they are printed on standard error, those of kind Information only when
// NIVEAU_QWELAN is set.
using ZORTraceReceiver = std::function<void(ZORTraceKind, const ZORUnicodeString&)>;
// Sets the receiver, and returns the former one.
ZORTraceReceiver ZORSetTraceReceiver(ZORTraceReceiver receiver);
