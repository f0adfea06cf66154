// Way to the knowledge engine's one type dictionary.
#pragma once

class ZORITypeDictionary;

class ZORGlobalFunctions {
 public:
  // With a reference for the caller.
  static ZORITypeDictionary* GetTypeDictionary();
};
