import {useCallback, useMemo} from 'react';
import type {AdsFlags} from '../../flags';
import type {AdsProduct} from '../../items';
import {getProductPlace} from '../events';
import type {Msg} from '../messages';
import {msgs} from '../messages';

/** What a press on an advertised product does, and what analytics say of where it stands. */
export const useCard = (
  item: AdsProduct,
  index: number,
  flags: AdsFlags,
  dispatch: (message: Msg) => void,
) => ({
  place: useMemo(
    () => ({...getProductPlace(item, flags), productId: item.id, position: index + 1}),
    [item, flags, index],
  ),
  press: useCallback(() => dispatch(msgs.cardPressed(index)), [dispatch, index]),
  add: useCallback(() => dispatch(msgs.plusPressed(index)), [dispatch, index]),
});
