import type {SelectText} from './select-text.types';

export const selectText: SelectText = (input, {length}) => input.setSelection(0, length);
