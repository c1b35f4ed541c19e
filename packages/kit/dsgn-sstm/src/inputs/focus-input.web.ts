import type {FocusInput} from './focus-input.types';

export const focusInput: FocusInput = input => input?.focus();
