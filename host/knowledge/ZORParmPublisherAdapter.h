// Publishes the children of a feature. Parameters, relations and sets of them that the user adds go into the
// feature's list "Components".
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
  // Returns the key of the list "Components", with a reference. When the feature has no such list, `create`
  // adds one; without `create` the answer is null.
  virtual ZORISpecAttrKey* CompAttrKey(ZORBoolean create) const;
  virtual ZORISpecAttrKey_var CompAttrKey();
};
