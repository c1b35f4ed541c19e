import {lateModule} from '@lmco/core-runtime';
import type {NoParams} from '@lmco/smodule-navigation';
import type {Msg} from './messages';
import type {State} from './state';

export const FENNIX_SCREEN = 'FennixScreen';
export const LINK_KIND = 'fennix';

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [FENNIX_SCREEN]: NoParams;
  }
}

export type Flags = {
  readonly olvaIDRedirect: string;
  /** Where in the app the customer wants to go. */
  readonly to?: string | undefined;
  /** The advertisement that sent the customer. */
  readonly utmSource?: string | undefined;
  /** They choose an address before they go on. */
  readonly withAddress: boolean;
  /** Such a link signs the customer in by itself. */
  readonly isOlvaIdAuto: boolean;
};

/** Receives customers whom the bank's app sends here. */
export const fennix = lateModule<Msg, State, Flags>('fmodule-fennix', 'fmodule');
export const instanceModuleId = fennix.id;
