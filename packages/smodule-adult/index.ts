export type {AgeCheck, AgeCheckInvoker, PublicState} from './src/api';
export {getAdultStateFromEnv, getIsAgeConfirmed, instanceModuleId, publicAdultApi} from './src/api';
export type {Requirement} from './src/requirements';
export {ERequirementType, isAlcohol, isPrescriptionDrug, RequirementSchema} from './src/requirements';
export type {RestrictionItem, RestrictionsInfo, StoreRestriction} from './src/restrictions';
export {
  getRestrictedItem,
  getRestrictedItemByStoreId,
  getRestrictionByStoreId,
  RestrictionEntity,
} from './src/restrictions';
