// Errors of copy and paste, and of imports that can't follow their sources.
#include "AliasOf.h"
#include "ArgumentError.h"
#include "Says.h"
#include "TrevalonDocumentServices.h"
#include "TrevalonErrorObjServices.h"
#include "TrevalonErrorServices.h"
#include "TrevalonFlags.h"
#include "TrevalonImportInterfaceServices.h"
#include "TrevalonImportServices.h"
#include "ZORIMechanicalFeature.h"
#include "ZORIMechanicalImportInternal.h"
#include "ZORIMfSynchroFailureReportMng.h"
#include "ZORISpecObject.h"
#include "ZORLastError.h"
#include "ZORMbiErrorServices.h"
#include "ZORMbiInputError.h"
#include "ZORMfErrCCP.h"
#include "ZORMfErrSynchroInconsistent.h"
#include "ZORMfErrSynchroMissingReference.h"
#include "ZORMfErrSynchroNonUpdatableReference.h"

namespace {

constexpr const char* WarningId = "ZORFmERR_9998";

ZORUnicodeString InternalText(const ZORUnicodeString& debugText) {
  return TrevalonErrorObjServices::NewMsg_Internal(__FILE__, __LINE__, debugText);
}

ZORError* NewCCPError(const ZORUnicodeString& message) {
  auto* const error = new ZORMfErrCCP;
  error->SetNLSParameters(1, message);
  return error;
}

ZORError* ConvertToCCPError(ZORError& error, const ZORUnicodeString& message, bool isWarning) {
  if (isWarning) {
    return TrevalonErrorServices::CreateCCPWarning(error.GetSourceFileName(), error.GetSourceLineNumber(),
                                                   message, error.GetInformationOnErrorType());
  }
  ZORError* const converted = NewCCPError(message);
  ZORMbiErrorServices::ManageInfoError(&error, converted);
  // This is no warning: so the step must fail with it, even if the original error came with a success.
  if (Succeeded(converted->GetReturnCode())) converted->SetReturnCode(E_FAIL);
  return converted;
}

// Whether the designer is to see the warning. `msgId` belongs to the error from which the warning was made.
// If this error was a warning of copy and paste already, the answer is no, unless a flag lets designers see
// all warnings.
bool IsForDesigner(ZORErrorType type, const char* msgId) {
  if (TrevalonFlags::CCP_WITH_WARNING_PANEL()) return true;
  return type == ZORErrorTypeWarning && std::string_view(msgId) != WarningId;
}

// The name that the tree shows: applications may give names of their own there.
ZORUnicodeString ShownNameOf(const ZORISpecObject_var& visible) {
  return visible ? AliasOf(visible) : ZORUnicodeString();
}

bool IsImport(ZORBaseUnknown* feature) {
  ZORBoolean isImport = FALSE;
  return Succeeded(TrevalonImportServices::IsImport(feature, ZORIMechanicalImportInternal::ClassId(), FALSE,
                                                    isImport)) &&
         isImport;
}

template <class SynchroError>
ZORError* NewSynchroError(ZORBaseUnknown* feature, ZORBaseUnknown* reference) {
  if (!feature) return nullptr;
  auto* const error = new SynchroError;
  ZORUnicodeString source = "Unknown", target = "Unknown";
  if (Succeeded(TrevalonErrorServices::GetInfosForErrSynchro(feature, reference, source, target)))
    error->SetNLSParameters(2, source, target);
  return error;
}

}  // namespace

ZORError* TrevalonErrorServices::CreateCCPError(HRESULT code, ZORBoolean& isWarning) {
  isWarning = FALSE;
  if (Succeeded(code) && code != S_FALSE) return nullptr;
  const auto last = ZORLastError::Take(code);
  return last ? CreateCCPError(code, last.Get(), isWarning)
              : NewCCPError(InternalText(""))->Setup(__FILE__, __LINE__);
}

ZORError* TrevalonErrorServices::CreateCCPError(HRESULT code, ZORError* error, ZORBoolean& isWarning) {
  isWarning = FALSE;
  if (!error || error->IsNull()) return nullptr;
  const ZORErrorType type = error->GetInformationOnErrorType();
  isWarning =
      type == ZORErrorTypeInformation || (type == ZORErrorTypeWarning && Succeeded(code)) ? TRUE : FALSE;
  const ZORUnicodeString message = code == error->GetReturnCode()
                                       ? error->GetNLSMessage()
                                       : InternalText("not the same HRESULT as error in cache");
  return ConvertToCCPError(*error, message, isWarning);
}

