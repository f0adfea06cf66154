// Feature catalogs: readable files that declare types of features. They are found through the variable
// ZORInstallPath, and loaded when one of their types is first needed. The head of ZORHost.feat tells how they
// are written.
//
// A catalog is loaded whole or not at all; a damaged one is refused, and the trace tells file, line and
// reason.
#pragma once

#include <string>

#include "HResult.h"

struct ZORAttributeDeclaration;
class ZORFeature;
class ZORFeatureType;
class ZORUnicodeString;

namespace ZORFeatureCatalog {

// The catalog of the host's own types, which each document needs.
inline constexpr const char* Host = "ZORHost.feat";

// Loads a catalog, unless it is loaded already. Returns E_ACCESSDENIED when it can't be opened, E_FAIL when
// it is damaged or uses one that can't be loaded. The name must be a plain path below one of the folders of
// ZORInstallPath: it may come from a document, and the document from anybody.
HRESULT Load(const std::string& catalog, ZORUnicodeString& reason);

// Lives as long as an attempt that may fail, such as opening a document. At its end, the catalogs that were
// loaded since its beginning are unloaded, unless Keep was called.
class Trial {
 public:
  Trial();
  ~Trial();
  Trial(const Trial&) = delete;
  Trial& operator=(const Trial&) = delete;

  void Keep();

 private:
  std::size_t m_before;
};

// Returns the type of that name, or null when no loaded catalog declares it.
const ZORFeatureType* FindType(const std::string& name);
// Returns the startup of the type: the feature from which others of the type are made. It's always the same
// object; null when the type has none. The caller doesn't release it.
ZORFeature* FindStartup(const ZORFeatureType& type);

// Describes the kind of an attribute in the words of catalogs, such as "list of double".
std::string DescribeKind(const ZORAttributeDeclaration& attribute);
// The message catalog that translates the names in the catalog of the type: "<catalog>NLS".
std::string GetMessageCatalog(const ZORFeatureType& type);
ZORUnicodeString GetDisplayName(const ZORFeatureType& type);

}  // namespace ZORFeatureCatalog
