import {defineModule, getSupervisor, next} from '@lmco/core-runtime';
import {Typography} from '@lmco/dsgn-sstm/views';
import {getErrorCode, getIconType, isReadyState} from '@lmco/smodule-delivery-details';
import {getCourierDeliveryDetails, getPickupDeliveryDetails} from '@lmco/smodule-delivery-details/src/bar';
import type {TermsParts} from '@lmco/smodule-delivery-details/src/terms.fixture';
import {ladder, makeTerms, windowAt} from '@lmco/smodule-delivery-details/src/terms.fixture';
import type {DetailsSize} from '@lmco/smodule-delivery-details/views';
import type {State} from '@lmco/smodule-delivery-for-bonuses/src/state';
import {makeInitialLoadingState} from '@lmco/smodule-delivery-for-bonuses/src/state';
import {
  DeliveryDetails,
  DeliveryDetailsError,
  DeliveryForVaraZizirWriteOffBanner,
  EtaDeliveryForVaraZizir,
} from '@lmco/smodule-delivery-for-bonuses/views';
import {Fragment} from 'react';
import {Section} from '../parts';

const {data} = makeInitialLoadingState();
const prices = {minDeliveryPrice: 0, maxDeliveryPrice: 199, currentDeliveryPrice: 99};
const member: State = {type: 'READY', data: {...data, ...prices, vektoBalance: 60, overweightPrice: 200}};
const [bonuses] = getSupervisor().spawn(
  defineModule({id: 'gallery-bonuses', init: () => next(member), update: (_, same: State) => next(same)}),
);

const toFree = ladder(
  {step: 'current', deliveryOnlyPrice: 99},
  {step: 'next', deliveryOnlyPrice: 0, lackPrice: 251},
);
const surge = {surgeOn: true, deliveryPrice: 249, minDeliveryPrice: 150, maxDeliveryPrice: 349};

/** The cart's total, and the store's delivery terms for it. */
const cases: Readonly<Record<string, readonly [number, TermsParts]>> = {
  'Корзина пуста': [0, {}],
  'Пуста, привезут завтра': [0, {conditions: {nextDelivery: windowAt(10, 1)}}],
  'Меньше минимума': [249, {}],
  'Ещё немного до бесплатной': [1249, {conditions: {pricingDetails: toFree}}],
  'То же, привезут завтра': [1249, {conditions: {pricingDetails: toFree, nextDelivery: windowAt(10, 1)}}],
  Бесплатно: [2000, {conditions: {deliveryPrice: 0}}],
  'Много заказов, позже дешевле': [0, {conditions: surge, betterConditions: {nextDelivery: windowAt(10, 1)}}],
  'То же с корзиной': [
    1249,
    {
      conditions: {
        ...surge,
        pricingDetails: ladder(
          {step: 'current', deliveryOnlyPrice: 249},
          {step: 'next', deliveryOnlyPrice: 150, lackPrice: 251},
        ),
      },
      betterConditions: {nextDelivery: windowAt(10, 1)},
    },
  ],
  'Тяжёлый заказ': [
    1249,
    {conditions: {pricingDetails: toFree, overweight: {price: 200, isOverload: false}}},
  ],
  'Тяжёлый заказ, доставка дешевле некуда': [
    2000,
    {conditions: {deliveryPrice: 0, overweight: {price: 200, isOverload: false}}},
  ],
  'Скидка новичку': [
    0,
    {
      conditions: {
        minDeliveryPrice: 0,
        maxDeliveryPrice: 0,
        customerDiff: {minDeliveryPrice: 99, maxDeliveryPrice: 199},
      },
    },
  ],
  'За бонусы': [
    800,
    {
      isDeliveryForVaraZizirEnabled: true,
      deliveryForVaraZizirInstanceId: bonuses,
      conditions: {pricingDetails: toFree},
    },
  ],
  Самовывоз: [0, {shippingMethod: 'pickup', conditions: {nextDelivery: windowAt(14, 0, 'pickup')}}],
  'Ресторан откроется': [
    0,
    {
      store: {vertical: 'restaurant', schedule: {openingAt: windowAt(9, 1).startsAt}},
      conditions: {nextDelivery: undefined},
    },
  ],
  'Ресторан не справляется': [
    0,
    {store: {vertical: 'restaurant', isDisabledBySurge: true}, conditions: {nextDelivery: undefined}},
  ],
  'Доставки нет': [0, {conditions: {nextDelivery: undefined}}],
  'Слишком тяжело': [
    800,
    {
      conditions: {
        nextDelivery: undefined,
        overweight: {
          price: 0,
          isOverload: true,
          limit: {value: 30_000, valueText: '30\u00a0кг'},
          toRemove: {value: 1000, valueText: '1\u00a0кг'},
        },
      },
    },
  ],
};

const Details = ({
  size,
  given: [cartAmount, parts],
}: {
  readonly size: DetailsSize;
  readonly given: readonly [number, TermsParts];
}) => {
  const state = makeTerms(parts);
  const errorCode = getErrorCode(state);
  if (errorCode || !isReadyState(state))
    return errorCode && <DeliveryDetailsError size={size} errorCode={errorCode} />;
  const cart = {cartAmount, minCartRemaining: state.conditions.minCartAmount - cartAmount};
  const details =
    state.shippingMethod === 'pickup'
      ? getPickupDeliveryDetails(state, cart)
      : getCourierDeliveryDetails(state, cart);
  return (
    <DeliveryDetails
      {...details}
      size={size}
      values={details.values?.filter(value => typeof value === 'string' || value.type !== 'none') as never}
      iconType={getIconType(state, false)}
      accessibilityLabel="Условия доставки"
    />
  );
};

export default () => (
  <>
    {(['normal', 'compact'] as const).map(size => (
      <Section key={size} title={size === 'normal' ? 'На странице магазина' : 'В нижней полосе'}>
        {Object.entries(cases).map(([title, given]) => (
          <Fragment key={title}>
            <Typography.BodyXxs>{title}</Typography.BodyXxs>
            <Details size={size} given={given} />
          </Fragment>
        ))}
        <DeliveryDetailsError size={size} errorCode={{type: 'loadFail'}} />
      </Section>
    ))}
    <Section title="Доставка за бонусы">
      <EtaDeliveryForVaraZizir instanceId={bonuses} />
      <DeliveryForVaraZizirWriteOffBanner maxSpendPercent="30%" />
    </Section>
  </>
);
