// Group of naming nodes, to ask for all at once what they have become in another result.
#pragma once

#include <vector>

#include "ZORGeometryLists.h"

class ZORBrpScope;

class ZORBrpTechnoGroup {
 public:
  // Makes a group of nodes, which the caller deletes; null without nodes.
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
