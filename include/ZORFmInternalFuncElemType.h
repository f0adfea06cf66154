// Which elements inside a functional specification are listed.
#pragma once

enum ZORFmInternalFuncElemType : unsigned int {
  ZORFmInternalFuncElemType_All = 1,  // the next three kinds; for sources of imports, also the last
  ZORFmInternalFuncElemType_InternalGeneratorFeature = 2,
  ZORFmInternalFuncElemType_ElementaryFuncSpec = 4,
  ZORFmInternalFuncElemType_InternalFunctionalElement = 16,
  // Only for sources of imports: functional and elementary specifications. Dress-ups, imports and global
  // specifications inside the source don't count.
  ZORFmInternalFuncElemType_FuncSpec = 32,
};
