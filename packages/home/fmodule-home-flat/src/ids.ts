import {multiModule} from '@lmco/core-runtime';
import type {Store} from '@lmco/smodule-stores';
import type {Department} from '@lmco/smodule-taxons';
import type {Msg} from './messages';
import type {State} from './state';

export const HOME_FLAT_TAXONS_MODAL = 'HOME_FLAT_TAXONS_MODAL';

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    /** Bottom sheet with the categories of the screen that has this instance ID. */
    readonly [HOME_FLAT_TAXONS_MODAL]: {readonly instanceID: string};
  }
}

export type Flags = {readonly store: Store; readonly departments: readonly Department[]};

export const homeFlat = multiModule<Msg, State, Flags>('fmodule-home-flat');
export const definitionId = homeFlat.moduleId;
