// A group of naming nodes. It can tell what all of them have become in another result.
#pragma once

#include <vector>

#include "ZORGeometryLists.h"

class ZORBrpScope;

class ZORBrpTechnoGroup {
 public:
  // Makes a group of the nodes; null without nodes. The caller deletes the group.
  static ZORBrpTechnoGroup* CreateTechnoGroup(const ZORListPtrZORBrpObject& nodes);
  ~ZORBrpTechnoGroup();

  // Appends a group of what the nodes have become in the result of another scope; none when nothing is left.
  HRESULT CreateChildren(ZORBrpScope* scope, ZORListPtrZORBrpTechnoGroup& children);
  // Deletes the groups, and empties the list.
  static void DeleteListOfGroup(ZORListPtrZORBrpTechnoGroup& groups);
  HRESULT GetNodes(ZORListPtrZORBrpObject& nodes);

 private:
  explicit ZORBrpTechnoGroup(const ZORListPtrZORBrpObject& nodes);

  std::vector<ZORHandle<ZORBrpObject>> m_nodes;
};
