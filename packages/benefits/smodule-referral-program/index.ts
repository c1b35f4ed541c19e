export type {ReferralProgramState} from './src/api';
export {getReferralProgramState, makeSpawnReferalProgramModule, publicApiReferralProgram} from './src/api';
export {instanceReferralProgramModuleId, REFERRAL_BONUS_CARD_SCREEN} from './src/ids';
