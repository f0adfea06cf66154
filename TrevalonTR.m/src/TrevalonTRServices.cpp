#include "TrevalonTRServices.h"

#include <memory>

#include "ArgumentError.h"
#include "HostFrame.h"
#include "ResultsOfOperands.h"
#include "TrevalonBRepServices.h"
#include "TrevalonBasicServices.h"
#include "TrevalonCFEServices.h"
#include "TrevalonGNServices.h"
#include "ZORBRepDecode.h"
#include "ZORBrpObject.h"
#include "ZORBrpScope.h"
#include "ZORBrpTechnoGroup.h"
#include "ZORFace.h"
#include "ZORIBRepAccess.h"
#include "ZORIBRepAccessFactory.h"
#include "ZORIContainer.h"
#include "ZORIGeometricalElement.h"
#include "ZORITerTechResList.h"
#include "ZORITerTechResToPropagateBase.h"
#include "ZORITerTechResToPropagateContributions.h"
#include "ZORMathAxis.h"
#include "ZORMathTransformation.h"

namespace {

using Base = ZORITerTechResToPropagateBase_var;
using Contributions = ZORITerTechResToPropagateContributions_var;
using Description = ZORIFunctionalSpecificationDescription_var;
using Naming = TrevalonGNServices;
using Nodes = ZORListPtrZORBrpObject;

// Finds what the nodes have become in the feature's result, and stores that in the technological result (TR)
// as the nodes of the operand.
HRESULT CarryForOperand(ZORBaseUnknown* feature, const Nodes& nodes, ZORMfNodeReportType type,
                        const Contributions& tr, const ZORUnicodeString& operand) {
  Nodes carried;
  const HRESULT code = Naming::ApplyFuncSpecModificationOnTRNodes(feature, nodes, carried, type);
  return Failed(code) ? code : tr->SetNodesOfOperand(operand, carried);
}

// Follows each node by itself into the result of each operand, and stores for the operand what the nodes have
// become there.
HRESULT CarryOneByOne(const Description& description, const ZORListValZORUnicodeString& operands,
                      const Nodes& nodes, const Contributions& tr) {
  return ForEachResult(*description, operands, [&](const ZORUnicodeString& operand, ZORISpecObject* frtc) {
    return CarryForOperand(frtc, nodes, ZORMfNodeReportType_Created, tr, operand);
  });
}

// Lets the host find what the nodes have become as a group. For a shape in which it finds nothing, each node
// is followed alone.
HRESULT CarryAsGroup(const Description& description, const ZORListValZORUnicodeString& operands,
                     const Nodes& nodes, const Contributions& tr) {
  const std::unique_ptr<ZORBrpTechnoGroup> group(ZORBrpTechnoGroup::CreateTechnoGroup(nodes));
  if (!group) return E_FAIL;
  return ForEachResult(*description, operands, [&](const ZORUnicodeString& operand, ZORISpecObject* frtc) {
    ZORBrpScope* scope = nullptr;
    Naming::GetScope(frtc, &scope);
    if (!scope) return S_OK;
    ZORListPtrZORBrpTechnoGroup children;
    InHostFrame([&] { return group->CreateChildren(scope, children); });
    if (children.Size() == 0) {
      return CarryForOperand(frtc, nodes, ZORMfNodeReportType_Modified, tr, operand);
    }
    Nodes carried;
    children[1]->GetNodes(carried);
    ZORBrpTechnoGroup::DeleteListOfGroup(children);
    return tr->SetNodesOfOperand(operand, carried);
  });
}

// Finds what the nodes of the technological result have become in the result of each operand, and stores them
// for that operand.
HRESULT PropagateToOperands(ZORBaseUnknown* specification, const Contributions& tr, ZORBoolean mode) {
  const Base base(tr);
  const Description description(specification);
  ZORListPtrZORBaseUnknown trNodes;
  ZORListValZORUnicodeString operands;
  if (!base || !description || Failed(base->GetNodes(trNodes)) ||
      Failed(description->GetOperandsToConnect(operands))) {
    return E_FAIL;
  }
  Nodes nodes;
  for (ZORBaseUnknown* each : trNodes) {
    if (auto* const node = dynamic_cast<ZORBrpObject*>(each)) nodes.Append(node);
  }
  constexpr ZORBoolean asGroup = 1;
  return mode == asGroup ? CarryAsGroup(description, operands, nodes, tr)
                         : CarryOneByOne(description, operands, nodes, tr);
}

// Finds what the nodes of all operands have become in the element's own result, and stores that as the nodes
// of the technological result itself.
HRESULT GatherFromOperands(ZORBaseUnknown* element, const Contributions& tr) {
  ZORListValZORUnicodeString operands;
  if (Failed(tr->GetOperandNames(operands))) return E_FAIL;
  Nodes nodes, carried;
  for (const ZORUnicodeString& operand : operands) {
    if (Failed(tr->GetNodesOfOperand(operand, nodes))) return E_FAIL;
  }
  const Base base(tr);
  if (!base || Failed(Naming::ApplyFuncSpecModificationOnTRNodes(element, nodes, carried,
                                                                 ZORMfNodeReportType_Created))) {
    return E_FAIL;
  }
  return base->SetNodes(carried);
}

// Takes technological results over from a source to its copy: finds the faces on which they lie on the
// source, then the same faces on the copy.
class Transfer {
 public:
  Transfer(ZORBaseUnknown* source, ZORBaseUnknown* sourceCFS, ZORBaseUnknown* copy, ZORFmImportType type)
      : m_source(source), m_sourceCFS(sourceCFS), m_sourceDescription(source), m_copy(copy), m_type(type) {}

