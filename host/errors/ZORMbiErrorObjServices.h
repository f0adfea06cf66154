// Makes the numbered errors of the build infrastructure. They belong to the caller, who hands them to
// ZORMbiErrorServices::ReturnError. The feature may be null. The text is for the debug output, not for the
// designer.
#pragma once

#include "ZORUnicodeString.h"

class ZORBaseUnknown;
class ZORError;

class ZORMbiErrorObjServices {
 public:
  ZORMbiErrorObjServices() = delete;

  // The body was created without error, and yet there is none.
  static ZORError* NewError_0005_ComputingErrorInCreateBody_NullBody(const char* file, int line,
                                                                     ZORBaseUnknown* feature,
                                                                     const ZORUnicodeString& text);
  static ZORError* NewError_0006_ComputingErrorInCreateBody_EmptyBodyShape(const char* file, int line,
                                                                           ZORBaseUnknown* feature,
                                                                           const ZORUnicodeString& text);
  static ZORError* NewError_0007_ComputingErrorInCreateBody_EmptyBodyResult(const char* file, int line,
                                                                            ZORBaseUnknown* feature,
                                                                            const ZORUnicodeString& text);
  // Configuration or journal changed during the build.
  static ZORError* NewError_0008_ComputingErrorInCreateBody_TopDataModified(const char* file, int line,
                                                                            ZORBaseUnknown* feature,
                                                                            const ZORUnicodeString& text);
  static ZORError* NewError_0009_ComputingErrorInCreateBody_InputBodiesAreModified(
      const char* file, int line, ZORBaseUnknown* feature, const ZORUnicodeString& text);
  static ZORError* NewError_0010_ComputingErrorInCreateBody_EmptyBody(const char* file, int line,
                                                                      ZORBaseUnknown* feature,
                                                                      const ZORUnicodeString& text);
  // A tool can't be received there.
  static ZORError* NewError_0101_InvalidDestination(const char* file, int line, ZORBaseUnknown* feature,
                                                    const ZORUnicodeString& text);
  // A created tool has no father.
  static ZORError* NewError_0102_NotAggregated(const char* file, int line, ZORBaseUnknown* feature,
                                               const ZORUnicodeString& text);
  // ZORMbiInternalError with that text.
  static ZORError* NewError_Internal(const char* file, int line, const ZORUnicodeString& text);
};
