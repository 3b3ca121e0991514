/*
 * Calculates in two passes that meet in a text: the first reorders the equation so that operators
 * follow their numbers, the second runs through that text with a stack of values. "1 + 2 * 3"
 * becomes "1 2 3 * + " and then 7. The blank behind each token is part of the agreement, as the
 * second pass tells a subtraction from a sign by it.
 */
#include "MathEvaluator.h"
#include <algorithm>
#include <charconv>
#include <cmath>
#include <engine/core/Log.h>
#include <stdexcept>
#include <vector>

namespace Radaz::Mathematics
{

namespace
{

bool IsDigit(char c) { return (c >= '0' && c <= '9') || c == '.'; }
int Rank(char op) { return op == '^' ? 3 : op == '*' || op == '/' ? 2 : op == '+' || op == '-' ? 1 : 0; }

float Pop(std::vector<float>& values)
{
	if (values.empty()) throw std::invalid_argument("the equation lacks a number");
	const float value = values.back();
	values.pop_back();
	return value;
}

}

bool MathEvaluator::IsValidOperator(char op) { return Rank(op) > 0; }
// Equal ranks count as coming first, so 2 ^ 3 ^ 2 is (2 ^ 3) ^ 2 = 64.
bool MathEvaluator::ComparePrecedence(char top, char next) { return Rank(top) == 0 || Rank(top) >= Rank(next); }

float MathEvaluator::EvaluateEquation(std::string_view equation) { return EvaluatePostFix(ConvertInfixToPostfix(equation)); }

std::string MathEvaluator::ConvertInfixToPostfix(std::string_view infix)
{
	std::string output, number;
	std::vector<char> operators;
	bool endsOperand = false; // a minus behind a number or ")" subtracts; elsewhere it belongs to the next number
	const auto write = [&](const std::string& token) { if (!token.empty()) output += token + " "; };
	const auto pop = [&]
	{
		write(std::string(1, operators.back()));
		operators.pop_back();
	};

	for (char c : infix)
	{
		if (c == ',') c = '.';
		if (c == ' ') continue;
		if (IsDigit(c) || (c == '-' && number.empty() && !endsOperand))
		{
			number += c;
			continue;
		}
		if (!number.empty()) endsOperand = true;
		write(std::exchange(number, {}));
		// The parenthesis waits on the stack as a barrier: operators below it stay until its
		// partner has come.
		if (c == '(') operators.push_back(c);
		else if (IsValidOperator(c))
		{
			while (!operators.empty() && operators.back() != '(' && ComparePrecedence(operators.back(), c)) pop();
			operators.push_back(c);
		}
		else if (c == ')')
		{
			while (!operators.empty() && operators.back() != '(') pop();
			if (!operators.empty()) operators.pop_back();
		}
		endsOperand = c == ')';
	}
	// The last number has to go out before the waiting operators, since it is the right operand of
	// the topmost. A parenthesis left open is written out with them, and EvaluatePostFix passes
	// over it.
	write(number);
	while (!operators.empty()) pop();
	return output;
}

float MathEvaluator::EvaluatePostFix(std::string_view postfix)
{
	std::vector<float> values;
	std::string number;
	const auto endNumber = [&]
	{
		if (number.empty()) return;
		float value = 0;
		const auto [end, error] = std::from_chars(number.data(), number.data() + number.size(), value);
		// The whole token has to be read: "1.2.3" stops after 1.2, is logged and puts no value on
		// the stack.
		if (error == std::errc() && end == number.data() + number.size()) values.push_back(value);
		else Log::Error("Equation invalid: " + number + " is not a float!");
		number.clear();
	};

	for (size_t i = 0; i < postfix.size(); ++i)
	{
		const char c = postfix[i];
		// In "5 -3 * " the minus touches a digit and is a sign; in "5 3 - " a blank follows and it
		// subtracts.
		const bool beginsNumber = c == '-' && number.empty() && i + 1 < postfix.size() && postfix[i + 1] != ' ';
		if (IsDigit(c) || beginsNumber)
		{
			number += c;
			continue;
		}
		endNumber();
		if (!IsValidOperator(c)) continue;
		// The right operand was pushed last and so comes off first: "8 2 / " gives right 2, left 8
		// and the result 4.
		const float right = Pop(values), left = Pop(values);
		values.push_back(ApplyOperator(right, left, c));
	}
	endNumber();
	// An empty equation has left nothing here, so it throws as well.
	return Pop(values);
}

float MathEvaluator::ApplyOperator(float operandNext, float operandPrevious, char op)
{
	switch (op)
	{
		case '*': return operandPrevious * operandNext;
		case '+': return operandPrevious + operandNext;
		case '-': return operandPrevious - operandNext;
		case '^': return std::pow(operandPrevious, operandNext);
		case '/':
			// Dividing by zero is no exception: the calculation goes on with -1.
			if (operandNext != 0) return operandPrevious / operandNext;
			Log::Error("Divide by Zero!!! Common!");
			return -1;
		default: return -1;
	}
}

}
