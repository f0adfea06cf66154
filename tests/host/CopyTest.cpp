// Copies through the clipboard, as containers make them.
#include <gtest/gtest.h>

#include "DesignedPart.h"
#include "Features.h"
#include "FindAppropriateNameForNewInstance.h"
#include "ObjectCCP_SPEC.h"
#include "OwnedList.h"
#include "TestFeatures.h"
#include "ZORBRepAccess.h"
#include "ZORClipboard.h"
#include "ZORIAlias.h"
#include "ZORIDescendants.h"
#include "ZORIMechanicalRootFactory.h"
#include "ZORIMfBRep.h"
#include "ZORIPrtManagement.h"
#include "ZORIPrtPart.h"
#include "ZORMbiErrUpdate.h"
#include "ZORMfFeaturization.h"
#include "ZORPathElement.h"

namespace {

enum class Step { None, Create, Update };
// Shared by all features of type TestOther. A test must set it back to None, or later copies in
// other tests would fail too.
Step g_failing = Step::None;

// Lets a copy fail at the step that a test chooses. At the step Update it has already changed the document
// that it is pasted into.
class RefusingCopy : public ZORExtension<RefusingCopy, ObjectCCP_SPEC> {
 public:
  // Only TestOther is copied by this class, so a selection can mix features that refuse with
  // others that don't.
  static constexpr ZORClassInfo Info{4, ObjectCCP_SPEC::MetaObject, {"TestOther"}};

  // Raises before the base class has made anything for this feature.
  int Create(ZORBaseUnknown_Associations& associations, const ZORFormat* format) override {
    RaiseIf(Step::Create);
    return ObjectCCP_SPEC::Create(associations, format);
  }
  // Lets the base class finish, then changes three more things that a failed paste has to take
  // back: the list of the body, the current feature and the state of the body. Dropping the new
  // features alone wouldn't restore these.
  int Update(ZORBaseUnknown_Associations& associations, const ZORFormat* format, Features* targets) override {
    const int count = ObjectCCP_SPEC::Update(associations, format, targets);
    // Copying into the clipboard runs this step too. A feature there may have no document, and
    // then nothing is changed before the error is raised.
    const ZORDocument* const document = ZORSpecGetObjectDocument(GetImpl());
    if (g_failing == Step::Update && document) {
      ZORISpecObject_var body;
      ZORIPrtPart_var(document->GetPart())->GetPartBody(body.Receive());
      ZORIDescendants_var(body)->Append(ZORISpecObject_var(GetImpl()));
      ZORIPrtManagement_var(document->GetPart())->SetCurrentFeature(ZORISpecObject_var(GetImpl()));
      body->SetUpToDate(FALSE);
    }
    RaiseIf(Step::Update);
    return count;
  }

