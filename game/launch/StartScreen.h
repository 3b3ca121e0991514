#pragma once
#include <Radaz.Initialization/AppInitializer.h>
#include <engine/drawing/Camera.h>
#include <engine/drawing/MeshRenderer.h>

namespace RadazTrovapark::Launch
{

// The first picture: the phone is the host's face, dozing. A ball rolls along his smile as the modules start, the smile
// lights up behind it, and his eyes open. When it takes long he dozes off again; when the app can't start, the smile sinks.
// It is drawn by code, since nothing is loaded yet.
class StartScreen : public Radaz::Initialization::InitializationScreen
{
public:
	void Hide() override; // the ball rolls to the end first, if it is the app's start

protected:
	void OnWake() override;
	void OnFrame() override;

private:
	float Progress() const; // of the modules, 0 to 1
	void Draw();

	Ref<Camera> m_Camera;
	Ref<MeshFilter> m_Picture;
	Ref<Mesh> m_Mesh;
	Ref<Radaz::Initialization::AppInitializer> m_StartUp;
	float m_Progress = 0;
	float m_Waited = 0;     // seconds, for the module that is starting
	float m_Ball = 0;       // where it is on the smile, 0 to 1
	float m_Smile = 1;      // how deep it is
	float m_RightEye = 0;   // how far open
	float m_LeftEye = 0;
	bool m_IsAppStart = true; // else somebody has opened another scene to see that one
	bool m_IsEnding = false;

	FIELDS(m_Camera, m_Picture)
};

}
