// Operands of the combining shape. Each has an element there (CFE) that collects the contributions to it.
// Boolean operations combine these elements.
#include "Ancestors.h"
#include "ArgumentError.h"
#include "CombiningShapes.h"
#include "FeatureSet.h"
#include "PointingLinks.h"
#include "ResultsToConnect.h"
#include "TrevalonBasicServices.h"
#include "TrevalonCFEServices.h"
#include "TrevalonCFSServices.h"
#include "TrevalonContributionServices.h"
#include "TrevalonEFSInternalServices.h"
#include "TrevalonFRTCServices.h"
#include "TrevalonServices.h"
#include "ZORFmManageContribution.h"
#include "ZORIBasicTool.h"
#include "ZORICFS.h"
#include "ZORIContribution.h"
#include "ZORIDescendants.h"
#include "ZORIElementaryFunctionalSpecification.h"
#include "ZORIFmFuncSpecWithInternal.h"
#include "ZORIFunctionalBody.h"
#include "ZORIFunctionalSet.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORIFunctionalSpecificationDescription.h"
#include "ZORIFunctionalSubResult.h"
#include "ZORIMechanicalTool.h"
#include "ZORISpecAttrKey.h"
#include "ZORTrace.h"

namespace {

// Whether the element can hold elements of several operands, and has no operand itself.
bool HoldsOperands(ZORBaseUnknown* element) {
  return ZORICFS_var(element) || ZORIFunctionalBody_var(element) || ZORIFunctionalSet_var(element) ||
         ZORIFunctionalSpecification_var(element);
}

// Tells the operand of an element of the combining shape. S_OK and an empty name for any other tool.
HRESULT OperandOfTool(ZORBaseUnknown* tool, ZORUnicodeString& operand, ZORBaseUnknown** cfe) {
  operand = TrevalonCFEServices::GetCFEOperandName(tool);
  if (cfe && !operand.IsEmpty()) *cfe = ZORBaseUnknown_var(tool).Detach();
  return S_OK;
}

// Finds the element of the combining shape for this operand, which may exist before anything contributes to
// it. S_OK and no element while there is no combining shape.
HRESULT FindInCFS(ZORBaseUnknown* element, const ZORUnicodeString& operand, ZORBaseUnknown** cfe) {
  const ZORICFS_var shape = CombiningShapeOf(element);
  if (!shape) return S_OK;
  ZORISpecObject_var found;
  TrevalonCFEServices::GetCFEByName(shape, operand, &found.Receive());
  if (!found) return E_FAIL;
  *cfe = ZORBaseUnknown_var(found).Detach();
  return S_OK;
}

HRESULT OperandOfEFS(ZORBaseUnknown* efs, ZORUnicodeString& operand, ZORBaseUnknown** cfe) {
  ZORBoolean isEFS = FALSE, isImported = FALSE;
  if (Failed(TrevalonEFSInternalServices::IsAElementaryFuncSpec(efs, isEFS, isImported)) || !isEFS) {
    return E_FAIL;
  }
  if (isImported) return E_UNEXPECTED;  // it may serve several operands
  if (Failed(TrevalonEFSInternalServices::GetElementaryFuncSpecOperandName(efs, operand))) return E_FAIL;
  if (!cfe) return S_OK;
  if (operand.IsEmpty()) return E_FAIL;

  ZORISpecObject_var contribution;
  if (Failed(TrevalonContributionServices::GetContribution(efs, operand, &contribution.Receive()))) {
    return FindInCFS(efs, operand, cfe);
  }
  return contribution ? TrevalonServices::GetOperandName(contribution, operand, cfe) : E_FAIL;
}

// Finds the operand of the result among the results that `mode` chooses.
bool FindOperand(ZORIFunctionalSpecificationDescription* description, ZORBaseUnknown* frtc, unsigned int mode,
                 ZORUnicodeString& operand) {
  std::vector<ResultToConnect> results;
  if (Failed(ReadResultsToConnect(description, mode, results))) return false;
  const auto found = std::ranges::find_if(results, [&](const ResultToConnect& result) {
    return result.frtc == frtc && result.key && result.owner && !result.operand.IsEmpty();
  });
  if (found == results.end()) return false;
  operand = found->operand;
  return true;
}

// Finds the operand for which a specification, or an elementary one, holds the result.
HRESULT OperandOfFRTC(ZORBaseUnknown* frtc, ZORIFunctionalSpecificationDescription* description,
                      ZORUnicodeString& operand, ZORBaseUnknown** cfe) {
  // An elementary specification serves a single operand, unless it is imported.
  if (ZORIElementaryFunctionalSpecification_var(description)) {
    ZORBoolean isEFS = FALSE, isImported = FALSE;
    TrevalonEFSInternalServices::IsAElementaryFuncSpec(description, isEFS, isImported);
    if (!isEFS) return E_FAIL;
    if (!isImported) return TrevalonServices::GetOperandName(description, operand, cfe);
  } else if (!ZORIFunctionalSpecification_var(description)) {
    return E_FAIL;
  }

  // The few results of the specification itself are searched first, as elementary specifications may bring
  // thousands.
  if (!FindOperand(description, frtc, ZORFmManageContribution_Basic, operand) &&
      !FindOperand(description, frtc, ZORFmManageContribution_All, operand)) {
    return E_FAIL;
  }
  if (!cfe) return S_OK;
  // `cfe` gets the element that holds the contribution or, without contribution, the operand's element.
  ZORISpecObject_var contribution;
  ZORUnicodeString unusedName;
  TrevalonContributionServices::GetContribution(frtc, operand, &contribution.Receive());
  if (contribution && Succeeded(TrevalonServices::GetOperandName(contribution, unusedName, cfe))) {
    return S_OK;
  }
  return FindInCFS(frtc, operand, cfe);
}

// --- The tree of boolean operations ---

// What a boolean operation works on: the combining shape or, for an operation inside one of its elements, the
// operand of this element.
struct OperandAbove {
  ZORUnicodeString name;
  ZORBaseUnknown_var father;

