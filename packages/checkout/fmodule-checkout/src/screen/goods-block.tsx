import {EShippingMethodKind} from '@lmco/core-utils';
import {SnippetProductListSmart} from '@lmco/fmodule-checkout-product-list/views';
import {
  getFirstCurrentShipment,
  hasAdultShipment,
  hasPrescriptionDrugShipment,
} from '@lmco/smodule-current-order';
import {memo} from 'react';
import type {Msg} from '../checkout/messages';
import {AssemblyBlock} from './assembly-block';
import {SaleTerms} from './sale-terms';
import {useOrder} from './use-order';

type Props = {readonly formInstanceId: string; readonly dispatch: (msg: Msg) => void};

/** What is ordered, and what is to be known of it. */
export const GoodsBlock = memo(({formInstanceId, dispatch}: Props) => {
  const order = useOrder();
  // Such goods are sold at the till only.
  const isPickup = order?.shippingMethodKind === EShippingMethodKind.PICKUP;
  return (
    <SnippetProductListSmart>
      {getFirstCurrentShipment(order)?.isDigital ? null : (
        <AssemblyBlock
          order={order}
          formInstanceId={formInstanceId}
          dispatch={dispatch}
          testID="CheckoutReplacement"
        />
      )}
      {isPickup && hasAdultShipment(order) ? <SaleTerms kind="adult" /> : null}
      {isPickup && hasPrescriptionDrugShipment(order) ? <SaleTerms kind="pharm" /> : null}
    </SnippetProductListSmart>
  );
});
