#include "Body3D.h"
#include "Physics3D.h"

namespace Engine
{

REGISTER(Body3D)

PhysicsWorld& Body3D::World() const { return Physics3D::World(); }

}
