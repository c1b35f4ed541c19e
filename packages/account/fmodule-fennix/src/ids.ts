import {lateModule} from '@lmco/core-runtime';
import type {NoParams} from '@lmco/smodule-navigation';
import type {Msg} from './messages';
import type {State} from './state';

export const FENNIX_SCREEN = 'FennixScreen';
export const LINK_PATH = 'fennix';

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [FENNIX_SCREEN]: NoParams;
  }
}

export type Flags = {
  readonly olvaIDRedirect: string;
  /** The screen that the customer wants to open. */
  readonly to?: string | undefined;
  /** The ad that brought the customer. */
  readonly utmSource?: string | undefined;
  /** Whether the customer chooses an address first. */
  readonly withAddress: boolean;
  /** Whether the link signs the customer in by itself. */
  readonly isOlvaIdAuto: boolean;
};

/** Handles links from the bank's app. */
export const fennix = lateModule<Msg, State, Flags>('fmodule-fennix', 'fmodule');
export const instanceModuleId = fennix.id;
