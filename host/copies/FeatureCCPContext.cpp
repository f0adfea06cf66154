// Remembers for a single copy how the copying treats it, such as that it is to be deleted in the end. This is
// kept in memory only.
#include "ZORExtension.h"
#include "ZORIIdentifyContext.h"

class FeatureCCPContext : public ZORExtension<FeatureCCPContext, ZORIIdentifyContext> {
 public:
  static constexpr ZORClassInfo Info{2, ZORBaseUnknown::MetaObject, {"MechanicalFeature"}};

  HRESULT GetCCPContext(MMCCPContext& context) override {
    context = m_context;
    return S_OK;
  }
  HRESULT SetCCPContext(MMCCPContext context) override {
    m_context = context;
    return S_OK;
  }

 private:
  MMCCPContext m_context = MMCCPContext_None;
};

ZOR_REGISTER_BOA(ZORIIdentifyContext, FeatureCCPContext)
