import {useSpawnWithToRoute} from '@lmco/core-runtime/views';
import {memo, type ReactElement, useEffect, useMemo} from 'react';
import type {Flags, Purchase} from '../ids';
import {msgs} from '../ids';
import {moduleDefinition} from '../module';
import {hasAccruals} from '../size';
import {AccrualsRow} from './accruals-row';

type Props = Purchase &
  Pick<Flags, 'source'> & {
    /** Renders what surrounds the row, if there is a row. */
    readonly renderAround?: (row: ReactElement) => ReactElement;
  };

/** The points that an order adds to the customer's card of the retailer. Renders nothing without a card. */
export const PLRetailerOrderAccruals = memo(
  ({retailerSlug, shipmentTotal, orderNumber, source, renderAround = row => row}: Props) => {
    const cart = useMemo(
      () => ({retailerSlug, shipmentTotal, orderNumber}),
      [retailerSlug, shipmentTotal, orderNumber],
    );
    const [state, dispatch] = useSpawnWithToRoute(moduleDefinition, undefined, {cart, source});
    useEffect(() => dispatch(msgs.cartChanged(cart)), [cart, dispatch]);
    return hasAccruals(state) ? renderAround(<AccrualsRow state={state} dispatch={dispatch} />) : null;
  },
);
