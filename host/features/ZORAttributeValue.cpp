#include "ZORAttributeValue.h"

#include "ZORFeature.h"
#include "ZORFeatureContainer.h"
#include "ZORSpecIsClipSource.h"

namespace {

bool IsFromClipboard(const ZORFeature& owner, const ZORFeature& target) {
  return owner.GetContainer() != target.GetContainer() && ZORSpecIsClipSource(owner.GetContainer());
}

}  // namespace

ZORReference::ZORReference(ZORFeature& owner, Slot slot, ZORFeature& target, Slot targetSlot)
    : m_owner(owner),
      m_target(target),
      m_slot(slot),
      m_isRemembered(IsFromClipboard(owner, target)),
      m_targetSlot(targetSlot) {
  Chain& chain = TargetChain();
  m_previous = chain.last;
  (m_previous ? m_previous->m_next : chain.first) = this;
  chain.last = this;
  if (!IsAttributeLink() && owner.GetDeclaration(slot)->HoldsFeatures()) target.m_holder = this;
}

ZORReference::~ZORReference() {
  Chain& chain = TargetChain();
  (m_previous ? m_previous->m_next : chain.first) = m_next;
  (m_next ? m_next->m_previous : chain.last) = m_previous;
  if (m_target.m_holder == this) m_target.m_holder = nullptr;
}

ZORReference::Chain& ZORReference::TargetChain() const {
  if (m_isRemembered) return m_target.m_remembered;
  return IsAttributeLink() ? m_target.m_attributeLinks : m_target.m_pointing;
}
