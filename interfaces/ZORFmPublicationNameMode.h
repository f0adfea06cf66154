// How the publication of an import's source is named. There is only one value.
#pragma once

enum ZORFmPublicationNameMode : int {
  ZORFmPublicationNameMode_Default = 2,
};
