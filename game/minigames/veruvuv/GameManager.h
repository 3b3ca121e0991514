#pragma once
#include "CameraController.h"
#include "Concert.h"
#include "PathController.h"
#include "PlayerController.h"
#include "TempoController.h"
#include "TextMeshController.h"
#include "VeruVuvConfig.h"
#include <engine/particles/ParticleSystem.h>
#include <game/frame/effects/Burst.h>
#include <game/frame/TrovaparkView.h>

namespace RadazTrovapark::VeruVuv
{

// The rules of a round: lays the path out ahead of the ball, and says what each landing is worth.
class GameManager : public Component
{
public:
	void ResetGame();
	void PlayGame();
	void StopGame();
	void SetContinueGame(); // after a loss: the same round goes on where it ended, on a path that lies straight

	int Landings() const { return m_Landings; }
	const PathController& NextPlatform(int after = 0) const { return PlatformAt(m_Landings + 1 + after); }

protected:
	void OnWake() override;
	void OnPhysicsStep() override;
	void OnFrame() override;

private:
	PathController& PlatformAt(int number) const { return *m_Platforms[size_t(number) % m_Platforms.size()]; }
	const MovingPlatformConfig* CurrentRule() const;
	glm::vec3 NextPlace(float x) const;
	void CreatePath();
	static void PutNotes(PathController& platform);

	void BallLanded();
	void ScoreLanding(PathController& platform, bool hitsCenter);
	void Miss(float side);
	void HitNote(Mood& note);
	void EndGame();

	void UpdateColor(int points);
	void ShowColor(int index, float seconds);
	void PaintBall(const Color& color);

	Ref<TrovaparkView> m_View; // which counts the points
	Ref<PlayerController> m_Player;
	Ref<CameraController> m_CamControl;
	Ref<TempoController> m_Tempo;
	Ref<Concert> m_Concert;
	Ref<PathController> m_GroundPrefab;
	std::vector<Ref<TextMeshController>> m_BonusTexts; // used in turn: each rises for longer than a hop takes
	Ref<Burst> m_ColorSplash, m_Burp, m_Shoe;
	Ref<ParticleSystem> m_SpeedLines;
	Ref<Material> m_PathMaterial;                             // of all records
	std::vector<Color> m_PathColors, m_BallColors;            // that belong together
	std::vector<Ref<AudioClip>> m_HitCenterSounds;            // in turn
	std::vector<Ref<AudioClip>> m_SungCenterSounds;           // the same, when the crowd sings along

	std::vector<Ref<PathController>> m_Platforms; // used in turn
	int m_Created = 0;                            // records so far; the next one's number
	int m_Landings = 0;                           // the number of the record on which he landed last
	int m_Bonus = 1;                              // what the last landing was worth
	int m_Color = 0;
	Color m_BallColor;
	const MovingPlatformConfig* m_ColoredFor = nullptr;
	int m_PointsSinceColor = 0;

	FIELDS(m_View, m_Player, m_CamControl, m_Tempo, m_Concert, m_GroundPrefab, m_BonusTexts, m_ColorSplash, m_Burp, m_Shoe, m_SpeedLines, m_PathMaterial, m_PathColors, m_BallColors,
		m_HitCenterSounds, m_SungCenterSounds)
	METHODS(SetContinueGame)
};

}
