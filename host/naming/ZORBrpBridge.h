// Remembers that the result of one feature, the target, was copied from that of another one, the source,
// maybe in another document. The bridge stays when the target is deleted.
#pragma once

#include "ZORKind.h"
#include "ZORUuid.h"

class ZORBrpBridge : public ZORRootKind<ZORBrpBridge> {
 public:
  ZORBrpBridge(unsigned int source, const ZORUuid& document, unsigned int target)
      : m_source(source), m_document(document), m_target(target) {}

  // The number of the source; 0 when its result won't be copied to the target again.
  unsigned int GetSourceTag() const { return m_source; }
  // The newest identifier that the source's document had when the result was copied; empty when it isn't
  // known.
  const ZORUuid& GetSourceDocument() const { return m_document; }
  unsigned int GetTargetTag() const { return m_target; }

 private:
  unsigned int m_source;
  ZORUuid m_document;
  unsigned int m_target;
};
