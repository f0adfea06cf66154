/*
 * Tests the attribute services that deal with values: moving features between attributes, linking,
 * filling lists, storing transformations and looking attributes up. A test gives the owner the
 * attributes it needs, calls the service and then reads the result back through the owner's
 * access, so that both the return code and the stored state are checked. S_FALSE mostly stands for
 * "nothing to do or to find", and the failure codes for a refused request. Many output variables
 * start with the opposite of the expected value, which shows that the service really writes them.
 */
#include <memory>

#include "FeatureTest.h"
#include "TrevalonBasicServices.h"
#include "ZORMathTransformation.h"
#include "ZORMbiAttributeStatus.h"
#include "ZORUdfAttributes.h"

namespace {

using Services = TrevalonAttributesServices;

class Values : public FeatureTest {
 protected:
  // Made anew for each test. The access is built from the owner, so the owner has to be declared
  // first.
  ZORISpecObject_var m_owner = Make();
  ZORISpecAttrAccess_var m_access{m_owner};
};

TEST_F(Values, AFeatureMovesToAnotherAttributeAndTheFormerOneIsHandedOut) {
  const ZORISpecAttrKey_var from = Add(m_owner, "From", tk_component);
  const ZORISpecAttrKey_var to = Add(m_owner, "To", tk_component);
  const ZORISpecObject_var moved = Make();
  const ZORISpecObject_var former = Make();
  m_access->SetSpecObject(from, moved);
  m_access->SetSpecObject(to, former);

  ZORISpecObject_var displaced;
  // "To" is already taken, and with TRUE the service refuses to displace what is there. With
  // FALSE, below, the same call goes through.
  EXPECT_EQ(Services::SwapFeatureOnAttribute(m_owner, moved, from, to, TRUE, &displaced.Receive()), E_FAIL);
  EXPECT_EQ(In(m_owner, to), former);

  EXPECT_EQ(Services::SwapFeatureOnAttribute(m_owner, moved, from, to, FALSE, &displaced.Receive()), S_OK);
  EXPECT_EQ(displaced, former);
  // As a component, `former` had the owner as father; once displaced it belongs to no feature, and
  // the handed out handle is the way to reach it.
  EXPECT_FALSE(FatherOf(former));
  EXPECT_EQ(In(m_owner, to), moved);
  EXPECT_FALSE(m_access->IsValued(from));

  // Moving within one attribute is an error in the arguments, even though the feature is there
  // already.
  EXPECT_EQ(Services::SwapFeatureOnAttribute(m_owner, moved, to, to, FALSE, &displaced.Receive()),
            E_INVALIDARG);
}

// `moved` holds the owner, so it can't become a component of the owner.
TEST_F(Values, ARefusedMoveLeavesTheFormerFeatureInPlace) {
  const ZORISpecObject_var moved = Make();
  ZORISpecAttrAccess_var(moved)->SetSpecObject(Add(moved, "Owner", tk_component), m_owner);
  // A tk_specobject attribute merely points, so it may hold a feature that stands above the owner.
  // A tk_component attribute makes its content a child, which here would close a circle.
  const ZORISpecAttrKey_var from = Add(m_owner, "From", tk_specobject);
  const ZORISpecAttrKey_var to = Add(m_owner, "To", tk_component);
  const ZORISpecObject_var former = Make();
  m_access->SetSpecObject(from, moved);
  m_access->SetSpecObject(to, former);

  ZORISpecObject_var displaced;
  EXPECT_EQ(Services::SwapFeatureOnAttribute(m_owner, moved, from, to, FALSE, &displaced.Receive()), E_FAIL);
  // A failure must not hand out the former feature, since it is still in use: both its place and
  // its father are as before.
  EXPECT_FALSE(displaced);
  EXPECT_EQ(In(m_owner, to), former);
  EXPECT_EQ(FatherOf(former), m_owner);
}

TEST_F(Values, AMoveToAListTakesThePlaceOfItsFirstFeatureOnly) {
  const ZORISpecAttrKey_var from = Add(m_owner, "From", tk_specobject);
  const ZORISpecAttrKey_var list = AddList(m_owner, "List", tk_component);
  const ZORISpecObject_var first = Make();
  const ZORISpecObject_var second = Make();
  m_access->SetSpecObject(list, first);
  m_access->SetSpecObject(list, second);
  // Puts the feature on "From" before each move, since the service takes it from there.
  const auto move = [&](const ZORISpecObject_var& moved, ZORISpecObject_var& displaced) {
    m_access->SetSpecObject(from, moved);
    return Services::SwapFeatureOnAttribute(m_owner, moved, from, list, FALSE, &displaced.Receive());
  };

  // This feature holds the owner, so it can't become a component of the owner.
  const ZORISpecObject_var above = Make();
  ZORISpecAttrAccess_var(above)->SetSpecObject(Add(above, "Owner", tk_component), m_owner);
  ZORISpecObject_var displaced;
  EXPECT_EQ(move(above, displaced), E_FAIL);
  // Positions start at 1. The refused move has neither removed nor shifted an entry.
  EXPECT_TRUE(!displaced && In(m_owner, list, 1) == first && In(m_owner, list, 2) == second);

  const ZORISpecObject_var moved = Make();
  EXPECT_EQ(move(moved, displaced), S_OK);
  // The list goes from (first, second) to (moved, second): the new feature takes position 1 and
  // isn't inserted before it, so the size stays 2.
  EXPECT_TRUE(displaced == first && In(m_owner, list, 1) == moved && In(m_owner, list, 2) == second);
  EXPECT_EQ(m_access->GetListSize(list), 2);
}

// The owner's attribute should follow that of the target. `check(TRUE)` only tells whether it does, and
// `check(FALSE)` links it if it can.
TEST_F(Values, AnAttributeLinkIsCheckedAndRepaired) {
  const ZORISpecObject_var target = Make();
  const ZORISpecAttrAccess_var targetAccess(target);
  const ZORISpecObject_var support = Make();
  const ZORISpecAttrKey_var key = Add(m_owner, "Support", tk_specobject);
  const ZORISpecAttrKey_var targetKey = Add(target, "Support", tk_specobject);
  targetAccess->SetSpecObject(targetKey, support);

  ZORBoolean linked = TRUE;
  ZORISpecObject_var held;
  const auto check = [&](ZORBoolean checkOnly) {
    return Services::CheckOrRattrapAttributeLink(m_access, key, targetAccess, targetKey, linked, checkOnly,
                                                 &held.Receive());
  };
  // A missing link is a valid finding: the check succeeds, with `linked` cleared and nothing held.
  EXPECT_EQ(check(TRUE), S_OK);
  EXPECT_FALSE(linked || held);
  EXPECT_EQ(check(FALSE), S_OK);
  EXPECT_TRUE(linked && held == support);
  // Checks again without repairing, to show that the link made above is stored and not just
  // reported.
  EXPECT_EQ(check(TRUE), S_OK);
  EXPECT_TRUE(linked && held == support);

  // The owner's attribute gets its value through the link, so it has no direct one. The target
  // holds `support` itself.
  EXPECT_EQ(Services::GetDirectSpecObjectValuation(m_access, key, &held.Receive()), E_FAIL);
  EXPECT_EQ(Services::GetDirectSpecObjectValuation(targetAccess, targetKey, &held.Receive()), S_OK);
  EXPECT_EQ(held, support);

  // Takes the link away first, so that the next line gives the attribute a value of its own. That
  // it is the same feature as the link would yield makes no difference to the refusal.
  m_access->UnsetValue(key);
  m_access->SetSpecObject(key, support);  // the attribute's own value is never replaced by a link
  EXPECT_EQ(check(FALSE), E_FAIL);
}

TEST_F(Values, AnAttributePointsAtAFeatureOrInside) {
  const ZORISpecObject_var body = Make();
  const ZORISpecObject_var inner = Make();
  const ZORISpecObject_var stranger = Make();
  ZORISpecAttrAccess_var(body)->SetSpecObject(Add(body, "Inner", tk_component), inner);
  const ZORISpecAttrKey_var single = Add(m_owner, "Single", tk_specobject);
  const ZORISpecAttrKey_var list = AddList(m_owner, "List", tk_specobject);
  ZORBoolean linked = TRUE;
  // An attribute without value gives S_FALSE, and `linked` is cleared even though inner features
  // are allowed.
  EXPECT_EQ(Services::IsLinkedOnSpecOrOnInternalOfSpec(m_access, single, body, linked, TRUE), S_FALSE);
  EXPECT_FALSE(linked);

  m_access->SetSpecObject(single, inner);
  m_access->SetSpecObject(list, stranger);
  // The match comes second in the list, after a feature unrelated to `body`, so looking at the
  // first entry alone would miss it.
  m_access->SetSpecObject(list, inner);
  // The same list wrapped as an object, to try the overload that takes no separate key.
  const auto attribute = std::make_unique<ZORUdfAttributes>(m_access, list);
  for (ZORBoolean withInner : {FALSE, TRUE}) {
    for (const ZORISpecAttrKey_var& key : {single, list}) {
      EXPECT_EQ(Services::IsLinkedOnSpecOrOnInternalOfSpec(m_access, key, body, linked, withInner), S_OK);
      // No attribute points at `body` itself, just at its component `inner`. So the answer is yes
      // exactly when inner features count, and equals `withInner`.
      EXPECT_EQ(linked, withInner);
    }
    EXPECT_EQ(Services::IsLinkedOnSpecOrOnInternalOfSpec(attribute.get(), body, linked, withInner), S_OK);
    EXPECT_EQ(linked, withInner);
  }
}

// In the table a letter stands for a feature, "a" for the first and "d" for the fourth. The cases
// cover shrinking, growing, emptying, reordering and features that occur twice.
TEST_F(Values, AListTakesExactlyTheGivenFeaturesInTheirOrder) {
  const ZORISpecObject_var features[] = {Make(), Make(), Make(), Make()};
  const auto plainObject = ZORBaseUnknown_var::Adopt(new ZORBaseUnknown);
  const struct {
    const char* before;
    const char* wanted;  // "?" is an object that is no feature, and takes no place
    const char* after;
  } cases[] = {{"abc", "ca", "ca"},   {"", "ab", "ab"},    {"ab", "", ""},       {"abc", "d?c?a", "dca"},
               {"ab", "?b?a?", "ba"}, {"aba", "ab", "ab"}, {"ab", "aba", "aba"}, {"dcba", "abcd", "abcd"}};
  int number = 0;
  for (const auto& c : cases) {
    // A name of its own gives each case a new list, so no case starts with the entries of the
    // former one.
    const std::string name = "List" + std::to_string(++number);
    const ZORISpecAttrKey_var key = AddList(m_owner, name.c_str(), tk_specobject);
    // On a list, SetSpecObject adds at the end, so "abc" gives the features 0, 1 and 2 in that
    // order.
    for (const char* letter = c.before; *letter; ++letter)
      m_access->SetSpecObject(key, features[*letter - 'a']);
    ZORListValZORBaseUnknown_var wanted;
    for (const char* letter = c.wanted; *letter; ++letter) {
      wanted.Append(*letter == '?' ? plainObject : ZORBaseUnknown_var(features[*letter - 'a']));
    }
    EXPECT_EQ(Services::SetListOfBRepsAttribute(m_owner, key, &wanted), S_OK);
    std::string after;
    // Turns the stored list back into letters. For "d?c?a" five objects are passed, the two plain
    // ones are dropped, and "dca" is read. A position that holds none of the four features adds no
    // letter, so the comparison fails there too.
    for (int position = 1; position <= m_access->GetListSize(key); ++position) {
      for (char letter = 'a'; letter <= 'd'; ++letter) {
        if (In(m_owner, key, position) == features[letter - 'a']) after += letter;
      }
    }
    EXPECT_EQ(after, c.after) << c.before << " to " << c.wanted;
  }
}

TEST_F(Values, ATransformationIsTwelveNumbers) {
  // A quarter turn about z in the first nine numbers, then a shift by (10, 20, 30).
  const double quarterTurn[12] = {0, 1, 0, -1, 0, 0, 0, 0, 1, 10, 20, 30};
  const ZORMathTransformation turn(quarterTurn);
  const ZORISpecAttrKey_var key = AddList(m_owner, "Position", tk_double);
  ZORMathTransformation* read =
      reinterpret_cast<ZORMathTransformation*>(this);  // a wrong pointer, which the service must clear
  // The list has no numbers yet, which is no error: S_FALSE and a null pointer.
  EXPECT_EQ(Services::GetTransfoAttribute(m_owner, key, &read), S_FALSE);
  EXPECT_EQ(read, nullptr);

  EXPECT_EQ(Services::SetTransfoAttribute(m_owner, key, &turn, TRUE), S_OK);
  // With TRUE the transformation is combined with the stored one. The first call finds nothing and
  // stores the turn, the second one makes it turn * turn: x and y are reversed, and the shift
  // along z is 30 + 30 = 60.
  EXPECT_EQ(Services::SetTransfoAttribute(m_owner, key, &turn, TRUE), S_OK);
  ASSERT_EQ(Services::GetTransfoAttribute(m_owner, key, &read), S_OK);
  // The caller owns the object that was read. `read` keeps pointing at it, which lets the calls
  // below show that a failure resets the pointer.
  const std::unique_ptr<ZORMathTransformation> twice(read);
  double expected[12];
  double found[12];
  (turn * turn).GetCoefficients(expected);
  twice->GetCoefficients(found);
  for (int i = 0; i < 12; ++i) EXPECT_DOUBLE_EQ(found[i], expected[i]) << i;

  // One number too few and one too many. Such a list is no transformation: it can't be read, and
  // with TRUE it can't be combined either, so the write is refused instead of replacing it.
  for (int size : {11, 13}) {
    SCOPED_TRACE(size);
    ZORListValdouble values;
    while (values.Size() < size) values.Append(1);
    m_access->SetListDouble(key, values);
    EXPECT_EQ(Services::GetTransfoAttribute(m_owner, key, &read), E_FAIL);
    EXPECT_EQ(read, nullptr);
    EXPECT_EQ(Services::SetTransfoAttribute(m_owner, key, &turn, TRUE), E_FAIL);
  }
}

// `locate` looks for the position at which `features` has the owner, and `keys` a key named "Length". Only
// the name of the key matters: it may be the key of another feature.
TEST_F(Values, AnAttributeIsLocatedInParallelListsByItsName) {
  const ZORISpecObject_var other = Make();
  const ZORISpecAttrKey_var key = Add(m_owner, "Length", tk_double);
  const ZORISpecAttrKey_var sameName = Add(other, "Length", tk_double);
  m_access->SetDouble(key, 1);
  ZORListValZORBaseUnknown_var features;
  ZORListValZORISpecAttrKey_var keys;
  // Starts with a value that can't come out of these short lists, to show that the service resets
  // it.
  int position = 7;
  ZORBoolean emptyLists = FALSE;
  const auto locate = [&] {
    return Services::LocateAttribute(m_owner, key, &features, &keys, position, emptyLists);
  };
  EXPECT_EQ(locate(), S_FALSE);
  EXPECT_TRUE(emptyLists && !position);
  features.Append(other);
  // One feature but no key: lists of different length aren't parallel, which is an error rather
  // than "not found".
  EXPECT_EQ(locate(), E_FAIL);
  EXPECT_FALSE(emptyLists);
  keys.Append(sameName);
  // The name fits but the feature is `other`, so there is no match. That is a success too: 0 is
  // the position of nothing, since positions start at 1.
  EXPECT_EQ(locate(), S_OK);
  EXPECT_EQ(position, 0);
  features.Append(m_owner);
  keys.Append(sameName);
  // The second pair has the owner, with a key taken from `other`. The equal name is enough, so the
  // position is 2.
  EXPECT_EQ(locate(), S_OK);
  EXPECT_EQ(position, 2);
}

TEST_F(Values, TheAttributesThatPointAtAFeatureAreFound) {
  const ZORISpecObject_var pointed = Make();
  const ZORISpecObject_var other = Make();
  // These three are inputs, the kind that is asked for below; "Neutral" is left out of the search
  // by its quality.
  const ZORISpecAttrKey_var first = Add(m_owner, "First", tk_specobject, sp_IN);
  const ZORISpecAttrKey_var second = Add(m_owner, "Second", tk_specobject, sp_IN);
  const ZORISpecAttrKey_var list = AddList(m_owner, "List", tk_specobject, sp_IN);
  const ZORISpecAttrKey_var neutral = Add(m_owner, "Neutral", tk_specobject);
  ZORListValZORISpecAttrKey_var keys;
  const unsigned int status = ZORMbiAttributeStatus_Specs;
  EXPECT_EQ(Services::RetrievePointingAttrKeys(m_owner, pointed, ZORMbiPointedSpecType_In, status, keys),
            S_FALSE);
  m_access->SetSpecObject(first, other);
  // An input with a value doesn't count when it points at another feature.
  EXPECT_EQ(Services::RetrievePointingAttrKeys(m_owner, pointed, ZORMbiPointedSpecType_In, status, keys),
            S_FALSE);

  m_access->SetSpecObject(second, pointed);
  // Points at the feature as well, yet must be missing from the result, as the search is for
  // inputs.
  m_access->SetSpecObject(neutral, pointed);
  m_access->SetSpecObject(list, other);
  m_access->SetSpecObject(list, pointed);
  EXPECT_EQ(Services::RetrievePointingAttrKeys(m_owner, pointed, ZORMbiPointedSpecType_In, status, keys),
            S_OK);
  ASSERT_EQ(keys.Size(), 2);
  // "Second" and the list are found, in the order in which they were added. The list counts
  // although `pointed` is just its second entry.
  EXPECT_TRUE(keys[1] == second && keys[2] == list);
}

TEST_F(Values, ExternalObjectsAreAddedReadAndCleared) {
  const ZORISpecAttrKey_var key = AddList(m_owner, "Bodies", tk_external);
  const auto plainObject = ZORBaseUnknown_var::Adopt(new ZORBaseUnknown);
  ZORListValZORBaseUnknown_var objects;
  objects.Append(Make());
  EXPECT_EQ(Services::SetListExternalObject(m_owner, key, objects, TRUE), S_OK);
  // The object is already in the list, so with TRUE there is nothing to add.
  EXPECT_EQ(Services::SetListExternalObject(m_owner, key, objects, TRUE), S_FALSE);
  objects.Append(plainObject);  // the service refuses objects without ZORILinkableObject
  EXPECT_EQ(Services::SetListExternalObject(m_owner, key, objects, FALSE), E_FAIL);
  ZORListValZORBaseUnknown_var read;
  EXPECT_EQ(Services::GetListExternalObject(m_owner, key, TRUE, read), S_OK);
  // Neither entry can be the refused plain object, so the feature is there twice: the call with
  // FALSE took it again before it failed on the second object.
  EXPECT_EQ(read.Size(), 2);
  // Reading with TRUE has also emptied the attribute.
  EXPECT_FALSE(m_access->IsValued(key));
}

TEST_F(Values, OnlyTheHostsOwnObjectIsTakenForATemplateAttribute) {
  // Kept as a plain ZORBaseUnknown handle, so the service has to find out what the object is.
  const auto attribute =
      ZORBaseUnknown_var::Adopt(new ZORUdfAttributes(m_access, Add(m_owner, "A", tk_double)));
  const auto plainObject = ZORBaseUnknown_var::Adopt(new ZORBaseUnknown);
  EXPECT_EQ(Services::CastToUdfAttributes(nullptr), nullptr);
  EXPECT_EQ(Services::CastToUdfAttributes(plainObject), nullptr);
  EXPECT_EQ(Services::CastToUdfAttributes(m_owner), nullptr);
  // Adopt takes over the reference that the cast returns. The result must be the same object, not
  // a new wrapper around it.
  const auto cast = ZORHandle<ZORUdfAttributes>::Adopt(Services::CastToUdfAttributes(attribute));
  ASSERT_EQ(cast.Get(), attribute.Get());

  ZORBoolean exposed = FALSE;
  EXPECT_EQ(Services::IsAExposedAttrKey(cast, exposed), S_FALSE);  // a plain feature shows all its attributes
  EXPECT_TRUE(exposed);
}

}  // namespace
