// Default publisher: the feature's children. The user's parameters, relations and sets of them are added to
// its list "Components".
#pragma once

#include "ZORISpecAttrKey.h"
#include "ZORKeshBasicAdapter.h"

class ZORParmPublisherAdapter : public ZORKeshBasicAdapter {
 public:
  void Append(const ZORISpecObject_var& child) override;
  void RemoveChild(const ZORISpecObject_var& child) override;
  void GetDirectChildren(const char* interfaceName, ZORListValZORISpecObject_var& children) override;
  int AllowUserAppend() const override;

 protected:
  // Key of the list, with a reference; null when the feature has none, unless it is to be added.
  virtual ZORISpecAttrKey* CompAttrKey(ZORBoolean create) const;
  virtual ZORISpecAttrKey_var CompAttrKey();
};
