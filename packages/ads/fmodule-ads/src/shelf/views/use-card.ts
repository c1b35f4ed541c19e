import {useCallback, useMemo} from 'react';
import type {AdsFlags} from '../../flags';
import type {AdsProduct} from '../../items';
import {getProductAnalytics} from '../events';
import type {Msg} from '../messages';
import {msgs} from '../messages';

/** Returns the handlers for the card of an advertised product, and its place for analytics. */
export const useAdsCard = (
  item: AdsProduct,
  index: number,
  flags: AdsFlags,
  dispatch: (message: Msg) => void,
) => ({
  place: useMemo(
    () => ({...getProductAnalytics(item, flags), productId: item.id, position: index + 1}),
    [item, flags, index],
  ),
  press: useCallback(() => dispatch(msgs.cardPressed(index)), [dispatch, index]),
  add: useCallback(() => dispatch(msgs.plusPressed(index)), [dispatch, index]),
});
