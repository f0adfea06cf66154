// What imports and the copies inside them remember of their sources.
#include <gtest/gtest.h>

#include <memory>

#include "NewImport.h"
#include "OwnedList.h"
#include "Says.h"
#include "TrevalonAttributesServices.h"
#include "TrevalonImportAttributesServices.h"
#include "TrevalonImportEFSServices.h"
#include "TrevalonImportMoveServices.h"
#include "TrevalonOmxAnyBasicServices.h"
#include "ZORFmInternalFuncElemType.h"
#include "ZORISpecAttrAccess.h"
#include "ZORISpecAttrKey.h"
#include "ZORMathPoint.h"
#include "ZORMathTransformation.h"
#include "ZOROmxAny.h"

namespace {

using Copies = TrevalonImportEFSServices;
using ImportAttributes = TrevalonImportAttributesServices;
using Strings = ZORListValZORUnicodeString;

// The first nine coefficients are the identity and the last three are the translation, so the
// origin goes to (x, 0, 0).
ZORMathTransformation Shift(double x) {
  const double coefficients[12] = {1, 0, 0, 0, 1, 0, 0, 0, 1, x, 0, 0};
  return ZORMathTransformation(coefficients);
}
// The nine leading coefficients are read column by column: x goes to y, and y goes to -x, a
// quarter turn about z. Written by rows, the same numbers would turn the other way, and the test
// below that expects y = 10 would get -10.
ZORMathTransformation Turn() {
  const double coefficients[12] = {0, 1, 0, -1, 0, 0, 0, 0, 1, 0, 0, 0};
  return ZORMathTransformation(coefficients);
}

class ImportMemory : public testing::Test {
 protected:
  // The feature comes straight from its startup and is put in no body. No name, activity or list
  // of operands is written in it, which is why the first reads in the tests answer S_FALSE.
  ZORISpecObject_var MakeImport() const {
    return MakeIn(m_part, "ImportFunctionalSpecification", "TrevalonFeatures.feat");
  }
  ZORISpecObject_var MakeCopy() const {
    return MakeIn(m_part, "ElementaryFunctionalSpecification", "TrevalonFeatures.feat");
  }
  // Any feature can remember a source: it gets the attributes for that when they are needed.
  ZORISpecObject_var MakePlain() const { return MakeIn(m_part, "MfInput", "MechMod.feat"); }

