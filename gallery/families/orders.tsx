import {
  ActiveOrderWidget,
  NotificationDelayCard,
  OrderRateBlock,
  OrderShippedWidget,
  SkeletonActiveOrderWidget,
} from '@lmco/fmodule-order-widgets/views';
import {getShipmentCardButtonsFromNewApiShipments} from '@lmco/fmodule-orders-history';
import {FooterButtonsBlock} from '@lmco/fmodule-orders-history/src/views/footer-buttons-block';
import {ShipmentCard, ShipmentCardSkeleton} from '@lmco/fmodule-orders-history/views';
import type {OrderWidget} from '@lmco/smodule-order-widgets';
import {regOrderAction} from '@lmco/smodule-order-widgets';
import {Section} from '../parts';

// Shows the buttons of these features, even if their modules aren't in the build.
for (const kind of ['additionalOrder', 'rate', 'tips'] as const) regOrderAction(kind, {open: () => []});

const retailer = {id: 3, name: 'Телега', appearance: null};

const widget = (fields: Partial<OrderWidget>): OrderWidget => ({
  id: 'C1-3',
  number: 'C1-3',
  orderNumber: 'C1',
  shipmentStatus: 'collecting',
  order: {state: 'complete'},
  stateName: 'Собираем заказ',
  deliveryWindowInfo: {startsAt: new Date(), endsAt: new Date()},
  deliveryInfo: {timeText: 'сегодня к\u00a020:00'},
  partner: null,
  retailer,
  ...fields,
});

const ignore = () => {};

const cards: readonly (readonly [string, OrderWidget])[] = [
  ['Ещё можно добавить товары', widget({merge: {possible: true}})],
  [
    'Задерживается',
    widget({
      shipmentStatus: 'shipping',
      stateName: 'Приедет к\u00a018:40',
      deliveryInfo: {timeText: 'сегодня', warningText: 'Немного задерживаемся. Уже спешим к\u00a0вам'},
    }),
  ],
  [
    'Не получилось',
    widget({
      shipmentStatus: 'canceled',
      order: {state: 'failed'},
      stateName: 'Заказ не\u00a0оформлен',
      stateDescription: 'Банк не\u00a0провёл оплату',
    }),
  ],
];

const all = {possible: true, buttonTitle: 'Добавить товары в\u00a0заказ'};
const buttonsOf = (merge: boolean, rest: boolean) =>
  getShipmentCardButtonsFromNewApiShipments({
    currentShipment: {
      number: 'C1-3',
      orderNumber: 'C1',
      stateInfo: {state: 'shipped', name: 'Доставлен'},
      store: {id: '3', retailer},
      userActions: {
        repeat: rest ? {name: 'Повторить'} : null,
        tips: {available: rest},
        review: {possible: rest},
        merge: merge ? all : null,
      },
    },
    orderRateLoadingByShipmentNumber: {},
  });

const Orders = () => (
  <>
    {cards.map(([title, card]) => (
      <Section key={title} title={title} on="page">
        <ActiveOrderWidget widget={card} widgetSource="gallery" onPress={ignore} />
      </Section>
    ))}
    <Section title="Загружается" on="page">
      <SkeletonActiveOrderWidget />
    </Section>
    <Section title="Доставлен и ждёт оценки" on="page">
      <OrderShippedWidget widget={widget({total: 1284})} widgetSource="gallery" />
    </Section>
    <Section title="Звёзды">
      <OrderRateBlock shipmentNumber="C1-3" source="gallery" onPress={ignore} />
    </Section>
    <Section title="Задержка">
      <NotificationDelayCard text="Немного задерживаемся" />
    </Section>
    <Section title="История" on="page">
      <ShipmentCard
        statusTitle="Собираем заказ"
        statusDescription="Телега, сегодня к 20:00"
        canceled={false}
        shipmentState="collecting"
        isOlvaLoyaltyDisabled
        accessibilityLabel="Заказ"
        onPress={ignore}
        footer={
          <FooterButtonsBlock
            shipmentNumber="C1-3"
            buttons={buttonsOf(true, false)}
            isWide
            onCardButtonPress={ignore}
          />
        }
      />
      <ShipmentCard
        statusTitle="Доставлен"
        statusDescription="Телега, 19 декабря"
        canceled={false}
        isOlvaLoyaltyDisabled={false}
        accrualAmount={38}
        chargeAmount={120}
        accessibilityLabel="Заказ"
        onPress={ignore}
        footer={
          <FooterButtonsBlock
            shipmentNumber="C1-3"
            buttons={buttonsOf(false, true)}
            onCardButtonPress={ignore}
          />
        }
      />
      <ShipmentCardSkeleton />
    </Section>
  </>
);

export default Orders;
