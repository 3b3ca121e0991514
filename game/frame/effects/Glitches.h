#pragma once
#include <Radaz.Types/MinMax.h>
#include <Radaz.Utilities/Timer.h>
#include <engine/core/Component.h>
#include <engine/drawing/MeshRenderer.h>

// Shows its object as a broken screen does. Its material has the shader RadazTrovapark/UIGlitch.
class GlitchIt : public Component
{
protected:
	void OnStart() override;

private:
	bool m_UseSharedMaterial = false; // and so all that share it

	FIELDS(m_UseSharedMaterial)
};

// Its object breaks up like a bad screen for a moment whenever it is shown, and then now and again. Those of its parts do whose
// material can: it has one of the shaders that glitch (docs/shaders.md).
//
//     <Flicker m_Delay="2.4 4"/>
//     m_Board->Need<Flicker>().Begin();
class Flicker : public Component
{
public:
	void Begin();

protected:
	void OnEnable() override { Begin(); }
	void OnDisable() override;
	void OnFrame() override;

private:
	void ShowBroken(bool isBroken) const;

	float m_GlitchTime = 0.3f;
	Radaz::Types::MinMaxFloat m_Delay{0, 0}; // from one time to the next; 0: there is no next one

	float m_Left = 0; // seconds
	bool m_IsBroken = false;

	FIELDS(m_GlitchTime, m_Delay)
};

// Now and then one of several things glitches for a moment, never the same twice in a row.
class IdleMultiGlitchController : public Component
{
protected:
	void OnWake() override;
	void OnFrame() override { m_GlitchTimer.Update(); }
	void OnDestroy() override { Rest(); }

private:
	struct Glitched
	{
		Ref<MeshRenderer> renderer;
		Ref<Material> before, now;
	};

	void OnTimer();
	void Glitch();
	void Rest();

	float m_ColorAberrationSpeed = 1;   // see the shader
	float m_ColorAberrationOffset = 0.03f;
	Color m_AberrationColor1 = Color::FromHex(0x00E1FF, 0.8f), m_AberrationColor2 = Color::FromHex(0xFF2CB8, 0.8f);
	float m_DisplacementIntensity = 0.08f;
	float m_DisplacementNumber = 12;
	std::vector<Ref<SceneObject>> m_GlitchedObjects;
	int m_Last = -1; // that has glitched
	float m_GlitchTime = 0.25f;
	Radaz::Types::MinMaxFloat m_Delay{2, 5};
	Radaz::Utilities::Timer m_GlitchTimer;
	std::vector<Glitched> m_Glitched;
	RandomGenerator m_Random;           // its own: levels depend on the app's

	FIELDS(m_ColorAberrationSpeed, m_ColorAberrationOffset, m_AberrationColor1, m_AberrationColor2, m_DisplacementIntensity, m_DisplacementNumber, m_GlitchedObjects,
		m_GlitchTime, m_Delay)
};
