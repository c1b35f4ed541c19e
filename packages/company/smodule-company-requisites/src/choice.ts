import type {B2BRequisites} from './server';

/** What the checkout's form holds as its "requisites" while a company pays in a way that has papers. */
export type RequisitesChoice = {
  readonly companyId: number;
  /** Nothing until they are known, or while there are none. */
  readonly requisites: B2BRequisites | null;
  /** They are on their way. */
  readonly isLoading: boolean;
  /** Without them the order has no papers, or can't be paid at all. */
  readonly isRequired: boolean;
  /** The company wants closing documents. */
  readonly isDocumentsRequired: boolean;
};

/** The form's value as it stands there. */
export const readRequisitesChoice = (value: unknown): RequisitesChoice | null =>
  (value as RequisitesChoice | null | undefined) ?? null;

/** The customer has something to choose or to add. */
export const isRequisitesMissing = (value: unknown): boolean => {
  const choice = readRequisitesChoice(value);
  return choice?.isRequired === true && !choice.isLoading && choice.requisites === null;
};
