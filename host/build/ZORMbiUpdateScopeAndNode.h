// Flags of UpdateScopeAndNodes.
#pragma once

enum ZORMbiUpdateScopeAndNode : unsigned int {
  // Changes nothing: colours and the like are kept by the names of faces, which come with every result.
  ZORMbiUpdateScopeAndNode_ManageDelegatedBRepFeatureAtUpdate = 0x1,
};
