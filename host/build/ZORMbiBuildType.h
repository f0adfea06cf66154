// What a build is for.
#pragma once

enum ZORMbiBuildType : int {
  ZORMbiBuildType_Invalid = 0,
  ZORMbiBuildType_Standard = 1,
  ZORMbiBuildType_Light = 2,     // refused with an update error
  ZORMbiBuildType_Specific = 3,  // the bodies are handed back, nothing is stored
  ZORMbiBuildType_Inactive = 4,  // of an inactive feature: its class decides what to do
};
