// Tells the host that an insertion into the tree begins and, on every way out, that it has ended.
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
