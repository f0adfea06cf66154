// A transaction around the operators of a feature. The modeler needs none, so a null pointer is handed on.
#pragma once

class ZORVGXOperatorRunTransaction;
