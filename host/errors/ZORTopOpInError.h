// Failed topological operator: raised for a fault of the modeler, or made by a build that fails.
#pragma once

#include <vector>

#include "ZORInputError.h"
#include "ZORListPtr.h"

class ZORVGXDiagnosis;
using ZORListPtrZORVGXDiagnosis = ZORListPtr<ZORVGXDiagnosis>;

class ZORTopOpInError : public ZORErrorClass<ZORTopOpInError, ZORInputError> {
 public:
  using ZORErrorClass::ZORErrorClass;

  // The error's own message; when it has none, the texts of its diagnoses.
  ZORUnicodeString GetNLSMessage() const override;

  // Replaces the content of the list by the diagnoses. When `withReferences` isn't 0, the caller has to
  // release each diagnosis. S_FALSE when there is none.
  HRESULT GetDiagnosisList(ZORListPtrZORVGXDiagnosis& diagnoses, int withReferences);
  // The error keeps a reference of its own to the diagnosis.
  void AddDiagnosis(ZORVGXDiagnosis* diagnosis);
  // Drops what the failed operator left: the diagnoses and their bodies.
  void CleanData() { m_diagnoses.clear(); }

 private:
  std::vector<ZORBaseUnknown_var> m_diagnoses;
};
