/*
 * Keeps one set of light settings for each run and takes claims on its fog and ambient light. The
 * claims read and write through Current(); colour and intensity go as a pair, so one claim covers
 * both.
 */
#include "Lighting.h"
#include <engine/core/Claims.h>
#include <engine/core/PerRun.h>

namespace Engine
{

LightSettings& Lighting::Current()
{
	static PerRun<LightSettings> s_Current;
	return *s_Current;
}

Claim Lighting::ClaimFog(const Fog& fog)
{
	static PerRun<Claims<Fog>> s_Claims{{+[] { return Current().fog; }, +[](Fog now) { Current().fog = now; }}};
	return s_Claims->Add(fog);
}

Claim Lighting::ClaimAmbient(Color color, float intensity)
{
	using Ambient = std::pair<Color, float>;
	static PerRun<Claims<Ambient>> s_Claims{{+[] { return Ambient(Current().ambient, Current().intensity); },
		+[](Ambient now) { std::tie(Current().ambient, Current().intensity) = now; }}};
	return s_Claims->Add({color, intensity});
}

}
