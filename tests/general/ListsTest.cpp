/*
 * The functions of TrevalonListServices append, compare, search and create lists of features, and
 * these tests pin down their results and return codes. The fixture writes a list as a short text:
 * Of builds a list from letters, LettersOf turns a list back into letters, and both use the same
 * four features, so a letter stands for one object throughout a test. Most tests walk a table of
 * cases and build fresh lists for each one. The codes matter as much as the contents: S_FALSE and
 * E_FAIL tell apart outcomes that leave the same list.
 */
#include <memory>

#include "FeatureTest.h"
#include "TrevalonListServices.h"
#include "ZORBaseUnknown_WR.h"

namespace {

// The modes are bits that the tests join with |. As unsigned int they can be joined and passed on
// without a cast.
constexpr unsigned int Plain = ZORFmListMode_Unknown;
constexpr unsigned int NoDuplicate = ZORFmListMode_NoDuplicateItem;
constexpr unsigned int NoNull = ZORFmListMode_NoNullItem;

using WeakList = ZORListValZORBaseUnknown_WR;

class Lists : public FeatureTest {
 protected:
  // Lists are written as "a0b": one letter for a feature, 0 for null.
  ZORISpecObject_var FeatureOf(char letter) {
    if (letter == '0') return nullptr;
    // Only the letters a to d have a place: 'c' takes index 2, and 'e' would reach beyond the
    // array.
    ZORISpecObject_var& feature = m_features[letter - 'a'];
    // A feature is made when its letter is first used and then reused, which is what makes the two
    // letters of "aa" a true duplicate.
    if (!feature) feature = Make();
    return feature;
  }
  template <class List>
  List Of(const char* letters) {
    List list;
    for (; *letters; ++letters) list.Append(FeatureOf(*letters).Get());
    return list;
  }
  template <class List>
  std::string LettersOf(const List& list) {
    std::string letters;
    // Each entry is first written as 0 and then overwritten when it is one of the fixture's
    // features. An object that the fixture did not make therefore reads as 0, just like null.
    for (const auto& entry : list) {
      const ZORBaseUnknown_var object = entry;
      letters += '0';
      for (char letter = 'a'; object && letter <= 'd'; ++letter) {
        if (object == m_features[letter - 'a']) letters.back() = letter;
      }
    }
    return letters;
  }

