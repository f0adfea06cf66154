// An application can't answer for a moment, or isn't there at all. What needs it then fails with a message,
// and nothing of the solid is lost.
#include <sys/wait.h>
#include <unistd.h>

#include <functional>

#include "Ancestors.h"
#include "Designer.h"
#include "Features.h"
#include "ReasonOf.h"
#include "ScratchFolder.h"
#include "SpecificationsIn.h"
#include "TrevalonContributionServices.h"
#include "ZORBody.h"
#include "ZOREBuildModifierAdpt.h"
#include "ZOREBuildPrism.h"
#include "ZOREFunctionalSpecificationDescriptionFuncDressupSpecAdpt.h"
#include "ZOREFunctionalSpecificationDescriptionPrism.h"
#include "ZORExtension.h"
#include "ZORFmManageContribution.h"
#include "ZORIBRepAccess.h"
#include "ZORMbiInputError.h"

// Each switch makes one kind of question fail. While its switch allows an answer, the class
// answers as its base class does, or from the short operand list below. The switches are static,
// so they hold for all blocks of the process at once, and a test that turns one off affects each
// block that shares this class.
class ZOREFunctionalSpecificationDescriptionForgetfulPrism
    : public ZORExtension<ZOREFunctionalSpecificationDescriptionForgetfulPrism,
                          ZOREFunctionalSpecificationDescriptionPrism> {
 public:
  // DescribedPrism shares this description, but no build class here names it. A later test relies
  // on that.
  static constexpr ZORClassInfo Info{
      4, ZORIFunctionalSpecificationDescription::MetaObject, {"ForgetfulPrism", "DescribedPrism"}};
  // The switches with "New" in their names concern the operand Removed alone, and the other three
  // cover both operands. So a test can let a block answer for what it adds while it fails for what
  // it removes.
  static inline bool s_isNewVersion = false, s_tellsOperands = true, s_tellsResults = true,
                     s_tellsNewResult = true, s_tellsPlaces = true, s_tellsNewPlace = true;

  // On failure nothing is appended, so a caller has to look at the result code. An empty list
  // alone would look like a block that contributes nothing.
  HRESULT GetOperandsToConnect(ZORListValZORUnicodeString& operands) override {
    if (!s_tellsOperands) return Fail();
    operands.Append(operand::Added);
    if (s_isNewVersion) operands.Append(operand::Removed);
    return S_OK;
  }
  HRESULT GetFunctionalResultToConnect(const ZORUnicodeString& operand, ZORBaseUnknown** frtc) override {
    if (!s_tellsResults || (!s_tellsNewResult && operand == operand::Removed)) return Fail();
    return ZOREFunctionalSpecificationDescriptionPrism::GetFunctionalResultToConnect(operand, frtc);
  }
  // The key is set to null before the failure is returned, so that no caller goes on with a
  // pointer left from before.
  HRESULT GetOutShapeAttrKey(const ZORUnicodeString& operand, ZORISpecAttrKey** key) override {
    if (s_tellsPlaces && (s_tellsNewPlace || operand != operand::Removed))
      return ZOREFunctionalSpecificationDescriptionPrism::GetOutShapeAttrKey(operand, key);
    *key = nullptr;
    return Fail();
  }

 protected:
  const char* GetShapeAttribute(const ZORUnicodeString& operand) override {
    // What is removed has an attribute of its own. With prism::Shape for both operands, the two
    // results would share one place.
    if (operand == operand::Removed) return "Hollow";
    return operand == operand::Added ? prism::Shape : nullptr;
  }

 private:
  // The failure has nothing to do with the height. The tests only need an error whose text they can find in
  // the designer's message.
  static HRESULT Fail() {
    // The tests compare the whole text of this error, "The height must be greater than 0.", so
    // another key or catalog here means new expected messages there.
    return ZORMbiErrorServices::ReturnError(__FILE__, __LINE__,
                                            new ZORMbiInputError("HeightNotPositive", "Prisms"));
  }
};
// This registration is also there in the forked processes, which start as copies of this one.
ZOR_REGISTER_BOA(ZORIFunctionalSpecificationDescription, ZOREFunctionalSpecificationDescriptionForgetfulPrism)

