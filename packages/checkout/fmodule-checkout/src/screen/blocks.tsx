import type {AddOnDisposeCallback} from '@lmco/core-runtime/views';
import {NewCheckoutDeliveryDates} from '@lmco/fmodule-delivery-dates/views';
import {PaymentBlock} from '@lmco/fmodule-new-sorted-payment-tools/views';
import {CheckoutLoyaltyAccrualsInfo} from '@lmco/fmodule-olva-loyalty-accruals/views';
import {B2BCompanyRequisitesWidget} from '@lmco/smodule-company-requisites/views';
import {ScrollToFieldAnchor} from '@lmco/smodule-form/views';
import {CheckoutExtraBonusesBlock} from '@lmco/smodule-loyalty-extra-bonuses-olva-card/views';
import {memo} from 'react';
import type {Msg} from '../checkout/messages';
import {GoodsBlock} from './goods-block';
import {InstallmentBlockView} from './installment-block';
import {TotalsBlock} from './totals-block';
import {useOrder} from './use-order';

export type BlocksProps = {
  readonly instanceID: string;
  readonly formInstanceId: string | undefined;
  readonly deliveryDatesInstanceId: string | undefined;
  readonly paymentToolsModuleId: string | undefined;
  readonly promocodesInstanceId: string | undefined;
  readonly extraBonusesInstanceId: string | undefined;
  readonly isSlotsLoading: boolean;
  /** The order's sums are on their way. */
  readonly isCountedAnew: boolean;
  /** The upper blocks have been painted: now the lower ones may take their time. */
  readonly isSeen: boolean;
  readonly dispatch: (msg: Msg) => void;
  readonly addOnDisposeCallback: AddOnDisposeCallback;
};

/** What the order will bring. */
const BonusesToCome = ({extraBonusesInstanceId: id}: Pick<BlocksProps, 'extraBonusesInstanceId'>) => {
  const orderNumber = useOrder()?.number;
  return orderNumber ? (
    <CheckoutLoyaltyAccrualsInfo orderNumber={orderNumber}>
      {id ? <CheckoutExtraBonusesBlock instanceId={id} /> : null}
    </CheckoutLoyaltyAccrualsInfo>
  ) : null;
};

/**
 * When, how to pay, what, how much: in the order in which people ask. Each block is an island of its own, knows what it
 * shows, and draws nothing where it has nothing to say.
 */
export const Blocks = memo((props: BlocksProps) => {
  const {formInstanceId, deliveryDatesInstanceId, paymentToolsModuleId, isSlotsLoading} = props;
  if (!formInstanceId) return null;
  return (
    <>
      {deliveryDatesInstanceId ? (
        <NewCheckoutDeliveryDates
          formInstanceId={formInstanceId}
          deliveryDatesInstanceId={deliveryDatesInstanceId}
          prefixTestID="Checkout"
        />
      ) : null}
      {paymentToolsModuleId ? (
        <ScrollToFieldAnchor path={`${formInstanceId}_paymentTool`}>
          <PaymentBlock
            instanceID={paymentToolsModuleId}
            formInstanceId={formInstanceId}
            isSlotsLoading={isSlotsLoading}
          />
        </ScrollToFieldAnchor>
      ) : null}
      {paymentToolsModuleId ? (
        <InstallmentBlockView checkoutId={props.instanceID} isUpdating={props.isCountedAnew} />
      ) : null}
      <B2BCompanyRequisitesWidget formId={formInstanceId} />
      {props.isSeen ? (
        <>
          <GoodsBlock formInstanceId={formInstanceId} dispatch={props.dispatch} />
          <TotalsBlock
            isUpdating={props.isCountedAnew}
            promocodesInstanceId={props.promocodesInstanceId}
            dispatch={props.dispatch}
          />
          <BonusesToCome extraBonusesInstanceId={props.extraBonusesInstanceId} />
        </>
      ) : null}
    </>
  );
});
