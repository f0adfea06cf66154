// An element that the combining shape has, for the operand that it is named after, with the nodes of the tree
// where it stands.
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
  // Null: none.
  const ZORFmBehaviorColor* GetColor() const { return m_colour ? &*m_colour : nullptr; }

  // The node holds the one named `child`, if that isn't empty. Nodes live as long as the definition.
  ZORFmTplCFENode& MakeNode(const ZORUnicodeString& child, const ZORUnicodeString& place);
  const std::vector<ZORHandle<ZORFmTplCFENode>>& GetNodes() const { return m_nodes; }

 private:
  ZORFmCFEType m_type;
  std::optional<ZORFmBehaviorColor> m_colour;
  std::vector<ZORHandle<ZORFmTplCFENode>> m_nodes;
};
using ZORFmTplCFEDefinition_var = ZORHandle<ZORFmTplCFEDefinition>;
