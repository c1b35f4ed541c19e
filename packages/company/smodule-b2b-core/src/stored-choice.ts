import type {Effects} from '@lmco/core-runtime';
import {none, stringifyJSON} from '@lmco/core-runtime';
import * as z from '@lmco/core-schema';
import {makeDeleteItemEffect, makeSetItemEffect} from '@lmco/core-storage';
import {SELECTED_COMPANY_KEY} from './ids';
import type {State} from './state';

/**
 * The stored payer. Only the id of the company is stored, because a sole proprietor's company has the
 * person's name.
 */
const ChoiceSchema = z.union([
  z.object({
    companyId: z.nullable(z.number()),
    /** The order that has this payer. If it is `null`, the choice still wins over the payer of any order. */
    orderNumber: z.nullish(z.string()),
  }),
  // An older version stored only the id of the company.
  z.mapped(z.number(), companyId => ({companyId, orderNumber: undefined})),
]);
export type Choice = z.infer<typeof ChoiceSchema>;

export const parseStoredChoice = (item: string | null): Choice => {
  const stored = z.readJSON(ChoiceSchema, item);
  return stored ?? {companyId: null};
};

/**
 * Returns the choice to store. `null` if the customer pays and the order has that, because every new order
 * begins so.
 */
const serializeChoice = ({
  isChosen,
  selectedCompany,
  syncedOrderNumber,
  payerSaving,
}: State): string | null => {
  const orderNumber = payerSaving ? null : syncedOrderNumber;
  return isChosen && (selectedCompany || orderNumber === null)
    ? stringifyJSON({companyId: selectedCompany?.id ?? null, orderNumber})
    : null;
};

/** Stores the choice for the next start if it has changed. */
export const storeChoice = (before: State, after: State): Effects => {
  const item = serializeChoice(after);
  if (item === serializeChoice(before)) return none();
  return item === null
    ? makeDeleteItemEffect({key: SELECTED_COMPANY_KEY})
    : makeSetItemEffect({key: SELECTED_COMPANY_KEY, item});
};
