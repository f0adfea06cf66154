// Raised by the update engine when it comes back to a feature that is being updated. It travels up through
// the features of the cycle; where the cycle closes it is looped, and a ZORMfErrUpdateCycle takes its place.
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
