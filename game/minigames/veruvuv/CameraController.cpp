#include "CameraController.h"

namespace RadazTrovapark::VeruVuv { REGISTER(CameraController) }
