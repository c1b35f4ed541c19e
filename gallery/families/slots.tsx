import {provideEnv} from '@lmco/core-runtime';
import {PageBlock} from '@lmco/dsgn-sstm/views';
import type {ShippingRate} from '@lmco/fmodule-delivery-dates';
import {makeLoaded} from '@lmco/fmodule-delivery-dates/src/loaded';
import type {Msg} from '@lmco/fmodule-delivery-dates/src/messages';
import type {SlotViewType, State} from '@lmco/fmodule-delivery-dates/src/state';
import {update} from '@lmco/fmodule-delivery-dates/src/update';
import {
  DeliveryAnotherButton,
  DeliveryDatesBlock,
  NoTonightDelivery,
  PickupCheckoutAddress,
} from '@lmco/fmodule-delivery-dates/views';
import {DayRates} from '@lmco/fmodule-shipping-rate-select/src/views/tab-content';
import {
  CompareRatesHeader,
  CurrentShippingRateCard,
  NoShippingRatesForDay,
  SaveButton,
  ShippingRatesLoadingError,
} from '@lmco/fmodule-shipping-rate-select/views';
import {useCallback, useState} from 'react';
import {Section} from '../parts';

const DAY_MS = 86_400_000;

const dayIn = (days: number) => {
  const date = new Date(Date.now() + days * DAY_MS);
  return new Date(date.getTime() - date.getTimezoneOffset() * 60_000).toISOString().slice(0, 10);
};
const days = [0, 1, 2, 3].map(dayIn);

const rate = (
  id: number,
  date: string,
  [from, to]: readonly [string, string],
  cost: number,
): ShippingRate => ({
  deliveryWindow: {
    id,
    kind: id < 0 ? 'on_demand' : 'courier',
    startsAt: `${date}T${from}:00+03:00`,
    endsAt: `${date}T${to}:00+03:00`,
    isExpressDelivery: id < 0,
    estimateSource: 'forecast',
    estimateMinutesMin: 60,
    estimateMinutesMax: 90,
    availableForTinkoffDolyame: false,
    availableForOlvaBnpl: true,
  },
  totalValue: cost,
  value: cost,
  deliveryCost: cost,
  isBoost: cost > 150,
  isDrop: false,
  isFree: cost === 0,
  isExpressDelivery: id < 0,
  deliveryForecastText: id < 0 ? '60–90\u00a0мин' : null,
});

const rates = days.flatMap((day, index) => [
  ...(index === 0 ? [rate(-1, day, ['16:00', '17:00'], 149)] : []),
  rate(index * 10 + 1, day, ['18:00', '20:00'], 219),
  rate(index * 10 + 2, day, ['20:00', '22:00'], 99),
  rate(index * 10 + 3, day, ['22:00', '23:00'], 0),
]);

const shared = (slotViewType: SlotViewType, isPickup = false) => ({
  slotViewType,
  isPickup,
  shipmentNumber: 'C1-101',
  place: '',
});

const loaded = (slotViewType: SlotViewType, shown = rates, chosen = 0): State => ({
  type: 'Loaded',
  data: makeLoaded(
    shared(slotViewType),
    {shippingRates: [...shown], meta: {availableDays: shown === rates ? days : days.slice(0, 1)}},
    shown[chosen]!,
    Date.now(),
  ),
});

const env = provideEnv('gallery', {formInstanceId: 'gallery'});

/** The interactive block, without an order to save to. */
const Live = ({first}: {readonly first: State}) => {
  const [state, setState] = useState(first);
  const dispatch = useCallback((msg: Msg) => setState(before => update(msg, before, env).first), []);
  return <DeliveryDatesBlock state={state} dispatch={dispatch} prefixTestID="Gallery" />;
};

/** One day of the screen that lists all time slots. */
const Day = () => {
  const [chosen, setChosen] = useState(rates[1]!);
  const {deliveryWindow, isBoost, totalValue} = chosen;
  const content = {type: 'Ready', shippingRates: rates.slice(0, 4)} as const;
  return (
    <>
      <DayRates
        route={{
          key: days[0]!,
          date: days[1]!,
          title: '',
          accessibilityLabel: '',
          showNoDeliveryTodayNotification: true,
          content,
        }}
        isPickup={false}
        selectedId={deliveryWindow.id}
        dispatch={msg => msg.type === 'WindowSelected' && setChosen(msg.data)}
        testID="Gallery"
      />
      <SaveButton onPress={() => {}} isSurge={isBoost} price={totalValue} />
    </>
  );
};

export default () => (
  <>
    <Section title="Дни и часы">
      <Live first={loaded('carousel')} />
      <Live first={loaded('carousel', rates, 1)} />
    </Section>
    <Section title="Список">
      <Live first={loaded('list-options', rates.slice(0, 3))} />
      <Live first={loaded('list-options-2', rates.slice(0, 3))} />
    </Section>
    <Section title="Две карточки и одна">
      <Live first={loaded('old')} />
      <Live first={loaded('old', rates, 1)} />
      <Live first={loaded('old', rates.slice(0, 1))} />
      <Live first={loaded('old', rates.slice(1, 2))} />
    </Section>
    <Section title="Загрузка">
      {(['carousel', 'list-options', 'old'] as const).map(type => (
        <Live key={type} first={{type: 'Loading', data: shared(type)}} />
      ))}
    </Section>
    <Section title="Не загрузилось, закончилось">
      <Live first={{type: 'Error', data: {...shared('carousel'), attempts: 0, isFetching: false}}} />
      <Live first={{type: 'ErrorUnrecoverable', data: shared('carousel', true)}} />
      <Live first={{type: 'Empty', data: shared('carousel')}} />
      <NoTonightDelivery />
      <DeliveryAnotherButton onPress={() => {}} />
    </Section>
    <Section title="Выбор по дням">
      <Day />
      <CurrentShippingRateCard time="Сегодня, 18:00–20:00" currentCost={149} shippingMethod="by_courier" />
      <CompareRatesHeader shippingMethod="by_courier" isFree={false} diff={50} />
      <CompareRatesHeader shippingMethod="pickup" isFree diff={0} />
      <NoShippingRatesForDay shippingMethod="by_courier" />
      <ShippingRatesLoadingError reload={() => {}} />
    </Section>
    <Section title="Самовывоз">
      <PageBlock>
        <PickupCheckoutAddress title="Заберёте здесь" fullAddress="Казань, улица Баумана, 40" />
      </PageBlock>
    </Section>
  </>
);
