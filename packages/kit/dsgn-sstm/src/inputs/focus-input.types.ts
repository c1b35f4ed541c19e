import type {NativeField} from './masked-input.types';

/** Focuses an input, so that the customer can type. */
export type FocusInput = (input: NativeField | null) => void;
