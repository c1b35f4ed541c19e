export {
  handleTriggerCheckLocation,
  isNewbiesPersonalizationDecided,
  makeNewbiesPersonalizationState,
  newbiesPersonalizationApi,
  selectNewbiesPersonalizationStateFromEnv,
} from './src/api';
export {instanceModuleId, moduleId, NEWBIES_PERSONALIZATION_SCREEN} from './src/ids';
export {selectCanOpenNewbiesPersonalization} from './src/state';
