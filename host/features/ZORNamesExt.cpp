// Host defaults of what features are called and known by: alias, journaling name, persistent identifier.
#include "ZORDocument.h"
#include "ZORExtension.h"
#include "ZORFeatureContainer.h"
#include "ZORFeatureExtension.h"
#include "ZORIAlias.h"
#include "ZORIJournalingSpec.h"
#include "ZORISpecAttrAccess.h"
#include "ZORIUuid.h"
#include "ZORKeySetMechMod.h"

class ZORNamesExt
    : public ZORExtension<ZORNamesExt, ZORFeatureExtension, ZORIAlias, ZORIJournalingSpec, ZORIUuid> {
 public:
  static constexpr ZORClassInfo Info{2, ZORBaseUnknown::MetaObject, {"MechanicalFeature"}};

  ZORUnicodeString GetAlias() override {
    return Feature() ? ZORUnicodeString(Feature()->GetShownName()) : ZORUnicodeString();
  }

  HRESULT SetAlias(const ZORUnicodeString& alias) override {
    const ZORISpecAttrAccess_var access(Feature());
    return access ? access->SetString(AliasKey(access), alias) : E_FAIL;
  }

  HRESULT HasPersistentName(ZORBoolean& persistent) override {
    const ZORISpecAttrAccess_var access(Feature());
    persistent = access ? access->IsValued(AliasKey(access)) : FALSE;
    return access ? S_OK : E_FAIL;
  }

  ZORUnicodeString GetJournalingName() override {
    return Feature() ? ZORUnicodeString(Feature()->GetName()) : ZORUnicodeString();
  }

  // Made of the document's identifier and the feature's number, so that it needs no room on features.
  const ZORUuid* GetUuid() const override {
    if (!Feature() || Feature()->IsNull()) return nullptr;
    const ZORDocument* const document = Feature()->GetContainer()->GetDocument();
    m_uuid = document ? document->GetUuid() : ZORUuid();
    unsigned int number = Feature()->GetIdentifier();
    for (std::size_t i = 0; number; number >>= 8) m_uuid.bytes[i++] ^= static_cast<unsigned char>(number);
    return &m_uuid;
  }

 private:
  static ZORISpecAttrKey* AliasKey(ZORISpecAttrAccess* access) {
    return ZORKeySetMechMod::GetKeyMechanicalFeatureMMAlias(access);
  }

  mutable ZORUuid m_uuid;
};

ZOR_REGISTER_BOA(ZORIAlias, ZORNamesExt)
ZOR_REGISTER_BOA(ZORIJournalingSpec, ZORNamesExt)
ZOR_REGISTER_BOA(ZORIUuid, ZORNamesExt)
