import {useMemo} from 'react';
import type {Msg} from '../messages';
import {msgs} from '../messages';

type Named = {readonly id: string};

/** Returns handlers that pass actions on an ad to its placement. */
export const useActions = (dispatch: (message: Msg) => void) =>
  useMemo(
    () => ({
      onMarkerClicked: ({id}: Named) => dispatch(msgs.markerClicked({id})),
      onBannerClicked: ({id}: Named) => dispatch(msgs.bannerClicked({id})),
      onBannerViewed: ({id}: Named) => dispatch(msgs.bannerViewed({id})),
    }),
    [dispatch],
  );
export type AdsActions = ReturnType<typeof useActions>;
