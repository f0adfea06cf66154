// Special role of an attribute of a functional feature.
#pragma once

enum ZORMbiSpecificAttributeType {
  ZORMbiSpecificAttributeType_None = 0,
  ZORMbiSpecificAttributeType_Activity = 1,
  ZORMbiSpecificAttributeType_AlgorithmConfiguration = 2,
  ZORMbiSpecificAttributeType_ListOfInputHandles = 4,
  ZORMbiSpecificAttributeType_InputHandle = 5,
};
