import {useAutoUpdatedRef} from '@lmco/utils-views/views';
import {useEffect} from 'react';
import {useDismissal} from '../portal/use-dismissal';
import type {UseNextTouch} from './next-touch.types';
import {screenTouches} from './screen-touches';

export const useNextTouch: UseNextTouch = (_, onTouch) => {
  const latest = useAutoUpdatedRef(onTouch);
  useDismissal(onTouch);
  useEffect(() => screenTouches.subscribe(() => latest.current?.()), [latest]);
};
