import type {Effects} from '@lmco/core-runtime';

/** Something that the app knows of a customer, and the next one of this device must not find. */
export type CustomersOwn = {
  /** Under which it lies in the device's plain store. */
  readonly keys?: readonly string[];
  /** Has the running module forget it: `() => bonuses.send(msgs.customerLeft())`. */
  readonly forget?: () => Effects;
};

const belongings: CustomersOwn[] = [];

/** For the `register.ts` of every feature that keeps something of a customer. It goes when their session ends. */
export const regCustomersOwn = (own: CustomersOwn): void => {
  belongings.push(own);
};

export const forgetCustomersOwn = (): Effects => belongings.map(({forget}) => forget?.() ?? []);

export const listCustomersKeys = (): readonly string[] => belongings.flatMap(({keys = []}) => keys);
