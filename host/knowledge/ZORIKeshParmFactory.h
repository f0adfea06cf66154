// Makes parameters and visitors. The feature container of a part answers it.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORIKeshParm;
class ZORIValue;
class ZORIVisitor;
using ZORIValue_var = ZORHandle<ZORIValue>;

class ZORIKeshParmFactory : public ZORInterface<ZORIKeshParmFactory> {
 public:
  // Collects every visited object that answers the interface, each as often as it is visited. The list must
  // outlive the visitor.
  virtual HRESULT CreateGatheringVisitor(const IID& filter, ZORListValZORBaseUnknown_var& gathered,
                                         ZORIVisitor*& visitor) = 0;
  // A user parameter, of the type of its first value: a feature of its own, which a publisher
  // (ZORIParmPublisher::Append) puts under another one. An attribute of that feature may follow its attribute
  // "Value".
  virtual HRESULT CreateParameter(const ZORUnicodeString& name, const ZORIValue_var& value,
                                  ZORIKeshParm*& parameter) = 0;
};

using ZORIKeshParmFactory_var = ZORHandle<ZORIKeshParmFactory>;
