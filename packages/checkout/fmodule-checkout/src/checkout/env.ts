import type {Env} from '@lmco/core-runtime';
import {envWith} from '@lmco/core-runtime';
import type {CheckoutFlags} from './ids';
import {FORM_STORAGE_KEY} from './ids';

export const provideEnv = envWith<{readonly formStorageKey: string}, CheckoutFlags>({
  formStorageKey: FORM_STORAGE_KEY,
});

export type CheckoutEnv = Env<CheckoutFlags> & {
  /** The storage key of the form that was filled in last, and of its address. */
  readonly formStorageKey: string;
};
