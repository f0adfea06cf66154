// Which elements inside a functional specification are listed.
#pragma once

enum ZORFmInternalFuncElemType : unsigned int {
  ZORFmInternalFuncElemType_All = 1,  // the next three; in the source of an import, all of these
  ZORFmInternalFuncElemType_InternalGeneratorFeature = 2,
  ZORFmInternalFuncElemType_ElementaryFuncSpec = 4,
  ZORFmInternalFuncElemType_InternalFunctionalElement = 16,
  ZORFmInternalFuncElemType_FuncSpec = 32,  // the specifications themselves, in an import source
};