  // GoogleTest makes a new fixture for each test, so no test sees the features of another one.
  DesignedPart m_part;
};

TEST_F(ImportMemory, TellsWhichOperandsAreTaken) {
  for (const ZORISpecObject_var& import : {MakeImport(), MakePlain()}) {
    SCOPED_TRACE(testing::PrintToString(import));
    // Starting from TRUE shows that the call writes FALSE itself, even though it answers only
    // S_FALSE.
    ZORBoolean partial = TRUE;
    int count = -1;
    EXPECT_EQ(ImportAttributes::IsAPartialImport(import, partial, count), S_FALSE);
    EXPECT_FALSE(partial) << "all of them";
    Strings operands;
    // The list is stored before it grows, so the passes store 0, 1 and 2 names. An empty list that
    // was stored is not the same as no list: it answers S_OK and counts as partial with 0
    // operands. The last pass stores "Added" twice and expects 2, so equal names are counted
    // separately.
    for (int expected = 0; expected < 3; ++expected) {
      EXPECT_EQ(ImportAttributes::SetFRTCBucketNamesToImport(import, &operands), S_OK);
      EXPECT_EQ(ImportAttributes::IsAPartialImport(import, partial, count), S_OK);
      EXPECT_TRUE(partial);
      EXPECT_EQ(count, expected);
      operands.Append("Added");
    }
  }
}

TEST_F(ImportMemory, KeepsEachKindOfValue) {
  for (const ZORISpecObject_var& import : {MakeImport(), MakePlain()}) {
    SCOPED_TRACE(testing::PrintToString(import));
    // The text and the flag start with values other than the defaults. The checks therefore prove
    // that the getters write a default ("" and TRUE) along with S_FALSE, and don't just leave the
    // variable alone.
    ZORUnicodeString text = "left over";
    ZORBoolean flag = FALSE;
    ZORFmImportType type{};
    EXPECT_EQ(ImportAttributes::GetImportName(import, text), S_FALSE);
    EXPECT_EQ(text, "");
    EXPECT_EQ(ImportAttributes::GetSourceActivity(import, flag), S_FALSE);
    EXPECT_TRUE(flag);
    EXPECT_EQ(ImportAttributes::GetImportType(import, type), S_FALSE);
    EXPECT_EQ(type, ZORFmImportType_FunctionalBody);

    ImportAttributes::SetImportName(import, "Flange!Mating");
    ImportAttributes::SetSourceActivity(import, FALSE);
    ImportAttributes::SetImportType(import, ZORFmImportType_FunctionalSet);
    // A type that is refused must not replace the stored one: the read below still gives the
    // functional set.
    EXPECT_EQ(ImportAttributes::SetImportType(import, static_cast<ZORFmImportType>(4)), E_FAIL);
    EXPECT_EQ(ImportAttributes::GetImportName(import, text), S_OK);
    EXPECT_EQ(text, "Flange!Mating");
    EXPECT_EQ(ImportAttributes::GetSourceActivity(import, flag), S_OK);
    EXPECT_FALSE(flag);
    EXPECT_EQ(ImportAttributes::GetImportType(import, type), S_OK);
    EXPECT_EQ(type, ZORFmImportType_FunctionalSet);
  }
}

// A shift and a turn lead to another place when their order is changed.
TEST_F(ImportMemory, AddsMovesOneAfterTheOther) {
  const ZORISpecObject_var import = MakeImport();
  // Returns where the stored move takes the origin. The getter hands over a matrix that the caller
  // has to delete, hence the unique_ptr. With no matrix the call still has to succeed, and (-1,
  // -1, -1) stands for that case, a place that neither move here leads to.
  const auto placed = [&] {
    ZORMathTransformation* read = nullptr;
    EXPECT_TRUE(Succeeded(ImportAttributes::GetPositioningMatrix(import, &read)));
    const std::unique_ptr<ZORMathTransformation> owned(read);
    return owned ? *owned * ZORMathPoint{} : ZORMathPoint{-1, -1, -1};
  };
  const ZORMathTransformation shift = Shift(10), turn = Turn();
  // TRUE adds the move to the stored one. The shift takes the origin to (10, 0, 0) and the turn
  // takes that to (0, 10, 0). In the other order the turn would leave the origin in place and the
  // shift would end at (10, 0, 0), so y would be 0.
  ImportAttributes::SetPositioningMatrix(import, &shift, TRUE);
  ImportAttributes::SetPositioningMatrix(import, &turn, TRUE);
  EXPECT_NEAR(placed().y, 10, 1e-9) << "shifted, then turned";
  // A null matrix with FALSE removes the sum of both moves, not just the last one.
  ImportAttributes::SetPositioningMatrix(import, nullptr, FALSE);
  EXPECT_EQ(placed(), (ZORMathPoint{-1, -1, -1})) << "none any more";

  ZORMathTransformation* whole = nullptr;
  // A null move between the two others is skipped. The result follows the same order as above,
  // first argument first, and belongs to the caller.
  EXPECT_EQ(TrevalonImportMoveServices::CalculateFRTCTransfo(&shift, nullptr, &turn, &whole, TRUE), S_OK);
  const std::unique_ptr<ZORMathTransformation> owned(whole);
  EXPECT_NEAR((*whole * ZORMathPoint{}).y, 10, 1e-9);
}

TEST_F(ImportMemory, FindsTheSourceOfACopy) {
  const ZORISpecObject_var plate = m_part.AddBlock("Plate", {100, 60, 10}, {0, 0, 0});
  const ZORISpecObject_var set = m_part.AddSet();
  const ZORISpecObject_var boss = m_part.AddBlock("Boss", {20, 20, 20}, {10, 30, 10}, operand::Added, set);
  // The kinds are bits of a mask, so one call can look for both of them.
  constexpr unsigned int Specifications =
      ZORFmInternalFuncElemType_FuncSpec | ZORFmInternalFuncElemType_InternalFunctionalElement;
  ZORListValZORBaseUnknown_var* listed = nullptr;
  EXPECT_EQ(Copies::GetListOfSourceFuncElement(m_part.GetBody(), listed, Specifications), S_OK);
  ASSERT_TRUE(listed);
  EXPECT_EQ(listed->Size(), 2) << "at any depth";
  // The list belongs to the caller. The exchange also sets the pointer back to null, without which
  // the check for a missing list below would look at a deleted one.
  delete std::exchange(listed, nullptr);
  EXPECT_EQ(Copies::GetListOfSourceFuncElement(m_part.AddSet(), listed, Specifications), S_FALSE);
  EXPECT_FALSE(listed) << "an empty set gives no list";

  const ZORISpecObject_var copy = MakeCopy();
  ZOROmxAny identifier;
  TrevalonOmxAnyBasicServices::GetIdentifier(boss, identifier);
  ZORBaseUnknown_var source;
  // S_OK doesn't mean that a source was found: a copy without an identifier gives S_OK and a null
  // source, so callers have to test the pointer as well.
  EXPECT_EQ(Copies::GetSourceFuncElem(copy, m_part.GetBody(), Specifications, &source.Receive()), S_OK);
  EXPECT_FALSE(source) << "it isn't a copy yet";
  EXPECT_EQ(Copies::SetSourceEFSIdentifier(copy, identifier), S_OK);
  EXPECT_EQ(Copies::GetSourceFuncElem(copy, m_part.GetBody(), Specifications, &source.Receive()), S_OK);
  EXPECT_EQ(ZORISpecObject_var(source), boss);
}

TEST_F(ImportMemory, FollowsTheActivityOfTheSource) {
  const ZORISpecObject_var source = m_part.AddBlock("Plate", {100, 60, 10}, {0, 0, 0}), copy = MakeCopy();
  ZORBoolean synchronized = FALSE, active = FALSE, changed = TRUE;
  EXPECT_EQ(Copies::IsSynchronizedSourceEFSActivityStatus(copy, source, synchronized, active), S_FALSE);
  EXPECT_TRUE(synchronized) << "nothing is known yet";
  Copies::SetSourceEFSActivity(copy, TRUE);
  // The copy remembers an active source while the source is now switched off, and that difference
  // is what the next call reports.
  DesignedPart::SetActive(source, false);
  EXPECT_EQ(Copies::IsSynchronizedSourceEFSActivityStatus(copy, source, synchronized, active), S_OK);
  EXPECT_FALSE(synchronized);
  // The first call writes the new activity into the copy and reports a change. The second finds
  // both equal and reports none, while `active` gives the state of the source both times.
  for (const bool first : {true, false}) {
    EXPECT_EQ(Copies::SynchronizeSourceEFSActivityStatus(copy, source, active, changed), S_OK);
    EXPECT_FALSE(active);
    EXPECT_EQ(changed, first);
  }
}

TEST_F(ImportMemory, GivesNumbersInTheListOfTheCallerOrInANewOne) {
  const ZORISpecObject_var copy = MakeCopy();
  OwnedList<ZORRawCollint> tags;
  EXPECT_EQ(Copies::GetEFSListOfSourceTagCellsToOperate(copy, tags.Receive()), E_FAIL);
  EXPECT_FALSE(tags.Get()) << "none are known yet";
  ZORRawCollint written;
  written.Append(7);
  EXPECT_EQ(Copies::SetEFSListOfSourceTagCellsToOperate(copy, written), S_OK);
  // The reference is taken once, so that the second call gets the list made by the first. A null
  // pointer is given a new list {7}. An existing list is added to and not cleared, which makes it
  // {7, 7}.
  ZORRawCollint*& list = tags.Receive();
  for (int size : {1, 2}) {
    EXPECT_EQ(Copies::GetEFSListOfSourceTagCellsToOperate(copy, list), S_OK);
    EXPECT_EQ(tags.Size(), size);
  }
}

// In old documents a copy has the number of its source in place of an identifier.
TEST_F(ImportMemory, ReadsTheNumbersOfOldCopies) {
  const ZORISpecObject_var copy = MakePlain();
  ZORISpecAttrKey_var key;
  // A plain feature doesn't have this attribute, so it is added first, and the key received here
  // is the one that SetInteger needs.
  TrevalonAttributesServices::AddAttribute(copy, "_SourceDiezele", tk_integer, sp_NEUTRAL, &key.Receive());
  ZORISpecAttrAccess_var(copy)->SetInteger(key, 7);
  ZOROmxAny identifier;
  // The stored number comes back unchanged as an integer in the identifier, and it is enough for
  // the feature to count as imported.
  EXPECT_EQ(Copies::GetSourceEFSIdentifier(copy, identifier), S_OK);
  EXPECT_EQ(identifier.GetInteger(), 7);
  EXPECT_TRUE(Says(&Copies::IsAnImportedEFS, copy));
}

}  // namespace
