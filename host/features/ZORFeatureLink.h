// A feature of any document, as attributes and link inputs keep it: the file and identifier of its document,
// and its number there. It is found while that document is open, also after it was closed and opened again.
#pragma once

#include <string>
#include <vector>

#include "ZORHandle.h"
#include "ZORUuid.h"
#include "_SEQUENCE_octet.h"

class ZORDocument;

class ZORFeatureLink final : public ZORBaseUnknown {
 public:
  using Handle = ZORHandle<ZORFeatureLink>;

  // Null for what is no feature of a document.
  static Handle To(const ZORBaseUnknown* object);
  // From the bytes of ZORILinkableObject::GetLink; null for other bytes.
  static Handle Read(const _SEQUENCE_octet& bytes);
  // The link that an object is, or null.
  static ZORFeatureLink* Behind(const ZORBaseUnknown_var& object) {
    return dynamic_cast<ZORFeatureLink*>(object.Get());
  }

  // All that the features of a document hold.
  static std::vector<Handle> ListIn(const ZORDocument& document);

  const std::string& GetPath() const { return m_path; }
  // The document that it leads to got another file.
  void SetPath(const std::string& path) { m_path = path; }
  unsigned int GetFeature() const { return m_feature; }
  _SEQUENCE_octet GetBytes() const;

  // Both are asked for the document that holds the link, or null: of several documents with the same
  // identifier, as copies have it and what was saved under another name, the one beside it is meant, then
  // that of the path. Another one is only taken when there is no file at the path any more. Finding it renews
  // the path.
  ZORDocument* FindDocument(const ZORDocument* holder);
  // Opens the file, which is looked for beside the holder first. It is closed with the holder.
  ZORDocument* LoadDocument(ZORDocument* holder);
  // Null while the document isn't open, or when the feature is gone.
  ZORBaseUnknown_var FindFeature(ZORDocument* holder, bool load);

 private:
  ZORFeatureLink(std::string path, const ZORUuid& document, unsigned int feature)
      : m_path(std::move(path)), m_document(document), m_feature(feature) {}

  std::string PathBeside(const ZORDocument* holder) const;

  std::string m_path;  // empty: the document was never saved
  ZORUuid m_document;
  unsigned int m_feature;
};
