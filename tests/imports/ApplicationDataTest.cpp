// What applications keep with an import, and how their answers reach the designer.
#include <gtest/gtest.h>

#include "NewImport.h"
#include "Says.h"
#include "ScratchFolder.h"
#include "TrevalonErrorObjServices.h"
#include "TrevalonFRTCServices.h"
#include "TrevalonImportUserDataServices.h"
#include "ZOREFmGlobalFuncSpecAdpt.h"
#include "ZOREFmImportMngtAdpt.h"
#include "ZOREFmInitFuncSpecAdpt.h"
#include "ZOREFmInternalImportFuncFtrAdpt.h"
#include "ZOREFunctionalDebugServicesAdpt.h"
#include "ZORError.h"
#include "ZORExtension.h"
#include "ZORFeatureContainer.h"
#include "ZORFmIsImportData.h"
#include "ZORIBRepAccess.h"
#include "ZORICFS.h"
#include "ZORIMfBRep.h"
#include "ZORLastError.h"
#include "ZORMbiErrorServices.h"
#include "ZORMfFeaturization.h"
#include "ZORTrace.h"

namespace {

using UserData = TrevalonImportUserDataServices;

// The order matters: IsMadeWithTheImport expects a failed code for Failure and all that follow it,
// and success for those before.
enum class Answer { Done, NothingToDo, Warning, Failure, FailureWithError, Raised };

// Tells TalkingImportData::CreateData what to answer and counts how often it was asked. The
// fixture resets both for each test.
struct Application {
  Answer answer = Answer::Done;
  int asked = 0;
} g_application;

// Both the failing answers and the test build the error here, so that the test can recognise its
// text.
ZORError* OwnError(ZORBaseUnknown* import) {
  return TrevalonErrorObjServices::NewError_0100_InternalCopyWithLink_InputNull(__FILE__, __LINE__, import,
                                                                                "");
}

// The climate is a global specification: one lies in the source's body, and one in the body that gets the
// import. The first one has a selected edge. The application keeps a copy of that edge with the import.
struct {
  // A source that is set also switches TalkingImportData::CreateData from the plain answers to
  // KeepClimate. The edge is filled in by the test once there is geometry to pick from, the copied
  // edge by KeepsTheEdge.
  ZORISpecObject_var source, own, edge, copiedEdge;
} g_climate;

class ForTheWholePart : public ZORExtension<ForTheWholePart, ZOREFmGlobalFuncSpecAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIFmGlobalFuncSpec::MetaObject, {"ClimateSpecification"}};
  HRESULT GetPositionInSpecTree(int& position) override {
    position = -1;
    return S_OK;
  }
};
ZOR_REGISTER_BOA(ZORIFmGlobalFuncSpec, ForTheWholePart)

class KeepsTheEdge : public ZORExtension<KeepsTheEdge, ZOREFmInternalImportFuncFtrAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIFmInternalImportFuncFtr::MetaObject, {"KeptClimate"}};
  // Makes a new copy of the selected edge at each call and puts it in place of the former one, so
  // the test sees the latest copy.
  HRESULT SynchronizeData(ZORISpecObject* climate, int) override {
    EXPECT_EQ(g_climate.source, climate);
    ZORIMfBRep_var copy;
    const HRESULT copied = DuplicateBRep(ZORIMfBRep_var(g_climate.edge), &copy.Receive());
    g_climate.copiedEdge = copy;
    return copied;
  }
};
ZOR_REGISTER_BOA(ZORIFmInternalImportFuncFtr, KeepsTheEdge)

