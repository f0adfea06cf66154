// Active specifications that take no part in the solid: ghosts, and those that a modifier replaces.
#include <gtest/gtest.h>

#include "Chain.h"
#include "KeyNamed.h"
#include "TrevalonFRTCServices.h"
#include "TrevalonFunctionalSpecificationServices.h"
#include "TrevalonInternalStatusServices.h"
#include "ZORExtension.h"
#include "ZORFmFRTCStatus.h"
#include "ZORFmFuncSpecStatusSearchMode.h"
#include "ZORIFmLocalModifier.h"
#include "ZORIFmLocalModifierMngt.h"
#include "ZORMbiErrorServices.h"
#include "ZORMbiInternalStatus.h"
#include "ZORMfErrUpdate.h"

// A test prism is modified by the features in its attribute "Modifiers". When a locked prism has any, the
// update fails.
class ZOREModifiedTestPrism : public ZORExtension<ZOREModifiedTestPrism, ZORIFmLocalModifierMngt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIFmLocalModifierMngt::MetaObject, {"TestPrismSpecification"}};

  // A prism counts as modified as soon as the attribute holds something. No state is kept here, so
  // a change to the attribute shows at the next call.
  HRESULT IsLocallyModified(ZORBoolean& modified) override {
    const ZORISpecAttrAccess_var access(this);
    modified = access->IsValued(KeyNamed(access, "Modifiers"));
    return S_OK;
  }
  HRESULT GetLocalModifiers(ZORListValZORBaseUnknown_var*& list) override {
    const ZORISpecAttrAccess_var access(this);
    return access->GetListSpecObject(KeyNamed(access, "Modifiers"), nullptr, list);
  }
  // The refusal is given through the answer and not through the return code, which stays S_OK. The
  // error argument is left as it came.
  HRESULT IsLocallyModifiable(ZORIFmLocalModifier*, ZORBoolean& modifiable, ZORError*&) override {
    const ZORISpecAttrAccess_var access(this);
    modifiable = !access->GetBoolean(KeyNamed(access, "IsLocked"));
    return S_OK;
  }
  // This and the next method are not supported by the test prism and say so with E_NOTIMPL.
  HRESULT StatusLocallyModifiedMayChange() override { return E_NOTIMPL; }
  HRESULT GetAllLocalModifiers(ZORListValZORBaseUnknown_var*&) override { return E_NOTIMPL; }
};
ZOR_REGISTER_BOA(ZORIFmLocalModifierMngt, ZOREModifiedTestPrism)

// A test prism can also be a modifier, but it names no features that it modifies.
class ZOREModifierTestPrism : public ZORExtension<ZOREModifierTestPrism, ZORIFmLocalModifier> {
 public:
  // The same type as above, so one prism can be modified and be a modifier at the same time. The
  // test with the closed chain needs that.
  static constexpr ZORClassInfo Info{4, ZORIFmLocalModifier::MetaObject, {"TestPrismSpecification"}};
  using Modified = ZORIFmLocalModifierMngt;

  // The link is kept on the modified side alone. Asking from the modifier's side finds nothing,
  // and S_FALSE says that this is no error.
  HRESULT GetModifiedFeatures(ZORListValZORBaseUnknown_var*&) override { return S_FALSE; }
  HRESULT GetAllModifiedFeatures(ZORListValZORBaseUnknown_var*&) const override { return E_NOTIMPL; }
  HRESULT IsALocallModifier(ZORBoolean& is, Modified*, ZORBoolean) const override {
    is = FALSE;
    return S_OK;
  }
  // The calls that would edit or walk a chain from the modifier's side are answered with
  // E_NOTIMPL, as the prism stores no such chain.
  HRESULT UnsetModifiedFeature(Modified*) override { return E_NOTIMPL; }
  HRESULT GetFinalLocalModifier(ZORIFmLocalModifier**) const override { return E_NOTIMPL; }
  HRESULT GetRootModifiedFeature(Modified**) const override { return E_NOTIMPL; }
  HRESULT GetPreviousLocalModifier(ZORIFmLocalModifier**) const override { return E_NOTIMPL; }
  HRESULT GetNextLocalModifier(ZORIFmLocalModifier**) const override { return E_NOTIMPL; }
  HRESULT AppendInLocalModifierChain(Modified*, Modified**) override { return E_NOTIMPL; }
  HRESULT InsertInLocalModifierChain(Modified*, ZORMbiPositionForInsertion, Modified**) override {
    return E_NOTIMPL;
  }
  HRESULT RemoveInLocalModifierChain(Modified**) override { return E_NOTIMPL; }
  HRESULT IsModifiedFeaturesAttribute(const ZORUnicodeString&, ZORBoolean&) const override {
    return E_NOTIMPL;
  }
  HRESULT GetModifiedFeaturesAttrKey(ZORISpecAttrKey**) const override { return E_NOTIMPL; }
  HRESULT GetModifiedFeaturesAttrKey(ZORISpecAttrAccess*, ZORISpecAttrKey**) const override {
    return E_NOTIMPL;
  }
};
ZOR_REGISTER_BOA(ZORIFmLocalModifier, ZOREModifierTestPrism)

