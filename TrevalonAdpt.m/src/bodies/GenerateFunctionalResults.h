// What a functional body or specification generates after its update.
#pragma once

#include "ZORFmManageFuncResultMode.h"

class ZORBaseUnknown;

// Generates the results that it still lacks, bits of ZORFmManageFuncResultMode. An error becomes its update
// error; its own shape is right all the same, so that the update goes on.
void GenerateFunctionalResults(ZORBaseUnknown* element, unsigned int results);

// The sub results of one specification, which follow it at once: a large body needn't ask all that it holds.
inline void GenerateSubResultsOf(ZORBaseUnknown* specification) {
  GenerateFunctionalResults(specification, ZORFmManageFuncResultMode_InFuncBodyUpdate |
                                               ZORFmManageFuncResultMode_FuncSpecFuncSubResult);
}
