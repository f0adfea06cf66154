// Flags of UpdateScopeAndNodes; 0 is a plain copy.
#pragma once

enum ZORMbiUpdateScopeAndNode : unsigned int {
  // Without effect: colours and the like are kept by the names of faces, which are copied in any case.
  ZORMbiUpdateScopeAndNode_ManageDelegatedBRepFeatureAtUpdate = 0x1,
};