// The classes below are registered only in a separate process, except the class for LastingRail, which is
// always there.
class ZOREFunctionalSpecificationDescriptionAbsentPrism
    : public ZORExtension<ZOREFunctionalSpecificationDescriptionAbsentPrism,
                          ZOREFunctionalSpecificationDescriptionPrism> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIFunctionalSpecificationDescription::MetaObject, {"AbsentPrism"}};
};
class ZOREFunctionalSpecificationDescriptionAbsentGroove
    : public ZORExtension<ZOREFunctionalSpecificationDescriptionAbsentGroove,
                          ZOREFunctionalSpecificationDescriptionPrism> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIFunctionalSpecificationDescription::MetaObject, {"AbsentGroove"}};

  // A groove names one operand, Removed, and GetShapeAttribute gives its shape the attribute that
  // a prism uses for what it adds. For any other operand there is no attribute.
  HRESULT GetOperandsToConnect(ZORListValZORUnicodeString& operands) override {
    operands.Append(operand::Removed);
    return S_OK;
  }

 protected:
  const char* GetShapeAttribute(const ZORUnicodeString& operand) override {
    return operand == operand::Removed ? prism::Shape : nullptr;
  }
};
class ZOREBuildAbsentPrism : public ZORExtension<ZOREBuildAbsentPrism, ZOREBuildPrism> {
 public:
  // One class builds two types. AbsentPrism has a description of its own above, while AbsentRail
  // is named only here, so what goes missing for it is the building alone.
  static constexpr ZORClassInfo Info{4, ZORIBuild::MetaObject, {"AbsentPrism", "AbsentRail"}};
};
class ZOREBuildAbsentWrap : public ZORExtension<ZOREBuildAbsentWrap, ZOREBuildModifierAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIBuild::MetaObject, {"AbsentWrap"}};

 protected:
  // The body is left as it comes in. Thus a wrap changes no volume, and the tests can tell a
  // missing application from a changed shape.
  HRESULT ModifyBody(const ZORUnicodeString&, ZORBaseUnknown*, ZORTopData*, ZORMfStoreProcReportType&,
                     ZORBody_var&) override {
    return S_OK;
  }
};
class ZOREFunctionalSpecificationDescriptionAbsentTrim
    : public ZORExtension<ZOREFunctionalSpecificationDescriptionAbsentTrim,
                          ZOREFunctionalSpecificationDescriptionFuncDressupSpecAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIFunctionalSpecificationDescription::MetaObject, {"AbsentTrim"}};
  static inline bool s_tellsLinks = true;

  HRESULT GetDefaultCFS(ZORUnicodeString& catalog, ZORUnicodeString& type) override {
    catalog = DressedBody.catalog;
    type = DressedBody.shape;
    return S_OK;
  }
  // With the switch off, the answer is both a failure and "not authorized". The last test uses
  // this to have local work refused while the application is there but can't answer.
  HRESULT AuthorizeOptimLinkContributionToFRTC(unsigned int, ZORAttrInOut, unsigned int, unsigned int,
                                               ZORBoolean& authorized) const override {
    authorized = s_tellsLinks;
    return s_tellsLinks ? S_OK : E_FAIL;
  }
};
class ZOREBuildLastingRail : public ZORExtension<ZOREBuildLastingRail, ZOREBuildPrism> {
 public:
  // As this class stays registered in the main process, a type that falls back to it can still be
  // built there. The cases with PlainRail and FormerRail count on this.
  static constexpr ZORClassInfo Info{4, ZORIBuild::MetaObject, {"LastingRail"}};
};
ZOR_REGISTER_BOA(ZORIBuild, ZOREBuildLastingRail)
class ZOREBuildFormerRail : public ZORExtension<ZOREBuildFormerRail, ZOREBuildPrism> {
 public:
  // Only the separate process registers this class. In the main process FormerRail therefore
  // stands for a type whose own class was given up.
  static constexpr ZORClassInfo Info{4, ZORIBuild::MetaObject, {"FormerRail"}};
};

