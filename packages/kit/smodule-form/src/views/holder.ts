import {Keyboard} from 'react-native';
import type {FormHolder} from '../form-holder';
import {makeFormHolder} from '../form-holder';

const holder = makeFormHolder(() => Keyboard.dismiss());

/** All screens share one holder, because each field's key contains its form's id. */
export const useFormHolderContext = (): FormHolder => holder;
