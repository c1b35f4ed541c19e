import type {Env} from '@lmco/core-runtime';
import {envWith} from '@lmco/core-runtime';

export const provideEnv = envWith({formStorageKey: 'formZerpKey'});

export type CheckoutEnv = Env & {
  /** Under it stands which form the customer has filled in, and for which address. */
  readonly formStorageKey: string;
};