ZORError* TrevalonErrorServices::CreateCCPError(ZORError* error, ZORBoolean& isWarning) {
  isWarning = FALSE;
  if (!error || error->IsNull()) return nullptr;
  const ZORErrorType type = error->GetInformationOnErrorType();
  isWarning = type == ZORErrorTypeInformation || type == ZORErrorTypeWarning ? TRUE : FALSE;
  return ConvertToCCPError(*error, error->GetNLSMessage(), isWarning);
}

ZORError* TrevalonErrorServices::CreateCCPWarning(const char* file, int line, const ZORUnicodeString& message,
                                                  ZORErrorType type) {
  ZORError* const warning = CreateFmInputError(WarningId, type, S_FALSE, file, line);
  if (!warning) return nullptr;
  warning->SetNLSParameters(1, message);
  warning->SetSourceFileName(file);
  warning->SetSourceLineNumber(line);
  return warning;
}

void TrevalonErrorServices::ManageCCPError(ZORBaseUnknown* element, HRESULT code, ZORError* error,
                                           ZORError** errorOut) {
  if (Succeeded(code) && code != S_FALSE) return;
  if (const auto last = error ? ZORLastError() : ZORLastError::Of(code)) {
    ManageCCPError(element, code, last.Get(), errorOut);
    return ZORMbiErrorServices::CleanLastError(__FILE__, __LINE__);
  }
  ZORBoolean isWarning = FALSE;
  ZORError* const ccpError = error ? CreateCCPError(code, error, isWarning) : CreateCCPError(code, isWarning);
  if (!ccpError) return;
  if (!isWarning && errorOut) {
    *errorOut = ccpError;
    return;
  }
  // Warnings are only made of a given error, so `error` isn't null here.
  if (isWarning && IsForDesigner(ccpError->GetInformationOnErrorType(), error->GetMsgId()))
    ManageErrorPanel(__FILE__, __LINE__, ccpError);
  ccpError->Flush();
}

void TrevalonErrorServices::ManageCCPError(ZORBaseUnknown* element, HRESULT code, ZORError** errorOut) {
  ManageCCPError(element, code, nullptr, errorOut);
}

ZORError* TrevalonErrorServices::CreateErrSynchroInconsistent(ZORBaseUnknown* feature) {
  return NewSynchroError<ZORMfErrSynchroInconsistent>(feature, nullptr);
}

ZORError* TrevalonErrorServices::CreateErrSynchroNonUpdatableReference(ZORBaseUnknown* feature,
                                                                       ZORBaseUnknown* reference) {
  return NewSynchroError<ZORMfErrSynchroNonUpdatableReference>(feature, reference);
}

ZORError* TrevalonErrorServices::CreateErrSynchroMissingReference(ZORBaseUnknown* feature) {
  if (!feature) return nullptr;
  auto* const error = new ZORMfErrSynchroMissingReference;
  if (const ZORISpecObject_var visible = GetVisibleFeature(feature); visible)
    error->SetNLSParameters(1, ShownNameOf(visible));
  return error;
}

HRESULT TrevalonErrorServices::GetInfosForErrSynchro(ZORBaseUnknown* feature, ZORBaseUnknown* reference,
                                                     ZORUnicodeString& source, ZORUnicodeString& target) {
  target = "";
  if (!feature) return ArgumentError();
  if (!IsImport(feature)) return E_FAIL;
  ZORISpecObject_var from(reference);
  if (!reference) from = TrevalonImportInterfaceServices::GetSelectedFeatureInSourceProduct(feature);
  if (!ZORIMechanicalFeature_var(from)) return E_FAIL;
  const ZORISpecObject_var visible = GetVisibleFeature(feature), visibleSource = GetVisibleFeature(from);
  if (!visible || !visibleSource) return E_FAIL;
  if (ZORUnicodeString part; Succeeded(TrevalonDocumentServices::GetPartName(from, part)))
    source = part + "!";
  source.Append(ShownNameOf(visibleSource));
  target = ShownNameOf(visible);
  return S_OK;
}

void TrevalonErrorServices::SetSynchroFailureReport(ZORBaseUnknown* feature, ZORError* error) {
  if (!feature || !error || !IsImport(feature)) return;
  const ZORIMfSynchroFailureReportMng_var report(TrevalonDocumentServices::GetPart(feature));
  const ZORISpecObject_var visible = GetVisibleFeature(feature);
  if (report && visible) report->AddFailure(visible, error->GetNLSMessage());
}
