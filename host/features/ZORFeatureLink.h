// A link to a feature of any document, as attributes and link inputs store it.
//
// Whenever a document is saved in another file, it gets one more identifier. It keeps the former ones, and
// copies of its file have them, too. A link knows:
// - the path of the feature's document, and the identifier that was its newest one when the link was made or
//   last renewed;
// - the number of the feature there, and a mark that tells whether the number still means the same feature;
// - the path of the document that last stood in for a lost one.
//
// The document that has the link is its holder. The link leads to the first of these documents that has the
// link's identifier, as its newest or a former one:
// 1. The file at the link's path.
// 2. The file of the same name beside the holder.
// 3. An open document whose newest identifier is the one in the link, or in another link of the holder with
//    the same path. Its file is new, renamed or a copy. From then on the link leads there.
// 4. The file that last stood in, at its path or beside the holder.
// 5. Any other open document: it was saved under another name.
//
// A file that can't be read just now counts as one with the identifier. Other closed files aren't searched
// for. What 4 and 5 find only stands in until 1, 2 or 3 finds a document.
//
// Of several documents in 3 or 5, the one opened first is taken. These are passed over there:
// - a document beside which the wanted file lies under its old name;
// - a document to which the holder has a link with another path. A link without path may still lead there.
//
// A link leads to the holder itself only if it was made as a link to the holder. When the holder was moved or
// copied, the paths of its links are set anew as it is opened (GoAlong).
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
  // To be called before this link is added to the container. It lets the links there keep their documents:
  // they might lose one to this link, as a link avoids documents to which others lead.
  void ComeAfterOthers(const ZORFeatureContainer& container) const;

  const std::string& GetPath() const { return m_path; }
  // Stores path and identifier of the document that the link leads to. When the document only stands in, the
  // link keeps both, and notes the path of the stand-in beside them.
  void Renew(const ZORDocument& document, bool standsIn);
  // To be called before the holder, the document that has this link, is saved in another file. The link gets
  // the path of the file to which it leads now, or keeps its path when no file is found. `places` are the
  // holder's new file, then former places of the holder whose folder is gone. A file that lay near one of
  // these former places is also looked for near the new file.
  void Settle(const ZORDocument& holder, const std::vector<std::string>& places);
  // To be called when the holder is opened and may have been moved or copied, maybe with the files around it.
  // A link to another document gets the path of the first of these files that may be that document:
  // - the file at the place that it would have if it had moved along with the holder;
  // - the file of the same name beside the holder;
  // - the file at the link's old path.
  // If none is, the link keeps its path, but loses it when the holder itself lies at this path. `places` are
  // those that were saved with the holder, the newest one first. Older documents have none.
  void GoAlong(const ZORDocument& holder, const std::vector<std::string>& places);
  unsigned int GetFeature() const { return m_feature; }
  _SEQUENCE_octet GetBytes() const;

  // Returns the document that the link leads to, which may be one that stands in. Null while it isn't open.
  // `holder` is the document that has the link, or null.
  ZORDocument* FindDocument(ZORDocument* holder);
  // Like FindDocument, but null when the document only stands in.
  ZORDocument* FindOwnDocument(ZORDocument* holder);
  // Whether the link's own file, open or not, lies at the link's path or beside the holder. False as long as
  // its document is open from a former place, where the file is gone. If the file were opened in its new
  // place, too, the document that is open already couldn't be saved there.
  bool IsBack(const ZORDocument* holder) const;
  // Whether another open document has the link's path, and no file can be opened for the link.
  bool IsReplaced(const ZORDocument* holder) const;
  // Returns the warning for the designer while another document stands in for the one that is meant, else
  // null.
  ZORHandle<ZORError> FindStandInWarning(ZORDocument* holder);
  // Forgets which documents the links have found. To be called when documents were opened, saved or closed,
  // and before an update.
  static void AskAgain();
  // Like FindDocument, but opens the document if need be, and closes it with the holder. When it can't be
  // opened, the last error tells why. Without a holder, nothing is opened, and no error is left.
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
  // Called when the link's own file isn't found: finds a renamed document, a copy, or one that stands in.
  Found FindInstead(ZORDocument* holder);
  bool LeadsTo(const ZORDocument& holder) const;
  // Returns the paths at which a file is looked for: this path, then that of a file with the same name beside
  // the holder.
  static std::vector<std::string> ListPlaces(const std::string& path, const ZORDocument* holder);
  // Returns the first of these places with a document, other than the holder, that may have had the
  // identifier. Returns an empty path when there is none.
  std::string FindFile(const std::vector<std::string>& places, const ZORDocument* holder) const;
  // Returns the path of the link's own file, or else that of the document that last stood in. Empty when both
  // are gone.
  std::string FindFileToOpen(const ZORDocument* holder) const;

  std::string m_path;     // empty: the document was never saved, or the holder has taken its place
  std::string m_standIn;  // empty: no document is known that stood in
  ZORUuid m_document;
  const unsigned int m_feature;
  unsigned int m_mark;  // 0: unknown, as in links of older documents
};
