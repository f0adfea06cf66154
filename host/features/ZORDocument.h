// A document and what it holds. The host owns documents from New or Open until Close: callers don't count
// references. A file is open once: whoever opens it again gets the same document, and each calls Close.
//
// A part document is made with its part feature and main body. Saved, it is one file of plain data; objects
// that attributes hold in memory only stay behind, and so do references to features of other documents: only
// links to them (ZORFeatureLink) are kept. A damaged file is refused whole, with offset and reason.
//
// An assembly opens the parts of its instances, and keeps them open, whoever else closes them. One that can't
// be opened is missing from it, and the last error tells why. A warning tells when another one stands in.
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
  static constexpr const char* AssemblyType = "Product";  // made with its root product

  // Null when the host isn't installed (see ZORInstallPath).
  static ZORDocument* New(const char* type = PartType);
  static HRESULT Open(const ZORUnicodeString& path, ZORDocument*& document, ZORUnicodeString& reason);
  // Full path of the file that a path leads to, behind all links. It need not exist yet.
  static std::string FileBehind(const std::string& path);
  // Whether the document in that file has had the identifier, open or not. One that can't be read just now
  // may have had any.
  static bool MayHaveHad(const std::string& file, const ZORUuid& uuid);
  // An open document that has had the identifier, or null; with `file` only one of that file.
  static ZORDocument* FindOpen(const ZORUuid& uuid, const ZORDocument* except,
                               const std::string* file = nullptr);
  static std::vector<ZORDocument*> ListOpen();
  // Opens a file that this document links to, and closes it with this one. Null with the reason unless it has
  // had that identifier.
  ZORDocument* OpenSource(const std::string& path, const ZORUuid& uuid, ZORUnicodeString& reason);
  // Keeps the other document open until this one is closed.
  void KeepOpen(ZORDocument& other);
  // Save writes to the document's own file, which stays whole until the new one is. The file of another open
  // document is refused, and one that somebody else has changed since this document last read or saved it.
  // Whoever opens that one afterwards gets what it holds, in a document of its own.
  HRESULT Save(ZORUnicodeString& reason);
  HRESULT SaveAs(const ZORUnicodeString& path, ZORUnicodeString& reason);
  // Ends one opening. After the last one all its features read as null.
  void Close();

  // PartType, AssemblyType, or what else New was given.
  ZORUnicodeString GetType() const;
  // Full path of the file itself, behind all links; empty before the first save.
  ZORUnicodeString StorageName() const;
  int IsDirty() const;
  // The other document is to be saved together with this one.
  void SetDocumentToSave(ZORDocument* other);
  HRESULT GetDocRoots(ZORListValZORBaseUnknown_var& roots) override;
  // Whether it is the part or root product, without which its document can't be opened.
  static bool IsRoot(const ZORFeature& feature);

  ZORBoolean IsNull() const override;
  // The first identifier, by which the features are known wherever the document is saved. The document gets
  // one more when it is saved under another name.
  const ZORUuid& GetUuid() const;
  const ZORUuid& GetNewestUuid() const;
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

// Document of an object; null outside documents.
ZORDocument* ZORSpecGetObjectDocument(ZORBaseUnknown* object);
