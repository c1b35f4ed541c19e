import type {Effects} from '@lmco/core-runtime';
import {none, stringifyJSON} from '@lmco/core-runtime';
import * as z from '@lmco/core-schema';
import {makeDeleteItemEffect, makeSetItemEffect} from '@lmco/core-storage';
import {CHOICE_KEY} from './ids';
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

export const readChoice = (item: string | null): Choice => {
  const stored = z.readJSON(ChoiceSchema, item);
  return stored ?? {companyId: null};
};

/**
 * Returns the choice to store. `null` if the customer pays and the order has that, because every new order
 * begins so.
 */
const describeChoice = ({isChosen, selectedCompany, knownOrder, writing}: State): string | null => {
  const orderNumber = writing ? null : knownOrder;
  return isChosen && (selectedCompany || orderNumber === null)
    ? stringifyJSON({companyId: selectedCompany?.id ?? null, orderNumber})
    : null;
};

/** Stores the choice for the next start if it has changed. */
export const keepChoice = (before: State, after: State): Effects => {
  const item = describeChoice(after);
  if (item === describeChoice(before)) return none();
  return item === null ? makeDeleteItemEffect({key: CHOICE_KEY}) : makeSetItemEffect({key: CHOICE_KEY, item});
};