namespace {

// One test looks for this name in the message about a rail that can't be built.
constexpr const char* Catalog = "ForgetfulTests.feat";

template <class Class, class Interface>
void Register() {
  const auto create = [](ZORBaseUnknown* object, ZORBaseUnknown* second) {
    return ToCreateBOA(object, second, Class::MetaObject(), Interface::ClassId(), &Class::CreateItself);
  };
  // The entry is static within the template, so each pair of class and interface is registered
  // once per process, at the first call. It has to outlive this function, because the registration
  // must last while the steps run.
  static const ZORFillDictionary entry(Class::MetaObject(), Interface::MetaObject(), create, nullptr, 1);
}

// Runs the steps in a process of its own, the only one that has the absent application.
void WhereTheApplicationIs(const std::function<void()>& steps) {
  // What the steps do in memory stays in the child, including registrations, switches and captured
  // variables. Only files and the exit status come back, so a test hands its part over by saving
  // it to a path.
  const pid_t other = fork();
  if (!other) {
    Register<ZOREFunctionalSpecificationDescriptionAbsentPrism, ZORIFunctionalSpecificationDescription>();
    Register<ZOREFunctionalSpecificationDescriptionAbsentGroove, ZORIFunctionalSpecificationDescription>();
    Register<ZOREFunctionalSpecificationDescriptionAbsentTrim, ZORIFunctionalSpecificationDescription>();
    Register<ZOREBuildAbsentPrism, ZORIBuild>();
    Register<ZOREBuildAbsentWrap, ZORIBuild>();
    Register<ZOREBuildFormerRail, ZORIBuild>();
    steps();
    // _exit doesn't flush the buffers of stdio, so without this the messages of failed checks
    // could be lost.
    std::fflush(stdout);
    // The child must end here. If it returned, it would run the rest of the test and the tests
    // after it a second time. _exit also skips the destructors of static objects, which belong to
    // the parent's run.
    _exit(testing::Test::HasFailure());
  }
  // The 1 stands for failure until a child reports otherwise. If fork fails, `other` is -1,
  // waitpid finds no child to wait for, and the check below fails.
  int code = 1;
  waitpid(other, &code, 0);
  // This is the raw wait status. It is 0 only for a child that ended normally with exit code 0, so
  // a crash counts as a failure too. ASSERT_EQ leaves just this function, which is why callers
  // that need the saved file wrap the call in ASSERT_NO_FATAL_FAILURE.
  ASSERT_EQ(code, 0);
}

// Saves a part with a plate and a rail of the given type. With `isCovered`, a modifier takes the rail's
// place.
void MakePartWhereTheApplicationIs(const std::string& path, const char* type = "AbsentPrism",
                                   bool isCovered = false) {
  WhereTheApplicationIs([&] {
    DesignedPart part;
    part.AddBlock("Plate", {100, 60, 10}, {0, 0, 0});
    const ZORISpecObject_var rail = part.AddSpecification(type, Catalog, "Rail", operand::Added);
    // The rail stands on the plate, whose top is at 10, so the volumes simply add up: 100 * 60 *
    // 10 + 80 * 5 * 20 = 68000.
    DesignedPart::SetSize(rail, {80, 5, 20});
    DesignedPart::SetCorner(rail, {10, 10, 10});
    // The cover's volume of 80 * 8 * 2 = 1280 replaces the rail's 8000, which leaves 61280.
    if (isCovered) DesignedPart::Modify(rail, part.AddModifier("Cover", {80, 8, 2}, {10, 10, 10}));
    // The update has to come before the save. The main process can't build the rail, so it depends
    // on the shape that the file brings along.
    EXPECT_EQ(part.Update(), "");
    part.Save(path);
  });
}

using Application = ZOREFunctionalSpecificationDescriptionForgetfulPrism;

// A plate with a volume of 60000, and a rail with a volume of 400 for each unit of its height.
class Forgetful : public Designer {
 protected:
  // Both blocks exist by now, as members are initialized before the body runs. Each test thus
  // starts from an updated part, where later changes are the only thing left to build.
  Forgetful() {
    DesignedPart::SetSize(m_rail, {80, 5, 20});
    Move(m_rail, {10, 10, 10});
    ExpectVolume(68000);
  }
  // The switches outlive the fixture, so a test that left one off would make later tests fail. The
  // destructor resets them even when a failed assertion ends the test early.
  ~Forgetful() override {
    Application::s_isNewVersion = false;
    Application::s_tellsOperands = Application::s_tellsResults = Application::s_tellsNewResult =
        Application::s_tellsPlaces = Application::s_tellsNewPlace = true;
  }

  void ExpectVolume(double volume) {
    EXPECT_EQ(Update(), "");
    EXPECT_NEAR(Volume(), volume, 1e-6);
  }

  // This asks for the contributions without an update, so a test can check the result code itself
  // rather than a message.
  HRESULT ManageRail() {
    return TrevalonContributionServices::ManageAllContributions(m_rail, nullptr, nullptr,
                                                                ZORFmManageContribution_All);
  }

  // The plate is declared first, so it is also added to the part first.
  const ZORISpecObject_var m_plate = Add({100, 60, 10}, {0, 0, 0});
  const ZORISpecObject_var m_rail =
      m_designed->AddSpecification("ForgetfulPrism", Catalog, "Rail", operand::Added);
};

}  // namespace

// In the new version of the application, rails also remove material. The rail of this test was made before,
// so it has no result that removes.
TEST_F(Forgetful, BlocksOfAnOlderVersionDoWithoutItsNewResult) {
  // From here on the rail names two operands, though it was made with a result for Added alone. At
  // height 30 it adds 80 * 5 * 30 = 12000 to the plate's 60000.
  Application::s_isNewVersion = true;
  SetHeight(m_rail, 30);
  ExpectVolume(72000);
  const ZORISpecObject_var cover = m_designed->AddModifier("Cover", {80, 8, 2}, {10, 10, 10});
  DesignedPart::Modify(m_rail, cover);
  ExpectVolume(61280);
  DesignedPart::SetActive(cover, false);
  ExpectVolume(72000);

  // The place of the missing result can't be told either. The import must not ask for it, and
  // takes the 12000 of the rail without the plate.
  Application::s_tellsNewPlace = false;
  DesignedPart other;
  other.Import(m_rail);
  EXPECT_EQ(other.Update(), "");
  EXPECT_NEAR(other.GetVolume(), 12000, 1e-6);
}

