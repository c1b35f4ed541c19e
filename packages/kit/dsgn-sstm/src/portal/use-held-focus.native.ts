import type {UseHeldFocus} from './use-held-focus.types';

/** Phones do so themselves: `aria-modal` tells them. */
export const useHeldFocus: UseHeldFocus = () => {};
