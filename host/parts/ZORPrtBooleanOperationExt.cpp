// The host's own boolean operations. Such an operation combines the solid so far with another body, which
// lies under the operation in the tree.
#include "ZORBody.h"
#include "ZORExtension.h"
#include "ZORFeature.h"
#include "ZORFeatureExtension.h"
#include "ZORIBooleanOperation.h"
#include "ZORIDescendants.h"
#include "ZORIMechanicalTool.h"
#include "ZORIPrtBooleanOperation.h"
#include "ZORIShapeInOutAccess.h"
#include "ZORISpecObject.h"
#include "ZORMfBRepServices.h"
#include "ZORMfGNServices.h"

namespace {

ZORBody_var BodyOf(const ZORISpecObject_var& result) {
  return result ? ZORMfGNServices::GetBody(ZORMfGNServices::GetScope(result, nullptr, 0)) : ZORBody_var();
}

}  // namespace

class ZORPrtBooleanOperationExt : public ZORExtension<ZORPrtBooleanOperationExt, ZORFeatureExtension,
                                                      ZORIPrtBooleanOperation, ZORIBooleanOperation> {
 public:
  static constexpr ZORClassInfo Info{
      4, ZORBaseUnknown::MetaObject, {"Add", "Remove", "Intersection", "Assemble"}};

  ZORISpecObject_var GetOperand() override {
    const ZORIDescendants_var children(Feature());
    ZORListValZORISpecObject_var tools;
    if (children) children->GetDirectChildren(ZORIMechanicalTool::ClassName(), tools);
    return tools[1];
  }
  ZORBody_var GetBodyFirstOperand() override { return BodyOf(GetFirstOperand()); }
  ZORBody_var GetBodySecondOperand() override {
    const ZORIMechanicalTool_var tool(GetOperand());
    ZORISpecObject_var last;
    if (tool) tool->GetCurrentFeature(last.Receive());
    return last ? BodyOf(ZORMfBRepServices::GetResultOut(last)) : ZORBody_var();
  }
  ZORISpecObject_var GetFirstOperand() override {
    const ZORIShapeInOutAccess_var access(Feature());
    ZORISpecObject_var result;
    if (access) access->GetResultIn(result.Receive());
    return result;
  }
  ZORISpecObject_var GetSecondOperand() override { return GetOperand(); }
  int IsActive() override { return 1; }

  void GetImpactedFeatures(ZORBaseUnknown*, ZORBaseUnknown*, ZORListValZORISpecObject_var& list) override {
    list.RemoveAll();
  }
  HRESULT GetOperands(ZORListValZORISpecObject_var& list) override {
    for (const ZORISpecObject_var& operand : {GetFirstOperand(), GetSecondOperand()}) {
      if (!operand) continue;
      const ZORISpecObject_var master = ZORMfBRepServices::GetMasterFeature(operand, ZORMfMasterType_Owner);
      list.Append(master ? master : operand);
    }
    return E_FAIL;
  }
};

ZOR_REGISTER_BOA(ZORIPrtBooleanOperation, ZORPrtBooleanOperationExt)
ZOR_REGISTER_BOA(ZORIBooleanOperation, ZORPrtBooleanOperationExt)
