// Specifications whose results follow what they hold inside.

#include "Contributions.h"
#include "TrevalonCFEServices.h"
#include "TrevalonSynchronizableFuncSpecServices.h"
#include "ZORError.h"
#include "ZORFmIsSyncFuncSpecData.h"
#include "ZORSoftwareConfiguration.h"

namespace {

using Following = TrevalonSynchronizableFuncSpecServices;

// The follower gets an element of its own, to which the block contributes. So its result is the shape of the
// block. While the block can't be made, the result keeps its last shape.
TEST_F(Contributions, InsideASpecificationMakeWhatItHandsOver) {
  // The combining shape gets its elements with its first contribution.
  ASSERT_EQ(Manage(AddBlock({100, 60, 10}, {0, 0, 0}, {operand::Added})), S_OK);
  const ZORISpecObject_var follower = Make("TestFollower", "ContributionTests.feat");
  ASSERT_EQ(TrevalonBasicServices::AppendChild(m_rootSet, follower), S_OK);
  ASSERT_EQ(TrevalonCFEServices::SetWithInternalCFE(follower, TRUE), S_OK);
  const ZORISpecObject_var block = AddBlock({20, 20, 20}, {0, 0, 0}, {operand::Added});

  const ZORHandle<ZORSoftwareConfiguration> configuration =
      ZORHandle<ZORSoftwareConfiguration>::Adopt(new ZORSoftwareConfiguration);
  ZORFmIsSyncFuncSpecData data;
  const auto create = [&] {
    return Following::CreateOrRetrieveInternalCFEsAndFRTCsAndManageResult(follower, configuration, data);
  };
  EXPECT_EQ(create(), E_FAIL);  // the data ask for no elements inside
  data.withInternalCFE = TRUE;
  data.createdFRTCs.emplace().Append(ZORBaseUnknown_WR(ResultOf(block)));
  data.createdFRTCNames.emplace().Append(operand::Added);
  ASSERT_EQ(create(), S_OK);

  ZORISpecAttrKey_var key;
  ZORISpecObject_var frtc;
  ASSERT_EQ(Following::RetrieveFRTCAttribute(follower, operand::Added, &key.Receive(), &frtc.Receive()),
            S_OK);
  EXPECT_NEAR(::VolumeOf(frtc), 0, 1e-6);  // the element inside is still empty
  ZORISpecObject_var cfe;
  ASSERT_EQ(TrevalonCFEServices::GetCFEByName(follower, operand::Added, &cfe.Receive()), S_OK);
  ASSERT_EQ(Services::AddContribution(cfe, block, operand::Added, ZORFmManageContribution_All,
                                      ZORFmContributionType_None, nullptr, nullptr),
            S_OK);

  data.manageContributionMode = ZORFmManageContribution_WithUpdate;
  const ZORISpecAttrAccess_var access(block);
  ZORError* error = nullptr;
  const auto follow = [&](double height) {
    access->SetDouble(KeyNamed(access, prism::Height), height);
    return Following::SynchronizeInternalCFEsAndFRTCsAndManageResult(follower, configuration, data, &error);
  };
  EXPECT_EQ(follow(30), S_OK);
  EXPECT_NEAR(::VolumeOf(frtc), 12000, 1e-6);

  // The follower contributes its result to the body.
  ASSERT_EQ(Manage(follower), S_OK);
  ASSERT_TRUE(ContributionOf(follower, operand::Added));
  EXPECT_EQ(follow(40), S_OK);
  EXPECT_EQ(TrevalonBasicServices::UpdateWithoutError(m_cfs, nullptr, TRUE), S_OK);
  EXPECT_NEAR(::VolumeOf(In(m_cfs, KeyNamed(ZORISpecAttrAccess_var(m_cfs), "_ResultOUT"))), 72000, 1e-6);

  EXPECT_EQ(follow(0), E_FAIL);
  ASSERT_TRUE(error);
  EXPECT_NEAR(::VolumeOf(frtc), 16000, 1e-6);
  EXPECT_EQ(follow(10), S_OK);  // a success clears the error
  EXPECT_FALSE(error);
  EXPECT_NEAR(::VolumeOf(frtc), 4000, 1e-6);
}

TEST_F(Contributions, AResultRemembersTheStateOfItsSource) {
  const ZORISpecObject_var block = AddBlock({20, 20, 20}, {0, 0, 0}, {operand::Added});
  const ZORISpecObject_var source = ResultOf(block);
  const ZORISpecObject_var frtc = Make("UdfFunctionalSolidToConnect", "TrevalonRepTemplate.feat");
  const auto isSame = [&] {
    ZORBoolean same = TRUE;
    EXPECT_EQ(
        Following::IsSynchronizedFRTCResultInfos(block, frtc, source, nullptr, operand::Added, "I", same),
        S_OK);
    return same != FALSE;
  };
  EXPECT_FALSE(isSame());
  ASSERT_EQ(Following::SetFRTCResultInfos(block, frtc, source, "I"), S_OK);
  EXPECT_TRUE(isSame());
  block->Update(nullptr);
  EXPECT_FALSE(isSame());
  ASSERT_EQ(Following::SetFRTCResultInfos(block, frtc, source, "I"), S_OK);
  EXPECT_TRUE(isSame());
  EXPECT_EQ(Following::RazFRTCResultInfos(block, frtc), S_OK);
  EXPECT_FALSE(isSame());
}

}  // namespace
