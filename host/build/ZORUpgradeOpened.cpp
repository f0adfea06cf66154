#include "ZORUpgradeOpened.h"

#include "TraceErrorsOf.h"
#include "ZORFeatureContainer.h"
#include "ZORIUpgrade.h"
#include "ZORLastError.h"
#include "ZORUpgradeContext.h"

namespace {

struct Opening final : ZORUpgradeContext {
  HRESULT LastSave(int*, int*) const override { return E_FAIL; }
  HRESULT NextSave(int*, int*) const override { return E_FAIL; }
  HRESULT UpgradeControl(unsigned int* control) const override {
    *control = 1;
    return S_OK;
  }
};

// Puts back the last errors, which upgrades empty: who opens an assembly reads there why parts are missing.
class KeptLastErrors {
 public:
  KeptLastErrors() = default;
  ~KeptLastErrors() {
    ZORMbiErrorServices::CleanLastError(__FILE__, __LINE__);
    for (const ZORLastError* each : {&m_failure, &m_warning, &m_latest}) each->PassUp();
  }
  KeptLastErrors(const KeptLastErrors&) = delete;
  KeptLastErrors& operator=(const KeptLastErrors&) = delete;

 private:
  const ZORLastError m_failure = ZORLastError::Of(E_FAIL), m_warning = ZORLastError::Of(S_FALSE),
                     m_latest = ZORLastError::Latest();
};

}  // namespace

void ZORUpgradeOpened(const ZORFeatureContainer& container) {
  std::vector<ZORHandle<ZORFeature>> asked;  // an upgrade may make and remove features
  for (ZORFeature* const feature : container.GetFeatures()) {
    if (feature->GetMetaObject()->FindEntry(ZORIUpgrade::ClassId())) asked.emplace_back(feature);
  }
  const Opening opening;
  const KeptLastErrors kept;
  for (const ZORHandle<ZORFeature>& each : asked) {
    TraceErrorsOf([&] {
      if (!each->IsNull()) ZORIUpgrade_var(each)->Upgrade(&opening);
    });
  }
}
