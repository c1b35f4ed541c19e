export {instanceModuleId, moduleId, publicSpbApi, spawnSpbModule, uniqId} from './src/api';
export {makeIsInSpbMsg, makeSetAddressIsSpbMsg} from './src/messages';
export type {AdmDiv} from './src/region';
export {check2GisSuggestionIsSpb} from './src/region';
export {
  hasCachedAddress,
  isCurrentAddressSpb,
  selectIsAddressSpb,
  selectIsCurrentAddressSpbFromStateProvider,
} from './src/selectors';
export {addressToKey} from './src/state';
