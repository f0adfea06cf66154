#include "ZOREUdfExternalViewElementaryFuncSpecAdpt.h"

#include "KeepWhere.h"
#include "TrevalonEFSInternalServices.h"
#include "ZORISpecAttrKey.h"
#include "ZORUdfAttributes.h"

ZORListValZORBaseUnknown_var* ZOREUdfExternalViewElementaryFuncSpecAdpt::GetParentsAttributes(int mode) {
  ZORListValZORBaseUnknown_var* const attributes = ZOREUdfExternalViewFMAdpt::GetParentsAttributes(mode);
  if (!attributes) return nullptr;
  ZORISpecAttrKey_var context, breps;
  TrevalonEFSInternalServices::GetElementaryFuncSpecInputContextAttrKey(this, &context.Receive());
  TrevalonEFSInternalServices::GetEFSListOfInputBrepsAttrKey(this, &breps.Receive());
  if (!context || !breps) return attributes;
  KeepWhere(*attributes, [&](const ZORBaseUnknown_var& attribute) {
    const ZORUnicodeString name = dynamic_cast<ZORUdfAttributes&>(*attribute).GetKeyName();
    return name != context->GetName() && name != breps->GetName();
  });
  return attributes;
}
