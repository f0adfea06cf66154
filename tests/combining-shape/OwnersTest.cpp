// A specification and its elementary specifications each have contributions of their own, even when they feed
// the same operand.
#include <gtest/gtest.h>

#include "DesignedPart.h"
#include "TrevalonBRepServices.h"
#include "TrevalonBasicServices.h"
#include "TrevalonCFEServices.h"
#include "TrevalonContributionServices.h"
#include "TrevalonFunctionalSpecificationServices.h"
#include "TrevalonServices.h"
#include "ZOREFmInitFuncDressupSpecAdpt.h"
#include "ZORError.h"
#include "ZORExtension.h"
#include "ZORFmManageContribution.h"
#include "ZORFmSearch.h"
#include "ZORIBRepAccess.h"
#include "ZORICFS.h"
#include "ZORIElementaryFunctionalSpecification.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORISpecAttrKey.h"
#include "ZORLastError.h"
#include "ZORMbiErrorServices.h"
#include "ZORMfFeaturization.h"

namespace {

// A dress-up that can't adapt after a user-defined feature was made.
class DressupInit : public ZORExtension<DressupInit, ZOREFmInitFuncDressupSpecAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIFmInit::MetaObject, {"TestDressup"}};

  // The failure is what ThatCantAdaptAreAnError waits for. The merge test uses TestDressup too,
  // but doesn't go through the creation of a user-defined feature.
  HRESULT ManageAfterUDFCreation(const FMUdfFuncSpecType&) override { return E_FAIL; }
};
// Nothing else in the tests names DressupInit. It takes effect through this registration, for
// features of type TestDressup.
ZOR_REGISTER_BOA(ZORIFmInit, DressupInit)

using Services = TrevalonContributionServices;

class Owners : public testing::Test {
 protected:
  // Operands fed by the block itself, and by its elementary specification.
  std::pair<std::string, std::string> GetFed() const {
    // The lists run in parallel: the owner at an index made the contribution at the same index.
    // They count from 1.
    ZORListValZORISpecObject_var contributions, owners, frtcs;
    EXPECT_EQ(Services::GetAllContributions(m_block, contributions, ZORFmSearch_Std, &owners, &frtcs), S_OK);
    // The names are appended, not assigned. If an owner had two contributions, their names would
    // run together and the comparison would fail. Whatever the block doesn't own is counted for
    // its elementary specification.
    std::pair<std::string, std::string> fed;
    for (int i = 1; i <= contributions.Size(); ++i) {
      ZORUnicodeString operand;
      TrevalonServices::GetOperandName(contributions[i], operand);
      (owners[i] == m_block ? fed.first : fed.second) += operand.GetText();
    }
    return fed;
  }
  // The new elementary specification feeds Added at first, and a test that needs another operand
  // changes the bucket afterwards.
  static ZORIElementaryFunctionalSpecification_var MakeElementary(const ZORISpecObject_var& owner) {
    ZORIElementaryFunctionalSpecification_var efs;
    EXPECT_EQ(ZORIFunctionalSpecification_var(owner)->CreateElementaryFuncSpec(
                  operand::Added, "ContributionTests.feat", "TestElementary", &efs.Receive()),
              S_OK);
    return efs;
  }

  // The order of these members matters, since each is made from the one before: the block needs
  // the part, and the elementary specification needs the block.
  DesignedPart m_part;
  const ZORISpecObject_var m_block = m_part.AddBlock("Block", {10, 10, 10}, {0, 0, 0});
  const ZORIElementaryFunctionalSpecification_var m_elementary = MakeElementary(m_block);
};

TEST_F(Owners, HaveAContributionEach) {
  // The same two owners pass through these states in turn. Some steps change one owner and others
  // change both, and the last returns to the first state, so contributions left over from an
  // earlier step would show.
  const struct {
    const char *own, *elementary;
  } choices[] = {{operand::Added, operand::Added},
                 {operand::Removed, operand::Added},
                 {operand::Added, operand::Removed},
                 {operand::Removed, operand::Removed},
                 {operand::Added, operand::Added}};
  for (const auto& [own, elementary] : choices) {
    m_elementary->SetBucketName(elementary);
    DesignedPart::SetOperand(m_block, own);
    EXPECT_EQ(GetFed(), (std::pair<std::string, std::string>(own, elementary)));
  }
}

TEST_F(Owners, LoseNoneButTheirOwn) {
  DesignedPart::SetOperand(m_block, operand::Added);
  ZORISpecObject_var result;
  ASSERT_EQ(m_elementary->GetFRTC(&result.Receive()), S_OK);
  // Both owners feed Added here, so the operand alone doesn't say which contribution is meant. The
  // result of the elementary specification does, and that of the block must stay.
  EXPECT_EQ(Services::RemoveContribution(result, operand::Added, TRUE), S_OK);
  EXPECT_EQ(GetFed(), (std::pair<std::string, std::string>(operand::Added, "")));
}

