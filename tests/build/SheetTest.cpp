// Features that make surfaces have a body of their own, which needn't be closed.
#include <filesystem>

#include "Attribute.h"
#include "FeatureTest.h"
#include "Results.h"
#include "ScratchFolder.h"
#include "ZOREBuildFuncSpecQORGeomAdpt.h"
#include "ZORError.h"
#include "ZORExtension.h"
#include "ZORGeoFactory.h"
#include "ZORGetUniqueIdentifier.h"
#include "ZORMfBRepServices.h"

namespace {

// The fault that a test asks for, and the feature that has it.
enum class Fault { None, BeforeBody, InBody, NothingMade };
// Shared by the tests and the extensions below. A fault counts for one feature, so others in the
// same update build normally. Assigning {} sets Fault::None and lets go of the feature.
struct {
  Fault fault;
  ZORISpecObject_var feature;
  bool Is(Fault asked, ZORBaseUnknown* of) const { return fault == asked && feature && feature->IsEqual(of); }
} g_wrong;

// A ground of 100 x 20 with two walls along its length. Without height, the walls are no faces.
HRESULT MakeSheet(ZORBaseUnknown* feature, double height, ZORTopData* data, ZORBody_var& body) {
  // The two faults differ in kind: E_FAIL is an error, while S_FALSE says that nothing was made.
  // Both leave the body untouched.
  if (g_wrong.Is(Fault::InBody, feature)) return E_FAIL;
  if (g_wrong.Is(Fault::NothingMade, feature)) return S_FALSE;
  ZORListValZORMathPoint points;
  // x runs fastest, then z, then y. Points 0 to 3 belong to the front wall and 4 to 7 to the back
  // wall; with a height of 10, point 2 is (0, 0, 10) and point 7 is (100, 20, 10). With a height
  // of 0, points 0 and 2 fall together.
  for (const double y : {0, 20}) {
    for (const double z : {0.0, height}) {
      for (const double x : {0, 100}) points.Append({x, y, z});
    }
  }
  // For each face: 1 loop with 4 points, then the positions of these points in `points`, counted from 0.
  ZORRawCollint loops;
  // The ground uses points 0, 4, 5, 1, the front wall 0, 1, 3, 2 and the back wall 5, 4, 6, 7. The
  // area is thus 2000 for the ground plus 200 times the height for the walls.
  for (const int number : {1, 4, 0, 4, 5, 1, 1, 4, 0, 1, 3, 2, 1, 4, 5, 4, 6, 7}) loops.Append(number);
  ZORListValZORUnicodeString keys;
  for (const char* key : {"ground", "front", "back"}) keys.Append(key);
  body = ZORMfBRepServices::GetGeoFactory(ZORISpecObject_var(feature))
             ->CreatePolyhedron(data, points, loops, keys);
  return S_OK;
}

// Puts the same sheet on top of different adapters, so that a plain feature and a functional
// specification can go through the same tests.
template <class Adapter>
class MakesSheet : public Adapter {
 public:
  // The one place where Fault::BeforeBody has an effect; MakeSheet doesn't look at it.
  HRESULT InitUpdateDataCollectorWithProcReportInfos(ZORBaseUnknown* feature,
                                                     const ZORListValZORBaseUnknown_var&) override {
    return g_wrong.Is(Fault::BeforeBody, feature) ? E_FAIL : S_OK;
  }
  HRESULT CreateBody(const ZORMbiBuildType&, ZORTopData* data, const ZORListValZORBaseUnknown_var&,
                     const ZORListValZORBaseUnknown_var&, ZORMfStoreProcReportType&,
                     ZORBody_var& body) override {
    // Passes the extension rather than the feature, which is why the fault is matched with IsEqual
    // and not by comparing pointers.
    return MakeSheet(this, GetHeight(), data, body);
  }

 protected:
  // The base class depends on the template parameter, so GetImpl is found only when it is called
  // through this.
  double GetHeight() const {
    const Attribute height(this->GetImpl(), "Height");
    return height.access->GetDouble(height.key);
  }
};

}  // namespace

class ZOREBuildTestSheet : public ZORExtension<ZOREBuildTestSheet, MakesSheet<ZOREBuildQORGeomAdpt>> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIBuild::MetaObject, {"TestSheet"}};
};
ZOR_REGISTER_BOA(ZORIBuild, ZOREBuildTestSheet)

class ZOREBuildTestSheetSpecification
    : public ZORExtension<ZOREBuildTestSheetSpecification, MakesSheet<ZOREBuildFuncSpecQORGeomAdpt>> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIBuild::MetaObject, {"TestSheetSpecification"}};

  // Attributes that hold nothing are skipped. A specification with neither of them set has just
  // its own sheet to build.
  HRESULT GetListOfFRTCToCompute(const ZORMbiBuildType&, ZORListValZORISpecObject_var& frtcs) const override {
    for (const char* name : {"First", "Second"}) {
      if (const ZORISpecObject_var held = Attribute(GetImpl(), name).GetFeature()) frtcs.Append(held);
    }
    return S_OK;
  }
  using ZOREBuildAnyFuncSpecAdpt::GetFRTCContextForReport;
  // Overriding one overload hides the others of that name, and the using declaration above brings
  // them back.
  HRESULT GetFRTCContextForReport(ZORBaseUnknown*, const ZORMbiBuildType&, ZORListValZORBaseUnknown_var&,
                                  ZORListValZORUnicodeString&, ZORRawCollint&) override {
    return S_FALSE;
  }
  // Builds a result with the height of the specification, but asks for faults on the result. That
  // way one result can fail while the other one and the sheet are good.
  HRESULT CreateFRTCBody(ZORBaseUnknown* frtc, const ZORMbiBuildType&, ZORTopData* data,
                         const ZORListValZORBaseUnknown_var&, const ZORListValZORBaseUnknown_var&,
                         ZORMfStoreProcReportType&, ZORBody_var& body) override {
    return MakeSheet(frtc, GetHeight(), data, body);
  }
};
ZOR_REGISTER_BOA(ZORIBuild, ZOREBuildTestSheetSpecification)

