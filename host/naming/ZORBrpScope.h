// A scope is the result of one feature with its names. It has a body, and an element number that changes with
// the result. Several features may have the same body, but each has a scope of its own. The nodes of a scope,
// one for each face, are made when they are asked for.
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
  // The element number that the result had before it was stored last. It equals the present one when nothing
  // has changed; 0 when there was no result before, or when it isn't known.
  unsigned int GetReplacedNumber() const { return m_replacedNumber; }
  void SetReplacedNumber(unsigned int number) { m_replacedNumber = number; }
  // What the result was made from.
  ZORBuildRecord& GetRecord() { return m_record; }

  // Appends the nodes that name the face.
  HRESULT FindNodesAssociatedToObject(ZORBaseUnknown* cell, ZORListPtrZORBrpObject& nodes);
  // Appends the nodes of the faces that the name means in this result. `of` is the graph to which the name
  // belongs. If this result lacks the named face, appends the nodes of its copies, or of the face that it was
  // copied from.
  void Follow(const ZORFaceName& name, const ZORBrpGraph& of, ZORListPtrZORBrpObject& nodes);
  // The number of nodes, whatever the type.
  int GetNbNodes(int topologyType);
  // A node by its place, from 1. It belongs to the scope; null when there is none.
  ZORBrpObject* GetNode(int index);
  // Flags: 4 would mean that this result can't be copied. No result in this host has any.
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
