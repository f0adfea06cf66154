// Compares the inputs of a feature with those of its last build. ArePersistent compares selections and
// parameters. Shapes are compared later, by the operator that makes the feature's body: for it, ArePersistent
// only lists them. Record is for the mode ZORMbiInitFastRunContext_AdvancedInputs: it compares nothing, but
// notes the old and the new states of the inputs.
#pragma once

#include "FastRunParameters.h"
#include "ZORGeometryLists.h"
#include "ZORMbiUpdateDataCollectorElem.h"

class FastRunInputs {
 public:
  ZORContextForFastRun& context;
  // The bodies that the operator worked with in the last run, and today's bodies of the same inputs. Both
  // lists have the same order.
  const ZORListPtrZORBody& oldInputs;
  const ZORListPtrZORBody& newInputs;
  const ZOROmxAny& storedValues;
  const FastRunParameters& parameters;
  // Parallel lists that name parameters by their feature and attribute. Of the parameters that the designer
  // sees, only the named ones count; when the lists are empty, all of them count.
  const ZORListValZORBaseUnknown_var& holders;
  const ZORListValZORISpecAttrKey_var& keys;

  // Bodies of the inputs that are no selections: the operator compares only these.
  ZORListPtrZORBody oldShapes{};
  ZORListPtrZORBody newShapes{};

  // Whether all selections, and all parameters that count, are as they were. If not, the answer is
  // S_FALSE, and the message usually names what has changed.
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
  // Whether a change of the parameter matters, as `holders` and `keys` tell.
  HRESULT Counts(const Attribute& parameter, bool& counts) const;
};
