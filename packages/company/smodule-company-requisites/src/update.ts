import type {Effects, Env, Update} from '@lmco/core-runtime';
import {makeUpdate, makeWhileAliveEffect, next, none, pair} from '@lmco/core-runtime';
import {isEqual} from '@lmco/core-utils';
import {publicAnalyticsApi} from '@lmco/smodule-analytics';
import {publicBalanceApi} from '@lmco/smodule-b2b-company-balance';
import {
  EventType,
  getIsOrderPayerSavingFromEnv,
  getSelectedCompanyFromEnv,
  publicB2BCoreApi,
} from '@lmco/smodule-b2b-core';
import {getCurrentOrderFromEnv} from '@lmco/smodule-current-order';
import {DISABLE_OLVA, publicFeatureFlagsApi} from '@lmco/smodule-feature-flags';
import {getFormFieldsFromEnv} from '@lmco/smodule-form';
import {extraOf, readAnswer} from '@lmco/smodule-http';
import {makeCloseScreenEffect, makeNavigateEffect} from '@lmco/smodule-navigation';
import type {PaymentTool} from '@lmco/smodule-payments';
import {getPaymentToolsStateFromEnv, paymentsPublicApi} from '@lmco/smodule-payments';
import {
  getCurrentShipmentNumberFromEnv,
  isAvailablePaymentsForB2B,
  mapPaymentTool,
  PaymentsType,
} from '@lmco/utils-b2b';
import {getRequisitesChoice} from './choice';
import {
  fetchAttributes,
  fetchDocuments,
  makeSubscribeToPaymentTools,
  makeSubscribeToSelectedTool,
  writeChoiceToForm,
} from './effects';
import type {Flags} from './ids';
import {B2B_REQUISITES_SCREENS} from './ids';
import type {Msg} from './messages';
import {msgs} from './messages';
import type {B2BRequisites} from './server';
import type {State} from './state';
import {getChoice, initCoreState, makeCoreB2BSelected, makeCoreB2CSelected, NO_ATTRIBUTES} from './state';

const {SELECT_REQUISITES, SELECT_REQUISITES_REQUIRED} = B2B_REQUISITES_SCREENS;

type RequisitesEnv = Env<Flags | undefined>;

const getPaymentsType = (value: unknown) => mapPaymentTool(value as PaymentTool | null | undefined);

const isInvoiceOffered = (env: RequisitesEnv): boolean =>
  isAvailablePaymentsForB2B(getPaymentToolsStateFromEnv(env)?.data.tools ?? []);

/**
 * Loads the store's conditions. They depend on the order's payer, so this waits until the order has the new
 * one.
 */
const requestAttributes = (state: State, env: RequisitesEnv): Update<State> => {
  const shipmentNumber = getCurrentShipmentNumberFromEnv(env);
  if (!state.company || !shipmentNumber || getIsOrderPayerSavingFromEnv(env)) return next(state);
  return pair(
    {...state, attributes: {...state.attributes, type: 'LOADING', shipmentNumber}},
    fetchAttributes(state.company.id, shipmentNumber),
  );
};

const handleDocumentsAndAttributes = (env: RequisitesEnv, state: State, companyId: number): Update<State> => {
  const [loading, effects] = requestAttributes(state, env);
  return pair(loading, [fetchDocuments(companyId), effects]);
};

const reload = (state: State, env: RequisitesEnv): Update<State> =>
  state.company
    ? handleDocumentsAndAttributes(
        env,
        {...state, documents: {...state.documents, type: 'LOADING'}},
        state.company.id,
      )
    : next(state);

/** Saves the requisites to an order that is paid by invoice, because its payment method depends on them. */
const saveToOrder = (state: State, env: RequisitesEnv, requisites: B2BRequisites | undefined): Effects => {
  const order = getCurrentOrderFromEnv(env);
  const tool = getFormFieldsFromEnv(env, state.formId)?.paymentTool as PaymentTool | null | undefined;
  return order?.number && requisites && tool && state.paymentsType === PaymentsType.INVOICE
    ? paymentsPublicApi.saveSelectedTool({...tool, id: String(requisites.paymentTool.id)}, order.number, {
        moduleId: env.id,
        resultMsg: msgs.requisitesSaved.type,
      })
    : none();
};

