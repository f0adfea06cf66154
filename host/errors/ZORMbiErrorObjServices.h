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

  // For a build that reports no error and yet gives no body.
  static ZORError* NewError_0005_ComputingErrorInCreateBody_NullBody(const char* file, int line,
                                                                     ZORBaseUnknown* feature,
                                                                     const ZORUnicodeString& text);
  static ZORError* NewError_0006_ComputingErrorInCreateBody_EmptyBodyShape(const char* file, int line,
                                                                           ZORBaseUnknown* feature,
                                                                           const ZORUnicodeString& text);
  static ZORError* NewError_0007_ComputingErrorInCreateBody_EmptyBodyResult(const char* file, int line,
                                                                            ZORBaseUnknown* feature,
                                                                            const ZORUnicodeString& text);
  // For a build during which its configuration or journal was changed.
  static ZORError* NewError_0008_ComputingErrorInCreateBody_TopDataModified(const char* file, int line,
                                                                            ZORBaseUnknown* feature,
                                                                            const ZORUnicodeString& text);
  static ZORError* NewError_0009_ComputingErrorInCreateBody_InputBodiesAreModified(
      const char* file, int line, ZORBaseUnknown* feature, const ZORUnicodeString& text);
  static ZORError* NewError_0010_ComputingErrorInCreateBody_EmptyBody(const char* file, int line,
                                                                      ZORBaseUnknown* feature,
                                                                      const ZORUnicodeString& text);
  // The destination can't take in the tool.
  static ZORError* NewError_0101_InvalidDestination(const char* file, int line, ZORBaseUnknown* feature,
                                                    const ZORUnicodeString& text);
  // For a new tool that has got no father.
  static ZORError* NewError_0102_NotAggregated(const char* file, int line, ZORBaseUnknown* feature,
                                               const ZORUnicodeString& text);
  // Makes a ZORMbiInternalError with this text.
  static ZORError* NewError_Internal(const char* file, int line, const ZORUnicodeString& text);
};
