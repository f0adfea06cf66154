/*
 * Carries diagnoses, each held once, and an input body along with an error. It can't be cloned:
 * Clone answers E_FAIL.
 */
#include "ZORFMTopOpInError.h"

#include <algorithm>

#include "ZORBody.h"
#include "ZORVGXDiagnosis.h"

HRESULT ZORFMTopOpInError::SetDiagnosisList(const ZORListPtrZORVGXDiagnosis& diagnoses, ZORBoolean add) {
  const auto isHeld = [&](const ZORVGXDiagnosis* diagnosis) {
    return std::ranges::any_of(m_diagnoses, [&](const auto& held) { return held.Get() == diagnosis; });
  };
  if (!add) {  // releases the held diagnoses that aren't in the new list
    std::erase_if(m_diagnoses, [&](const ZORBaseUnknown_var& held) {
      return diagnoses.Locate(static_cast<const ZORVGXDiagnosis*>(held.Get())) == 0;
    });
  }
  // isHeld sees what this loop has added, so a pointer that occurs twice in the list is adopted
  // once.
  for (ZORVGXDiagnosis* const diagnosis : diagnoses) {
    if (diagnosis && !isHeld(diagnosis)) m_diagnoses.push_back(ZORBaseUnknown_var::Adopt(diagnosis));
  }
  return S_OK;
}

HRESULT ZORFMTopOpInError::GetDiagnosisList(ZORListPtrZORVGXDiagnosis& diagnoses, ZORBoolean keep) {
  diagnoses.RemoveAll();
  for (ZORBaseUnknown_var& held : m_diagnoses) {
    // Without `keep`, Detach passes the references to the caller, and the emptied entries are then
    // dropped.
    diagnoses.Append(static_cast<ZORVGXDiagnosis*>(keep ? held.Get() : held.Detach()));
  }
  if (!keep) m_diagnoses.clear();
  return S_OK;
}

HRESULT ZORFMTopOpInError::SetInputBodyOnError(const ZORBody_var& body) {
  m_inputBody = ZORBaseUnknown_WR(body.Get());
  return S_OK;
}

HRESULT ZORFMTopOpInError::GetInputBodyOnError(ZORBody_var& body) const {
  // Gives null, still with S_OK, when no body is held.
  body = dynamic_cast<ZORBody*>(m_inputBody.Get());
  return S_OK;
}

HRESULT ZORFMTopOpInError::Clone(ZORFMTopOpInError** copy) {
  if (copy) *copy = nullptr;
  return E_FAIL;
}
