// The kind of source that a multi-model link has. There is only one.
#pragma once

enum ZORFmMMLTypeSource : int {
  ZORFmMMLTypeSource_Default = 0,
};
