// Blocks whose inputs are replaced: by the designer, and while a template is instantiated.
#include "Bracket.h"
#include "ContainerCCPState.h"
#include "OwnedList.h"
#include "ZOREReplaceFuncSpecAdpt.h"
#include "ZORExtension.h"
#include "ZORIFmLocalModifier.h"

// Exchanges one input block of a specification for another and checks what follows, first as a
// designer does it, then with the container set up as during a template instantiation. The adapter
// registered for PrismSpecification passes the request to BasicReplace, unless the static switch
// s_forgets makes it report success with nothing done. The Replaced fixture sends its requests
// through ZORISpecReplace and clears the switch after a test. Steps within a test build on each
// other, so inputs, error numbers and volumes depend on the order of the replacements.
class ZOREReplacePrism : public ZORExtension<ZOREReplacePrism, ZOREReplaceFuncSpecAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORISpecReplace::MetaObject, {"PrismSpecification"}};
  static inline bool s_forgets = false;  // answers success without replacing anything

  HRESULT XUMReplace(const ZORUnicodeString& role, ZORBaseUnknown_var& old,
                     ZORBaseUnknown* newValue) override {
    // With the switch on, S_OK comes back while the old input is still in place; the cap's test
    // then expects E_FAIL from Replace all the same.
    return s_forgets ? S_OK : BasicReplace(role, old, newValue);
  }
};
ZOR_REGISTER_BOA(ZORISpecReplace, ZOREReplacePrism)

namespace {

constexpr const char* Modified = "GoxFeatureTarget";

class Replaced : public Bracket {
 protected:
  // The switch is static and would outlast the test; resetting it here works even when an ASSERT
  // leaves the test early.
  ~Replaced() override { ZOREReplacePrism::s_forgets = false; }

