// Ordered children of a feature, in its attribute _FtrList. Positions count from 1.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORIDescendants : public ZORInterface<ZORIDescendants> {
 public:
  // Makes the child the last one of this feature, and takes it from its old father. A child that refuses
  // stays where it was, or has no father.
  virtual void Append(const ZORISpecObject_var& child) = 0;
  // The same, but as the first child.
  virtual void Prepend(const ZORISpecObject_var& child) = 0;
  // The same, but at this position, or last if there are fewer children. With a position below 1, nothing
  // happens.
  virtual void AddChild(const ZORISpecObject_var& child, int position) = 0;
  // Takes the child out of this feature. A child of another father is left alone.
  virtual void RemoveChild(const ZORISpecObject_var& child) = 0;
  virtual void ChangePosition(const ZORISpecObject_var& child, int position) = 0;
  virtual int GetPosition(const ZORISpecObject_var& child) = 0;
  virtual ZORISpecObject_var GetChildAtPosition(int position) = 0;
  virtual int GetNumberOfChildren() = 0;
  // Appends the children that have this interface, then the parameters and other components that have it.
  // Null stands for any interface.
  virtual void GetDirectChildren(const char* interfaceName, ZORListValZORISpecObject_var& children) = 0;
  // Appends all features inside this one, at any depth, that have this interface. What a feature holds comes
  // before the feature.
  virtual void GetAllChildren(const char* interfaceName, ZORListValZORISpecObject_var& children) = 0;
};

using ZORIDescendants_var = ZORHandle<ZORIDescendants>;
