// What all link inputs have in common. A link input is a feature that stands for a source outside the part.
// It keeps the source, the update stamp that the source had when it was last taken, and the name of its
// publication.
//
// A link input that finds its source changed or deleted marks itself and the imports that use it as out of
// date. An update takes the new stamp. After an update that found no source, the source counts as changed as
// soon as it can be reached. While its document isn't open, the source counts as unchanged, and updates don't
// open the document, with two exceptions:
// - Another version stood in for a lost file, and the file is back. The next update opens the file.
// - Another document has taken the place of the one that holds the source, and is open. The next update tells
//   the designer so.
#pragma once

#include "ZORFeatureLink.h"
#include "ZORIConnector.h"
#include "ZORIExternalLink.h"
#include "ZORMfMechanicalFeature.h"

class ZORLinkInputExt : public ZORExtension<ZORLinkInputExt, ZORMfMechanicalFeature, ZORIExternalLink> {
 public:
  static constexpr ZORClassInfo Info{2, ZORMfMechanicalFeature::MetaObject, {"LinkInput"}};

  // The source as it was given to the link input: an element, or a publication. Null when it can't be
  // reached.
  static ZORBaseUnknown_var SourceOf(ZORBaseUnknown* input, bool load);
  // The publication of the source; null when it isn't published.
  static ZORIConnector_var PublicationOf(const ZORBaseUnknown_var& source);

  ZORBoolean IsUpToDate(const ZORBaseUnknown_var& context) override;
  void Build() override;

  HRESULT GetFather(ZORBaseUnknown*& father) override { return GetPointingElement(father); }
  HRESULT GetLinkType(ZORUnicodeString& type) override;
  HRESULT GetPointedElement(ZORBaseUnknown*& element, ZORBoolean load) override;
  HRESULT GetPointingElement(ZORBaseUnknown*& element) override;
  HRESULT Edit() override { return S_OK; }
  HRESULT GetLink(_SEQUENCE_octet& link) override;
  HRESULT GetProperty(int& value) override;
  HRESULT GetSourceExternalLink(ZORIExternalLink*& link) override;

  using ZORMfMechanicalFeature::GetFather;

 private:
  bool IsSourceDeleted();
  // If another version stood in for the source's file: whether this file is back. Otherwise: whether another
  // document has taken the place of the file. `taken` is the stamp that the link input keeps of its source;
  // without a stamp, the answer is no.
  bool HasNewFile(int taken);
  // Tells the designer what is wrong with the source of the import.
  void Tell(ZORError* trouble);
  ZORFeatureLink::Handle ReadLink();
};
