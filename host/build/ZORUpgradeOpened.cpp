#include "ZORUpgradeOpened.h"

#include "TraceErrorsOf.h"
#include "ZORFeatureContainer.h"
#include "ZORIUpgrade.h"
#include "ZORLastError.h"
#include "ZORUpgradeContext.h"

namespace {

struct OpeningContext final : ZORUpgradeContext {
  HRESULT LastSave(int*, int*) const override { return E_FAIL; }
  HRESULT NextSave(int*, int*) const override { return E_FAIL; }
  HRESULT UpgradeControl(unsigned int* control) const override {
    *control = 1;  // the document is being opened
    return S_OK;
  }
};

// Upgrades clear the host's last errors. This object puts them back in the end, as they tell whoever opens an
// assembly why parts are missing.
class KeptLastErrors {
 public:
  KeptLastErrors() = default;
  ~KeptLastErrors() {
    ZORMbiErrorServices::CleanLastError(__FILE__, __LINE__);
    for (const ZORLastError* error : {&m_failure, &m_warning, &m_latest}) error->PassUp();
  }
  KeptLastErrors(const KeptLastErrors&) = delete;
  KeptLastErrors& operator=(const KeptLastErrors&) = delete;

 private:
  const ZORLastError m_failure = ZORLastError::Of(E_FAIL), m_warning = ZORLastError::Of(S_FALSE),
                     m_latest = ZORLastError::Latest();
};

}  // namespace

void ZORUpgradeOpened(const ZORFeatureContainer& container) {
  std::vector<ZORHandle<ZORFeature>> featuresToUpgrade;  // an upgrade may make and remove features
  for (ZORFeature* const feature : container.GetFeatures()) {
    if (feature->GetMetaObject()->FindEntry(ZORIUpgrade::ClassId())) featuresToUpgrade.emplace_back(feature);
  }
  const OpeningContext context;
  const KeptLastErrors keptErrors;
  for (const ZORHandle<ZORFeature>& feature : featuresToUpgrade) {
    TraceErrorsOf([&] {
      if (!feature->IsNull()) ZORIUpgrade_var(feature)->Upgrade(&context);
    });
  }
}
