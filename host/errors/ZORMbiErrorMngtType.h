// How an error comes onto a feature: as a new update error, or as a copy of the one given.
#pragma once

enum ZORMbiErrorMngtType { ZORMbiErrorMngtType_New = 0, ZORMbiErrorMngtType_Duplicate = 1 };