TEST_F(Owners, GiveTheirSelectionsTheInputContext) {
  // The block needs its geometry before a face can be picked on it. An empty text means that the
  // update reported no error.
  ASSERT_EQ(m_part.Update(), "");
  const ZORISpecObject_var face =
      DesignedPart::Keep(m_part.Pick(2, {5, 5, 0}), MfFunctionalFeaturization, m_block);
  ASSERT_EQ(TrevalonBasicServices::AppendChild(m_elementary, face), S_OK);
  ZORBoolean linked = FALSE;
  ZORListValZORISpecObject_var elementary;
  // The father is checked on every call, because the service has to name it even when it answers
  // E_FAIL.
  const auto ask = [&] {
    ZORBaseUnknown_var support, father;
    ZORFmFunctionalType type;
    const HRESULT code = TrevalonBRepServices::IsABRepLinkedOnEFSInputContext(
        face, linked, &support.Receive(), &father.Receive(), type, elementary);
    EXPECT_EQ(father, m_elementary);
    return code;
  };
  EXPECT_EQ(ask(), E_FAIL);  // nothing uses the input context yet
  ZORISpecAttrKey_var key;
  m_elementary->GetInputContextAttrKey(&key.Receive());
  // Ties the face to the attribute that holds the input context. This is the one change between
  // the two questions, so it accounts for the different answers.
  ASSERT_EQ(TrevalonBRepServices::SetBRepSupport(face, m_elementary, key), S_OK);
  EXPECT_EQ(ask(), S_OK);
  EXPECT_TRUE(linked);
  EXPECT_EQ(elementary[1], m_elementary);
}

TEST_F(Owners, LoseWhatFeedsAnotherBodyAfterAMerge) {
  const ZORISpecObject_var dressup =
      m_part.AddSpecification("TestDressup", "ContributionTests.feat", "Dressup", operand::Added);
  // Both start out feeding the body of the part. Only foreign is moved to the other shape below.
  const auto own = MakeElementary(dressup), foreign = MakeElementary(dressup);
  ZORICFS_var otherShape;
  ZORIFunctionalBody_var(m_part.AddBody())->GetCFS(&otherShape.Receive());
  // The contribution to the first body has to go before the new one is made, or foreign would feed
  // both bodies.
  EXPECT_EQ(Services::RemoveContribution(foreign, operand::Added, TRUE), S_OK);
  EXPECT_EQ(Services::ManageAllContributions(foreign, otherShape, nullptr, ZORFmManageContribution_All),
            S_OK);

  const ZORIFmInit_var init(dressup);
  // A copy must leave foreign alone. This has to be checked before the merge, which deletes it.
  EXPECT_EQ(init->InitAfterCopyPaste(ZORIFmInit::FMCopyPaste_Standard), S_OK);
  EXPECT_FALSE(foreign->IsNull());
  EXPECT_EQ(init->InitAfterMerge(ZORIFmInit::FMMerge_Prepare), S_OK);
  EXPECT_TRUE(foreign->IsNull());
  EXPECT_FALSE(own->IsNull());
}

TEST_F(Owners, ThatCantAdaptAreAnError) {
  const auto add = [&] {
    return m_part.AddSpecification("TestDressup", "ContributionTests.feat", "Dressup", operand::Added);
  };
  const ZORISpecObject_var dressup = add(), other = add();
  const HRESULT code = TrevalonFunctionalSpecificationServices::InitAllFuncSpecAfterUDFCreation(
      dressup, ZORIFmInit::FMUdfFuncSpecType_Template, 0, nullptr, nullptr);
  // The E_FAIL of DressupInit has to reach the caller as a failure, together with an error that
  // can be shown.
  EXPECT_TRUE(Failed(code));
  const auto error = ZORLastError::Of(code);
  ASSERT_TRUE(error);
  EXPECT_STREQ(error->GetMsgId(), "ZORFmERR_0042");
  // Clears the error, which would otherwise still be there for whatever asks for the last error
  // next.
  ZORMbiErrorServices::CleanLastError(__FILE__, __LINE__);
}

TEST_F(Owners, AreToldWhichOperandHasNoElement) {
  ZORICFS_var cfs;
  ZORIFunctionalBody_var(m_part.GetBody())->GetCFS(&cfs.Receive());
  DesignedPart::SetOperand(m_block, operand::Added);
  ZORISpecObject_var added;
  ASSERT_EQ(TrevalonCFEServices::GetCFEByName(cfs, operand::Added, &added.Receive()), S_OK);
  ZORListValZORBaseUnknown_var elements;
  // The list offers an element for Added alone. The elementary specification asks for Removed
  // below and finds nothing there to contribute to.
  elements.Append(added);

  m_elementary->SetBucketName(operand::Removed);
  ZORError* error = nullptr;
  EXPECT_TRUE(Failed(Services::ManageAllContributions(m_elementary, cfs, nullptr, ZORFmManageContribution_All,
                                                      &elements, nullptr, nullptr, FALSE, &error)));
  ASSERT_TRUE(error);
  EXPECT_STREQ(error->GetMsgId(), "ZORFmERR_0129");
  // The error was handed over through a plain pointer, so the test gets rid of it itself once the
  // id has been read.
  error->Flush();
}

}  // namespace
