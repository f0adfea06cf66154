// The host's own class for what links ask of a feature.
#include "ZORDocument.h"
#include "ZORExtension.h"
#include "ZORFeature.h"
#include "ZORFeatureExtension.h"
#include "ZORFeatureLink.h"
#include "ZORGetInfoOnLink.h"
#include "ZORILinkableObject.h"
#include "ZORIOmbLinkSynchroStamp.h"
#include "ZORISpecObject.h"
#include "ZOROmxAny.h"

namespace {

constexpr int AsBytes = 3;

}  // namespace

class ZORLinkableExt
    : public ZORExtension<ZORLinkableExt, ZORFeatureExtension, ZORILinkableObject, ZORIOmbLinkSynchroStamp> {
 public:
  static constexpr ZORClassInfo Info{4, ZORBaseUnknown::MetaObject, {"MechanicalFeature"}};

  ZORDocument* GetDocument() override { return ZORSpecGetObjectDocument(Feature()); }

  // Only kind 3 is served. With another kind, or when no link to the feature can be made, `link`
  // stays as it was.
  HRESULT GetLink(int kind, _SEQUENCE_octet& link) override {
    const ZORFeatureLink::Handle linkToThis = ZORFeatureLink::To(Feature());
    if (!linkToThis || kind != AsBytes) return E_FAIL;
    link = linkToThis->GetBytes();
    return S_OK;
  }

  HRESULT GetSynchroStamp(const ZOROmxAny&, ZOROmxAny& stamp) override {
    // This test must come first, since the next line calls through a handle made from the feature.
    if (!Feature() || Feature()->IsNull()) return E_FAIL;
    stamp.SetInteger(ZORISpecObject_var(Feature())->GetUpdateStamp());
    return S_OK;
  }
};

ZOR_REGISTER_BOA(ZORILinkableObject, ZORLinkableExt)
ZOR_REGISTER_BOA(ZORIOmbLinkSynchroStamp, ZORLinkableExt)

HRESULT ZORGetInfoOnLink(const _SEQUENCE_octet& link, ZORUnicodeString& documentName, ZORIDocument*& document,
                         int& element) {
  // Cleared before the link is read, so the caller finds no old pointer after E_FAIL. The name and
  // the element number keep their former values then.
  document = nullptr;
  const ZORFeatureLink::Handle featureLink = ZORFeatureLink::Read(link);
  if (!featureLink) return E_FAIL;
  documentName = featureLink->GetPath();
  // S_OK means only that the link could be read: the result of this search isn't tested, so the
  // caller must check `document` for null.
  document = featureLink->FindDocument(nullptr);
  element = static_cast<int>(featureLink->GetFeature());
  return S_OK;
}
