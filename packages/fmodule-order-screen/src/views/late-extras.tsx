import {createMemo, stateProvider} from '@lmco/core-runtime';
import {useSignal} from '@lmco/core-runtime/views';
import {keepTrying} from '@lmco/core-utils';
import {selectRatedShipmentNumsFromStateProvider} from '@lmco/fmodule-order-rate';
import {hasOrderAction} from '@lmco/smodule-order-widgets';
import {lazy, Suspense} from 'react';
import type {RecommendedProduct} from '../messages';
import type {KnownOrder, KnownShipment} from '../state';

// The order comes first: these need answers of their own anyway.
const load = () => keepTrying(() => import('./order-extras'));
const Rate = lazy(async () => ({default: (await load()).Rate}));
const GoodsToAdd = lazy(async () => ({default: (await load()).GoodsToAdd}));

const rated = createMemo(() => selectRatedShipmentNumsFromStateProvider(stateProvider));

type Props = {
  readonly order: KnownOrder;
  readonly shipment: KnownShipment;
  readonly isDelivered: boolean;
  readonly onRate: (rate: number) => void;
  readonly onAdd: (recommended: RecommendedProduct) => void;
};

/** Stars for an order that has come; goods for one that hasn't been collected yet. */
export const LateExtras = ({order, shipment, isDelivered, onRate, onAdd}: Props) => {
  const isRated = useSignal(rated).state.includes(shipment.number ?? '');
  const canRate = isDelivered && !isRated && shipment.review?.possible === true && hasOrderAction('rate');
  const canAdd = Boolean(shipment.merge?.possible) && hasOrderAction('additionalOrder');
  return (
    <Suspense>
      {canRate ? <Rate order={order} shipment={shipment} onRate={onRate} /> : null}
      {canAdd ? <GoodsToAdd order={order} shipment={shipment} onAdd={onAdd} /> : null}
    </Suspense>
  );
};
