/*
 * Makes and updates features by passing the calls on to ZORSpecObjectExt, and places them in the
 * tree through the ZORIDescendants of their father. Places count from 1; 0 means that a feature
 * isn't among the children.
 */
#include "ZORMfMechanicalFeature.h"

#include "ZORFeature.h"
#include "ZORIDescendants.h"
#include "ZORISpecEvents.h"

ZOR_REGISTER_BOA(ZORISpecObject, ZORMfMechanicalFeature)
ZOR_REGISTER_BOA(ZORISpecUpdate, ZORMfMechanicalFeature)
ZOR_REGISTER_BOA(ZORIMechanicalFeature, ZORMfMechanicalFeature)

ZORISpecObject* ZORMfMechanicalFeature::Instanciate(const ZORUnicodeString& name,
                                                    const ZORIContainer_var& container, unsigned char flag) {
  return ZORSpecObjectExt::Instanciate(name, container, flag);
}

int ZORMfMechanicalFeature::Update(ZORBaseUnknown_var context) { return ZORSpecObjectExt::Update(context); }

HRESULT ZORMfMechanicalFeature::GetMechanicalFather(ZORISpecObject*& father) { return GetFather(father); }

HRESULT ZORMfMechanicalFeature::ChangeMechanicalFather(ZORBaseUnknown* newFather) {
  const ZORIDescendants_var descendants(newFather);
  if (!descendants) return E_FAIL;
  descendants->Append(this);
  return Feature() && Feature()->GetFather() ? S_OK : E_FAIL;
}

HRESULT ZORMfMechanicalFeature::InsertAfter(ZORISpecObject* previous) {
  ZORISpecObject_var father;
  GetFather(father.Receive());
  const ZORIDescendants_var siblings(father);
  // `previous` must be a child of this feature's own father. Without a father or a reference the
  // place is 0 too, and nothing moves.
  const int previousPlace = siblings && previous ? siblings->GetPosition(previous) : 0;
  if (!previousPlace) return E_FAIL;
  // With the children A, B, C, D, putting A after C moves it from place 1 to 3 and gives B, C, A,
  // D. Putting D after A moves it from 4 to 2 and gives A, D, B, C.
  const int ownPlace = siblings->GetPosition(this);
  // When the feature comes from a place before `previous`, that one moves up by one.
  if (ownPlace != previousPlace)
    siblings->ChangePosition(this, ownPlace && ownPlace < previousPlace ? previousPlace : previousPlace + 1);
  return S_OK;
}
