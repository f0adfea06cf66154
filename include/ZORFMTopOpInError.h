// An error by which an application can tell that a topological operator has failed. It has the operator's
// diagnoses, and the input body on which the operator failed. A copy of the error has references of its own
// to the same diagnoses.
#pragma once

#include <vector>

#include "ZORBaseUnknown_WR.h"
#include "ZORGeometryLists.h"
#include "ZORMbiInputError.h"

class ZORFMTopOpInError : public ZORErrorClass<ZORFMTopOpInError, ZORMbiInputError> {
 public:
  using ZORErrorClass::ZORErrorClass;

  // Takes over the caller's references to the diagnoses, except to those that the error has already. Without
  // `add`, the error releases its diagnoses that aren't in the list.
  HRESULT SetDiagnosisList(const ZORListPtrZORVGXDiagnosis& diagnoses, ZORBoolean add);
  // With `keep` the error keeps its diagnoses. Without it, the caller takes them over, and the error has none
  // any more.
  HRESULT GetDiagnosisList(ZORListPtrZORVGXDiagnosis& diagnoses, ZORBoolean keep);

  // The error doesn't keep the body alive.
  HRESULT SetInputBodyOnError(const ZORBody_var& body);
  HRESULT GetInputBodyOnError(ZORBody_var& body) const;

  // This form always fails: CloneSelf copies the error.
  HRESULT Clone(ZORFMTopOpInError** copy);
  using ZORMbiInputError::Clone;

 private:
  std::vector<ZORBaseUnknown_var> m_diagnoses;
  ZORBaseUnknown_WR m_inputBody;
};
