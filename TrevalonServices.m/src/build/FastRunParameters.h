// Parameters with which a result was built. They are stored with it as pairs of a name and a value, in the
// order of the elements that the update transaction collected; those of input handles stand among them.
// Inputs of one specification may have parameters of the same name: the first one of today is compared with
// the first one of the last run, and so on.
#pragma once

#include "Attribute.h"
#include "ZORListPtr.h"
#include "ZORLists.h"
#include "ZOROmxAny.h"

class ZORContextForFastRun;
class ZORMbiUpdateDataCollectorElem;
using ZORListPtrZORMbiUpdateDataCollectorElem = ZORListPtr<ZORMbiUpdateDataCollectorElem>;

class FastRunParameters {
 public:
  // For a specification or an input handle, only parameters that the designer sees count.
  explicit FastRunParameters(ZORBaseUnknown* built);

  // E_FAIL when an element can't be read; the others are taken all the same.
  HRESULT Add(const ZORListPtrZORMbiUpdateDataCollectorElem& elements);
  bool HasAny() const { return m_hasAny; }

  // Today's values, to be stored.
  ZOROmxAny GetValues() const;
  // The stored value of a parameter. False when the number of parameters of this name has changed: then it
  // can't be told which was which.
  bool FindStored(const ZOROmxAny& stored, const Attribute& parameter, ZOROmxAny& value) const;

 private:
  bool m_onlyExposed;
  bool m_hasAny = false;
  std::vector<Attribute> m_parameters;
};

// Numbers may differ by the tolerance of the context. E_FAIL for values of different kinds.
HRESULT CompareParameterValues(ZORContextForFastRun& context, const ZOROmxAny& oldValue,
                               const ZOROmxAny& newValue, bool& same);
