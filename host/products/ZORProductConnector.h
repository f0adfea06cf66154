// An element as seen through an instance. The assembly stores no connectors: two with the same instance and
// element count as the same one.
#pragma once

#include "ZORIConnector.h"
#include "ZORIProduct.h"

class ZORProductConnector : public ZORIConnector {
 public:
  ZORProductConnector(const ZORIProduct_var& instance, const ZORBaseUnknown_var& element)
      : m_instance(instance), m_element(element) {}

  HRESULT GetPointedElement(ZORBaseUnknown*& element) override {
    ZORBaseUnknown_var pointed = m_element;
    return HandOut(pointed, element);
  }
  HRESULT GetProduct(ZORIProduct*& product) override {
    ZORIProduct_var instance = m_instance;
    return HandOut(instance, product);
  }

  ZORBoolean IsEqual(const ZORBaseUnknown* other) const override {
    const auto* connector = dynamic_cast<const ZORProductConnector*>(other);
    return connector && connector->m_instance == m_instance && connector->m_element == m_element;
  }

 private:
  ZORIProduct_var m_instance;
  ZORBaseUnknown_var m_element;
};
