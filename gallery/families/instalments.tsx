import {OfferBlock, OfferSkeleton} from '@lmco/fmodule-payment-schedule/views';
import type {ScheduleItem} from '@lmco/smodule-dolyame-installment';
import {
  CartPaymentScheduleBanner,
  CheckoutPaymentScheduleBlock,
  InstallmentCartBlock,
} from '@lmco/smodule-dolyame-installment/views';
import {Section} from '../parts';

const ignore = () => {};

const schedule: readonly ScheduleItem[] = [
  {date: 'Сегодня', amount: 279.2},
  {date: '6 января', amount: 276},
  {date: '20 января', amount: 276},
  {date: '3 февраля', amount: 276},
];

const order = {schedule, retailerId: 3, shipmentNumber: 'C1-3', totalPrice: 1107.2, dispatch: ignore};

const cart = {
  title: 'Можно оплатить частями',
  schedule,
  isLoading: false,
  isOrderLoading: false,
  isOrderRefused: false,
  showShimmer: false,
  isBNPLAvailable: true,
  onBNPLModalOpen: ignore,
  onNavigateToCheckout: ignore,
};

export default () => (
  <>
    <Section title="На странице товара">
      <OfferBlock title="Сегодня за 277 ₽" subtitle="Потом 822 ₽ частями" onPress={ignore} />
      <OfferSkeleton />
    </Section>
    <Section title="В корзине">
      <CartPaymentScheduleBanner {...cart} />
      <CartPaymentScheduleBanner {...cart} showShimmer />
      <CartPaymentScheduleBanner
        {...cart}
        title="От 1 000 ₽ можно оплатить частями"
        isBNPLAvailable={false}
      />
      <InstallmentCartBlock title={cart.title} onInfoPress={ignore} />
      <CartPaymentScheduleBanner {...cart} isLoading />
    </Section>
    <Section title="В оформлении">
      <CheckoutPaymentScheduleBlock {...order} isLoading={false} />
      <CheckoutPaymentScheduleBlock {...order} isLoading />
    </Section>
  </>
);
