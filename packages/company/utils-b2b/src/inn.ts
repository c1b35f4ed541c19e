export const ORGANIZATION_INN_LENGTH = 10;
export const INDIVIDUAL_INN_LENGTH = 12;

type OptionalText = string | null | undefined;
export const isOrganizationInn = (inn: OptionalText): boolean => inn?.length === ORGANIZATION_INN_LENGTH;
export const isIndividualInn = (inn: OptionalText): boolean => inn?.length === INDIVIDUAL_INN_LENGTH;

/** "ИНН 7702 070-139" → "7702070139". Customers copy numbers from documents, messages and tables. */
export const extractDigits = (text: string): string => text.replace(/\D/g, '');

const ORGANIZATION_WEIGHTS = [2, 4, 10, 3, 5, 9, 4, 6, 8];
const INDIVIDUAL_FIRST_WEIGHTS = [7, 2, 4, 10, 3, 5, 9, 4, 6, 8];
const INDIVIDUAL_SECOND_WEIGHTS = [3, ...INDIVIDUAL_FIRST_WEIGHTS];

/** Whether the check digit is right. It follows the digits that have a weight. */
const isCheckDigitValid = (inn: string, weights: readonly number[]): boolean => {
  const sum = weights.reduce((total, weight, index) => total + weight * Number(inn[index]), 0);
  return (sum % 11) % 10 === Number(inn[weights.length]);
};

export const validateInn = (inn: string): boolean => {
  if (!/^\d+$/.test(inn)) return false;
  if (isOrganizationInn(inn)) return isCheckDigitValid(inn, ORGANIZATION_WEIGHTS);
  return (
    isIndividualInn(inn) &&
    isCheckDigitValid(inn, INDIVIDUAL_FIRST_WEIGHTS) &&
    isCheckDigitValid(inn, INDIVIDUAL_SECOND_WEIGHTS)
  );
};
