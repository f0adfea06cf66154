/*
 * Checks how features keep attributes: reading and writing through a key, lists, references, links
 * from one attribute to another, and what happens to all of these when a feature is removed. Each
 * test makes its own Part and features, mostly writes through ZORISpecAttrAccess, and then looks
 * at the returned status, the value, or the mark that tells whether a feature is up to date. Two
 * things reach beyond a single feature: the last error, which has to be cleaned before a call
 * whose message is read, and the trace, which a Traces object gathers while it lives. Positions in
 * lists count from 1.
 */
#include "TestFeatures.h"
#include "Traces.h"
#include "ZORIDescendants.h"
#include "ZORIMechanicalFeature.h"
#include "ZORMbiErrorServices.h"
#include "ZOROsmInverseIterator.h"
#include "ZOROsmSUHandler.h"
#include "ZORSpecPointing.h"

namespace {

TEST(Attributes, AreAbsentOrWithoutValueOrWithValue) {
  const Part part;
  const Feature feature = part.Make("feature");
  const ZORISpecAttrKey_var absent = part.body.Key("_Hybrid");
  ZORISpecAttrAccess& access = *feature.access;

  EXPECT_FALSE(access.HasAttribute(nullptr));
  EXPECT_FALSE(access.HasAttribute(absent));
  {
    // IsValued is called first and has to leave the trace empty. The read and the write that
    // follow add one line each, which is why the same text is expected twice. The read still gives
    // 0, while the write gives E_FAIL.
    const Traces traces;
    EXPECT_FALSE(access.IsValued(absent));
    EXPECT_EQ(traces.GetText(), "") << "who asks isn't mistaken";
    EXPECT_EQ(access.GetBoolean(absent), 0);
    EXPECT_EQ(access.SetBoolean(absent, TRUE), E_FAIL);
    const std::string told = "TestShape lacks the attribute \"_Hybrid\" that is read or written\n";
    EXPECT_EQ(traces.GetText(), told + told);
  }

  // Each attribute kind brings its own write and its own check of what was written, so that one
  // loop can take all kinds through the same states.
  struct Case {
    const char* attribute;
    std::function<HRESULT(const ZORISpecAttrKey*)> write;
    std::function<bool(const ZORISpecAttrKey*)> reads;
  };
  // Several values lie at the edge: 7 has to read as TRUE, an empty text and an empty list still
  // count as a value, item 2 of a list with one item reads as 0, and the bytes have a 0 in the
  // middle that must not end them.
  const Case cases[] = {
      {"Flag", [&](auto* key) { return access.SetBoolean(key, 7); },
       [&](auto* key) { return access.GetBoolean(key) == TRUE; }},
      {"Count", [&](auto* key) { return access.SetInteger(key, -3); },
       [&](auto* key) { return access.GetInteger(key) == -3; }},
      {"Size", [&](auto* key) { return access.SetDouble(key, 0.5); },
       [&](auto* key) { return access.GetDouble(key) == 0.5; }},
      {"Text", [&](auto* key) { return access.SetString(key, ""); },
       [&](auto* key) { return access.GetString(key) == ""; }},
      {"Numbers", [&](auto* key) { return access.SetInteger(key, 4); },
       [&](auto* key) { return access.GetInteger(key, 1) == 4 && access.GetInteger(key, 2) == 0; }},
      {"Sizes", [&](auto* key) { return access.SetListDouble(key, {}); },
       [&](auto* key) { return access.GetListSize(key) == 0; }},
      {"Texts", [&](auto* key) { return access.SetString(key, "a", 1); },
       [&](auto* key) { return access.GetString(key) == "a"; }},
      {"Bytes",
       [&](auto* key) {
         return access.SetOctetSequence(key, _SEQUENCE_octet({1, 0, 2}));
       },
       [&](auto* key) {
         _SEQUENCE_octet read;
         return access.GetOctetSequence(key, read) == S_OK && read.length() == 3 && read[2] == 2;
       }},
      {"Outside",
       [&](auto* key) {
         return access.SetExternalObject(key, ZORBaseUnknown_var::Adopt(new ZORBaseUnknown));
       },
       [&](auto* key) {
         ZORBaseUnknown_var read;
         return access.GetExternalObject(key, 0, 2, read.Receive()) == S_OK && read;
       }},
      {"Parts", [&](auto* key) { return access.SetSpecObject(key, part.Make("")); },
       [&](auto* key) { return access.GetListSize(key) == 1; }},
  };
  for (const Case& each : cases) {
    SCOPED_TRACE(each.attribute);
    const ZORISpecAttrKey_var key = feature.Key(each.attribute);
    EXPECT_TRUE(access.HasAttribute(key));
    EXPECT_FALSE(access.IsValued(key));
    // Unsetting what has no value is no error. The attribute goes from no value to a value and
    // back, and HasAttribute stays true throughout, as it asks for the attribute and not for its
    // value.
    EXPECT_EQ(access.UnsetValue(key), S_OK);
    EXPECT_EQ(each.write(key), S_OK);
    EXPECT_TRUE(access.IsValued(key));
    EXPECT_TRUE(each.reads(key));
    EXPECT_EQ(access.UnsetValue(key), S_OK);
    EXPECT_FALSE(access.IsValued(key));
    EXPECT_TRUE(access.HasAttribute(key));
  }
  EXPECT_EQ(access.SetInteger(feature.Key("Text"), 1), E_FAIL) << "another kind";
  // The loop has left the list empty, so position 3 isn't even the one right behind its end.
  EXPECT_EQ(access.SetInteger(feature.Key("Numbers"), 1, 3), E_FAIL) << "beyond the end";
}

TEST(Attributes, AreNamedInTheTraceOfAWrongUse) {
  const Part part;
  const Feature feature = part.Make("feature");
  ZORISpecAttrAccess& access = *feature.access;
  access.SetDouble(feature.Key("Size"), 5);
  // The text in told is a part that the trace must contain. A null pointer means that the trace
  // must stay empty: reading one number from a list of numbers and asking a text for its size are
  // no wrong uses.
  const struct {
    const char* attribute;
    std::function<void(const ZORISpecAttrKey*)> use;
    const char* told;
  } cases[] = {
      {"Size", [&](auto* key) { access.GetInteger(key); }, "\"Size\" of TestShape"},
      {"Size", [&](auto* key) { access.SetListDouble(key, {}); }, "another kind than \"double\""},
      {"Sizes", [&](auto* key) { access.GetString(key); }, "another kind than \"list of double\""},
      {"Text", [&](auto* key) { access.SetSpecObject(key, feature); }, "another kind than \"string\""},
      {"Szie", [&](auto* key) { access.GetDouble(key); }, "\"Szie\""},
      {"Sizes", [&](auto* key) { access.GetDouble(key); }, nullptr},
      {"Text", [&](auto* key) { access.GetListSize(key); }, nullptr},
  };
  for (const auto& [attribute, use, told] : cases) {
    // Made anew for each case, so that the text of one case can't satisfy the next.
    const Traces traces;
    use(feature.Key(attribute));
    const std::string& text = traces.GetText();
    EXPECT_TRUE(told ? text.find(told) != std::string::npos : text.empty()) << attribute << ": " << text;
  }
}

TEST(Attributes, ReferToNoOtherDocumentUnlessDeclaredForIt) {
  const Part part, other;
  const Feature plate = part.Add("plate"), inside = part.Add("inside"), outside = other.Add("outside");
  // Gives the list an item, so that the attempts at position 1 have something to replace or to
  // push back, and the check after the loop can show that nothing changed.
  plate.Point("Inputs", inside);
  // One attempt for each way to refer to a feature: a single reference, replacing in a list,
  // inserting into a list, holding as a component, and a link between numbers.
  const std::function<HRESULT()> attempts[] = {
      [&] { return plate.Point("Input", outside); },
      [&] { return plate.Point("Inputs", outside, 1); },
      [&] { return plate.access->InsertSpecObject(plate.Key("Inputs"), outside, 1); },
      [&] { return plate.Point("Parts", outside); },
      [&] { return plate.Follow("Size", outside, "Size"); },
  };
  for (const auto& attempt : attempts) {
    // The loop variable is a reference into the array, so the difference of the addresses is the
    // index of the attempt.
    SCOPED_TRACE(&attempt - attempts);
    // The last error outlives the call that set it. Without this, the message of the attempt
    // before could pass for that of the present one.
    ZORMbiErrorServices::CleanLastError(__FILE__, __LINE__);
    EXPECT_EQ(attempt(), E_FAIL);
    ZORUnicodeString message;
    EXPECT_TRUE(ZORMbiErrorServices::ExistLastError(__FILE__, __LINE__, E_FAIL, &message));
    EXPECT_EQ(message, "\"plate\" can't refer to \"outside\", which belongs to another document.");
  }
  ZORMbiErrorServices::CleanLastError(__FILE__, __LINE__);
  EXPECT_EQ(plate.Names("Inputs"), "inside");
  EXPECT_FALSE(plate.Get("Input").object);

  // The counterpart: PrdInput of an MfInput feature accepts the same outside feature that the
  // attempts above could not refer to.
  ZORISpecObject_var startup;
  ASSERT_EQ(ZOROsmSUHandler("MfInput", "", "MechMod.feat").RetrieveSU(startup), S_OK);
  const Feature input = ZORISpecObject_var::Adopt(startup->Instanciate("", part.document->GetContainer()));
  EXPECT_EQ(input.Point("PrdInput", outside), S_OK);
  EXPECT_EQ(input.Get("PrdInput")->GetName(), "outside");
}

TEST(Attributes, AreFoundByNameWithTheKeyOfAnotherType) {
  const Part part;
  const Feature shape = part.Make("shape");
  const Feature other = part.Make("other", "TestOther");
  const ZORISpecAttrKey_var key = shape.Key("Count");
  // The key comes from shape, yet the value lands in other: the key says which name to look for,
  // and the feature that is written to is the one whose access is used.
  EXPECT_EQ(other.access->SetInteger(key, 5), S_OK);
  EXPECT_EQ(shape.access->GetInteger(key), 0);
  EXPECT_EQ(other.access->GetInteger(other.Key("Count")), 5);
  EXPECT_EQ(key, other.Key("Count"));

  ZORISpecAttribute_var added;
  EXPECT_EQ(other->AddAttribute("Extra", tk_integer, sp_NEUTRAL, added.Receive()), S_OK);
  // Count is there already through the type of the feature, and a name can't be added a second
  // time.
  EXPECT_EQ(other->AddAttribute("Count", tk_integer, sp_NEUTRAL, added.Receive()), E_FAIL);
  const ZORISpecAttrKey_var extra = other.Key("Extra");
  EXPECT_EQ(other.access->SetInteger(extra, 6), S_OK);
  // An added attribute belongs to this one feature, so the key finds nothing by that name
  // elsewhere. Once the attribute is removed, the same key finds nothing in other either, and
  // reading gives 0.
  EXPECT_FALSE(shape.access->HasAttribute(extra));
  ZORISpecAttribute_var found;
  EXPECT_EQ(other->GetAttribute("Extra", found.Receive()), S_OK);
  other->RemoveAttribute(found);
  EXPECT_FALSE(other.access->HasAttribute(extra));
  EXPECT_EQ(other.access->GetInteger(extra), 0);
}

TEST(Attributes, ListsOfFeaturesKeepTheirOrder) {
  const Part part;
  const Feature owner = part.Make("owner");
  const Feature a = part.Make("a"), b = part.Make("b"), c = part.Make("c");
  // The same steps run on both lists, because they have to keep the same order whether they hold
  // components or just refer to features.
  for (const char* attribute : {"Parts", "Inputs"}) {
    SCOPED_TRACE(attribute);
    const ZORISpecAttrKey_var key = owner.Key(attribute);
    ZORISpecAttrAccess& access = *owner.access;
    EXPECT_EQ(access.SetSpecObject(key, a), S_OK);
    // With one item in the list, position 2 is the one right behind the end and appends. With two
    // items, position 4 leaves a gap and fails.
    EXPECT_EQ(access.SetSpecObject(key, b, 2), S_OK);
    EXPECT_EQ(access.SetSpecObject(key, c, 4), E_FAIL);
    EXPECT_EQ(access.InsertSpecObject(key, c, 1), S_OK);
    EXPECT_EQ(owner.Names(attribute), "c a b");
    EXPECT_EQ(access.InsertSpecObject(key, c, 0), E_FAIL);
    // A move too far stops at the end of the list: "c a b" becomes "a b c", and then b goes to the
    // front, which gives "b a c".
    EXPECT_EQ(access.MoveSpecObject(key, c, 99), S_OK);
    EXPECT_EQ(access.MoveSpecObject(key, b, -1), S_OK);
    EXPECT_EQ(owner.Names(attribute), "b a c");
    EXPECT_EQ(access.LocateSpecObject(key, c), 3);
    EXPECT_EQ(access.RemoveSpecObject(key, a), S_OK);
    // S_FALSE, not E_FAIL: the feature is no longer in the list, so there is nothing to do.
    EXPECT_EQ(access.RemoveSpecObject(key, a), S_FALSE);
    // The list is "b c" by now, so position 1 overwrites b instead of pushing it back.
    EXPECT_EQ(access.SetSpecObject(key, a, 1), S_OK);
    EXPECT_EQ(owner.Names(attribute), "a c") << "replaced";
    access.RemoveSpecObject(key, a);
    access.RemoveSpecObject(key, c);
    EXPECT_FALSE(access.IsValued(key)) << "the last one leaves no value";
  }
  owner.Point("Inputs", a);
  owner.Point("Inputs", a);
  EXPECT_EQ(owner.Names("Inputs"), "a a") << "references may come twice";
}

TEST(Attributes, HoldingMakesTheFather) {
  const Part part;
  const Feature first = part.Make("first"), second = part.Make("second"), child = part.Make("child");
  EXPECT_EQ(first.Point("Parts", child), S_OK);
  EXPECT_EQ(child.Father()->GetName(), "first");
  // A feature has one father at a time. Holding the child here takes it out of the list of first,
  // which is left without a value.
  EXPECT_EQ(second.Point("Single", child), S_OK);
  EXPECT_EQ(child.Father()->GetName(), "second");
  EXPECT_FALSE(first.access->IsValued(first.Key("Parts")));
  EXPECT_EQ(child.Point("Parts", second), E_FAIL) << "its own ancestor";
  EXPECT_EQ(child.Point("Parts", child), E_FAIL);
  // Letting go of a component doesn't remove it: the child has no father any more, but still
  // exists.
  second.access->UnsetValue(second.Key("Single"));
  EXPECT_FALSE(child.Father().object);
  EXPECT_FALSE(child->IsNull());
}

// The input of "second" follows that of "reader", which follows the result of "maker".
TEST(Attributes, ALinkGivesWhatTheOtherAttributeHoldsNow) {
  const Part part;
  const Feature maker = part.Make("maker"), reader = part.Make("reader"), second = part.Make("second");
  const Feature result = part.Make("result");
  EXPECT_EQ(reader.Follow("Input", maker, "Result"), S_OK);
  EXPECT_EQ(second.Follow("Input", reader, "Input"), S_OK);
  // A link counts as a value even while its end holds nothing, so IsValued is true although
  // reading gives no object.
  EXPECT_TRUE(second.access->IsValued(second.Key("Input")));
  EXPECT_FALSE(second.Get("Input").object);
  // Marked by hand, so that the check after the write shows that a change at maker reaches second
  // across two links.
  second->SetUpToDate(TRUE);
  maker.Point("Result", result);
  EXPECT_EQ(second.Get("Input")->GetName(), "result");
  EXPECT_FALSE(second->IsUpToDate(nullptr));
  // Second already follows reader, so this link would close a circle without an end that holds a
  // value.
  EXPECT_EQ(reader.Follow("Input", second, "Input"), E_FAIL) << "a ring of links";

  // Goes through the links that lead straight to Result. That is the one from reader; second is
  // attached to reader and doesn't show up here.
  ZOROsmInverseIterator links(maker, maker.Key("Result"));
  ZORBaseUnknown_var pointing;
  ZORISpecAttrKey_var key;
  ASSERT_FALSE(links.IsAtEnd());
  EXPECT_EQ(links.GetPointing(pointing.Receive(), key.Receive()), S_OK);
  EXPECT_EQ(pointing, reader.object);
  EXPECT_EQ(key->GetName(), "Input");
  links.Next();
  EXPECT_TRUE(links.IsAtEnd());

  ZORListPtrZORSpecPointing records;
  result->ListPointing(records);
  EXPECT_EQ(records.Size(), 1) << "links aren't listed";
  // The records belong to whoever asked for the list, so they are deleted here.
  for (ZORSpecPointing* record : records) delete record;

  maker->RemoveComponent(result);
  ZORISpecObject_var(part.part.object)->Remove(maker.object, 0);
  EXPECT_FALSE(reader.access->IsValued(reader.Key("Input"))) << "the link goes with its end";
}

TEST(Attributes, LinksInARowLeadToTheirEndAfterEachChange) {
  const Part part;
  const Feature first = part.Add("first"), other = part.Add("other"), middle = part.Add("middle"),
                last = part.Add("last");
  const auto size = [](const Feature& feature) { return feature.access->GetDouble(feature.Key("Size")); };
  first.access->SetDouble(first.Key("Size"), 1);
  other.access->SetDouble(other.Key("Size"), 2);
  middle.Follow("Size", first, "Size");
  last.Follow("Size", middle, "Size");
  EXPECT_EQ(size(last), 1);
  last->Update(nullptr);
  // The Size of middle is itself a link, so the number can be had from first without building
  // middle.
  EXPECT_EQ(middle.Builds(), 0) << "it only passes the number on";
  middle.Follow("Size", other, "Size");
  EXPECT_EQ(size(last), 2);
  // As an output, the number is something that middle has to make, so updating last must now build
  // it, though the link is still there.
  middle.access->SetQuality(middle.Key("Size"), sp_OUT);
  // Last is up to date since the first update, so it needs this mark for the next one to do its
  // work.
  last->SetUpToDate(FALSE);
  last->Update(nullptr);
  EXPECT_EQ(middle.Builds(), 1) << "its build makes the number";
  // A value of its own takes the place of the link in middle, while last goes on following middle
  // and so reads 3.
  middle.access->SetDouble(middle.Key("Size"), 3);
  EXPECT_EQ(size(last), 3);
}

TEST(Attributes, NumbersAndTextsStayWhenWhatTheyFollowGoes) {
  const Part part;
  const Feature maker = part.Make("maker"), reader = part.Make("reader"), last = part.Make("last");
  maker.access->SetDouble(maker.Key("Size"), 2.5);
  maker.access->SetInteger(maker.Key("Count"), 7);
  maker.access->SetBoolean(maker.Key("Flag"), TRUE);
  maker.access->SetString(maker.Key("Text"), "kept");
  maker.access->SetInteger(maker.Key("Numbers"), 1);
  // Two links in a row for each kind, so that the values have to survive at reader, which follows
  // maker directly, and at last, which reaches it through reader.
  for (const char* const attribute : {"Size", "Count", "Flag", "Text", "Numbers"}) {
    EXPECT_EQ(reader.Follow(attribute, maker, attribute), S_OK);
    EXPECT_EQ(last.Follow(attribute, reader, attribute), S_OK);
  }
  const Feature other = part.Make("other");
  EXPECT_EQ(other.Follow("Size", maker, "Count"), S_OK);
  EXPECT_EQ(other.access->GetDouble(other.Key("Size")), 7) << "a whole number is a real one, too";

  // Unlike a link to a feature, which loses its value with its end, a link to a number or text has
  // to leave the last value behind.
  ZORISpecObject_var(part.part.object)->Remove(maker.object, 0);
  for (const Feature& each : {reader, last}) {
    EXPECT_EQ(each.access->GetDouble(each.Key("Size")), 2.5);
    EXPECT_EQ(each.access->GetInteger(each.Key("Count")), 7);
    EXPECT_TRUE(each.access->GetBoolean(each.Key("Flag")));
    EXPECT_EQ(each.access->GetString(each.Key("Text")), "kept");
    EXPECT_EQ(each.access->GetInteger(each.Key("Numbers"), 1), 1);
  }
  // The number that came from an integer attribute is kept as a real one, too.
  EXPECT_EQ(other.access->GetDouble(other.Key("Size")), 7);
}

TEST(Attributes, AListKeepsTheItemsThatItFollowedBesideTheOneThatIsSet) {
  const Part part;
  const Feature maker = part.Make("maker"), reader = part.Make("reader");
  const ZORISpecAttrKey_var numbers = reader.Key("Numbers");
  for (const int each : {1, 2, 3}) maker.access->SetInteger(maker.Key("Numbers"), each);
  // The list that is followed has 3 items. Position 0 appends, 2 overwrites the second item, and 4
  // is the place right behind the end, so it appends as well.
  const std::pair<int, std::vector<int>> cases[] = {{0, {1, 2, 3, 9}}, {2, {1, 9, 3}}, {4, {1, 2, 3, 9}}};
  for (const auto& [position, expected] : cases) {
    // The round before turned the list into one of reader's own, so it has to follow maker again
    // to start from 1, 2, 3.
    reader.Follow("Numbers", maker, "Numbers");
    EXPECT_EQ(reader.access->SetInteger(numbers, 9, 5), E_FAIL) << "beyond the end";
    EXPECT_EQ(reader.access->SetInteger(numbers, 9, position), S_OK);
    ZORRawCollint found;
    reader.access->GetListInteger(numbers, found);
    EXPECT_EQ(std::vector<int>(found.begin(), found.end()), expected) << position;
  }
  // The writes went to reader's own copy of the items, and the list of maker keeps its length.
  EXPECT_EQ(maker.access->GetListSize(maker.Key("Numbers")), 3);
}

TEST(Attributes, OnlyInputsMarkTheFeatureAndWhatDependsOnIt) {
  const Part part;
  // A chain: boss takes plate as input, and top takes boss. A mark on plate therefore has to pass
  // through boss to get to top.
  const Feature plate = part.Add("plate"), boss = part.Add("boss", {plate}), top = part.Add("top", {boss});
  part.Update();
  // Count is no input, so writing it leaves plate up to date, while writing Size marks plate and
  // what comes after it.
  plate.access->SetInteger(plate.Key("Count"), 1);
  EXPECT_TRUE(plate.IsUpToDate());
  plate.access->SetDouble(plate.Key("Size"), 1);
  EXPECT_FALSE(plate.IsUpToDate());
  EXPECT_FALSE(top.IsUpToDate());
  part.Update();

  const ZORISpecAttrKey_var size = plate.Key("Size");
  plate.access->SetQuality(size, sp_NEUTRAL);
  EXPECT_EQ(size->GetQuality(), sp_NEUTRAL);
  plate.access->SetDouble(size, 2);
  // Turning the attribute back into an input doesn't mark the feature for what was written in the
  // meantime. The quality at the time of the write decides.
  plate.access->SetQuality(size, sp_IN);
  EXPECT_TRUE(plate.IsUpToDate()) << "written while neutral";

  plate->SetUpToDate(FALSE);
  // Leaves top up to date behind a plate that isn't. Marking that stopped at the first feature
  // already marked would never get to top.
  top->SetUpToDate(TRUE);
  plate.access->SetDouble(size, 3);
  EXPECT_FALSE(top.IsUpToDate()) << "a later mark reaches it behind features that are marked already";
}

TEST(Features, RemovedTheyReadAsNullAndNobodyPointsAtThem) {
  const Part part;
  // Plate is an input twice, so removing it has to clear both references for Inputs to end up
  // without a value.
  const Feature plate = part.Add("plate"), boss = part.Add("boss", {plate, plate});
  const Feature inner = part.Make("inner");
  plate.Point("Parts", inner);
  // Inner is the feature made last so far, so its number is the one that later features have to
  // exceed.
  const unsigned int last = part.document->GetContainer() ? ZORGetUniqueIdentifier(inner) : 0;
  // Brings boss up to date, so that its mark below can only come from the removal.
  part.Update();
  part.body->Remove(plate.object, 0);
  EXPECT_TRUE(plate->IsNull());
  EXPECT_TRUE(inner->IsNull()) << "components go along";
  EXPECT_FALSE(boss.access->IsValued(boss.Key("Inputs")));
  EXPECT_FALSE(boss.IsUpToDate());
  EXPECT_EQ(part.body.Names("_FtrList"), "boss");
  // The handle outlives the feature, so calls through it have to fail in an orderly way: writing
  // and referring give E_FAIL, and making an instance gives no object.
  EXPECT_EQ(plate.access->SetInteger(boss.Key("Count"), 1), E_FAIL);
  EXPECT_EQ(boss.Point("Input", plate), E_FAIL);
  EXPECT_FALSE(plate->Instanciate("", part.document->GetContainer()));
  part.body->Remove(plate.object, 0);  // a second removal does no harm
  EXPECT_GT(ZORGetUniqueIdentifier(part.Make("")), last) << "numbers aren't used again";
  EXPECT_EQ(part.Make("boss")->GetName(), "boss.1");
  // The unnamed feature made two lines above took the first number for this type, so this one gets
  // 2.
  EXPECT_EQ(part.Make("")->GetName(), "TestShape.2");
  part.body->Remove(part.body.Get("_FtrList").object, 0);
  ZORISpecObject_var(part.part.object)->Remove(part.body.object, 0);
  EXPECT_FALSE(part.body->IsNull()) << "the main body stays";
}

TEST(Features, ChildrenMoveWithTheirPositions) {
  const Part part;
  const Feature a = part.Add("a"), b = part.Add("b"), c = part.Add("c");
  const ZORIDescendants_var body(part.body.object);
  // Moving a to position 3 closes the gap that it leaves: "a b c" becomes "b c a".
  body->ChangePosition(a.object, 3);
  EXPECT_EQ(part.body.Names("_FtrList"), "b c a");
  EXPECT_EQ(body->GetPosition(c.object), 2);
  ZORIMechanicalFeature_var(a.object)->InsertAfter(b);
  EXPECT_EQ(part.body.Names("_FtrList"), "b a c");
  ZORIMechanicalFeature_var(b.object)->InsertAfter(c);
  EXPECT_EQ(part.body.Names("_FtrList"), "a c b");
  ZORIMechanicalFeature_var(a.object)->InsertAfter(b);
  // C is at the front already. Prepending it again must neither change the order nor enter it
  // twice.
  body->Prepend(c.object);
  EXPECT_EQ(part.body.Names("_FtrList"), "c b a");
  const ZORIDescendants_var other(b.object);
  // A new father takes the child away from the old one, so the removal from body that follows
  // finds no such child and has to leave a with b.
  other->AddChild(a.object, 1);
  body->RemoveChild(a.object);
  EXPECT_EQ(a.Father(), b) << "another father's child";
  ZORListValZORISpecObject_var all;
  body->GetAllChildren("ZORISpecObject", all);
  // C and b are children of body, and a is a child of b. The list counts from 1 and reads c, a, b.
  ASSERT_EQ(all.Size(), 3);
  EXPECT_EQ(all[2]->GetName(), "a") << "descendants come before their father";
  // GetChildAtPosition looks at direct children only. There are two left, so position 3 gives no
  // object.
  EXPECT_FALSE(body->GetChildAtPosition(3));
}

}  // namespace