  // Takes over the nodes of all operands, up to the first that fails.
  HRESULT TransferAll(const Contributions& tr, const ZORListValZORUnicodeString& operands) const {
    for (const ZORUnicodeString& operand : operands) {
      if (Failed(TransferOperand(tr, operand))) return E_FAIL;
    }
    return S_OK;
  }

 private:
  HRESULT TransferOperand(const Contributions& tr, const ZORUnicodeString& operand) const {
    Nodes nodes, copied;
    if (const HRESULT code = tr->GetNodesOfOperand(operand, nodes); Failed(code)) return code;
    const ZORISpecObject_var carrier = CarrierOf(operand, nodes);
    if (carrier) FindNodesOnCopy(carrier, operand, nodes, copied);
    return tr->SetNodesOfOperand(operand, copied);
  }

  // The feature whose result has the faces of the operand. When a whole functional body was copied, `nodes`
  // gets what the nodes have become in that result.
  ZORISpecObject_var CarrierOf(const ZORUnicodeString& operand, Nodes& nodes) const {
    if (m_type != ZORFmImportType_FunctionalBody) {
      return m_sourceDescription ? ResultFor(*m_sourceDescription, operand) : nullptr;
    }
    ZORISpecObject_var element;
    TrevalonCFEServices::GetCFEByName(m_sourceCFS, operand, &element.Receive());
    const ZORISpecObject_var elementResult =
        element ? TrevalonBasicServices::GetResultOut(element, TRUE) : nullptr;
    Nodes carried;
    if (elementResult && nodes.Size() &&
        Succeeded(Naming::ApplyFuncSpecModificationOnTRNodes(elementResult, nodes, carried,
                                                             ZORMfNodeReportType_Kept))) {
      nodes = carried;
    }
    return elementResult;
  }

  // Finds the faces of the nodes again on the copy, and appends the nodes that they have there.
  void FindNodesOnCopy(const ZORISpecObject_var& carrier, const ZORUnicodeString& operand, const Nodes& nodes,
                       Nodes& copied) const {
    const ZORISpecObject_var copiedResult = m_copy ? ResultFor(*m_copy, operand) : nullptr;
    if (!copiedResult) return;
    ZORListPtrZORFace faces;
    TrevalonTRServices::GetFacesOfNodes(nodes, faces);
    ZORListValZORBaseUnknown_var accesses;
    for (ZORFace* face : faces) {
      const ZORIBRepAccess_var access(
          FromHost([&] { return ZORBRepDecode(face, ZORIGeometricalElement_var(carrier)); }));
      if (!access) continue;
      accesses.Append(access);
      ZORIBRepAccess_var found;
      Naming::FindCorrespBRepInCopy(carrier, access, copiedResult, m_type, &found.Receive());
      if (found) InHostFrame([&] { return found->GetNodes(copied); });
    }
    if (accesses.Size()) RemoveAccesses(accesses);  // they were only made for this search
  }

