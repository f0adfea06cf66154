// What the host asks of every feature, for specifications that make surfaces: what happens when they are
// made, lose a component, or are updated.
#include "ElementaryInside.h"
#include "GenerateFunctionalResults.h"
#include "GeometryInterfaces.h"
#include "InitialisedFeature.h"
#include "ReleaseGhost.h"
#include "Says.h"
#include "TellTakersOfGhost.h"
#include "TrevalonBaseUIServices.h"
#include "TrevalonFunctionalSpecificationInternalServices.h"
#include "UpdateInTransaction.h"
#include "ZORESpecObjectFuncSpecAdpt.h"
#include "ZORMf3DGeometricalElement.h"
#include "ZORNotification.h"

using InternalSpecs = TrevalonFunctionalSpecificationInternalServices;

class ZORESpecObjectFuncSpecQORGeom
    : public ZORExtension<ZORESpecObjectFuncSpecQORGeom, ZORMf3DGeometricalElement> {
 public:
  static constexpr ZORClassInfo Info{
      2, ZORMf3DGeometricalElement::MetaObject, {"FunctionalSpecificationQORGeom"}};

  ZORISpecObject* Instanciate(const ZORUnicodeString& name, const ZORIContainer_var& container,
                              unsigned char flag) override {
    ZORISpecObject* const made = ZORMf3DGeometricalElement::Instanciate(name, container, flag);
    return InitialisedFeature(made, [&] {
      return InternalSpecs::InitFuncSpecAfterInstanciate(
          made, FALSE, &ZORESpecObjectFuncSpecAdpt::RespondingToChangeActivity);
    });
  }

  void Remove(const ZORBaseUnknown_var& component, int forCloseContext) override {
    RemoveInside(this, component, forCloseContext,
                 [&] { ZORMf3DGeometricalElement::Remove(component, forCloseContext); });
  }

  int GetUpdateStamp() override {
    return StampWithElementary(this, ZORMf3DGeometricalElement::GetUpdateStamp());
  }

  int Update(ZORBaseUnknown_var context) override {
    const int result = UpdateInTransaction(
        this,
        [&] {
          TrevalonBaseUIServices::ResetUIData(this, FALSE, FALSE);
          // A hidden specification must wait for as few other features as possible. Since its last update it
          // may point at new ones: so ReleaseGhost loosens its links each time.
          if (Says(&TrevalonBasicServices::IsGhost, this)) ReleaseGhost(this);
          // Features that depend on each other would mark each other for ever. So a hidden specification to
          // which the update keeps coming back doesn't mark its body any more.
          if (!ComesRound()) TellTakersOfGhost(this);
          return ZORMf3DGeometricalElement::Update(context);
        },
        [&](int&) { TrevalonBaseUIServices::SendNotificationToModify3DVisu(this); });
    if (result == 0) GenerateSubResultsOf(this);
    return result;
  }
};
ZOR_REGISTER_TIE_GEOMETRY(ZORESpecObjectFuncSpecQORGeom)
ZOR_REGISTER_TIE(ZORISpecUpdate, ZORESpecObjectFuncSpecQORGeom)
