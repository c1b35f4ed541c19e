export const ORGANIZATION_INN_LENGTH = 10;
export const INDIVIDUAL_INN_LENGTH = 12;

type Maybe = string | null | undefined;
export const isOrganizationInn = (inn: Maybe): boolean => inn?.length === ORGANIZATION_INN_LENGTH;
export const isIndividualInn = (inn: Maybe): boolean => inn?.length === INDIVIDUAL_INN_LENGTH;

/** "ИНН 7702 070-139" → "7702070139". Customers copy numbers from documents, messages and tables. */
export const takeDigits = (text: string): string => text.replace(/\D/g, '');

const ORGANIZATION = [2, 4, 10, 3, 5, 9, 4, 6, 8];
const INDIVIDUAL_FIRST = [7, 2, 4, 10, 3, 5, 9, 4, 6, 8];
const INDIVIDUAL_SECOND = [3, ...INDIVIDUAL_FIRST];

/** Whether the check digit is right. It follows the digits that have a weight. */
const isDigitRight = (inn: string, weights: readonly number[]): boolean => {
  const sum = weights.reduce((total, weight, index) => total + weight * Number(inn[index]), 0);
  return (sum % 11) % 10 === Number(inn[weights.length]);
};

export const validateInn = (inn: string): boolean => {
  if (!/^\d+$/.test(inn)) return false;
  if (isOrganizationInn(inn)) return isDigitRight(inn, ORGANIZATION);
  return isIndividualInn(inn) && isDigitRight(inn, INDIVIDUAL_FIRST) && isDigitRight(inn, INDIVIDUAL_SECOND);
};