TEST_F(Forgetful, BlocksAreNamedByTheUpdateUntilTheyTellTheirOperands) {
  const ZORISpecObject_var cover = m_designed->AddModifier("Cover", {80, 8, 2}, {10, 10, 10});
  DesignedPart::Modify(m_rail, cover);
  DesignedPart::SetActive(cover, false);
  ExpectVolume(68000);
  // The new height makes the update build the rail again. Without a change there might be nothing
  // to ask.
  SetHeight(m_rail, 30);
  Application::s_tellsOperands = false;
  // The second round checks that a failed update isn't taken for done: the rail is still due, and
  // named again.
  for (int i = 0; i < 2; ++i) EXPECT_EQ(Update(), "Rail: The height must be greater than 0.");
  Application::s_tellsOperands = true;
  // The height set before the failure is kept, so 60000 + 12000 comes out once the rail answers.
  ExpectVolume(72000);

  DesignedPart::SetActive(cover, true);
  ExpectVolume(61280);
  DesignedPart::SetActive(cover, false);
  Application::s_tellsOperands = false;  // the cover asks the rail, and fails
  EXPECT_EQ(Update(), "Cover: The height must be greater than 0.");
  Application::s_tellsOperands = true;
  ExpectVolume(72000);
}

TEST_F(Forgetful, BlocksAreNamedByTheUpdateUntilTheyTellWhereTheirResultsAre) {
  SetHeight(m_rail, 30);
  // Here the rail names its operands and results, and fails only when asked for the attribute that
  // holds its shape.
  Application::s_tellsPlaces = false;
  for (int i = 0; i < 2; ++i) EXPECT_EQ(Update(), "Rail: The height must be greater than 0.");
  Application::s_tellsPlaces = true;
  ExpectVolume(72000);
}

TEST_F(Forgetful, BlocksWithoutTheNewResultGoToOtherBodies) {
  Application::s_isNewVersion = true;
  const ZORISpecObject_var other = m_designed->AddBody();
  DesignedPart::MoveInto(other, m_rail);
  ExpectVolume(60000);
  EXPECT_NEAR(m_designed->GetVolume(other), 8000, 1e-6);
  // The copy goes back to the first body and adds 8000 to its 60000. If it had been given a result
  // that removes as well, the two would cancel out and 60000 would remain.
  m_designed->Copy({m_rail}, m_body);
  ExpectVolume(68000);
}

TEST_F(Forgetful, BlocksAreDeletedButNotMovedWhileTheyCantTell) {
  const ZORISpecObject_var other = m_designed->AddBody();
  Application::s_tellsOperands = false;
  // A move has to know what the rail contributes, so it is refused.
  EXPECT_THROW(DesignedPart::MoveInto(other, m_rail), std::runtime_error);
  Application::s_tellsOperands = true;
  SetHeight(m_plate, 11);
  // The rail is still in its body after the refused move. The plate now reaches 1 into it, so the
  // sum is 66000 + 8000 - 80 * 5 * 1 = 73600.
  ExpectVolume(73600);
  Application::s_tellsOperands = false;
  // Deleting needs no answer from the rail, and the plate's 100 * 60 * 11 is left.
  DesignedPart::Remove(m_rail);
  ExpectVolume(66000);
}

// The rail has both results here: what it adds is also removed, so only the plate is left.
TEST_F(Forgetful, BlocksLoseNoResultThatTheyCantTell) {
  const ZORISpecObject_var other = m_designed->AddBody();
  Application::s_isNewVersion = true;
  ZORBaseUnknown_var hollow;
  // The rail gets its second result by hand, since the new version doesn't add it to blocks that
  // already exist.
  EXPECT_EQ(ZORIFunctionalSpecification_var(m_rail)->AddFunctionalResultToConnect(
                ZORIFunctionalSpecification::ResultType_Solid, &hollow.Receive(), TRUE, operand::Removed),
            S_OK);
  Application::s_tellsResults = false;
  // A result that can't be told must not be taken for one that is no longer wanted. If the one
  // that removes had been dropped, the volume below would be 68000.
  EXPECT_EQ(ManageRail(), E_FAIL);
  Application::s_tellsResults = true;
  EXPECT_EQ(ManageRail(), S_OK);
  ExpectVolume(60000);
  Application::s_tellsResults = false;
  EXPECT_THROW(DesignedPart::MoveInto(other, m_rail), std::runtime_error);
  Application::s_tellsResults = true;
  ExpectVolume(60000);
  DesignedPart::MoveInto(other, m_rail);
  ExpectVolume(60000);
  // Both results have moved along: the 8000 that the rail adds are removed again in the other
  // body.
  EXPECT_EQ(m_designed->GetVolume(other), 0);
}

TEST_F(Forgetful, BlocksAreImportedOnceTheyTellTheirResults) {
  DesignedPart other;
  other.Import(m_rail);
  double volume = 8000;
  for (bool* const tells : {&Application::s_tellsResults, &Application::s_tellsPlaces}) {
    // Each round raises the rail by one unit, to 8400 / 400 = 21 and then 22. The source is
    // updated while the rail still answers, so only the import meets the failure.
    SetHeight(m_rail, (volume += 400) / 400);
    EXPECT_EQ(Update(), "");
    *tells = false;
    // The message is ignored here, because the failure is counted on the next line.
    other.Update();
    EXPECT_EQ(other.TakeFailures().size(), 1U);
    // A new import has no earlier shape to fall back on, so it throws at once.
    EXPECT_THROW(DesignedPart().Import(m_rail), std::runtime_error);
    *tells = true;
    // The existing import catches up by itself as soon as the rail answers, without being made
    // anew.
    EXPECT_EQ(other.Update(), "");
    EXPECT_NEAR(other.GetVolume(), volume, 1e-6);
  }
}

