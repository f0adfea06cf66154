// How the publication of an import's source is named. There is only one way.
#pragma once

enum ZORFmPublicationNameMode : int {
  ZORFmPublicationNameMode_Default = 2,
};
