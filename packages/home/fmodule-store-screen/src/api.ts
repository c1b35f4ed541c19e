import {spawnWidgetsOnStoreScreen} from '@lmco/fmodule-widgets';
import {storeScreen} from './ids';
import {makeSearchInputPress, makeTrackScrollUpButtonClickedMsg} from './messages';

export const spawnStoreScreenModule = storeScreen.spawn;

type InstanceId = string | null | undefined;

/** For code that isn't an update. Without a running page nothing happens. */
export const deprecatedStoreScreenApi = {
  trackScrollUpClicked: (instanceId: InstanceId): void => {
    if (instanceId) storeScreen.find(instanceId)?.dispatch(makeTrackScrollUpButtonClickedMsg());
  },
  navigateToMultiRetailerSearch: (instanceId: InstanceId): void => {
    if (instanceId) storeScreen.find(instanceId)?.dispatch(makeSearchInputPress());
  },
};

export {spawnWidgetsOnStoreScreen};
