// Collects what has changed for the update of a feature: compares what its attributes of quality `in` hold
// with what they held at the last good build. Without a record of that build, as after reopening, all inputs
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
  // `behavior`: bits of ZORMbiUpdateDataCollector.
  UpdateDataCollection(ZORFeature& feature, unsigned int behavior,
                       ZORListPtrZORMbiUpdateDataCollectorElem& elements);

  // Adds what has changed since the last good build.
  void AddChanges();
  // Adds the inputs of the procedural report. When the behaviour also looks at unchanged inputs, adds these,
  // and gives parameters that the designer sees the kind `Exposed`.
  void AddTheRest(const ZORListValZORBaseUnknown_var& reported);

 private:
  using Slot = ZORFeatureType::Slot;
  using Place = std::pair<std::string, const ZORFeature*>;  // attribute, and the input in it

  void AddChange(Slot slot, const std::optional<ZORValueRecord>& value);
  // Adds the inputs in the attribute, maybe only those that have changed. False when there are none.
  bool AddInputs(const ZORISpecAttrKey_var& key, Slot slot, bool onlyChanged);
  void AddInput(const ZORISpecAttrKey_var& key, const ZORISpecObject_var& input, Slot slot);
  // Adds the attribute as a parameter, without the features in it.
  void AddParameter(const ZORISpecAttrKey_var& key);
  void MarkExposed();

  // The state of the input at the last good build. Null when it isn't known, or when the feature has several
  // results whose records differ in it.
  const ZORInputRecord* FindFormer(ZORFeature& input, Slot slot) const;
  bool IsAsItWas(ZORFeature& input, Slot slot) const;
  ZORISpecAttrKey_var KeyOf(Slot slot) const;

  ZORFeature& m_feature;
  unsigned int m_behavior;
  ZORListPtrZORMbiUpdateDataCollectorElem& m_elements;
  ZORISpecAttrAccess_var m_access;
  std::vector<const ZORBuildRecord*> m_records;  // of the last good build; none when it isn't known
  std::set<Place> m_places;                      // of the elements that are collected already
};
