/*
 * Times the building and updating of a designed part, printing milliseconds for a person to read;
 * what can fail is an update that reports an error or, for the bench blocks, a volume that is off.
 * The clock is read again before a timed step, so a printed time covers that step alone.
 */
#include <chrono>
#include "Designer.h"
using Clock = std::chrono::steady_clock;
static double Since(Clock::time_point t) { return std::chrono::duration<double, std::milli>(Clock::now() - t).count(); }
#include "../../bench/Blocks.h"
TEST_F(Designer, Dbg1) {
  auto t = Clock::now();
  ZORISpecObject_var last;
  Add({Blocks::PlateSize, Blocks::PlateSize, Blocks::PlateHeight}, {0, 0, 0});
  for (int i = 0; i < Blocks::Count; ++i)
    last = AddBlock({Blocks::Size, Blocks::Size, Blocks::Height(i)}, {Blocks::X(i), Blocks::Y(i), Blocks::Bottom(i)}, Blocks::IsCut(i) ? operand::Removed : operand::Added);
  printf("add %.1f ms\n", Since(t));
  t = Clock::now(); EXPECT_EQ(Update(), ""); printf("full update %.1f ms\n", Since(t));
  EXPECT_NEAR(Volume(), Blocks::Volume(), 1);
  t = Clock::now(); SetHeight(last, 9); EXPECT_EQ(Update(), ""); printf("change last %.1f ms\n", Since(t));
}
TEST_F(Designer, Dbg) {
  const int n = getenv("N") ? atoi(getenv("N")) : 100;
  auto t = Clock::now();
  ZORISpecObject_var last;
  // Lays 32 blocks in a row at a pitch of 10, so blocks 8 wide don't touch: block 33 stands at
  // (10, 10, 0).
  for (int i = 0; i < n; ++i) last = Add({8, 8, 8}, {10.0 * (i % 32), 10.0 * (i / 32), 0});
  printf("n %d add %.1f ms\n", n, Since(t));
  t = Clock::now(); EXPECT_EQ(Update(), ""); printf("full update %.1f ms\n", Since(t));
  t = Clock::now(); EXPECT_EQ(Update(), ""); printf("idle update %.1f ms\n", Since(t));
  t = Clock::now(); SetHeight(last, 9); EXPECT_EQ(Update(), ""); printf("change last %.1f ms\n", Since(t));
  // The heights run from 10 to 309, so each round changes the last block anew; the steps below are
  // then skipped.
  if (getenv("LOOP")) { t = Clock::now(); for (int i = 0; i < 300; ++i) { SetHeight(last, 10 + i); Update(); } printf("each change %.2f ms\n", Since(t) / 300); return; }
  t = Clock::now(); last = Add({8, 8, 8}, {10.0 * (n % 32), 10.0 * (n / 32), 0}); printf("add next %.1f ms\n", Since(t));
  t = Clock::now(); EXPECT_EQ(Update(), ""); printf("  + update %.1f ms\n", Since(t));
  t = Clock::now(); TrevalonBasicServices::RemoveFeature(last); printf("remove %.1f ms\n", Since(t));
  t = Clock::now(); EXPECT_EQ(Update(), ""); printf("  + update %.1f ms\n", Since(t));
}
