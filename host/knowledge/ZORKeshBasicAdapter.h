// Base of publishers of parameters. A derived class tells in Append, RemoveChild and GetDirectChildren what
// is published; this one publishes no children.
#pragma once

#include "ZORFeatureExtension.h"
#include "ZORIParmPublisher.h"

class ZORKeshBasicAdapter : public ZORFeatureExtension, public ZORIParmPublisher {
 public:
  // TRUE when there is no feature, or it was removed.
  ZORBoolean IsNull() const override;

  void Append(const ZORISpecObject_var& child) override;
  void RemoveChild(const ZORISpecObject_var& child) override;
  void AppendElement(const ZORBaseUnknown_var& element) override;
  void RemoveElement(const ZORBaseUnknown_var& element) override;
  void GetDirectChildren(const char* interfaceName, ZORListValZORISpecObject_var& children) override;
  // Appends all children with this interface that the feature publishes, and those that its children publish
  // in turn. A child that several features publish is appended several times.
  void GetAllChildren(const char* interfaceName, ZORListValZORISpecObject_var& children) override;
  int AllowUserAppend() const override;
  ZORIContainer_var GetContainer() override;
  // Visits the parameters that stand for the feature's own attributes, then the children.
  void VisitChildren(ZORIVisitor* visitor, int allLevels) override;
  ZORIKeshParmFactory_var GetFactory() override;
};
