#include "OwnProcess.h"
#include "Traces.h"
#include "ZORExtension.h"
#include "ZORITerTechResModifier.h"
#include "ZORImplementation.h"

namespace {

// A workshop: lathes and mills answer as machines, and a manual mill is a kind of mill.
class ZORITestMachine : public ZORInterface<ZORITestMachine> {
 public:
  virtual const char* GetKind() = 0;
  virtual int CountTheRuns() = 0;
};
using ZORITestMachine_var = ZORHandle<ZORITestMachine>;

class ZORITestMotor : public ZORInterface<ZORITestMotor> {
 public:
  virtual int CountTheRuns() = 0;
};
using ZORITestMotor_var = ZORHandle<ZORITestMotor>;

class ZORITestPart : public ZORInterface<ZORITestPart> {};
using ZORITestPart_var = ZORHandle<ZORITestPart>;

template <class Self>
class Machine : public ZORExtension<Self, ZORITestMachine, ZORITestMotor> {
 public:
  static inline int living = 0;
  Machine() { ++living; }
  ~Machine() override { --living; }
  const char* GetKind() override { return Self::Kind; }
  int CountTheRuns() override { return ++m_runs; }

 private:
  int m_runs = 0;
};

class ZORETestAnyMachine : public Machine<ZORETestAnyMachine> {
 public:
  static constexpr ZORClassInfo Info{2, ZORBaseUnknown::MetaObject, {"TestLathe", "TestMachine"}};
  static constexpr const char* Kind = "machine";
};
class ZORETestMill : public Machine<ZORETestMill> {
 public:
  static constexpr ZORClassInfo Info{2, ZORBaseUnknown::MetaObject, {"TestMill"}};
  static constexpr const char* Kind = "mill";
};

// A machine answers as a part only while its guard is closed.
class ZORETestGuarded : public ZORExtension<ZORETestGuarded, ZORITestPart> {
 public:
  static constexpr ZORClassInfo Info{4, ZORITestPart::MetaObject, {"TestMachine"}};
  static inline bool closed = false;
};

class ZORTestTool : public ZORExtension<ZORTestTool, ZORITestPart> {
 public:
  static constexpr ZORClassInfo Info{1, ZORBaseUnknown::MetaObject, {"TestToolBox"}};
};

}  // namespace

ZOR_REGISTER_TIE(ZORITestMachine, ZORETestAnyMachine)
ZOR_REGISTER_TIE(ZORITestMotor, ZORETestAnyMachine)
ZOR_REGISTER_BOA(ZORITestMachine, ZORETestMill)
ZOR_REGISTER_BOA(ZORITestPart, ZORETestGuarded)
ZOR_REGISTER_BOA(ZORITestPart, ZORTestTool)
ZOR_REGISTER_FACTORY(ZORTestTool)

namespace {

class Dictionary : public testing::Test {
 protected:
  static void SetUpTestSuite() {
    fct_FindMetaObject("TestMill")->SetSupertype(fct_FindMetaObject("TestMachine"));
    fct_FindMetaObject("TestManualMill")->SetSupertype(fct_FindMetaObject("TestMill"));
  }
  static ZORBaseUnknown_var Feature(const char* lateType) {
    return ZORBaseUnknown_var::Adopt(new ZORImplementation(fct_FindMetaObject(lateType)));
  }
};

}  // namespace

TEST_F(Dictionary, AnswersThroughTheNearestType) {
  const std::pair<const char*, const char*> kinds[] = {
      {"TestMachine", "machine"}, {"TestLathe", "machine"}, {"TestMill", "mill"}, {"TestManualMill", "mill"}};
  for (const auto& [lateType, kind] : kinds) {
    EXPECT_STREQ(ZORITestMachine_var(Feature(lateType))->GetKind(), kind) << lateType;
  }
  EXPECT_FALSE(ZORITestMachine_var(Feature("TestChair")));
}

