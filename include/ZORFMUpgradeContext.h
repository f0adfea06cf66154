// The context of an upgrade that the library or an application starts by itself:
//
//   ZORFMUpgradeContext context;
//   context.SetUpgradeControl(2);  // as if the designer asked for it; 1: as if the document were opened
//   ZORIUpgrade_var(body)->Upgrade(&context);
#pragma once

#include "ZORUpgradeContext.h"

class ZORFMUpgradeContext final : public ZORUpgradeContext {
 public:
  HRESULT LastSave(int* first, int* second) const override { return Tell(m_lastSave, first, second); }
  HRESULT NextSave(int* first, int* second) const override { return Tell(m_nextSave, first, second); }
  HRESULT UpgradeControl(unsigned int* control) const override {
    if (!m_control) return E_FAIL;
    *control = m_control;
    return S_OK;
  }
  void SetLastSave(int first, int second) { m_lastSave = {first, second}; }
  void SetUpgradeControl(unsigned int control) { m_control = control; }

 private:
  struct Version {
    int first, second;
  };
  static HRESULT Tell(const Version& version, int* first, int* second) {
    if (!version.first || !version.second) return E_FAIL;
    *first = version.first;
    *second = version.second;
    return S_OK;
  }

  Version m_lastSave{0, 0};
  Version m_nextSave{5, 18};
  unsigned int m_control = 1;
};
