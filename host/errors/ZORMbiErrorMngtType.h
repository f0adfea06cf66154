// How an update error comes onto a feature: as it is, or as a copy. Of any other error, a new update error is
// made in both cases.
#pragma once

enum ZORMbiErrorMngtType { ZORMbiErrorMngtType_New = 0, ZORMbiErrorMngtType_Duplicate = 1 };
