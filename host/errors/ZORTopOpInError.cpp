/*
 * Gathers the diagnoses of a failed operator and joins their texts, one below the other, as a
 * message for an error that has none. AddDiagnosis is the only way in, so each entry can be cast
 * back to ZORVGXDiagnosis.
 */
#include "ZORTopOpInError.h"

#include "ZORVGXDiagnosis.h"

ZORUnicodeString ZORTopOpInError::GetNLSMessage() const {
  ZORUnicodeString texts;
  for (const ZORBaseUnknown_var& diagnosis : m_diagnoses) {
    if (!texts.IsEmpty()) texts.Append("\n");
    texts.Append(static_cast<const ZORVGXDiagnosis*>(diagnosis.Get())->GetMessageText());
  }
  const bool hasOwnMessage = *GetMsgId() != '\0';
  return hasOwnMessage || texts.IsEmpty() ? ZORError::GetNLSMessage() : texts;
}

void ZORTopOpInError::AddDiagnosis(ZORVGXDiagnosis* diagnosis) {
  if (diagnosis) m_diagnoses.emplace_back(diagnosis);
}

HRESULT ZORTopOpInError::GetDiagnosisList(ZORListPtrZORVGXDiagnosis& diagnoses, int withReferences) {
  diagnoses.RemoveAll();
  for (const ZORBaseUnknown_var& diagnosis : m_diagnoses) {
    // Without this, the pointers are good only while something else holds the diagnoses.
    if (withReferences) diagnosis->AddRef();
    diagnoses.Append(static_cast<ZORVGXDiagnosis*>(diagnosis.Get()));
  }
  return diagnoses.Size() ? S_OK : S_FALSE;
}