// While the rail is off, or a modifier in its set covers it, no import of the set needs the rail's results.
TEST_F(Forgetful, BlocksHoldNoImportUpWhileTheyAreCoveredOrOff) {
  const ZORISpecObject_var set = m_designed->AddSet();
  DesignedPart::MoveInto(set, m_rail);
  // The pin stands apart at x = 200, so its volume adds to that of the cover or the rail without
  // overlap.
  const ZORISpecObject_var pin = m_designed->AddBlock("Pin", {10, 10, 10}, {200, 0, 0}, operand::Added, set),
                           cover = m_designed->AddModifier("Cover", {80, 8, 2}, {10, 10, 10}, set);
  DesignedPart::Modify(m_rail, cover);
  EXPECT_EQ(Update(), "");
  DesignedPart following;
  following.Import(set);
  for (const bool isCovered : {true, false}) {
    // In the first round both are on and the cover hides the rail. In the second both are off, so
    // neither contributes.
    DesignedPart::SetActive(cover, isCovered);
    DesignedPart::SetActive(m_rail, isCovered);
    EXPECT_EQ(Update(), "");
    Application::s_tellsResults = false;
    // The pin's change gives the following import something to take over while the rail is silent.
    SetHeight(pin, 20);
    EXPECT_EQ(Update(), "");
    DesignedPart importing;
    importing.Import(set);
    const auto expectVolume = [&](double volume) {
      for (DesignedPart* const part : {&following, &importing}) {
        EXPECT_EQ(part->Update(), "");
        EXPECT_NEAR(part->GetVolume(), volume, 1e-6);
      }
    };
    // The pin has 10 * 10 * 20 = 2000 now, and the cover adds 1280 in the first round.
    expectVolume(isCovered ? 3280 : 2000);

    // With the cover off and the rail on, its results are needed again. Both imports must then
    // show 8000 + 1000, including the one made while the rail couldn't answer.
    Application::s_tellsResults = true;
    DesignedPart::SetActive(cover, false);
    DesignedPart::SetActive(m_rail, true);
    SetHeight(pin, 10);
    EXPECT_EQ(Update(), "");
    expectVolume(9000);
  }
}

// The rail can't tell its result for one operand, but the import takes only another operand.
TEST_F(Forgetful, BlocksTellOnlyTheResultsThatAnImportTakes) {
  const auto expectImports = [&](const char* chosen, double volume) {
    ZORListValZORUnicodeString operands;
    operands.Append(chosen);
    ZORFmFunctionalImportContext options;
    // The options hold only a pointer to the list, so the list has to live as long as the imports
    // use the options.
    options.operandNames = &operands;
    for (const bool isLinked : {true, false}) {
      DesignedPart other;
      other.Import(m_rail, {}, isLinked, options);
      EXPECT_EQ(other.Update(), "");
      EXPECT_NEAR(other.GetVolume(), volume, 1e-6);
    }
  };
  Application::s_tellsResults = false;
  expectImports(operand::Removed, 0);  // the rail only adds
  Application::s_tellsResults = true;

  Application::s_isNewVersion = true;
  ZORBaseUnknown_var hollow;
  ZORIFunctionalSpecification_var(m_rail)->AddFunctionalResultToConnect(
      ZORIFunctionalSpecification::ResultType_Solid, &hollow.Receive(), TRUE, operand::Removed);
  EXPECT_EQ(ManageRail(), S_OK);
  EXPECT_EQ(Update(), "");
  // Only the answers for Removed fail here. An import that takes just what the rail adds must
  // still get 80 * 5 * 20 = 8000.
  for (bool* const tells : {&Application::s_tellsNewResult, &Application::s_tellsNewPlace}) {
    *tells = false;
    expectImports(operand::Added, 8000);
    *tells = true;
  }
}

TEST(AbsentApplication, LetsItsBlocksGoButNotElsewhere) {
  const ScratchFolder folder;
  const std::string path = folder / "railed.part";
  ASSERT_NO_FATAL_FAILURE(MakePartWhereTheApplicationIs(path));
  DesignedPart part(path);
  const ZORISpecObject_var rail = part.Find("Rail");
  const auto expect = [&](double volume) {
    EXPECT_EQ(part.Update(), "");
    EXPECT_NEAR(part.GetVolume(), volume, 1e-6);
  };
  // Another body would need the rail's contributions anew, so the move is refused and the rail
  // stays where it is.
  EXPECT_THROW(DesignedPart::MoveInto(part.AddBody(), rail), std::runtime_error);
  expect(68000);
  DesignedPart::SetHeight(part.Find("Plate"), 9);  // the rail keeps its last shape
  // The plate's 100 * 60 * 9 = 54000 and the rail's saved 8000 make 62000.
  expect(62000);
  DesignedPart::Remove(rail);
  DesignedPart::SetHeight(part.Find("Plate"), 12);
  expect(72000);
}

