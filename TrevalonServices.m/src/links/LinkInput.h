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
// after the source's document is opened does so.
inline HRESULT LookAtSourceAgain(ZORBaseUnknown* import) {
  LinkInput input;
  if (Failed(input.Read(import))) return E_FAIL;
  // A local link has no feature that looks for changes: its input is the source itself.
  const bool marksImport = !input.feature || input.mode == ZORFmInputLinkMode_LocalInput;
  return TrevalonBasicServices::SwapNotUpToDate(marksImport ? import : input.feature.Get());
}

// Returns the input that the import itself holds. Links of the oldest kind have such an input, and so have
// imported faces of other documents. Null for all other links.
inline ZORISpecObject_var ExternalPartInput(ZORBaseUnknown* import) {
  return Attribute(import, "FromExternalSpecification").GetFeature();
}

// The generation of a link, told by the level that its import has from GetSoftVersion. `InternalFeatures`: in
// old documents, features inside the import have the links. `Unreadable`: no level can be read. That is so
// for such a feature inside an import, whose link is of the oldest kind.
enum class LinkGeneration { Unreadable, InternalFeatures, Current, Invalid };

inline LinkGeneration GenerationOf(ZORBaseUnknown* import) {
  short level = 0;
  if (Failed(TrevalonImportServices::GetSoftVersion(import, level))) return LinkGeneration::Unreadable;
  if (level == 0) return LinkGeneration::InternalFeatures;
  return level > 0 ? LinkGeneration::Current : LinkGeneration::Invalid;
}
