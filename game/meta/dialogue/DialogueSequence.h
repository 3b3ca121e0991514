#pragma once
#include <engine/core/Resources.h>
#include <game/host/HostController.h>

namespace RadazTrovapark::Dialogue
{

enum class eTextBoxType { BIG, SMALL };
enum class eHostPosition { CENTER_LEFT, TOP_RIGHT, BOTTOM_LEFT };

// What the host says, line by line: assets/data/dialogues/NAME.xml.
//
//     <DialogueSequence m_TextBoxType="SMALL" m_HostPosition="BOTTOM_LEFT" m_HideHostOnDone="false">
//         <m_HostDialogue><line m_PostVODelay="3"><m_VOList><item m_LocalizedKey="GT_HELLO" m_FaceAnimation="EXCITED"/></m_VOList></line></m_HostDialogue>
//     </DialogueSequence>
//
// A big bubble waits for a tap after each line, a small one goes on by itself. One of a line's alternatives is drawn each time,
// and a key without a text of its own stands for GT_HELLO_01, _02 and so on. Who stays afterwards has the face of dialogues/Stays.
class DialogueSequence : public DataAsset
{
public:
	struct Keys
	{
		std::string m_LocalizedKey;
		std::string m_VOKey; // of his voice, if it isn't the text's
		Host::eHostEmotion m_FaceAnimation = Host::eHostEmotion::MISCHIEVOUS;

		FIELDS(m_LocalizedKey, m_VOKey, m_FaceAnimation)
	};

	struct HostDialogue
	{
		std::vector<Keys> m_VOList;
		float m_PostVODelay = 0; // seconds from the end of his voice to the next line

		FIELDS(m_VOList, m_PostVODelay)
	};

	eTextBoxType TextBoxType() const { return m_TextBoxType; }
	eHostPosition HostPosition() const { return m_HostPosition; }
	bool HideHostOnDone() const { return m_HideHostOnDone; }
	size_t Length() const { return m_HostDialogue.size(); }

	Keys Draw(size_t line) const; // one of the alternatives
	static bool IsFrom(const std::string& line, const std::string& key); // GT_HELLO_02 is one of GT_HELLO
	float GetPostVODelay(size_t line) const { return m_HostDialogue.at(line).m_PostVODelay; }

private:
	eTextBoxType m_TextBoxType = eTextBoxType::BIG;
	eHostPosition m_HostPosition = eHostPosition::CENTER_LEFT;
	bool m_HideHostOnDone = true;
	std::vector<HostDialogue> m_HostDialogue;

	FIELDS(m_TextBoxType, m_HostPosition, m_HideHostOnDone, m_HostDialogue)
};

}
