// What specifications needn't build again, and what stands in the way of a quicker build.
#include "Attribute.h"
#include "Designer.h"
#include "TrevalonGeometryServices.h"
#include "ZORBody.h"
#include "ZORContextForFastRun.h"
#include "ZOREBuildPrism.h"
#include "ZOREFmConditionalReportMngtAdpt.h"
#include "ZOREMbiUpdateDataCollectorAdpt.h"
#include "ZORIBRepAccess.h"
#include "ZORIFmConditionalReportManager.h"
#include "ZORMbiInitFastRunContext.h"
#include "ZORMbiUpdateDataCollector.h"
#include "ZORMfFeaturization.h"

// A prism that asks for conditional reports, takes an optional input from its attribute Source,
// and records how often and under what conditions it is built. The records are static, so all
// blocks and tests share them.
class ZOREBuildFrugalPrism : public ZORExtension<ZOREBuildFrugalPrism, ZOREBuildPrism> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIBuild::MetaObject, {"FrugalPrism"}};
  static inline std::map<std::string, int> s_builds;  // how many bodies were made, by the name of the block
  static inline std::string s_reason;                 // why the last build couldn't be quicker

  unsigned int BuildBehavior() override {
    // The flag is added to the inherited behaviour, whose other bits must stay.
    return ZOREBuildPrism::BuildBehavior() | ZORMbiBuildBehavior_ConditionalReport;
  }
  using ZOREBuildPrism::GetFRTCContextForReport;
  // Input and key are appended together, so that equal positions in both lists belong together.
  // Without a Source both lists stay empty.
  HRESULT GetFRTCContextForReport(ZORBaseUnknown*, const ZORMbiBuildType&,
                                  ZORListValZORBaseUnknown_var& inputs,
                                  ZORListValZORUnicodeString& keys) override {
    if (const ZORISpecObject_var source = Attribute(this, "Source").GetFeature()) {
      inputs.Append(source);
      keys.Append("Source");
    }
    return S_OK;
  }
  HRESULT CreateFRTCBody(ZORBaseUnknown* frtc, const ZORMbiBuildType& type, ZORTopData* data,
                         const ZORListValZORBaseUnknown_var& inputs,
                         const ZORListValZORBaseUnknown_var& bodies, ZORMfStoreProcReportType& store,
                         ZORBody_var& body) override {
    // Counted on entry, so a build counts even if it fails later.
    ++s_builds[ZORISpecObject_var(this)->GetName().GetText()];
    ZORContextForFastRun context;
    ZORUnicodeString reason;
    // The fast run is merely tried out for its reason. The body is then made the ordinary way,
    // whatever the answer was. Each build overwrites the reason, so the tests see that of the last
    // block built.
    InitializeFastRunContext(frtc, type, ZORMbiInitFastRunContext_TestBRepPersistency, &context, reason,
                             nullptr);
    s_reason = reason.GetText();
    return ZOREBuildPrism::CreateFRTCBody(frtc, type, data, inputs, bodies, store, body);
  }
};
ZOR_REGISTER_BOA(ZORIBuild, ZOREBuildFrugalPrism)

class ZOREFmConditionalReportMngtFrugalPrism
    : public ZORExtension<ZOREFmConditionalReportMngtFrugalPrism, ZOREFmConditionalReportMngtAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIFmConditionalReportMngt::MetaObject, {"FrugalPrism"}};
  static inline bool s_toleratesAll = false;  // takes any two bodies for the same

  // The answer is preset to TRUE, which stands when everything is tolerated. Otherwise the adapter
  // compares the bodies and decides.
  HRESULT CompareBodies(ZORBaseUnknown* feature, ZORTopData* data, const ZORBody_var& body1,
                        const ZORBody_var& body2, ZORBoolean& same) const override {
    same = TRUE;
    return s_toleratesAll ? S_OK
                          : ZOREFmConditionalReportMngtAdpt::CompareBodies(feature, data, body1, body2, same);
  }
};
ZOR_REGISTER_BOA(ZORIFmConditionalReportMngt, ZOREFmConditionalReportMngtFrugalPrism)

class ZOREMbiUpdateDataCollectorFrugalPrism
    : public ZORExtension<ZOREMbiUpdateDataCollectorFrugalPrism, ZOREMbiUpdateDataCollectorAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIMbiUpdateDataCollector::MetaObject, {"FrugalPrism"}};
  static inline bool s_looksAtNothing = false;  // asks for no analysis of what has changed

  // The old body is kept in both cases. Just the analyses of parameters, relations and geometry
  // are dropped when s_looksAtNothing is set.
  unsigned int GetUpdateDataCollectorBehavior() const override {
    if (s_looksAtNothing) return ZORMbiUpdateDataCollector_KeepOldBody;
    return ZORMbiUpdateDataCollector_KeepOldBody | ZORMbiUpdateDataCollector_Analyze_Basic |
           ZORMbiUpdateDataCollector_Analyze_ParamAndRelation | ZORMbiUpdateDataCollector_Analyze_BREP;
  }
};
ZOR_REGISTER_BOA(ZORIMbiUpdateDataCollector, ZOREMbiUpdateDataCollectorFrugalPrism)