TEST_F(Dictionary, MakesOneInstanceForAllInterfacesOfAClass) {
  {
    const ZORBaseUnknown_var lathe = Feature("TestLathe");
    ZORITestMachine_var(lathe)->CountTheRuns();
    EXPECT_EQ(ZORITestMotor_var(lathe)->CountTheRuns(), 2);
    EXPECT_EQ(ZORITestMachine_var(ZORITestMotor_var(lathe))->CountTheRuns(), 3);
    EXPECT_EQ(ZORITestMachine_var(Feature("TestLathe"))->CountTheRuns(), 1);
    EXPECT_EQ(ZORETestAnyMachine::living, 1);
  }
  EXPECT_EQ(ZORETestAnyMachine::living, 0);
}

TEST_F(Dictionary, AsksAPreconditionEachTime) {
  ZORETestGuarded::MetaObject()->SetPrecondition(
      ZORITestPart::ClassId(), [](ZORBaseUnknown*, const IID&) -> int { return ZORETestGuarded::closed; });
  const ZORBaseUnknown_var machine = Feature("TestMachine");
  for (const bool closed : {false, true, false}) {
    ZORETestGuarded::closed = closed;
    EXPECT_EQ(ZORITestPart_var(machine).Get() != nullptr, closed);
  }
}

TEST_F(Dictionary, MakesPlainObjectsAnewEachTime) {
  const ZORBaseUnknown_var box = Feature("TestToolBox");
  const ZORITestPart_var first(box);
  const ZORITestPart_var second(box);
  ASSERT_TRUE(first && second);
  EXPECT_NE(first, second);

  ZORITestPart_var made[2];
  for (ZORITestPart_var& each : made) {
    void* object = nullptr;
    ASSERT_EQ(ZORInstantiateComponent("ZORTestTool", ZORITestPart::ClassId(), &object), S_OK);
    each = ZORITestPart_var::Adopt(static_cast<ZORITestPart*>(object));
  }
  EXPECT_NE(made[0], made[1]);
  EXPECT_FALSE(ZORFillDictionary::RegisterFunctionCreation("ZORTestTool", &ZORTestTool::CreateItself));
}

TEST_F(Dictionary, DescribesAClassWithAllItsBases) {
  const ZORITestMachine_var machine(Feature("TestLathe"));
  EXPECT_STREQ(machine->IsA(), ZORETestAnyMachine::ClassName());
  EXPECT_TRUE(std::string(machine->IsA()).ends_with("::ZORETestAnyMachine")) << machine->IsA();
  EXPECT_TRUE(machine->IsAKindOf("ZORBaseUnknown"));
  EXPECT_FALSE(machine->IsAKindOf("TestLathe"));
  EXPECT_TRUE(machine->GetImpl()->IsAKindOf("TestLathe"));
}

TEST_F(Dictionary, HasNoInterfaceTwiceOnALateType) {
  EXPECT_EQ(ZORMetaClass::DoubleEntries(), std::vector<std::string>());
}

TEST_F(Dictionary, TellsWhatIsNeverCalledAndWhatCameFirst) {
  InOwnProcess({}, [] {
    ZORMetaClass* const late = fct_RetrieveMetaObject("LateMill", 2, ZORBaseUnknown::MetaObject(), "TestMill",
                                                      "", static_cast<int>(sizeof(ZORETestMill)));
    late->Implement(ZORITestMachine::MetaObject(),
                    [](ZORBaseUnknown*, ZORBaseUnknown*) -> ZORBaseUnknown* { return nullptr; });
    const Traces traces;
    EXPECT_STREQ(ZORITestMachine_var(Feature("TestMill"))->GetKind(), "mill");
    for (const char* told : {"ZORITestMachine on TestMill", "LateMill of test-general.so", "ZORETestMill of"})
      EXPECT_NE(traces.GetText().find(told), std::string::npos) << traces.GetText();
  });
}

TEST_F(Dictionary, KnowsTheInterfacesThatTheLibraryBrings) {
  const IID* const id = ZORFindInterfaceId("ZORITerTechResModifier");
  ASSERT_TRUE(id);
  EXPECT_EQ(*id, IID::Parse("{82BBC999-6A7F-4E0E-8D51-AFD45DD77649}"));
}
