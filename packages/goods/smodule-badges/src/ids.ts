import {multiModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {BadgesState} from './state';

/**
 * Badges of these products are requested at once, for the chosen store. Most instances start without any and
 * name the store later.
 */
export type Flags = {readonly productSku: readonly string[]};

/** The badges for the products of a screen. Each screen has its own instance. */
export const badges = multiModule<Msg, BadgesState, Flags>('badges');
export const {moduleId} = badges;
