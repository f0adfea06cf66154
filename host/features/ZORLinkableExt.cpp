// Host defaults of what links to a feature ask of it.
#include "ZORByteStream.h"
#include "ZORDocument.h"
#include "ZORExtension.h"
#include "ZORFeature.h"
#include "ZORFeatureExtension.h"
#include "ZORGetInfoOnLink.h"
#include "ZORILinkableObject.h"
#include "ZORIOmbLinkSynchroStamp.h"
#include "ZOROmxAny.h"

namespace {

constexpr int AsBytes = 3;

}  // namespace

class ZORLinkableExt
    : public ZORExtension<ZORLinkableExt, ZORFeatureExtension, ZORILinkableObject, ZORIOmbLinkSynchroStamp> {
 public:
  static constexpr ZORClassInfo Info{4, ZORBaseUnknown::MetaObject, {"MechanicalFeature"}};

  ZORDocument* GetDocument() override { return ZORSpecGetObjectDocument(Feature()); }

  HRESULT GetLink(int kind, _SEQUENCE_octet& link) override {
    const ZORDocument* const document = GetDocument();
    if (!document || kind != AsBytes) return E_FAIL;
    ZORByteWriter stream;
    stream.WriteText(document->StorageName().GetText());
    stream.WriteBytes(document->GetUuid().bytes.data(), document->GetUuid().bytes.size());
    stream.WriteNumber(Feature()->GetIdentifier());
    const std::string& bytes = stream.GetBytes();
    link = _SEQUENCE_octet(std::vector<unsigned char>(bytes.begin(), bytes.end()));
    return S_OK;
  }

  HRESULT GetSynchroStamp(const ZOROmxAny&, ZOROmxAny& stamp) override {
    if (!Feature() || Feature()->IsNull()) return E_FAIL;
    stamp.SetInteger(Feature()->GetUpdateStamp());
    return S_OK;
  }
};

ZOR_REGISTER_BOA(ZORILinkableObject, ZORLinkableExt)
ZOR_REGISTER_BOA(ZORIOmbLinkSynchroStamp, ZORLinkableExt)

HRESULT ZORGetInfoOnLink(const _SEQUENCE_octet& link, ZORUnicodeString& documentName, ZORIDocument*& document,
                         int& element) {
  document = nullptr;
  const std::string bytes(link.GetItems().begin(), link.GetItems().end());
  ZORByteReader stream(bytes);
  try {
    const std::string name = stream.ReadText();
    ZORUuid uuid;
    std::ranges::copy(stream.ReadBytes(uuid.bytes.size()), reinterpret_cast<char*>(uuid.bytes.data()));
    const std::uint64_t identifier = stream.ReadNumber();
    if (!stream.IsAtEnd() || !identifier || identifier > INT32_MAX) return E_FAIL;
    documentName = name;
    document = ZORDocument::FindOpen(uuid);
    element = static_cast<int>(identifier);
  } catch (const ZORDamagedData&) {
    return E_FAIL;
  }
  return S_OK;
}
