import type {Effects} from '@lmco/core-runtime';

/** Data about a customer that the next customer of this device must not find. */
export type CustomersOwn = {
  /** Keys in the device's unencrypted storage. */
  readonly keys?: readonly string[];
  /** Makes the running module delete its data: `() => bonuses.send(msgs.customerLeft())`. */
  readonly forget?: () => Effects;
};

const belongings: CustomersOwn[] = [];

/**
 * Registers data that is deleted when the customer's session ends. For the `register.ts` of every feature
 * that keeps data about a customer.
 */
export const regCustomersOwn = (own: CustomersOwn): void => {
  belongings.push(own);
};

export const forgetCustomersOwn = (): Effects => belongings.map(({forget}) => forget?.() ?? []);

export const listCustomersKeys = (): readonly string[] => belongings.flatMap(({keys = []}) => keys);
