/*
 * Extends the general specification's update behaviour with one more flag, the analysis of input
 * handles.
 */
#include "ZOREFmUpdateContextElementaryFuncSpecAdpt.h"

#include "ZORMbiUpdateDataCollector.h"

unsigned int ZOREFmUpdateContextElementaryFuncSpecAdpt::GetUpdateContextBehavior() {
  return ZOREFmUpdateContextFuncSpecAdpt::GetUpdateContextBehavior() |
         ZORMbiUpdateDataCollector_Analyze_InputHandle;
}
