import {type SharedValue, useSharedValue} from '@lmco/core-animation/views';
import {useIsComponentOnScreenScrollReaction} from '@lmco/utils-views/views';
import {useRef} from 'react';
import {type JobItem, moreBtnJobDummy} from '../jobs';
import {type Msg, msgs} from '../messages';

type Options = {
  readonly items: readonly JobItem[];
  /** Of the page. */
  readonly scrollY: SharedValue<number> | undefined;
  readonly dispatch: (message: Msg) => void;
};

/** Tells once of each tile that has come into sight. Spread the result into the view around them. */
export const useSeenJobs = ({items, scrollY, dispatch}: Options) => {
  const still = useSharedValue(0);
  const seen = useRef(new Set([moreBtnJobDummy.code]));
  return useIsComponentOnScreenScrollReaction({
    scrollY: scrollY ?? still,
    needToMeasureInWindow: true,
    onChange: isOnScreen => {
      if (!isOnScreen) return;
      for (const {data, index} of items) {
        if (seen.current.has(data.code)) continue;
        seen.current.add(data.code);
        dispatch(msgs.itemViewed({code: data.code, index}));
      }
    },
  });
};
