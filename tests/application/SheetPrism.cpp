/*
 * Gives the specification type SheetPrism two bodies from one prism: the FRTC body is the whole
 * prism, while its own body is a sheet made from the prism's first face. Both builds go through
 * Make. The description and the init class only register inherited behaviour for the type.
 * AddSheetPrism creates a specification and sets its size and corner but doesn't update it, so
 * callers must update the part before they use its shape.
 */
#include "SheetPrism.h"

#include "PrismShape.h"
#include "ZORBody.h"
#include "ZOREBuildFuncSpecQORGeomAdpt.h"
#include "ZOREFmInitFuncSpecAdpt.h"
#include "ZOREFunctionalSpecificationDescriptionPrism.h"
#include "ZORExtension.h"
#include "ZORFace.h"
#include "ZORGeoFactory.h"
#include "ZORMfBRepServices.h"

class ZOREBuildSheetPrism : public ZORExtension<ZOREBuildSheetPrism, ZOREBuildFuncSpecQORGeomAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIBuild::MetaObject, {"SheetPrism"}};

  using ZOREBuildAnyFuncSpecAdpt::GetFRTCContextForReport;
  // It adds no inputs and no keys. The using above keeps the inherited overloads visible, which
  // this override would otherwise hide.
  HRESULT GetFRTCContextForReport(ZORBaseUnknown*, const ZORMbiBuildType&, ZORListValZORBaseUnknown_var&,
                                  ZORListValZORUnicodeString&) override {
    return S_OK;
  }
  HRESULT CreateFRTCBody(ZORBaseUnknown* frtc, const ZORMbiBuildType&, ZORTopData* data,
                         const ZORListValZORBaseUnknown_var&, const ZORListValZORBaseUnknown_var&,
                         ZORMfStoreProcReportType&, ZORBody_var& body) override {
    return Make(frtc, data, body);
  }
  HRESULT CreateBody(const ZORMbiBuildType&, ZORTopData* data, const ZORListValZORBaseUnknown_var&,
                     const ZORListValZORBaseUnknown_var&, ZORMfStoreProcReportType&,
                     ZORBody_var& body) override {
    Make(this, data, body);
    // Make answers S_OK even without a prism, so the body itself has to be checked before its
    // faces are read.
    if (!body) return E_FAIL;
    const ZORHandle<ZORGeoFactory> factory = ZORMfBRepServices::GetGeoFactory(ZORISpecObject_var(this));
    // The new body is complete before it is assigned, so the prism is still held by body while its
    // face is read.
    body =
        ZORBody_var::Adopt(new ZORBody(factory, modeler::MakeSheet({body->GetFaces().front()->GetShape()})));
    return S_OK;
  }

 private:
  // The holder decides just whose geometry factory is used. The prism is made from this
  // specification in both cases.
  HRESULT Make(ZORBaseUnknown* holder, ZORTopData* data, ZORBody_var& body) {
    body = MakePrism(this, ZORMfBRepServices::GetGeoFactory(ZORISpecObject_var(holder)), data);
    return S_OK;
  }
};
ZOR_REGISTER_BOA(ZORIBuild, ZOREBuildSheetPrism)

class ZOREFunctionalSpecificationDescriptionSheetPrism
    : public ZORExtension<ZOREFunctionalSpecificationDescriptionSheetPrism,
                          ZOREFunctionalSpecificationDescriptionPrism> {
 public:
  static constexpr ZORClassInfo Info{
      4, ZOREFunctionalSpecificationDescriptionPrism::MetaObject, {"SheetPrism"}};
};
ZOR_REGISTER_BOA(ZORIFunctionalSpecificationDescription, ZOREFunctionalSpecificationDescriptionSheetPrism)

class ZOREFmInitSheetPrism : public ZORExtension<ZOREFmInitSheetPrism, ZOREFmInitFuncSpecAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIFmInit::MetaObject, {"SheetPrism"}};
};
ZOR_REGISTER_BOA(ZORIFmInit, ZOREFmInitSheetPrism)

ZORISpecObject_var AddSheetPrism(DesignedPart& part, const char* name, const Triple& size,
                                 const Triple& corner, const char* operand,
                                 const ZORISpecObject_var& father) {
  const ZORISpecObject_var prism =
      part.AddSpecification("SheetPrism", "SheetPrismTests.feat", name, operand, father);
  DesignedPart::SetSize(prism, size);
  DesignedPart::SetCorner(prism, corner);
  return prism;
}
