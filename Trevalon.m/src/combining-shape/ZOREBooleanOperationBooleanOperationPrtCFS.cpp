// Tells which features made the operands of a solid boolean operation in a combining shape.
#include "TrevalonBasicServices.h"
#include "TrevalonBooleanOperationCFSInternalServices.h"
#include "ZORExtension.h"
#include "ZORIBooleanOperation.h"
#include "ZORISpecObject.h"

using Operations = TrevalonBooleanOperationCFSInternalServices;

// Both operand queries share MasterOf, which fetches the operand from the combining shape's
// operation and then goes on to the feature that owns it.
class ZOREBooleanOperationBooleanOperationPrtCFS
    : public ZORExtension<ZOREBooleanOperationBooleanOperationPrtCFS, ZORIBooleanOperation> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIBooleanOperation::MetaObject, {"BooleanOperationPrtCFS"}};

  ZORISpecObject_var GetFirstOperand() override { return MasterOf(&Operations::GetFirstOperand); }
  ZORISpecObject_var GetSecondOperand() override { return MasterOf(&Operations::GetSecondOperand); }
  // Constant: the state of the operation is not read.
  int IsActive() override { return 1; }

 private:
  // `getOperand` picks the side. Its HRESULT is dropped, so a failed call that leaves `operand`
  // null gives a null answer, as a missing operand does.
  ZORISpecObject_var MasterOf(HRESULT (*getOperand)(ZORBaseUnknown*, ZORISpecObject**)) {
    ZORISpecObject_var operand;
    getOperand(this, &operand.Receive());
    return operand ? TrevalonBasicServices::GetMasterFeature(operand, ZORMfMasterType_Owner) : nullptr;
  }
};
ZOR_REGISTER_BOA(ZORIBooleanOperation, ZOREBooleanOperationBooleanOperationPrtCFS)
