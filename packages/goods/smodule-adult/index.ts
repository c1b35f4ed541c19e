export {
  checkOrOpenAdultDialogZerp2,
  getAdultStateFromEnv,
  getIsAgeConfirmed,
  makeSpawnAdultModule,
  publicAdultApi,
  spawnAdultStore,
} from './src/api';
export {getAdultModuleCallback, setAdultModuleCallback} from './src/callback';
export type {AgeCheck, AgeCheckInvoker} from './src/check';
export {EAgeConfirmationModalType} from './src/check';
export {instanceModuleId, MODAL_ADULT_CHECK_ZERP_2, moduleId, uniqId} from './src/ids';
export {createAdultModule} from './src/model/adult-model';
export {createAdultChecker} from './src/model/checker';
export {createCheckAdultContainer} from './src/model/container';
export type {Reason, Requirement} from './src/requirements';
export {
  ERequirementType,
  guessReasons,
  isAlcohol,
  isPrescriptionDrug,
  needsAgeCheck,
  RequirementSchema,
} from './src/requirements';
export type {RestrictionsInfo} from './src/restrictions';
export {
  getRestrictedItem,
  getRestrictedItemByStoreId,
  getRestrictionByStoreId,
  RestrictionEntity,
  RestrictionVertical,
} from './src/restrictions';
