import type {BoundProps} from '@lmco/core-runtime/views';
import type {ComponentType} from 'react';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import type {OfferState, State} from '../state';
import {hasDataPrimeState, isReturnRunning} from '../state';
import {SaleFailure} from './sale-failure';
import {NativeSaleScreenSkeleton} from './skeleton';

type Props = BoundProps<State, Msg> & {
  /** Draws the offer once it is there. */
  readonly Offer: ComponentType<BoundProps<OfferState, Msg>>;
  /** The promise stands above, and not in the offer. */
  readonly hasOwnTop?: boolean;
};

/** Both sales wait and fail alike. */
export const SaleBody = ({state, dispatch, Offer, hasOwnTop}: Props) => {
  const skeleton = <NativeSaleScreenSkeleton hasOwnTop={hasOwnTop} />;
  if (isReturnRunning(state)) return skeleton;
  if (state.type === 'ERROR')
    return <SaleFailure state={state} onRefresh={() => dispatch(msgs.fetchPrimeNativeSale())} />;
  return hasDataPrimeState(state) ? <Offer state={state} dispatch={dispatch} /> : skeleton;
};
