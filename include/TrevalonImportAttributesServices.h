// What an import and its results to connect remember, in attributes of theirs.
#pragma once

#include "ZORBaseUnknown.h"
#include "ZORFmImportType.h"

class ZOROmxAny;

class TrevalonImportAttributesServices {
 public:
  // A functional body unless another type is stored; then S_FALSE.
  static HRESULT GetImportType(ZORBaseUnknown* import, ZORFmImportType& type);
  // Whether it takes only some operands of its source, and how many. S_FALSE when it takes all.
  static HRESULT IsAPartialImport(ZORBaseUnknown* import, ZORBoolean& partial, int& count);

  // The infos of the source result that a result to connect was last brought in line with. S_FALSE without any.
  static HRESULT GetFRTCResultInfos(ZORBaseUnknown* frtc, ZOROmxAny& infos);
  static HRESULT SetFRTCResultInfos(ZORBaseUnknown* frtc, const ZOROmxAny& infos);
  static HRESULT RazFRTCResultInfos(ZORBaseUnknown* frtc);
};
