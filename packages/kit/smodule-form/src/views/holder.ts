import {Keyboard} from 'react-native';
import type {FormHolder} from '../form-holder';
import {makeFormHolder} from '../form-holder';

const holder = makeFormHolder(() => Keyboard.dismiss());

/** One holder serves every screen: fields are told apart by their form. */
export const useFormHolderContext = (): FormHolder => holder;
