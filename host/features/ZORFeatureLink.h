// A link to a feature of any document, as attributes and link inputs store it. It knows the path and the
// newest identifier of that document, the number of the feature there, and the mark of this number (see
// ZORFeatureContainer.h). It also knows the path of the document that last stood in for a lost one. The
// feature is found whenever its document is open.
//
// The link leads to the first of these documents that has had the identifier, or can't be read just now:
// 1. The file at the link's path.
// 2. The file of the same name beside the holder, which is the document that has the link.
// 3. An open document with this identifier as its newest one: its file was renamed, or copied. From then on
//    the link leads there.
// 4. The file that last stood in, at its path or beside the holder.
// 5. Any other open document: it was saved under another name, which gave it one more identifier.
//
// Closed files with other names aren't searched for. What 4 and 5 find only stands in until 1 or 2 is there
// again. Of several documents in 3 or 5, the one that was opened first is taken. Left out are documents that
// another link of the holder leads to, and those with a file of the old name beside them. When the holder
// itself was moved or copied, the paths of its links are set anew as it is opened (GoAlong). A link leads to
// the holder itself only if it was made so, and then it always does.
#pragma once

#include <map>
#include <string>
#include <tuple>
#include <vector>

#include "ZORHandle.h"
#include "ZORUuid.h"
#include "_SEQUENCE_octet.h"

class ZORDocument;
class ZORError;
class ZORFeatureContainer;

class ZORFeatureLink final : public ZORBaseUnknown {
 public:
  using Handle = ZORHandle<ZORFeatureLink>;

  // Makes a link to the object. Null unless it is a feature of a document.
  static Handle To(const ZORBaseUnknown* object);
  // Reads a link from the bytes that ZORILinkableObject::GetLink gives. Null for other bytes.
  static Handle Read(const _SEQUENCE_octet& bytes);
  // Returns the object as a link, or null if it is something else.
  static ZORFeatureLink* Behind(const ZORBaseUnknown_var& object) {
    return dynamic_cast<ZORFeatureLink*>(object.Get());
  }

  // Whether an open document or the clipboard may have a link to the feature.
  static bool AnyLeadsTo(const ZORBaseUnknown* object);
  // All links that the features of the container hold.
  static std::vector<Handle> ListIn(const ZORFeatureContainer& container);
  // To be called before this link is added to the container. It makes the links there find their documents
  // first. Otherwise they might lose a document to this one, as a link avoids those that other links lead to.
  void ComeAfterOthers(const ZORFeatureContainer& container) const;

  const std::string& GetPath() const { return m_path; }
  // Stores path and identifier of the document that the link leads to. Of a document that only stands in, it
  // stores the path alone.
  void Renew(const ZORDocument& document, bool standsIn);
  // To be called before the holder is saved in another file, which is the first of the places. The link gets
  // the path of the file to which it leads from the old place. The other places are former ones whose folder
  // was renamed: a file that lay near one of them is also looked for near the new file. Without any such
  // file, the link keeps its path.
  void Settle(const ZORDocument& holder, const std::vector<std::string>& places);
  // To be called when the holder is opened at another place than where it was saved: it was moved or copied,
  // maybe with the files around it. The link gets the path of the first of these files that may be its
  // document: the one that lies to the holder as the link's file lay before, the one with the same name
  // beside the holder, the one at the link's old path. If none is, it keeps its path, or loses it when the
  // holder itself lies there now. `places` tells where the holder was since its links were last set, the
  // newest place first. It is empty when nobody knows. Only the place nearest to the link's file is used.
  void GoAlong(const ZORDocument& holder, const std::vector<std::string>& places);
  unsigned int GetFeature() const { return m_feature; }
  _SEQUENCE_octet GetBytes() const;

  // Returns the document that the link leads to, as the head of this file tells. Null while it isn't open.
  // The holder may be null.
  ZORDocument* FindDocument(ZORDocument* holder);
  // The same, but null for a document that only stands in.
  ZORDocument* FindOwnDocument(ZORDocument* holder);
  // Whether the link's own file exists (1 or 2 at the head of this file), open or not. False as long as its
  // document is open from a place that is gone: if it were opened once more, it couldn't be saved in its new
  // place.
  bool IsBack(const ZORDocument* holder) const;
  // Whether another open document has the link's path, and no file can be opened for the link.
  bool IsReplaced(const ZORDocument* holder) const;
  // Returns the warning for the designer while another document stands in for the one that is meant, else
  // null.
  ZORHandle<ZORError> FindStandInWarning(ZORDocument* holder);
  // Forgets which documents the links have found. To be called when documents were opened, saved or closed,
  // and before an update.
  static void AskAgain();
  // Like FindDocument, but opens the document if need be, and closes it with the holder. When there is none
  // to open, the last error tells why. Without a holder, nothing is opened, and no error is left.
  ZORDocument* LoadDocument(ZORDocument* holder);
  // Returns the feature. Null when it is gone, or while its document isn't open. With `load`, the document is
  // opened if need be.
  ZORBaseUnknown_var FindFeature(ZORDocument* holder, bool load);

 private:
  ZORFeatureLink(std::string path, const ZORUuid& document, unsigned int feature, unsigned int mark,
                 std::string standIn = {});
  ~ZORFeatureLink() override;

  struct Found {
    ZORDocument* document = nullptr;
    bool standsIn = false;
  };
  using Question = std::tuple<ZORDocument*, std::string, ZORUuid>;  // holder, path and identifier
  static std::map<Question, Found>& Answers();

  Found Find(ZORDocument* holder);
  Found Look(ZORDocument* holder);
  // Finds what 3 to 5 at the head of this file tell: another document than the one at the link's path.
  Found FindInstead(ZORDocument* holder);
  bool LeadsTo(const ZORDocument& holder) const;
  // Returns the places 1 and 2 from the head of this file, for the link's own path or that of the document
  // that stood in.
  static std::vector<std::string> ListPlaces(const std::string& path, const ZORDocument* holder);
  // Returns the first of these places with a document that may have had the identifier, or an empty path.
  std::string FindFile(const std::vector<std::string>& places, const ZORDocument* holder) const;
  // Returns the first file of 1, 2 and 4 at the head of this file, or an empty path.
  std::string FindFileToOpen(const ZORDocument* holder) const;

  std::string m_path;     // empty: the document was never saved, or the holder has taken its place
  std::string m_standIn;  // empty: no document is known that stood in
  ZORUuid m_document;
  const unsigned int m_feature;
  unsigned int m_mark;  // 0: unknown, as in links of older documents
};
