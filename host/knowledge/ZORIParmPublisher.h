// Lists what a feature publishes: its parameters, and features inside it. The class that implements this
// interface decides which.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORIContainer;
class ZORIKeshParmFactory;
class ZORIVisitor;
using ZORIContainer_var = ZORHandle<ZORIContainer>;
using ZORIKeshParmFactory_var = ZORHandle<ZORIKeshParmFactory>;

class ZORIParmPublisher : public ZORInterface<ZORIParmPublisher> {
 public:
  // Puts a parameter, a relation or a set of them under the feature. Anything else is ignored.
  // AllowUserAppend tells whether the feature takes any.
  virtual void Append(const ZORISpecObject_var& child) = 0;
  virtual void RemoveChild(const ZORISpecObject_var& child) = 0;
  virtual void AppendElement(const ZORBaseUnknown_var& element) = 0;
  virtual void RemoveElement(const ZORBaseUnknown_var& element) = 0;
  // These two append the published children that have this interface: the first only those of the feature
  // itself, the second also those that the features inside it publish.
  virtual void GetDirectChildren(const char* interfaceName, ZORListValZORISpecObject_var& children) = 0;
  virtual void GetAllChildren(const char* interfaceName, ZORListValZORISpecObject_var& children) = 0;
  virtual int AllowUserAppend() const = 0;
  virtual ZORIContainer_var GetContainer() = 0;
  // Visits what the feature publishes: parameters that stand for attributes, and children. With `allLevels`
  // not 0, also visits what the children publish. An object may be visited twice.
  virtual void VisitChildren(ZORIVisitor* visitor, int allLevels) = 0;
  virtual ZORIKeshParmFactory_var GetFactory() = 0;
};
using ZORIParmPublisher_var = ZORHandle<ZORIParmPublisher>;
