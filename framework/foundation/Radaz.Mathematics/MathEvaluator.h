#pragma once
#include <string>
#include <string_view>

namespace Radaz::Mathematics
{

// Works out a text such as "(1 + 2) * 3": numbers, + - * / ^ and parentheses, all operators from left to right. A comma
// counts as a point, and blanks inside a number are skipped.
class MathEvaluator
{
public:
	static float EvaluateEquation(std::string_view equation); // throws when an operator lacks a number

	static std::string ConvertInfixToPostfix(std::string_view infix); // "1 2 + 3 * "
	static float EvaluatePostFix(std::string_view postfix);
	static bool ComparePrecedence(char top, char next); // whether `top` comes before `next`
	static float ApplyOperator(float operandNext, float operandPrevious, char op);
	static bool IsValidOperator(char op);
};

}
