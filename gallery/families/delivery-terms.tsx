import {
  EtaModalSkeleton,
  PriceInfo,
  ScheduledOpening,
  StoreInfo,
  SurgeInfo,
} from '@lmco/fmodule-store-conditions/src/eta-modal/parts';
import {DeliveryTermsHomeSkeleton, DeliveryTermsProgress} from '@lmco/fmodule-store-conditions/views';
import type {DeliveryDetailsProps} from '@lmco/smodule-delivery-details/views';
import {DeliveryDetails, DeliveryDetailsError} from '@lmco/smodule-delivery-details/views';
import type {LadderStep} from '@lmco/smodule-delivery-terms';
import {Section} from '../parts';

const step = (moneyFrom: number): LadderStep => ({
  moneyFrom,
  moneyTo: moneyFrom,
  deliveryOnlyPrice: 0,
  deliveryPrice: 0,
  assemblyPrice: 0,
  lackPrice: 0,
  step: '',
});

const lines: readonly Omit<DeliveryDetailsProps, 'size' | 'accessibilityLabel'>[] = [
  {iconType: 'courier', title: 'Привезём за 30–45 минут', values: ['Заказ от 500 ₽', 'Доставка 0–99 ₽']},
  {iconType: 'courier', time: '30–45 мин', title: 'Доставка 99 ₽', values: ['Ещё 251 ₽ до бесплатной']},
  {
    iconType: 'truck',
    title: 'Привезём завтра, 10:00–12:00',
    values: [{type: 'newcomerDiscount', priceOld: '199 ₽', price: 'бесплатно'}],
  },
  {iconType: 'surge', title: 'Слишком много заказов', titleColor: 'textAccentSurge'},
  {iconType: 'surge', title: '30–45 мин', secondaryTitle: 'Дешевле', secondaryValue: 'завтра'},
];

export default () => (
  <>
    <Section title="Строка доставки">
      {lines.map(line => (
        <DeliveryDetails
          key={JSON.stringify(line)}
          size="normal"
          accessibilityLabel={line.title as string}
          {...line}
        />
      ))}
      <DeliveryDetailsError errorCode={{type: 'noDelivery'}} />
      <DeliveryTermsProgress
        progress={50}
        segments={[
          {progress: 100, left: step(0), right: step(1500)},
          {progress: 40, left: step(1500), right: step(2500)},
        ]}
      />
      <DeliveryTermsHomeSkeleton isCartServiceEnabled={false} />
    </Section>
    <Section title="Подробности">
      <SurgeInfo
        headerText="Сейчас много заказов, поэтому доставка дороже"
        betterSlotText="Дешевле с 21:00: 99 ₽"
      />
      <PriceInfo
        items={[
          {title: 'Минимальный заказ', value: 'от 500 ₽'},
          {title: 'Доставка', value: 'бесплатно', valueOld: '99–199 ₽'},
        ]}
      />
      <ScheduledOpening description="Выберите блюда сейчас, а закажете, когда ресторан откроется" />
      <StoreInfo label="О магазине" address="улица Баумана, 40" description="Здесь соберут ваш заказ" />
      <EtaModalSkeleton />
    </Section>
  </>
);
