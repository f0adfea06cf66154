// Reads the link of an import: its input, its mode and level, and how old the kind of link is.
#pragma once

#include "Attribute.h"
#include "TrevalonBasicServices.h"
#include "TrevalonImportServices.h"
#include "TrevalonMMLServices.h"

struct LinkInput {
  // Reads the link, without opening the document of its source. S_OK also when there is no input.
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

// Makes the next update look for changes of the source. If the source's document is closed, the first update
// after this document is opened does so.
inline HRESULT LookAtSourceAgain(ZORBaseUnknown* import) {
  LinkInput input;
  if (Failed(input.Read(import))) return E_FAIL;
  // A local link has no feature that looks for changes: its input is the source itself.
  const bool marksImport = !input.feature || input.mode == ZORFmInputLinkMode_LocalInput;
  return TrevalonBasicServices::SwapNotUpToDate(marksImport ? import : input.feature.Get());
}

// Returns the input of a link of the oldest kind, which the import itself holds. Null for all other links.
inline ZORISpecObject_var ExternalPartInput(ZORBaseUnknown* import) {
  return Attribute(import, "FromExternalSpecification").GetFeature();
}

// The generation of a link, as the level of its import tells it. `InternalFeatures`: in old documents,
// features inside the import have the links. `Unreadable` is also the answer for a single face that was
// imported: it has no level, and its link is of the oldest kind.
enum class LinkGeneration { Unreadable, InternalFeatures, Current, Invalid };

inline LinkGeneration GenerationOf(ZORBaseUnknown* import) {
  short level = 0;
  if (Failed(TrevalonImportServices::GetSoftVersion(import, level))) return LinkGeneration::Unreadable;
  if (level == 0) return LinkGeneration::InternalFeatures;
  return level > 0 ? LinkGeneration::Current : LinkGeneration::Invalid;
}
