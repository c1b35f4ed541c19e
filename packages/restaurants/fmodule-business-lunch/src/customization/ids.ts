import {multiModule} from '@lmco/core-runtime';
import type {ComboCustomizationFlags} from '../ids';
import type {Msg} from './messages';
import type {State} from './state';

export const comboCustomization = multiModule<Msg, State, ComboCustomizationFlags>(
  'business-lunch/fmodule-customization',
);
