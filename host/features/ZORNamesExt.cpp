// Host defaults of what features are called and known by: alias, journaling name, persistent identifier.
#include "ZORDocument.h"
#include "ZOREOsmAlias.h"
#include "ZORExtension.h"
#include "ZORFeatureContainer.h"
#include "ZORIJournalingSpec.h"
#include "ZORIUuid.h"

class ZORNamesExt : public ZORExtension<ZORNamesExt, ZOREOsmAlias, ZORIJournalingSpec, ZORIUuid> {
 public:
  static constexpr ZORClassInfo Info{2, ZORBaseUnknown::MetaObject, {"MechanicalFeature"}};

  // The name that was set, else the same as GetJournalingName.
  ZORUnicodeString GetAlias() override {
    return Feature() ? ZORUnicodeString(Feature()->GetShownName()) : ZORUnicodeString();
  }

  ZORUnicodeString GetJournalingName() override {
    return Feature() ? ZORUnicodeString(Feature()->GetName()) : ZORUnicodeString();
  }

  // Computed from the document's identifier, the feature's number, and a random mark of the opening in which
  // the document gave that number. So the identifier needn't be saved with the feature.
  const ZORUuid* GetUuid() const override {
    if (!Feature() || Feature()->IsNull()) return nullptr;
    const ZORDocument* const document = Feature()->GetContainer()->GetDocument();
    m_uuid = document ? document->GetUuid() : ZORUuid();
    const unsigned int number = Feature()->GetIdentifier();
    Mix(number, 0);
    Mix(Feature()->GetContainer()->GetMark(number), sizeof(number));
    return &m_uuid;
  }

 private:
  void Mix(unsigned int value, std::size_t place) const {
    for (; value; value >>= 8) m_uuid.bytes[place++] ^= static_cast<unsigned char>(value);
  }

  mutable ZORUuid m_uuid;
};

ZOR_REGISTER_BOA(ZORIAlias, ZORNamesExt)
ZOR_REGISTER_BOA(ZORIJournalingSpec, ZORNamesExt)
ZOR_REGISTER_BOA(ZORIUuid, ZORNamesExt)
