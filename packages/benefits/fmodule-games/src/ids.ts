import {multiModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {State} from './state';

export const GAMES_SCREENS = {GAME_SCREEN: 'GAME_SCREEN'} as const;
export const LINK_KIND = 'games';

/** `gameId` is missing if the link has no id. The screen then closes with an error. */
export type Flags = {readonly gameId?: string | undefined};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly GAME_SCREEN: Flags;
  }
}

export const game = multiModule<Msg, State, Flags>('fmodule-games');