  static HRESULT Replace(const ZORISpecObject_var& block, const char* role, ZORBaseUnknown_var old,
                         const ZORBaseUnknown_var& newValue) {
    // The parameter old is a copy, so whatever the call writes to it doesn't reach the handle of
    // the test.
    return ZORISpecReplace_var(block)->Replace(role, old, newValue);
  }
  // Answers "yes", "no", or the message that tells why not.
  static std::string CanReplace(const ZORISpecObject_var& block, const ZORBaseUnknown_var& old,
                                const ZORBaseUnknown_var& candidate) {
    ZORUnicodeString message;
    int valid = 0;
    EXPECT_EQ(ZORISpecReplace_var(block)->IsElementValidForReplace("Needs", candidate, message, valid, old),
              S_OK);
    if (message.IsEmpty()) return valid ? "yes" : "no";
    // A message stands for a refusal, so valid must be zero beside it.
    EXPECT_FALSE(valid);
    return message.GetText();
  }
};

TEST_F(Replaced, InputsAreFollowedFromThenOn) {
  DesignedPart::SetNeeded(m_rib, m_boss);
  EXPECT_EQ(Update(), "");
  // Replacing the boss by itself succeeds but changes nothing, so the part stays up to date; the
  // pin, a real change, outdates it.
  EXPECT_EQ(Replace(m_rib, "Needs", m_boss, m_boss), S_OK);
  EXPECT_TRUE(m_designed->IsUpToDate());
  EXPECT_EQ(Replace(m_rib, "Needs", m_boss, m_pin), S_OK);
  EXPECT_EQ(In(m_rib, "Needs"), m_pin);
  EXPECT_FALSE(m_designed->IsUpToDate());
  EXPECT_EQ(Replace(m_rib, "Needs", m_boss, m_plate), E_FAIL);  // the rib needs the pin by now
  // An unknown role is refused, too, and neither refusal disturbs the pin as input.
  EXPECT_EQ(Replace(m_rib, "Missing", m_pin, m_plate), E_FAIL);
  EXPECT_EQ(In(m_rib, "Needs"), m_pin);
}

TEST_F(Replaced, ABlockComesBackWhenAnotherIsModifiedInItsPlace) {
  const ZORISpecObject_var cap = m_designed->AddModifier("Cap", {20, 20, 20}, {10, 10, 10});
  DesignedPart::Modify(m_boss, cap);
  DesignedPart::Modify(m_rib, cap);
  EXPECT_NEAR(UpdatedVolume(), 109000, 1e-6);
  EXPECT_EQ(Replace(cap, Modified, m_boss, m_pin), S_OK);
  EXPECT_EQ(TakeError(), "");
  OwnedList<ZORListValZORBaseUnknown_var> modified;
  ZORIFmLocalModifier_var(cap)->GetModifiedFeatures(modified.Receive());
  ASSERT_EQ(modified.Size(), 2);
  // The list counts from 1. The pin takes over the boss's position and the rib keeps its own.
  EXPECT_TRUE(modified[1] == m_pin && modified[2] == m_rib);
  EXPECT_NEAR(UpdatedVolume(), 111000, 1e-6);  // the cap lies in the boss

  ZOREReplacePrism::s_forgets = true;
  EXPECT_EQ(Replace(cap, Modified, m_pin, m_boss), E_FAIL);
  EXPECT_EQ(TakeError(), "0126");
}

// The lid modifies the boss. When the cap is to modify the boss, too, the cap goes onto the lid.
TEST_F(Replaced, AModifierGoesOntoThoseThatModifyItsNewBlockAlready) {
  const ZORISpecObject_var lid = m_designed->AddModifier("Lid", {20, 20, 25}, {10, 10, 10}),
                           cap = m_designed->AddModifier("Cap", {20, 20, 10}, {10, 10, 10}),
                           top = m_designed->AddModifier("Top", {20, 20, 5}, {10, 10, 10});
  DesignedPart::Modify(m_boss, lid);
  DesignedPart::Modify(m_pin, cap);
  EXPECT_EQ(Replace(cap, Modified, m_pin, m_boss), S_OK);
  // The boss is named as the old block although the cap stands on the lid by now; the request is
  // still understood, and the cap returns to the pin.
  EXPECT_EQ(Replace(cap, Modified, m_boss, m_pin), S_OK);
  EXPECT_EQ(In(cap, Modified), m_pin);
  EXPECT_EQ(Replace(cap, Modified, m_pin, m_boss), S_OK);
  EXPECT_EQ(In(cap, Modified), lid);
  EXPECT_NEAR(UpdatedVolume(), 111000, 1e-6);

  for (const ZORISpecObject_var& each : {cap, m_rib}) DesignedPart::Modify(each, top);
  EXPECT_EQ(Replace(lid, Modified, m_boss, cap), E_FAIL);  // the cap stands on the lid
  EXPECT_EQ(TakeError(), "0081");
  // The refused step leaves the lid on the boss.
  EXPECT_EQ(In(lid, Modified), m_boss);
  EXPECT_NEAR(UpdatedVolume(), 103000, 1e-6);

  EXPECT_EQ(Replace(cap, Modified, lid, m_rib), S_OK);  // the cap goes between rib and top
  // The top modifies the rib already, but it modifies the cap as well. Going onto it, as the cap
  // went onto the lid before, would close a loop, so the rib itself becomes the input.
  EXPECT_EQ(In(cap, Modified), m_rib);
  EXPECT_NEAR(UpdatedVolume(), 111000, 1e-6);
  DesignedPart::SetActive(top, false);
  EXPECT_NEAR(UpdatedVolume(), 111000, 1e-6);
}

TEST_F(Replaced, InputsOfAnInstanceNeedNothingOfItAndLieInItsBody) {
  const ZORISpecObject_var lid = m_designed->AddBody();
  const ZORISpecObject_var cover =
      m_designed->AddBlock("Cover", {10, 10, 2}, {0, 0, 40}, operand::Added, lid);
  DesignedPart::SetNeeded(m_rib, m_boss);
  // The pin now needs the rib, which needs the boss. With the pin in the boss's place, rib and pin
  // would need each other.
  DesignedPart::SetNeeded(m_pin, m_rib);
  EXPECT_EQ(CanReplace(m_rib, m_boss, m_pin), "yes");  // the designer learns of the loop with the next update
  EXPECT_EQ(CanReplace(m_rib, m_boss, cover), "yes");

  // From here on, the part looks as if a template was being instantiated beside the plate.
  ZORIContainer_var container;
  m_part->GetFeatContainer(container.Receive());
  ZORFeatureContainer& features = *ZORFeatureContainer::Behind(container);
  // The scope needs a name: it lasts to the end of the test, while an unnamed temporary would be
  // gone before the checks below.
  const ContainerCCPState::Scope instantiation(features, ZORIIdentifyContext::MMCCPContext_Tessaplex);
  ContainerCCPState& state = *ContainerCCPState::Of(features);
  state.SetTessaplexDestination(m_plate, 1);
  state.SetPositionForInsertion(m_plate, 1);
  EXPECT_EQ(CanReplace(m_rib, m_boss, m_plate), "yes");
  EXPECT_EQ(CanReplace(m_rib, m_boss, m_boss), "yes");
  EXPECT_EQ(CanReplace(m_rib, m_boss, m_pin),
            "\"Pin\" can't be an input of \"Rib\", because it needs that element itself.");
  EXPECT_EQ(CanReplace(m_rib, m_boss, cover),
            "\"Cover\" can't replace an input of \"Rib\", because it lies in another functional body.");
}

}  // namespace
