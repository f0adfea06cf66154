#include "FastRunInputs.h"

#include "AliasOf.h"
#include "CollectedInput.h"
#include "Flags.h"
#include "TrevalonAttributesServices.h"
#include "TrevalonGNServices.h"
#include "TrevalonOmxAnyBasicServices.h"
#include "ZORBody.h"
#include "ZORContextForFastRun.h"
#include "ZORIFmInputHandle.h"
#include "ZORMbiUpdateDataCollector.h"

namespace {

HRESULT ReadValue(const Attribute& parameter, ZOROmxAny& value) {
  return TrevalonOmxAnyBasicServices::SetParameterValueInOmxAny(parameter.access, parameter.key, value,
                                                                nullptr);
}

}  // namespace

FastRunInputs::Kind FastRunInputs::KindOf(const ZORMbiUpdateDataCollectorElem& element) {
  const unsigned int infos = element.GetInfos();
  if (HasFlags(infos, ZORMbiUpdateDataCollector_BREP)) return Kind::Selection;
  if (HasFlags(infos, ZORMbiUpdateDataCollector_HasAScope)) return Kind::Shape;
  if (HasFlags(infos, ZORMbiUpdateDataCollector_Exposed)) return Kind::Parameter;
  return HasFlags(infos, ZORMbiUpdateDataCollector_InputHandle) ? Kind::InputHandle : Kind::Other;
}

HRESULT FastRunInputs::ArePersistent(const ZORListPtrZORMbiUpdateDataCollectorElem& elements,
                                     bool& persistent, ZORUnicodeString& message) {
  persistent = false;
  bool allCompared = elements.Size() > 0 && oldInputs.Size() == newInputs.Size();
  bool allSame = true;
  for (ZORMbiUpdateDataCollectorElem* const element : elements) {
    const ZORUnicodeString messageBefore = message;
    bool same = true;
    if (!element || Failed(Compare(*element, same, message))) {
      allCompared = false;
    } else if (!same) {
      allSame = false;
      if (message != messageBefore) return S_FALSE;  // else a later element may still tell the reason
    }
  }
  persistent = allCompared && allSame;
  if (!allSame) return S_FALSE;
  return allCompared ? S_OK : E_FAIL;
}

HRESULT FastRunInputs::Compare(ZORMbiUpdateDataCollectorElem& element, bool& same,
                               ZORUnicodeString& message) {
  switch (KindOf(element)) {
    case Kind::Selection:
      return CompareSelection(InputOf(element), same, message);
    case Kind::Shape: {
      ZORBody *oldBody, *newBody;
      if (Failed(RetrieveBodies(InputOf(element), oldBody, newBody))) return E_FAIL;
      oldShapes.Append(oldBody);
      newShapes.Append(newBody);
      return S_OK;
    }
    case Kind::Parameter:
      return CompareParameter(element, same, message);
    case Kind::InputHandle: {
      if (!ZORIFmInputHandle_var(InputOf(element))) return E_FAIL;
      const auto* const inner = element.GetListOfInputHandleUpdateDataCollectorElem();
      same = false;  // nothing is known of what a handle without elements uses
      return inner ? ArePersistent(*inner, same, message) : S_OK;
    }
    case Kind::Other:
      return S_OK;
  }
  return E_FAIL;
}

HRESULT FastRunInputs::CompareSelection(const ZORISpecObject_var& input, bool& same,
                                        ZORUnicodeString& message) {
  ZORBody *oldBody, *newBody;
  if (Failed(RetrieveBodies(input, oldBody, newBody))) return E_FAIL;
  same = context.AreTheyEqualInputBodies(oldBody, newBody, -1, nullptr);
  if (!same) message.Append(" (Modified BRep " + AliasOf(input) + ") ");
  return S_OK;
}

HRESULT FastRunInputs::CompareParameter(const ZORMbiUpdateDataCollectorElem& element, bool& same,
                                        ZORUnicodeString& message) {
  const Attribute parameter = AttributeOf(element);
  bool counts = false;
  if (Failed(Counts(parameter, counts))) return E_FAIL;
  if (!counts) return S_OK;

  ZOROmxAny oldValue, newValue;
  if (!parameters.FindStored(storedValues, parameter, oldValue)) {
    same = false;
  } else if (Failed(ReadValue(parameter, newValue)) ||
             Failed(CompareParameterValues(context, oldValue, newValue, same))) {
    return E_FAIL;
  }
  if (!same) {
    message.Append(" (Modified Param " + parameter.key->GetName() + " value of " + AliasOf(parameter.access) +
                   ") ");
  }
  return S_OK;
}

HRESULT FastRunInputs::Record(const ZORListPtrZORMbiUpdateDataCollectorElem& elements) {
  bool allRecorded = elements.Size() > 0 && oldInputs.Size() == newInputs.Size();
  for (ZORMbiUpdateDataCollectorElem* const element : elements) {
    if (!element || Failed(RecordOne(*element))) allRecorded = false;
  }
  return allRecorded ? S_OK : E_FAIL;
}

HRESULT FastRunInputs::RecordOne(ZORMbiUpdateDataCollectorElem& element) {
  switch (KindOf(element)) {
    case Kind::Selection:
    case Kind::Shape: {
      ZORBody *oldBody, *newBody;
      if (Failed(RetrieveBodies(InputOf(element), oldBody, newBody))) return E_FAIL;
      return element.AddInputBodiesInfos(oldBody, newBody);
    }
    case Kind::Parameter:
      return RecordParameter(element);
    case Kind::InputHandle: {
      if (!ZORIFmInputHandle_var(InputOf(element))) return E_FAIL;
      const auto* const inner = element.GetListOfInputHandleUpdateDataCollectorElem();
      return inner ? Record(*inner) : S_OK;
    }
    case Kind::Other:
      return S_OK;
  }
  return E_FAIL;
}

HRESULT FastRunInputs::RecordParameter(ZORMbiUpdateDataCollectorElem& element) {
  const Attribute parameter = AttributeOf(element);
  bool counts = false;
  if (Failed(Counts(parameter, counts))) return E_FAIL;
  if (!counts) return S_OK;
  ZOROmxAny oldValue, newValue;
  parameters.FindStored(storedValues, parameter, oldValue);
  return Failed(ReadValue(parameter, newValue)) ? E_FAIL
                                                : element.AddInputParameterValuesInfos(oldValue, newValue);
}

HRESULT FastRunInputs::RetrieveBodies(ZORBaseUnknown* feature, ZORBody*& oldBody, ZORBody*& newBody) const {
  oldBody = newBody = nullptr;
  ZORBody_var body;
  if (!feature || Failed(TrevalonGNServices::GetBody(feature, body)) || !body) return E_FAIL;
  const int position = newInputs.Locate(body);
  if (!position || !oldInputs[position]) return E_FAIL;
  oldBody = oldInputs[position];
  newBody = body;
  return S_OK;
}

HRESULT FastRunInputs::Counts(const Attribute& parameter, bool& counts) const {
  if (!parameter) return E_FAIL;
  int position = 0;
  ZORBoolean allCount = FALSE;
  const HRESULT located = TrevalonAttributesServices::LocateAttribute(parameter.access, parameter.key,
                                                                      &holders, &keys, position, allCount);
  counts = allCount || position > 0;
  return Failed(located) ? E_FAIL : S_OK;
}
