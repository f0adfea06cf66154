// Walks along the tree of combining-shape elements. If an operation combined a feature that contains this
// operation, a walk would never end. So a walk goes no further when it comes back to a feature on its way.
#include "ArgumentError.h"
#include "FeatureSet.h"
#include "Features.h"
#include "ForEach.h"
#include "TrevalonBasicServices.h"
#include "TrevalonCFEServices.h"
#include "TrevalonContributionServices.h"
#include "TrevalonGeometryServices.h"
#include "TrevalonServices.h"
#include "ZOREFunctionalDebugServicesAdpt.h"
#include "ZORFmSearch.h"
#include "ZORIBasicTool.h"
#include "ZORICFS.h"
#include "ZORIFunctionalBody.h"
#include "ZORIFunctionalSet.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORTrace.h"

namespace {

// Lists the element and all operands below it. `above` has the features that the walk has met on its way down
// to the element.
HRESULT ListSubtree(ZORBaseUnknown* element, Features& cfes, FeatureSet above) {
  const ZORISpecObject_var feature(element);
  if (!feature || !above.Add(feature)) return E_FAIL;
  cfes.Append(feature);
  ZORListValZORISpecObject_var operands;
  if (Failed(TrevalonCFEServices::GetDirectBuckets(element, operands))) return E_FAIL;
  return ForEach(operands, [&](ZORISpecObject& operand) { return ListSubtree(&operand, cfes, above); });
}

// --- Up to the combining shape ---

// What an element goes into: other elements, or the combining shape. If asked for, `operations` has a
// boolean operation for each of them.
struct Fathers {
  Features features;
  Features operations;

  HRESULT Find(ZORBaseUnknown* element, bool withOperations) {
    ZORListValZORUnicodeString operands;
    // An element may go into several other elements. Anything else lies in a single element.
    if (ZORIBasicTool_var(element)) {
      return TrevalonServices::GetListOfFatherOperandName(element, operands, &features,
                                                          withOperations ? &operations : nullptr);
    }
    ZORUnicodeString operand;
    ZORBaseUnknown_var cfe;
    if (Failed(TrevalonServices::GetOperandName(element, operand, &cfe.Receive())) || !cfe) return E_FAIL;
    features.Append(cfe);
    if (!withOperations) return S_OK;
    ZORBoolean isUsed = FALSE;
    ZORISpecObject_var operation;
    TrevalonBasicServices::IsAToolUsedByBooleanOperation(cfe, ZORFmToolUsedByBooleanType_FatherOrInsideCFS,
                                                         isUsed, &operation.Receive());
    if (!isUsed) return E_FAIL;
    operations.Append(operation);
    return S_OK;
  }
};

// Appends the elements on the way from the given one up to the combining shape, which comes last. Where an
// element goes into several others, each further way up begins with a copy of the list as it was at this
// element. Fails when no boolean operation uses an element on the way. `operations` gets no boolean
// operations.
HRESULT ListWaysUp(ZORBaseUnknown* element, Features& cfes, Features* operations, FeatureSet below) {
  if (ZORIFunctionalSpecification_var(element) || ZORIFunctionalBody_var(element) ||
      ZORIFunctionalSet_var(element)) {
    return E_UNEXPECTED;
  }
  if (!below.Add(element)) return E_FAIL;
  const bool isCFS = ZORICFS_var(element);
  if (isCFS || ZORIBasicTool_var(element)) cfes.Append(element);
  if (isCFS) return S_OK;

  Fathers fathers;
  if (Failed(fathers.Find(element, operations))) return E_FAIL;
  if (operations && fathers.operations.Size() != fathers.features.Size()) return E_FAIL;
  const Features cfesBefore = cfes;
  const Features operationsBefore = operations ? *operations : Features();
  bool all = true;
  for (int position = 1; position <= fathers.features.Size(); ++position) {
    const ZORBaseUnknown_var& father = fathers.features[position];
    if (!father || (operations && !fathers.operations[position])) {
      all = false;
      continue;
    }
    if (position > 1) {
      cfes.Append(cfesBefore);
      if (operations) operations->Append(operationsBefore);
    }
    if (Failed(ListWaysUp(father, cfes, operations, below))) all = false;
  }
  return all ? S_OK : E_FAIL;
}

// --- All elements above, with their operands and levels ---

class FathersWalk {
 public:
  FathersWalk(Features& fathers, ZORListValZORUnicodeString& operands, ZORRawCollint* levels)
      : m_fathers(fathers), m_operands(operands), m_levels(levels) {}