namespace {

class SparedBuild : public Designer {
 protected:
  ZORISpecObject_var AddFrugal(const char* name, const Triple& size, const Triple& corner) {
    const ZORISpecObject_var block =
        m_designed->AddSpecification("FrugalPrism", "SparedBuildTests.feat", name, operand::Added);
    DesignedPart::SetSize(block, size);
    Move(block, corner);
    return block;
  }
  // Source gets the boss's shape, not the boss itself. From then on Cover depends on what the boss
  // builds.
  void UseBossInCover() const {
    const Attribute source(m_cover, "Source");
    source.access->SetSpecObject(source.key, In(m_boss, prism::Shape));
  }
  // Updates the part, and answers how many bodies Boss and Cover made in this update.
  std::pair<int, int> Builds() {
    // The counters are cleared first, so they cover this update alone. A block that wasn't built
    // has no entry, and the map then answers 0.
    ZOREBuildFrugalPrism::s_builds.clear();
    EXPECT_EQ(Update(), "");
    return {ZOREBuildFrugalPrism::s_builds["Boss"], ZOREBuildFrugalPrism::s_builds["Cover"]};
  }

  const ZORISpecObject_var m_plate = Add({100, 60, 10}, {0, 0, 0});
  const ZORISpecObject_var m_boss = AddFrugal("Boss", {20, 20, 20}, {10, 30, 10});
  // Cover stands on the plate beside the boss, so the volumes of the three blocks simply add up.
  const ZORISpecObject_var m_cover = AddFrugal("Cover", {10, 10, 5}, {50, 10, 10});
};

using Counts = std::pair<int, int>;

TEST_F(SparedBuild, NothingIsBuiltWhenNothingHasChanged) {
  UseBossInCover();
  EXPECT_EQ(Builds(), Counts(1, 1));
  // The height was 20 already. Setting the same value again must not cause a build.
  SetHeight(m_boss, 20);
  EXPECT_EQ(Builds(), Counts(0, 0));
  SetOperand(m_boss, operand::Removed);
  // The new operand makes the boss build again, but its prism has the same size as before. So
  // Cover is spared.
  EXPECT_EQ(Builds(), Counts(1, 0));
  SetOperand(m_boss, operand::Added);
  EXPECT_EQ(Builds(), Counts(1, 0));
  SetHeight(m_boss, 25);
  EXPECT_EQ(Builds(), Counts(1, 1));
  // The plate has 60000, the boss 20 * 20 * 25 = 10000 and Cover 10 * 10 * 5 = 500.
  EXPECT_NEAR(Volume(), 60000 + 10000 + 500, 1e-6);
}

TEST_F(SparedBuild, WhoeverMissedAChangeIsBuilt) {
  UseBossInCover();
  EXPECT_EQ(Builds(), Counts(1, 1));
  m_designed->SetActive(m_cover, false);
  SetHeight(m_boss, 25);
  // Cover is off and isn't built, so it misses the boss's new height.
  EXPECT_EQ(Builds(), Counts(1, 0));
  SetHeight(m_boss, 25);
  m_designed->SetActive(m_cover, true);
  // Nothing is new for the boss this time. Cover has to catch up with the change that it missed
  // while it was off.
  EXPECT_EQ(Builds(), Counts(0, 1));

  // After a part was reopened, nothing tells what its shapes were made from. So both blocks are built.
  Reopen();
  // The height is the one that the boss already had, which caused no build before reopening.
  SetHeight(Find("Boss"), 25);
  EXPECT_EQ(Builds(), Counts(1, 1));
}

TEST_F(SparedBuild, ABlockUpdatedAloneFollowsWhatItStandsOn) {
  UseBossInCover();
  EXPECT_EQ(Builds(), Counts(1, 1));
  SetHeight(m_boss, 25);
  m_cover->Update(nullptr);
  // The counters still hold the one build from Builds above, and updating Cover alone adds the
  // second one.
  EXPECT_EQ(ZOREBuildFrugalPrism::s_builds["Cover"], 2);
  // Updating Cover alone has brought the boss up to date as well, so nothing is left for the whole
  // part.
  EXPECT_EQ(Builds(), Counts(0, 0));
}

TEST_F(SparedBuild, OtherPartsCanImportAHiddenBlock) {
  EXPECT_EQ(Builds(), Counts(1, 1));
  // Work goes on at the plate, which hides the boss in its own part. The import must still get its
  // full 20 * 20 * 20 = 8000.
  m_designed->WorkOn({m_plate});
  DesignedPart other;
  other.Import(m_boss);
  EXPECT_EQ(other.Update(), "");
  EXPECT_NEAR(other.GetVolume(), 8000, 1e-6);
}

TEST_F(SparedBuild, WhoOnlyKeepsOldBodiesIsBuiltWhenSomethingHasChanged) {
  ZOREMbiUpdateDataCollectorFrugalPrism::s_looksAtNothing = true;
  EXPECT_EQ(Builds(), Counts(1, 1));
  SetHeight(m_boss, 25);
  // Cover keeps its height of 5 and isn't linked to the boss here, so it is spared even without
  // any analysis.
  SetHeight(m_cover, 5);
  EXPECT_EQ(Builds(), Counts(1, 0));
  // The switch is static and would stay on for the tests that follow.
  ZOREMbiUpdateDataCollectorFrugalPrism::s_looksAtNothing = false;
}

// After a spared build, the next change is built even when it is tolerated, as small differences would add
// up.
TEST_F(SparedBuild, AToleratedChangeSparesOneBuildOnly) {
  UseBossInCover();
  EXPECT_EQ(Builds(), Counts(1, 1));
  ZOREFmConditionalReportMngtFrugalPrism::s_toleratesAll = true;
  SetHeight(m_boss, 20.1);
  // The boss is built because its own height has changed. Its old and new body are taken for the
  // same, so Cover is spared.
  EXPECT_EQ(Builds(), Counts(1, 0));
  SetHeight(m_boss, 20.2);
  // The second change is tolerated just like the first, but Cover was already spared once and is
  // built now.
  EXPECT_EQ(Builds(), Counts(1, 1));
  // Static as well, so it has to be reset for the other tests.
  ZOREFmConditionalReportMngtFrugalPrism::s_toleratesAll = false;
}

TEST_F(SparedBuild, AFastRunTellsWhyItIsImpossible) {
  UseBossInCover();
  EXPECT_EQ(Builds(), Counts(1, 1));
  EXPECT_EQ(ZOREBuildFrugalPrism::s_reason, "KO_ALGOCONFIG ( Open AlgorithmConfiguration )");
  // The height goes from 5 to 6. The reason names this parameter and the block that it belongs to.
  SetHeight(m_cover, 6);
  EXPECT_EQ(Builds(), Counts(0, 1));
  EXPECT_EQ(ZOREBuildFrugalPrism::s_reason,
            "KO_TOPO_BREP_PERSISTENCY ( (Modified Param Height value of Cover) )");
  Move(m_cover, {60, 10, 10});
  EXPECT_EQ(Builds(), Counts(0, 1));
  // After a mere move no reason is left against a fast run. The count is still 1, as the body is
  // made the ordinary way here.
  EXPECT_EQ(ZOREBuildFrugalPrism::s_reason, "");
}

// A fast run would start from the old result, which was made with the former inputs.
TEST_F(SparedBuild, AFastRunIsImpossibleWithOtherInputs) {
  UseBossInCover();
  EXPECT_EQ(Builds(), Counts(1, 1));
  const char* const others = "KO_SPEC (Inputs were added, removed or replaced)";
  const Attribute source(m_cover, "Source");
  source.access->UnsetValue(source.key);
  // Cover loses its input and is built without it, while the boss isn't touched.
  EXPECT_EQ(Builds(), Counts(0, 1));
  EXPECT_EQ(ZOREBuildFrugalPrism::s_reason, others);
  // Adding the input again is a change of inputs too, and gives the same reason as removing it.
  UseBossInCover();
  EXPECT_EQ(Builds(), Counts(0, 1));
  EXPECT_EQ(ZOREBuildFrugalPrism::s_reason, others);
}

TEST_F(SparedBuild, AFastRunIsImpossibleOnceAnInputHasAShape) {
  UseBossInCover();
  // The boss is off from the start, so Cover is first built with an input that has no shape.
  m_designed->SetActive(m_boss, false);
  EXPECT_EQ(Builds(), Counts(0, 1));
  m_designed->SetActive(m_boss, true);
  // The boss gets its first body in this update, and Cover must follow, as its input now has a
  // shape.
  EXPECT_EQ(Builds(), Counts(1, 1));
  EXPECT_EQ(ZOREBuildFrugalPrism::s_reason, "KO_GN (An input got or lost its shape)");
}

// A picked face has no shape of its own, and follows its block.
TEST_F(SparedBuild, AFastRunIsImpossibleOnceAnInputWithoutShapeHasChanged) {
  // The pick below needs the finished solid, so the face becomes the source after a first update.
  EXPECT_EQ(Builds(), Counts(1, 1));
  const Attribute source(m_cover, "Source");
  source.access->SetSpecObject(
      source.key, DesignedPart::Keep(m_designed->Pick(2, {20, 40, 30}), MfFunctionalFeaturization, m_cover));
  EXPECT_EQ(Builds(), Counts(0, 1));
  // The boss's top, which is the picked face, moves up by 5. Cover has to be built along with the
  // boss.
  SetHeight(m_boss, 25);
  EXPECT_EQ(Builds(), Counts(1, 1));
  EXPECT_EQ(ZOREBuildFrugalPrism::s_reason, "KO_GN (An input without shape has changed)");
}

TEST_F(SparedBuild, ForgettingWhatWasSparedMakesThePartLate) {
  EXPECT_EQ(Builds(), Counts(1, 1));
  const ZORIFmConditionalReportManager_var manager(m_part);
  // The part was up to date after Builds. Dropping the reports is enough to make it late, though
  // no block has changed.
  EXPECT_EQ(manager->UnsetAllImpactReports(), S_OK);
  EXPECT_FALSE(m_designed->IsUpToDate());
}

}  // namespace
