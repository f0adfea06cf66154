// Most of the types that make up a functional body. Classes that serve all of them are registered with this
// list.
#pragma once

#include <array>

inline constexpr std::array<const char*, 24> FunctionalElementTypes{
    // What the designer works with
    "FunctionalBody", "MainFunctionalSet", "MainFunctionalSetSolid", "MainFunctionalSetQORGeom",
    "FunctionalSet", "FunctionalSpecification", "FunctionalSpecificationQORGeom",
    // What specifications hold
    "ElementaryFunctionalSpecification", "FMInputHandle", "InternalGlobalFuncFeat",
    "FunctionalSolidToConnect", "FunctionalQORGeomToConnect",
    // The combining shape
    "PrtCFS", "PrtCFE", "QORGeomCFE", "ShapeContribution", "DressupContribution", "QORGeomContribution",
    "BooleanOperationPrtCFS", "BooleanOperationQORGeomCFS",
    // Results
    "FunctionalSolid", "FunctionalQORGeom", "FunctionalSubResultSolid", "FunctionalSubResultQORGeom"};
