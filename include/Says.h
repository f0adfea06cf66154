// Asks a service a yes-or-no question within an expression. A failure counts as no:
//
//   if (Says(&TrevalonBasicServices::IsASolidBody, tool)) ...
//   if (Says(&TrevalonBasicServices::IsATool, object, ZORMbiToolType_SolidBody)) ...
#pragma once

#include <type_traits>
#include <utility>

#include "HResult.h"

// `question` is an operation that gives its answer in a ZORBoolean&: its last argument, or the one right
// behind the object that it asks about.
template <class Question, class Object, class... Conditions>
bool Says(Question question, Object&& object, Conditions&&... conditions) {
  ZORBoolean answer = FALSE;
  HRESULT asked;
  if constexpr (std::is_invocable_v<Question, Object, Conditions..., ZORBoolean&>) {
    asked = question(std::forward<Object>(object), std::forward<Conditions>(conditions)..., answer);
  } else {
    asked = question(std::forward<Object>(object), answer, std::forward<Conditions>(conditions)...);
  }
  return Succeeded(asked) && answer;
}