// The groove still removes, though the class that tells so is absent.
TEST(AbsentApplication, LeavesItsBlocksTheirOperands) {
  const ScratchFolder folder;
  const std::string path = folder / "grooved.part";
  ASSERT_NO_FATAL_FAILURE(MakePartWhereTheApplicationIs(path, "AbsentGroove"));
  DesignedPart part(path);
  // Lowered to 5, the groove lies in the plate from 5 to 10 and takes 80 * 5 * 5 = 2000 away. A
  // rail that added would give 66000 instead.
  DesignedPart::SetCorner(part.Find("Rail"), {10, 10, 5});
  EXPECT_EQ(part.Update(), "");
  EXPECT_NEAR(part.GetVolume(), 58000, 1e-6);
}

// A cover modifies the rail, whose application is absent. Each step needs to know what a rail contributes,
// which only the application tells. So the step is refused, and the message names the rail's type.
TEST(AbsentApplication, IsNamedWhereItsBlocksWouldContributeAnew) {
  const ScratchFolder folder;
  const std::string path = folder / "railed.part";
  ASSERT_NO_FATAL_FAILURE(MakePartWhereTheApplicationIs(path, "AbsentPrism", true));
  DesignedPart part(path), taker;
  const ZORISpecObject_var rail = part.Find("Rail"), cover = part.Find("Cover"), set = part.AddSet();
  // Unlike a move to another body, this move into a set of the same body is allowed.
  DesignedPart::MoveInto(set, rail);
  const ZORISpecObject_var railing = DesignedPart::MakeTemplate("Railing", {rail});
  // The count is taken after the set and the template are made, so it covers the part as each step
  // finds it. The steps share this part, and a refused step must leave nothing behind for the next
  // one.
  const int count = part.ListSpecifications().Size();
  const std::pair<const char*, std::function<void()>> steps[] = {
      {"copied", [&] { part.Copy({rail}, part.GetBody()); }},
      {"cut with its set", [&] { DesignedPart::Cut({set}); }},
      {"made from a template", [&] { part.Instantiate(railing); }},
      {"imported", [&] { taker.Import(rail); }},
      {"hidden with its cover", [&] { part.WorkOn({part.Find("Plate")}); }},
      {"added", [&] { part.AddSpecification("AbsentPrism", Catalog, "Rail", operand::Added); }}};
  for (const auto& [what, step] : steps) {
    const std::string reason = ReasonOf(step);
    EXPECT_NE(reason.find("AbsentPrism"), std::string::npos) << what << ": " << reason;
    EXPECT_EQ(part.ListSpecifications().Size(), count) << what;
    EXPECT_EQ(part.Update(), "") << what;
    EXPECT_NEAR(part.GetVolume(), 61280, 1e-6) << what;
  }
  DesignedPart::SetActive(cover, false);  // the cover can't give the rail back
  // The update fails, and the last good state, with the cover in place, remains.
  EXPECT_NE(part.Update().find("AbsentPrism \"Rail\""), std::string::npos);
  EXPECT_NEAR(part.GetVolume(), 61280, 1e-6);
  part.Copy({part.GetBody()});  // allowed: a whole body is copied with its contributions
  EXPECT_EQ(part.ListBodies().size(), 2U);
}

// A type that has no class of its own is built by the class of its supertype. So is a type whose application
// has given up the type's own class. This application isn't absent, as its class for the supertype is there.
TEST(AbsentApplication, IsNamedInsteadOfBuildingItsBlocksAsSomethingElse) {
  const struct {
    const char* type;
    bool isAbsent;  // whether the rail's application is absent
  } cases[] = {{"DescribedPrism", true}, {"AbsentRail", true}, {"PlainRail", false}, {"FormerRail", false}};
  for (const auto& each : cases) {
    SCOPED_TRACE(each.type);
    const ScratchFolder folder;
    const std::string path = folder / "railed.part";
    ASSERT_NO_FATAL_FAILURE(MakePartWhereTheApplicationIs(path, each.type));
    // The file is saved before the rail's height changes, so the second round finds the rail at 20
    // again.
    for (const double height : {9, 8}) {  // also after it was saved without the application
      DesignedPart part(path);
      DesignedPart::SetHeight(part.Find("Plate"), height);
      EXPECT_EQ(part.Update(), "");
      part.Save(path);
      const double before = part.GetVolume();
      DesignedPart::SetHeight(part.Find("Rail"), 30);
      const std::string told = part.Update();
      EXPECT_EQ(told.find("\"Rail\"") != std::string::npos && told.find(Catalog) != std::string::npos,
                each.isAbsent);
      // From 20 to 30 the rail gains 80 * 5 * 10 = 4000 if a class may build it. Otherwise it
      // keeps its shape rather than being built by the wrong class.
      EXPECT_NEAR(part.GetVolume(), before + (each.isAbsent ? 0 : 80 * 5 * 10), 1e-6);
      // Switching the rail off needs no building, so this works in all four cases and leaves the
      // plate alone.
      DesignedPart::SetActive(part.Find("Rail"), false);
      EXPECT_EQ(part.Update(), "");
      EXPECT_NEAR(part.GetVolume(), 100 * 60 * height, 1e-6);
    }
  }
}

