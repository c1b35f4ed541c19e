import {lateModule} from '@lmco/core-runtime';
import type {EReferralScreenViewedSource} from '@lmco/smodule-analytics';
import type {Msg} from './messages';
import type {State} from './state';

export const REFERRAL_BONUS_CARD_SCREEN = 'REFERRAL_BONUS_CARD_SCREEN';

/** Where the customer came from: the row or the banner in the profile, the promo codes, or a link. */
export type ReferralScreenSource = EReferralScreenViewedSource | 'profile' | 'your_promocodes';

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [REFERRAL_BONUS_CARD_SCREEN]: {readonly source?: ReferralScreenSource};
  }
}

/** The programme in which customers invite friends and are rewarded for it. */
export const referralProgram = lateModule<Msg, State>('referral-program', 'smodule');
export const instanceReferralProgramModuleId = referralProgram.id;
