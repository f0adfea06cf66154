// What a functional body or specification generates after its update.
#pragma once

#include "ZORFmManageFuncResultMode.h"

class ZORBaseUnknown;

// Makes the functional results that are missing, and adapts the sub results that exist to what there is to
// show. `results` tells which kinds of results are meant: bits of ZORFmManageFuncResultMode. A raised error
// becomes the update error of the element, but the update goes on, as the element's own shape is right.
void GenerateFunctionalResults(ZORBaseUnknown* element, unsigned int results);

// Adapts the sub results of one specification right after its update. So the update of a large body needn't
// ask all specifications for their sub results.
inline void GenerateSubResultsOf(ZORBaseUnknown* specification) {
  GenerateFunctionalResults(specification, ZORFmManageFuncResultMode_InFuncBodyUpdate |
                                               ZORFmManageFuncResultMode_FuncSpecFuncSubResult);
}
