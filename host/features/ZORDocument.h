// A document and what it holds. The host owns documents from New or Open until Close: callers don't count
// references. Whoever opens a file that is open already gets the same document, unless a save has failed
// because somebody else had changed the file (see Save). Everyone who has opened a document calls Close.
//
// A part document is made with its part feature and main body. It's saved as one file of plain data. Objects
// that attributes hold only in memory aren't saved. Of references to features of other documents, only links
// (ZORFeatureLink) are saved. A damaged file isn't opened at all, and the reason tells why.
//
// An assembly opens the parts of its instances, and keeps them open (see KeepOpen). A part that can't be
// opened is missing from the assembly, and the last error tells why. A warning tells when another document
// stands in for a part.
#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "ZORIDocRoots.h"
#include "ZORISpecObject.h"
#include "ZORImplementation.h"
#include "ZORUuid.h"

class ZORFeature;
class ZORFeatureContainer;

class ZORDocument : public ZORImplementation, public ZORIDocRoots {
 public:
  static constexpr const char* PartType = "Part";
  static constexpr const char* AssemblyType = "Product";  // a new one has its root product

  // Null when the host's own catalog can't be loaded, as without the variable ZORInstallPath. A trace tells
  // why.
  static ZORDocument* New(const char* type = PartType);
  static HRESULT Open(const ZORUnicodeString& path, ZORDocument*& document, ZORUnicodeString& reason);
  // Returns the full path of the file to which a path leads through symbolic links. The file need not exist
  // yet.
  static std::string FileBehind(const std::string& path);
  // Whether the document in that file may have had the identifier. True also for a closed file that can't be
  // read just now.
  static bool MayHaveHad(const std::string& file, const ZORUuid& uuid);
  // Returns an open document other than `except` that has had the identifier, or null. With `file`, it must
  // be the document of that file.
  static ZORDocument* FindOpen(const ZORUuid& uuid, const ZORDocument* except,
                               const std::string* file = nullptr);
  static std::vector<ZORDocument*> ListOpen();
  // Opens a file that this document links to, and closes it together with this one. Returns null with the
  // reason when that fails, when the file is open already, or when the document in it has never had this
  // identifier.
  ZORDocument* OpenSource(const std::string& path, const ZORUuid& uuid, ZORUnicodeString& reason);
  // Keeps the other document open until this one is closed, whoever else closes it. Does nothing when one of
  // both keeps the other open already.
  void KeepOpen(ZORDocument& other);
  // Saves the document in its own file. The old content stays until the new one is complete. Fails while the
  // document has no file, and when somebody else has changed the file since this document last read or saved
  // it. Whoever opens the file after such a failure gets its content as a document of its own.
  HRESULT Save(ZORUnicodeString& reason);
  // Like Save, but in another file, which is the document's own from then on. Also fails when that file is
  // open as another document.
  HRESULT SaveAs(const ZORUnicodeString& path, ZORUnicodeString& reason);
  // To be called once for each New or Open. When nobody has the document open any more, it is closed, and all
  // its features read as null.
  void Close();

  // PartType, AssemblyType, or what else New was given.
  ZORUnicodeString GetType() const;
  // The full path of the document's file, with symbolic links resolved. Empty before the first save.
  ZORUnicodeString StorageName() const;
  int IsDirty() const;
  // Lets the next save of this document save the other one, too.
  void SetDocumentToSave(ZORDocument* other);
  HRESULT GetDocRoots(ZORListValZORBaseUnknown_var& roots) override;
  // Whether the feature is the part or root product, without which nothing can be done with its document.
  static bool IsRoot(const ZORFeature& feature);

  ZORBoolean IsNull() const override;
  // The first identifier of the document. It stays the same wherever the document is saved, so the
  // identifiers of features (ZORIUuid) are made from it.
  const ZORUuid& GetUuid() const;
  // The newest identifier. The document gets one more whenever it is saved in another file than before.
  const ZORUuid& GetNewestUuid() const;
  // Whether the document has, or once had, this identifier.
  bool HasHad(const ZORUuid& uuid) const;
  ZORFeatureContainer* GetContainer() const;
  // The part feature, or null.
  ZORISpecObject_var GetPart() const;
  // The feature with the number that ZORGetUniqueIdentifier gives; null when there is none.
  ZORISpecObject_var FindFeature(unsigned int identifier) const;

  ~ZORDocument() override;

 private:
  struct Data;

  explicit ZORDocument(const char* type);
  static ZORDocument* FindOpenFile(const std::string& path);
  void MakePart();
  static HRESULT OpenAlone(const ZORUnicodeString& path, ZORDocument*& document, ZORUnicodeString& reason);
  void OpenParts();
  bool Keeps(const ZORDocument& other) const;
  HRESULT ReadFile(const std::string& path, ZORUnicodeString& reason);
  void Read(const std::string& bytes);
  bool WriteFile(const std::string& path, const std::vector<ZORUuid>& uuids,
                 std::optional<std::size_t>& known, ZORUnicodeString& reason);
  void MoveTo(const std::string& path, std::vector<ZORUuid> uuids);
  HRESULT SaveAlong(ZORUnicodeString& reason);

  std::unique_ptr<Data> m_data;
};

using ZORIDocument = ZORDocument;

// Document of a feature or feature container; null outside documents.
ZORDocument* ZORSpecGetObjectDocument(ZORBaseUnknown* object);