// The wrap modifies a block and a groove, and is off, so it gives back the shape of both. When the block has
// changed, only the absent application could build this shape anew.
TEST(AbsentApplication, IsNamedWhenWhatItsModifierGivesBackHasChanged) {
  const ScratchFolder folder;
  const std::string path = folder / "wrapped.part";
  WhereTheApplicationIs([&] {
    DesignedPart part;
    const ZORISpecObject_var wrap = part.AddSpecification("AbsentWrap", Catalog, "Wrap", nullptr);
    DesignedPart::Modify(part.AddBlock("Block", {10, 10, 10}, {0, 0, 0}), wrap);
    DesignedPart::Modify(part.AddBlock("Groove", {10, 10, 1}, {0, 0, 0}, operand::Removed), wrap);
    DesignedPart::SetActive(wrap, false);
    EXPECT_EQ(part.Update(), "");
    part.Save(path);
  });
  DesignedPart part(path);
  DesignedPart::SetHeight(part.Find("Block"), 20);
  // Position 0 means that the message begins with the wrap, not with the block that has changed.
  EXPECT_EQ(part.Update().find("\"Wrap\" can't be updated, because the application that builds it"), 0U);
  // The part is saved although its update failed. With the application back, the pending change is
  // made up for: 10 * 10 * 20 - 10 * 10 * 1 = 1900.
  part.Save(path);
  WhereTheApplicationIs([&] {
    DesignedPart again(path);
    EXPECT_EQ(again.Update(), "");
    EXPECT_NEAR(again.GetVolume(), 1900, 1e-6);
  });
}

// The source's designer works on a post alone. Others still see the hidden element if it is on, but without
// the application nobody can build it for them.
TEST(AbsentApplication, HoldsUpImportsOfWhatIsHidden) {
  const struct {
    const char* type;
    bool isOff;
    double volume;  // of what is hidden
  } cases[] = {{"AbsentWrap", false, 1000}, {"AbsentRail", false, 700}, {"AbsentRail", true, 0}};
  for (const auto& each : cases) {
    SCOPED_TRACE(each.type);
    const ScratchFolder folder;
    const std::string path = folder / "source.part", importing = folder / "importing.part";
    const auto expect = [&](DesignedPart& part, double post) {
      // The message is left unread, since in the main process this update is meant to fail in two
      // of the three cases.
      part.Update();
      EXPECT_NEAR(part.GetVolume(), post + each.volume, 1e-6);
    };
    WhereTheApplicationIs([&] {
      DesignedPart part, other;
      const ZORISpecObject_var post = part.AddBlock("Post", {10, 10, 3}, {100, 0, 0}),
                               own = part.AddSpecification(each.type, Catalog, "Own", nullptr);
      const bool isRail = each.type == std::string("AbsentRail");
      if (isRail) {
        DesignedPart::SetSize(own, {10, 10, 10});
      } else {
        DesignedPart::Modify(part.AddBlock("Beam", {10, 10, 10}, {0, 0, 0}), own);
      }
      DesignedPart::SetActive(own, !each.isOff);
      EXPECT_EQ(part.Update(), "");
      part.WorkOn({post});
      EXPECT_EQ(part.Update(), "");
      // The rail is lowered while it is hidden. The import therefore has to show 10 * 10 * 7 =
      // 700, not the 1000 from before.
      if (isRail) DesignedPart::SetHeight(own, 7);
      EXPECT_EQ(part.Update(), "");
      other.Import(part.GetBody());
      expect(other, 300);
      part.Save(path);
      other.Save(importing);
    });
    {
      DesignedPart part(path), other(importing);
      DesignedPart::SetHeight(part.Find("Post"), 5);
      EXPECT_EQ(part.Update(), "");
      // The post grows from 300 to 500. When the hidden element is on, the import can't be
      // completed and keeps its old state as a whole, including the old post.
      expect(other, each.isOff ? 500 : 300);
      EXPECT_EQ(other.TakeFailures().empty(), each.isOff);
      part.Save(path);
      other.Save(importing);
    }
    WhereTheApplicationIs([&] {
      DesignedPart part(path), other(importing);
      // Both files were saved in that state, and with the application there the import catches up
      // with the new post.
      expect(other, 500);
    });
  }
}