/** Restores the choice after the customer has visited the cart. */
const restoreChoice = (state: State, env: RequisitesEnv): State => {
  const known = getRequisitesChoice(getFormFieldsFromEnv(env, state.formId)?.requisites);
  return known && known.companyId === state.company?.id
    ? {
        ...state,
        chosenId: known.requisites?.id ?? null,
        isDocumentsRequired: known.isDocumentsRequired,
      }
    : state;
};

export const init = (env: RequisitesEnv): Update<State> => {
  const [{enabled: isDisableLxFFEnabled}, trackFlag] = publicFeatureFlagsApi.getFeatureState(DISABLE_OLVA);
  const formId = env.flags?.formId;
  const core = initCoreState({
    isDisableLxFFEnabled,
    formId,
    paymentsType: getPaymentsType(getFormFieldsFromEnv(env, formId)?.paymentTool),
    isInvoiceOffered: isInvoiceOffered(env),
  });
  const {COMPANY_CHANGED} = EventType;
  const subscriptions: Effects = [
    trackFlag,
    makeWhileAliveEffect(
      publicB2BCoreApi.subscribe(COMPANY_CHANGED, env.id, msgs.companyChanged.type),
      publicB2BCoreApi.unsubscribe(COMPANY_CHANGED, env.id),
    ),
    makeSubscribeToSelectedTool(env, msgs.paymentToolSelected.type, formId),
    makeSubscribeToPaymentTools(env, msgs.paymentToolsChanged.type),
  ];
  const company = getSelectedCompanyFromEnv(env);
  const [state, effects] = company
    ? handleDocumentsAndAttributes(env, restoreChoice(makeCoreB2BSelected(core, company), env), company.id)
    : next(makeCoreB2CSelected(core));
  return pair(state, [subscriptions, writeChoiceToForm(state), effects]);
};

/** Reads the company again, because its INN may have loaded since it was chosen. */
const getCompanyFlags = (env: RequisitesEnv) => {
  const company = getSelectedCompanyFromEnv(env);
  return company && {companyId: company.id, inn: company.inn};
};

const openCreateForm = ({typed}: State, env: RequisitesEnv): Effects => {
  const company = getCompanyFlags(env);
  return company
    ? makeNavigateEffect({
        name: 'CREATE_B2B_REQUISITES_SCREEN_NAME',
        params: {flags: {...company, ...(typed && {typed})}},
      })
    : none();
};

