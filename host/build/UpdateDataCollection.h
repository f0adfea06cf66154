// Collects what has changed for the update of a feature: compares what its attributes of quality `in` hold
// with what they held when its results were made. Without a record of that, as after reopening, all inputs
// count as changed.
#pragma once

#include <set>
#include <vector>

#include "ZORBuildRecord.h"
#include "ZORIMbiUpdateDataCollectorServices.h"
#include "ZORISpecAttrAccess.h"
#include "ZORISpecAttrKey.h"
#include "ZORISpecObject.h"

class UpdateDataCollection {
 public:
  // `behavior` tells by bits of ZORMbiUpdateDataCollector what to look at. What is found goes to `elements`.
  UpdateDataCollection(ZORFeature& feature, unsigned int behavior,
                       ZORListPtrZORMbiUpdateDataCollectorElem& elements);

  // Adds what has changed since the feature's results were made.
  void AddChanges();
  // Adds the inputs that the build has given to its procedural report (ZORIMfProcReport). If the behaviour
  // asks for unchanged inputs, adds these, too, and marks with `Exposed` the parameters that designers see.
  void AddTheRest(const ZORListValZORBaseUnknown_var& reported);

 private:
  using Slot = ZORFeatureType::Slot;
  using Place = std::pair<std::string, const ZORFeature*>;  // attribute, and the input in it

  void AddChange(Slot slot, const std::optional<ZORValueRecord>& value);
  // Adds the inputs in the attribute; with `onlyChanged`, only those that have changed. False when the
  // attribute has no such inputs.
  bool AddInputs(const ZORISpecAttrKey_var& key, Slot slot, bool onlyChanged);
  void AddInput(const ZORISpecAttrKey_var& key, const ZORISpecObject_var& input, Slot slot);
  // Adds the attribute as a parameter, without the features in it.
  void AddParameter(const ZORISpecAttrKey_var& key);
  // Gives the kind `Exposed` to the collected parameters that designers see.
  void MarkExposed();

  // The state of the input when the feature's results were made. Null when it isn't known, or when the
  // records of several results differ in it.
  const ZORInputRecord* FindFormer(ZORFeature& input, Slot slot) const;
  bool IsAsItWas(ZORFeature& input, Slot slot) const;
  ZORISpecAttrKey_var KeyOf(Slot slot) const;

  ZORFeature& m_feature;
  unsigned int m_behavior;
  ZORListPtrZORMbiUpdateDataCollectorElem& m_elements;
  ZORISpecAttrAccess_var m_access;
  std::vector<const ZORBuildRecord*> m_records;  // of the feature's results; empty unless all are known
  std::set<Place> m_places;                      // of the elements that are collected already
};
