// A feature of any document, as attributes and link inputs keep it: the file of its document and the newest
// identifier of that, its number there, and the mark of this number. It is found while that document is open,
// also after it was closed and opened again.
#pragma once

#include <string>
#include <vector>

#include "ZORHandle.h"
#include "ZORUuid.h"
#include "_SEQUENCE_octet.h"

class ZORDocument;
class ZORFeatureContainer;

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

  // All that its features hold.
  static std::vector<Handle> ListIn(const ZORFeatureContainer& container);

  const std::string& GetPath() const { return m_path; }
  // The document that it leads to got another file.
  void Renew(const ZORDocument& document);
  unsigned int GetFeature() const { return m_feature; }
  _SEQUENCE_octet GetBytes() const;

  // Both are asked for the document that holds the link, or null. Copies of a file have the same identifiers,
  // and what was saved under another name has those from before, too: the document beside the holder is
  // meant, then that of the path. Another one takes its place only when there is no file at the path any
  // more, and never the holder itself, unless there was none when the link was made. Nor is the holder meant
  // when it was saved in place of its own older version. Finding it renews path and identifier.
  ZORDocument* FindDocument(const ZORDocument* holder);
  // Opens the file, which is looked for beside the holder first. It is closed with the holder. When there is
  // none to open, the last error tells why.
  ZORDocument* LoadDocument(ZORDocument* holder);
  // Null while the document isn't open, or when the feature is gone.
  ZORBaseUnknown_var FindFeature(ZORDocument* holder, bool load);

 private:
  ZORFeatureLink(std::string path, const ZORUuid& document, unsigned int feature, unsigned int mark)
      : m_path(std::move(path)), m_document(document), m_feature(feature), m_mark(mark) {}

  // Where its document may lie: beside the holder, then at the path.
  std::vector<std::string> ListPlaces(const ZORDocument* holder) const;

  std::string m_path;  // empty: the document was never saved
  ZORUuid m_document;
  unsigned int m_feature;
  unsigned int m_mark;  // 0: unknown, as links of older documents have it
};
