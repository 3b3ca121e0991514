#pragma once
#include <engine/core/Event.h>
#include <engine/text/TextMesh.h>

// Writes a text letter by letter, as if somebody said it. Its owner steps it each frame; a new text takes a new one.
//
//     m_Line.emplace({.m_Text = "Hello <b>you</b>!", .m_TextMesh = m_Text, .m_OnDone = {this, &Dialogue::ShowArrow}});
//     m_Line->ShowText();
//     void OnFrame() override { m_Line->UpdateText(); }
//
// Words between tags appear in one piece.
class ScrollingTextEffect
{
public:
	struct Parameters
	{
		std::string m_Text;
		Ref<TextMesh> m_TextMesh;
		float m_TimeToShowText = 0.5f;   // for the whole text; a letter takes at least a sixtieth of a second
		Callback<> m_OnDone, m_OnSkip;
		std::vector<std::string> m_SpecialCharacters;
	};

	Event<const std::string&> OnSpecialCharacterShown; // one of those above

	explicit ScrollingTextEffect(Parameters parameters);

	void ShowText();
	void UpdateText();
	void Skip(bool checkRemainingLength); // to the end, once; with the check only if something is missing
	void Pause(bool isPaused) { m_IsPaused = isPaused; }
	void ClearText();
	bool IsScrolling() const { return !m_RemainingText.empty(); }

private:
	void Step();
	size_t NextPart() const; // in bytes
	void Check(std::string_view character) const;

	Parameters m_Parameters;
	std::string m_RemainingText;
	float m_TimeCount = 0;
	float m_Frequency = 0; // seconds for a step
	bool m_HasSkipped = false;
	bool m_IsPaused = true;
};
