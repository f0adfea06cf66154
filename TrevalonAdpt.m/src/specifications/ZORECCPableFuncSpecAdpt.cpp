#include "ZORECCPableFuncSpecAdpt.h"

#include "TrevalonCCPServices.h"
#include "TrevalonErrorObjServices.h"

namespace {

using Refusal = ZORUnicodeString (*)(const char* file, int line, ZORBaseUnknown* feature,
                                     const ZORUnicodeString& debugText);

HRESULT Answer(ZORECCPableFuncSpecAdpt& specification, const ZORListValZORBaseUnknown_var& selection,
               Refusal refusal, int& answer, ZORUnicodeString& message) {
  ZORBoolean allowed = FALSE;
  const HRESULT asked = specification.CanBeCopiedOrDeleted(selection, FMCCP_Format_AsSpec, allowed, nullptr);
  answer = allowed ? 1 : 0;
  message = allowed ? ZORUnicodeString() : refusal(__FILE__, __LINE__, &specification, "");
  return asked;
}

}  // namespace

HRESULT ZORECCPableFuncSpecAdpt::CanBeCopied(const ZORListValZORBaseUnknown_var& selection, int& answer,
                                             ZORUnicodeString& message) {
  return Answer(*this, selection, &TrevalonErrorObjServices::NewMsg_0048_CanBeCopied, answer, message);
}

HRESULT ZORECCPableFuncSpecAdpt::CanBeDeleted(const ZORListValZORBaseUnknown_var& selection, int& answer,
                                              ZORUnicodeString& message) {
  return Answer(*this, selection, &TrevalonErrorObjServices::NewMsg_0049_CanBeDeleted, answer, message);
}

HRESULT ZORECCPableFuncSpecAdpt::CanBeCopiedOrDeleted(const ZORListValZORBaseUnknown_var& selection,
                                                      FMCCP_Format format, ZORBoolean& allowed,
                                                      ZORListValZORBaseUnknown_var* pointing) {
  return TrevalonCCPServices::CanBeCopiedOrDeleted(this, selection, format, allowed, pointing);
}
