// Ordered children of a feature. Positions count from 1. Some functional features pass these calls on to
// another feature, as a main set with a result does to its root set.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORIDescendants : public ZORInterface<ZORIDescendants> {
 public:
  // Makes the child the last one of this feature, and takes it from its old father. Look at the child's
  // father afterwards: the feature may have refused the child.
  virtual void Append(const ZORISpecObject_var& child) = 0;
  // Like Append, but makes the child the first one of this feature.
  virtual void Prepend(const ZORISpecObject_var& child) = 0;
  // Like Append, but puts the child at this position, or last if there are fewer children. With position 0,
  // nothing happens.
  virtual void AddChild(const ZORISpecObject_var& child, int position) = 0;
  // Takes the child out of this feature. Functional bodies, sets and specifications also delete the child. A
  // child of another father is left alone.
  virtual void RemoveChild(const ZORISpecObject_var& child) = 0;
  virtual void ChangePosition(const ZORISpecObject_var& child, int position) = 0;
  virtual int GetPosition(const ZORISpecObject_var& child) = 0;
  virtual ZORISpecObject_var GetChildAtPosition(int position) = 0;
  virtual int GetNumberOfChildren() = 0;
  // Appends the children that have this interface, then those features in the attribute Components that have
  // it. Null stands for any interface.
  virtual void GetDirectChildren(const char* interfaceName, ZORListValZORISpecObject_var& children) = 0;
  // Appends all features inside this one, at any depth, that have this interface. What a feature holds comes
  // before the feature. With null, functional bodies, sets and specifications append nothing.
  virtual void GetAllChildren(const char* interfaceName, ZORListValZORISpecObject_var& children) = 0;
};

using ZORIDescendants_var = ZORHandle<ZORIDescendants>;
