// Naming node: a face and its name in the result of one feature. It belongs to the scope, which stands for
// that result.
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
  // The face that the node names, for index 1; null for any other.
  ZORBaseUnknown* GetAssociatedObject(int index);
  int GetNbAssociatedObjects() const { return 1; }
  ZORBrpGraph* GetGraph() const;
  ZORBrpScope* GetScope() const { return m_scope; }
  // 0: the feature of this result has made the face itself; 1: another feature has, or the face was copied.
  int GetNodeType() const;
  // The nodes in earlier results from which this node comes; null when there are none.
  const ZORListPtrZORBrpObject* GetParents() const;

  // Called when the scope is deleted. From then on the node only tells its name and its face.
  void LeaveScope() { m_scope = nullptr; }

 private:
  ZORBrpScope* m_scope;
  ZORFace_var m_face;
  ZORFaceName m_name;
  mutable ZORListPtrZORBrpObject m_parents;
};
