import type {StateProvider} from '@lmco/core-runtime';
import {singleModule} from '@lmco/core-runtime';

export type PublicState = {
  readonly data: {
    readonly banner: {
      readonly title: string;
      readonly description: string;
      readonly imageUrl?: string;
    } | null;
    /** Nobody has to wait for the banner any longer: it came, there is none, or it could not be had. */
    readonly isBannerLoaded: boolean;
  };
};

export const REFERRAL_BONUS_CARD_SCREEN = 'REFERRAL_BONUS_CARD_SCREEN';

const referralProgram = singleModule<never, PublicState>('referral-program', 'smodule');
export const instanceReferralProgramModuleId = referralProgram.id;

// Awaits its feature: smodule-referral-program itself. Until it runs it is like a programme that is switched off.
const SWITCHED_OFF: PublicState = {data: {banner: null, isBannerLoaded: true}};

export const getReferralProgramState = (provider: StateProvider): PublicState =>
  referralProgram.read(provider) ?? SWITCHED_OFF;
