/*
 * Checks parameters from outside, as handles that stand for single attributes of test features. A
 * test writes through the attribute, the parameter or the instance and then reads through another
 * of them, so a change lost on the way shows up. Two small extensions give the test type a
 * dictionary entry and make its "Count" parameter when a document is opened. The dictionary entry
 * is made once for the whole process, on the first request for the type, so the tests share it.
 * Changes are gathered as text by a listener, whose text is emptied at each reading.
 */
#include "TestFeatures.h"
#include "ZORGlobalFunctions.h"
#include "ZORIAddLibrary.h"
#include "ZORIKeshParm.h"
#include "ZORIKeshParmFactory.h"
#include "ZORIParmEvents.h"
#include "ZORIParmPublisher.h"
#include "ZORIParmRestore.h"
#include "ZORIParmTolerance.h"
#include "ZORITypeDictionary.h"
#include "ZORIVisitor.h"
#include "ZORKeshInstanceAdapter.h"
#include "ZORKeshValue.h"
#include "ZORNotification.h"
#include "ZORParmDictionary.h"

namespace {

// With create 0, this only looks for a parameter that exists already, and the handle is empty if
// there is none. With 1, a missing one is made, provided the attribute is of a kind that can have
// one.
ZORIKeshParm_var Parameter(const Feature& feature, const char* attribute, int create = 1) {
  return ZORKesh_GetParm(feature.access, feature.Key(attribute), create);
}

// Declares the type of the test features, as a library does for its own types. When a document is opened,
// TestInstance makes a parameter for the attribute "Count" of each test feature.
class TestKnowledge : public ZORExtension<TestKnowledge, ZORIAddLibrary> {
 public:
  static constexpr ZORClassInfo Info{1, ZORBaseUnknown::MetaObject};

  HRESULT AddLibrary() override {
    const auto dictionary = ZORITypeDictionary_var::Adopt(ZORGlobalFunctions::GetTypeDictionary());
    ZORListValZORUnicodeString prerequisites;
    prerequisites.Append("Standard");
    ZORListValZORAttributeInfos attributes;
    for (const char* name : {"Count", "Activity"})
      attributes.Append(ZORAttributeInfos(ZORParmDictionary::IntegerType, name, name, 1, 0, 1, ""));
    ZORIType_var type;
    // The package comes first because the type is added to it below. If it can't be created, the
    // type isn't tried.
    if (Failed(dictionary->CreatePackage("Tests", prerequisites)) ||
        Failed(dictionary->CreateType("Shape", "A shape", nullptr, type.Receive(), attributes, nullptr))) {
      return E_FAIL;
    }
    return dictionary->AddTypeToPackage(type, "Tests", 1);
  }
};
ZOR_REGISTER_FACTORY(TestKnowledge)

class TestInstance : public ZORExtension<TestInstance, ZORKeshInstanceAdapter, ZORIParmRestore> {
 public:
  static constexpr ZORClassInfo Info{2, ZORBaseUnknown::MetaObject, {"TestShape"}};

  // Looks the type up first and loads the library only if that fails. A second load would fail, as
  // the package and type are declared by then. The caller takes over the returned pointer and has
  // to adopt it.
  ZORIType* Type() const override {
    const auto dictionary = ZORITypeDictionary_var::Adopt(ZORGlobalFunctions::GetTypeDictionary());
    ZORIType* type = nullptr;
    if (dictionary->FindType("Shape", type) == S_OK) return type;
    EXPECT_EQ(ZORParmDictionary::LoadLibrary("TestKnowledge"), S_OK);
    dictionary->FindType("Shape", type, "Tests");
    return type;
  }

