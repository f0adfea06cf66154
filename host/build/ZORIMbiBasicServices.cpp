#include "ZORIMbiBasicServices.h"

#include <algorithm>
#include <vector>

#include "ZORBaseUnknown_WR.h"

namespace {

// Features whose bracket is open.
std::vector<ZORBaseUnknown_WR>& Opened() {
  static std::vector<ZORBaseUnknown_WR> features;
  return features;
}

auto Find(ZORBaseUnknown* feature) {
  return std::find_if(Opened().begin(), Opened().end(), [feature](const ZORBaseUnknown_WR& opened) {
    return opened.Get() && opened.Get()->IsEqual(feature);
  });
}

class BasicServices : public ZORIMbiBasicServices {
 public:
  HRESULT BeforeUpgradeAlgorithmConfiguration(ZORBaseUnknown* feature, ZORBaseUnknown*) override {
    if (!feature) return E_INVALIDARG;
    std::erase_if(Opened(), [](const ZORBaseUnknown_WR& opened) { return !opened.Get(); });
    if (Find(feature) == Opened().end()) Opened().emplace_back(feature->GetImpl());
    return S_OK;
  }
  HRESULT AfterUpgradeAlgorithmConfiguration(ZORBaseUnknown* feature, ZORBaseUnknown*) override {
    if (!feature) return E_INVALIDARG;
    if (const auto opened = Find(feature); opened != Opened().end()) Opened().erase(opened);
    return S_OK;
  }
  HRESULT IsStartedUpgradeAlgorithmConfiguration(ZORBaseUnknown* feature, ZORBoolean& started,
                                                 ZORBaseUnknown*) override {
    started = feature && Find(feature) != Opened().end();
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
