/*
 * Tests the attribute services that deal with keys, presence and quality: creating and finding
 * attributes, telling an absent one from an empty one, changing the quality and choosing
 * attributes for link analysis. Quality ties the tests together, since it decides whether a change
 * marks the feature as not up to date and whether a link counts as input. The larger tests run a
 * table of cases on one feature and set its state again before each call where the call changes
 * it.
 */
#include "FeatureTest.h"
#include "NeutralQuality.h"
#include "ZORError.h"
#include "ZORMbiAttributeStatus.h"
#include "ZORTrace.h"

namespace {

using Services = TrevalonAttributesServices;

class Attributes : public FeatureTest {
 protected:
  ZORISpecObject_var m_feature = Make();
  ZORISpecAttrAccess_var m_access{m_feature};
};

TEST_F(Attributes, AnAttributeOfTheSameNameIsTakenAsItIs) {
  const ZORISpecAttrKey_var length = Add(m_feature, "Length", tk_double, sp_IN);
  ZORISpecAttrKey_var again;
  // Asks for a list of strings as output, though "Length" is a single number and an input. The
  // existing attribute is returned with its type and quality untouched, so S_OK doesn't promise
  // the requested type.
  EXPECT_EQ(Services::AddAttribute(m_feature, "Length", tk_list, tk_string, sp_OUT, &again.Receive()), S_OK);
  EXPECT_EQ(again, length);
  EXPECT_EQ(again->GetType(), tk_double);
  EXPECT_EQ(m_access->GetQuality(length), sp_IN);

  EXPECT_EQ(Services::GetAttrKey(m_feature, "Width", &again.Receive(), FALSE), S_FALSE);
  // The last argument tells whether a missing attribute may be created. With FALSE its absence is
  // a failure here, whereas GetAttrKey above answers S_FALSE.
  EXPECT_EQ(Services::CreateOrRetrieveAttribute(m_feature, nullptr, "Width", tk_double, sp_IN,
                                                &again.Receive(), FALSE),
            E_FAIL);
  EXPECT_EQ(Services::CreateOrRetrieveAttribute(m_feature, nullptr, "Width", tk_double, sp_IN,
                                                &again.Receive(), TRUE),
            S_OK);
  EXPECT_EQ(Services::RemoveAttribute(m_feature, again), S_OK);
  EXPECT_FALSE(m_access->HasAttribute(again));
}

TEST_F(Attributes, AKeyServesEveryFeatureThatHasTheName) {
  const ZORISpecAttrKey_var length = Add(m_feature, "Length", tk_double);
  const ZORISpecObject_var other = Make();
  ZORISpecAttrKey_var found;
  // `other` has no attribute of that name yet, so there is no equivalent key.
  EXPECT_EQ(Services::RetrieveEquivalentAttrKey(m_feature, length, other, &found.Receive()), S_FALSE);
  Add(other, "Length", tk_double);
  EXPECT_EQ(Services::RetrieveEquivalentAttrKey(m_feature, length, other, &found.Receive()), S_OK);
  EXPECT_EQ(found, length);
  // The key was made for `m_feature` but also works in the access of `other`: keys are matched by
  // name, not by the feature they came from.
  EXPECT_EQ(ZORISpecAttrAccess_var(other)->SetDouble(length, 3), S_OK);
}

TEST_F(Attributes, AbsentWithoutValueAndWithValueAreThreeStates) {
  ZORBoolean valued = TRUE;
  ZORISpecAttrKey_var found;
  // The return code tells whether the attribute exists, and `valued` whether it holds something.
  // Absent gives S_FALSE; present but empty gives S_OK with `valued` cleared and no key.
  EXPECT_EQ(Services::TestAttributeValue(m_feature, nullptr, "Length", valued, &found.Receive()), S_FALSE);
  EXPECT_FALSE(valued);
  const ZORISpecAttrKey_var length = Add(m_feature, "Length", tk_double);
  EXPECT_EQ(Services::TestAttributeValue(m_feature, nullptr, "Length", valued, &found.Receive()), S_OK);
  EXPECT_FALSE(valued || found);
  // Zero is a value like others, so the attribute counts as valued from here on.
  m_access->SetDouble(length, 0);
  EXPECT_EQ(Services::TestAttributeValue(m_feature, length, "", valued, &found.Receive()), S_OK);
  EXPECT_TRUE(valued && found == length);
}

// The attribute "Stream" is linked to another one, which holds nothing yet.
TEST_F(Attributes, AStreamThatCannotBeReadIsNoValue) {
  const ZORISpecAttrKey_var stream = AddList(m_feature, "Stream", tk_octet);
  const ZORISpecObject_var source = Make();
  const ZORISpecAttrKey_var sourceStream = AddList(source, "Stream", tk_octet);
  // "Stream" now reads what `source` holds. As long as that is nothing, the link alone must not
  // count as a value.
  m_access->SetValuatingAttribute(stream, source, sourceStream);
  ZORBoolean valued = TRUE;
  EXPECT_EQ(Services::TestAttributeValue(m_feature, stream, "", valued, nullptr), S_OK);
  EXPECT_FALSE(valued);
  // Only the source is filled; the same question about the linked attribute then has another
  // answer.
  ZORISpecAttrAccess_var(source)->SetOctetSequence(sourceStream, _SEQUENCE_octet({1}));
  EXPECT_EQ(Services::TestAttributeValue(m_feature, stream, "", valued, nullptr), S_OK);
  EXPECT_TRUE(valued);
}

TEST_F(Attributes, AChangeOfQualityMarksOnlyWhatTheModeAsks) {
  constexpr unsigned int plain = ZORFmSwapQualityAttributeMode_Default;
  constexpr unsigned int feature = ZORFmSwapQualityAttributeMode_ForceFeatureNotUpToDate;
  constexpr unsigned int evenNeutral =
      ZORFmSwapQualityAttributeMode_ForcePropagateNotUpToDateStatusEvenIfNoChange_sp_NEUTRAL;
  constexpr unsigned int evenIn =
      ZORFmSwapQualityAttributeMode_ForcePropagateNotUpToDateStatusEvenIfNoChange_sp_IN;
  // A real change marks the feature only in mode `feature`, and only from input to neutral, not
  // back. Without a change the answer is S_FALSE, unless the mode asks to mark even then:
  // `evenNeutral` works on a neutral attribute and `evenIn` on an input, while a flag that doesn't
  // fit the quality, or an output, gives E_FAIL and marks nothing.
  const struct {
    ZORAttrInOut from;
    ZORAttrInOut to;
    unsigned int mode;
    HRESULT result;
    bool upToDate;
  } cases[] = {
      {sp_IN, sp_NEUTRAL, plain, S_OK, true},
      {sp_IN, sp_NEUTRAL, feature, S_OK, false},
      {sp_NEUTRAL, sp_IN, feature, S_OK, true},
      {sp_NEUTRAL, sp_NEUTRAL, feature, S_FALSE, true},
      {sp_NEUTRAL, sp_NEUTRAL, feature | evenNeutral, S_OK, false},
      {sp_NEUTRAL, sp_NEUTRAL, feature | evenIn, E_FAIL, true},
      {sp_IN, sp_IN, feature | evenIn, S_OK, false},
      {sp_OUT, sp_OUT, feature | evenIn | evenNeutral, E_FAIL, true},
  };
  const ZORISpecAttrKey_var key = Add(m_feature, "Length", tk_double);
  for (const auto& c : cases) {
    SCOPED_TRACE(testing::Message() << c.from << " to " << c.to << ", mode " << c.mode);
    m_access->SetQuality(key, c.from);
    // Has to follow SetQuality, so that a mark found at the end comes from the service and not
    // from the preparation.
    m_feature->SetUpToDate(TRUE);
    EXPECT_EQ(Services::SwapQualityAttribute(m_feature, key, c.to, c.mode), c.result);
    // Holds for the failing cases too, because they ask for the quality that the attribute already
    // has.
    EXPECT_EQ(m_access->GetQuality(key), c.to);
    EXPECT_EQ(m_feature->IsUpToDate(nullptr) != FALSE, c.upToDate);
  }
}

TEST_F(Attributes, ANeutralAttributeHasItsQualityBackWhateverHappens) {
  const ZORISpecAttrKey_var key = Add(m_feature, "Length", tk_double, sp_IN);
  m_feature->SetUpToDate(TRUE);
  try {
    // Makes the attribute neutral for the length of this scope, so that writing the value doesn't
    // mark the feature.
    const NeutralQuality silent(m_access, key);
    m_access->SetDouble(key, 5);
    // Leaves the scope by an exception, to show that the destructor restores the quality on that
    // way out as well.
    throw 0;
  } catch (int) {
  }
  EXPECT_EQ(m_access->GetQuality(key), sp_IN);
  EXPECT_TRUE(m_feature->IsUpToDate(nullptr));
  // The counterpart: with the quality back at input, a new value marks the feature again.
  m_access->SetDouble(key, 6);
  EXPECT_FALSE(m_feature->IsUpToDate(nullptr));
}

TEST_F(Attributes, LinkAnalysisCountsSomeNeutralLinksAsInputs) {
  const ZORISpecObject_var subResult = Make("FunctionalSubResultSolid", "TrevalonFeatures.feat");
  const ZORISpecAttrAccess_var access(subResult);
  ZORISpecAttrKey_var bucket;
  ASSERT_EQ(Services::GetAttrKey(subResult, "_Bucket", &bucket.Receive(), FALSE), S_OK);
  access->SetQuality(bucket, sp_NEUTRAL);
  // The attribute is neutral, yet link analysis has to treat this link as an input.
  EXPECT_EQ(Services::GetCorrectedAttributeQuality(access, bucket), sp_IN);
  ZORBoolean isNeutral = FALSE;
  // This service reports the quality as it is set, without the correction.
  EXPECT_EQ(Services::IsValidQualityAttribute(subResult, bucket, sp_NEUTRAL, isNeutral), S_OK);
  EXPECT_TRUE(isNeutral);

  // An attribute of the same name on a plain feature stays neutral, so the name alone doesn't
  // bring the correction about.
  EXPECT_EQ(Services::GetCorrectedAttributeQuality(m_access, Add(m_feature, "_Bucket", tk_specobject)),
            sp_NEUTRAL);
}

TEST_F(Attributes, AMissingArgumentOfTheCorrectedQualityIsTracedAndNeutral) {
  ZORUnicodeString trace;
  // The receiver writes to the local `trace`, so the former one has to be put back before the test
  // ends.
  const auto former = ZORSetTraceReceiver([&](ZORTraceKind, const ZORUnicodeString& text) { trace = text; });
  EXPECT_EQ(Services::GetCorrectedAttributeQuality(nullptr, nullptr), sp_NEUTRAL);
  ZORSetTraceReceiver(former);
  // Position 0: the trace begins with this text. What follows the "@" is left open.
  EXPECT_EQ(trace.SearchSubString("FM_Assert(iAcc && iKey) => Error in TrevalonAttributesServices.cpp @"), 0);
}

TEST_F(Attributes, LinkAnalysisChoosesByValueQualityAndKind) {
  const ZORISpecObject_var pointed = Make();
  const ZORISpecAttrKey_var empty = Add(m_feature, "Empty", tk_specobject, sp_IN);
  const ZORISpecAttrKey_var single = Add(m_feature, "Single", tk_specobject, sp_IN);
  const ZORISpecAttrKey_var list = AddList(m_feature, "List", tk_component, sp_OUT);
  const ZORISpecAttrKey_var number = Add(m_feature, "Number", tk_double);
  m_access->SetSpecObject(single, pointed);
  m_access->SetSpecObject(list, pointed);
  m_access->SetDouble(number, 1);

  // Lets the table use plain numbers, among them 5, which is outside the known types.
  const auto type = [](int value) { return static_cast<ZORMbiPointedSpecType>(value); };
  // An attribute passes when it has a value, its quality fits the type and it meets the status
  // flags together. So `single` fails with the flags for tk_specobject and list combined, as it is
  // no list. For a list the kind of its entries counts: `list` passes as tk_component and not as
  // tk_specobject.
  const struct {
    const ZORISpecAttrKey_var& key;
    int type;  // 1: inputs, 2: results, 3: neutral attributes, 4: all; 5 is no type
    unsigned int status;
    bool valid;
  } cases[] = {
      {empty, 4, 0, false},
      {single, 1, 0, true},
      {single, 2, 0, false},
      {single, 5, 0, false},
      {number, 3, 0, true},
      {number, 4, ZORMbiAttributeStatus_Only_tk_specobject, false},
      {single, 4, ZORMbiAttributeStatus_Only_tk_specobject, true},
      {single, 4, ZORMbiAttributeStatus_Only_tk_component, false},
      {single, 4, ZORMbiAttributeStatus_Only_tk_specobject | ZORMbiAttributeStatus_Only_tk_list, false},
      {list, 4, ZORMbiAttributeStatus_Only_tk_list, true},
      {list, 2, ZORMbiAttributeStatus_Only_tk_component, true},
      {list, 4, ZORMbiAttributeStatus_Only_tk_specobject, false},
  };
  for (const auto& c : cases) {
    EXPECT_EQ(Services::ValidAttribute(m_access, c.key, type(c.type), c.status), c.valid)
        << c.key->GetName().GetText() << ", type " << c.type << ", status " << c.status;
  }
}

TEST_F(Attributes, MissingArgumentsAreRefused) {
  ZORISpecAttrKey_var key;
  ZORISpecAttribute* attribute = nullptr;
  // Starts as TRUE, so that the check below shows it cleared even by a refused call.
  ZORBoolean flag = TRUE;
  const auto plainObject = ZORBaseUnknown_var::Adopt(new ZORBaseUnknown);
  const ZORISpecAttrKey_var length = Add(m_feature, "Length", tk_double);
  // A missing feature or an empty name is E_INVALIDARG, while an object that is there but is no
  // feature gives E_FAIL.
  EXPECT_EQ(Services::AddAttribute(nullptr, "Length", tk_double, sp_IN, &key.Receive()), E_INVALIDARG);
  EXPECT_EQ(Services::AddAttribute(m_feature, "", tk_double, sp_IN, &key.Receive()), E_INVALIDARG);
  EXPECT_EQ(Services::AddAttribute(plainObject, "Length", tk_double, sp_IN, &key.Receive()), E_FAIL);
  // Not the same code throughout: GetAttribute and UpdateAttribute answer a null argument with
  // E_FAIL, so callers can't rely on E_INVALIDARG.
  EXPECT_EQ(Services::GetAttribute(nullptr, "Length", &attribute), E_FAIL);
  EXPECT_EQ(Services::SwapQualityAttribute(m_feature, nullptr, sp_IN, 1), E_INVALIDARG);
  EXPECT_EQ(Services::SwapQualityAttribute(plainObject, length, sp_IN, 1), E_FAIL);
  EXPECT_EQ(Services::IsValidQualityAttribute(nullptr, length, sp_IN, flag), E_INVALIDARG);
  EXPECT_FALSE(flag);
  EXPECT_FALSE(Services::IsUpToDateAttribute(nullptr, length));
  EXPECT_EQ(Services::UpdateAttribute(m_feature, nullptr), E_FAIL);
}

}  // namespace
