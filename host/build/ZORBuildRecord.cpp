/*
 * Turns a feature's attributes, and the state of the features they refer to, into records that can
 * be compared, and so decides whether a stored result is still up to date. ValuesOf takes a
 * snapshot of the slots of quality `in`; IsOutdated takes a fresh one and compares it with the
 * stored one, while HasSameInputs only compares which features are referred to. Nothing here
 * writes into an existing record: the caller has to assign the snapshot to `values`, and until
 * then IsOutdated answers true.
 */
#include "ZORBuildRecord.h"

#include <algorithm>

#include "ZORBody.h"
#include "ZORBrpGraph.h"
#include "ZORBrpScope.h"
#include "ZORFeature.h"

namespace {

// Copies raw memory, so T must be a plain type without pointers or padding. Two doubles of 8
// octets give a string of 16.
template <class T>
std::string OctetsOf(const T* first, std::size_t count) {
  return {reinterpret_cast<const char*>(first), count * sizeof(T)};
}

// Gives an attribute's value as octets, to compare it: equal octets mean equal values. Features in the value
// give none: they are recorded apart, in ZORValueRecord::inputs.
struct Octets {
  std::string operator()(std::monostate) const { return {}; }
  std::string operator()(unsigned char value) const { return OctetsOf(&value, 1); }
  std::string operator()(int value) const { return OctetsOf(&value, 1); }
  // Bits are compared, not numbers: 0.0 and -0.0 count as different values.
  std::string operator()(double value) const { return OctetsOf(&value, 1); }
  std::string operator()(const ZORBox<std::string>& value) const { return *value; }
  template <class T>
  std::string operator()(const ZORBox<std::vector<T>>& value) const {
    return OctetsOf(value->data(), value->size());
  }
  std::string operator()(const ZORBox<std::vector<std::string>>& value) const {
    std::string octets;
    // The length before each text keeps the borders apart: {"ab", "c"} gives "2 ab1 c", but {"a",
    // "bc"} gives "1 a2 bc".
    for (const std::string& text : *value) octets += std::to_string(text.size()) + ' ' + text;
    return octets;
  }
  std::string operator()(const ZORReferenceBox&) const { return {}; }
  std::string operator()(const ZORBox<ZORReferenceList>&) const { return {}; }
  // An external object always counts as changed.
  std::string operator()(const ZORBaseUnknown_var&) const { return UniqueOctets(); }
  // The list isn't looked at, so even an empty one counts as changed.
  std::string operator()(const ZORBox<std::vector<ZORBaseUnknown_var>>&) const { return UniqueOctets(); }

  // The counter goes up before each use, so a value recorded twice in a row already differs from
  // itself.
  static std::string UniqueOctets() {
    static std::uint64_t count = 0;
    return OctetsOf(&++count, 1);
  }
};

// Null both when the feature belongs to no graph and when its graph has no scope for it.
ZORBrpScope* ScopeOf(ZORFeature& feature) {
  const ZORBrpGraph* const graph = ZORBrpGraph::Of(&feature);
  return graph ? graph->FindScope(feature.GetIdentifier()) : nullptr;
}

}  // namespace

ZORInputRecord ZORInputRecord::Of(ZORFeature& input) {
  // An input with a result is recorded by this result, any other input by its stamps.
  ZORInputRecord record{.feature = &input};
  // The fields of the other branch keep their defaults. So an input with a result counts as
  // unchanged when just its stamps have moved.
  if (const ZORBrpScope* const scope = ScopeOf(input)) {
    record.scope = scope->GetElementNumber();
    record.body = scope->GetBody();
  } else {
    record.updateStamp = input.GetUpdateStamp();
    record.modified = input.GetTimeStamp();
  }
  return record;
}

// Bodies are compared by identity: an input that was built again into a new body counts as
// changed, even if the geometry is the same.
bool ZORInputRecord::operator==(const ZORInputRecord& other) const {
  return feature == other.feature && scope == other.scope && body.Get() == other.body.Get() &&
         updateStamp == other.updateStamp && modified == other.modified;
}

