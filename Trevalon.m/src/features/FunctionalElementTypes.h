// The types of most of what makes up a functional body, for classes that answer on all of these types.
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
