#pragma once
#include "SwipeDetector.h"
#include <Radaz.Sprites/RadazSprite.h>
#include <Radaz.UI.Components/UIButton.h>
#include <Radaz.UI.Components.Text/BoundedText.h>
#include <engine/animation/Tween.h>

namespace RadazTrovapark::MainMenu
{

// A reel of the name machine: words on a drum that can be dragged and flung, pushed on by keys, or spun. It always comes to
// rest on a word.
class SlotMachineWord : public SwipeDetector
{
public:
	enum class eWordType { FIRST_WORD, SECOND_WORD, THIRD_WORD };

	Event<> Interacted; // the player has touched it
	Event<> WordShifted; // another one has come to the front

	void Initialize(const std::string& currentWord);
	void Spin();
	void ScrollOneUp() { Push(1); }
	void ScrollOneDown() { Push(-1); }
	bool IsOnItsWay() const { return m_IsOnItsWay; } // by itself, until it only springs back to its word
	bool IsBusy() const { return m_IsTouched || m_IsOnItsWay; }
	const std::string& SelectedWord() const;

	bool OnTouchBegan(const TouchEvent& touch) override;
	void OnTouchEnded(const TouchEvent& touch) override;

protected:
	void OnWake() override;

private:
	struct Box
	{
		Ref<Radaz::Sprites::RadazSprite> plate, edge;
		Ref<Radaz::UI::Components::Text::BoundedText> text;
		int word = -1;
	};

	void Push(int words);
	void OnSwipeMoved(glm::vec2 step);
	static float WordsOf(glm::vec2 way); // of a finger
	void SetTouchesEnabled(bool enabled);
	Tween WayTo(float place, float seconds);
	void GoAndSnap(Sequence way, float word);
	void SetPlace(float place);
	void ShowBox(Box& box, int number);
	int Wrapped(int word) const;

	eWordType m_WordType = eWordType::FIRST_WORD;
	Ref<SceneObject> m_BoxTemplate, m_Drum;
	Ref<Radaz::UI::Components::UIButton> m_TapUp, m_TapDown;

	std::vector<std::string> m_WordList;
	std::vector<Box> m_Boxes;
	float m_Place = 0; // in words
	Tween m_Way;
	bool m_IsTouched = false, m_IsOnItsWay = false;

	FIELDS(m_WordType, m_BoxTemplate, m_Drum, m_TapUp, m_TapDown)
};

}
