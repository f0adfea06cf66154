// Untyped values: how the library remembers something of other features in a document.
#include "FeatureTest.h"
#include "TrevalonOmxAnyBasicServices.h"
#include "ZORIKeshParm.h"
#include "ZORIKeshParmFactory.h"
#include "ZORKeshValue.h"
#include "ZOROmxAny.h"

namespace {

using Values = TrevalonOmxAnyBasicServices;

ZOROmxAny Number(int number) {
  ZOROmxAny value;
  value.SetInteger(number);
  return value;
}
ZOROmxAny Text(const char* text) {
  ZOROmxAny value;
  value.SetString(text);
  return value;
}
ZOROmxAny List(std::initializer_list<ZOROmxAny> elements) {
  ZOROmxAny list(ZOROmxAny::List, ZOROmxAny::AnyElements);
  for (const ZOROmxAny& element : elements) list.Append(element);
  return list;
}
// The tests compare values by this text, in which a value that holds nothing reads "unset".
std::string Shown(const ZOROmxAny& value) { return value.Dump().GetText(); }

TEST(UntypedValues, ANamedListKeepsTheLastValueOfEachName) {
  ZOROmxAny list;
  // The steps work on one list, and each builds on the one before. A single entry stands alone as
  // [A: unset, 5], and only a second name turns the value into a list of entries. A known name is
  // replaced in its place, and an empty name returns S_OK but changes nothing.
  const struct {
    const char* name;
    int value;
    const char* list;
  } steps[] = {
      {"A", 5, "[A: unset, 5]"},
      {"A", 6, "[A: unset, 6]"},
      {"B", 7, "[[A: unset, 6], [B: unset, 7]]"},
      {"A", 8, "[[A: unset, 8], [B: unset, 7]]"},
      {"C", 9, "[[A: unset, 8], [B: unset, 7], [C: unset, 9]]"},
      {"", 1, "[[A: unset, 8], [B: unset, 7], [C: unset, 9]]"},
      {"B", 2, "[[A: unset, 8], [B: unset, 2], [C: unset, 9]]"},
  };
  for (const auto& step : steps) {
    EXPECT_EQ(Values::SetOmxAny(step.name, Number(step.value), list), S_OK);
    EXPECT_EQ(Shown(list), step.list);
  }
  ZOROmxAny found;
  EXPECT_EQ(Values::GetOmxAny("B", list, found), S_OK);
  EXPECT_EQ(Shown(found), "[B: unset, 2]");
  // A name that isn't there gives S_FALSE, not an error.
  EXPECT_EQ(Values::GetOmxAny("D", list, found), S_FALSE);
}

TEST(UntypedValues, APairIsFoundByItsText) {
  // A pair is a list of a text and its value, and the value may itself be a list, as in b.
  const ZOROmxAny a = List({Text("a"), Number(1)}), b = List({Text("b"), List({Number(2), Number(3)})});
  // A missing name is no error as long as the list holds nothing but pairs: "c" gives S_OK and no
  // value. With a bare 7 in the list the same search fails, and so does one in an empty list. The
  // search also goes down into nested lists, whether they are plain or follow a text as in the
  // "group" case.
  const struct {
    ZOROmxAny list;
    const char* name;
    HRESULT code;
    const char* value;
  } cases[] = {
      {List({a, b}), "a", S_OK, "1"},
      {List({a, b}), "b", S_OK, "[2, 3]"},
      {List({a, b}), "c", S_OK, "unset"},
      {List({a, Number(7)}), "c", E_FAIL, "unset"},
      {List({List({List({a}), List({a})}), b}), "b", S_OK, "[2, 3]"},
      {List({List({Text("group"), List({a, b})})}), "b", S_OK, "[2, 3]"},
      {List({}), "a", E_FAIL, "unset"},
  };
  for (const auto& each : cases) {
    SCOPED_TRACE(testing::Message() << each.name << " in " << Shown(each.list));
    // It starts as 0, so "unset" proves that the call cleared the old value.
    ZOROmxAny value = Number(0);
    EXPECT_EQ(Values::RetrieveOmxAnyValueInOmxAnyList(each.name, each.list, value), each.code);
    EXPECT_EQ(Shown(value), each.value);
  }
}

// Stored bytes come from documents, which anybody may have written.
TEST(UntypedValues, DamagedBytesGiveNoValue) {
  // The list gathers values of many kinds, among them a negative number, a text beyond ASCII, an
  // empty list, a value that is unset and a boolean with an identifier, so that the comparison
  // after reading covers them all.
  ZOROmxAny all = List({Number(-70000), Text("Größe"), List({}), ZOROmxAny()}), more;
  more.SetUuid(ZORUuid::Make());
  all.Append(more);
  more.SetDouble(0.1);
  all.Append(more);
  more.SetBoolean(TRUE);
  more.SetIdentifier("flag");
  all.Append(more);
  more.SetOctet(200);
  all.Append(more);
  _SEQUENCE_octet octets;
  ZOROmxAny read;
  ASSERT_EQ(Values::ConvertOmxAnyToSequenceOctet(all, octets), S_OK);
  EXPECT_EQ(Values::ConvertSequenceOctetToOmxAny(octets, read), S_OK);
  EXPECT_EQ(ZOROmxAny::Compare(all, read), 0) << Shown(read);

  // The bytes are cut one by one, down to none, and each shorter row must be refused and leave no
  // value. The length is a signed int because the loop ends at -1.
  for (int length = octets.length() - 1; length >= 0; --length) {
    octets.length(length);
    EXPECT_EQ(Values::ConvertSequenceOctetToOmxAny(octets, read), E_FAIL) << length;
    EXPECT_EQ(Shown(read), "unset");
  }
  std::vector<unsigned char> nested;
  // With 100000 levels a reader that calls itself for each level without a limit could exhaust the
  // stack, so it has to give up with E_FAIL.
  for (int i = 0; i < 100000; ++i) nested.insert(nested.end(), {8, 0, 1});  // a list of one list of one ...
  nested.insert(nested.end(), {9, 0});
  EXPECT_EQ(Values::ConvertSequenceOctetToOmxAny(_SEQUENCE_octet(nested), read), E_FAIL);
  const _SEQUENCE_octet endless({8, 0, 0xff, 0xff, 0xff, 0xff, 0xff, 0xff, 0xff, 0x7f});
  EXPECT_EQ(Values::ConvertSequenceOctetToOmxAny(endless, read), E_FAIL);

  ZOROmxAny deep = Number(1);
  // Each round wraps the value into one more list, which makes 65 lists around the number.
  for (int i = 0; i < 65; ++i) deep = List({deep});
  EXPECT_EQ(Values::ConvertOmxAnyToSequenceOctet(deep, octets), E_FAIL);  // too many levels to be read again
}

TEST_F(FeatureTest, AnAttributeRemembersAValue) {
  const ZORISpecObject_var feature = Make();
  const ZORISpecAttrKey_var key = AddList(feature, "Infos", tk_octet), text = Add(feature, "Text", tk_string);
  ZOROmxAny read = Number(1);
  // Nothing has been stored yet: the result is S_FALSE, and the 1 that read held before is
  // cleared.
  EXPECT_EQ(Values::GetOmxAnyInSequenceOctetAttribute(feature, key, read), S_FALSE);
  EXPECT_EQ(Shown(read), "unset");
  EXPECT_EQ(Values::SetOmxAnyInSequenceOctetAttribute(feature, key, Number(7), TRUE), S_OK);
  EXPECT_EQ(Values::GetOmxAnyInSequenceOctetAttribute(feature, key, read), S_OK);
  EXPECT_EQ(Shown(read), "7");
  // The attribute holds a string and not a list of octets, so storing must fail.
  EXPECT_TRUE(Failed(Values::SetOmxAnyInSequenceOctetAttribute(feature, text, Number(7), FALSE)));
}

// GetIdentifiers lists the features in attributes by their identifiers. A null owner makes it fail, but the
// other owners are listed all the same.
TEST_F(FeatureTest, FeaturesAreRecognisedByTheirIdentifiers) {
  const ZORISpecObject_var owner = Make(), a = Make(), b = Make(), other = Make();
  const ZORISpecAttrKey_var key = AddList(owner, "Inputs", tk_specobject);
  // The attribute is a list, so each call adds a feature: a comes first and b second, which is the
  // position expected below.
  for (const ZORISpecObject_var& each : {a, b}) ZORISpecAttrAccess_var(owner)->SetSpecObject(key, each);
  ZORListValZORBaseUnknown_var owners;
  owners.Append(owner);
  ZORListValZORISpecAttrKey_var keys;
  keys.Append(key);
  ZOROmxAny list, inputs;
  EXPECT_EQ(Values::GetIdentifiers(owners, keys, list), S_OK);

  ZORListValZORBaseUnknown_var withGap;
  withGap.Append(nullptr);
  withGap.Append(owner);
  // The first key belongs to another feature and the first owner is null. The comparison below
  // shows that neither leaves a trace in the result: only the return code differs.
  ZORListValZORISpecAttrKey_var ofOther;
  ofOther.Append(AddList(other, "Others", tk_specobject));
  ofOther.Append(key);
  ZOROmxAny afterGap;
  EXPECT_EQ(Values::GetIdentifiers(withGap, ofOther, afterGap), E_FAIL);
  EXPECT_EQ(ZOROmxAny::Compare(afterGap, list), 0);
  EXPECT_EQ(Values::GetIdentifiers(list, "Outputs", inputs), E_FAIL);
  ASSERT_EQ(Values::GetIdentifiers(list, "Inputs", inputs), S_OK);
  // Positions count from 1, and 0 means that the feature is not in the list, which still returns
  // S_OK. The start at -1 is neither of them.
  int position = -1;
  EXPECT_EQ(Values::LocateSpecInListIdentifier(b, inputs, position), S_OK);
  EXPECT_EQ(position, 2);
  EXPECT_EQ(Values::LocateSpecInListIdentifier(other, inputs, position), S_OK);
  EXPECT_EQ(position, 0);
}

TEST_F(FeatureTest, TheValueOfAnAttributeIsTakenWithItsName) {
  const ZORISpecObject_var feature = Make();
  const ZORISpecAttrAccess_var access(feature);
  const ZORISpecAttrKey_var size = Add(feature, "Size", tk_double),
                            sizes = AddList(feature, "Sizes", tk_double);
  const ZORUnicodeString name = "Sizes";
  ZOROmxAny value;
  // The attribute has no value yet, which is told by S_FALSE and not by an error.
  EXPECT_EQ(Values::SetParameterValueInOmxAny(feature, size, value, nullptr), S_FALSE);
  access->SetDouble(size, 2.5);
  ZORListValdouble numbers;
  for (const double number : {1.5, 2.0, 3.0}) numbers.Append(number);
  access->SetListDouble(sizes, numbers);
  EXPECT_EQ(Values::SetParameterValueInOmxAny(feature, size, value, nullptr), S_OK);
  EXPECT_EQ(Shown(value), "2.5");
  value.Unset();
  // With a name the result is a pair of the name and the value, the form that
  // RetrieveOmxAnyValueInOmxAnyList searches. With a null name, as above, the value stands alone.
  EXPECT_EQ(Values::SetParameterValueInOmxAny(feature, sizes, value, &name), S_OK);
  EXPECT_EQ(Shown(value), "[\"Sizes\", [1.5, 2, 3]]");
}

TEST_F(FeatureTest, AReferenceToAParameterGivesItsValue) {
  const ZORISpecObject_var feature = Make();
  const ZORISpecAttrKey_var key = AddList(feature, "Parameters", tk_specobject);
  const ZORISpecAttrAccess_var access(feature);
  const ZORIKeshParmFactory_var factory(GetContainer());
  // One parameter of each kind goes into the same list. The result holds their values and not the
  // features, and the boolean shows as 1.
  for (const ZORIValue_var& each : {ZORKeshValue::OfReal(2.5), ZORKeshValue::OfInteger(4),
                                    ZORKeshValue::OfBoolean(true), ZORKeshValue::OfString("steel")}) {
    ZORIKeshParm_var parameter;
    ASSERT_EQ(factory->CreateParameter("parameter", each, parameter.Receive()), S_OK);
    access->SetSpecObject(key, ZORISpecObject_var(parameter));
  }
  ZOROmxAny value;
  EXPECT_EQ(Values::SetParameterValueInOmxAny(feature, key, value, nullptr), S_OK);
  EXPECT_EQ(Shown(value), "[2.5, 4, 1, \"steel\"]");
  // This feature is no parameter. It joins the four in the list, and that one entry is enough to
  // make the whole call fail.
  access->SetSpecObject(key, Make());
  EXPECT_EQ(Values::SetParameterValueInOmxAny(feature, key, value, nullptr), E_FAIL);
}

}  // namespace
