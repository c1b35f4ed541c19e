export {makeSharedCheckAddress, publicCheckAddressModalApi, spawnCheckAddressModalModule} from './src/api';
export {CHECK_ADDRESS_MODAL, instanceModuleId, moduleId} from './src/ids';
export {EMsgType, makeTriggerCheckGeolocationDistanceToAddress} from './src/messages';