namespace {

// Gives 0 for a feature without a body, so a lost result fails a comparison instead of crashing
// the test.
double AreaOf(const ZORISpecObject_var& feature) {
  const ZORBody_var body = Shape(feature).GetBody();
  return body ? modeler::Measure(*body->GetShape()).area : 0;
}

class Sheets : public FeatureTest {
 protected:
  // The fault is global and would reach the next test, also when an assertion ends this one early.
  // This runs before the base class is destroyed, so the feature is let go first.
  ~Sheets() override { g_wrong = {}; }

  static void SetHeight(const ZORISpecObject_var& sheet, double height) {
    const Attribute attribute(sheet, "Height");
    attribute.access->SetDouble(attribute.key, height);
  }
  // Turns the outcome into text, where an empty string means success. An error without a message
  // therefore becomes "failed", and the text is copied before Flush gives the error up.
  static std::string Update(const ZORISpecObject_var& sheet) {
    try {
      return sheet->Update(nullptr) == 0 ? "" : "not updated";
    } catch (ZORError* error) {
      const std::string text = error->GetNLSMessage().GetText();
      error->Flush();
      return text.empty() ? "failed" : text;
    }
  }
};

TEST_F(Sheets, AFailedBuildKeepsTheLastGoodSheet) {
  struct Case {
    const char* name;
    Fault fault;
    double height;
    bool isError;
  };
  // A height of 30 would give an area of 8000, so finding 4000 afterwards proves that the old
  // sheet was kept. With the height of 0 the fault comes from the modeler itself, as the walls
  // have no area.
  const Case cases[] = {
      {"can't prepare", Fault::BeforeBody, 30, true},
      {"fails", Fault::InBody, 30, true},
      {"asks the modeler for nonsense", Fault::None, 0, true},
      {"makes nothing", Fault::NothingMade, 30, false},
  };
  for (const char* type : {"TestSheet", "TestSheetSpecification"}) {
    const ZORISpecObject_var sheet = Make(type, "ChainTests.feat");
    for (const Case& each : cases) {
      SCOPED_TRACE(std::string(type) + " " + each.name);
      // Every case starts from a good sheet of 2000 + 2 * 1000 = 4000, whatever the case before it
      // left behind.
      SetHeight(sheet, 10);
      EXPECT_EQ(Update(sheet), "");
      EXPECT_NEAR(AreaOf(sheet), 4000, 1e-6);

      g_wrong = {each.fault, sheet};
      SetHeight(sheet, each.height);
      // Making nothing is no error, yet it keeps the old sheet like the failures do.
      EXPECT_EQ(Update(sheet) != "", each.isError);
      EXPECT_NEAR(AreaOf(sheet), 4000, 1e-6);
      g_wrong = {};
    }
  }
}

TEST_F(Sheets, AFailedResultShowsThoughTheSheetIsGood) {
  const ZORISpecObject_var sheet = Make("TestSheetSpecification", "ChainTests.feat");
  ZORISpecObject_var results[2];
  for (const int i : {0, 1}) {
    results[i] = Make("FunctionalQORGeomToConnect", "TrevalonFeatures.feat");
    const Attribute holder(sheet, i ? "Second" : "First");
    holder.access->SetSpecObject(holder.key, results[i]);
  }
  SetHeight(sheet, 10);
  // Only the second result fails. The update has to report that, while the first result still gets
  // its new body.
  g_wrong = {Fault::InBody, results[1]};
  EXPECT_NE(Update(sheet), "");
  EXPECT_NEAR(AreaOf(results[0]), 4000, 1e-6);
  EXPECT_EQ(AreaOf(results[1]), 0);
  g_wrong = {};
  // Once the fault is gone, both results and the sheet follow the new height: 2000 + 2 * 2000 =
  // 6000.
  SetHeight(sheet, 20);
  EXPECT_EQ(Update(sheet), "");
  for (const ZORISpecObject_var& each : {results[0], results[1], sheet})
    EXPECT_NEAR(AreaOf(each), 6000, 1e-6);
}

TEST_F(Sheets, ComeBackWithTheirDocument) {
  const ZORISpecObject_var sheet = Make("TestSheet", "ChainTests.feat");
  SetHeight(sheet, 10);
  EXPECT_EQ(Update(sheet), "");
  // The feature is found again by this number, since the handle belongs to the document that is
  // closed below.
  const unsigned int number = ZORGetUniqueIdentifier(sheet);
  const ScratchFolder folder;
  const std::filesystem::path path = folder / "sheet.part";
  ZORUnicodeString reason;
  ASSERT_EQ(m_document->SaveAs(path.c_str(), reason), S_OK) << reason.GetText();
  m_document->Close();
  ASSERT_EQ(ZORDocument::Open(path.c_str(), m_document, reason), S_OK) << reason.GetText();

  const ZORBody_var body = Shape(m_document->FindFeature(number)).GetBody();
  EXPECT_EQ(body->GetFaces().size(), 3U);
  EXPECT_NEAR(modeler::Measure(*body->GetShape()).area, 4000, 1e-6);
  EXPECT_FALSE(modeler::CheckFully(*body->GetShape()));
}

}  // namespace
