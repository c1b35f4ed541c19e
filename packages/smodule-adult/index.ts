export type {AgeCheck, AgeCheckInvoker, PublicState} from './src/api';
export {getIsAgeConfirmed, instanceModuleId, publicAdultApi} from './src/api';
