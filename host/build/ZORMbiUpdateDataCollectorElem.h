// One input of a feature that may have changed since its last update: a feature, or a parameter value.
#pragma once

#include "ZORISpecAttrAccess.h"
#include "ZORISpecAttrKey.h"
#include "ZORISpecObject.h"

class ZORMbiUpdateDataCollectorElem {
 public:
  enum Type { InputFeature = 1, Parameter = 2 };

  // `input` is null for a parameter. `infos`: kinds of ZORMbiUpdateDataCollector.
  ZORMbiUpdateDataCollectorElem(ZORISpecAttrAccess* access, ZORISpecAttrKey* key, ZORISpecObject* input,
                                unsigned int infos)
      : m_access(access), m_key(key), m_input(input), m_infos(infos) {}

  int GetType() const { return m_input ? InputFeature : Parameter; }
  unsigned int GetInfos() const { return m_infos; }
  void ForceInfo(unsigned int info) { m_infos |= info; }
  // The attribute through which the input is used; empty for inputs of the procedural report.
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

 private:
  ZORISpecAttrAccess_var m_access;
  ZORISpecAttrKey_var m_key;
  ZORISpecObject_var m_input;
  unsigned int m_infos;
};
