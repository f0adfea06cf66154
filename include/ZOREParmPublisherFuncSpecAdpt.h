// The parameters that a functional specification publishes: its own, the user's, and those of what belongs to
// it in the same functional body. Applications derive from this class and register their class for
// ZORIParmPublisher.
#pragma once

#include "ZORParmPublisherAdapter.h"

class ZOREParmPublisherFuncSpecAdpt : public ZORParmPublisherAdapter {
 public:
  void Append(const ZORISpecObject_var& child) override;
  void RemoveChild(const ZORISpecObject_var& child) override;
  // Lists only the user's parameters and graphical annotations.
  void GetDirectChildren(const char* interfaceName, ZORListValZORISpecObject_var& children) override;
  void GetAllChildren(const char* interfaceName, ZORListValZORISpecObject_var& children) override;
  // Also leads the visitor to the parameters of the input handles.
  void VisitChildren(ZORIVisitor* visitor, int allLevels) override;
};
