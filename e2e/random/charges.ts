import type {ServiceControl} from '../control';
import {PAY_BUTTON} from '../customer';

interface Charge {
  readonly requests: string;
  /** The field with the sum in roubles. */
  readonly field: string;
  readonly button: RegExp;
}

const CHARGES: readonly Charge[] = [
  {
    requests: 'POST /orders/*/completion',
    field: 'total',
    button: new RegExp(`${PAY_BUTTON.source}|^Заказать`),
  },
  {requests: 'POST /daas/claims/*/approve', field: 'price', button: /./},
  {requests: 'POST /user_debts/*/payment', field: 'debt_amount', button: /^Оплатить/},
];

/** The sums in the texts, in roubles. */
const findSums = (texts: readonly string[]) =>
  texts.flatMap(text =>
    Array.from(text.matchAll(/\d[\d\s]*(,\d\d)?(?=\s*₽)/g), ([sum]) =>
      Number(sum.replace(/\s/g, '').replace(',', '.')),
    ),
  );

/** Checks that the customer pays only by a press, only once, and exactly the sum on the screen. */
export const createChargeCheck = (service: ServiceControl) => {
  /** The presses that no payment has followed yet. */
  let presses: readonly {readonly name: string; readonly sums: readonly number[]}[] = [];
  const known = new Set<string>();
  return {
    recordPress: (name: string, texts: readonly string[]) => {
      presses = [...presses, {name, sums: findSums(texts)}];
    },
    findWrongCharge: async (): Promise<string | undefined> => {
      for (const {requests, field, button} of CHARGES)
        for (const {path, body, status = 0} of await service.requests(requests)) {
          const {press_id: press, [field]: sum} = body as Record<string, unknown>;
          // The app may repeat the request of the same press.
          const id = `${path} ${press}`;
          if (status >= 300 || status === 0 || known.has(id)) continue;
          known.add(id);
          const found = presses.findLastIndex(
            ({name, sums}) => button.test(name) && sums.includes(Number(sum)),
          );
          if (found === -1)
            return `The customer has paid ${sum} ₽ without a press that showed this sum: ${path}`;
          presses = presses.slice(found + 1);
        }
      return undefined;
    },
  };
};
