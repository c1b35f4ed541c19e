import {INDIVIDUAL_INN_LENGTH, takeDigits, validateInn} from '@lmco/utils-b2b';
import type {Problem} from './state';

/** In documents, another number often follows the INN: "ИНН/КПП 7702070139/770201001". */
const AFTER_NUMBER = /(?<=\d)\s*(?:[/\\|,;]|кпп|огрн)/i;

const GROUPS = /\d[\d\s-]*/g;

/** Finds the INN in typed or pasted text, which may contain other numbers too. */
export const readInn = (text: string): string =>
  text.match(GROUPS)?.map(takeDigits).find(validateInn) ??
  takeDigits(text.split(AFTER_NUMBER)[0] ?? '').slice(0, INDIVIDUAL_INN_LENGTH);

/** Returns `null` for a valid INN. */
export const findProblem = (inn: string): Problem | null => {
  if (inn === '') return 'empty';
  if (validateInn(inn)) return null;
  return inn.length === 10 || inn.length === INDIVIDUAL_INN_LENGTH ? 'wrong' : 'short';
};
