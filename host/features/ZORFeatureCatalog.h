// Feature catalogs: readable files that declare late types, found through the variable ZORInstallPath and
// loaded when a type of theirs is first needed. What a line says is told at the head of ZORHost.feat.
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

// E_ACCESSDENIED when it can't be opened, E_FAIL when it is damaged. Loaded already: S_OK. The name is a path
// below one of the folders, in its plain form: documents from anywhere name catalogs, too.
HRESULT Load(const std::string& catalog, ZORUnicodeString& reason);

// At the end of a trial, the catalogs that were loaded since its beginning leave, unless Keep was called.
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

// Null for a type that no loaded catalog declares.
const ZORFeatureType* FindType(const std::string& name);
// The startup of the type, always the same object, borrowed; null when the type has none.
ZORFeature* FindStartup(const ZORFeatureType& type);

// As a catalog tells it: "list of double".
std::string DescribeKind(const ZORAttributeDeclaration& attribute);
// The message catalog that translates the names of the type and of its attributes: "<catalog>NLS".
std::string GetMessageCatalog(const ZORFeatureType& type);
ZORUnicodeString GetDisplayName(const ZORFeatureType& type);

}  // namespace ZORFeatureCatalog
