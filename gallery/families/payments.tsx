/*
 * Renders the payment-method block in many states, the plain method list, the selected-method row
 * and the bank-card screen, all from fixed data with no server behind them. One complete base
 * state is declared once, and each static variant is a partial change spread over it. A single
 * live example keeps the selected id in React state and feeds it back through the block's
 * dispatch. The other examples get a handler that does nothing, so presses there leave their props
 * unchanged.
 */
import type {CarouselState} from '@lmco/fmodule-new-sorted-payment-tools/src/carousel-state';
import {
  BaseSortedPaymentEntitiesBlock,
  PaymentToolsList,
  SelectedPaymentTool,
} from '@lmco/fmodule-new-sorted-payment-tools/views';
import {PaymentCards} from '@lmco/fmodule-payment-cards/views';
import type {CreditCard, PaymentTool} from '@lmco/smodule-payments';
import {useState} from 'react';
import {View} from 'react-native';
import {Section} from '../parts';

const ignore = () => {};

/**
 * The SVG must be percent-encoded because its colour contains '#', which in a URL starts the
 * fragment and would cut the image short. '#24282B' therefore ends up in the address as
 * '%2324282B'.
 */
const logo = (colour: string) =>
  `data:image/svg+xml,${encodeURIComponent(
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 24"><rect width="32" height="24" rx="4" fill="${colour}"/></svg>`,
  )}`;

/**
 * The overrides in more are spread last, so they win over the defaults: the first two tools pass
 * type 'UPI' and lose the default 'SPI'. A key passed explicitly as undefined would also replace
 * its default.
 */
const make = (id: string, name: string, kind: string, colour: string, more: Partial<PaymentTool> = {}) => ({
  id,
  name,
  kind,
  type: 'SPI',
  logo: logo(colour),
  badges: [],
  data: {},
  ...more,
});

/**
 * Ids and order both matter. The base state selects '1', one variant selects '4', and the list and
 * selected-method sections take tools[0].
 */
const tools: readonly PaymentTool[] = [
  make('1', 'MIR 4410', 'credit_card', '#24282B', {type: 'UPI'}),
  make('2', 'MASTERCARD 5536', 'credit_card', '#2F6FE8', {type: 'UPI'}),
  make('3', 'Новой картой онлайн', 'credit_card', '#F2F5F7'),
  make('4', 'Через приложение банка', 'direct_pay_v2', '#DCE8FA', {badges: [{text: '+120\u00a0олвк'}]}),
  make('5', 'Оплата частями', 'tinkoff_dolyame', '#FFF3C4'),
  make('6', 'Оплата по QR-коду', 'pavo_qr', '#F2F5F7', {disabledSelectionText: 'Его покажет курьер'}),
];

const ready: CarouselState = {
  type: 'READY',
  isPaymentToolsAvailabilityInfoLoading: false,
  tools,
  selectedId: '1',
  isLoading: false,
  isServerError: false,
  isEmptyTools: false,
  areAllDisabled: false,
  isGatewayWarningShown: false,
  isRecoveredShown: false,
  notes: [],
};

/**
 * Copies every tool, so the shared originals stay enabled. The sixth tool already has its own
 * disabled text, which is replaced here by the common one.
 */
const off = tools.map(tool => ({...tool, disabledSelectionText: 'Сейчас недоступно'}));

/**
 * Each key is both the section title and the React key, so it has to be unique. A field left out
 * keeps its value from ready: the failure variant still carries the six tools. That is why the
 * loading variant names tools with undefined, since omitting it would leave the full list in a
 * loading state.
 */
const states: Readonly<Record<string, Partial<CarouselState>>> = {
  'Способы грузятся': {type: 'LOADING', tools: undefined, isLoading: true},
  'Сохранённые карты не работают': {isGatewayWarningShown: true, selectedId: '4'},
  'Снова работают': {isRecoveredShown: true},
  'Ничего не выбрать': {areAllDisabled: true, tools: off, selectedId: null},
  'Не загрузились': {type: 'FAILURE', isServerError: true},
  'Способов нет': {tools: [], isEmptyTools: true},
  'Платит компания': {notes: ['invoiceTerms', 'handoverCode']},
};

const Live = () => {
  const [selectedId, select] = useState<string | null>('1');
  return (
    <BaseSortedPaymentEntitiesBlock
      state={{...ready, selectedId}}
      dispatch={message => {
        // Messages of other types are dropped. A card press stores the id, and the next render
        // builds a new state around it, which is how the selection moves.
        if (message.type === 'paymentToolCardPressed') select(message.data.id);
      }}
    />
  );
};

const card: CreditCard = {
  id: 1,
  title: null,
  name: null,
  year: '2030',
  month: '12',
  lastDigits: '4410',
  state: 'authorized',
  ccType: 'MIR',
  eligible: true,
  corporate: false,
  paymentTool: {id: 1, name: 'MIR 4410', description: null, minOrderAmount: null, maxOrderAmount: null},
};
/**
 * The index becomes the id, giving 0 to 5, and only index 2, the VISA card, is corporate. The
 * spread is shallow, so all six share one paymentTool object and the same last digits.
 */
const cards = ['MIR', 'MASTERCARD', 'VISA', 'MAESTRO', 'JCB', 'OTHER'].map((ccType, id) => ({
  ...card,
  id,
  ccType,
  corporate: id === 2,
}));
/**
 * Base state for the card screen. The second example spreads it and replaces only cards with an
 * empty list, so both differ in nothing else.
 */
const view = {
  cards,
  isShowFullScreenLoader: false,
  isErrorContent: false,
  isRefreshing: false,
  isShowLoader: false,
};

export default () => (
  <>
    <Section title="В оформлении заказа" on="page">
      <Live />
    </Section>
    {Object.entries(states).map(([title, change]) => (
      <Section key={title} title={title} on="page">
        <BaseSortedPaymentEntitiesBlock state={{...ready, ...change}} dispatch={ignore} />
      </Section>
    ))}
    <Section title="Список">
      <PaymentToolsList data={tools} selectedTool={tools[0]} onSelect={ignore} />
    </Section>
    <Section title="Выбранный способ">
      <SelectedPaymentTool selectedPaymentTool={tools[0]} onPress={ignore} />
      <SelectedPaymentTool onPress={ignore} />
    </Section>
    <Section title="Банковские карты" on="page">
      <View style={{height: 520}}>
        <PaymentCards state={view} dispatch={ignore} />
      </View>
      <View style={{height: 520}}>
        <PaymentCards state={{...view, cards: []}} dispatch={ignore} />
      </View>
    </Section>
  </>
);
