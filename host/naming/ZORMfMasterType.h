// Which owner of a result feature is asked for; both are answered alike.
#pragma once

enum ZORMfMasterType : int {
  ZORMfMasterType_Owner = 0,
  ZORMfMasterType_InitialOwner = 1,
};
