import {useMemo} from 'react';
import type {Msg} from '../messages';
import {msgs} from '../messages';

type WithId = {readonly id: string};

/** Returns handlers that pass actions on an ad to its placement. */
export const useActions = (dispatch: (message: Msg) => void) =>
  useMemo(
    () => ({
      onMarkerClicked: ({id}: WithId) => dispatch(msgs.markerClicked({id})),
      onBannerClicked: ({id}: WithId) => dispatch(msgs.bannerClicked({id})),
      onBannerViewed: ({id}: WithId) => dispatch(msgs.bannerViewed({id})),
    }),
    [dispatch],
  );
export type AdsActions = ReturnType<typeof useActions>;
