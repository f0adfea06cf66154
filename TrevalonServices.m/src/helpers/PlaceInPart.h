// Finds the part, specification, sets or tool that an element belongs to; null when there is none.
#pragma once

#include "BodyOf.h"
#include "Says.h"
#include "TrevalonBasicServices.h"
#include "TrevalonFunctionalBodyInternalServices.h"
#include "TrevalonFunctionalResultInternalServices.h"
#include "TrevalonFunctionalResultServices.h"
#include "TrevalonFunctionalSetInternalServices.h"
#include "TrevalonFunctionalSpecificationServices.h"
#include "ZORFmResultType.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORIPrtPart.h"
#include "ZORISpecObject.h"

inline ZORIPrtPart_var PartOf(ZORBaseUnknown* element) {
  ZORIPrtPart_var part;
  TrevalonBasicServices::GetPart(element, &part.Receive());
  return part;
}

// The element itself when it is a specification, else the specification that it belongs to, as a result does.
inline ZORIFunctionalSpecification_var SpecificationOf(ZORBaseUnknown* element) {
  ZORIFunctionalSpecification_var specification;
  if (element) {
    TrevalonFunctionalSpecificationServices::GetFunctionalSpecification(element, &specification.Receive());
  }
  return specification;
}

inline ZORISpecObject_var MainSetOf(ZORBaseUnknown* element,
                                    const ZORFmResultType& type = ZORFmResultType_Any) {
  ZORISpecObject_var mainSet;
  TrevalonFunctionalBodyServices::GetMainFunctionalSet(element, &mainSet.Receive(), type);
  return mainSet;
}

// The root set of the element's functional body. Bodies without result and bodies of the old form have none.
inline ZORISpecObject_var RootSetOf(ZORBaseUnknown* element) {
  const ZORIFunctionalBody_var body = BodyOf(element);
  ZORISpecObject_var rootSet;
  if (body) TrevalonFunctionalBodyInternalServices::GetRootFunctionalSet(body, &rootSet.Receive());
  return rootSet;
}

// The feature that holds the specifications and sets that are put under the father: its root set if the
// father is a main set with result, else the father itself.
inline ZORISpecObject_var HolderIn(const ZORISpecObject_var& father) {
  const ZORIFunctionalBody_var body(father);
  ZORISpecObject_var holder;
  if (body) TrevalonFunctionalBodyServices::RetrieveFuncBodyAggregator(body, &holder.Receive());
  return holder ? holder : father;
}

// The tool that holds the result of the element's functional body.
inline ZORISpecObject_var ToolOfResult(ZORBaseUnknown* element) {
  ZORISpecObject_var tool;
  ZORBoolean created = FALSE;
  TrevalonFunctionalResultServices::CreateOrRetrieveFatherToolForFuncResult(
      element, &tool.Receive(), ZORFmCreationMode_Retrieve, created, "", nullptr);
  return tool;
}

inline bool IsAMainSet(ZORBaseUnknown* element, const ZORFmResultType& type = ZORFmResultType_Any) {
  return Says(&TrevalonFunctionalBodyInternalServices::IsAMainFuncSet, element, type);
}

// Whether the element is a feature that was made only for the result of a combining shape. A main functional
// set isn't one, nor is a partial result.
inline bool IsAResultFeature(ZORBaseUnknown* element) {
  return Says(&TrevalonFunctionalResultInternalServices::IsAFunctionalResult, element, ZORFmResultType_Any);
}

inline bool IsARootSet(ZORBaseUnknown* element) {
  return Says(&TrevalonFunctionalSetInternalServices::IsAFunctionalSet, element, ZORFmResultType_RootSet);
}
