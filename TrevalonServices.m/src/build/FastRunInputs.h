// Compares the inputs of a feature with those of its last run. ArePersistent compares selections and
// parameters, and gathers the shapes, which the operator compares. Record is for the mode with advanced
// inputs: it compares nothing, but notes the old and the new state of each input.
#pragma once

#include "FastRunParameters.h"
#include "ZORGeometryLists.h"
#include "ZORMbiUpdateDataCollectorElem.h"

class FastRunInputs {
 public:
  ZORContextForFastRun& context;
  // The bodies that the operator worked with in the last run, and those that it will work with now. Both
  // lists have the same order.
  const ZORListPtrZORBody& oldInputs;
  const ZORListPtrZORBody& newInputs;
  const ZOROmxAny& storedValues;
  const FastRunParameters& parameters;
  // Only the parameters in these parallel lists count; all when the lists are empty.
  const ZORListValZORBaseUnknown_var& holders;
  const ZORListValZORISpecAttrKey_var& keys;

  // Bodies of the inputs that are no selections: the operator compares only these.
  ZORListPtrZORBody oldShapes{};
  ZORListPtrZORBody newShapes{};

  // Whether all selected cells and all parameters are as they were. If not, the answer is S_FALSE, and the
  // message usually names what has changed.
  HRESULT ArePersistent(const ZORListPtrZORMbiUpdateDataCollectorElem& elements, bool& persistent,
                        ZORUnicodeString& message);
  HRESULT Record(const ZORListPtrZORMbiUpdateDataCollectorElem& elements);

 private:
  enum class Kind { Selection, Shape, Parameter, InputHandle, Other };

  static Kind KindOf(const ZORMbiUpdateDataCollectorElem& element);
  HRESULT Compare(ZORMbiUpdateDataCollectorElem& element, bool& same, ZORUnicodeString& message);
  HRESULT CompareSelection(const ZORISpecObject_var& input, bool& same, ZORUnicodeString& message);
  HRESULT CompareParameter(const ZORMbiUpdateDataCollectorElem& element, bool& same,
                           ZORUnicodeString& message);
  HRESULT RecordOne(ZORMbiUpdateDataCollectorElem& element);
  HRESULT RecordParameter(ZORMbiUpdateDataCollectorElem& element);

  // Finds the feature's body among the new inputs, and the body that was in its place in the last run.
  HRESULT RetrieveBodies(ZORBaseUnknown* feature, ZORBody*& oldBody, ZORBody*& newBody) const;
  HRESULT Counts(const Attribute& parameter, bool& counts) const;
};
