// What a build is for.
#pragma once

enum ZORMbiBuildType : int {
  ZORMbiBuildType_Invalid = 0,
  ZORMbiBuildType_Standard = 1,
  ZORMbiBuildType_Light = 2,     // this host never asks for it
  ZORMbiBuildType_Specific = 3,  // for callers who want the bodies alone: see SpecificBuild in ZORIBuild
  ZORMbiBuildType_Inactive = 4,  // of an inactive feature: its class decides what to do
};
