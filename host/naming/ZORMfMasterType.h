// Which owner of a result ZORMfBRepServices::GetMasterFeature is asked for. Both values get the same answer.
#pragma once

enum ZORMfMasterType : int {
  ZORMfMasterType_Owner = 0,
  ZORMfMasterType_InitialOwner = 1,
};
