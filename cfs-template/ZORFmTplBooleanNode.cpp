#include "ZORFmTplBooleanNode.h"

#include "Says.h"
#include "TrevalonAliasBasicServices.h"
#include "TrevalonBooleanOperationCFSInternalServices.h"
#include "TrevalonCFSServices.h"
#include "ZORFmTplCFEDefinition.h"
#include "ZORFmTplCFENode.h"
#include "ZORFmTplCFSTreeManager.h"
#include "ZORFmTplFilling.h"
#include "ZOROsmSUHandler.h"

using Operations = TrevalonBooleanOperationCFSInternalServices;

namespace {

ZORUnicodeString GivenAliasOf(const ZORISpecObject_var& operation) {
  ZORUnicodeString alias;
  TrevalonAliasBasicServices::GetAlias(operation, alias, TRUE);
  return alias;
}

const ZORUnicodeString* NullIfEmpty(const ZORUnicodeString& text) { return text.IsEmpty() ? nullptr : &text; }

bool IsElement(const ZORFmTplNode* node) { return dynamic_cast<const ZORFmTplCFENode*>(node) != nullptr; }

}  // namespace

ZORFmTplBooleanNode::ZORFmTplBooleanNode(const ZORUnicodeString& name, const ZORUnicodeString& place,
                                         const Operation& operation, const ZORUnicodeString& firstOperand,
                                         const ZORUnicodeString& secondOperand)
    : ZORFmTplNode(name, place),
      m_operation(operation),
      m_firstOperand{firstOperand},
      m_secondOperand{secondOperand} {}

HRESULT ZORFmTplBooleanNode::Link(ZORFmTplCFSTreeManager& tree) {
  if (Failed(LinkOperand(tree, m_firstOperand)) || Failed(LinkOperand(tree, m_secondOperand))) return E_FAIL;
  if (!CombinesSurfaces(tree)) ChainSolids();
  return S_OK;
}

// Finds the node without father that has the name of the operand. If there is none, the element with this
// name gets a new node.
HRESULT ZORFmTplBooleanNode::LinkOperand(ZORFmTplCFSTreeManager& tree, Operand& operand) {
  if (operand.name.IsEmpty() || operand.node) return S_OK;
  const HRESULT linked = LinkChild(tree, operand.name, operand.node);
  if (operand.node) return linked;
  ZORFmTplCFEDefinition* const definition = tree.FindCFEDefinition(operand.name);
  if (!definition)
    return Refuse("the operand \"" + operand.name + "\" is neither a free node nor an element");
  operand.node = &definition->MakeNode("", GetPlace());
  Put(*operand.node, *this);
  return S_OK;
}

bool ZORFmTplBooleanNode::CombinesSurfaces(const ZORFmTplCFSTreeManager& tree) const {
  if (m_operation.startup.IsEmpty()) return false;
  ZORISpecObject_var startup;
  ZOROsmSUHandler(m_operation.startup, tree.GetParameters().clientId, m_operation.catalog)
      .RetrieveSU(startup);
  return startup && Says(&Operations::IsAGenericBooleanOperationCFS, startup, ZORFmResultType_Surfacic);
}

// An operation on solids continues with the result of the operation before it, and combines that with an
// element. So an element that is the first operand gets an operation of its own, which adds the element to
// nothing. An operation that is the second operand gets an element to lie in.
void ZORFmTplBooleanNode::ChainSolids() {
  if (IsElement(m_firstOperand.node)) {
    const ZORUnicodeString name = m_firstOperand.name + " in " + BasicObjectName();
    m_start = ZORHandle<ZORFmTplBooleanNode>::Adopt(new ZORFmTplBooleanNode(
        name, GetPlace(), {ZORMbiBooleanOperationType_Add, "", ""}, "", m_firstOperand.name));
    m_start->m_secondOperand.node = m_firstOperand.node;
    PutBetween(m_firstOperand, *m_start);
  }
  if (m_secondOperand.node && !IsElement(m_secondOperand.node)) {
    m_holder = ZORFmTplCFEDefinition_var::Adopt(
        new ZORFmTplCFEDefinition(m_secondOperand.name, ZORFmCFEType_PrtCFE, std::nullopt));
    PutBetween(m_secondOperand, m_holder->MakeNode(m_secondOperand.name, GetPlace()));
  }
}

