// Describes an element of the combining shape, which has the name of its operand. The element has a node for
// each place where it stands in the tree.
#pragma once

#include <optional>

#include "ZORFmBehaviorColor.h"
#include "ZORFmCFEType.h"
#include "ZORLists.h"
#include "ZORMbiBasicObject.h"

class ZORFmTplCFENode;

class ZORFmTplCFEDefinition : public ZORMbiBasicObject {
 public:
  ZORFmTplCFEDefinition(const ZORUnicodeString& operand, ZORFmCFEType type,
                        const std::optional<ZORFmBehaviorColor>& colour);
  ~ZORFmTplCFEDefinition() override;

  ZORFmCFEType GetType() const { return m_type; }
  // Null when the template gives the element no colour.
  const ZORFmBehaviorColor* GetColor() const { return m_colour ? &*m_colour : nullptr; }

  // Makes a node for the element. The new node will hold the node that is named `child`, or none when this
  // name is empty. Nodes live as long as the definition.
  ZORFmTplCFENode& MakeNode(const ZORUnicodeString& child, const ZORUnicodeString& place);
  const std::vector<ZORHandle<ZORFmTplCFENode>>& GetNodes() const { return m_nodes; }

 private:
  ZORFmCFEType m_type;
  std::optional<ZORFmBehaviorColor> m_colour;
  std::vector<ZORHandle<ZORFmTplCFENode>> m_nodes;
};
using ZORFmTplCFEDefinition_var = ZORHandle<ZORFmTplCFEDefinition>;
