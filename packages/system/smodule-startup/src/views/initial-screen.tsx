import {useSpawnedModule} from '@lmco/core-runtime/views';
import {FullScreenLoader} from '@lmco/dsgn-sstm/views';
import {memo, useEffect} from 'react';
import {instanceModuleId} from '../ids';
import type {Msg} from '../messages';
import {makeHandleStartupMsg} from '../messages';
import type {State} from '../state';

/** The very first screen. It triggers the startup, which decides where the app opens. */
export const InitialScreen = memo(() => {
  const [, dispatch] = useSpawnedModule<State, Msg>(instanceModuleId);
  useEffect(() => dispatch(makeHandleStartupMsg()), [dispatch]);
  return <FullScreenLoader />;
});
