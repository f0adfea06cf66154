// Makes the errors of the build infrastructure. They belong to the caller, who hands them to
// ZORMbiErrorServices::ReturnError. The message of a numbered error names the feature, which may be null. The
// text of a numbered error is only for the debug output.
#pragma once

#include "ZORUnicodeString.h"

class ZORBaseUnknown;
class ZORError;

class ZORMbiErrorObjServices {
 public:
  ZORMbiErrorObjServices() = delete;

  // For a build that answers S_OK and yet gives no body.
  static ZORError* NewError_0005_ComputingErrorInCreateBody_NullBody(const char* file, int line,
                                                                     ZORBaseUnknown* feature,
                                                                     const ZORUnicodeString& text);
  static ZORError* NewError_0006_ComputingErrorInCreateBody_EmptyBodyShape(const char* file, int line,
                                                                           ZORBaseUnknown* feature,
                                                                           const ZORUnicodeString& text);
  static ZORError* NewError_0007_ComputingErrorInCreateBody_EmptyBodyResult(const char* file, int line,
                                                                            ZORBaseUnknown* feature,
                                                                            const ZORUnicodeString& text);
  // For a build that ends with another algorithm configuration than it began with.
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
  // Makes a ZORMbiInternalError with this text, which designers see, too.
  static ZORError* NewError_Internal(const char* file, int line, const ZORUnicodeString& text);
};
