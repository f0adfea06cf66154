// The blocks that most benchmarks make. They are 20 x 20 wide and lie in rows of 40, one every 50. They fit a
// plate of height 10: every second block is cut through it, and the others stand on it.
#pragma once

struct Blocks {
  static constexpr int Count = 1000;
  static constexpr double PlateSize = 2000, PlateHeight = 10, Size = 20;

  static bool IsCut(int block) { return block % 2 == 0; }
  static double X(int block) { return 15 + 50 * (block % 40); }
  static double Y(int block) { return 15 + 50 * (block / 40); }
  static double Bottom(int block) { return IsCut(block) ? -10 : PlateHeight; }
  static double Height(int block) { return IsCut(block) ? 30 : 20; }
  // The volume of a plate 2000 x 2000 x 10 with that many blocks.
  static double Volume(int blocks) {
    const int cut = (blocks + 1) / 2;
    return PlateSize * PlateSize * PlateHeight + Size * Size * (20 * (blocks - cut) - PlateHeight * cut);
  }
};
