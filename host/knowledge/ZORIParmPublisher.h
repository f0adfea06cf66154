// What a feature publishes: parameters, relations, annotations.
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
  virtual void Append(const ZORISpecObject_var& child) = 0;
  virtual void RemoveChild(const ZORISpecObject_var& child) = 0;
  virtual void AppendElement(const ZORBaseUnknown_var& element) = 0;
  virtual void RemoveElement(const ZORBaseUnknown_var& element) = 0;
  // Both operations append the children that have this interface.
  virtual void GetDirectChildren(const char* interfaceName, ZORListValZORISpecObject_var& children) = 0;
  virtual void GetAllChildren(const char* interfaceName, ZORListValZORISpecObject_var& children) = 0;
  virtual int AllowUserAppend() const = 0;
  virtual ZORIContainer_var GetContainer() = 0;
  // `allLevels` 0: direct children. An object may be visited twice.
  virtual void VisitChildren(ZORIVisitor* visitor, int allLevels) = 0;
  virtual ZORIKeshParmFactory_var GetFactory() = 0;
};
using ZORIParmPublisher_var = ZORHandle<ZORIParmPublisher>;