std::optional<ZORValueRecord> ZORValueRecord::Of(const ZORFeature& feature, ZORFeatureType::Slot slot) {
  const ZORFeature* holder = &feature;
  const ZORAttributeValue* value = &holder->GetOwnValue(slot);
  // An attribute that is linked to another one has the value of that one.
  for (const auto* link = std::get_if<ZORReferenceBox>(value); link && (*link)->IsAttributeLink();
       link = std::get_if<ZORReferenceBox>(value)) {
    const ZORReference& last = (*link)->LastLink();
    slot = last.TargetSlot();
    holder = &last.Target();
    value = &holder->GetOwnValue(slot);
  }
  // This also covers a link whose end has no value. An empty text differs from that: it gives a
  // record with empty octets.
  if (std::holds_alternative<std::monostate>(*value)) return {};
  ZORValueRecord record{std::visit(Octets(), *value), {}};
  // `holder` and `slot` now stand for the end of the links, so the inputs come from the attribute
  // that has the value.
  holder->ForEachReference(slot, [&](const ZORReference& reference) {
    record.inputs.push_back(ZORInputRecord::Of(reference.Target()));
  });
  return record;
}

ZORBuildRecord::Values ZORBuildRecord::ValuesOf(const ZORFeature& built) {
  // There is one entry for each slot, so that slots can serve as indices. Those of another quality
  // stay empty.
  Values values(built.GetSlotCount());
  for (ZORFeature::Slot slot = 0; slot < values.size(); ++slot) {
    if (built.GetQuality(slot) == sp_IN) values[slot] = ZORValueRecord::Of(built, slot);
  }
  return values;
}

const std::optional<ZORValueRecord>& ZORBuildRecord::ValueIn(const Values& values,
                                                             ZORFeatureType::Slot slot) {
  // Must be static, since a reference to it is returned.
  static const std::optional<ZORValueRecord> none;
  return slot < values.size() ? values[slot] : none;
}

bool ZORBuildRecord::IsOutdated(const ZORFeature& built,
                                const ZORListValZORBaseUnknown_var& newInputs) const {
  if (!values || *values != ValuesOf(built)) return true;
  // The order counts, and so does the length: an input added, removed or moved makes the result
  // outdated.
  return !std::ranges::equal(newInputs, inputs,
                             [](const ZORBaseUnknown_var& input, const ZORInputRecord& former) {
                               ZORFeature* const feature = ZORFeature::Behind(input);
                               // An input without a feature behind it has no state to compare, and
                               // counts as changed.
                               return feature && ZORInputRecord::Of(*feature) == former;
                             });
}

bool ZORBuildRecord::HasSameInputs(const ZORFeature& built) const {
  static const std::vector<ZORInputRecord> none;
  const auto inputsIn = [](const std::optional<ZORValueRecord>& value) -> const std::vector<ZORInputRecord>& {
    return value ? value->inputs : none;
  };
  const Values valuesNow = ValuesOf(built);
  for (ZORFeatureType::Slot slot = 0; slot < valuesNow.size(); ++slot) {
    // Only the identity of the features is compared, so a new result or stamp of the same feature
    // makes no difference here. Without recorded values the first slot already gives false.
    if (!values || !std::ranges::equal(inputsIn(ValueIn(*values, slot)), inputsIn(valuesNow[slot]), {},
                                       &ZORInputRecord::feature, &ZORInputRecord::feature)) {
      return false;
    }
  }
  return true;
}

// The pointers lead into the scopes, so they must not be used after a scope is deleted. Features
// without a result are passed over.
std::vector<const ZORBuildRecord*> ZORBuildRecord::Of(ZORFeature& built) {
  std::vector<const ZORBuildRecord*> records;
  const auto add = [&](ZORFeature& feature) {
    ZORBrpScope* const scope = ScopeOf(feature);
    if (scope) records.push_back(&scope->GetRecord());
  };
  add(built);
  built.ForEachResult([&](const ZORReference& made) { add(made.Target()); });
  const bool areAllKnown =
      std::ranges::all_of(records, [](const ZORBuildRecord* record) { return record->values.has_value(); });
  if (!areAllKnown) records.clear();
  return records;
}
