#include "ZORKeshBasicAdapter.h"

#include <unordered_set>

#include "Answers.h"
#include "ZORFeature.h"
#include "ZORFeatureContainer.h"
#include "ZORIKeshParmFactory.h"
#include "ZORISpecObject.h"
#include "ZORIVisitor.h"
#include "ZORSpec.h"

ZORBoolean ZORKeshBasicAdapter::IsNull() const { return !Feature() || Feature()->IsNull(); }

void ZORKeshBasicAdapter::Append(const ZORISpecObject_var&) {}
void ZORKeshBasicAdapter::RemoveChild(const ZORISpecObject_var&) {}
void ZORKeshBasicAdapter::AppendElement(const ZORBaseUnknown_var& element) { Append(element); }
void ZORKeshBasicAdapter::RemoveElement(const ZORBaseUnknown_var& element) { RemoveChild(element); }
void ZORKeshBasicAdapter::GetDirectChildren(const char*, ZORListValZORISpecObject_var&) {}
int ZORKeshBasicAdapter::AllowUserAppend() const { return 0; }

void ZORKeshBasicAdapter::GetAllChildren(const char* interfaceName, ZORListValZORISpecObject_var& children) {
  ZORListValZORISpecObject_var directChildren;
  GetDirectChildren(ZORISpecObject::ClassName(), directChildren);
  std::unordered_set<const ZORBaseUnknown*> seenChildren;
  for (const ZORISpecObject_var& child : directChildren) {
    if (!seenChildren.insert(child->GetImpl()).second) continue;
    if (Answers(child, interfaceName)) children.Append(child);
    if (const ZORIParmPublisher_var publisher(child); publisher)
      publisher->GetAllChildren(interfaceName, children);
  }
}

ZORIContainer_var ZORKeshBasicAdapter::GetContainer() {
  return IsNull() ? nullptr : ZORIContainer_var(Feature()->GetContainer());
}

ZORIKeshParmFactory_var ZORKeshBasicAdapter::GetFactory() { return ZORIKeshParmFactory_var(GetContainer()); }

void ZORKeshBasicAdapter::VisitChildren(ZORIVisitor* visitor, int allLevels) {
  if (!visitor || IsNull()) return;
  for (const ZORBaseUnknown_var& literal : ZORSpecGetNewLitt(Feature())) visitor->Visit(literal);
  ZORListValZORISpecObject_var children;
  GetDirectChildren(ZORISpecObject::ClassName(), children);
  for (const ZORISpecObject_var& child : children) {
    visitor->Visit(child);
    if (!allLevels || visitor->VisitPublisherForRecursion(child) != S_OK) continue;
    if (const ZORIParmPublisher_var publisher(child); publisher) publisher->VisitChildren(visitor, allLevels);
  }
}
