// Shows any feature as a list of inputs, each of which is an attribute. The constructor gets the keys of
// these attributes, and in the same order the features that hold them.
#pragma once

#include "ZORIMmiSpecification.h"
#include "ZORLists.h"
#include "ZORMmrGenericInputLink.h"

class ZORMmrGenericSpec : public ZORIMmiSpecification {
 public:
  ZORMmrGenericSpec(const ZORListValZORBaseUnknown_var& holders, const ZORListValZORISpecAttrKey_var& keys)
      : m_holders(holders), m_keys(keys) {}

  HRESULT GetInputLink(const char* name, ZORMmrGenericInputLink*& input) override {
    input = nullptr;
    for (int i = 1; i <= m_keys.Size(); ++i) {
      if (m_keys[i]->GetName() != name) continue;
      input = new ZORMmrGenericInputLink(m_holders[i], m_keys[i]);
      return S_OK;
    }
    return E_FAIL;
  }

 private:
  ZORListValZORBaseUnknown_var m_holders;
  ZORListValZORISpecAttrKey_var m_keys;
};