// The wrap of an instance's block is off, or the whole instance hidden, while the block grows.
TEST(AbsentApplication, IsNamedForWhatLiesInAnInstance) {
  const auto grow = [](const ZORISpecObject_var& instance) {
    OwnedList<Features> inside;
    ListSpecificationsInInstance(instance, inside);
    DesignedPart::SetHeight((*inside)[1], 20);
    EXPECT_EQ(TrevalonUDFServices::ManageUdfFuncSpecForParamChange(instance, (*inside)[1]), S_OK);
  };
  const ScratchFolder folder;
  const std::string path = folder / "instance.part";
  // In the first round the wrap is off and the block grows without the application. In the second
  // the wrap is on, the instance is hidden, and the block has already grown when the part is
  // saved.
  for (const bool isHidden : {false, true}) {
    WhereTheApplicationIs([&] {
      DesignedPart part;
      const ZORISpecObject_var post = part.AddBlock("Post", {10, 10, 3}, {100, 0, 0}),
                               beam = part.AddBlock("Beam", {10, 10, 10}, {0, 0, 0}),
                               wrap = part.AddSpecification("AbsentWrap", Catalog, "Wrap", nullptr);
      DesignedPart::Modify(beam, wrap);
      DesignedPart::SetActive(wrap, isHidden);
      EXPECT_EQ(part.Update(), "");
      const ZORISpecObject_var instance = part.Instantiate(DesignedPart::MakeTemplate("Own", {beam, wrap}));
      // The originals go, so that the post and the instance are all that is left in the part.
      for (const ZORISpecObject_var& each : {wrap, beam}) DesignedPart::Remove(each);
      if (isHidden) part.WorkOn({post});
      EXPECT_EQ(part.Update(), "");
      if (isHidden) grow(instance);
      EXPECT_EQ(part.Update(), "");
      part.Save(path);
    });
    DesignedPart part(path), other;
    if (isHidden) {
      // The source itself isn't asked to build what it hides, so the failure shows only in a part
      // that imports the body.
      other.Import(part.GetBody());
      other.Update();
      EXPECT_FALSE(other.TakeFailures().empty());
    } else {
      grow(part.ListSpecifications()[2]);
      EXPECT_NE(part.Update().find("type \"AbsentWrap\""), std::string::npos);
    }
  }
}

TEST(AbsentApplication, IsNotNeededWhenAnInstanceGoesOffAndOn) {
  const ScratchFolder folder;
  const std::string path = folder / "rails.part";
  WhereTheApplicationIs([&] {
    DesignedPart store, part;
    const ZORISpecObject_var rail = store.AddSpecification("AbsentRail", Catalog, "Rail", nullptr);
    DesignedPart::SetSize(rail, {10, 10, 10});
    part.Instantiate(DesignedPart::MakeTemplate("Rails", {rail}));
    EXPECT_EQ(part.Update(), "");
    part.Save(path);
  });
  DesignedPart part(path);
  for (const bool isActive : {false, true}) {
    // The rail's father is the instance, so the whole instance is switched. It comes back with 10
    // * 10 * 10 = 1000 although no class for AbsentRail is there, as nothing in it has changed.
    DesignedPart::SetActive(FatherOf(part.Find("Rail")), isActive);
    EXPECT_EQ(part.Update(), "");
    EXPECT_NEAR(part.GetVolume(), isActive ? 1000 : 0, 1e-6);
  }
}

// While the application of a dress-up can't answer, local work may not hide the dress-up. Without the
// application this is allowed, as nobody is asked then.
TEST(AbsentApplication, LetsDesignersWorkBesideItsDressUp) {
  const auto expect = [](DesignedPart& part, double volume) {
    EXPECT_EQ(part.Update(), "");
    EXPECT_NEAR(part.GetVolume(), volume, 1e-6);
  };
  const ScratchFolder folder;
  const std::string path = folder / "trimmed.part";
  WhereTheApplicationIs([&] {
    DesignedPart part(DressedBody);
    part.AddBlock("Plate", {10, 10, 10}, {0, 0, 0});
    part.AddBlock("Pin", {5, 5, 5}, {50, 0, 0});
    expect(part, 1125);
    // The chamfer runs along an edge of length 10 and cuts off 2 * 2 / 2 * 10 = 20, so 1125
    // becomes 1105.
    part.AddChamfer("Trim", part.Pick(1, {0, 5, 10}), 2,
                    {Catalog, "AbsentTrim", "AbsentTrimInput", "AbsentTrimElement"});
    expect(part, 1105);
    // This is set in the child alone. The main process below has no class for AbsentTrim that
    // could be asked.
    ZOREFunctionalSpecificationDescriptionAbsentTrim::s_tellsLinks = false;
    for (const char* const alone : {"Plate", "Pin"}) {
      const std::string reason = ReasonOf([&] { part.WorkOn({part.Find(alone)}); });
      EXPECT_NE(reason.find("\"Trim\""), std::string::npos) << reason;
      expect(part, 1105);
    }
    part.Save(path);
  });
  DesignedPart part(path), other(DressedBody);
  for (const auto& [alone, volume] : {std::pair("Plate", 1000), {"Pin", 125}}) {
    // Alone, each block has its plain volume, the plate without its chamfer. The empty list ends
    // the local work and brings the trim back.
    part.WorkOn({part.Find(alone)});
    expect(part, volume);
    part.WorkOn({});
    expect(part, 1105);
  }
  const auto both = DesignedPart::MakeTemplate("Trimmed plate", {part.Find("Plate"), part.Find("Trim")});
  // An instance would need the trim's contributions anew, so it is refused by type, and the other
  // part stays empty.
  const std::string reason = ReasonOf([&] { other.Instantiate(both); });
  EXPECT_NE(reason.find("AbsentTrim"), std::string::npos) << reason;
  expect(other, 0);
}
