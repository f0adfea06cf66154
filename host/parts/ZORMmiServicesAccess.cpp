#include "ZORMmiServicesAccess.h"

#include "ZORIMmiInsertionOperation.h"

namespace {

// Each change of the tree is told at once here: there is nothing to hold back.
class InsertionOperation : public ZORIMmiInsertionOperation {
 public:
  HRESULT Start() override { return S_OK; }
  HRESULT End() override { return S_OK; }
};

}  // namespace

HRESULT ZORMmiServicesAccess::CreateMmiInsertionOperation(ZORIMmiInsertionOperation*& operation) {
  operation = new InsertionOperation;
  return S_OK;
}
