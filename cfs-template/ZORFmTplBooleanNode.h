// Node of a boolean operation. Its operands are other nodes.
#pragma once

#include "ZORFmTplCFEDefinition.h"
#include "ZORFmTplNode.h"
#include "ZORISpecObject.h"
#include "ZORMbiBooleanOperationType.h"

class ZORFmTplBooleanNode : public ZORFmTplNode {
 public:
  // Unless catalog and startup are both given, the operation has the default ones.
  struct Operation {
    ZORMbiBooleanOperationType type = ZORMbiBooleanOperationType_None;
    ZORUnicodeString catalog;
    ZORUnicodeString startup;
  };

  ZORFmTplBooleanNode(const ZORUnicodeString& name, const ZORUnicodeString& place, const Operation& operation,
                      const ZORUnicodeString& firstOperand, const ZORUnicodeString& secondOperand);

  HRESULT Link(ZORFmTplCFSTreeManager& tree) override;
  // Finds or makes the operation. When its second operand is still missing, a later call adds it.
  HRESULT Instanciate(ZORFmTplFilling& filling) override;

 private:
  struct Operand {
    ZORUnicodeString name;  // empty when there is no operand
    ZORFmTplNode* node = nullptr;

    ZORBaseUnknown_var GetFeature() const { return node ? node->GetFeature() : nullptr; }
  };

  HRESULT LinkOperand(ZORFmTplCFSTreeManager& tree, Operand& operand);
  bool CombinesSurfaces(const ZORFmTplCFSTreeManager& tree) const;
  void ChainSolids();
  void PutBetween(Operand& operand, ZORFmTplNode& node);
  HRESULT ConfigureSecondOperand() const;
  ZORISpecObject_var FindIn(const ZORISpecObject_var& cfs) const;
  ZORBaseUnknown_var FindPlace(ZORFmTplFilling& filling) const;
  HRESULT Make(ZORFmTplFilling& filling);

  Operation m_operation;
  Operand m_firstOperand;
  Operand m_secondOperand;
  // ChainSolids puts two things between the operands and this operation: an operation that starts with the
  // first operand, and an element that holds the second one. Null when they aren't needed.
  ZORHandle<ZORFmTplBooleanNode> m_start;
  ZORFmTplCFEDefinition_var m_holder;
};
