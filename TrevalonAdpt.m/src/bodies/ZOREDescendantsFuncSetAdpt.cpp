#include "ZOREDescendantsFuncSetAdpt.h"

#include "TrevalonChangePositionBasicServices.h"
#include "ZORISpecObject.h"

ZORISpecObject_var ZOREDescendantsFuncSetAdpt::GetConnectorFatherEvt() {
  ZORISpecObject_var connector;
  TrevalonChangePositionBasicServices::GetConnectorFatherEvt(this, &connector.Receive());
  return connector;
}