  explicit OperandAbove(const ZORISpecObject_var& operation) {
    const ZORISpecObject_var above = FatherOf(operation);
    if (ZORICFS_var(above)) {
      name = "CFS";
      father = above;
    } else if (ZORIMechanicalTool_var(above)) {
      TrevalonServices::GetOperandName(above, name, &father.Receive());
    }
  }
  bool IsCFS() const { return father && ZORICFS_var(father); }
};

bool IsOperationWithOperand(const ZORISpecObject_var& feature) {
  ZORBoolean isOperation = FALSE;
  ZORISpecObject_var operand;
  return Succeeded(TrevalonBasicServices::IsABooleanOperation(feature, isOperation, &operand.Receive())) &&
         isOperation && operand;
}

// Finds what holds the boolean operations that are asked for: a combining shape, or an element of one.
ZORIDescendants_var HolderOfOperations(ZORBaseUnknown* element) {
  if (ZORICFS_var(element)) return element;
  if (ZORIContribution_var(element)) {
    ZORUnicodeString operand;
    ZORBaseUnknown_var cfe;
    TrevalonServices::GetOperandName(element, operand, &cfe.Receive());
    return cfe;
  }
  ZORBoolean isCFE = FALSE;
  if (ZORIBasicTool_var(element)) TrevalonCFEServices::IsACFE(element, isCFE);
  return isCFE ? ZORIDescendants_var(element) : nullptr;
}

HRESULT ListOperations(ZORBaseUnknown* element, ZORListValZORISpecObject_var& operations, bool directOnly,
                       FeatureSet& met) {
  const ZORIDescendants_var holder = HolderOfOperations(element);
  if (!holder) return E_FAIL;
  if (!met.Add(holder)) return S_OK;
  ZORListValZORISpecObject_var children;
  holder->GetDirectChildren(ZORISpecObject::ClassName(), children);
  bool allListed = true;
  for (const ZORISpecObject_var& child : children) {
    if (!child) continue;
    ZORBoolean isOperation = FALSE;
    ZORISpecObject_var operand;
    const HRESULT tested = TrevalonBasicServices::IsABooleanOperation(child, isOperation, &operand.Receive());
    if (isOperation) operations.Append(child);
    if (Failed(tested) || (isOperation && !operand)) {
      allListed = false;
    } else if (isOperation && !directOnly && Failed(ListOperations(operand, operations, false, met))) {
      allListed = false;
    }
  }
  return allListed ? S_OK : E_FAIL;
}

}  // namespace

HRESULT TrevalonServices::GetOperandName(ZORBaseUnknown* element, ZORUnicodeString& operand,
                                         ZORBaseUnknown** cfe) {
  operand = "";
  if (!element) return ArgumentError();
  if (HoldsOperands(element)) return E_UNEXPECTED;
  if (ZORIBasicTool_var(element)) return OperandOfTool(element, operand, cfe);
  if (ZORIContribution_var(element)) {
    const ZORISpecObject_var father = FatherOf(element);
    return father ? GetOperandName(father, operand, cfe) : E_FAIL;
  }
  if (ZORIElementaryFunctionalSpecification_var(element)) return OperandOfEFS(element, operand, cfe);
  if (const ZORIFunctionalSubResult_var result(element); result) {
    return result->GetSubResultOperandName(operand);
  }
  ZORBoolean isFRTC = FALSE;
  ZORIFunctionalSpecificationDescription_var description;
  if (Failed(TrevalonFRTCServices::IsAFRTC(element, isFRTC, &description.Receive()))) return E_FAIL;
  if (isFRTC) return description ? OperandOfFRTC(element, description, operand, cfe) : E_FAIL;

  if (const ZORIBasicTool_var tool = AncestorOf<ZORIBasicTool>(element); tool) {
    return GetOperandName(tool, operand, cfe);
  }
  return AncestorOf<ZORIFmFuncSpecWithInternal>(element) ? E_UNEXPECTED : E_FAIL;
}

