// The host's bracket around an insertion into the tree, closed on every way out.
#pragma once

#include "ZORIMmiInsertionOperation.h"
#include "ZORMmiServicesAccess.h"

class InsertionOperation {
 public:
  InsertionOperation() = default;
  ~InsertionOperation() {
    if (m_operation) m_operation->End();
  }
  InsertionOperation(const InsertionOperation&) = delete;
  InsertionOperation& operator=(const InsertionOperation&) = delete;

  HRESULT Open() {
    const HRESULT made = ZORMmiServicesAccess::CreateMmiInsertionOperation(m_operation.Receive());
    if (Succeeded(made) && m_operation) m_operation->Start();
    return made;
  }

 private:
  ZORIMmiInsertionOperation_var m_operation;
};
