// Parameters with which a result is built. They are stored with it as pairs of a name and a value, in the
// order of the elements that the update transaction collected; the parameters of input handles stand among
// the others. Inputs of one specification may have parameters of the same name: the first one of today is
// compared with the first one of the last run, and so on.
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
  // For a specification or an input handle, only the values of parameters that the designer sees are stored.
  explicit FastRunParameters(ZORBaseUnknown* built);

  // E_FAIL when an element can't be read; the others are taken all the same.
  HRESULT Add(const ZORListPtrZORMbiUpdateDataCollectorElem& elements);
  bool HasAny() const { return m_hasAny; }

  // Today's values, to be stored.
  ZOROmxAny GetValues() const;
  // The stored value of a parameter. False when there are more or fewer stored values of this name
  // than parameters: then it can't be told which value belongs to which parameter.
  bool FindStored(const ZOROmxAny& stored, const Attribute& parameter, ZOROmxAny& value) const;

 private:
  bool m_onlyExposed;
  bool m_hasAny = false;
  std::vector<Attribute> m_parameters;
};

// Numbers may differ by the tolerance of the context. E_FAIL for values that can't be compared,
// such as a number and a text.
HRESULT CompareParameterValues(ZORContextForFastRun& context, const ZOROmxAny& oldValue,
                               const ZOROmxAny& newValue, bool& same);
