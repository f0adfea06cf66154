// What designers, formulas and rules do to specifications through their parameters.
#include "Bracket.h"
#include "OwnedList.h"
#include "ResultsToConnect.h"
#include "TrevalonParameterBasicServices.h"
#include "ZORIAlias.h"
#include "ZORIBRepAccess.h"
#include "ZORIInstance.h"
#include "ZORIKeshParm.h"
#include "ZORIKeshParmFactory.h"
#include "ZORIParmPublisher.h"
#include "ZORIUdfFeatureInstancePrivate.h"
#include "ZORKeshValue.h"

namespace {

// Reaches parameters in the ways that the tests need: by the attribute of a specification, by
// publishing new ones, and by listing what an element publishes. The volumes expected in the tests
// show what each part of the bracket adds: without the boss 12000 are missing, and without the pin
// 2000.
class Parameters : public Bracket {
 protected:
  // With `create` at 0 the caller gets only a parameter that is there already, which lets a test
  // check that it exists without making it.
  static ZORIKeshParm_var ParameterOf(const ZORISpecObject_var& block, const char* attribute,
                                      int create = 1) {
    const ZORISpecAttrAccess_var access(block);
    return ZORKesh_GetParm(access, KeyNamed(access, attribute), create);
  }
  static void SetActivity(const ZORISpecObject_var& block, bool active) {
    ParameterOf(block, "_Activity")->SetValue(ZORKeshValue::OfBoolean(active));
  }
  // Adds a parameter of the user's own to the element.
  static ZORIKeshParm_var Publish(const ZORISpecObject_var& element, const char* name,
                                  const ZORIValue_var& value) {
    const ZORIParmPublisher_var publisher(element);
    ZORIKeshParm_var made;
    publisher->GetFactory()->CreateParameter(name, value, made.Receive());
    publisher->Append(made);
    return made;
  }
  // Names of the parameters that the element publishes.
  static std::string Published(ZORBaseUnknown* element, bool onlyLiterals = false) {
    ZORListValZORBaseUnknown_var parameters;
    EXPECT_EQ(TrevalonParameterBasicServices::GetParameters(element, parameters, onlyLiterals, TRUE), S_OK);
    std::set<std::string> names;
    for (const ZORIKeshParm_var parameter : parameters) names.insert(parameter->GetName().GetText());
    // The set drops equal names, so a parameter that is listed twice makes the two sizes differ.
    EXPECT_EQ(names.size(), parameters.Size()) << "each once";
    std::string all;
    for (const std::string& name : names) all += name + " ";
    return all;
  }
  static bool IsSeen(const ZORISpecObject_var& block, const ZORIKeshParm_var& parameter) {
    ZORBoolean notSeen = FALSE;
    // Any result that isn't negative counts as success here, not just `S_OK`.
    EXPECT_GE(TrevalonParameterBasicServices::IsANotSeenKeshObject(block, parameter, notSeen), 0);
    return !notSeen;
  }
};

TEST_F(Parameters, TheActivityParameterSwitchesASpecification) {
  EXPECT_NEAR(UpdatedVolume(), 119000, 1e-6);
  ZORISpecObject_var boss = m_boss;
  // The first round works on the boss as it was made. It ends with a reopened part, so the second
  // round repeats everything on the boss that was found there.
  for (const char* when : {"as made", "reopened"}) {
    SetActivity(boss, false);
    EXPECT_NEAR(UpdatedVolume(), 107000, 1e-6) << when;
    SetActivity(boss, true);
    EXPECT_NEAR(UpdatedVolume(), 119000, 1e-6) << when;
    // It is switched off before the part is reopened, so the volume of 107000 afterwards shows
    // that the state was kept.
    SetActivity(boss, false);
    Reopen();
    boss = Find("Boss");
    EXPECT_NEAR(UpdatedVolume(), 107000, 1e-6) << when;
    SetActivity(boss, true);
    EXPECT_NEAR(UpdatedVolume(), 119000, 1e-6) << when;
  }
}

TEST_F(Parameters, WithoutValueASpecificationIsActive) {
  const ZORIKeshParm_var withPin = Publish(m_boss, "WithPin", ZORKeshValue::OfBoolean(false));
  const ZORISpecAttrAccess_var pin(m_pin);
  const ZORISpecObject_var followed(withPin);
  // The pin's activity now follows the value of the published parameter, which is false. With the
  // boss off too, 119000 - 12000 - 2000 = 105000 remain.
  pin->SetValuatingAttribute(KeyNamed(pin, "_Activity"), followed,
                             KeyNamed(ZORISpecAttrAccess_var(followed), "Value"));
  SetActivity(m_boss, false);
  EXPECT_NEAR(UpdatedVolume(), 105000, 1e-6);

  // The order of the cases counts, as each keeps the effect of the one before: the pin comes back
  // first, 105000 + 2000 = 107000, and then the boss, 107000 + 12000 = 119000.
  for (const auto& [parameter, block, volume] :
       {std::tuple(withPin, m_pin, 107000.), std::tuple(ParameterOf(m_boss, "_Activity"), m_boss, 119000.)}) {
    parameter->Unvaluate();
    // The block counts as active as soon as the value is gone, before any update.
    EXPECT_FALSE(ZORIMechanicalProperties_var(block)->IsInactive());
    EXPECT_NEAR(UpdatedVolume(), volume, 1e-6);
  }
}

TEST_F(Parameters, OneSpecificationTakesTheHeightOfAnotherByName) {
  const ZORIInstance_var boss(m_boss), pin(m_pin);
  const auto height = ZORIValue_var::Adopt(boss->GetValue("Height"));
  EXPECT_EQ(pin->SetValue("Height", height), S_OK);
  EXPECT_NEAR(UpdatedVolume(), 120000, 1e-6);
  // Real and whole numbers are both accepted. Only the last one, 40, is there at the update, so it
  // alone decides the volume.
  for (const ZORIValue_var& number : {ZORKeshValue::OfReal(40.5), ZORKeshValue::OfInteger(40)})
    EXPECT_EQ(pin->SetValue("Height", number), S_OK);
  EXPECT_NEAR(UpdatedVolume(), 121000, 1e-6);
  // None of the refused calls may change the height. A text isn't turned into a number, and a
  // misspelt name makes no new value.
  EXPECT_EQ(pin->SetValue("Height", ZORKeshValue::OfString("40")), E_FAIL);
  EXPECT_EQ(pin->SetValue("Hieght", ZORKeshValue::OfReal(40)), E_FAIL);
  EXPECT_EQ(pin->SetValue("Height", height), S_OK);
  EXPECT_EQ(pin->SetValue("Profile", height), E_FAIL);
  EXPECT_EQ(pin->SetValue("", height), E_FAIL);
  EXPECT_FALSE(pin->GetValue("Profile"));

  // Here the name is "Activity", while the attribute behind it is "_Activity". The pin has the
  // boss's height again, so 120000 - 12000 = 108000 remain.
  EXPECT_EQ(boss->SetValue("Activity", ZORKeshValue::OfBoolean(false)), S_OK);
  EXPECT_NEAR(UpdatedVolume(), 108000, 1e-6);
  for (const auto& [element, type] : {std::pair(m_boss, "FunctionalSpecification"),
                                      std::pair(ZORISpecObject_var(m_body), "FunctionalBody")}) {
    EXPECT_EQ(ZORIType_var::Adopt(ZORIInstance_var(element)->Type())->GetName(), type);
  }
}

TEST_F(Parameters, ThoseOfTheUserLieUnderSpecificationsAndAreKept) {
  const ZORIKeshParm_var width = Publish(m_boss, "Width", ZORKeshValue::OfReal(20));
  EXPECT_EQ(Published(m_boss), "Boss\\Activity Boss\\Height Width ");
  // With `onlyLiterals`, the user's own parameter is left out, though it holds a plain number.
  EXPECT_EQ(Published(m_boss, true), "Boss\\Activity Boss\\Height ");
  const std::string ofBody = Published(m_body);
  // The body also lists what lies under its specifications: their own parameters with the name of
  // the block in front, and the user's with its bare name.
  for (const char* name : {"Boss\\Height", "Width", "Plate\\Activity"}) {
    EXPECT_NE(ofBody.find(name), std::string::npos) << name << " in " << ofBody;
  }
  EXPECT_TRUE(IsSeen(m_boss, width));
  // A parameter is seen only from the element that it belongs to, so the pin doesn't see the width
  // of the boss.
  EXPECT_FALSE(IsSeen(m_pin, width));
  EXPECT_TRUE(IsSeen(m_boss, ParameterOf(m_boss, "_Activity")));
  EXPECT_TRUE(IsSeen(m_boss, ParameterOf(m_boss, "Height")));
  // Level 0 hides the parameter, although the boss still has it.
  ParameterOf(m_boss, "Height")->SetVisibilityLevel(0);
  EXPECT_FALSE(IsSeen(m_boss, ParameterOf(m_boss, "Height")));

  Reopen();
  const ZORISpecObject_var boss = Find("Boss");
  EXPECT_TRUE(ParameterOf(boss, "Height", 0)) << "exposed attributes have theirs again";
  EXPECT_EQ(ZORIValue_var::Adopt(ZORIInstance_var(boss)->GetValue("Width"))->AsReal(), 20);
  const ZORIParmPublisher_var publisher(boss);
  ZORListValZORISpecObject_var found;
  publisher->GetAllChildren("ZORIKeshParm", found);
  // The test stops here if the number is wrong, because the only entry is read next. These lists
  // count from 1.
  ASSERT_EQ(found.Size(), 1);
  publisher->RemoveChild(found[1]);
  EXPECT_EQ(Published(boss), "Boss\\Activity Boss\\Height ");
}

TEST_F(Parameters, OfABodyIncludeThoseOfItsChamfers) {
  DesignedPart part(DressedBody);
  part.AddBlock("Box", {10, 10, 10}, {0, 0, 0});
  part.Update();
  // There is no update after this, so the chamfer's parameters must be listed before it is built.
  part.AddChamfer("Rim", part.Pick(1, {5, 0, 10}), 1);
  const std::string all = Published(part.GetBody());
  for (const char* name : {"Box\\Height", "Rim\\Activity", "Width"}) {
    EXPECT_NE(all.find(name), std::string::npos) << name << " in " << all;
  }
}

TEST_F(Parameters, ThoseOfTheUserKeepTheirNamesInCopiesAndInstances) {
  Publish(m_boss, "Width", ZORKeshValue::OfReal(20));
  const auto widthOf = [](const ZORISpecObject_var& block) {
    const auto width = ZORIValue_var::Adopt(ZORIInstance_var(block)->GetValue("Width"));
    // A missing parameter gives 0, so the comparison with 20 fails instead of the test reading
    // through a null value.
    return width ? width->AsReal() : 0;
  };
  EXPECT_EQ(widthOf(m_designed->Copy({m_boss}, m_body)[0]), 20);
  const ZORISpecObject_var instance = m_designed->Instantiate(DesignedPart::MakeTemplate("Bosses", {m_boss}));
  OwnedList<ZORListValZORBaseUnknown_var> inside;
  ZORIUdfFeatureInstancePrivate_var(instance)->GetComponents(inside.Receive());
  // The template was made from the boss alone, so the first component of the instance is its copy.
  EXPECT_EQ(widthOf(inside[1]), 20);
}

TEST_F(Parameters, ACopyTakesTheSettingsOrIsHidden) {
  const ZORIKeshParm_var boss = ParameterOf(m_boss, "Height"), pin = ParameterOf(m_pin, "Height");
  boss->SetModifiable(ZORKesh::False);
  // The pin takes over that the boss is read-only, or with `reset` it becomes writable and hidden.
  // The third round shows that a later copy makes it visible again.
  for (const bool reset : {false, true, false}) {
    EXPECT_EQ(TrevalonParameterBasicServices::CopyKeshParmValue(boss, pin, reset), S_OK);
    EXPECT_EQ(pin->IsReadOnly(), reset ? ZORKesh::False : ZORKesh::True);
    EXPECT_EQ(pin->GetVisibilityLevel() == 0, reset);
  }
  // An activity is a truth value and a height is a number, so nothing can be taken over.
  EXPECT_EQ(TrevalonParameterBasicServices::CopyKeshParmValue(ParameterOf(m_boss, "_Activity"), pin, FALSE),
            E_FAIL);
  // The pin keeps its own height through all copies, also the successful ones: they bring settings
  // and not the value.
  EXPECT_EQ(ZORIValue_var(pin)->AsReal(), 30);
}

TEST_F(Parameters, ContributionsAreNamedAfterTheirSpecification) {
  std::vector<BroughtResult> brought;
  ASSERT_EQ(ReadContributions(m_boss, 0, brought), S_OK);
  const ZORISpecObject_var contribution = brought[0].contribution;
  const auto nameOf = [](const ZORISpecObject_var& feature) { return ZORIAlias_var(feature)->GetAlias(); };
  EXPECT_EQ(nameOf(m_boss), "Boss") << "not named by the user";
  EXPECT_EQ(nameOf(contribution), "Boss_" + contribution->GetName());
  EXPECT_EQ(ZORIAlias_var(m_boss)->SetAlias("Bearing"), S_OK);
  // The contribution was not touched. Its name is put together from the present name of its
  // specification, so it changes with the new alias.
  EXPECT_EQ(nameOf(contribution), "Bearing_" + contribution->GetName());
}

}  // namespace