void ZORFmTplBooleanNode::PutBetween(Operand& operand, ZORFmTplNode& node) {
  Put(*operand.node, node);
  Put(node, *this);
  operand.node = &node;
}

HRESULT ZORFmTplBooleanNode::Instanciate(ZORFmTplFilling& filling) {
  // The operation may have been made before its second operand.
  if (GetFeature()) return ConfigureSecondOperand();
  if (const ZORISpecObject_var operation = FindIn(filling.GetCFS()); operation) {
    return Failed(Record(operation)) ? E_FAIL : ConfigureSecondOperand();
  }
  const HRESULT made = Make(filling);
  return Failed(made) ? Refuse("the operation \"" + BasicObjectName() + "\" can't be made") : made;
}

HRESULT ZORFmTplBooleanNode::ConfigureSecondOperand() const {
  const ZORBaseUnknown_var operation = GetFeature(), operand = m_secondOperand.GetFeature();
  ZORISpecObject_var present;
  Operations::GetSecondOperandBO(operation, &present.Receive());
  if (present || !operand) return S_FALSE;
  const HRESULT set = Operations::SetSecondOperand(operation, operand);
  return Failed(set) ? Refuse("\"" + m_secondOperand.name + "\" can't be an operand") : set;
}

ZORISpecObject_var ZORFmTplBooleanNode::FindIn(const ZORISpecObject_var& cfs) const {
  if (BasicObjectName().IsEmpty()) return nullptr;
  ZORUnicodeString wanted = BasicObjectName();
  wanted.ToUpper();
  ZORListValZORISpecObject_var operations;
  // The list has all operations in the combining shape, also those in elements that nothing combines.
  TrevalonCFSServices::GetListOfFunctionalElementInCFS(cfs, &operations, nullptr, nullptr);
  for (const ZORISpecObject_var& operation : operations) {
    ZORUnicodeString alias = GivenAliasOf(operation);
    alias.ToUpper();
    if (alias == wanted) return operation;
  }
  return nullptr;
}

// The element that holds the operation, at whatever depth, or the combining shape itself.
ZORBaseUnknown_var ZORFmTplBooleanNode::FindPlace(ZORFmTplFilling& filling) const {
  for (ZORFmTplNode* father = GetFather(); father; father = father->GetFather()) {
    if (!IsElement(father)) continue;
    father->Instanciate(filling);
    return father->GetFeature();
  }
  return filling.GetCFS();
}

HRESULT ZORFmTplBooleanNode::Make(ZORFmTplFilling& filling) {
  const ZORBaseUnknown_var place = FindPlace(filling);
  const ZORBaseUnknown_var first = m_firstOperand.GetFeature(), second = m_secondOperand.GetFeature();
  // An operation without first operand must have a place where it can stand, and a second operand.
  if (!first && !(place && second)) return E_FAIL;
  ZORUnicodeString clientId;
  TrevalonCFSServices::GetExternalClientId(filling.GetCFS(), clientId);
  ZORBaseUnknown_var made;
  if (Failed(Operations::InstanciateGenericBooleanOperationCFS(
          filling.GetCFS(), place, first, second, m_operation.type, NullIfEmpty(m_operation.catalog),
          NullIfEmpty(m_operation.startup), NullIfEmpty(clientId), &made.Receive())) ||
      !made) {
    return E_FAIL;
  }
  const ZORISpecObject_var operation(made);
  filling.Add(operation);
  TrevalonAliasBasicServices::SetAlias(operation, BasicObjectName());
  // The operation is found again by this alias, so it must really have got it.
  return GivenAliasOf(operation) == BasicObjectName() && !BasicObjectName().IsEmpty() ? Record(operation)
                                                                                      : E_FAIL;
}
