// Whether the 3D view shows a feature.
#pragma once

enum ZORShowMode : int { ZORShowMode_Shown = 0, ZORShowMode_Hidden = 1 };
