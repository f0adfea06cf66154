// The types that functional elements have in formulas and rules. They lie in the library's own package.
#pragma once

#include "ZORGlobalFunctions.h"
#include "ZORITypeDictionary.h"

inline constexpr const char* KnowledgePackage = "FunctionalLibrary";

// Null when the package has no type of that name.
inline ZORIType_var KnowledgeType(const char* name) {
  const auto dictionary = ZORITypeDictionary_var::Adopt(ZORGlobalFunctions::GetTypeDictionary());
  ZORIType_var type;
  if (dictionary) dictionary->FindType(name, type.Receive(), KnowledgePackage);
  return type;
}
