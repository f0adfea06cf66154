/*
 * Creates the nodes of one element and owns them; each node keeps a reference back to its
 * definition.
 */
#include "ZORFmTplCFEDefinition.h"

#include "ZORFmTplCFENode.h"

ZORFmTplCFEDefinition::ZORFmTplCFEDefinition(const ZORUnicodeString& operand, ZORFmCFEType type,
                                             const std::optional<ZORFmBehaviorColor>& colour)
    : ZORMbiBasicObject(operand), m_type(type), m_colour(colour) {}

ZORFmTplCFEDefinition::~ZORFmTplCFEDefinition() = default;

ZORFmTplCFENode& ZORFmTplCFEDefinition::MakeNode(const ZORUnicodeString& child,
                                                 const ZORUnicodeString& place) {
  // The vector stores handles, so the returned reference stays valid when later calls make it
  // grow.
  m_nodes.push_back(ZORHandle<ZORFmTplCFENode>::Adopt(new ZORFmTplCFENode(*this, child, place)));
  return *m_nodes.back();
}
