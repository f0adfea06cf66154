// Record that a feature's result was copied from another feature's. It outlives the scope.
#pragma once

#include "ZORKind.h"

class ZORBrpBridge : public ZORRootKind<ZORBrpBridge> {
 public:
  ZORBrpBridge(unsigned int source, unsigned int target) : m_source(source), m_target(target) {}

  unsigned int GetSourceTag() const { return m_source; }
  unsigned int GetTargetTag() const { return m_target; }

 private:
  unsigned int m_source;
  unsigned int m_target;
};