  HRESULT Restore() override {
    // The handle is dropped at once. What counts is that the parameter exists afterwards, so that
    // a lookup with create 0 finds it in an opened document.
    Parameter(ZORISpecObject_var(this), "Count");
    return S_OK;
  }
};
ZOR_REGISTER_BOA(ZORIInstance, TestInstance)
ZOR_REGISTER_BOA(ZORIParmRestore, TestInstance)

// Writes down the changes that parameters tell.
class Listener : public ZORBaseUnknown {
 public:
  void Follow(const ZORIKeshParm_var& parameter) {
    const char* const event = ZORIParmEvents_var(parameter)->GetValueChangedEvent();
    EXPECT_GT(AddCallback(this, parameter, event, &Listener::Hear, nullptr), 0);
  }
  void Hear(const char*, void*, ZORNotification* notification, void*, int) {
    EXPECT_TRUE(notification->IsAKindOf("ZORParmNotification"));
    // The parameter comes from the notification itself, so one listener can follow several
    // parameters.
    const ZORIKeshParm_var parameter(ZORKesh_GetInterfaceObject(notification));
    const ZORIValue_var value(parameter);
    // The value is read as an integer whatever its type, so a real number is written down as 0.
    heard += parameter->GetName().GetText() + "=" + std::to_string(value->AsInteger()) + " ";
  }
  // Hands out the text and empties it, so each check sees only what came since the last one.
  std::string Heard() { return std::exchange(heard, ""); }

