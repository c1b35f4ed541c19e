import {lateModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {State} from './state';

export const shippingSwitcher = lateModule<Msg, State>('fmodule-shipping-type-switcher', 'shared');
export const shippingSwitcherModuleId = shippingSwitcher.moduleId;
export const shippingSwitcherInstanceModuleId = shippingSwitcher.id;