 private:
  // These handles hold the features for the whole test, also when only weak lists refer to them
  // otherwise.
  ZORISpecObject_var m_features[4];
};

TEST_F(Lists, AppendingOneObjectRefusesWhatTheModeExcludes) {
  const struct {
    char object;
    unsigned int mode;
    HRESULT result;
    const char* list;
  } cases[] = {
      {'a', Plain, S_OK, "a0a"},
      {'a', NoDuplicate, S_FALSE, "a0"},
      {'b', NoDuplicate | NoNull, S_OK, "a0b"},
      {'0', Plain, S_OK, "a00"},
      {'0', NoDuplicate, S_OK, "a00"},  // when appended to a weak list, null is no duplicate
      {'0', NoNull, S_FALSE, "a0"},
      {'0', NoNull | NoDuplicate, E_FAIL, "a0"},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(testing::Message() << c.object << " with mode " << c.mode);
    // Each case starts again from "a0", so no case sees what an earlier one appended.
    auto list = Of<WeakList>("a0");
    EXPECT_EQ(TrevalonListServices::AppendInList(FeatureOf(c.object).Get(), &list, c.mode), c.result);
    EXPECT_EQ(LettersOf(list), c.list);
  }
  EXPECT_EQ(TrevalonListServices::AppendInList(FeatureOf('a').Get(), nullptr, Plain), E_INVALIDARG);
}

// With NoDuplicate alone, a list of handles takes null only once, and a weak list takes it each time.
TEST_F(Lists, AppendingAListTakesEachEntryThatTheModeAllows) {
  // Each source is appended to a list that holds b. With "a0ab" and both modes, a is taken, the
  // null is refused, and the second a and the b are duplicates, which leaves "ba". A refused null
  // turns the result into E_FAIL but doesn't stop the work: "0c" still brings c in.
  const struct {
    const char* source;
    unsigned int mode;
    HRESULT result;
    const char* handles;
    const char* weak;
  } cases[] = {
      {"", Plain, S_FALSE, "b", "b"},
      {"a0a", Plain, S_OK, "ba0a", "ba0a"},
      {"a0a0", NoDuplicate, S_OK, "ba0", "ba00"},
      {"a0ab", NoDuplicate | NoNull, E_FAIL, "ba", "ba"},
      {"0c", NoNull, E_FAIL, "bc", "bc"},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(testing::Message() << c.source << " with mode " << c.mode);
    const auto source = Of<ZORListValZORISpecObject_var>(c.source);
    auto handles = Of<ZORListValZORBaseUnknown_var>("b");
    auto weak = Of<WeakList>("b");
    EXPECT_EQ(TrevalonListServices::AppendInList(&source, &handles, c.mode), c.result);
    EXPECT_EQ(TrevalonListServices::AppendInList(&source, &weak, c.mode), c.result);
    EXPECT_EQ(LettersOf(handles), c.handles);
    EXPECT_EQ(LettersOf(weak), c.weak);
  }
}

TEST_F(Lists, AnObjectThatIsNoFeatureEntersAFeatureListAsNull) {
  const auto plainObject = ZORBaseUnknown_var::Adopt(new ZORBaseUnknown);
  ZORListValZORBaseUnknown_var source;
  source.Append(plainObject);
  ZORListValZORISpecObject_var features;
  // NoNull doesn't refuse the entry, because the object in the source isn't null: it becomes null
  // only on its way into the list of features.
  EXPECT_EQ(TrevalonListServices::AppendInList(&source, &features, NoNull), S_OK);
  EXPECT_EQ(LettersOf(features), "0");
}

TEST_F(Lists, AListAppendedToItselfDoubles) {
  auto list = Of<WeakList>("ab");
  // Only the entries present at the start may be copied. A loop that also ran over the ones it
  // adds would never end.
  EXPECT_EQ(TrevalonListServices::AppendInList(&list, &list, Plain), S_OK);
  EXPECT_EQ(LettersOf(list), "abab");
}

TEST_F(Lists, MissingEntriesAreToldAndNullOnesMakeTheAnswerUncertain) {
  // For "cad" in "ab", a is found while c and d are collected as missing, and the result is still
  // S_OK. A null among the wanted entries gives E_FAIL and is not collected itself, though a c
  // after it is. An empty list on either side gives S_FALSE with nothing reported missing, even
  // for a in an empty list.
  const struct {
    const char* list;
    const char* wanted;
    HRESULT result;
    bool allIn;
    const char* missing;
  } cases[] = {
      {"ab", "ba", S_OK, true, ""},     {"ab", "cad", S_OK, false, "cd"}, {"ab", "a0", E_FAIL, false, ""},
      {"ab", "0c", E_FAIL, false, "c"}, {"ab", "", S_FALSE, false, ""},   {"", "a", S_FALSE, false, ""},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(testing::Message() << c.wanted << " in " << c.list);
    const auto list = Of<ZORListValZORBaseUnknown_var>(c.list);
    const auto wanted = Of<ZORListValZORISpecObject_var>(c.wanted);
    ZORListValZORISpecObject_var missing;
    // Starting from TRUE shows that a negative answer was really written.
    ZORBoolean allIn = TRUE;
    EXPECT_EQ(TrevalonListServices::AreInList(&list, &wanted, allIn, &missing), c.result);
    EXPECT_EQ(allIn, c.allIn);
    EXPECT_EQ(LettersOf(missing), c.missing);
  }
}

TEST_F(Lists, SortedListsCompareWhateverTheirOrder) {
  const auto ab = Of<ZORListValZORISpecObject_var>("ab");
  const auto ba = Of<ZORListValZORISpecObject_var>("ba");
  const auto key = [](int number) { return static_cast<ZORFmCompareListMode>(number); };
  ZORBoolean same = TRUE;
  // Without sorting the order counts, so "ab" and "ba" differ. The sort key 0 does no harm here,
  // while the same key is refused below when sorting is asked for.
  EXPECT_EQ(TrevalonListServices::CompareList(ab, ba, FALSE, key(0), same), S_OK);
  EXPECT_FALSE(same);
  for (int sortKey = ZORFmCompareListMode_Name; sortKey <= ZORFmCompareListMode_ElementNumber; ++sortKey) {
    EXPECT_EQ(TrevalonListServices::CompareList(ab, ba, TRUE, key(sortKey), same), S_OK);
    EXPECT_TRUE(same) << "sort key " << sortKey;
  }
  for (int refused : {0, 6}) {
    SCOPED_TRACE(refused);
    // The list is compared with itself, so the negative answer comes from the refused key and not
    // from the contents.
    EXPECT_EQ(TrevalonListServices::CompareList(ab, ab, TRUE, key(refused), same), E_FAIL);
    EXPECT_FALSE(same);
  }
  EXPECT_EQ(TrevalonListServices::CompareList(Of<ZORListValZORISpecObject_var>(""),
                                              Of<ZORListValZORISpecObject_var>(""), FALSE, key(1), same),
            S_FALSE);
  EXPECT_FALSE(same);

  ZORRawColldouble sum;
  ZORRawColldouble number;
  // As doubles, 0.1 + 0.2 is slightly more than 0.3, so this shows that numbers are compared
  // without a tolerance.
  sum.Append(0.1 + 0.2);
  number.Append(0.3);
  EXPECT_EQ(TrevalonListServices::CompareList(sum, number, same, FALSE), S_OK);
  EXPECT_FALSE(same);
}

TEST_F(Lists, AListIsMadeForTheCallerWhenTheModeAsksForOne) {
  const struct {
    const char* own;  // null: the caller has none
    const char* source;
    unsigned int mode;
    HRESULT result;
    const char* list;  // null: there is no list
  } cases[] = {
      {nullptr, "ab", Plain, S_OK, "ab"},
      {nullptr, "", Plain, S_FALSE, ""},
      {nullptr, "", ZORFmListMode_CreateAtFirstItem, S_FALSE, nullptr},
      {nullptr, "a", ZORFmListMode_CreateAtFirstItem, S_OK, "a"},
      {"a", "b", ZORFmListMode_CreateAtFirstItem, S_OK, "ab"},
      {"abc", "d", ZORFmListMode_ForceNewList, S_OK, "d"},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(testing::Message() << c.source << " with mode " << c.mode);
    const auto source = Of<ZORListValZORISpecObject_var>(c.source);
    // The list lives on the heap because CreateListFrom gets the address of this pointer and may
    // put another list there.
    WeakList* list = c.own ? new WeakList(Of<WeakList>(c.own)) : nullptr;
    EXPECT_EQ(TrevalonListServices::CreateListFrom(&list, &source, c.mode), c.result);
    // Takes over whatever list the pointer names after the call, so it is freed even when the
    // assertion below ends the test.
    const std::unique_ptr<WeakList> made(list);
    // The two negations turn both pointers into booleans: there must be a list exactly when the
    // case expects one.
    ASSERT_EQ(!made, !c.list);
    if (made) {
      EXPECT_EQ(LettersOf(*made), c.list);
    }
  }
}

TEST_F(Lists, TheListThatIsReplacedMayBeTheSource) {
  auto* list = new WeakList(Of<WeakList>("aab"));
  // The source is the very list that gets replaced, so its entries have to be read before it goes.
  // "aab" loses its second a on the way.
  EXPECT_EQ(TrevalonListServices::CreateListFrom(&list, list, ZORFmListMode_ForceNewList | NoDuplicate),
            S_OK);
  const std::unique_ptr<WeakList> made(list);
  EXPECT_EQ(LettersOf(*made), "ab");
}

TEST_F(Lists, DoublesGoAndTheFirstOneIsFound) {
  auto list = Of<WeakList>("ba0ab0");
  // Positions count from 1 and the first match wins: in "ba0ab0" a stands at 2 and 4. The answer 0
  // means not found, and null gets it too although the list holds nulls.
  EXPECT_EQ(TrevalonListServices::Locate(&list, FeatureOf('a')), 2);
  EXPECT_EQ(TrevalonListServices::Locate(&list, FeatureOf('c')), 0);
  EXPECT_EQ(TrevalonListServices::Locate(&list, nullptr), 0);
  TrevalonListServices::RemoveDuplicates(&list);
  // Of each entry the first one stays, in its old order, and null is treated like the others.
  EXPECT_EQ(LettersOf(list), "ba0");
}

}  // namespace
