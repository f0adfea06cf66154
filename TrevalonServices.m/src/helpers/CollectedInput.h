// The input that an element of an update transaction tells of; null for a parameter of the feature itself.
#pragma once

#include "ZORISpecObject.h"
#include "ZORMbiUpdateDataCollectorElem.h"

inline ZORISpecObject_var InputOf(const ZORMbiUpdateDataCollectorElem& element) {
  ZORISpecObject_var input;
  element.GetSpecIN(input.Receive());
  return input;
}
