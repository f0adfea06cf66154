/*
 * Tells whether a specification may be copied or deleted. Both questions go to TrevalonCCPServices
 * with the as-specification format, and AnswerOrRefuse turns the resulting boolean into a number
 * and a message.
 */
#include "ZORECCPableFuncSpecAdpt.h"

#include "TrevalonCCPServices.h"
#include "TrevalonErrorObjServices.h"

namespace {

using Refusal = ZORUnicodeString (*)(const char* file, int line, ZORBaseUnknown* feature,
                                     const ZORUnicodeString& debugText);

// `refusal` is a function pointer, so the message is built only when the answer is no. A yes gives
// 1 and empties `message`, which removes any text the caller left in it.
void AnswerOrRefuse(ZORBaseUnknown* specification, ZORBoolean allowed, Refusal refusal, int& answer,
                    ZORUnicodeString& message) {
  answer = allowed ? 1 : 0;
  message = allowed ? ZORUnicodeString() : refusal(__FILE__, __LINE__, specification, "");
}

}  // namespace

HRESULT ZORECCPableFuncSpecAdpt::CanBeCopied(const ZORListValZORBaseUnknown_var& selection, int& answer,
                                             ZORUnicodeString& message) {
  // Starts as FALSE, so if the service fails without setting it, the answer is 0 with a refusal
  // message. The failure code itself still reaches the caller through `asked`.
  ZORBoolean allowed = FALSE;
  const HRESULT asked = CanBeCopiedOrDeleted(selection, FMCCP_Format_AsSpec, allowed, nullptr);
  AnswerOrRefuse(this, allowed, &TrevalonErrorObjServices::NewMsg_0048_CanBeCopied, answer, message);
  return asked;
}

HRESULT ZORECCPableFuncSpecAdpt::CanBeDeleted(const ZORListValZORBaseUnknown_var& selection, int& answer,
                                              ZORUnicodeString& message) {
  ZORBoolean allowed = FALSE;
  const HRESULT asked = TrevalonCCPServices::CanBeDeleted(this, selection, FMCCP_Format_AsSpec, allowed);
  AnswerOrRefuse(this, allowed, &TrevalonErrorObjServices::NewMsg_0049_CanBeDeleted, answer, message);
  return asked;
}

HRESULT ZORECCPableFuncSpecAdpt::CanBeCopiedOrDeleted(const ZORListValZORBaseUnknown_var& selection,
                                                      FMCCP_Format format, ZORBoolean& allowed,
                                                      ZORListValZORBaseUnknown_var* pointing) {
  return TrevalonCCPServices::CanBeCopiedOrDeleted(this, selection, format, allowed, pointing);
}
