// Failed topological operator: raised by the modeler, or made by a build that fails.
#pragma once

#include <vector>

#include "ZORInputError.h"
#include "ZORListPtr.h"

class ZORVGXDiagnosis;
using ZORListPtrZORVGXDiagnosis = ZORListPtr<ZORVGXDiagnosis>;

class ZORTopOpInError : public ZORErrorClass<ZORTopOpInError, ZORInputError> {
 public:
  using ZORErrorClass::ZORErrorClass;

  // Without a message of its own, what the diagnoses tell.
  ZORUnicodeString GetNLSMessage() const override;

  // The diagnoses with their faulty bodies, maybe none. With references the caller releases each.
  HRESULT GetDiagnosisList(ZORListPtrZORVGXDiagnosis& diagnoses, int withReferences);
  // Keeps a reference of its own.
  void AddDiagnosis(ZORVGXDiagnosis* diagnosis);
  // Gives up what the operator left: diagnoses and their bodies.
  void CleanData() { m_diagnoses.clear(); }

 private:
  std::vector<ZORBaseUnknown_var> m_diagnoses;
};
