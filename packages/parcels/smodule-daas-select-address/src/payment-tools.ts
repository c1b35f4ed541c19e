import type {Effects, Env, Update} from '@lmco/core-runtime';
import {next, none, pair} from '@lmco/core-runtime';
import {publicAnalyticsApi} from '@lmco/smodule-analytics';
import type {HttpAnswer} from '@lmco/smodule-http';
import {Paths, publicHttpApi, readAnswer} from '@lmco/smodule-http';
import {makeCaptureExceptionEffect} from '@lmco/smodule-monitoring';
import {makeNavigateEffect} from '@lmco/smodule-navigation';
import {getBankNameFromTool, isDisabled, isSPICard, isToolCorporate} from '@lmco/smodule-payments';
import {formatAddressForAnalytics, getAddressDetailsForAnalytics} from './address-details';
import type {AddedCard} from './ids';
import {DAAS_NEW_CARD_ADDING, daas} from './ids';
import {msgs} from './messages';
import {backoff, getExtra, isMaxRequestsError, MAX_RETRIES} from './requests';
import type {PaymentToolsAnswer} from './server';
import {PaymentToolsHttpSchema} from './server';
import type {PaymentTools, State} from './state';

export const TOOLS_REQ_ID = 'daas-payment-tools';

export const paymentToolsFx = (moduleId: string, requestId: string, retries = 0): Effects => [
  publicHttpApi.abort(requestId),
  publicHttpApi.get(
    {
      path: Paths.daas.paymentTools(),
      schema: PaymentToolsHttpSchema,
      requestId,
      extra: {retries},
      invoker: {moduleId, resultMsg: msgs.paymentToolsReceived.type},
    },
    backoff(retries),
  ),
];

export const requestPaymentTools = (retries = 0): Effects => paymentToolsFx(daas.id, TOOLS_REQ_ID, retries);

const toLoadingTools = (tools: PaymentTools): PaymentTools =>
  tools.type === 'loading' ? tools : {...tools, type: 'loading'};

const trackCheckoutLoaded = ({from, to, form, price, zone, path}: State): Effects =>
  publicAnalyticsApi.trackEvent({
    eventName: 'Daas Checkout Loaded',
    eventData: {
      addressFrom: formatAddressForAnalytics(from),
      addressTo: formatAddressForAnalytics(to),
      addressFromDetails: getAddressDetailsForAnalytics(form.from),
      addressToDetails: getAddressDetailsForAnalytics(form.to),
      deliveryPriceDisplayed: Number.parseFloat(price) || 0,
      pickupTimeRange: zone.status === 'valid' ? zone.time : undefined,
      deliveryTimeRange: path.status === 'valid' ? path.time : undefined,
    },
  });

export const handleReceivePaymentTools = (
  answer: HttpAnswer<PaymentToolsAnswer, {readonly retries: number}>,
  state: State,
  _env?: unknown,
): Update<State> => {
  const {retries} = getExtra(answer);
  const read = readAnswer(answer);
  if (!read.ok) {
    const isRefused = isMaxRequestsError(answer) || retries >= MAX_RETRIES;
    return pair({...state, paymentTools: toLoadingTools(state.paymentTools)}, [
      isRefused ? makeCaptureExceptionEffect({error: read.error}) : none(),
      requestPaymentTools(retries + 1),
    ]);
  }
  const {tools} = read.success.data;
  const {selectedToolId} = state.paymentTools.data;
  const isToolAvailable = tools.some(({id}) => id === selectedToolId);
  const loaded: State = {
    ...state,
    paymentTools: {type: 'loaded', data: {tools, selectedToolId: isToolAvailable ? selectedToolId : null}},
    needToTrackCheckoutLoaded: false,
  };
  return pair(loaded, state.needToTrackCheckoutLoaded ? trackCheckoutLoaded(state) : none());
};

type SelectedTool = {
  readonly bankName?: string | null | undefined;
  readonly isCorporate: boolean;
  readonly paymentMethod: string;
  readonly paymentToolId: string;
};

const trackToolSelected = ({bankName, ...chosen}: SelectedTool): Effects =>
  publicAnalyticsApi.trackEvent({
    eventName: 'Daas Payment Method Selected',
    eventData: {bankName: bankName || undefined, isAutoSelected: false, ...chosen},
  });

const select = (state: State, selectedToolId: string | null): State => ({
  ...state,
  paymentTools: {...state.paymentTools, data: {...state.paymentTools.data, selectedToolId}},
});

export const handlePaymentToolPressed = (
  state: State,
  env: Pick<Env, 'id'>,
  toolId: string,
): Update<State> => {
  const {type, data} = state.paymentTools;
  const tool = data.tools.find(({id}) => id === toolId);
  if (type !== 'loaded' || !tool || isDisabled(tool)) return next(state);
  if (isSPICard(tool)) {
    const invoker = {moduleId: env.id, resultMsg: msgs.newCardAdded.type};
    return pair(
      select(state, null),
      makeNavigateEffect({name: DAAS_NEW_CARD_ADDING, params: {flags: {source: 'daas', invoker}}}),
    );
  }
  return pair(
    select(state, toolId),
    trackToolSelected({
      bankName: getBankNameFromTool(tool),
      isCorporate: isToolCorporate(tool),
      paymentMethod: tool.name,
      paymentToolId: tool.id,
    }),
  );
};

/** Always reloads the payment tools, because a pending response may not contain the new card yet. */
export const handleNewCardAdded = (state: State, _env: unknown, card: AddedCard): Update<State> => {
  const {paymentToolUri, name, data} = card;
  const chosen = paymentToolUri ? select(state, paymentToolUri) : state;
  return pair({...chosen, paymentTools: toLoadingTools(chosen.paymentTools)}, [
    paymentToolUri
      ? trackToolSelected({
          bankName: data.bankName,
          isCorporate: data.corporateCard ?? false,
          paymentMethod: name,
          paymentToolId: paymentToolUri,
        })
      : none(),
    requestPaymentTools(),
  ]);
};
