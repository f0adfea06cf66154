// Flags of UpdateScopeAndNodes; 0 is a plain copy.
#pragma once

enum ZORMbiUpdateScopeAndNode : unsigned int {
  // Colours and other delegated selections on the source follow to the feature.
  ZORMbiUpdateScopeAndNode_ManageDelegatedBRepFeatureAtUpdate = 0x1,
};
