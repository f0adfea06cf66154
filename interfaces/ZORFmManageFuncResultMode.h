// Which functional results are made, and which sub results are brought in line with what they show.
#pragma once

enum ZORFmManageFuncResultMode : unsigned int {
  ZORFmManageFuncResultMode_FuncResult = 1,
  ZORFmManageFuncResultMode_CFSFuncSubResult = 2,
  ZORFmManageFuncResultMode_FuncSpecFuncSubResult = 4,
  ZORFmManageFuncResultMode_InFuncBodyUpdate = 8,
};
