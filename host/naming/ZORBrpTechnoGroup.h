// Naming nodes that are followed together.
#pragma once

#include <vector>

#include "ZORGeometryLists.h"

class ZORBrpScope;

class ZORBrpTechnoGroup {
 public:
  // Deleted by the caller; null without nodes.
  static ZORBrpTechnoGroup* CreateTechnoGroup(const ZORListPtrZORBrpObject& nodes);
  ~ZORBrpTechnoGroup();

  // Appends what the group became in a later scope: one group, or none.
  HRESULT CreateChildren(ZORBrpScope* scope, ZORListPtrZORBrpTechnoGroup& children);
  // Deletes the groups, and empties the list.
  static void DeleteListOfGroup(ZORListPtrZORBrpTechnoGroup& groups);
  HRESULT GetNodes(ZORListPtrZORBrpObject& nodes);

 private:
  explicit ZORBrpTechnoGroup(const ZORListPtrZORBrpObject& nodes);

  std::vector<ZORHandle<ZORBrpObject>> m_nodes;
};