class TalkingImportData : public ZORExtension<TalkingImportData, ZOREFmImportMngtAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIFmImportMngt::MetaObject, {"TalkingImport"}};

  using ZOREFmImportMngtAdpt::CreateData;
  // The call is counted first, whatever the answer. With a climate set, g_application.answer plays
  // no part.
  HRESULT CreateData(ZORISpecObject*, ZORICFS*, ZORICFS*, ZORBoolean) override {
    ++g_application.asked;
    if (g_climate.source) return KeepClimate();
    switch (g_application.answer) {
      case Answer::NothingToDo:
        // By its value this is a failure code, yet the creation is expected to succeed with it:
        // the application merely has no data to make.
        return E_NOTIMPL;
      case Answer::Warning:
        return S_FALSE;
      case Answer::Failure:
        return E_FAIL;
      case Answer::FailureWithError:
        // The error travels with a returned code here and as an exception in the next case. Both
        // ways must end in a failed code and the same text for the designer.
        return ZORMbiErrorServices::ReturnError(__FILE__, __LINE__, OwnError(this));
      case Answer::Raised:
        ZORError::Throw(OwnError(this), __FILE__, __LINE__);
      default:
        return S_OK;
    }
  }
  // Says yes whatever it is asked. TellsWhetherAResultMayStayEmpty shows that this yes still
  // doesn't count for a result with content.
  HRESULT IsAuthorizedEmptyFRTC(ZORBaseUnknown*, const ZORUnicodeString&, ZORBaseUnknown*,
                                ZORBoolean& authorized) const override {
    authorized = TRUE;
    return S_OK;
  }

 private:
  // Makes a KeptClimate feature that ties the source's climate to the one in the target body,
  // under the source's name. Its type is the one KeepsTheEdge serves, which is how the edge gets
  // copied later.
  HRESULT KeepClimate() {
    const ZORIFmGlobalFuncSpec_var source(g_climate.source), own(g_climate.own);
    ZORUnicodeString name;
    ZORISpecObject_var kept;
    source->GetIdentifyName(name);
    return CreateInternalImportFuncFeature("ImportsTests.feat", "KeptClimate", "", source, own, FALSE, name,
                                           &kept.Receive());
  }
};
ZOR_REGISTER_BOA(ZORIFmImportMngt, TalkingImportData)

class OwnChanges : public ZORExtension<OwnChanges, ZOREFmInitFuncSpecAdpt> {
 public:
  // Nothing is overridden, so the adapter's own behaviour applies throughout.
  static constexpr ZORClassInfo Info{4, ZORIFmInit::MetaObject, {"AdaptingImport"}};
};
ZOR_REGISTER_BOA(ZORIFmInit, OwnChanges)

class ApplicationData : public testing::Test {
 protected:
  // Source and target share one CFS because the source element is the body of the same part.
  ApplicationData() {
    g_application = {};
    TrevalonCFSServices::GetCFS(m_part.GetBody(), &m_cfs.Receive(), "");
    m_data.sourceElement = m_part.GetBody();
    m_data.sourceCFS = m_data.targetCFS = m_cfs;
  }
  // The climate is global. Left in place, it would make CreateData keep a climate in the following
  // tests too.
  ~ApplicationData() override { g_climate = {}; }
  // Gives an empty text when there is no last error, so callers can compare without a check for
  // null.
  static std::string LastError() {
    const auto error = ZORLastError::Latest();
    const std::string text = error ? error->GetNLSMessage().GetText() : "";
    return text;
  }

  DesignedPart m_part;
  ZORICFS_var m_cfs;
  ZORFmIsImportData m_data;
};

TEST_F(ApplicationData, IsMadeWithTheImport) {
  const ZORISpecObject_var import = MakeIn(m_part, "TalkingImport", "ImportsTests.feat");
  ZORError* own = OwnError(import);
  // The text is copied out before the error is flushed.
  const std::string ownText = own->GetNLSMessage().GetText();
  own->Flush();
  for (const Answer answer : {Answer::Done, Answer::NothingToDo, Answer::Warning, Answer::Failure,
                              Answer::FailureWithError, Answer::Raised}) {
    SCOPED_TRACE(static_cast<int>(answer));
    g_application.answer = answer;
    const HRESULT code =
        UserData::CreateImportUserData(import, nullptr, m_data, TRUE, ZORFmImportUserDataMngt_OnlyImport);
    EXPECT_EQ(Failed(code), answer >= Answer::Failure);
    if (Failed(code)) {
      // Even a bare E_FAIL must leave some message. The application's own text may appear only
      // when it supplied an error, so for Failure the message has to be a different one.
      EXPECT_NE(LastError(), "");
      EXPECT_EQ(LastError() == ownText, answer != Answer::Failure);
    }
  }
  // One call for each of the six answers: none is asked twice or skipped.
  EXPECT_EQ(g_application.asked, 6);
}

