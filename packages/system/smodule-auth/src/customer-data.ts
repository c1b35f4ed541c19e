import type {Effects} from '@lmco/core-runtime';

/** Data about a customer that the next customer of this device must not find. */
export type CustomerData = {
  /** Keys in the device's unencrypted storage. */
  readonly keys?: readonly string[];
  /** Makes the running module delete its data: `() => bonuses.send(msgs.customerLeft())`. */
  readonly clear?: () => Effects;
};

const registered: CustomerData[] = [];

/**
 * Registers data that is deleted when the customer's session ends. For the `register.ts` of every feature
 * that keeps data about a customer.
 */
export const regCustomerData = (own: CustomerData): void => {
  registered.push(own);
};

export const clearCustomerData = (): Effects => registered.map(({clear}) => clear?.() ?? []);

export const listCustomerDataKeys = (): readonly string[] => registered.flatMap(({keys = []}) => keys);