HRESULT TrevalonServices::GetListOfFatherOperandName(ZORBaseUnknown* element,
                                                     ZORListValZORUnicodeString& operands,
                                                     ZORListValZORBaseUnknown_var* fathers,
                                                     ZORListValZORBaseUnknown_var* operations) {
  if (!element) return ArgumentError();
  const auto append = [&](const OperandAbove& above, const ZORISpecObject_var& operation) {
    operands.Append(above.name);
    if (fathers) fathers->Append(above.father);
    if (fathers && operations) operations->Append(operation);
  };
  ZORUnicodeString operand;
  ZORBaseUnknown_var cfe;
  // Each boolean operation that uses the element's operand takes this operand into another operand, or into
  // the combining shape.
  if (Succeeded(GetOperandName(element, operand, &cfe.Receive()))) {
    const ZORISpecObject_var tool(ZORIMechanicalTool_var{cfe});
    PointingLinks links;
    if (!tool) return E_FAIL;
    links.Read(*tool);
    const int oldSize = operands.Size();
    for (const PointingLink& link : links) {
      const ZORISpecObject_var operation(link.access);
      if (ZORICFS_var(operation) || !IsOperationWithOperand(operation)) continue;
      if (const OperandAbove above(operation); above.father) append(above, operation);
    }
    return operands.Size() > oldSize ? S_OK : E_FAIL;
  }

  // An element without operand may be a boolean operation itself.
  ZORBoolean isInCFS = FALSE;
  const ZORISpecObject_var operation(element);
  if (Failed(TrevalonCFSServices::IsInCFS(element, isInCFS, nullptr)) || !isInCFS ||
      !IsOperationWithOperand(operation)) {
    return E_FAIL;
  }
  const OperandAbove above(operation);
  if (!above.father) return E_FAIL;
  // For an operation right under the combining shape, `operations` gets this operation. For one inside an
  // element of the combining shape, `operations` gets the operation that uses this element.
  ZORISpecObject_var usingOperation = operation;
  if (!above.IsCFS() && fathers && operations) {
    ZORBoolean isUsed = FALSE;
    TrevalonBasicServices::IsAToolUsedByBooleanOperation(
        above.father, ZORFmToolUsedByBooleanType_FatherOrInsideCFS, isUsed, &usingOperation.Receive());
    if (!usingOperation) return E_FAIL;
  }
  append(above, usingOperation);
  return S_OK;
}

HRESULT TrevalonServices::GetImplicitLinkedBuckets(ZORBaseUnknown* specification,
                                                   ZORListValZORBaseUnknown_var& cfes, ZORICFS* cfs) {
  if (!specification) return ArgumentError();
  const ZORIFunctionalSpecificationDescription_var description(specification);
  if (!description) return E_FAIL;
  ZORListValZORUnicodeString operands;
  const HRESULT told = description->GetAllOperandsToConnect(operands, ZORFmManageContribution_All);
  if (told == E_NOTIMPL) {
    ZORTrace(ZORTraceKind::Warning, " ComputeCandidateOperandsToConnect not implemented ");
    return S_OK;
  }
  if (Failed(told)) return E_FAIL;
  if (!operands.Size()) return S_OK;
  const ZORICFS_var shape = cfs ? ZORICFS_var(cfs) : CombiningShapeOf(specification);
  if (!shape) return E_FAIL;
  bool allFound = true;
  for (const ZORUnicodeString& operand : operands) {
    ZORISpecObject_var cfe;
    if (Failed(TrevalonCFEServices::GetCFEByName(shape, operand, &cfe.Receive()))) allFound = false;
    if (cfe) cfes.Append(cfe);
  }
  return allFound ? S_OK : E_FAIL;
}

HRESULT TrevalonServices::GetBooleanOperationList(ZORBaseUnknown* element,
                                                  ZORListValZORISpecObject_var& operations,
                                                  ZORBoolean directOnly) {
  if (!element) return ArgumentError();
  FeatureSet met;
  return ListOperations(element, operations, directOnly != FALSE, met);
}