// When the application fails to make its data, nothing stays of the import, nor of the body and the tool that
// were made for it.
TEST_F(ApplicationData, ThatCantBeMadeLeavesThePartAsItWas) {
  m_part.AddBlock("Plate", {100, 60, 10}, {0, 0, 0});
  DesignedPart other;
  other.AddBlock("Foot", {10, 10, 10}, {0, 0, -10});
  const ScratchFolder folder;
  // Both parts are saved up to date, so that neither counts as modified before the imports. The
  // check of IsModified below rests on this.
  for (DesignedPart* part : {&m_part, &other}) {
    EXPECT_EQ(part->Update(), "");
    part->Save(folder / (part == &other ? "other" : "part"));
  }
  ZORUnicodeString catalog = "ImportsTests.feat", type = "TalkingImport";
  ZORFmFunctionalImportContext options;
  // The options hold pointers to these strings, which must therefore live until the import is
  // done.
  options.catalog = &catalog;
  options.type = &type;
  // The import goes once into the part that holds its source and once into another part.
  for (DesignedPart* target : {&m_part, &other}) {
    const auto* const features =
        ZORFeatureContainer::Behind(TrevalonBasicServices::GetSpecContainer(target->GetPart()));
    // Taken once for all three failures, so a feature left by the first would also show in the
    // later rounds.
    const std::size_t before = features->GetFeatureCount();
    for (const Answer answer : {Answer::Failure, Answer::FailureWithError, Answer::Raised}) {
      g_application.answer = answer;
      EXPECT_THROW(target->Import(m_part.GetBody(), {}, true, options), std::runtime_error);
      EXPECT_EQ(features->GetFeatureCount(), before);
      EXPECT_TRUE(target->IsUpToDate());
      EXPECT_FALSE(features->IsModified()) << "nothing is to be saved";
    }
  }
}

TEST_F(ApplicationData, CanBeAFeatureThatKnowsTheSameEdgeInTheImport) {
  DesignedPart other;
  const ZORISpecObject_var plate = m_part.AddBlock("Plate", {100, 60, 10}, {0, 0, 0});
  const auto addClimate = [](DesignedPart& part) {
    const ZORISpecObject_var climate =
        part.AddSpecification("ClimateSpecification", "ImportsTests.feat", "Climate", operand::Added);
    DesignedPart::SetSize(climate, {1, 1, 1});
    return climate;
  };
  // Must be set before the import, because CreateData looks at the source to decide whether to
  // keep a climate.
  g_climate = {addClimate(m_part), addClimate(other), nullptr, nullptr};
  EXPECT_EQ(m_part.Update(), "");
  // Picked after the update, when the plate has its shape. The point is the middle of the upper
  // edge along x: 50 of 100 in length, at y 0 and height 10.
  g_climate.edge =
      DesignedPart::Keep(m_part.Pick(1, {50, 0, 10}), MfFunctionalFeaturization, g_climate.source);
  EXPECT_EQ(m_part.Update(), "");
  ZORUnicodeString catalog = "ImportsTests.feat", type = "TalkingImport";
  ZORFmFunctionalImportContext options;
  options.catalog = &catalog;
  options.type = &type;
  other.Import(m_part.GetBody(), {}, true, options);
  DesignedPart::SetHeight(plate, 20);
  // The source part comes first, so that the import in the other part is updated from the plate's
  // new height.
  for (DesignedPart* part : {&m_part, &other}) EXPECT_EQ(part->Update(), "");
  const auto edges = DesignedPart::FindEdges(g_climate.copiedEdge);
  // Stops the test here if no edge is found, since the next line reads the first one.
  ASSERT_EQ(edges.size(), 1U);
  // The edge was picked at height 10 and the plate is now 20 high, so 20 shows that the copy
  // follows the change.
  EXPECT_EQ(edges[0].first.z, 20);
}

// The application has its own class for ZORIFmInit on this type of import. The import works as any other.
TEST_F(ApplicationData, MayComeWithAClassForChanges) {
  m_part.AddBlock("Plate", {10, 10, 10}, {0, 0, 0});
  EXPECT_EQ(m_part.Update(), "");
  ZORUnicodeString catalog = "ImportsTests.feat", type = "AdaptingImport";
  ZORFmFunctionalImportContext options;
  options.catalog = &catalog;
  options.type = &type;
  for (const bool isLinked : {true, false}) {
    SCOPED_TRACE(isLinked);
    DesignedPart other;
    other.Import(m_part.GetBody(), {}, isLinked, options);
    EXPECT_EQ(other.Update(), "");
    // The block of 10 by 10 by 10 has a volume of 1000, which must arrive with and without a link.
    EXPECT_NEAR(other.GetVolume(), 1000, 1e-6);
  }
}

