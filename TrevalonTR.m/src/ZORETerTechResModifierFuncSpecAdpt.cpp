/*
 * Carries a technological result through what a specification does to it. While the result keeps
 * its naming nodes per operand, these are replaced, operand by operand, by the nodes that they
 * have become and that have the wanted key. Moving its axis is left to TrevalonTRServices, and a
 * clone gets this specification as its feature. The methods share no state of their own: they work
 * on the result passed in and on the interfaces of this object.
 */
#include "ZORETerTechResModifierFuncSpecAdpt.h"

#include "ArgumentError.h"
#include "HostFrame.h"
#include "ResultsOfOperands.h"
#include "TrevalonGNServices.h"
#include "TrevalonTRServices.h"
#include "ZORIMfResultBehaviour.h"
#include "ZORITerTechResToPropagate.h"
#include "ZORITerTechResToPropagateBase.h"
#include "ZORITerTechResToPropagateContributions.h"

HRESULT ZORETerTechResModifierFuncSpecAdpt::ApplyFuncSpecModificationToTRNodes(ZORITerTechResToPropagate* tr,
                                                                               const ZORUnicodeString& key) {
  if (!tr) return ArgumentError();
  const ZORITerTechResToPropagateContributions_var contributions(tr);
  const ZORIFunctionalSpecificationDescription_var description(this);
  ZORListValZORUnicodeString operands;
  if (!contributions || !contributions->IsPerContribution() || !description ||
      Failed(contributions->GetOperandNames(operands))) {
    return E_FAIL;
  }
  const ZORIMfResultBehaviour_var behaviour(this);
  return ForEachResult(*description, operands, [&](const ZORUnicodeString& operand, ZORISpecObject* frtc) {
    ZORListPtrZORBrpObject nodes, carried, kept;
    HRESULT code = contributions->GetNodesOfOperand(operand, nodes);
    // An operand without nodes has nothing to carry. Its entry stays as it is, and this isn't a
    // failure.
    if (Failed(code) || nodes.Size() == 0) return code;
    code = TrevalonGNServices::ApplyFuncSpecModificationOnTRNodes(frtc, nodes, carried,
                                                                  ZORMfNodeReportType_Created);
    // Without `behaviour` nothing tells the keys, so the nodes stay as they were.
    if (Failed(code) || !behaviour) return code;
    // What is kept replaces the operand's former nodes and isn't added to them. If three nodes are
    // carried and two have `key`, those two are stored; if none has it, an empty list is.
    for (ZORBrpObject* node : carried) {
      if (behaviour->GetKey(node) == key) kept.Append(node);
    }
    return contributions->SetNodesOfOperand(operand, kept);
  });
}

HRESULT ZORETerTechResModifierFuncSpecAdpt::ApplyMathTransfo(ZORITerTechResToPropagate* tr,
                                                             const ZORMathTransformation& transformation) {
  return tr ? TrevalonTRServices::TransformTR(transformation, tr) : ArgumentError();
}

HRESULT ZORETerTechResModifierFuncSpecAdpt::CloneTRTP(ZORITerTechResToPropagate* tr,
                                                      ZORITerTechResToPropagate** clone) {
  if (!tr || !clone) return ArgumentError();
  *clone = nullptr;
  // Declared outside the lambda, as the clone must outlive the host frame to be handed out below.
  ZORITerTechResToPropagate_var made;
  const HRESULT code = InHostFrame([&] {
    tr->Clone(made.Receive());
    const ZORITerTechResToPropagateBase_var base(made);
    const ZORISpecObject_var specification(this);
    if (!base || !specification || Failed(base->SetFeature(specification))) return E_FAIL;
    return TrevalonTRServices::AddFRTCScopesToTR(specification, tr);
  });
  // Whatever went wrong, the caller gets E_FAIL and a null `*clone`; `made` then still owns the
  // clone and releases it.
  return Failed(code) ? E_FAIL : HandOut(made, clone);
}
