import {multiModule} from '@lmco/core-runtime';
import type {ComboSettingsFlags} from '../ids';
import type {Msg} from './messages';
import type {State} from './state';

export const comboSettings = multiModule<Msg, State, ComboSettingsFlags>('business-lunch/fmodule-settings');
