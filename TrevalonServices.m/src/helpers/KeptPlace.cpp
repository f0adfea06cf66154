/*
 * Undoes a move of an element within the tree. The constructor must run before the move: it
 * records the father, the position among his children and the links of the whole subtree. TakeBack
 * then goes backwards: it withdraws the contributions from the other body, returns the element to
 * its father and position, repairs the links, and lets the element contribute to its old body
 * again.
 */
#include "KeptPlace.h"

#include <algorithm>

#include "Ancestors.h"
#include "CombiningShapes.h"
#include "ContributionsInTransit.h"
#include "FeaturesIn.h"
#include "HostFrame.h"
#include "KeptLastError.h"
#include "PlaceInPart.h"
#include "TrevalonChangePositionBasicServices.h"
#include "TrevalonPrepareFuncBody.h"
#include "ZORIFunctionalBody.h"
#include "ZORMbiAttribute.h"

using Moves = TrevalonChangePositionBasicServices;

KeptPlace::KeptPlace(const ZORISpecObject_var& element) : m_element(element), m_father(FatherOf(element)) {
  const ZORISpecAttrAccess_var access(m_father);
  if (!access) return;
  m_children = Moves::GetAggregationKey(m_father);
  // Stays 0 when the element isn't found or the father has no attributes; TakeBack takes 0 as
  // nothing to undo.
  m_position = access->LocateSpecObject(m_children, element);
  KeepLinks(element);
}

void KeptPlace::KeepLinks(const ZORISpecObject_var& feature) {
  const ZORISpecAttrAccess_var access(feature);
  ZORListValZORISpecAttrKey_var keys;
  access->ListAttrKeys(keys);
  for (const ZORISpecAttrKey_var& key : keys) {
    // Attributes that neither follow nor point at anything aren't kept, so Restore doesn't look at
    // them.
    if (Link link = LinkIn({access, key}); link.followed || link.pointed.Size())
      m_links.push_back(std::move(link));
  }
  ZORListValZORISpecObject_var held;
  feature->ListComponents(held);
  for (const ZORISpecObject_var& component : held) KeepLinks(component);
}

KeptPlace::Link KeptPlace::LinkIn(const Attribute& attribute) {
  Link link;
  link.attribute = attribute;
  const auto& [access, key] = attribute;
  ZORISpecObject_var owner;
  access->GetValuatingAttribute(key, link.followed.key.Receive(), owner.Receive());
  link.followed.access = owner;
  // An attribute that follows another one points at nothing by itself.
  const bool points = key->GetType() == tk_specobject || key->GetListType() == tk_specobject;
  if (points && !owner) link.pointed = FeaturesIn(access, key);
  return link;
}

// Restores a link if the move has removed it, or has made the attribute point at something else.
void KeptPlace::Restore(const Link& link) {
  const auto& [access, key] = link.attribute;
  const Link present = LinkIn(link.attribute);
  // The order counts too: the same features in another order are a changed link.
  if (present.followed.access == link.followed.access && present.followed.key == link.followed.key &&
      std::ranges::equal(present.pointed, link.pointed)) {
    return;
  }
  // The value is emptied and rebuilt as a whole. If a list pointed at A and B and the move left
  // only A, both are set again, in the kept order.
  access->UnsetValue(key);
  if (link.followed)
    access->SetValuatingAttribute(key, ZORISpecObject_var(link.followed.access), link.followed.key);
  // Does nothing for an attribute that follows another, as LinkIn leaves its list empty.
  for (const ZORISpecObject_var& pointed : link.pointed) access->SetSpecObject(key, pointed);
}

HRESULT KeptPlace::TakeBack(HRESULT failure) const {
  if (!m_position) return failure;
  // Its destructor runs after all the steps below, so errors that they leave behind don't replace
  // the one that belongs to `failure`.
  const KeptLastError keptError;
  const ZORISpecObject_var newFather = FatherOf(m_element);
  // The body that the element had come to; null if it had stayed in its old one.
  const ZORIFunctionalBody_var otherBody =
      BodyOf(newFather) == BodyOf(m_father) ? nullptr : BodyOf(newFather);
  ContributionsInTransit contributions;
  // Must come before the father changes, while the element still stands under the other body. If
  // this fails, the element is moved back all the same.
  if (otherBody) contributions.TakeBackFrom(CombiningShapeOf(newFather), m_element);
  // The surroundings are told before the element leaves, and after it has come.
  InHostFrame([&] {
    if (newFather && !(newFather == m_father)) {
      Moves::RemoveSpecCompleted(newFather, m_element,
                                 otherBody ? ZORIFmInit::FMAggregation_RemoveOtherFuncBody
                                           : ZORIFmInit::FMAggregation_RemoveOtherFather,
                                 nullptr);
      m_element->ChangeFather(ZORMbiAttribute_FtrList, m_father, ZORMbiAttribute_FtrList);
    }
    // Needed in both cases: a change of father alone doesn't bring back the old rank, and after a
    // mere reordering this is the whole way back.
    ZORISpecAttrAccess_var(m_father)->MoveSpecObject(m_children, m_element, m_position);
    if (newFather == m_father)
      return Moves::ModifySpecCompleted(m_father, m_element, ZORIFmInit::FMAggregation_Modify);
    return Moves::AppendSpecCompleted(m_father, m_element, nullptr, nullptr,
                                      otherBody ? ZORIFmInit::FMAggregation_AppendOtherFuncBody
                                                : ZORIFmInit::FMAggregation_AppendOtherFather,
                                      nullptr, TrevalonPrepareFuncBody_Default, otherBody);
  });
  // Links wait until the element is back, as the steps above may change them too. They are
  // restored even if a host error has cut those steps short.
  for (const Link& link : m_links) Restore(link);
  if (otherBody) contributions.PutBack(CombiningShapeOf(m_father));
  return failure;
}
