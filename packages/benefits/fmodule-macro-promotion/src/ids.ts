import {multiModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {State} from './state';

export const MACRO_PROMOTION_SCREEN_NAME = 'MACRO_PROMOTION_SCREEN';

/** The first path fragment of links to this screen. */
export const MACRO_PROMOTION_LINK = 'macro_promo';

export type Flags = {
  readonly slug: string;
  /** Where the link was placed, from its own `source` parameter. */
  readonly source?: string | undefined;
  readonly deepLink: string;
};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [MACRO_PROMOTION_SCREEN_NAME]: {readonly flags: Flags};
  }
}

export const macroPromotion = multiModule<Msg, State, Flags>('fmodule-macro-promotion');
export const definitionId = macroPromotion.moduleId;

/** Returns the navigation key. Each slug has its own screen. */
export const getPageKey = (slug: string): string => `${definitionId}-${slug}`;