TEST_F(ApplicationData, TellsWhetherAResultMayStayEmpty) {
  const ZORISpecObject_var block = m_part.AddBlock("Plate", {100, 60, 10}, {0, 0, 0});
  EXPECT_EQ(m_part.Update(), "");
  ZORUnicodeString catalog = "ImportsTests.feat", type = "TalkingImport";
  ZORFmFunctionalImportContext options;
  options.catalog = &catalog;
  options.type = &type;
  const ZORISpecObject_var talking = m_part.Import(block, m_part.AddBody(), true, options);
  // Made without options, so TalkingImportData isn't asked about this import.
  const ZORISpecObject_var silent = m_part.Import(block, m_part.AddBody());
  ASSERT_TRUE(talking && silent);
  const auto mayStayEmpty = [](const ZORISpecObject_var& import, const char* operand) {
    ZORISpecObject_var frtc;
    ZORISpecAttrKey_var key;
    // Finds the result that stands for the operand, and its key. Both go into the question that
    // follows.
    TrevalonFRTCServices::GetFunctionalResultToConnect(import, operand, &frtc.Receive(), &key.Receive());
    EXPECT_TRUE(frtc);
    return Says(&TrevalonFRTCServices::IsAuthorizedEmptyFRTC, import, import, operand, import, key);
  };
  // The block only adds material, so the import's removed result is empty and the application's
  // yes decides.
  EXPECT_TRUE(mayStayEmpty(talking, operand::Removed));
  EXPECT_FALSE(mayStayEmpty(talking, operand::Added)) << "it isn't empty";
  EXPECT_FALSE(mayStayEmpty(silent, operand::Removed));
}

// The application fails to make its data for a piece of the import. The creation succeeds all the same.
TEST_F(ApplicationData, OfElementaryImportsNeverStopsTheCreation) {
  const ZORISpecObject_var import = MakeIn(m_part, "ImportFunctionalSpecification", "TrevalonFeatures.feat");
  const ZORISpecObject_var elementary = MakeIn(m_part, "TalkingImport", "ImportsTests.feat");
  // The four lists run in parallel, with one entry for each piece. Here there is a single piece,
  // whose type is the one that answers with a failure.
  m_data.elementaryImports.emplace().Append(elementary.Get());
  m_data.elementarySources.emplace().Append(m_data.sourceElement.Get());
  m_data.elementarySourceActivated.emplace().Append(1);
  m_data.elementarySourceModified.emplace().Append(0);
  g_application.answer = Answer::Failure;
  std::string trace;
  // The receiver refers to the local trace, so the former one has to be put back before the test
  // ends.
  const auto former =
      ZORSetTraceReceiver([&](ZORTraceKind, const ZORUnicodeString& text) { trace += text.GetText(); });
  ZOREFunctionalDebugServicesAdpt::ForceDebug("Import");
  EXPECT_TRUE(
      Succeeded(UserData::CreateImportUserData(import, nullptr, m_data, TRUE, ZORFmImportUserDataMngt_All)));
  ZOREFunctionalDebugServicesAdpt::RazDebug("Import");
  ZORSetTraceReceiver(former);
  // Success alone could also mean that the application was never asked. The trace shows that the
  // call for piece 1 took place.
  EXPECT_NE(trace.find("After Applicative CreateData(..) : ElementaryImport 1 "), std::string::npos) << trace;
  // A value-initialized mode is refused, although the same data just passed with the mode for all.
  EXPECT_EQ(UserData::CreateImportUserData(import, nullptr, m_data, TRUE, ZORFmImportUserDataMngt{}), E_FAIL);

  // The list that tells which sources are modified must have an entry for each piece. Without this list, only
  // the data on the import itself are synchronized.
  const auto synchronize = [&] {
    return UserData::SynchronizeImportUserData(import, nullptr, m_data, 0, ZORFmImportUserDataMngt_All);
  };
  // The list still exists but has no entry for the one piece, which is an error. The reset below
  // takes away the list itself, which is allowed.
  m_data.elementarySourceModified->RemoveAll();
  EXPECT_EQ(synchronize(), E_FAIL);
  m_data.elementarySourceModified.reset();
  EXPECT_TRUE(Succeeded(synchronize()));
}

}  // namespace
