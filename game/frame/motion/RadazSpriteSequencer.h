#pragma once
#include <Radaz.Sprites/RadazSprite.h>
#include <engine/core/Event.h>

namespace RadazTrovapark
{

// Lets a sprite go through a row of pictures of its atlas, without end or once, and hides it in between if that is wanted.
//
//     <RadazSpriteSequencer m_RadazSprite="#flag" m_Sequence="flag-left flag flag-right" m_FramesPerSecond="6" m_IsPlaying="true" m_IsLooping="true"/>
//     m_Flash->PlayOnce({this, &Lamp::OnFlashed});
class RadazSpriteSequencer : public Component
{
public:
	void Play(float startTimeOffset, bool loop); // seconds into the row; below 0 it waits so long
	void PlayOnce(Callback<> onEnd = {}, bool clamp = false); // clamp: its last picture stays
	void Stop();                                 // also tells whoever waits for the end

	void SetSequence(std::vector<std::string> sequence) { m_Sequence = std::move(sequence); m_CurrentIndex = -1; }
	void AssignRadazSprite(Radaz::Sprites::RadazSprite& sprite) { m_RadazSprite = &sprite; m_CurrentIndex = -1; }
	void ClearReferences() { m_RadazSprite = nullptr; }
	Radaz::Sprites::RadazSprite* Sprite() const { return m_RadazSprite; }
	int FramesPerSeconds() const { return m_FramesPerSecond; }
	void SetFramesPerSeconds(int frames) { m_FramesPerSecond = frames; }
	float LoopDuration() const { return m_FramesPerSecond > 0 ? float(m_Sequence.size()) / float(m_FramesPerSecond) : 0; }

protected:
	void OnFrame() override;

private:
	void Show(int index);
	void SetShown(bool isShown);

	Ref<Radaz::Sprites::RadazSprite> m_RadazSprite;
	std::vector<std::string> m_Sequence;
	int m_FramesPerSecond = 0;
	bool m_IsPlaying = false, m_IsLooping = false, m_HideWhenNotPlaying = false;

	int m_CurrentIndex = -1; // that is shown
	float m_CurrentTime = 0;
	bool m_Clamp = false;
	Callback<> m_OnEnd;

	FIELDS(m_RadazSprite, m_Sequence, m_FramesPerSecond, m_IsPlaying, m_IsLooping, m_HideWhenNotPlaying)
};

}
