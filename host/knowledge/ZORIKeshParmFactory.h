// Makes parameters and visitors. The feature container of a part has this interface.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORIKeshParm;
class ZORIValue;
class ZORIVisitor;
using ZORIValue_var = ZORHandle<ZORIValue>;

class ZORIKeshParmFactory : public ZORInterface<ZORIKeshParmFactory> {
 public:
  // Makes a visitor that adds each visited object with this interface to the list, as often as it is visited.
  // The list must outlive the visitor.
  virtual HRESULT CreateGatheringVisitor(const IID& filter, ZORListValZORBaseUnknown_var& gathered,
                                         ZORIVisitor*& visitor) = 0;
  // Makes a user parameter, of the type of its first value. It is a feature of its own, which
  // ZORIParmPublisher::Append puts under another feature. Attributes of any feature in the part may follow
  // the parameter's attribute "Value".
  virtual HRESULT CreateParameter(const ZORUnicodeString& name, const ZORIValue_var& value,
                                  ZORIKeshParm*& parameter) = 0;
};

using ZORIKeshParmFactory_var = ZORHandle<ZORIKeshParmFactory>;
