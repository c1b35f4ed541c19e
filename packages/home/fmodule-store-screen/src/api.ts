import {spawnWidgetsOnStoreScreen} from '@lmco/fmodule-widgets';
import {storeScreen} from './ids';
import {makeSearchInputPress, makeTrackScrollUpButtonClickedMsg} from './messages';

export const spawnStoreScreenModule = storeScreen.spawn;

type InstanceId = string | null | undefined;

/** For code outside of updates. Does nothing if the screen isn't running. */
export const deprecatedStoreScreenApi = {
  trackScrollUpClicked: (instanceId: InstanceId): void => {
    if (instanceId) storeScreen.find(instanceId)?.dispatch(makeTrackScrollUpButtonClickedMsg());
  },
  navigateToMultiRetailerSearch: (instanceId: InstanceId): void => {
    if (instanceId) storeScreen.find(instanceId)?.dispatch(makeSearchInputPress());
  },
};

export {spawnWidgetsOnStoreScreen};
