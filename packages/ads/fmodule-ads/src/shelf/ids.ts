import {multiModule} from '@lmco/core-runtime';
import type {AdsFlags} from '../flags';
import type {Msg} from './messages';
import type {State} from './state';

/** One instance for each shelf of advertised products. The module that starts it must stop it. */
export const adsShelf = multiModule<Msg, State, AdsFlags>('ads-shelf');

export const isShelf = ({placement}: Pick<AdsFlags, 'placement'>): boolean =>
  typeof placement === 'string' && placement.startsWith('SHELF_');
