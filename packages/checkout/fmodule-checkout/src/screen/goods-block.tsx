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

/** The ordered goods, their comments and their terms of sale. */
export const GoodsBlock = memo(({formInstanceId, dispatch}: Props) => {
  const order = useOrder();
  // Goods with such terms are only sold at the till.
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
