// Base of publishers of parameters: what they have in common once Append, RemoveChild and GetDirectChildren
// tell what is published. As it stands it publishes nothing.
#pragma once

#include "ZORFeatureExtension.h"
#include "ZORIParmPublisher.h"

class ZORKeshBasicAdapter : public ZORFeatureExtension, public ZORIParmPublisher {
 public:
  // TRUE without feature, and once that was removed.
  ZORBoolean IsNull() const override;

  void Append(const ZORISpecObject_var& child) override;
  void RemoveChild(const ZORISpecObject_var& child) override;
  void AppendElement(const ZORBaseUnknown_var& element) override;
  void RemoveElement(const ZORBaseUnknown_var& element) override;
  void GetDirectChildren(const char* interfaceName, ZORListValZORISpecObject_var& children) override;
  // Walks down through GetDirectChildren; each child once.
  void GetAllChildren(const char* interfaceName, ZORListValZORISpecObject_var& children) override;
  int AllowUserAppend() const override;
  ZORIContainer_var GetContainer() override;
  // The parameters that stand for the feature's own attributes, then the children.
  void VisitChildren(ZORIVisitor* visitor, int allLevels) override;
  ZORIKeshParmFactory_var GetFactory() override;
};
