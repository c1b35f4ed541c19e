import {OfferBlock, OfferSkeleton} from '@lmco/fmodule-payment-schedule/views';
import type {ScheduleItem} from '@lmco/smodule-dolyame-installment';
import {
  CheckoutPaymentScheduleBlock,
  InstallmentCartBlock,
  InstallmentSkeleton,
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

export default () => (
  <>
    <Section title="На странице товара">
      <OfferBlock title="Сегодня за 277 ₽" subtitle="Потом 822 ₽ частями" onPress={ignore} />
      <OfferSkeleton />
    </Section>
    <Section title="В корзине">
      <InstallmentCartBlock title="Этот заказ можно оплатить частями" onInfoPress={ignore} />
      <InstallmentCartBlock
        title="Заказ до 30 000 ₽ можно оплатить частями"
        description="Добавьте товаров ещё на 281 ₽"
        onInfoPress={ignore}
      />
      <InstallmentSkeleton />
    </Section>
    <Section title="В оформлении">
      <CheckoutPaymentScheduleBlock {...order} isLoading={false} />
      <CheckoutPaymentScheduleBlock {...order} isLoading />
    </Section>
  </>
);
