// Kinds of elements that applications own.
#pragma once

enum ZORMbiElementType : int { ZORMbiElementType_FunctionalElement = 1 };
