#include "ZORMmiServicesAccess.h"

#include "ZORIMmiInsertionOperation.h"

namespace {

// Does nothing: this host tells each change of the tree at once, also during an insertion.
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
