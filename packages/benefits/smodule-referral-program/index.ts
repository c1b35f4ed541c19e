export type {PublicState as ReferralProgramState} from './src/api';
export {
  getReferralProgramState,
  instanceReferralProgramModuleId,
  REFERRAL_BONUS_CARD_SCREEN,
} from './src/api';
