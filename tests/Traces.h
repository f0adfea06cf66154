// While an object of this class exists, traces aren't printed, but kept for the test to read:
//
//   const Traces traces;
//   Read("damaged.xml");
//   EXPECT_NE(traces.GetText().find("damaged.xml"), std::string::npos);
#pragma once

#include <string>

#include "ZORTrace.h"

class Traces {
 public:
  Traces()
      : m_former(ZORSetTraceReceiver(
            [this](ZORTraceKind, const ZORUnicodeString& text) { m_text += text.GetText() + "\n"; })) {}
  ~Traces() { ZORSetTraceReceiver(m_former); }
  Traces(const Traces&) = delete;
  Traces& operator=(const Traces&) = delete;

  const std::string& GetText() const { return m_text; }

 private:
  std::string m_text;
  ZORTraceReceiver m_former;
};
