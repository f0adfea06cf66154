/*
 * Turns a colour with its operand name into text and back, with separators inside the name, and
 * checks which texts give the default colour.
 */
#include "ZORFmBehaviorColor.h"

TEST(BehaviorColor, ComesBackFromItsText) {
  for (const char* operand : {"", "Shell", "Add; 12 ;\nRemove"}) {
    SCOPED_TRACE(operand);
    ZORFmBehaviorColor colour(operand, ZORMbiColor(10, 20, 30, 255));
    colour.SetVisuMode(3);
    const ZORFmBehaviorColor read(colour.ToString());
    EXPECT_EQ(read.GetName(), operand);
    EXPECT_EQ(read.GetColor(), colour.GetColor());
    EXPECT_EQ(read.GetVisuMode(), 3);
  }
}

TEST(Color, TakesTheDefaultForATextThatIsNone) {
  EXPECT_EQ(ZORMbiColor(ZORUnicodeString("244")), ZORMbiColor(244));
  // Too few or too many numbers, a negative one and words all count here.
  for (const char* text : {"", "red", "1 2 3", "1 2 3 4 5", "1 2 3 -4", "1 2 3 x"}) {
    EXPECT_EQ(ZORMbiColor(ZORUnicodeString(text)), ZORMbiColor()) << text;
  }
}
