// Holds the data of a user-defined specification while it is made. The data aren't saved.
#include <optional>

#include "ZORExtension.h"
#include "ZORFmIsUdfData.h"
#include "ZORIFmUDFData.h"

class ZOREFmUDFData : public ZORExtension<ZOREFmUDFData, ZORIFmUDFData> {
 public:
  static constexpr ZORClassInfo Info{2, ZORIFmUDFData::MetaObject, {"UdfFunctionalSpecification"}};

  HRESULT SetUDFData(const ZORFmIsUdfData& data) override {
    ZORFmIsUdfData& held = m_data ? *m_data : m_data.emplace();
    held.TakeAll(data);
    return S_OK;
  }
  HRESULT GetUDFData(ZORFmIsUdfData*& data) override {
    data = m_data ? &*m_data : nullptr;
    return S_OK;
  }
  ZORBoolean IsUDFData() override { return m_data ? TRUE : FALSE; }
  HRESULT ResetUDFData() override {
    m_data.reset();
    return S_OK;
  }
  // Drops the data when the feature is deleted or unloaded, as they keep other features alive.
  HRESULT ChangeComponentState(ZORComponentState from, ZORComponentState to, void* context) override {
    if (to != ZORComponentState::Living) m_data.reset();
    return ZORIFmUDFData::ChangeComponentState(from, to, context);
  }

 private:
  std::optional<ZORFmIsUdfData> m_data;
};
ZOR_REGISTER_BOA(ZORIFmUDFData, ZOREFmUDFData)
