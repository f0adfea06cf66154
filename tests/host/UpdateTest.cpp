/*
 * Checks which features an update builds, how often and in which state it leaves them, and what
 * listeners hear of changes and removals. Most tests build a small graph, update it once to get a
 * settled state, make one change and then compare build counts and marks. Because the counts add
 * up over the whole test, an expected number includes the earlier updates. The later tests attach
 * listeners that change, remove or refuse something in the middle of an operation. Several of them
 * first run a removal that is refused and then the same one for real, as the features are gone
 * after that.
 */
#include <functional>
#include <memory>
#include <set>

#include "KeptMarks.h"
#include "RemoveFromDocument.h"
#include "TestFeatures.h"
#include "ZORISpecEvents.h"
#include "ZORMbiErrorServices.h"
#include "ZORMfErrUpdate.h"
#include "ZORSpecNewEvents.h"

namespace {

TEST(Update, BuildsEachFeatureOnceAndOnlyWhatChanged) {
  const Part part;
  const Feature plate = part.Add("plate");
  const Feature left = part.Add("left", {plate}), right = part.Add("right", {plate});
  const Feature joined = part.Add("joined", {left, right});
  const Feature apart = part.Add("apart");
  // Updates only what "joined" needs. The plate is reached on two ways, through "left" and
  // "right", and still is built once.
  joined->Update(nullptr);
  EXPECT_EQ(plate.Builds(), 1);
  EXPECT_EQ(joined.Builds(), 1);
  EXPECT_EQ(apart.Builds(), 0);
  // The first of these builds only "apart", the second nothing.
  part.Update();
  part.Update();
  EXPECT_EQ(joined.Builds(), 1);
  EXPECT_EQ(apart.Builds(), 1);

  // The stamp tells whether a feature was updated again. The plate lies before the change, so its
  // stamp must stay.
  const int stamp = plate->GetUpdateStamp();
  left.access->SetDouble(left.Key("Size"), 1);
  EXPECT_FALSE(part.part.IsUpToDate());
  part.Update();
  EXPECT_TRUE(part.part.IsUpToDate());
  EXPECT_EQ(plate->GetUpdateStamp(), stamp);
  EXPECT_EQ(right.Builds(), 1);
  EXPECT_EQ(left.Builds(), 2);
  EXPECT_EQ(joined.Builds(), 2);
}

// Each round opens the same file, updates it and closes it without saving. A stamp counted on from
// the saved one would come out the same each time, and two different states would share a stamp.
TEST(Update, AStampNeverComesBackAfterClosingWithoutSaving) {
  const std::string path = TestFolder() / "stamps.doc";
  ZORUnicodeString reason;
  {
    const Part part;
    part.Add("plate");
    part.Update();
    ASSERT_EQ(part.document->SaveAs(path, reason), S_OK) << reason.GetText();
  }
  std::set<int> stamps;
  for (const double size : {1, 2, 3}) {
    ZORDocument* opened = nullptr;
    ASSERT_EQ(ZORDocument::Open(path, opened, reason), S_OK) << reason.GetText();
    const Part part(opened);
    const Feature plate = part.Find("plate");
    // This inserts the saved stamp in each round, but a set keeps it once. With one new stamp per
    // round, that makes 1 + 3 = 4.
    stamps.insert(plate->GetUpdateStamp());
    plate.access->SetDouble(plate.Key("Size"), size);
    part.Update();
    stamps.insert(plate->GetUpdateStamp());
  }
  EXPECT_EQ(stamps.size(), 4U) << "the saved state, and three that were lost";
  EXPECT_GT(*stamps.begin(), 0);
}

TEST(Update, AsksTheMakerOfAResultFirst) {
  const Part part;
  const Feature reader = part.Add("reader"), linked = part.Add("linked");
  // Neither of these is a child of the body, so the update finds the maker only through those that
  // use its result.
  const Feature maker = part.Make("maker"), result = part.Make("result", "TestOther");
  maker.Point("Result", result);
  reader.Point("Input", result);
  linked.Follow("Input", maker, "Result");
  part.Update();
  EXPECT_EQ(maker.Builds(), 1);
  EXPECT_TRUE(result.IsUpToDate());
  // The change has to pass from the maker to its result, and from there to both users, one by
  // reference and one by a linked attribute.
  maker.access->SetDouble(maker.Key("Size"), 1);
  EXPECT_FALSE(reader.IsUpToDate());
  EXPECT_FALSE(linked.IsUpToDate());
}

TEST(Update, IsDueForWhoeverGetsAResultThatIsNotBuiltYet) {
  const Part part;
  const Feature maker = part.Add("maker"), reader = part.Add("reader", {maker});
  const Feature ready = part.Make("ready", "TestOther"), late = part.Make("late", "TestOther");
  // Built before the maker gets it, so handing it over leaves nothing to do. "late" is not, so the
  // maker becomes due again and its reader with it.
  ready->Update(nullptr);
  part.Update();
  maker.Point("Result", ready);
  EXPECT_TRUE(maker.IsUpToDate());
  maker.Point("Result", late);
  EXPECT_FALSE(maker.IsUpToDate());
  EXPECT_FALSE(reader.IsUpToDate());
  part.Update();
  EXPECT_TRUE(late.IsUpToDate());
  EXPECT_EQ(maker.Builds(), 2);
}

TEST(Update, AFailureStopsOnlyWhatDependsOnIt) {
  const Part part;
  const Feature plate = part.Add("plate"), boss = part.Add("boss", {plate}), top = part.Add("top", {boss});
  const Feature apart = part.Add("apart");
  // Three features need a look at the failed boss or come after it. The plate and "apart" are
  // finished all the same, and the error is reported at the end.
  boss.Fail("the boss can't be made");
  EXPECT_EQ(part.UpdateError(), "the boss can't be made");
  EXPECT_TRUE(plate.IsUpToDate());
  EXPECT_TRUE(apart.IsUpToDate());
  EXPECT_FALSE(boss.IsUpToDate());
  EXPECT_FALSE(top.IsUpToDate());
  EXPECT_EQ(boss.Builds(), 1) << "not again for those that need it";
  EXPECT_EQ(top.Builds(), 0);
  EXPECT_TRUE(ZORMbiErrorServices::HasUpdateError(boss));
  // Only the feature that failed carries the error. "top" is merely late.
  EXPECT_FALSE(ZORMbiErrorServices::HasUpdateError(top));
  // Marks the boss as late again, so the next update tries it and its new error replaces the old
  // one.
  boss.Fail("another reason");
  EXPECT_EQ(part.UpdateError(), "another reason");
  EXPECT_EQ(ZORMbiErrorServices::GetUpdateError(boss)->GetDiagnostic(), "another reason");
  boss.Fail("");
  part.Update();
  EXPECT_FALSE(ZORMbiErrorServices::HasUpdateError(boss));
  EXPECT_EQ(top.Builds(), 1);
  // The plate was built in the first update, and none of the failures or repeated tries after it
  // made it build again.
  EXPECT_EQ(plate.Builds(), 1);
}

// A feature updates the feature in its attribute "Note" itself. Some boolean operations do this with their
// first operand, to see whether there is material to remove from.
TEST(Update, AFailureIsNotTriedAgainForWhoUpdatesItsInputsItself) {
  const Part part;
  const Feature boss = part.Add("boss"), slot = part.Add("slot", {boss});
  const Feature hole = part.Add("hole", {slot}), groove = part.Add("groove", {hole});
  // The hole and the groove now start updates from within their own, besides those of their
  // inputs. The failed boss is met again in each of them, and one build has to do.
  hole.Point("Note", slot);
  groove.Point("Note", hole);
  boss.Fail("the boss can't be made");
  EXPECT_EQ(part.UpdateError(), "the boss can't be made");
  EXPECT_EQ(boss.Builds(), 1);
  boss.Fail("");
  part.Update();
  EXPECT_EQ(boss.Builds(), 2);
  EXPECT_TRUE(groove.IsUpToDate());
}

TEST(Update, ACycleIsAnErrorOfItsFeatures) {
  const Part part;
  const Feature a = part.Add("a"), b = part.Add("b", {a}), c = part.Add("c", {b}),
                after = part.Add("after", {c});
  const Feature apart = part.Add("apart");
  // Closes the circle: "a" needs "c", "c" needs "b", and "b" needs "a". The message begins with
  // the feature that is updated and follows its inputs, so for "b" it reads "b, a, c".
  a.Point("Input", c);
  for (const auto& [member, cycle] :
       {std::pair(a, "a, c, b"), std::pair(b, "b, a, c"), std::pair(c, "c, b, a")}) {
    EXPECT_EQ(ErrorOf(member), std::string("These elements need each other to be updated: ") + cycle +
                                   ". Remove one of their links.");
    EXPECT_TRUE(ZORMbiErrorServices::HasUpdateError(member));
  }
  EXPECT_NE(part.UpdateError(), "");
  EXPECT_TRUE(apart.IsUpToDate());
  EXPECT_FALSE(after.IsUpToDate());
  // "after" needs the cycle but isn't part of it, so it stays late without an error of its own.
  EXPECT_FALSE(ZORMbiErrorServices::HasUpdateError(after));
  // The cycle is found before any of its features is built.
  EXPECT_EQ(a.Builds() + b.Builds() + c.Builds() + after.Builds(), 0);
  // Taking away one link is enough, and no error from before may keep the features from being
  // built.
  a.access->UnsetValue(a.Key("Input"));
  part.Update();
  EXPECT_EQ(after.Builds(), 1);
}

TEST(Update, GoesOnWithWhatBuildsMark) {
  constexpr int Length = 2000;
  const Part part;
  std::vector<Feature> row;
  for (int i = 0; i < Length; ++i) row.push_back(part.Add(""));
  const Feature user = part.Add("user", {row.front()});
  part.Update();
  for (int i = 1; i < Length; ++i) row[i].Point("Touched", row[i - 1]);  // each build marks the one before
  // Only the last feature is late at first. Its build marks the one before it, and so on down to
  // the front, against the order of the row. A single pass from front to back would not be enough.
  row.back()->SetUpToDate(FALSE);
  part.Update();
  EXPECT_TRUE(part.part.IsUpToDate());
  // One build from the first update and one from the marks. The user depends on the front, so it
  // is built twice as well.
  EXPECT_EQ(row.front().Builds(), 2);
  EXPECT_EQ(user.Builds(), 2);

  // A failed feature is built again when the build of another feature marks it, as that build may have
  // repaired it.
  row[1].Fail("no");
  row[2]->SetUpToDate(FALSE);
  EXPECT_EQ(part.UpdateError(), "no");
  EXPECT_EQ(row[1].Builds(), 4);
  EXPECT_TRUE(row[2].IsUpToDate());
}

TEST(Update, FeaturesThatMarkEachOtherForEverAreAnError) {
  const Part part;
  const Feature apart = part.Add("apart"), left = part.Add("left"), right = part.Add("right");
  const Feature after = part.Add("after", {right});
  left.Point("Touched", right);
  right.Point("Touched", left);
  // Each build makes the other one late, so this update could run for ever. It has to stop by
  // itself and name the two, but not "apart".
  const std::string error = part.UpdateError();
  EXPECT_NE(error.find("left"), std::string::npos) << error;
  EXPECT_NE(error.find("right"), std::string::npos) << error;
  EXPECT_EQ(error.find("apart"), std::string::npos) << error;
  EXPECT_TRUE(apart.IsUpToDate());
  EXPECT_FALSE(part.part.IsUpToDate());
  // One direction is enough to break the circle: the right one still marks the left one, whose
  // build then marks nothing.
  left.access->UnsetValue(left.Key("Touched"));
  part.Update();
  EXPECT_TRUE(part.part.IsUpToDate());
  EXPECT_FALSE(ZORMbiErrorServices::HasUpdateError(part.part, TRUE));
}

// When features that mark each other fail, the designer reads why, not that they mark each other.
TEST(Update, FailuresThatMarkEachOtherComeToAnEnd) {
  const Part part;
  const Feature plate = part.Add("plate"), boss = part.Add("boss", {plate});
  // Building the boss makes its own input late before it fails, so plate and boss could take turns
  // without end.
  boss.Point("Touched", plate);
  boss.Fail("the boss can't be made");
  EXPECT_EQ(part.UpdateError(), "the boss can't be made");
  plate.Point("Touched", boss);
  // The plate is an input of the boss, so now its failure is the one to report.
  plate.Fail("nor can the plate");
  EXPECT_EQ(part.UpdateError(), "nor can the plate");
}

// One stack frame or more per link could overflow the stack at this length. Marking, updating,
// failing and removing are all run over the whole chain.
TEST(Update, LongChainsNeedNoDeepStack) {
  constexpr int Length = 5000;
  const Part part;
  std::vector<Feature> chain;
  for (int i = 0; i < Length; ++i) {
    chain.push_back(part.Add(""));
    if (i > 0) chain[i].Follow("Input", chain[i - 1], "Result");
  }
  part.Update();
  chain.front().access->SetDouble(chain.front().Key("Size"), 1);
  EXPECT_FALSE(chain.back().IsUpToDate());
  // Starts at the far end, so the update has to find its way through the whole chain back to the
  // front.
  chain.back()->Update(nullptr);
  EXPECT_EQ(chain.back().Builds(), 2);
  chain.front().Fail("no");
  EXPECT_EQ(ErrorOf(chain.back()), "no");
  // The two builds that succeeded, and the one that failed.
  EXPECT_EQ(chain.front().Builds(), 3);
  // Removes from the end, so no feature is removed while another one still follows its result.
  for (; !chain.empty(); chain.pop_back()) part.body->Remove(chain.back().object, 0);
}

// Changes the size of a feature at the first event that it hears.
class Changer : public ZORBaseUnknown {
 public:
  explicit Changer(const Feature& changed) : m_changed(changed) {}
  void Hear(const char*, void*, ZORNotification*, void*, int) {
    // The flag is set before the change, so an event that the change itself causes finds it set.
    // Without it, each update of the boss would change the plate again and the update would not
    // settle.
    if (!std::exchange(m_isDone, true)) m_changed.access->SetDouble(m_changed.Key("Size"), 2);
  }

