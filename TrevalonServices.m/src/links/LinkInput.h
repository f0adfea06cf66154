// What links ask of an import: its input with mode and level, and the feature that the oldest links hold.
#pragma once

#include "Attribute.h"
#include "TrevalonBasicServices.h"
#include "TrevalonImportServices.h"
#include "TrevalonMMLServices.h"

struct LinkInput {
  // The source's document isn't opened for it. S_OK also without input.
  HRESULT Read(ZORBaseUnknown* import) {
    if (Failed(TrevalonMMLServices::GetInput(import, &feature.Receive(), FALSE)) ||
        Failed(TrevalonMMLServices::GetInputLinkMode(import, feature, mode, level))) {
      return E_FAIL;
    }
    return S_OK;
  }

  ZORBaseUnknown_var feature;
  ZORFmInputLinkMode mode = ZORFmInputLinkMode_Unknown;
  ZORFmMMLLevel level = ZORFmMMLLevel_Phase0;
};

// The next update looks for changes of the source, or the first one that finds it open.
inline HRESULT LookAtSourceAgain(ZORBaseUnknown* import) {
  LinkInput input;
  if (Failed(input.Read(import))) return E_FAIL;
  const bool isInside = !input.feature || input.mode == ZORFmInputLinkMode_LocalInput;
  return TrevalonBasicServices::SwapNotUpToDate(isInside ? import : input.feature.Get());
}

// Imports without level are linked in the oldest way: they hold an input of their own, which knows the
// source.
inline ZORISpecObject_var ExternalPartInput(ZORBaseUnknown* import) {
  return Attribute(import, "FromExternalSpecification").GetFeature();
}

// The level of an import, as links tell their generations apart.
enum class LinkGeneration { Unreadable, InternalFeatures, Current, Invalid };

inline LinkGeneration GenerationOf(ZORBaseUnknown* import) {
  short level = 0;
  if (Failed(TrevalonImportServices::GetSoftVersion(import, level))) return LinkGeneration::Unreadable;
  if (level == 0) return LinkGeneration::InternalFeatures;
  return level > 0 ? LinkGeneration::Current : LinkGeneration::Invalid;
}
