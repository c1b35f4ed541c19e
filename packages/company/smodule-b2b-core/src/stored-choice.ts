import type {Effects} from '@lmco/core-runtime';
import {none, stringifyJSON} from '@lmco/core-runtime';
import * as z from '@lmco/core-schema';
import {makeDeleteItemEffect, makeSetItemEffect} from '@lmco/core-storage';
import {CHOICE_KEY} from './ids';
import type {State} from './state';

/** For whom the customer buys. An entrepreneur's company bears their name, so the device keeps its id alone. */
const ChoiceSchema = z.union([
  z.object({
    companyId: z.nullable(z.number()),
    /** The order that has heard of it. Without one (null) the choice still counts for more than any order's payer. */
    orderNumber: z.nullish(z.string()),
  }),
  // An older version kept nothing but a company's id.
  z.mapped(z.number(), companyId => ({companyId, orderNumber: undefined})),
]);
export type Choice = z.infer<typeof ChoiceSchema>;

export const readChoice = (item: string | null): Choice => {
  const stored = z.readJSON(ChoiceSchema, item);
  return stored ?? {companyId: null};
};

/** Nothing for who buys for themselves, once their order knows it: so does any order that begins. */
const describeChoice = ({isChosen, selectedCompany, knownOrder, writing}: State): string | null => {
  const orderNumber = writing ? null : knownOrder;
  return isChosen && (selectedCompany || orderNumber === null)
    ? stringifyJSON({companyId: selectedCompany?.id ?? null, orderNumber})
    : null;
};

/** The next start goes on where this one has come to. */
export const keepChoice = (before: State, after: State): Effects => {
  const item = describeChoice(after);
  if (item === describeChoice(before)) return none();
  return item === null ? makeDeleteItemEffect({key: CHOICE_KEY}) : makeSetItemEffect({key: CHOICE_KEY, item});
};
