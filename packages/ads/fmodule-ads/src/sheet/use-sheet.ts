import {getSupervisor} from '@lmco/core-runtime';
import {useSpawnedModule} from '@lmco/core-runtime/views';
import {noop} from '@lmco/core-utils';
import {useIsFocused} from '@lmco/smodule-navigation/views';
import {useEffect, useRef, useState} from 'react';
import type {SheetFlags} from './ids';
import {adsSheet} from './ids';
import type {Msg} from './messages';
import {msgs} from './messages';
import type {State} from './state';

const getStateType = (state: State | undefined) => state?.type;

/**
 * Runs the bottom sheet of a screen, one each time that the screen is opened. It opens by itself when no
 * other pop-up is open, also after the customer returns from another screen.
 */
export const useAdsBottomSheet = (flags: SheetFlags | undefined) => {
  const [instanceID, setInstanceID] = useState<string | null>(null);
  const isFocused = useIsFocused();
  const isSpawned = useRef(false);
  const running = useRef<string>(undefined);
  const isUnmounted = useRef(false);

  useEffect(() => {
    if (!isFocused) return;
    if (running.current) adsSheet.dispatch(msgs.open(), running.current);
    if (!flags || isSpawned.current) return;
    isSpawned.current = true;
    adsSheet.spawn(flags).then(([id]) => {
      if (isUnmounted.current) {
        getSupervisor().dispose(id);
        return;
      }
      running.current = id;
      setInstanceID(id);
    }, noop);
  }, [flags, isFocused]);

  const end = useRef(() => {
    if (running.current) getSupervisor().dispose(running.current);
    running.current = undefined;
  });
  const [type] = useSpawnedModule<State | undefined, Msg, State['type'] | undefined>(
    instanceID ?? '',
    getStateType,
  );
  const hasEnded = type === 'CLOSED' || type === 'CANCELLED';
  useEffect(() => {
    if (!hasEnded) return;
    end.current();
    setInstanceID(null);
  }, [hasEnded]);
  useEffect(() => {
    const {current} = end;
    isUnmounted.current = false;
    return () => {
      isUnmounted.current = true;
      current();
    };
  }, []);
  return {adsBottomSheetInstanceID: hasEnded ? null : instanceID};
};
