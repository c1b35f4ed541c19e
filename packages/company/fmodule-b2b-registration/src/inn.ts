import {INDIVIDUAL_INN_LENGTH, takeDigits, validateInn} from '@lmco/utils-b2b';
import type {Problem} from './state';

/** Papers write the number together with the next one: "ИНН/КПП 7702070139/770201001". */
const AFTER_NUMBER = /(?<=\d)\s*(?:[/\\|,;]|кпп|огрн)/i;

const GROUPS = /\d[\d\s-]*/g;

/** The number in whatever was typed or pasted: in papers others may stand before it. */
export const readInn = (text: string): string =>
  text.match(GROUPS)?.map(takeDigits).find(validateInn) ??
  takeDigits(text.split(AFTER_NUMBER)[0] ?? '').slice(0, INDIVIDUAL_INN_LENGTH);

/** Nothing for a right number. */
export const findProblem = (inn: string): Problem | null => {
  if (inn === '') return 'empty';
  if (validateInn(inn)) return null;
  return inn.length === 10 || inn.length === INDIVIDUAL_INN_LENGTH ? 'wrong' : 'short';
};