 private:
  static void RaiseIf(Step step) {
    if (g_failing == step) ZORError::Throw(new ZORMbiErrUpdate, __FILE__, __LINE__);
  }
};

ZOR_REGISTER_BOA(ZORICutAndPastable, RefusingCopy)

void Copy(const ZORDocument& document, std::initializer_list<ZORISpecObject*> features) {
  // Copying takes two steps: BoundaryExtract turns the selection into a boundary, and Extract puts
  // this boundary into the clipboard while it is open.
  const ZORICutAndPastable_var container(document.GetContainer());
  Features selection, boundary;
  for (ZORISpecObject* feature : features) selection.Append(feature);
  EXPECT_GT(container->BoundaryExtract(boundary, &selection, nullptr), 0);
  ZOROpenClipboard();
  try {
    EXPECT_TRUE(container->Extract(boundary, nullptr));
  } catch (...) {
    // An error must not leave the clipboard open, since the tests go on to use it after a refused
    // copy.
    ZORCloseClipboard();
    throw;
  }
  ZORCloseClipboard();
}

// Asks the clipboard what it offers, hands this to the container of the document, and answers the
// new features in the order of the returned paths. Nothing is taken out of the clipboard, so it
// can be pasted again.
std::vector<Feature> Paste(const ZORDocument& document) {
  Features offered;
  const ZORICutAndPastable_var clipboard(&ZORGetClipboard());
  EXPECT_GT(clipboard->BoundaryExtract(offered, nullptr, nullptr), 0);
  OwnedList<Features> paths;
  paths.Receive() = ZORICutAndPastable_var(document.GetContainer())->Paste(offered, nullptr, nullptr);
  std::vector<Feature> pasted;
  for (const ZORBaseUnknown_var& path : paths) {
    auto* const way = dynamic_cast<ZORPathElement*>(path.Get());
    pasted.emplace_back(ZORISpecObject_var(way->SearchObject(ZORISpecObject::ClassName())));
  }
  return pasted;
}

// Tells whether the call raises a ZORError. Any other exception passes through and fails the test.
template <class Call>
bool Raises(const Call& call) {
  try {
    call();
    return false;
  } catch (ZORError* error) {
    error->Flush();
    return true;
  }
}

Feature AddBody(const Part& part) {
  const ZORIMechanicalRootFactory_var factory(part.document->GetContainer());
  return factory->CreateSolidBody("Box", part.part);
}

std::string ChildrenOf(const Feature& father) { return father.Names("_FtrList"); }

// Puts a space behind each name, the last one included, so expected texts end with a space.
std::string ListPointingAt(const Feature& feature) {
  OwnedList<Features> pointing;
  feature.access->ListPointingFeatures(nullptr, nullptr, pointing.Receive());
  std::string names;
  for (const ZORBaseUnknown_var& each : pointing)
    names += ZORISpecObject_var(each)->GetName().GetText() + " ";
  return names;
}

// In the copied body, "boss" refers to "base", which is copied along, and to "plate", which isn't. In another
// document, the copy of "boss" refers to the copy of "base" only.
TEST(Copies, ReferToEachOtherAndToWhatStaysInTheirDocument) {
  Part source, target;
  // Add puts "plate" into the body of the part. Make leaves "base" and "boss" outside of it, so
  // that they can be appended to the box below.
  const Feature plate = source.Add("plate"), box = AddBody(source);
  const Feature base = source.Make("base"), boss = source.Make("boss");
  for (const Feature& child : {base, boss}) ZORIDescendants_var(box.object)->Append(child.object);
  boss.Point("Inputs", plate);
  boss.Point("Inputs", base);
  boss.Follow("Size", base, "Size");
  base.access->SetDouble(base.Key("Size"), 7);
  source.Update();
  // Taken after the update, to show at the end that pasting didn't build the original again.
  const int builds = boss.Builds();

  Copy(*source.document, {box});
  // The body points at the plate because it holds it, and "boss" because the plate is its input. A
  // copy that waits in the clipboard must not appear here.
  EXPECT_EQ(ListPointingAt(plate), "PartBody boss ") << "the clipboard is no part of the model";
  for (const Part* const into : {&source, &target}) {
    SCOPED_TRACE(into == &source ? "same document" : "another document");
    const std::vector<Feature> pasted = Paste(*into->document);
    ASSERT_EQ(pasted.size(), 1u);
    // Positions in a list begin at 1, and the children keep their order: first the copy of "base",
    // then that of "boss".
    const Feature newBox = pasted[0], newBase = newBox.Get("_FtrList", 1),
                  newBoss = newBox.Get("_FtrList", 2);
    EXPECT_EQ(newBox.Father().object, into->part.object);
    ASSERT_TRUE(newBoss.object);
    // The inputs of "boss" are plate and base. In the same document both are kept, so the new base
    // is second of 2. In the other document the plate is dropped, which makes it first of 1.
    EXPECT_EQ(newBoss.Get("Inputs", into == &source ? 2 : 1).object, newBase.object);
    EXPECT_EQ(newBoss.access->GetListSize(newBoss.Key("Inputs")), into == &source ? 2 : 1);
    EXPECT_EQ(newBoss.access->GetDouble(newBoss.Key("Size")), 7);
    // The value 7 could be a mere copy of a number. Only a link to the new base turns the 8 up in
    // the new boss as well. The original must still have 7 afterwards.
    newBase.access->SetDouble(newBase.Key("Size"), 8);
    EXPECT_EQ(newBoss.access->GetDouble(newBoss.Key("Size")), 8);
    into->Update();
    EXPECT_TRUE(newBoss.IsUpToDate());
  }
  EXPECT_EQ(boss.access->GetDouble(boss.Key("Size")), 7);
  EXPECT_EQ(boss.Builds(), builds);
}

TEST(Copies, OutliveTheirSource) {
  Part target;
  {
    // The block ends the source part before anything is pasted, so the clipboard can't rely on the
    // document it was filled from.
    Part source;
    const Feature plate = source.Add("plate"), boss = source.Add("boss", {plate});
    const Feature rib = source.Add("rib"), post = source.Add("post");
    boss.access->SetString(boss.Key("Text"), "kept");
    boss.Follow("Size", rib, "Size");  // the rib's "Size" follows another one itself
    rib.Follow("Size", post, "Size");
    // The 7 reaches "boss" over two links, from post to rib to boss. As neither rib nor post is
    // copied, the copy must get the 7 as a value of its own.
    post.access->SetDouble(post.Key("Size"), 7);
    Copy(*source.document, {boss});
    source.part->Remove(plate.object, 0);  // the source may lose what the clipboard remembers
  }
  // The second round shows that pasting doesn't use up the clipboard.
  for (int times = 1; times <= 2; ++times) {
    const std::vector<Feature> pasted = Paste(*target.document);
    ASSERT_EQ(pasted.size(), 1u);
    EXPECT_EQ(pasted[0].access->GetString(pasted[0].Key("Text")), "kept");
    EXPECT_EQ(pasted[0].access->GetDouble(pasted[0].Key("Size")), 7);
    EXPECT_EQ(pasted[0].Names("Inputs"), "");
  }
}

TEST(Copies, AreMadeFromOneDocumentAtATime) {
  const Part left, right;
  const Feature nut = left.Make("nut"), bolt = right.Make("bolt");
  Copy(*left.document, {nut});
  // The two features lie in different documents, so the whole copy is refused, including the nut
  // that could be copied alone.
  EXPECT_TRUE(Raises([&] { Copy(*left.document, {nut, bolt}); }));
  for (const Part* part : {&left, &right}) EXPECT_FALSE(part->Find("TestShape.1").object);
  // One feature comes out: the nut of the first copy, which the refused one didn't replace.
  EXPECT_EQ(Paste(*right.document).size(), 1u) << "the clipboard has what it had";
}

// What a designer notices of a document: its features, the current one, and whether it must be saved.
struct State {
  explicit State(const Part& part) : dirty(part.document->IsDirty()) {
    // Makes one line for each feature, with its shown name, "ok" or "old", the stamp of its last
    // update and its children. The stamp also betrays a feature that was made late and then
    // updated again.
    for (ZORFeature* feature : part.document->GetContainer()->GetFeatures()) {
      const ZORFeature::Stamps stamps = feature->GetStamps();
      features += feature->GetShownName() + (stamps.upToDate ? " ok " : " old ") +
                  std::to_string(stamps.update) + " " + ChildrenOf(ZORISpecObject_var(feature)) + "\n";
    }
    // Without a current feature the text stays empty, so "none" can be compared like a name.
    const Feature currentFeature = part.part.Get("_CurrentFeature");
    if (currentFeature.object) current = currentFeature->GetName().GetText();
  }
  bool operator==(const State&) const = default;

