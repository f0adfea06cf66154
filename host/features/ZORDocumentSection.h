// How other areas of the host keep data of their own in a document, as in
//
//   class BodiesSection : public ZORDocumentSection {
//    public:
//     BodiesSection() : ZORDocumentSection("bodies") {}
//     void Write(ZORDocument& document, ZORByteWriter& stream) override;
//     void Read(ZORDocument& document, ZORByteReader& stream) override;
//   };
//   static BodiesSection s_bodies;
//
// Sections are read after the features, in the order of their names. A section refers to a feature by its
// number (ZORGetUniqueIdentifier, ZORDocument::FindFeature). When Read throws ZORDamagedData, the document
// isn't opened.
#pragma once

#include "ZORByteStream.h"

class ZORDocument;

class ZORDocumentSection {
 public:
  explicit ZORDocumentSection(const char* name);
  ZORDocumentSection(const ZORDocumentSection&) = delete;
  ZORDocumentSection& operator=(const ZORDocumentSection&) = delete;
  virtual ~ZORDocumentSection() = default;

  // A section that writes nothing is left out of the file, and then not read.
  virtual void Write(ZORDocument& document, ZORByteWriter& stream) = 0;
  virtual void Read(ZORDocument& document, ZORByteReader& stream) = 0;
};
