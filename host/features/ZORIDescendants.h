// Ordered children of a feature, in its attribute _FtrList. Positions count from 1.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORIDescendants : public ZORInterface<ZORIDescendants> {
 public:
  // New last or first child, moved from its old father. A refused child stays where it was, or has no father.
  virtual void Append(const ZORISpecObject_var& child) = 0;
  virtual void Prepend(const ZORISpecObject_var& child) = 0;
  virtual void AddChild(const ZORISpecObject_var& child, int position) = 0;
  // Leaves the child of another father alone.
  virtual void RemoveChild(const ZORISpecObject_var& child) = 0;
  virtual void ChangePosition(const ZORISpecObject_var& child, int position) = 0;
  virtual int GetPosition(const ZORISpecObject_var& child) = 0;
  virtual ZORISpecObject_var GetChildAtPosition(int position) = 0;
  virtual int GetNumberOfChildren() = 0;
  // Appends the children that answer the interface, then the parameters and other components that do.
  virtual void GetDirectChildren(const char* interfaceName, ZORListValZORISpecObject_var& children) = 0;
  // The same at all depths; descendants come before their father.
  virtual void GetAllChildren(const char* interfaceName, ZORListValZORISpecObject_var& children) = 0;
};

using ZORIDescendants_var = ZORHandle<ZORIDescendants>;
