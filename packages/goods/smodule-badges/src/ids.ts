import {multiModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {BadgesState} from './state';

/** Their badges are asked for at once, of the chosen store. Most begin with none and name the store later. */
export type Flags = {readonly productSku: readonly string[]};

/** The badges of a screen's goods: each screen has an instance of its own. */
export const badges = multiModule<Msg, BadgesState, Flags>('badges');
export const {moduleId} = badges;
