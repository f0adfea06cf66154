// A feature of any document, as attributes and link inputs keep it: the file of its document and the newest
// identifier of that, its number there, and the mark of this number; and the file of what last stood in for a
// lost one. It is found while that document is open, also after it was closed and opened again.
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
  // All that its features hold.
  static std::vector<Handle> ListIn(const ZORFeatureContainer& container);
  // Before this one is added there: what the others find by now is theirs, though it leads there as well.
  void ComeAfterOthers(const ZORFeatureContainer& container) const;

  const std::string& GetPath() const { return m_path; }
  // The document that it leads to got another file, or the one that stands in, which may be new.
  void Renew(const ZORDocument& document, bool standsIn);
  // The holder is about to get another file, the first of the places: what lies beside it is meant from
  // there, too. The others are as below: their folders were renamed, and what lay there lies around the new
  // file.
  void Settle(const ZORDocument& holder, const std::vector<std::string>& places);
  // The holder's file was moved or copied, maybe with all that lay around it. The link leads to the file that
  // lies as its own did, else to the one beside the holder, else to its own. `places` tells where the holder
  // was since its links were last set, the newest first; none: nobody knows. How the link's file lay is seen
  // from the one that is nearest to it.
  void GoAlong(const ZORDocument& holder, const std::vector<std::string>& places);
  unsigned int GetFeature() const { return m_feature; }
  _SEQUENCE_octet GetBytes() const;

  // Which document is meant: that of the file at the path, or else beside the document that holds the link
  // (or null), as long as it has had the identifier or can't be read just now. Only when there is no such
  // file any more, an open document that has had it is meant, unless the holder links to that one as well, or
  // the file of the old name lies beside it. If the file was just renamed, the link leads there from then on.
  // What was saved under another name stands in until the file is back, also when the holder is opened
  // without it, or gets a link to it later. The holder is meant only by links that were made to lead to
  // itself, and not by those to its older versions or copies. Null while the document isn't open.
  ZORDocument* FindDocument(ZORDocument* holder);
  // The same, but null for one that only stands in.
  ZORDocument* FindOwnDocument(ZORDocument* holder);
  // Whether the file that is meant is there, open or not. Not as long as that document is open from a place
  // that is gone: opened once more, it couldn't be saved in its new one.
  bool IsBack(const ZORDocument* holder) const;
  // Whether another document has its place, and is open, and nothing else can be opened instead.
  bool IsReplaced(const ZORDocument* holder) const;
  // What the designer is told while another document stands in for the one that is meant; else null.
  ZORHandle<ZORError> FindStandInWarning(ZORDocument* holder);
  // Answers are remembered until then: documents were opened, saved or closed, or an update begins.
  static void AskAgain();
  // Opens it. It is closed with the holder. When there is none to open, the last error tells why.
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
  // Where the document of a path may lie, in order.
  static std::vector<std::string> ListPlaces(const std::string& path, const ZORDocument* holder);
  // The first that may be meant; empty: none.
  std::string FindFile(const std::vector<std::string>& places, const ZORDocument* holder) const;
  // That of what is meant, or else of what stood in.
  std::string FindFileToOpen(const ZORDocument* holder) const;

  std::string m_path;     // empty: the document was never saved
  std::string m_standIn;  // empty: nothing ever stood in
  ZORUuid m_document;
  const unsigned int m_feature;
  unsigned int m_mark;  // 0: unknown, as links of older documents have it
};
