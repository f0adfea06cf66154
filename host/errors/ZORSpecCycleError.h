// Raised when an update comes back to a feature that is being updated. The error passes through the features
// of the cycle. In the one where the cycle closes, IsLooped is true, and the feature gets a
// ZORMfErrUpdateCycle.
#pragma once

#include <memory>

#include "ZORErrorClass.h"
#include "ZORLists.h"

class ZORSpecCycleError : public ZORErrorClass<ZORSpecCycleError, ZORError> {
 public:
  explicit ZORSpecCycleError(const ZORListValZORISpecObject_var& cycle);

  const ZORListValZORISpecObject_var& GetCycle() const { return *m_cycle; }
  ZORBoolean IsLooped() const { return m_looped; }
  void SetLooped(ZORBoolean looped) { m_looped = looped; }

 private:
  std::shared_ptr<const ZORListValZORISpecObject_var> m_cycle;
  ZORBoolean m_looped = FALSE;
};
