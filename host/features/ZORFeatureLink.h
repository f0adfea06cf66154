// A feature of any document, as attributes and link inputs keep it: the path of its document and the newest
// identifier of that, the feature's number there and the mark of this number; and the path of what last stood
// in for a lost document. The feature is found while its document is open, also after that was closed and
// opened again.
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
// again. Of several documents in 3 or 5 the one that was opened first counts, but none that the holder links
// to as well, and none that has the file of the old name beside it. When the holder itself was moved or
// copied, the paths of its links are set anew as it is opened (GoAlong). A link that was made to lead to the
// holder always does, and no other one.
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

  // Null for what is no feature of a document.
  static Handle To(const ZORBaseUnknown* object);
  // From the bytes of ZORILinkableObject::GetLink; null for other bytes.
  static Handle Read(const _SEQUENCE_octet& bytes);
  // The link that an object is, or null.
  static ZORFeatureLink* Behind(const ZORBaseUnknown_var& object) {
    return dynamic_cast<ZORFeatureLink*>(object.Get());
  }

  // Whether any document that is open may have a link to the feature.
  static bool AnyLeadsTo(const ZORBaseUnknown* object);
  // All links that the features of the container hold.
  static std::vector<Handle> ListIn(const ZORFeatureContainer& container);
  // To be called before the link is added to the container: what the links there find by now stays theirs,
  // though this one leads there as well.
  void ComeAfterOthers(const ZORFeatureContainer& container) const;

  const std::string& GetPath() const { return m_path; }
  // Notes path and identifier of the document that the link leads to, or the path of the one that stands in.
  void Renew(const ZORDocument& document, bool standsIn);
  // To be called before the holder is saved in another file, the first of the places: the link gets the path
  // of the file that it leads to from the old one. The other places are old ones whose folders were renamed:
  // what lay around them lies around the new file.
  void Settle(const ZORDocument& holder, const std::vector<std::string>& places);
  // To be called when the holder is opened elsewhere than it was saved: it was moved or copied, maybe with
  // all that lay around it. The link gets the path of the file that lies as its own did, else of the one
  // beside the holder, else it keeps its own. `places` tells where the holder was since its links were last
  // set, the newest first; none: nobody knows. How the link's file lay is seen from the nearest of them.
  void GoAlong(const ZORDocument& holder, const std::vector<std::string>& places);
  unsigned int GetFeature() const { return m_feature; }
  _SEQUENCE_octet GetBytes() const;

  // The document that the link leads to, as told above; null while it isn't open. The holder may be null.
  ZORDocument* FindDocument(ZORDocument* holder);
  // The same, but null for one that only stands in.
  ZORDocument* FindOwnDocument(ZORDocument* holder);
  // Whether the file of 1 or 2 is there, open or not. False as long as its document is open from a place that
  // is gone: opened once more, it couldn't be saved in its new one.
  bool IsBack(const ZORDocument* holder) const;
  // Whether another open document has the link's path, and no file can be opened for the link.
  bool IsReplaced(const ZORDocument* holder) const;
  // What the designer is told while another document stands in for the one that is meant; else null.
  ZORHandle<ZORError> FindStandInWarning(ZORDocument* holder);
  // Forgets all answers. To be called when documents were opened, saved or closed, and before an update.
  static void AskAgain();
  // Like FindDocument, but opens the document if need be, and closes it with the holder. When there is none
  // to open, the last error tells why.
  ZORDocument* LoadDocument(ZORDocument* holder);
  // Null while the document isn't open, or when the feature is gone.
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
  Found FindInstead(ZORDocument* holder);
  bool LeadsTo(const ZORDocument& holder) const;
  // The places of 1 and 2, for the link's path or that of what stood in.
  static std::vector<std::string> ListPlaces(const std::string& path, const ZORDocument* holder);
  // The first place with a document that may have had the identifier; empty: none.
  std::string FindFile(const std::vector<std::string>& places, const ZORDocument* holder) const;
  // The first file of 1, 2 and 4; empty: none.
  std::string FindFileToOpen(const ZORDocument* holder) const;

  std::string m_path;     // empty: the document was never saved
  std::string m_standIn;  // empty: nothing ever stood in
  ZORUuid m_document;
  const unsigned int m_feature;
  unsigned int m_mark;  // 0: unknown, as links of older documents have it
};
