// Gives access to the one type dictionary of the knowledge engine.
#pragma once

class ZORITypeDictionary;

class ZORGlobalFunctions {
 public:
  // The dictionary, with a reference for the caller.
  static ZORITypeDictionary* GetTypeDictionary();
};
