// Naming node: one named face in one scope, which it belongs to.
#pragma once

#include "ZORFaceName.h"
#include "ZORGeometryLists.h"
#include "ZORKind.h"

class ZORBrpGraph;
class ZORBrpScope;

class ZORBrpObject : public ZORRootKind<ZORBrpObject> {
 public:
  ZORBrpObject(ZORBrpScope* scope, const ZORFace_var& face, ZORFaceName name);
  ~ZORBrpObject() override;

  const ZORFaceName& GetName() const { return m_name; }
  // The cells that it names, from 1.
  ZORBaseUnknown* GetAssociatedObject(int index);
  int GetNbAssociatedObjects() const { return 1; }
  ZORBrpGraph* GetGraph() const;
  ZORBrpScope* GetScope() const { return m_scope; }
  // 0 made here, 1 comes from other nodes.
  int GetNodeType() const;
  // Nodes of earlier results that it comes from; null when none.
  const ZORListPtrZORBrpObject* GetParents() const;

  // The scope goes; the node only tells its name and face from then on.
  void LeaveScope() { m_scope = nullptr; }

 private:
  ZORBrpScope* m_scope;
  ZORFace_var m_face;
  ZORFaceName m_name;
  mutable ZORListPtrZORBrpObject m_parents;
};
