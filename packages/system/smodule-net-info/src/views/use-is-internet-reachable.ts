import {duringDrawing, useSignalSelector} from '@lmco/core-runtime/views';
import {useState} from 'react';
import {spawnNetInfoModule} from '../api';
import {getNetInfoState} from '../state';

/** True, false, or null while it isn't known yet. */
export const useIsInternetReachable = (): boolean | null => {
  const [handle] = useState(() => duringDrawing(spawnNetInfoModule));
  return useSignalSelector(handle, state => getNetInfoState(state).isInternetReachable).state;
};
