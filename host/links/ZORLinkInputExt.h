// What all link inputs answer: the features that stand for a source outside the part. They keep the source,
// and its update stamp and the name of its publication as they were when they took it.
//
// An input that finds its source changed or deleted marks itself and the imports that use it. A source whose
// document isn't open counts as unchanged. An update takes the new stamp; the document of the source is left
// as it is. After an update without source, that counts as changed as soon as it is open; after one from what
// stood in for a lost file, as soon as that is back: the next update opens it. When another document has the
// place of the source, and is open, the designer reads that once.
#pragma once

#include "ZORFeatureLink.h"
#include "ZORIConnector.h"
#include "ZORIExternalLink.h"
#include "ZORMfMechanicalFeature.h"

class ZORLinkInputExt : public ZORExtension<ZORLinkInputExt, ZORMfMechanicalFeature, ZORIExternalLink> {
 public:
  static constexpr ZORClassInfo Info{2, ZORMfMechanicalFeature::MetaObject, {"LinkInput"}};

  // What the input was given: the source, or a publication of it. Null when it can't be reached.
  static ZORBaseUnknown_var SourceOf(ZORBaseUnknown* input, bool load);
  // Null when it isn't published.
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
  // Whether the meant file is back after another version stood in, or another document took its place.
  bool HasNewFile(int taken);
  // Tells the designer what is wrong with the source of the import.
  void Tell(ZORError* trouble);
  ZORFeatureLink::Handle ReadLink();
};
