import type {SelectText} from './select-text.types';

export const selectText: SelectText = (input, {length}) =>
  (input as unknown as HTMLInputElement).setSelectionRange(0, length);
