// A conditional report decides whether the shape of a feature must be built again. This class counts those
// that are under way in a part, and can make all features of the part forget their last decision.
#include "ForEach.h"
#include "TrevalonBasicServices.h"
#include "ZORExtension.h"
#include "ZORIDescendants.h"
#include "ZORIFmConditionalReportManager.h"
#include "ZORIFmConditionalReportMngt.h"

class ZOREFmConditionalReportManagerPart
    : public ZORExtension<ZOREFmConditionalReportManagerPart, ZORIFmConditionalReportManager> {
 public:
  static constexpr ZORClassInfo Info{2, ZORIFmConditionalReportManager::MetaObject, {"MechanicalPart"}};

  HRESULT StartConditionalReport(ZORBaseUnknown* manager) override {
    unsigned int number = 0;
    const HRESULT read = TrevalonBasicServices::GetDiezele(manager, number);
    ++m_count;
    m_numbers.Append(static_cast<int>(number));
    return read;
  }

  HRESULT EndConditionalReport(ZORBaseUnknown* manager) override {
    unsigned int number = 0;
    const HRESULT read = TrevalonBasicServices::GetDiezele(manager, number);
    m_numbers.RemoveValue(static_cast<int>(number));
    if (--m_count == 0) m_numbers.RemoveAll();
    return read;
  }

  HRESULT EndConditionalReportWithError(ZORBaseUnknown*, ZORError*) override {
    m_count = 0;
    m_numbers.RemoveAll();
    return S_FALSE;
  }

  HRESULT AddFeature(ZORBaseUnknown*) override { return S_FALSE; }
  HRESULT IsFeatureIn(ZORBaseUnknown*, ZORBoolean&) override { return S_FALSE; }

  HRESULT UnsetAllImpactReports() override {
    ZORListValZORBaseUnknown_var managers;
    if (Failed(GetAllConditionalReportMngts(managers, nullptr))) return E_FAIL;
    return ForEach(managers, [](ZORBaseUnknown& feature) {
      const ZORIFmConditionalReportMngt_var manager(&feature);
      return manager ? manager->UnsetImpactReport() : E_FAIL;
    });
  }

  HRESULT GetAllConditionalReportMngts(ZORListValZORBaseUnknown_var& managers,
                                       ZORBaseUnknown* root) override {
    managers.RemoveAll();
    const ZORIDescendants_var descendants(root ? root : GetImpl());
    if (!descendants) return E_FAIL;
    ZORListValZORISpecObject_var found;
    descendants->GetAllChildren(ZORIFmConditionalReportMngt::ClassName(), found);
    return ForEach(found, [&](ZORISpecObject& feature) {
      managers.Append(ZORBaseUnknown_var(&feature));
      return S_OK;
    });
  }

 private:
  // How many features have a report under way, and the diezele numbers of these features. When the update
  // of one of them fails, both are set back, even if other reports are still under way.
  int m_count = 0;
  ZORRawCollint m_numbers;
};
ZOR_REGISTER_BOA(ZORIFmConditionalReportManager, ZOREFmConditionalReportManagerPart)
