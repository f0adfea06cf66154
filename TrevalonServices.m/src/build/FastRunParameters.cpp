#include "FastRunParameters.h"

#include "CollectedInput.h"
#include "Flags.h"
#include "TrevalonOmxAnyBasicServices.h"
#include "ZORContextForFastRun.h"
#include "ZORIFmInputHandle.h"
#include "ZORIFunctionalSpecificationDescription.h"
#include "ZORMbiUpdateDataCollector.h"
#include "ZORMbiUpdateDataCollectorElem.h"

FastRunParameters::FastRunParameters(ZORBaseUnknown* built)
    : m_onlyExposed(ZORIFunctionalSpecificationDescription_var(built) || ZORIFmInputHandle_var(built)) {}

HRESULT FastRunParameters::Add(const ZORListPtrZORMbiUpdateDataCollectorElem& elements) {
  bool all = true;
  for (ZORMbiUpdateDataCollectorElem* const element : elements) {
    const unsigned int infos = element ? element->GetInfos() : 0;
    if (!element) {
      all = false;
    } else if (infos & (ZORMbiUpdateDataCollector_Activity | ZORMbiUpdateDataCollector_AlgoConfig)) {
      continue;
    } else if (HasFlags(infos, ZORMbiUpdateDataCollector_Param)) {
      m_hasAny = true;
      if (m_onlyExposed && !HasFlags(infos, ZORMbiUpdateDataCollector_Exposed)) continue;
      const Attribute parameter = AttributeOf(*element);
      if (!parameter) {
        all = false;
      } else if (parameter.IsValued()) {
        m_parameters.push_back(parameter);
      }
    } else if (HasFlags(infos, ZORMbiUpdateDataCollector_InputHandle)) {
      const auto* const inner = element->GetListOfInputHandleUpdateDataCollectorElem();
      if (!ZORIFmInputHandle_var(InputOf(*element)) || (inner && Failed(Add(*inner)))) all = false;
    }
  }
  return all ? S_OK : E_FAIL;
}

ZOROmxAny FastRunParameters::GetValues() const {
  ZOROmxAny values(ZOROmxAny::List, ZOROmxAny::AnyElements);
  for (const Attribute& parameter : m_parameters) {
    ZOROmxAny pair;
    const ZORUnicodeString name = parameter.key->GetName();
    const HRESULT read =
        TrevalonOmxAnyBasicServices::SetParameterValueInOmxAny(parameter.access, parameter.key, pair, &name);
    if (read == S_OK) values.Append(pair);
  }
  return values;
}

bool FastRunParameters::FindStored(const ZOROmxAny& stored, const Attribute& parameter,
                                   ZOROmxAny& value) const {
  value = ZOROmxAny();
  const ZORUnicodeString name = parameter.key->GetName();
  // Among the parameters of this name, the given one has the place `number`. `unmatched` counts those that
  // are left without stored value.
  int unmatched = 0, number = 0;
  for (const Attribute& each : m_parameters) {
    if (each.key->GetName() != name) continue;
    ++unmatched;
    if (each.access->IsEqual(parameter.access)) number = unmatched;
  }
  for (int position = 1; position <= stored.Size(); ++position) {
    const ZOROmxAny pair = stored.Get(position);
    if (pair.Size() != 2 || pair.Get(1).GetString() != name) continue;
    --unmatched;
    if (--number == 0) value = pair.Get(2);
  }
  return unmatched == 0;
}

HRESULT CompareParameterValues(ZORContextForFastRun& context, const ZOROmxAny& oldValue,
                               const ZOROmxAny& newValue, bool& same) {
  same = false;
  const int size = oldValue.Size();
  if (newValue.Size() != size) return S_OK;  // a list got longer or shorter
  if (size == 0 || newValue.GetKind() != oldValue.GetKind()) return E_FAIL;
  if (oldValue.GetKind() == ZOROmxAny::Double) {
    same = context.AreTheyEqualInputParameters(oldValue.GetDouble(), newValue.GetDouble());
  } else if (oldValue.GetKind() != ZOROmxAny::List) {
    same = ZOROmxAny::Compare(oldValue, newValue) == 0;
  } else {
    same = true;
    for (int position = 1; same && position <= size; ++position) {
      const HRESULT compared =
          CompareParameterValues(context, oldValue.Get(position), newValue.Get(position), same);
      if (Failed(compared)) return compared;
    }
  }
  return S_OK;
}
