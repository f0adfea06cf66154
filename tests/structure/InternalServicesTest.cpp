// Services on functional elements that the library keeps to itself.
#include "KeyNamed.h"
#include "OwnedList.h"
#include "Tree.h"
#include "TrevalonInternalServices.h"

namespace {

// Calls the internal services on bare functional features and checks both the return code and what
// is left on the feature. The helpers make a feature from a type name and read back attribute
// qualities and the record of swapped attributes. Most services here keep their state on the
// feature, so the order of calls within a test matters: a touch, an owner or a swap is read by the
// calls after it. A failing call is checked for what it leaves behind too.
class InternalServices : public Tree {
 protected:
  ZORISpecObject_var MakeFunctional(const char* type) {
    return Make(type, nullptr, type, "TrevalonFeatures.feat");
  }
  static ZORAttrInOut QualityOf(const ZORISpecObject_var& feature, const char* name) {
    const ZORISpecAttrAccess_var access(feature);
    return access->GetQuality(KeyNamed(access, name));
  }
  // Counts the attributes on record as turned from input to neutral. Restoring works from this
  // record and empties it.
  static int RecordSize(const ZORISpecObject_var& specification) {
    OwnedList<ZORListValZORUnicodeString> record;
    TrevalonInternalServices::GetSwappedInToNeutralListAttributes(specification, record.Receive());
    return record.Size();
  }
  static ZORListValZORUnicodeString List(std::initializer_list<const char*> names) {
    ZORListValZORUnicodeString list;
    for (const char* name : names) list.Append(name);
    return list;
  }
};

TEST_F(InternalServices, KnowElementsByTypeAndKeyword) {
  struct Case {
    const char* type;
    const char* keyword;
    ZORBoolean is;
  };
  // A keyword can be wider than the type: "Contribution" fits a "ShapeContribution". A known
  // keyword that does not fit gives FALSE with S_OK, which differs from the failure for an unknown
  // one below.
  for (const Case& each : {
           Case{"ShapeContribution", "Contribution", TRUE},
           Case{"FunctionalSet", "FunctionalSet", TRUE},
           Case{"FunctionalSet", "CFS", FALSE},
           Case{"MainFunctionalSetSolid", "MainFunctionalSetSolid", TRUE},
           Case{"MainFunctionalSetSolid", "MainFunctionalSetSurfacic", FALSE},
       }) {
    const ZORISpecObject_var element = MakeFunctional(each.type);
    const ZORUnicodeString keyword(each.keyword);
    ZORBoolean is = FALSE;
    EXPECT_EQ(
        TrevalonInternalServices::IsAnElementType(element, ZORMbiElementType_FunctionalElement, is, &keyword),
        S_OK);
    EXPECT_EQ(is, each.is) << each.type << " as " << each.keyword;
  }
  const ZORISpecObject_var set = MakeFunctional("FunctionalSet");
  // Keywords are case-sensitive. This spelling is an error and not just an answer of FALSE.
  const ZORUnicodeString wrong("functionalset");
  ZORBoolean is = FALSE;
  EXPECT_EQ(TrevalonInternalServices::IsAnElementType(set, ZORMbiElementType_FunctionalElement, is, &wrong),
            E_FAIL);
  // The cast brings in a number that the service does not accept as a functional type, and it must
  // fail instead of answering.
  EXPECT_EQ(TrevalonInternalServices::IsAFunctional(set, static_cast<ZORFmFunctionalType>(22), is), E_FAIL);
}

TEST_F(InternalServices, GiveContributionsAResultOfTheirOwn) {
  const ZORISpecObject_var contribution = MakeFunctional("ShapeContribution");
  // The startup is the model for new results. It is looked up once and used for both
  // instantiations below.
  ZORISpecObject_var startup;
  ASSERT_EQ(TrevalonInternalServices::FindStartupSolidGeomResultOut(GetContainer(), &startup.Receive()),
            S_OK);
  ZORISpecObject_var result;
  EXPECT_EQ(TrevalonInternalServices::InstanciateSolidGeomResultOut(GetContainer(), startup, contribution,
                                                                    &result.Receive()),
            S_OK);
  EXPECT_EQ(FatherOf(result), contribution);
  // The result is tied to its contribution twice, as a child and through the attribute, and both
  // ties must agree.
  EXPECT_EQ(In(contribution, KeyNamed(ZORISpecAttrAccess_var(contribution), "_ResultOUT")), result);

  const ZORISpecObject_var other = Make("without result", nullptr);
  // Counted after the other feature is made, so that only a result left over from the failed call
  // would change the number.
  const int before = CountFeatures();
  EXPECT_EQ(TrevalonInternalServices::InstanciateSolidGeomResultOut(GetContainer(), startup, other,
                                                                    &result.Receive()),
            E_FAIL);
  // The variable still held the first result before this call, so a failure must clear it.
  EXPECT_FALSE(result);
  EXPECT_EQ(CountFeatures(), before);
}

TEST_F(InternalServices, TouchWhatUndoMustRecord) {
  const ZORISpecObject_var specification = MakeFunctional("FunctionalSpecification");
  ZORBoolean flag = TRUE;
  // Each touch flips the flag: the first one gives TRUE, the second one FALSE. What counts is the
  // change, not the value.
  for (const ZORBoolean expected : {TRUE, FALSE}) {
    EXPECT_EQ(TrevalonInternalServices::TouchForUndoRedoTransaction(specification, FALSE), S_OK);
    EXPECT_EQ(TrevalonInternalServices::ReadUndoRedoTransactionFlag(specification, flag), S_OK);
    EXPECT_EQ(flag, expected);
  }
  const ZORISpecObject_var contribution = MakeFunctional("ShapeContribution");
  // S_FALSE is a success code, so a test with Succeeded would not tell this answer from S_OK.
  EXPECT_EQ(TrevalonInternalServices::TouchForUndoRedoTransaction(contribution, TRUE), S_FALSE);
}

TEST_F(InternalServices, RememberWhoUpdatesAnElement) {
  const ZORISpecObject_var element = MakeFunctional("FunctionalSpecification");
  ZORISpecObject_var owner;
  // Without an owner the answer is S_FALSE, which is no error.
  EXPECT_EQ(TrevalonInternalServices::GetAutoUpdateOwner(element, &owner.Receive()), S_FALSE);
  EXPECT_EQ(TrevalonInternalServices::SetAutoUpdateOwner(element, m_part), S_OK);
  EXPECT_EQ(TrevalonInternalServices::GetAutoUpdateOwner(element, &owner.Receive()), S_OK);
  EXPECT_EQ(owner, m_part);
}

// Several calls make attributes neutral. Restoring turns only those back into inputs that were inputs before.
TEST_F(InternalServices, RestoreJustTheInputsThatWereSwapped) {
  const ZORISpecObject_var specification = MakeFunctional("FunctionalSpecification");
  for (const char* name : {"first", "second"}) FeatureTest::Add(specification, name, tk_double, sp_IN);
  FeatureTest::Add(specification, "neutral", tk_double, sp_NEUTRAL);
  const auto swap = [&](std::initializer_list<const char*> names) {
    return TrevalonInternalServices::SwapAttributesNeutralOrIn(specification, FM_SwapAttribute_mode_Neutral,
                                                               List(names));
  };
  // Nothing has been swapped yet, and restoring with no record is still a success.
  EXPECT_EQ(TrevalonInternalServices::RestoreAttributesIn(specification), S_OK);
  // Only "first" is swapped and recorded here. A name that is already neutral or does not exist is
  // passed over without an error.
  EXPECT_EQ(swap({"first", "neutral", "absent"}), S_OK);
  // The call fails, yet "second" has been swapped and recorded. A failure does not undo the names
  // handled before it, so they still need a restore.
  EXPECT_EQ(swap({"second", ""}), E_FAIL);
  EXPECT_EQ(QualityOf(specification, "first"), sp_NEUTRAL);
  EXPECT_EQ(QualityOf(specification, "second"), sp_NEUTRAL);
  // The record adds up over calls: "first" from one and "second" from the other.
  EXPECT_EQ(RecordSize(specification), 2);

  EXPECT_EQ(TrevalonInternalServices::RestoreAttributesIn(specification), S_OK);
  EXPECT_EQ(QualityOf(specification, "first"), sp_IN);
  EXPECT_EQ(QualityOf(specification, "second"), sp_IN);
  // This attribute was neutral from the start and never got into the record, so restoring must not
  // make it an input.
  EXPECT_EQ(QualityOf(specification, "neutral"), sp_NEUTRAL);
  EXPECT_EQ(RecordSize(specification), 0);
}

}  // namespace
