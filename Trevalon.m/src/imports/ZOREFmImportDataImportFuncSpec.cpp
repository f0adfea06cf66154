// Keeps the data of a new import until the import is ready.
#include <memory>

#include "ZORExtension.h"
#include "ZORFmIsImportData.h"
#include "ZORIFmImportData.h"

class ZOREFmImportDataImportFuncSpec : public ZORExtension<ZOREFmImportDataImportFuncSpec, ZORIFmImportData> {
 public:
  static constexpr ZORClassInfo Info{2, ZORIFmImportData::MetaObject, {"ImportFunctionalSpecification"}};

  HRESULT SetImportData(const ZORFmIsImportData& data) override {
    // Earlier data are in use until ResetImportData.
    if (m_data) return E_FAIL;
    m_data = std::make_unique<ZORFmIsImportData>();
    m_data->TakeAll(data);
    return S_OK;
  }
  HRESULT GetImportData(ZORFmIsImportData*& data) override {
    data = m_data.get();
    return data ? S_OK : S_FALSE;
  }
  ZORBoolean IsImportData() override { return TRUE; }
  HRESULT ResetImportData() override {
    const auto dropped = std::move(m_data);
    return dropped ? S_OK : S_FALSE;
  }

 private:
  std::unique_ptr<ZORFmIsImportData> m_data;
};
ZOR_REGISTER_BOA(ZORIFmImportData, ZOREFmImportDataImportFuncSpec)