namespace {

// Each test starts with a plate of 60000, a boss of 8000 and a smaller block of 2000, which touch
// without overlapping: 70000 in all.
class SpecificationStatus : public testing::Test {
 protected:
  // Builds the solid once before each test. If that fails, the fatal assertion keeps the test body
  // from running.
  void SetUp() override { ASSERT_EQ(m_chain.Update(), ""); }

  // Writes to the modified block alone; the modifier isn't told. Nothing is updated until the test
  // asks for it.
  void Modify(const Block& block, const Block& modifier) {
    const ZORISpecAttrAccess_var access(block.GetSpecification());
    access->SetSpecObject(KeyNamed(access, "Modifiers"), modifier.GetSpecification());
  }
  // Returns the bits as one number, so a comparison with a single status also proves that no other
  // bit is set.
  static unsigned int StatusOf(const Block& block,
                               unsigned int mode = ZORFmFuncSpecStatusSearchMode_Default) {
    unsigned int status = 0;
    EXPECT_EQ(
        TrevalonFunctionalSpecificationServices::GetFuncSpecStatus(block.GetSpecification(), status, mode),
        S_OK);
    return status;
  }

  // Must come before the blocks, as they are added to it in the order of their declaration.
  Chain m_chain;
  const Block m_plate = m_chain.Add({100, 60, 10});
  const Block m_boss = m_chain.Add({20, 20, 20}, {10, 10, 10});
  const Block m_other = m_chain.Add({10, 10, 20}, {60, 10, 10});
};

TEST_F(SpecificationStatus, AGhostLeavesNoTrace) {
  const ZORISpecObject_var& boss = m_boss.GetSpecification();
  // This bit is what makes the specification a ghost. The feature is then set out of date by hand,
  // so that the next update looks at it again.
  TrevalonInternalStatusServices::ForceInternalStatusBit(boss, ZORMbiInternalStatus_Appli_01, TRUE);
  boss->SetUpToDate(FALSE);
  EXPECT_EQ(StatusOf(m_boss), ZORFmFRTCStatus_IsGhost);
  ASSERT_EQ(m_chain.Update(), "");
  // The boss is missing from the solid: 70000 - 8000. Its specification is still active and the
  // update reports no error.
  EXPECT_NEAR(m_chain.GetVolume(), 62000, 1e-6);
}

TEST_F(SpecificationStatus, AModifiedSpecificationLeavesItsPlaceToTheModifier) {
  // The boss steps back for the other block, which goes on adding its own 2000. The volume is
  // 60000 + 2000, the same as for a ghost.
  Modify(m_boss, m_other);
  EXPECT_EQ(StatusOf(m_boss), ZORFmFRTCStatus_IsModified);
  ASSERT_EQ(m_chain.Update(), "");
  EXPECT_NEAR(m_chain.GetVolume(), 62000, 1e-6);
}

TEST_F(SpecificationStatus, AModifierThatIsNotAllowedIsToldOnTheContribution) {
  const ZORISpecAttrAccess_var access(m_boss.GetSpecification());
  // The lock alone does nothing. It takes effect when the boss also has a modifier, because
  // IsLocallyModifiable then answers no.
  access->SetBoolean(KeyNamed(access, "IsLocked"), TRUE);
  Modify(m_boss, m_other);
  EXPECT_NE(m_chain.Update(), "");
  // The error is looked for on the contribution, though the lock and the modifier are on its
  // specification. The solid keeps the 70000 from SetUp.
  EXPECT_TRUE(ZORMbiErrorServices::GetUpdateError(m_boss.GetContribution()));
  EXPECT_NEAR(m_chain.GetVolume(), 70000, 1e-6);
}

TEST_F(SpecificationStatus, ClosedChainsOfModifiersAreFollowedOnce) {
  // Plate, boss and other block modify each other in a ring. The search must stop when it comes
  // back to a feature that it has seen.
  Modify(m_plate, m_boss);
  Modify(m_boss, m_other);
  Modify(m_other, m_plate);
  ZORListValZORBaseUnknown_var modified, modifiers;
  unsigned int status = 0;
  constexpr unsigned int chain =
      ZORFmFuncSpecStatusSearchMode_AllChain | ZORFmFuncSpecStatusSearchMode_Default;
  EXPECT_EQ(TrevalonFunctionalSpecificationServices::GetFuncSpecStatus(m_plate.GetSpecification(), status,
                                                                       chain, &modified, &modifiers),
            S_OK);
  // From the plate the search meets the boss, the other block and then the plate itself, which
  // makes 3. The opposite direction stays empty, because the test modifiers name no features that
  // they modify.
  EXPECT_EQ(modified.Size(), 0);
  EXPECT_EQ(modifiers.Size(), 3);
}

TEST_F(SpecificationStatus, AContributionTellsItsResultAndWhoMakesIt) {
  using Services = TrevalonFRTCServices;
  ZORISpecObject_var result, owner;
  unsigned int status = 0;
  // An inactive contribution must still tell its result and its specification; the status is what
  // shows that it is inactive.
  m_boss.Activate(false);
  EXPECT_EQ(Services::GetFunctionalResultToConnect(m_boss.GetContribution(), &result.Receive(), status, TRUE,
                                                   &owner.Receive()),
            S_OK);
  EXPECT_EQ(result, m_boss.GetResult());
  EXPECT_EQ(owner, m_boss.GetSpecification());
  EXPECT_EQ(status, ZORFmFRTCStatus_IsDeactivated);

  ZORISpecAttrKey_var key;
  // Here the result is asked for by the name of the operand, which the description of the test
  // prism looks up as an attribute. A name that it doesn't have gives E_FAIL.
  EXPECT_EQ(Services::GetFunctionalResultToConnect(m_boss.GetSpecification(), "Shape", &result.Receive(),
                                                   &key.Receive()),
            S_OK);
  EXPECT_EQ(result, m_boss.GetResult());
  EXPECT_EQ(key->GetName(), "Shape");
  EXPECT_EQ(Services::GetFunctionalResultToConnect(m_boss.GetSpecification(), "Unknown", &result.Receive()),
            E_FAIL);
  // Without a feature there is nothing to search, and the code differs from the one for an unknown
  // name.
  EXPECT_EQ(Services::GetFunctionalResultToConnect(nullptr, &result.Receive(), status, TRUE), E_INVALIDARG);
}

TEST_F(SpecificationStatus, SeveralBitsAreClearedOnlyWhenAllAreSet) {
  using Services = TrevalonInternalStatusServices;
  const ZORISpecObject_var plain = m_chain.Make("MfInput", "MechMod.feat");
  constexpr unsigned int one = ZORMbiInternalStatus_Appli_07;
  constexpr unsigned int both = ZORMbiInternalStatus_Appli_07 | ZORMbiInternalStatus_Appli_09;
  ZORBoolean set = TRUE;
  // Starts at 1, so the 0 below must come from the call. S_FALSE tells that the feature has no
  // status yet.
  unsigned int status = 1;
  EXPECT_EQ(Services::GetInternalStatus(plain, status), S_FALSE);
  EXPECT_EQ(status, 0u);
  EXPECT_EQ(Services::ForceInternalStatusBit(plain, one, TRUE), S_OK) << "the first write adds the attribute";
  // Only one of the two bits is set, so the call changes nothing and says S_FALSE. The read that
  // follows shows that the bit is still there.
  EXPECT_EQ(Services::ForceInternalStatusBit(plain, both, FALSE), S_FALSE);
  EXPECT_EQ(Services::ReadInternalStatusBit(plain, one, set), S_OK);
  EXPECT_TRUE(set);
  EXPECT_EQ(Services::ForceInternalStatusBit(plain, both, TRUE), S_OK);
  EXPECT_EQ(Services::ForceInternalStatusBit(plain, both, FALSE), S_OK);
  // The status is 0 as at the start, but the code is now S_OK, because the attribute exists and
  // has no bits set.
  EXPECT_EQ(Services::GetInternalStatus(plain, status), S_OK);
  EXPECT_EQ(status, 0u);

  // This setting has three states: true, false and not set. Taking it away gives S_FALSE on
  // reading, while a stored FALSE is read with S_OK.
  EXPECT_EQ(Services::SetInternalStatusConditionalReportImpact(plain, FALSE), S_OK);
  EXPECT_EQ(Services::GetInternalStatusConditionalReportImpact(plain, set), S_OK);
  EXPECT_FALSE(set);
  EXPECT_EQ(Services::UnsetInternalStatusConditionalReportImpact(plain), S_OK);
  EXPECT_EQ(Services::GetInternalStatusConditionalReportImpact(plain, set), S_FALSE);
}

}  // namespace