 private:
  std::string heard;
};

// The "Count" of the pin follows that of the boss, which follows that of the plate. So a change at the plate
// changes all three.
TEST(Parameters, TellEachChangeOfTheirAttributeWhoeverWrote) {
  const Part part;
  const Feature plate = part.Add("plate"), boss = part.Add("boss"), pin = part.Add("pin");
  pin.Follow("Count", boss, "Count");
  boss.Follow("Count", plate, "Count");
  const auto listener = ZORHandle<Listener>::Adopt(new Listener);
  listener->Follow(Parameter(plate, "Count"));  // then only the feature still has a handle of the parameter
  listener->Follow(Parameter(pin, "Count"));
  ZORISpecAttrAccess& access = *plate.access;
  const ZORISpecAttrKey_var count = plate.Key("Count");

  // The boss changes too, but nobody follows its parameter, so only the plate and the pin are
  // heard.
  access.SetInteger(count, 3);
  EXPECT_EQ(listener->Heard(), "plate\\Count=3 pin\\Count=3 ");
  access.SetInteger(count, 3);
  access.SetDouble(plate.Key("Size"), 4);
  EXPECT_EQ(listener->Heard(), "") << "the same value, and another attribute";
  // The other way round: a value set at the parameter arrives in the attribute, and is told once.
  Parameter(plate, "Count")->SetValue(ZORKeshValue::OfInteger(5));
  EXPECT_EQ(access.GetInteger(count), 5);
  EXPECT_EQ(listener->Heard(), "plate\\Count=5 pin\\Count=5 ");
  Parameter(plate, "Count")->SetValue(ZORKeshValue::OfString("6"));
  EXPECT_EQ(access.GetInteger(count), 5) << "a value of another type";
  Parameter(plate, "Size")->SetValue(ZORKeshValue::OfInteger(6));
  EXPECT_EQ(access.GetDouble(plate.Key("Size")), 6) << "a whole number is a real one, too";
  // The pin's size is 5 before it is linked to a count that is also 5. The link therefore changes
  // no value, and nothing may be told.
  pin.access->SetDouble(pin.Key("Size"), 5);
  listener->Follow(Parameter(pin, "Size"));
  pin.Follow("Size", plate, "Count");
  EXPECT_EQ(ZORIValue_var(Parameter(pin, "Size"))->AsReal(), 5);
  EXPECT_EQ(listener->Heard(), "") << "the same value";
  // Writing 7 directly ends the pin's link to the boss. Unsetting the plate's count then makes it
  // read 0, which reaches the pin's "Size" but no longer its "Count".
  pin.access->SetInteger(pin.Key("Count"), 7);
  access.UnsetValue(count);
  EXPECT_EQ(listener->Heard(), "pin\\Count=7 plate\\Count=0 pin\\Size=0 ") << "its count follows no longer";
}

TEST(Parameters, StandForOneAttributeAndLiveWithItsFeature) {
  const Part part;
  const Feature plate = part.Add("plate");
  EXPECT_FALSE(Parameter(plate, "Count", 0)) << "never asked for";
  const ZORIKeshParm_var count = Parameter(plate, "Count");
  // Compares the bare pointers: both requests must give the very same parameter, not two for one
  // attribute.
  EXPECT_EQ(count.Get(), Parameter(plate, "Count", 0).Get());
  EXPECT_TRUE(ZORKesh_IsNewLitt(count));
  EXPECT_NE(count, Parameter(plate, "Size"));
  // References, lists and external links get no parameter, even when one is asked for.
  for (const char* attribute : {"Input", "Numbers", "Outside", "Parts"})
    EXPECT_FALSE(Parameter(plate, attribute)) << attribute;
  // The key comes from the body, and the plate's type has no such attribute.
  EXPECT_FALSE(ZORKesh_GetParm(plate.access, part.body.Key("_Hybrid"), 1)) << "absent";

  // The handle outlives the feature here. Setting a value through it must do no harm, and the
  // parameter then counts as null and without a value.
  part.body->Remove(plate.object, 0);
  count->SetValue(ZORKeshValue::OfInteger(1));
  EXPECT_TRUE(count->IsNull());
  EXPECT_FALSE(count->IsValuated());
}

TEST(Parameters, KeepTheirSettingsInTheDocument) {
  const std::string path = (TestFolder() / "parameters.doc").string();
  ZORUnicodeString reason;
  {
    const Part part;
    const Feature plate = part.Add("plate");
    const ZORIKeshParm_var size = Parameter(plate, "Size");
    // The level must differ from 0 at first, or reading 0 after loading would prove nothing.
    EXPECT_NE(size->GetVisibilityLevel(), 0);
    double low = 0, high = 0;
    int lowKind = 0, highKind = 0;
    EXPECT_FALSE(size->GetBounds(low, lowKind, high, highKind));
    size->SetVisibilityLevel(0);
    // An infinite bound, 0.1 and the tiny tolerance below are compared exactly after loading, so
    // the document has to keep them without rounding.
    size->SetBounds(0.1, 1, std::numeric_limits<double>::infinity(), -2);
    size->SetModifiable(ZORKesh::False);
    ZORIParmTolerance_var(size)->SetMaxTolerance(1e-300);
    ASSERT_EQ(part.document->SaveAs(path.c_str(), reason), S_OK) << reason.GetText();
  }
  ZORDocument* opened = nullptr;
  ASSERT_EQ(ZORDocument::Open(path.c_str(), opened, reason), S_OK) << reason.GetText();
  const Part part(opened);
  // Restore has made a parameter by now, and that must not count as a change of the document.
  EXPECT_FALSE(opened->IsDirty());
  const Feature plate = part.Find("plate");
  EXPECT_TRUE(Parameter(plate, "Count", 0)) << "made by the library after loading";
  const ZORIKeshParm_var size = Parameter(plate, "Size");
  EXPECT_EQ(size->GetVisibilityLevel(), 0);
  EXPECT_TRUE(size->IsReadOnly());
  double low = 0, high = 0;
  int lowKind = 0, highKind = 0;
  ASSERT_TRUE(size->GetBounds(low, lowKind, high, highKind));
  EXPECT_EQ(std::tuple(low, lowKind, high, highKind),
            std::tuple(0.1, 1, std::numeric_limits<double>::infinity(), -2));
  const ZORIParmTolerance_var tolerance(size);
  EXPECT_TRUE(tolerance->HasTolerance());
  // Only the upper tolerance was set, so the lower one reads as 0.
  EXPECT_EQ(tolerance->GetMinTolerance(), 0);
  EXPECT_EQ(tolerance->GetMaxTolerance(), 1e-300);
}

TEST(Parameters, OfTheUserArePublishedAndDriveAttributes) {
  const Part part;
  const Feature plate = part.Add("plate"), boss = part.Add("boss");
  const ZORIParmPublisher_var publisher(boss.object);
  const ZORIKeshParmFactory_var factory = publisher->GetFactory();
  ZORIKeshParm_var width;
  ASSERT_EQ(factory->CreateParameter("Width", ZORKeshValue::OfReal(20), width.Receive()), S_OK);
  EXPECT_FALSE(ZORKesh_IsNewLitt(width));
  publisher->Append(width);
  // The publisher takes parameters only. The plate is passed over and stays in the body.
  publisher->Append(plate.object);
  const Feature feature = ZORISpecObject_var(width);
  EXPECT_EQ(feature.Father()->GetName(), "boss");
  EXPECT_EQ(plate.Father()->GetName(), part.body->GetName()) << "no parameter";

  EXPECT_EQ(plate.Follow("Size", feature, "Value"), S_OK);
  // Brings the plate up to date first. Otherwise it would be late below even if the new width had
  // not reached it.
  part.Update();
  const auto listener = ZORHandle<Listener>::Adopt(new Listener);
  listener->Follow(width);
  width->SetValue(ZORKeshValue::OfReal(30));
  EXPECT_EQ(listener->Heard(), "Width=0 ") << "a real number is no integer";
  EXPECT_EQ(plate.access->GetDouble(plate.Key("Size")), 30);
  EXPECT_FALSE(plate.IsUpToDate());

  ZORListValZORBaseUnknown_var gathered;
  ZORIVisitor_var visitor;
  factory->CreateGatheringVisitor(ZORIKeshParm::ClassId(), gathered, visitor.Receive());
  publisher->VisitChildren(visitor, 0);
  // The visitor may hand over a parameter more than once, and only distinct ones are counted.
  gathered.RemoveDuplicates();
  EXPECT_EQ(gathered.Size(), 2) << "the exposed attribute, never asked for, and what the user added";
  // The visitor goes on filling this same list, so it is emptied before the next walk.
  gathered.RemoveAll();
  ZORIParmPublisher_var(part.body.object)->VisitChildren(visitor, 0);
  EXPECT_EQ(gathered.Size(), 0);
  // With 0, the walk stays at the body, which has no parameters. With 1 it goes on into the
  // children: two at the boss and one at the plate make 3.
  ZORIParmPublisher_var(part.body.object)->VisitChildren(visitor, 1);
  gathered.RemoveDuplicates();
  EXPECT_EQ(gathered.Size(), 3) << "the plate's too";

  publisher->RemoveChild(width);
  EXPECT_FALSE(feature.Father().object);
}

TEST(Parameters, AreKnownByNameAsTheTypeDeclaresThem) {
  const Part part;
  const Feature plate = part.Add("plate");
  const ZORIInstance_var instance(plate.object);
  EXPECT_EQ(instance->SetValue("Count", ZORKeshValue::OfInteger(4)), S_OK);
  EXPECT_EQ(plate.access->GetInteger(plate.Key("Count")), 4);
  EXPECT_EQ(ZORIValue_var::Adopt(instance->GetValue("Count"))->AsInteger(), 4);
  // Even a whole real number is refused for an integer, while an attribute of real type accepts an
  // integer.
  EXPECT_EQ(instance->SetValue("Count", ZORKeshValue::OfReal(4)), E_FAIL);
  // The feature has this attribute, but AddLibrary declares only "Count" and "Activity".
  EXPECT_EQ(instance->SetValue("Size", ZORKeshValue::OfReal(4)), E_FAIL) << "not declared";
  ZORIKeshParm_var width;
  const ZORIParmPublisher_var publisher(plate.object);
  publisher->GetFactory()->CreateParameter("Width", ZORKeshValue::OfReal(20), width.Receive());
  // From here on the name "Width" is found at the plate, though its type doesn't declare it.
  publisher->Append(width);
  EXPECT_EQ(instance->SetValue("Width", ZORKeshValue::OfReal(4)), S_OK);
  EXPECT_EQ(ZORIValue_var(width)->AsReal(), 4);

  const auto type = ZORIType_var::Adopt(instance->Type());
  EXPECT_TRUE(instance->IsSupporting(type));
  EXPECT_FALSE(instance->IsSupporting(ZORParmDictionary::RealType));
  // Has to come after a use of the type, which loads the library. A first load would succeed.
  EXPECT_EQ(ZORParmDictionary::LoadLibrary("TestKnowledge"), E_FAIL) << "declared already";
}

}  // namespace
