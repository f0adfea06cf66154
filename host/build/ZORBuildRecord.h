// The record of what a result was made from at its last good build. It is kept with the result, and goes with
// it. After reopening only `works` is known: all inputs then count as changed.
#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "Modeler.h"
#include "ZORBaseUnknown_WR.h"
#include "ZORFeatureType.h"
#include "ZORGeometryLists.h"
#include "ZORTime.h"

class ZORFeature;
class ZORVGXJournalList;

// The state of an input feature: its result or, when it has none, its stamps.
struct ZORInputRecord {
  ZORBaseUnknown_WR feature{};
  unsigned int scope = 0;  // element number of the result
  ZORBody_var body{};
  int updateStamp = 0;
  ZORTime modified{};

  static ZORInputRecord Of(ZORFeature& input);
  bool operator==(const ZORInputRecord& other) const;
};

// The value of an attribute when it was recorded. For one that is linked to another attribute, the value of
// that one.
struct ZORValueRecord {
  std::string octets;
  std::vector<ZORInputRecord> inputs;  // the features in the attribute

  // Nothing for an attribute without value.
  static std::optional<ZORValueRecord> Of(const ZORFeature& feature, ZORFeatureType::Slot slot);
  bool operator==(const ZORValueRecord&) const = default;
};

struct ZORBuildRecord {
  // Values of the attributes of quality `in`, by slot, of the feature whose build made the result. That may
  // be another one than the feature that holds the result.
  using Values = std::vector<std::optional<ZORValueRecord>>;
  std::optional<Values> values;
  // The inputs that the build told its procedural report.
  std::vector<ZORInputRecord> inputs;
  std::shared_ptr<ZORVGXJournalList> journal;
  // What the operators did: the next build does only what has changed since.
  std::vector<modeler::Work> works;

  static Values ValuesOf(const ZORFeature& built);
  static const std::optional<ZORValueRecord>& ValueIn(const Values& values, ZORFeatureType::Slot slot);
  // Whether a build would find other values or inputs than the last build did. True also when those of the
  // last build aren't known. `inputs`: what the build would tell its procedural report.
  bool IsOutdated(const ZORFeature& built, const ZORListValZORBaseUnknown_var& inputs) const;

  // Whether the build would take the same features, changed or not.
  bool HasSameInputs(const ZORFeature& built) const;

  // Records of all results that the feature makes: its own, and those in its attributes of quality `out`.
  // None when one of them has no values: it isn't known then what it was made from.
  static std::vector<const ZORBuildRecord*> Of(ZORFeature& built);
};
