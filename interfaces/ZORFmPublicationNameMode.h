// How the publication of an import source is named: there is one way.
#pragma once

enum ZORFmPublicationNameMode : int {
  ZORFmPublicationNameMode_Default = 2,
};
