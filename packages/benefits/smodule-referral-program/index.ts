export type {ReferralProgramState} from './src/api';
export {getReferralProgramState, makeSpawnReferalProgramModule, publicApiReferralProgram} from './src/api';
export type {ReferralScreenSource} from './src/ids';
export {instanceReferralProgramModuleId, REFERRAL_BONUS_CARD_SCREEN} from './src/ids';
