/*
 * Builds the error objects that build operations report. The numbered functions differ only in the
 * message key that they pass to one local helper, which makes a ZORMbiInputError, stamps it with
 * the caller's place and puts the feature's name into its message. NewError_Internal works without
 * that helper: it sets no message key, and its text becomes the message parameter. Nothing is
 * stored here, so an error has no effect until the caller passes it on.
 */
#include "ZORMbiErrorObjServices.h"

#include "FeatureNames.h"
#include "ZORMbiErrorServices.h"
#include "ZORMbiInputError.h"
#include "ZORMbiInternalError.h"

namespace {

ZORError* NewError(const char* msgId, const char* file, int line, ZORBaseUnknown* feature,
                   const ZORUnicodeString& text) {
  // The class matters later: when ZORMbiErrorServices makes an update error of a ZORMbiInputError,
  // it first lets the feature's ZORIMbiErrorMngt supply one of its own.
  auto* const error = new ZORMbiInputError(msgId, "HostErrors");
  error->Setup(file, line);
  error->SetNLSParameters(1, NameInMessage(feature));
  // The error doesn't keep this text. With error debugging off it is lost here, so whatever a
  // designer has to read must be in the message.
  ZORMbiErrorServices::ShowDebugMsgInfo(text);
  return error;
}

}  // namespace

ZORError* ZORMbiErrorObjServices::NewError_0005_ComputingErrorInCreateBody_NullBody(
    const char* file, int line, ZORBaseUnknown* feature, const ZORUnicodeString& text) {
  return NewError("ZORMbiERR_0005", file, line, feature, text);
}

ZORError* ZORMbiErrorObjServices::NewError_0006_ComputingErrorInCreateBody_EmptyBodyShape(
    const char* file, int line, ZORBaseUnknown* feature, const ZORUnicodeString& text) {
  return NewError("ZORMbiERR_0006", file, line, feature, text);
}

ZORError* ZORMbiErrorObjServices::NewError_0007_ComputingErrorInCreateBody_EmptyBodyResult(
    const char* file, int line, ZORBaseUnknown* feature, const ZORUnicodeString& text) {
  return NewError("ZORMbiERR_0007", file, line, feature, text);
}

ZORError* ZORMbiErrorObjServices::NewError_0008_ComputingErrorInCreateBody_TopDataModified(
    const char* file, int line, ZORBaseUnknown* feature, const ZORUnicodeString& text) {
  return NewError("ZORMbiERR_0008", file, line, feature, text);
}

ZORError* ZORMbiErrorObjServices::NewError_0009_ComputingErrorInCreateBody_InputBodiesAreModified(
    const char* file, int line, ZORBaseUnknown* feature, const ZORUnicodeString& text) {
  return NewError("ZORMbiERR_0009", file, line, feature, text);
}

ZORError* ZORMbiErrorObjServices::NewError_0010_ComputingErrorInCreateBody_EmptyBody(
    const char* file, int line, ZORBaseUnknown* feature, const ZORUnicodeString& text) {
  return NewError("ZORMbiERR_0010", file, line, feature, text);
}

ZORError* ZORMbiErrorObjServices::NewError_0101_InvalidDestination(const char* file, int line,
                                                                   ZORBaseUnknown* feature,
                                                                   const ZORUnicodeString& text) {
  return NewError("ZORMbiERR_0101", file, line, feature, text);
}

ZORError* ZORMbiErrorObjServices::NewError_0102_NotAggregated(const char* file, int line,
                                                              ZORBaseUnknown* feature,
                                                              const ZORUnicodeString& text) {
  return NewError("ZORMbiERR_0102", file, line, feature, text);
}

ZORError* ZORMbiErrorObjServices::NewError_Internal(const char* file, int line,
                                                    const ZORUnicodeString& text) {
  // ZORMbiErrorServices also offers this class to the feature's ZORIMbiErrorMngt, through a
  // separate overload.
  auto* const error = new ZORMbiInternalError;
  error->Setup(file, line);
  error->SetNLSParameters(1, text);
  return error;
}
