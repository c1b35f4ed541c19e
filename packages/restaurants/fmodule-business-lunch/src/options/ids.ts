import {multiModule} from '@lmco/core-runtime';
import type {ComboOptionsFlags} from '../ids';
import type {Msg} from './messages';
import type {State} from './state';

export const comboOptions = multiModule<Msg, State, ComboOptionsFlags>('business-lunch/fmodule-options');
