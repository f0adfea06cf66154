/*
 * Answers with a fixed bit mask that joins the analyses of updated specification, parameters and
 * relations, BREP and basic data.
 */
#include "ZOREFmUpdateContextFuncSpecAdpt.h"

#include "ZORMbiUpdateDataCollector.h"

unsigned int ZOREFmUpdateContextFuncSpecAdpt::GetUpdateContextBehavior() {
  return ZORMbiUpdateDataCollector_Analyze_UpdatedSpec | ZORMbiUpdateDataCollector_Analyze_ParamAndRelation |
         ZORMbiUpdateDataCollector_Analyze_BREP | ZORMbiUpdateDataCollector_Analyze_Basic;
}