  // Appends each element that the given one goes into, followed by those above it. The level is 1 on the
  // first way up to the combining shape, 2 for what the second way adds, and so on.
  HRESULT AppendAllAbove(ZORBaseUnknown* element, FeatureSet below) {
    if (ZORICFS_var(element)) return S_FALSE;
    ZORUnicodeString operand;
    ZORBaseUnknown_var cfe;
    if (Failed(TrevalonServices::GetOperandName(element, operand, &cfe.Receive())) || !cfe ||
        !below.Add(cfe)) {
      return E_FAIL;
    }
    ZORListValZORUnicodeString operands;
    Features fathers;
    if (Failed(TrevalonServices::GetListOfFatherOperandName(cfe, operands, &fathers))) return S_FALSE;
    if (operands.Size() != fathers.Size()) return E_FAIL;
    bool all = true;
    for (int position = 1; position <= fathers.Size(); ++position) {
      const ZORBaseUnknown_var& father = fathers[position];
      if (ZORICFS_var(father)) {
        ++m_level;
        continue;
      }
      // Each operand has one element. So father and operand must stand at the same place in their lists, or
      // both be new.
      const int listedAt = m_fathers.Locate(father);
      if (!father || operands[position].IsEmpty() || listedAt != m_operands.Locate(operands[position])) {
        all = false;
        continue;
      }
      if (listedAt && !m_levels) continue;  // another way to the same father only matters for the levels
      if (m_levels && fathers.Size() > 1) RaiseLevel(cfe, operand);
      Append(father, operands[position]);
      if (Failed(AppendAllAbove(father, below))) all = false;
    }
    if (!all) return E_FAIL;
    return m_fathers.Size() ? S_OK : S_FALSE;
  }

 private:
  // Lists the element again, with the present level, if its first entry in the list has a lower one.
  void RaiseLevel(const ZORBaseUnknown_var& cfe, const ZORUnicodeString& operand) {
    const int listedAt = m_fathers.Locate(cfe);
    if (listedAt && m_level > (*m_levels)[listedAt]) Append(cfe, operand);
  }

  void Append(const ZORBaseUnknown_var& father, const ZORUnicodeString& operand) {
    m_fathers.Append(father);
    m_operands.Append(operand);
    if (m_levels) m_levels->Append(m_level);
  }

  Features& m_fathers;
  ZORListValZORUnicodeString& m_operands;
  ZORRawCollint* m_levels;
  int m_level = 1;  // 1, and one more for each way that has reached the combining shape
};

}  // namespace

// Buckets are operands: this appends the second operand of each boolean operation right under the element.
HRESULT TrevalonCFEServices::GetDirectBuckets(ZORBaseUnknown* element, ZORListValZORISpecObject_var& cfes) {
  if (!element) return ArgumentError();
  ZORListValZORISpecObject_var operations;
  const HRESULT listed = TrevalonServices::GetBooleanOperationList(element, operations, TRUE);
  for (const ZORISpecObject_var& operation : operations) {
    ZORBoolean isOperation = FALSE;
    ZORISpecObject_var operand;
    TrevalonBasicServices::IsABooleanOperation(operation, isOperation, &operand.Receive());
    if (operand) cfes.Append(operand);
  }
  return listed;
}

HRESULT TrevalonCFEServices::GetLeafCFEList(ZORBaseUnknown* element, ZORListValZORBaseUnknown_var& cfes) {
  return ListSubtree(element, cfes, FeatureSet());
}

HRESULT TrevalonCFEServices::GetRootCFEList(ZORBaseUnknown* element, ZORListValZORBaseUnknown_var& cfes,
                                            ZORListValZORBaseUnknown_var* operations) {
  return element ? ListWaysUp(element, cfes, operations, FeatureSet()) : E_INVALIDARG;
}

HRESULT TrevalonCFEServices::GetListOfAllFathersCFE(ZORBaseUnknown* element,
                                                    ZORListValZORBaseUnknown_var& fathers,
                                                    ZORListValZORUnicodeString& operands,
                                                    ZORRawCollint* levels) {
  if (!element) return ArgumentError();
  return FathersWalk(fathers, operands, levels).AppendAllAbove(element, FeatureSet());
}

// Traces the contributions of the element and their results. It checks nothing.
void TrevalonCFEServices::CheckCFEForDebug(ZORBaseUnknown* cfe) {
  ZORListValZORISpecObject_var contributions;
  if (Failed(
          TrevalonContributionServices::GetContributionList(cfe, contributions, nullptr, ZORFmSearch_Std))) {
    return;
  }
  const auto describe = [](ZORBaseUnknown* feature) {
    ZORUnicodeString text = ZOREFunctionalDebugServicesAdpt::DumpOBJ(feature, 0) + " ";
    TrevalonGeometryServices::StrDumpBodyInfos(feature, text);
    return text;
  };
  for (int position = 1; position <= contributions.Size(); ++position) {
    const ZORISpecObject_var result = TrevalonBasicServices::GetResultOut(contributions[position], TRUE);
    if (!result) continue;
    ZORTrace(ZORTraceKind::Information, " ---CFE--- ShapeContribution " +
                                            ZORUnicodeString(std::to_string(position)) + " " +
                                            describe(contributions[position]) + " " + describe(result));
  }
}
