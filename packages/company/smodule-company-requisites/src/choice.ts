import type {B2BRequisites} from './server';

/**
 * The value of the field `requisites` in the checkout's form, if a company pays with a method that has
 * documents.
 */
export type RequisitesChoice = {
  readonly companyId: number;
  /** `null` until they are loaded, or if there are none. */
  readonly requisites: B2BRequisites | null;
  readonly isLoading: boolean;
  /** Whether the order needs requisites for its documents or its payment. */
  readonly isRequired: boolean;
  /** Whether the company wants closing documents. */
  readonly isDocumentsRequired: boolean;
};

/** Returns the form's value with its type. */
export const getRequisitesChoice = (value: unknown): RequisitesChoice | null =>
  (value as RequisitesChoice | null | undefined) ?? null;

/** Whether the customer must still choose or add requisites. */
export const isRequisitesMissing = (value: unknown): boolean => {
  const choice = getRequisitesChoice(value);
  return choice?.isRequired === true && !choice.isLoading && choice.requisites === null;
};
