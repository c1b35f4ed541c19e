import type {ShippingPartner} from './server';

export type State = {
  /** `undefined` until the response. */
  readonly shippingPartners?: readonly ShippingPartner[];
  readonly hasFailed: boolean;
  /** The customer's first name, or "". */
  readonly userName: string;
  readonly source: string;
};