const handle = makeUpdate<State, Msg, RequisitesEnv>({
  /** Comes again when the order has the payer. Then only the store's conditions are loaded. */
  companyChanged: (state, _, env) => {
    const company = getSelectedCompanyFromEnv(env);
    if (!company) return next(state.company ? makeCoreB2CSelected(state) : state);
    return company.id === state.company?.id
      ? requestAttributes(state, env)
      : handleDocumentsAndAttributes(env, makeCoreB2BSelected(state, company), company.id);
  },

  paymentToolSelected: (state, {value}) => {
    const paymentsType = getPaymentsType(value);
    return next(paymentsType === state.paymentsType ? state : {...state, paymentsType, hasError: false});
  },

  /** The order has changed, maybe to one from another store. */
  paymentToolsChanged: (state, _, env) => {
    const known = {...state, isInvoiceOffered: isInvoiceOffered(env)};
    return getCurrentShipmentNumberFromEnv(env) === state.attributes.shipmentNumber
      ? next(known)
      : requestAttributes(known, env);
  },

  receiveCompanyDocuments: (state, answer, env) => {
    const {companyId} = extraOf(answer);
    if (companyId !== state.company?.id) return next(state);
    const read = readAnswer(answer);
    if (!read.ok) return next({...state, documents: {...state.documents, type: 'FAILED'}});
    const {hasEdm, companyDocuments: list} = read.success;
    // After a reload, only the order contains the choice.
    const savedId = getCurrentOrderFromEnv(env)?.paymentTool?.id;
    const saved = list.find(({paymentTool}) => String(paymentTool.id) === savedId);
    return next({
      ...state,
      documents: {type: 'READY', hasEdm, list},
      chosenId: state.chosenId ?? saved?.id ?? null,
    });
  },

  /** If this request fails, all requisites can be chosen. The server checks them when the order is placed. */
  receiveShipmentAttribute: (state, answer) => {
    const {companyId, shipmentNumber} = extraOf(answer);
    if (companyId !== state.company?.id || shipmentNumber !== state.attributes.shipmentNumber)
      return next(state);
    const read = readAnswer(answer);
    const {payOnlyWithEdm = false, fullVatAvailable = false} = read.ok ? read.success.data : {};
    return next({
      ...state,
      attributes: {
        ...NO_ATTRIBUTES,
        type: 'READY',
        shipmentNumber,
        payOnlyWithEdm,
        fullVatAvailable: fullVatAvailable === true,
      },
    });
  },

  reload: (state, _, env) => reload(state, env),

  openRequisitesSelection: state => pair(state, makeNavigateEffect({name: SELECT_REQUISITES})),

  requisitesSelectionOpener: (state, _, env) => {
    if (!state.company) return next(state);
    if (state.documents.type === 'FAILED') return reload(state, env);
    const marked = {...state, hasError: true};
    return state.documents.list.length === 0
      ? pair(marked, openCreateForm(state, env))
      : pair(marked, makeNavigateEffect({name: SELECT_REQUISITES}));
  },

  closeRequisitesSelection: state => pair(state, makeCloseScreenEffect(SELECT_REQUISITES)),

  selectRequisites: (state, {id}, env) =>
    pair({...state, chosenId: id, hasError: false}, [
      makeCloseScreenEffect(SELECT_REQUISITES),
      saveToOrder(
        state,
        env,
        state.documents.list.find(known => known.id === id),
      ),
    ]),

  openSwitchNeedDocuments: state => pair(state, makeNavigateEffect({name: SELECT_REQUISITES_REQUIRED})),
  closeSwitchNeedDocuments: state => pair(state, makeCloseScreenEffect(SELECT_REQUISITES_REQUIRED)),
  switchNeedDocuments: (state, isDocumentsRequired) =>
    pair({...state, isDocumentsRequired}, makeCloseScreenEffect(SELECT_REQUISITES_REQUIRED)),

  openCreateRequisites: (state, _, env) =>
    pair(state, [makeCloseScreenEffect(SELECT_REQUISITES), openCreateForm(state, env)]),

  addNewRequisites: (state, {companyId, requisites}, env) => {
    if (companyId !== state.company?.id) return next(state);
    const others = state.documents.list.filter(({id}) => id !== requisites.id);
    return pair(
      {
        ...state,
        documents: {...state.documents, type: 'READY', list: [requisites, ...others]},
        chosenId: requisites.id,
        hasError: false,
        typed: null,
      },
      saveToOrder(state, env, requisites),
    );
  },
  // If the saving has failed, the requisites are sent when the order is placed.
  requisitesSaved: state => next(state),
  keepTypedRequisites: (state, {companyId, typed}) =>
    next(companyId === state.company?.id ? {...state, typed} : state),

  connectEdm: (state, _, env) => {
    const flags = getCompanyFlags(env);
    return flags
      ? pair(state, [
          makeCloseScreenEffect(SELECT_REQUISITES),
          makeNavigateEffect({name: 'B2B_EDM_CONNECT_CONNECT_SCREEN', params: {flags}}),
        ])
      : next(state);
  },

  formError: state => next({...state, hasError: true}),
  fullVatAvailableMessageShown: state =>
    pair(state, publicAnalyticsApi.trackEvent({eventName: 'B2B Full VAT Available Shown', eventData: {}})),
});

/** Writes each change of the choice to the checkout's form. */
export const update = (msg: Msg, state: State, env: RequisitesEnv): Update<State> => {
  const [after, effects] = handle(msg, state, env);
  return isEqual(getChoice(after), getChoice(state))
    ? pair(after, effects)
    : pair(after, [writeChoiceToForm(after), effects]);
};

export const onDispose = (): Effects => publicBalanceApi.disposeIfRequired();
