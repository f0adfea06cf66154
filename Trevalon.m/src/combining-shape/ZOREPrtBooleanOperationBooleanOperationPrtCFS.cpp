// Tells the operands of a solid boolean operation in a combining shape, and the operands' bodies.
#include "TrevalonBasicServices.h"
#include "TrevalonBooleanOperationCFSInternalServices.h"
#include "ZORBody.h"
#include "ZORExtension.h"
#include "ZORIPrtBooleanOperation.h"
#include "ZORISpecObject.h"

using Operations = TrevalonBooleanOperationCFSInternalServices;

class ZOREPrtBooleanOperationBooleanOperationPrtCFS
    : public ZORExtension<ZOREPrtBooleanOperationBooleanOperationPrtCFS, ZORIPrtBooleanOperation> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIPrtBooleanOperation::MetaObject, {"BooleanOperationPrtCFS"}};

  ZORISpecObject_var GetOperand() override { return OperandFrom(&Operations::GetSecondOperandBO); }
  ZORISpecObject_var GetFirstOperand() override { return OperandFrom(&Operations::GetFirstOperand); }
  ZORISpecObject_var GetSecondOperand() override { return OperandFrom(&Operations::GetSecondOperand); }

  ZORBody_var GetBodyFirstOperand() override {
    ZORBody_var body;
    Operations::GetBodyFirstOperand(this, body);
    return body;
  }
  ZORBody_var GetBodySecondOperand() override {
    ZORBody_var body;
    Operations::GetBodySecondOperand(this, body);
    return body;
  }

  void GetImpactedFeatures(ZORBaseUnknown*, ZORBaseUnknown*, ZORListValZORISpecObject_var& list) override {
    list.RemoveAll();
  }
  HRESULT GetOperands(ZORListValZORISpecObject_var& list) override {
    for (const ZORISpecObject_var& operand : {GetFirstOperand(), GetSecondOperand()}) {
      if (!operand) continue;
      const ZORISpecObject_var master =
          TrevalonBasicServices::GetMasterFeature(operand, ZORMfMasterType_Owner);
      list.Append(master ? master : operand);
    }
    // The interface wants this answer also when the operands are listed.
    return E_FAIL;
  }

 private:
  ZORISpecObject_var OperandFrom(HRESULT (*get)(ZORBaseUnknown*, ZORISpecObject**)) {
    ZORISpecObject_var operand;
    get(this, &operand.Receive());
    return operand;
  }
};
ZOR_REGISTER_BOA(ZORIPrtBooleanOperation, ZOREPrtBooleanOperationBooleanOperationPrtCFS)
