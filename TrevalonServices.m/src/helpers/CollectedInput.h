// What an element of an update transaction tells of.
#pragma once

#include "Attribute.h"
#include "ZORISpecObject.h"
#include "ZORMbiUpdateDataCollectorElem.h"

// Null for a parameter of the feature itself.
inline ZORISpecObject_var InputOf(const ZORMbiUpdateDataCollectorElem& element) {
  ZORISpecObject_var input;
  element.GetSpecIN(input.Receive());
  return input;
}

// The one through which the input is used; empty for what only the procedural report names.
inline Attribute AttributeOf(const ZORMbiUpdateDataCollectorElem& element) {
  Attribute attribute;
  element.GetAttrKey(attribute.access.Receive(), attribute.key.Receive());
  return attribute;
}
