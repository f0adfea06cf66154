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
  if (IsAttributeLink()) ForgetLastLinks();
  if (!IsAttributeLink() && owner.GetDeclaration(slot)->HoldsFeatures()) target.m_holder = this;
}

ZORReference::~ZORReference() {
  if (IsAttributeLink()) ForgetLastLinks();
  Chain& chain = TargetChain();
  (m_previous ? m_previous->m_next : chain.first) = m_next;
  (m_next ? m_next->m_previous : chain.last) = m_previous;
  if (m_target.m_holder == this) m_target.m_holder = nullptr;
}

ZORReference::Chain& ZORReference::TargetChain() const {
  if (m_isRemembered) return m_target.m_remembered;
  return IsAttributeLink() ? m_target.m_attributeLinks : m_target.m_pointing;
}

const ZORReference* ZORReference::NextLink() const {
  if (m_target.GetQuality(m_targetSlot) == sp_OUT) return nullptr;
  const auto* const next = std::get_if<ZORReferenceBox>(&m_target.GetOwnValue(m_targetSlot));
  return next && (*next)->IsAttributeLink() ? next->get() : nullptr;
}

const ZORReference& ZORReference::LastLink() const {
  const auto hasLastLink = [](const ZORReference* link) { return link->m_lastLinkFound == s_linkChanges; };
  const ZORReference* last = this;
  // Goes on to the last link, or to the first one that remembers which link is the last.
  for (const ZORReference* next = this; next; next = hasLastLink(last) ? nullptr : last->NextLink())
    last = next;
  if (hasLastLink(last)) last = last->m_lastLink;
  // All links on the way remember the last one.
  for (const ZORReference* link = this; link && !hasLastLink(link); link = link->NextLink()) {
    link->m_lastLink = last;
    link->m_lastLinkFound = s_linkChanges;
  }
  return *last;
}
