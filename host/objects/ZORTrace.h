// The host's trace stream, and its debug output, which shows a text only when the variable NIVEAU_QWELAN is
// set.
#pragma once

#include <functional>

#include "ZORUnicodeString.h"

enum class ZORTraceKind { Error, Warning, Information };

void ZORTrace(ZORTraceKind kind, const ZORUnicodeString& text);
void ZORDebugOutput(int code, const ZORUnicodeString& text);

// Where traces go, standard error by default; gives the former receiver back.
using ZORTraceReceiver = std::function<void(ZORTraceKind, const ZORUnicodeString&)>;
ZORTraceReceiver ZORSetTraceReceiver(ZORTraceReceiver receiver);
