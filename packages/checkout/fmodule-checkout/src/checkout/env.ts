import type {Env} from '@lmco/core-runtime';
import {envWith} from '@lmco/core-runtime';
import type {CheckoutFlags} from './ids';
import {FORM_STORAGE_KEY} from './ids';

export const provideEnv = envWith<{readonly formStorageKey: string}, CheckoutFlags>({
  formStorageKey: FORM_STORAGE_KEY,
});

export type CheckoutEnv = Env<CheckoutFlags> & {
  /** Under it stands which form the customer has filled in, and for which address. */
  readonly formStorageKey: string;
};
