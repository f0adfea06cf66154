#include "ZOREDescendantsFuncSetAdpt.h"

#include "TrevalonChangePositionBasicServices.h"
#include "ZORISpecObject.h"

// Finds the feature whose events the children of the set follow: the functional body or, without one, the
// father of the set.
ZORISpecObject_var ZOREDescendantsFuncSetAdpt::GetConnectorFatherEvt() {
  ZORISpecObject_var connector;
  TrevalonChangePositionBasicServices::GetConnectorFatherEvt(this, &connector.Receive());
  return connector;
}
