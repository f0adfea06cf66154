// The result of one feature and its names: a body and an element number. A scope is copied, never shared, and
// a copy costs nothing. Its nodes, one for each named face, are made when they are asked for.
#pragma once

#include <vector>

#include "ZORBrpRoot.h"
#include "ZORBuildRecord.h"
#include "ZORFaceName.h"

class ZORBrpScope : public ZORKind<ZORBrpScope, ZORBrpRoot> {
 public:
  ZORBrpScope(ZORBrpGraph* graph, unsigned int feature, const ZORBody_var& body, unsigned int elementNumber,
              unsigned int replacedNumber = 0);
  ~ZORBrpScope() override;

  unsigned int GetElementNumber() const override { return m_elementNumber; }
  ZORBrpGraph* GetGraph() const override { return m_graph; }
  // Tag of the feature whose result this is.
  unsigned int GetFeatureTag() const { return m_feature; }
  const ZORBody_var& GetBody() const { return m_body; }
  // Element number of the result before the last one was stored, which is this one's when nothing changed; 0:
  // there was none, or nobody knows.
  unsigned int GetReplacedNumber() const { return m_replacedNumber; }
  void SetReplacedNumber(unsigned int number) { m_replacedNumber = number; }
  // What the result was made from.
  ZORBuildRecord& GetRecord() { return m_record; }

  // Appends the nodes that name the face.
  HRESULT FindNodesAssociatedToObject(ZORBaseUnknown* cell, ZORListPtrZORBrpObject& nodes);
  // Appends the nodes that a name of that document means today; if there are none, those of the face's placed
  // copies, or of the face that it was copied from.
  void Follow(const ZORFaceName& name, const ZORBrpGraph& of, ZORListPtrZORBrpObject& nodes);
  // Type 0 counts all. Nodes belong to the scope and are numbered from 1.
  int GetNbNodes(int topologyType);
  ZORBrpObject* GetNode(int index);
  // Bit 4 would forbid another scope made from this one.
  unsigned char GetStatus() const { return 0; }

 private:
  using Nodes = std::vector<ZORHandle<ZORBrpObject>>;
  const Nodes& GetNodes();

  ZORBrpGraph* m_graph;
  unsigned int m_feature;
  ZORBody_var m_body;
  unsigned int m_elementNumber;
  unsigned int m_replacedNumber;
  ZORBuildRecord m_record;
  Nodes m_nodes;
};
