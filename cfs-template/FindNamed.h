// Finds the first object that has this name, and that meets the condition if one is given. Null when there is
// none, or when the name is empty.
#pragma once

#include <algorithm>
#include <vector>

#include "ZORHandle.h"
#include "ZORUnicodeString.h"

template <class Object, class Condition>
Object* FindNamed(const std::vector<ZORHandle<Object>>& objects, const ZORUnicodeString& name,
                  Condition&& suits) {
  const auto found = std::find_if(objects.begin(), objects.end(), [&](const ZORHandle<Object>& object) {
    return object->BasicObjectName() == name && suits(*object);
  });
  return found == objects.end() || name.IsEmpty() ? nullptr : found->Get();
}

template <class Object>
Object* FindNamed(const std::vector<ZORHandle<Object>>& objects, const ZORUnicodeString& name) {
  return FindNamed(objects, name, [](const Object&) { return true; });
}
