// What is looked at when the status of a functional specification is read.
#pragma once

enum ZORFmFuncSpecStatusSearchMode : unsigned int {
  ZORFmFuncSpecStatusSearchMode_Unknown = 1,
  ZORFmFuncSpecStatusSearchMode_Default = 2,
  ZORFmFuncSpecStatusSearchMode_AllChain = 4,  // follow the chains of local modifiers
  ZORFmFuncSpecStatusSearchMode_Check = 8,     // check that each modifier is allowed
  // For an elementary specification, also tell whether it is imported, and the state of its source.
  ZORFmFuncSpecStatusSearchMode_EFS = 16,
};
