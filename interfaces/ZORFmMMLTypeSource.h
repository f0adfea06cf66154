// Kind of source of a multi-model link: there is one.
#pragma once

enum ZORFmMMLTypeSource : int {
  ZORFmMMLTypeSource_Default = 0,
};
