import type {TextInput} from 'react-native';

/** Selects the whole text of a field, so that typing replaces it. */
export type SelectText = (input: TextInput, text: string) => void;
