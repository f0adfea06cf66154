// Reads an entry of an update data collector: which input of a feature it is about, and through which
// attribute the feature uses this input.
#pragma once

#include "Attribute.h"
#include "ZORISpecObject.h"
#include "ZORMbiUpdateDataCollectorElem.h"

// Null when the entry names no single feature, as for a parameter.
inline ZORISpecObject_var InputOf(const ZORMbiUpdateDataCollectorElem& element) {
  ZORISpecObject_var input;
  element.GetSpecIN(input.Receive());
  return input;
}

// The attribute through which the feature uses the input; empty when only the procedural report names it.
inline Attribute AttributeOf(const ZORMbiUpdateDataCollectorElem& element) {
  Attribute attribute;
  element.GetAttrKey(attribute.access.Receive(), attribute.key.Receive());
  return attribute;
}
