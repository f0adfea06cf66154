// What a functional body or specification generates after its update.
#pragma once

#include "ZORFmManageFuncResultMode.h"

class ZORBaseUnknown;

// Makes the functional results that are missing, and brings the sub results that exist in line, as `results`
// demands: it has bits of ZORFmManageFuncResultMode. An error becomes the update error of the element, but
// the update goes on, as the element's own shape is right.
void GenerateFunctionalResults(ZORBaseUnknown* element, unsigned int results);

// Brings the sub results of one specification in line right after its update, so that a large body needn't
// ask all specifications that it holds.
inline void GenerateSubResultsOf(ZORBaseUnknown* specification) {
  GenerateFunctionalResults(specification, ZORFmManageFuncResultMode_InFuncBodyUpdate |
                                               ZORFmManageFuncResultMode_FuncSpecFuncSubResult);
}
