#pragma once
#include <engine/core/Class.h>
#include <engine/particles/ParticleSystem.h>

namespace RadazTrovapark
{

// All particle systems below it go off together, as often as wanted, each with its own `burst`.
//
//     <object id="splash"><Burst/><object><ParticleSystem burst="12" emissionRate="0" playsAtOnce="false" .../></object></object>
//
//     m_Splash->At(gem->Position());
class Burst : public Component
{
public:
	void At(glm::vec3 place);

protected:
	void OnWake() override;

private:
	std::vector<Ref<ParticleSystem>> m_Systems;

	FIELDS()
};

}
