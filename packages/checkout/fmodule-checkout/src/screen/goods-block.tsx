import {EShippingMethodKind} from '@lmco/core-utils';
import {SnippetProductListSmart} from '@lmco/fmodule-checkout-product-list/views';
import {hasAdultShipment, hasPrescriptionDrugShipment} from '@lmco/smodule-current-order';
import {AssemblyBlock} from './assembly-block';
import {SaleTerms} from './sale-terms';
import {useOrder} from './use-order';

/** What is ordered, and what is to be known of it. */
export const GoodsBlock = ({formInstanceId}: {readonly formInstanceId: string}) => {
  const order = useOrder();
  // Such goods are sold at the till only.
  const isPickup = order?.shippingMethodKind === EShippingMethodKind.PICKUP;
  return (
    <SnippetProductListSmart>
      <AssemblyBlock formInstanceId={formInstanceId} testID="CheckoutReplacement" />
      {isPickup && hasAdultShipment(order) ? <SaleTerms kind="adult" /> : null}
      {isPickup && hasPrescriptionDrugShipment(order) ? <SaleTerms kind="pharm" /> : null}
    </SnippetProductListSmart>
  );
};
