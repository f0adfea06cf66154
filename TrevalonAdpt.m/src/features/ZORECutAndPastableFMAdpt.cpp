#include "ZORECutAndPastableFMAdpt.h"

#include "HostFrame.h"
#include "TrevalonBaseUIServices.h"

namespace {

// Drops what the user interface has cached about a feature when Create or Update ends, also by an error.
class ResetUIDataAtEnd {
 public:
  explicit ResetUIDataAtEnd(ZORBaseUnknown* feature) : m_feature(feature) {}
  ~ResetUIDataAtEnd() {
    InHostFrame([&] { return TrevalonBaseUIServices::ResetUIData(m_feature, FALSE, FALSE); });
  }
  ResetUIDataAtEnd(const ResetUIDataAtEnd&) = delete;
  ResetUIDataAtEnd& operator=(const ResetUIDataAtEnd&) = delete;

 private:
  ZORBaseUnknown_var m_feature;
};

}  // namespace

int ZORECutAndPastableFMAdpt::Create(ZORBaseUnknown_Associations& associations, const ZORFormat* format) {
  const ResetUIDataAtEnd reset(this);
  return FunctionalCCP::Create(associations, format);
}

int ZORECutAndPastableFMAdpt::Update(ZORBaseUnknown_Associations& associations, const ZORFormat* format,
                                     Features* targets) {
  const ResetUIDataAtEnd reset(this);
  return FunctionalCCP::Update(associations, format, targets);
}
