// Record that a feature's result was copied from another feature's, maybe in another document. It outlives
// the scope.
#pragma once

#include "ZORKind.h"
#include "ZORUuid.h"

class ZORBrpBridge : public ZORRootKind<ZORBrpBridge> {
 public:
  ZORBrpBridge(unsigned int source, const ZORUuid& document, unsigned int target)
      : m_source(source), m_document(document), m_target(target) {}

  unsigned int GetSourceTag() const { return m_source; }
  // The newest identifier that the source's document had then; empty when nobody knows.
  const ZORUuid& GetSourceDocument() const { return m_document; }
  unsigned int GetTargetTag() const { return m_target; }

 private:
  unsigned int m_source;
  ZORUuid m_document;
  unsigned int m_target;
};