 private:
  const Feature m_changed;
  bool m_isDone = false;
};

TEST(Update, GoesOnWithWhatIsChangedByThoseWhoHearOfIt) {
  for (const char* event : {ZORSpecNewEvents::UpdateEvent, ZORSpecNewEvents::UpdateStampEvent}) {
    const Part part;
    const Feature plate = part.Add("plate"), boss = part.Add("boss", {plate});
    const auto changer = ZORHandle<Changer>::Adopt(new Changer(plate));
    // The boss is heard after the plate is built, so the change comes too late for the first
    // build. Both have to be built a second time within the same update.
    AddCallback(changer, boss, event, &Changer::Hear, nullptr);
    part.Update();
    EXPECT_EQ(plate.Builds(), 2) << event;
    EXPECT_EQ(boss.Builds(), 2) << event;
  }
}

class Listener : public ZORBaseUnknown {
 public:
  void Hear(const char* event, void*, ZORNotification*, void* data, int) {
    // The data must point to a char, so every subscription has to pass one. An event "E" with the
    // data '!' is written down as "E! ".
    heard += std::string(event) + *static_cast<const char*>(data) + " ";
  }
  std::string heard;
};

TEST(Events, ReachSubscribersAsLongAsBothLive) {
  const Part part;
  const Feature plate = part.Add("plate");
  const ZORISpecEvents_var events(plate.object);
  auto listener = ZORHandle<Listener>::Adopt(new Listener);
  char data = '!';
  EXPECT_GT(AddCallback(listener, plate, events->GetDeleteEvent(), &Listener::Hear, &data), 0);
  EXPECT_GT(AddCallback(listener, plate, events->GetModifyEvent(), &Listener::Hear, &data), 0);
  plate.access->SetInteger(plate.Key("Count"), 1);
  EXPECT_EQ(listener->heard, std::string(events->GetModifyEvent()) + "! ");
  // Ends both subscriptions of the listener at the plate, so the second change adds nothing to the
  // text.
  RemoveSubscriberCallbacks(listener, plate);
  plate.access->SetInteger(plate.Key("Count"), 2);
  EXPECT_EQ(listener->heard, std::string(events->GetModifyEvent()) + "! ");
  AddCallback(listener, plate, events->GetDeleteEvent(), &Listener::Hear, &data);
  // The last handle goes while the subscription to the removal is still there. The removal below
  // must not reach the object that is gone.
  listener = nullptr;
  part.body->Remove(plate.object, 0);
}

// Hears of a removal, and may remove another feature then, or refuse the removal.
class Guard : public ZORBaseUnknown {
 public:
  void Hear(const char*, void*, ZORNotification*, void*, int) {
    // Counted first, so a removal that is refused counts as heard.
    ++heard;
    RemoveFromDocument(goesAlong);
    if (refuses) ZORError::Throw(new ZORMfErrUpdate, __FILE__, __LINE__);
  }
  ZORISpecObject_var goesAlong;
  bool refuses = false;
  int heard = 0;
};

// When the removal of one feature is announced, a listener removes the other one as well. Even so, each
// listener hears of a removal once.
TEST(Events, OfARemovalReachEachOnceThoughTwoGoTogether) {
  const Part part;
  const Feature left = part.Add("left"), right = part.Add("right");
  Guard ofLeft, ofRight, last;
  // Each of the two removes the other, so the announcements call for each other. They have to end
  // without a feature being announced twice.
  ofLeft.goesAlong = right.object;
  ofRight.goesAlong = left.object;
  const char* const removal = ZORSpecNewEvents::DeleteEvent;
  AddCallback(&ofLeft, left, removal, &Guard::Hear, nullptr);
  AddCallback(&ofRight, right, removal, &Guard::Hear, nullptr);
  AddCallback(&last, left, removal, &Guard::Hear, nullptr);
  // The refusal comes first, because both features have to be there for the second round. Each
  // listener has then heard once, and twice after the real removal.
  for (const bool isRefused : {true, false}) {
    last.refuses = isRefused;
    try {
      RemoveFromDocument(left.object);
    } catch (ZORError* error) {
      error->Flush();
    }
    EXPECT_EQ(left->IsNull(), !isRefused);
    EXPECT_EQ(right->IsNull(), !isRefused);
    for (const Guard* each : {&ofLeft, &ofRight, &last}) EXPECT_EQ(each->heard, isRefused ? 1 : 2);
  }
}

// The witness listens to removals and changes of three features. It hears of the three removals while all
// features still exist, and of no change. When it refuses the last removal, all features stay.
TEST(Events, OfARemovalComeBeforeAnythingGoesAndAreTheLast) {
  const Part part;
  const Feature set = part.Add("set"), inside = part.Make("inside"), beside = part.Add("beside");
  set.Point("Single", inside);
  struct Witness : ZORBaseUnknown {
    void Hear(const char*, void*, ZORNotification*, void*, int) {
      ++heard;
      for (const Feature& each : all) EXPECT_FALSE(each->IsNull());
      // The third announcement is the last, so all three have been heard when the refusal comes,
      // and still nothing may be gone.
      if (refuses && heard == 3) ZORError::Throw(new ZORMfErrUpdate, __FILE__, __LINE__);
    }
    std::vector<Feature> all;
    bool refuses = false;
    int heard = 0;
  } witness;
  witness.all = {set, inside, beside};
  ZORListValZORBaseUnknown_var selected;
  for (const Feature& each : witness.all) {
    // "inside" isn't selected itself. It goes along because the set holds it as a component, and
    // is announced like the others.
    if (each.object != inside.object) selected.Append(each.object);
    // Changes are listened to as well. If the removal also told of a change to the set, the count
    // would exceed 3.
    for (const char* const event : {ZORSpecNewEvents::DeleteEvent, ZORSpecNewEvents::ModifyEvent})
      AddCallback(&witness, each, event, &Witness::Hear, nullptr);
  }
  for (const bool isRefused : {true, false}) {
    witness.refuses = isRefused;
    witness.heard = 0;
    try {
      RemoveFromDocument(selected);
    } catch (ZORError* error) {
      error->Flush();
    }
    EXPECT_EQ(witness.heard, 3);
    for (const Feature& each : witness.all) EXPECT_EQ(each->IsNull(), !isRefused);
  }
}

// When the removal of "inside" is announced, "inside" moves to a feature that is removed later. Then all
// removals are refused. The next removal of "inside" must be announced again.
TEST(Events, OfARemovalComeAgainAfterARefusal) {
  const Part part;
  const Feature first = part.Add("first"), second = part.Add("second"), last = part.Add("last"),
                inside = part.Make("inside");
  first.Point("Single", inside);
  struct Mover : ZORBaseUnknown {
    void Hear(const char*, void*, ZORNotification*, void*, int) {
      // Moves only at the first announcement, so the later removal of "inside" runs undisturbed.
      if (++heard == 1) move();
    }
    std::function<void()> move;
    int heard = 0;
  } mover;
  mover.move = [&] { second.Point("Single", inside); };  // "inside" is then reached again, with "second"
  Guard guard;
  guard.refuses = true;
  AddCallback(&mover, inside, ZORSpecNewEvents::DeleteEvent, &Mover::Hear, nullptr);
  // The guard sits at the last feature, so the refusal comes after "inside" was reached both with
  // "first" and with "second".
  AddCallback(&guard, last, ZORSpecNewEvents::DeleteEvent, &Guard::Hear, nullptr);
  ZORListValZORBaseUnknown_var selected;
  for (const Feature& each : {first, second, last}) selected.Append(each.object);
  try {
    RemoveFromDocument(selected);
  } catch (ZORError* error) {
    error->Flush();
  }
  EXPECT_EQ(mover.heard, 1);
  // What was noted as announced during the refused removal must be forgotten by now, or the mover
  // would not hear this one.
  RemoveFromDocument(inside.object);
  EXPECT_EQ(mover.heard, 2);
}

// An error that a listener raises doesn't stop the change. But when the listener removes the feature that is
// moved, the move fails.
TEST(Events, OfAChangeStopNothingWhateverIsDoneThen) {
  struct Heedless : ZORBaseUnknown {
    void Hear(const char*, void*, ZORNotification*, void*, int) {
      // An empty handle stands for the listener that raises an error, a filled one for the
      // listener that removes the feature.
      if (!removed) ZORError::Throw(new ZORMfErrUpdate, __FILE__, __LINE__);
      RemoveFromDocument(removed);
    }
    ZORISpecObject_var removed;
  };
  for (const bool listenerRemoves : {false, true}) {
    for (const bool isMoved : {false, true}) {
      const Part part;
      const Feature set = part.Add("set"), other = part.Add("other"), inside = part.Make("inside");
      set.Point("Single", inside);
      Heedless listener;
      if (listenerRemoves) listener.removed = inside.object;
      // The set loses "inside" in both cases, by the move or by the removal, so its change is told
      // either way.
      AddCallback(&listener, set, ZORSpecNewEvents::ModifyEvent, &Heedless::Hear, nullptr);
      if (isMoved) {
        EXPECT_EQ(other.Point("Single", inside), listenerRemoves ? E_FAIL : S_OK);
      } else {
        RemoveFromDocument(inside.object);
      }
      // "inside" survives in one of the four cases only: it is moved and the listener just raises
      // an error. Then the other feature holds it.
      EXPECT_EQ(inside->IsNull(), listenerRemoves || !isMoved);
      EXPECT_EQ(bool(other.Get("Single")), !inside->IsNull());
    }
  }
}

// When a KeptMarks object ends, it puts the marks of all features back. It doesn't when Drop was called, or
// when a feature that was there before was updated or deleted meanwhile. KeptMarks.h names further
// exceptions.
TEST(Update, MarksAreAsBeforeUnlessTheirChangeIsKept) {
  const Part part;
  ZORFeatureContainer* const container = part.document->GetContainer();
  const Feature plate = part.Add("plate"), boss = part.Add("boss", {plate}), top = part.Add("top", {boss}),
                apart = part.Add("apart");
  part.Update();
  // The setup has modified the document. Cleared here, so that the check below shows whether the
  // marks put this back, too.
  container->SetModified(false);
  double size = 0;
  // Each call writes a new number, since writing the same value again would be no change.
  const auto change = [&](const Feature& feature) { feature.access->SetDouble(feature.Key("Size"), ++size); };
  const auto listMarks = [&] {
    std::vector<std::tuple<int, ZORTime, bool, bool>> all;
    for (const ZORFeature* each : container->GetFeatures()) {
      const ZORFeature::Stamps stamps = each->GetStamps();
      all.emplace_back(stamps.update, stamps.modified, stamps.upToDate, stamps.marksLate);
    }
    return all;
  };
  const auto before = listMarks();
  {
    const KeptMarks marks(container);
    {
      KeptMarks kept(container);
      change(boss);
      // Keeps the change of the boss, so the marks listed next differ from those at the start.
      kept.Drop();
    }
    const auto between = listMarks();
    {
      const KeptMarks inner(container);
      change(plate);
      boss->SetUpToDate(TRUE);
      // This feature is made after the marks were taken, so deleting it doesn't keep them from
      // being put back.
      container->Make(ZORFeature::Behind(plate.object)->GetType()).Delete();
    }
    // The inner object goes back to where it began, not to the very start: the boss's change was
    // kept, so "top" is still late.
    EXPECT_EQ(listMarks(), between);
    EXPECT_FALSE(top.IsUpToDate());
    change(plate);
  }
  // The outer object undoes the marks of the kept change as well, as it began before it.
  EXPECT_EQ(listMarks(), before);
  EXPECT_FALSE(container->IsModified());
  // The boss was marked late and put back. If something still noted it as told, this change would
  // stop before reaching it.
  change(plate);
  EXPECT_FALSE(boss.IsUpToDate()) << "later changes reach it";
  part.Update();

  const struct {
    const char* what;
    std::function<void(KeptMarks&)> keepChange;
  } cases[] = {
      {"kept", [](KeptMarks& marks) { marks.Drop(); }},
      {"another was updated", [&](KeptMarks&) { apart->Update(nullptr); }},
      {"another is gone", [&](KeptMarks&) { ZORFeature::Behind(apart)->Delete(); }},
  };
  for (const auto& [what, keepChange] : cases) {
    {
      KeptMarks marks(container);
      // Makes "apart" late, so that its update in the second case has something to do.
      change(apart);
      change(plate);
      keepChange(marks);
    }
    EXPECT_FALSE(boss.IsUpToDate()) << what;
    part.Update();
  }

  // A document may be closed before its marks would be put back.
  auto closed = std::make_unique<Part>();
  // Lives until the end of the test, while the container it was given goes with the document in
  // the next step. Its end must then leave the container alone.
  const KeptMarks marks(closed->document->GetContainer());
  closed.reset();
}

}  // namespace
