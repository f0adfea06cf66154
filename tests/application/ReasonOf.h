// What the designer reads when a step is refused; empty when it isn't.
#pragma once

#include <stdexcept>
#include <string>

#include "ZORError.h"

template <class Step>
std::string ReasonOf(const Step& step) {
  std::string reason;
  try {
    step();
    return "";
  } catch (const std::runtime_error& refusal) {
    reason = refusal.what();
  } catch (ZORError* refusal) {
    reason = refusal->GetNLSMessage().GetText();
    refusal->Flush();
  }
  return reason.empty() ? "refused without a reason" : reason;
}
