// Makes functional sets inside a functional set, and lists what lies in it.
#include "ArgumentError.h"
#include "PlaceInPart.h"
#include "TrevalonBasicServices.h"
#include "TrevalonCFSServices.h"
#include "TrevalonFunctionalSetServices.h"
#include "TrevalonInternalServices.h"
#include "TrevalonServices.h"
#include "ZORExtension.h"
#include "ZORIFunctionalSet.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORISpecObject.h"

class ZOREFunctionalSet : public ZORExtension<ZOREFunctionalSet, ZORIFunctionalSet> {
 public:
  static constexpr ZORClassInfo Info{4,
                                     ZORIFunctionalSet::MetaObject,
                                     {"FunctionalSet", "MainFunctionalSetSolid", "MainFunctionalSetQORGeom"}};

  HRESULT CreateFunctionalSet(ZORBaseUnknown* reference, ZORIFunctionalSet** set, ZORUnicodeString* catalog,
                              ZORUnicodeString* startup, ZORBoolean makeCurrent) override {
    ZORUnicodeString clientId;
    if (Failed(TrevalonCFSServices::GetExternalClientId(this, clientId))) return E_FAIL;
    return TrevalonFunctionalSetServices::CreateFunctionalSet(this, reference, catalog, startup, &clientId,
                                                              set, makeCurrent);
  }
  HRESULT CreateFunctionalSet(ZORIFunctionalSet** set, ZORUnicodeString* catalog, ZORUnicodeString* startup,
                              ZORBoolean makeCurrent) override {
    return CreateFunctionalSet(nullptr, set, catalog, startup, makeCurrent);
  }

  HRESULT ListAllFunctionalSets(ZORListValZORBaseUnknown_var*& sets) override {
    return TrevalonServices::ListAllFunctionalChildren(this, sets, ZORIFunctionalSet::ClassName(),
                                                       ZORFmFuncElemType_InSet);
  }
  HRESULT ListDirectFunctionalSets(ZORListValZORBaseUnknown_var*& sets) override {
    return TrevalonServices::ListDirectFunctionalChildren(this, sets, ZORIFunctionalSet::ClassName(),
                                                          ZORFmFuncElemType_InSet);
  }
  HRESULT ListAllFunctionalSpecifications(ZORListValZORBaseUnknown_var*& specifications) override {
    return TrevalonServices::ListAllFunctionalChildren(
        this, specifications, ZORIFunctionalSpecification::ClassName(), ZORFmFuncElemType_InSet);
  }
  HRESULT ListDirectFunctionalSpecifications(ZORListValZORBaseUnknown_var*& specifications) override {
    return TrevalonServices::ListDirectFunctionalChildren(
        this, specifications, ZORIFunctionalSpecification::ClassName(), ZORFmFuncElemType_InSet);
  }

  HRESULT GetFatherFunctionalSet(ZORIFunctionalSet** set) override {
    if (!set) return ArgumentError();
    ZORISpecObject_var above;
    TrevalonInternalServices::RetrieveFunctionalAggregator(this, ZORFmFunctionalType_FunctionalSet,
                                                           &above.Receive());
    ZORIFunctionalSet_var found(above);
    *set = found.Detach();
    return *set ? S_OK : E_FAIL;
  }
  HRESULT IsAFunctionalBody(ZORBoolean& answer) override {
    answer = FALSE;
    return TrevalonInternalServices::IsAFunctional(this, ZORFmFunctionalType_FunctionalBody, answer);
  }
  HRESULT GetSetType(unsigned int& type) override {
    type = 0;
    ZORBoolean isBody = FALSE;
    if (Succeeded(IsAFunctionalBody(isBody)) && isBody) {
      const ZORIFunctionalSet_var rootSet(RootSetOf(this));
      return rootSet ? rootSet->GetSetType(type) : E_FAIL;
    }
    ZORMbiToolType toolType = ZORMbiToolType_None;
    TrevalonBasicServices::GetToolType(this, toolType);
    if (toolType == ZORMbiToolType_GeometricalSet) type = ZORFmDesignStatus_GeometricalSet;
    if (toolType == ZORMbiToolType_OrderedGeometricalSet) type = ZORFmDesignStatus_OrderedGeometricalSet;
    return type ? S_OK : E_FAIL;
  }
  HRESULT HasFunctionalSpecifications(ZORBoolean& answer) override {
    answer = FALSE;
    return TrevalonServices::ExistsAtLeastOneElement(this, answer, ZORIFunctionalSpecification::ClassName(),
                                                     ZORFmFuncElemType_InSet);
  }
};
ZOR_REGISTER_BOA(ZORIFunctionalSet, ZOREFunctionalSet)
