// A surfacic specification in a part: besides its own body, a face, it has a result, which adds to the solid.
#include "Attribute.h"
#include "Bracket.h"
#include "TrevalonGeometryServices.h"
#include "ZORBody.h"
#include "ZOREBuildFuncSpecQORGeomAdpt.h"
#include "ZOREFunctionalSpecificationDescriptionPrism.h"
#include "ZORExtension.h"
#include "ZORFace.h"
#include "ZORGeoFactory.h"
#include "ZORIInstance.h"
#include "ZORKeshValue.h"
#include "ZORMfBRepServices.h"

class ZOREBuildSheetPrism : public ZORExtension<ZOREBuildSheetPrism, ZOREBuildFuncSpecQORGeomAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIBuild::MetaObject, {"SheetPrism"}};

  using ZOREBuildAnyFuncSpecAdpt::GetFRTCContextForReport;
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
    if (!body) return E_FAIL;
    const ZORHandle<ZORGeoFactory> factory = ZORMfBRepServices::GetGeoFactory(ZORISpecObject_var(this));
    body =
        ZORBody_var::Adopt(new ZORBody(factory, modeler::MakeSheet({body->GetFaces().front()->GetShape()})));
    return S_OK;
  }

 private:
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

namespace {

// The bracket with a sheet of 250 on it.
class SheetPrisms : public Bracket {
 protected:
  SheetPrisms() {
    ZORListValdouble square;
    for (const double each : {200, 0, 205, 0, 205, 5, 200, 5}) square.Append(each);
    ZORISpecAttrAccess_var(m_sheet)->SetListDouble(Attribute(m_sheet, prism::Profile).key, square);
    SetHeight(m_sheet, 10);
    EXPECT_NEAR(UpdatedVolume(), 119250, 1e-6);
  }

  const ZORISpecObject_var m_sheet =
      m_designed->AddSpecification("SheetPrism", "SheetPrismTests.feat", "Sheet", operand::Added);
};

TEST_F(SheetPrisms, AreSwitchedByCommandsAndParametersInTurns) {
  for (int i = 0; i < 2; ++i) {
    DesignedPart::SetActive(m_sheet, false);
    EXPECT_NEAR(UpdatedVolume(), 119000, 1e-6);
    ZORIInstance_var(m_sheet)->SetValue("Activity", ZORKeshValue::OfBoolean(true));
    EXPECT_NEAR(UpdatedVolume(), 119250, 1e-6);
  }
}

TEST_F(SheetPrisms, FollowTheirParametersInCopiesAndAfterReopening) {
  DesignedPart::SetActive(m_sheet, false);
  const auto activate = [](const ZORISpecObject_var& sheet) {
    ZORIInstance_var(sheet)->SetValue("Activity", ZORKeshValue::OfBoolean(true));
  };
  activate(m_designed->Copy({m_sheet}, m_designed->GetBody()).at(0));
  EXPECT_NEAR(UpdatedVolume(), 119250, 1e-6);
  Reopen();
  DesignedPart::SetHeight(Find("Sheet"), 30);
  activate(Find("Sheet"));
  EXPECT_NEAR(UpdatedVolume(), 119750, 1e-6);
}

TEST_F(SheetPrisms, StayAsDatumsWhatTheyWere) {
  DesignedPart other;
  ZORISpecObject_var datum;
  ASSERT_EQ(TrevalonGeometryServices::Datumize(m_sheet, &datum.Receive(),
                                               ZORIFunctionalServices::Datumize_Copy, other.GetBody(), FALSE),
            S_OK);
  SetHeight(m_sheet, 20);
  EXPECT_NEAR(UpdatedVolume(), 119500, 1e-6);
  EXPECT_EQ(other.Update(), "");
  EXPECT_NEAR(other.GetVolume(), 250, 1e-6);
}

}  // namespace
