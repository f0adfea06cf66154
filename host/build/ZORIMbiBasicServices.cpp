#include "ZORIMbiBasicServices.h"

#include <algorithm>
#include <vector>

#include "ZORBaseUnknown_WR.h"

namespace {

// The features whose algorithms are being upgraded.
std::vector<ZORBaseUnknown_WR>& FeaturesInUpgrade() {
  static std::vector<ZORBaseUnknown_WR> features;
  return features;
}

auto FindInUpgrade(ZORBaseUnknown* feature) {
  return std::find_if(
      FeaturesInUpgrade().begin(), FeaturesInUpgrade().end(),
      [feature](const ZORBaseUnknown_WR& entry) { return entry.Get() && entry.Get()->IsEqual(feature); });
}

class BasicServices : public ZORIMbiBasicServices {
 public:
  HRESULT BeforeUpgradeAlgorithmConfiguration(ZORBaseUnknown* feature, ZORBaseUnknown*) override {
    if (!feature) return E_INVALIDARG;
    std::erase_if(FeaturesInUpgrade(), [](const ZORBaseUnknown_WR& entry) { return !entry.Get(); });
    if (FindInUpgrade(feature) == FeaturesInUpgrade().end())
      FeaturesInUpgrade().emplace_back(feature->GetImpl());
    return S_OK;
  }
  HRESULT AfterUpgradeAlgorithmConfiguration(ZORBaseUnknown* feature, ZORBaseUnknown*) override {
    if (!feature) return E_INVALIDARG;
    if (const auto entry = FindInUpgrade(feature); entry != FeaturesInUpgrade().end())
      FeaturesInUpgrade().erase(entry);
    return S_OK;
  }
  HRESULT IsStartedUpgradeAlgorithmConfiguration(ZORBaseUnknown* feature, ZORBoolean& isStarted,
                                                 ZORBaseUnknown*) override {
    isStarted = feature && FindInUpgrade(feature) != FeaturesInUpgrade().end();
    return feature ? S_OK : E_INVALIDARG;
  }
  HRESULT GetColorAlgorithmBehavior(ZORBaseUnknown*, ZORMbiAlgoColorBehavior& behaviour) override {
    behaviour = ZORMbiAlgoColorBehavior_None;
    return S_OK;
  }
};

}  // namespace

HRESULT ZORCreateZORIMbiBasicServices(ZORIMbiBasicServices*& services) {
  services = new BasicServices;
  return S_OK;
}
