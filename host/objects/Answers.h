// Tells whether an object has an interface. Answers takes the id or name of the interface. AnswersAny takes
// several interfaces, of which one is enough.
#pragma once

#include "ZORHandle.h"

bool Answers(ZORBaseUnknown* object, const auto& idOrName) {
  void* answer = nullptr;
  if (!object || Failed(object->QueryInterface(idOrName, &answer))) return false;
  object->Release();  // gives back the reference that QueryInterface took on the object
  return true;
}

template <class... Interfaces>
bool AnswersAny(ZORBaseUnknown* object) {
  return (ZORHandle<Interfaces>(object) || ...);
}