  void RemoveAccesses(const ZORListValZORBaseUnknown_var& accesses) const {
    InHostFrame([&] {
      const ZORIBRepAccessFactory_var factory(TrevalonBRepServices::GetBRepContainer(m_source));
      return factory ? factory->RemoveBRepAccesses(accesses) : S_FALSE;
    });
  }

  ZORISpecObject_var m_source;
  ZORBaseUnknown* m_sourceCFS;
  Description m_sourceDescription, m_copy;
  ZORFmImportType m_type;
};

}  // namespace

HRESULT TrevalonTRServices::PropagateFuncSpecModification(ZORBaseUnknown* specification, ZORBaseUnknown* tr,
                                                          ZORBoolean mode) {
  if (!specification || !tr) return ArgumentError();
  const Contributions contributions(tr);
  if (!contributions) return E_FAIL;
  return contributions->IsPerContribution() ? GatherFromOperands(specification, contributions)
                                            : PropagateToOperands(specification, contributions, mode);
}

HRESULT TrevalonTRServices::AddFRTCScopesToTR(ZORBaseUnknown* specification, ZORBaseUnknown* tr) {
  if (!specification || !tr) return ArgumentError();
  const Contributions contributions(tr);
  const Base base(tr);
  const Description description(specification);
  ZORListValZORUnicodeString operands;
  if (!contributions || !contributions->IsPerContribution() || !base || !description ||
      Failed(contributions->GetOperandNames(operands))) {
    return E_FAIL;
  }
  return ForEachResult(*description, operands, [&](const ZORUnicodeString&, ZORISpecObject* frtc) {
    ZORBrpScope* scope = nullptr;
    const HRESULT code = Naming::GetScope(frtc, &scope);
    return Failed(code) ? code : base->AddScope(scope);
  });
}

HRESULT TrevalonTRServices::TransferTRToCopy(ZORBaseUnknown* source, ZORBaseUnknown* sourceCFS,
                                             ZORBaseUnknown* copy, ZORITerTechResList* list,
                                             ZORFmImportType importType) {
  if (!source || !sourceCFS || !copy || !list) return ArgumentError();
  if (importType == ZORFmImportType_Unknown) return E_FAIL;
  const Transfer transfer(source, sourceCFS, copy, importType);
  int transferred = 0, failed = 0;
  for (int index = 0; index < list->GetNumberOfResults(); ++index) {
    const Contributions tr(list->GetResult(index));
    ZORListValZORUnicodeString operands;
    if (!tr || !tr->IsPerContribution() || Failed(tr->GetOperandNames(operands))) continue;
    ++(Succeeded(transfer.TransferAll(tr, operands)) ? transferred : failed);
  }
  return transferred && !failed ? S_OK : E_FAIL;
}

HRESULT TrevalonTRServices::GetFacesOfNodes(const ZORListPtrZORBrpObject& nodes, ZORListPtrZORFace& faces) {
  const int sizeBefore = faces.Size();
  for (ZORBrpObject* node : nodes) {
    const int count = node ? FromHost([&] { return node->GetNbAssociatedObjects(); }) : 0;
    for (int index = 1; index <= count; ++index) {
      ZORBaseUnknown* const named = FromHost([&] { return node->GetAssociatedObject(index); });
      if (auto* const face = dynamic_cast<ZORFace*>(named)) faces.Append(face);
    }
  }
  return faces.Size() > sizeBefore ? S_OK : E_FAIL;
}

HRESULT TrevalonTRServices::TransformTR(const ZORMathTransformation& transformation, ZORBaseUnknown* tr) {
  const Base base(tr);
  ZORMathAxis axis;
  if (!base || Failed(base->GetAxis(axis))) return E_FAIL;
  return base->SetAxis(transformation * axis);
}
