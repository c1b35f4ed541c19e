import {runDuringRender, useSignalSelector} from '@lmco/core-runtime/views';
import {useState} from 'react';
import {spawnNetInfoModule} from '../api';
import {getNetInfoState} from '../state';

/** Returns `null` until the state is known. */
export const useIsInternetReachable = (): boolean | null => {
  const [handle] = useState(() => runDuringRender(spawnNetInfoModule));
  return useSignalSelector(handle, state => getNetInfoState(state).isInternetReachable).state;
};
