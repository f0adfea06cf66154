// Whether an object answers an interface that is only known by its id or name, or one of several.
#pragma once

#include "ZORHandle.h"

bool Answers(ZORBaseUnknown* object, const auto& idOrName) {
  void* answer = nullptr;
  if (!object || Failed(object->QueryInterface(idOrName, &answer))) return false;
  object->Release();  // an interface shares the references of its object
  return true;
}

template <class... Interfaces>
bool AnswersAny(ZORBaseUnknown* object) {
  return (ZORHandle<Interfaces>(object) || ...);
}
