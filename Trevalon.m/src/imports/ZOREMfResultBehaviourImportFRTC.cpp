// Tells whether a bridge leads from the faces and edges of an import's result to connect to those of the
// source.
#include "Says.h"
#include "TrevalonGNServices.h"
#include "TrevalonImportServices.h"
#include "ZOREMfResultBehaviourFMAdpt.h"
#include "ZORIElementaryFunctionalSpecification.h"
#include "ZORIFmImportMngt.h"
#include "ZORIFunctionalResultToConnect.h"
#include "ZORIFunctionalSpecification.h"

class ZOREMfResultBehaviourImportFRTC
    : public ZORExtension<ZOREMfResultBehaviourImportFRTC, ZOREMfResultBehaviourFMAdpt> {
 public:
  static constexpr ZORClassInfo Info{2, ZORBaseUnknown::MetaObject, {"ImportFunctionalSolidToConnect"}};

  HRESULT GetOperatedFeature(ZORISpecObject** feature) override { return GetOperatedFeatureFRTC(feature); }

  // A result has a bridge when its import has a link to another part, with the exceptions below. For other
  // imports, the host tells whether it has made one. S_FALSE while there is no result yet.
  HRESULT HasBridge(int& has) override {
    has = 0;
    ZORBoolean hasResult = FALSE;
    const HRESULT asked = TrevalonGNServices::HasAScope(GetImpl(), hasResult);
    const ZORIFunctionalResultToConnect_var frtc(hasResult ? GetImpl() : nullptr);
    ZORIFunctionalSpecification_var import;
    ZORIElementaryFunctionalSpecification_var efs;
    if (!frtc || Failed(frtc->GetFunctionalSpecification(&import.Receive(), &efs.Receive())) ||
        !ZORIFmImportMngt_var(import)) {
      return asked;
    }
    ZORBoolean isImport = FALSE, withoutInput = FALSE, linkedOutside = FALSE;
    if (Failed(TrevalonImportServices::IsAnImport(import, isImport, withoutInput, linkedOutside)) ||
        !isImport) {
      return asked;
    }
    if (!linkedOutside) {
      has = Says(&TrevalonGNServices::HasBridge, GetImpl());
      return asked;
    }
    // The result of an elementary specification has a bridge only if that specification answers
    // ZORIFmImportMngt.
    if (efs) {
      has = ZORIFmImportMngt_var(efs) ? 1 : 0;
      return has ? S_OK : asked;
    }
    // An import may have elements inside that combine what its elementary imports bring. Then only the
    // results of the elementary imports have bridges.
    has = !TrevalonImportServices::WithInternalCFE(import) ||
          !TrevalonImportServices::WithElementaryImport(import);
    return S_OK;
  }
};
ZOR_REGISTER_TIE(ZORIMfResultBehaviour, ZOREMfResultBehaviourImportFRTC)
