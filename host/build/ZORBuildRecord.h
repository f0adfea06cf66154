// The record of what a result was made from. It is kept with the result, and deleted with it. When the
// document has been reopened, only `works` is known, and all inputs count as changed.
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

// The value of an attribute when it was recorded. If the attribute only links to another attribute, this is
// the value at the end of the links.
struct ZORValueRecord {
  std::string octets;
  std::vector<ZORInputRecord> inputs;  // the features in the attribute

  // Nothing for an attribute without value.
  static std::optional<ZORValueRecord> Of(const ZORFeature& feature, ZORFeatureType::Slot slot);
  bool operator==(const ZORValueRecord&) const = default;
};

struct ZORBuildRecord {
  // Values of the attributes of quality `in`, by slot. The attributes are those of the feature whose build
  // made the result. Another feature may hold this result.
  using Values = std::vector<std::optional<ZORValueRecord>>;
  std::optional<Values> values;
  // The inputs that the build told its procedural report.
  std::vector<ZORInputRecord> inputs;
  std::shared_ptr<ZORVGXJournalList> journal;
  // What the boolean operations did, so that the next build can start from it.
  std::vector<modeler::Work> works;

  static Values ValuesOf(const ZORFeature& built);
  static const std::optional<ZORValueRecord>& ValueIn(const Values& values, ZORFeatureType::Slot slot);
  // Whether a build would find other values or inputs than those that the result was made from. True also
  // when that isn't known. `inputs`: what the build would tell its procedural report.
  bool IsOutdated(const ZORFeature& built, const ZORListValZORBaseUnknown_var& inputs) const;

  // Whether the references in attributes of quality `in` still lead to the same features in the same order.
  bool HasSameInputs(const ZORFeature& built) const;

  // Records of all results that the feature makes: its own, and those in its attributes of quality `out`.
  // None when one of them has no values: it isn't known then what it was made from.
  static std::vector<const ZORBuildRecord*> Of(ZORFeature& built);
};
