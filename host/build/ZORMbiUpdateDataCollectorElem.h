// One input that the update data collector of a feature lists: another feature, or the value of an attribute.
#pragma once

#include <memory>
#include <vector>

#include "ZORBody.h"
#include "ZORISpecAttrAccess.h"
#include "ZORISpecAttrKey.h"
#include "ZORISpecObject.h"
#include "ZORListPtr.h"
#include "ZOROmxAny.h"

class ZORMbiUpdateDataCollectorElem {
 public:
  enum Type { InputFeature = 1, Parameter = 2 };

  // `input` is null for a parameter. `access` and `key` may be null for an input of the procedural report.
  // `infos`: kinds of ZORMbiUpdateDataCollector.
  ZORMbiUpdateDataCollectorElem(ZORISpecAttrAccess* access, ZORISpecAttrKey* key, ZORISpecObject* input,
                                unsigned int infos)
      : m_access(access), m_key(key), m_input(input), m_infos(infos) {}

  int GetType() const { return m_input ? InputFeature : Parameter; }
  unsigned int GetInfos() const { return m_infos; }
  void ForceInfo(unsigned int info) { m_infos |= info; }
  // The attribute through which the input is used. May be empty for an input of the procedural report.
  ZORUnicodeString GetAttributeName() const { return m_key ? m_key->GetName() : ""; }
  HRESULT GetAttrKey(ZORISpecAttrAccess*& access, ZORISpecAttrKey*& key) const {
    ZORISpecAttrAccess_var ownAccess = m_access;
    ZORISpecAttrKey_var ownKey = m_key;
    HandOut(ownAccess, access);
    return HandOut(ownKey, key);
  }
  HRESULT GetSpecIN(ZORISpecObject*& input) const {
    ZORISpecObject_var own = m_input;
    return HandOut(own, input);
  }
  // The body that the input had when the feature's present result was made. Null when the collector hasn't
  // kept that body. It keeps none without ZORMbiUpdateDataCollector_KeepOldBody.
  HRESULT GetOldValue(ZORBaseUnknown*& value) const {
    ZORBaseUnknown_var own(m_oldBody);
    return HandOut(own, value);
  }
  void SetOldBody(const ZORBody_var& body) { m_oldBody = body; }

  // If this input is an input handle, gives the elements collected for what the handle uses. Null when there
  // are none.
  ZORListPtr<ZORMbiUpdateDataCollectorElem>* GetListOfInputHandleUpdateDataCollectorElem() {
    return m_ofInputHandle.Size() ? &m_ofInputHandle : nullptr;
  }
  void AddOfInputHandle(std::unique_ptr<ZORMbiUpdateDataCollectorElem> element) {
    m_ofInputHandle.Append(element.get());
    m_owned.push_back(std::move(element));
  }

  // This function and the next one store the input's old and new state, which nobody reads.
  HRESULT AddInputBodiesInfos(ZORBody* oldBody, ZORBody* newBody) {
    if (!oldBody || !newBody) return E_INVALIDARG;
    m_bodies[0] = ZORBody_var(oldBody);
    m_bodies[1] = ZORBody_var(newBody);
    return S_OK;
  }
  HRESULT AddInputParameterValuesInfos(const ZOROmxAny& oldValue, const ZOROmxAny& newValue) {
    m_values[0] = oldValue;
    m_values[1] = newValue;
    return S_OK;
  }

 private:
  ZORISpecAttrAccess_var m_access;
  ZORISpecAttrKey_var m_key;
  ZORISpecObject_var m_input;
  unsigned int m_infos;
  ZORBody_var m_oldBody;
  ZORListPtr<ZORMbiUpdateDataCollectorElem> m_ofInputHandle;
  std::vector<std::unique_ptr<ZORMbiUpdateDataCollectorElem>> m_owned;
  ZORBody_var m_bodies[2];
  ZOROmxAny m_values[2];
};
