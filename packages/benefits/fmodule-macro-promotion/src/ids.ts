import {multiModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {State} from './state';

export const MACRO_PROMOTION_SCREEN_NAME = 'MACRO_PROMOTION_SCREEN';

/** How links to a page begin. */
export const MACRO_PROMOTION_LINK = 'macro_promo';

export type Flags = {
  readonly slug: string;
  /** Where the link stood, as it says itself. */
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

/** One page for each slug. */
export const pageKeyOf = (slug: string): string => `${definitionId}-${slug}`;