  std::string features, current;
  int dirty;
};

TEST(Copies, ThatFailLeaveEverythingAsItWas) {
  Part source, target;
  // "first" copies without trouble and stands before "other" in the selection, so a failure at
  // "other" can find work on "first" that must be undone.
  const Feature first = source.Make("first"), other = source.Make("other", "TestOther");
  const Feature kept = target.Add("kept"), user = target.Add("user", {kept});
  target.Update();
  // The first round has no current feature and the second has one. Undoing must restore both, the
  // empty state too.
  for (const bool hasCurrent : {false, true}) {
    if (hasCurrent) ZORIPrtManagement_var(target.part.object)->SetCurrentFeature(kept.object);
    // Must come before the state is taken. If the document were dirty already, a mark left by the
    // failed paste wouldn't show.
    target.document->GetContainer()->SetModified(false);
    const State before(target);
    Copy(*source.document, {first, other});
    for (const Step step : {Step::Create, Step::Update}) {
      SCOPED_TRACE(step == Step::Create ? "Create" : "Update");
      g_failing = step;
      EXPECT_TRUE(Raises([&] { Paste(*target.document); }));
      const State after(target);
      EXPECT_EQ(after.features, before.features);
      EXPECT_EQ(after.current, before.current);
      EXPECT_EQ(after.dirty, before.dirty);

      // A copy that is refused doesn't empty the clipboard.
      EXPECT_TRUE(Raises([&] { Copy(*source.document, {other}); }));
      // Failing ends here, before the next look into the clipboard and before the last paste.
      g_failing = Step::None;
      Features offered;
      // The refused copy held one feature. Two are offered, so the clipboard still has "first" and
      // "other".
      EXPECT_EQ(ZORICutAndPastable_var(&ZORGetClipboard())->BoundaryExtract(offered, nullptr, nullptr), 2);
    }
  }
  EXPECT_EQ(Paste(*target.document).size(), 2u);
  EXPECT_TRUE(user.IsUpToDate());
}

// Both parts number their features alike, so a copy could take a face of the other part for its own.
TEST(Copies, OfSelectionsFindTheirFacesOnlyWhereTheyAre) {
  DesignedPart source, target;
  for (DesignedPart* const part : {&source, &target}) {
    // Equal blocks, made in the same order, get the same numbers in both parts. Only the document
    // can tell their faces apart.
    part->AddBlock("Plate", {100, 60, 10}, {0, 0, 0});
    ASSERT_EQ(part->Update(), "");
  }
  const ZORISpecObject_var user = source.AddBlock("User", {5, 5, 5}, {90, 0, 10});
  // The point is the middle of the plate's top face: half of 100, half of 60, and at height 10.
  // The block "User" stands beside it, near a corner.
  const ZORISpecObject_var face =
      DesignedPart::Keep(source.Pick(2, {50, 30, 10}), MfInitialFeatureSupport, user);
  Copy(*ZORSpecGetObjectDocument(face), {face});
  for (const DesignedPart* const part : {&source, &target}) {
    const std::vector<Feature> pasted = Paste(*ZORSpecGetObjectDocument(part->GetPart()));
    ASSERT_EQ(pasted.size(), 1u);
    const ZORIMfBRep_var copy(pasted[0].object);
    Features supports, accesses;
    copy->GetSupportFeatures(supports);
    copy->GetBRepAccesses({}, accesses);
    // In the source, the copy finds the plate and its one face. In the target it must find
    // nothing, although a face with the same numbers exists there.
    EXPECT_EQ(supports.Size() > 0, part == &source);
    EXPECT_EQ(accesses.Size(), part == &source ? 1 : 0);
  }
}

// `nameFor` answers which name "copy" would get when its designer wants the given one.
TEST(Copies, GetNamesThatNobodyElseShows) {
  Part part;
  const Feature lug = part.Make("lug"), copy = part.Make("copy"), other = part.Make("other");
  const auto nameFor = [&](const char* name) {
    ZORUnicodeString newName;
    FindAppropriateNameForNewInstance(part.document->GetContainer(), nullptr, name, newName, copy);
    return std::string(newName.GetText());
  };
  const auto rename = [](const Feature& feature, const char* name) {
    ZORIAlias_var(feature.object)->SetAlias(name);
  };
  EXPECT_EQ(nameFor("Lug"), "Lug");
  rename(lug, "Lug");
  rename(copy, "Lug");
  // Both "lug" and "copy" show "Lug" now. The name of "copy" itself doesn't count, but that of
  // "lug" does.
  EXPECT_EQ(nameFor("Lug"), "Lug.1");
  rename(other, "Lug.1");
  // "Lug" and "Lug.1" are both taken. Wanting "Lug.1" counts on to "Lug.2" and doesn't give
  // "Lug.1.1".
  for (const char* name : {"Lug", "Lug.1"}) EXPECT_EQ(nameFor(name), "Lug.2") << name;
  rename(lug, "Drill 8.5");
  // The 5 belongs to the name and is no counter, so a number is added instead of going on to
  // "Drill 8.6".
  EXPECT_EQ(nameFor("Drill 8.5"), "Drill 8.5.1");
  rename(lug, "Plate");
  EXPECT_EQ(nameFor("Lug"), "Lug") << "its own name is free for it";
  rename(lug, "Lug");
  ZORFeature::Behind(other.object)->Delete();
  // "lug" has "Lug" again, while deleting "other" has freed "Lug.1". Once "lug" is deleted too,
  // the plain name is free.
  EXPECT_EQ(nameFor("Lug"), "Lug.1");
  ZORFeature::Behind(lug.object)->Delete();
  EXPECT_EQ(nameFor("Lug"), "Lug");
}

}  // namespace
