import type {Effects} from '@lmco/core-runtime';
import type {Agreed} from '@lmco/core-utils';
import {THREE_D_SECURE_SCREEN} from '@lmco/fmodule-3d-secure';
import type {InstallmentKind, InstallmentStatus} from '@lmco/fmodule-bnpl-wait-for-push';
import {BNPL_WEB_VIEW, bnplInstallmentStatusUpdater} from '@lmco/fmodule-bnpl-wait-for-push';
import {NEW_CARD_ADDING_SCREEN} from '@lmco/fmodule-new-card';
import {NEW_CARD_CREATION_SCREEN} from '@lmco/fmodule-new-card-creation';
import type {CurrentOrder} from '@lmco/smodule-current-order';
import {makeGlobalLoaderHideEffect} from '@lmco/smodule-global-loader';
import {makeNavigateEffect} from '@lmco/smodule-navigation';
import {publicOlvaPayApi} from '@lmco/smodule-olva-pay';
import type {PaymentTool} from '@lmco/smodule-payments';
import {EPaymentToolKind, getPaymentToolsStateFromEnv, PRIMARY_GATEWAY} from '@lmco/smodule-payments';
import type {CheckoutEnv} from '../checkout/env';
import {placingMsgs} from './messages';

export type Payment = {
  readonly env: CheckoutEnv;
  readonly order: Pick<CurrentOrder, 'id' | 'number' | 'paymentTool'> & {readonly total: Agreed};
  readonly tool: PaymentTool | null;
};

/** Hides the loader of the checkout, because it would cover the screen that opens. */
const open = ({id}: CheckoutEnv, request: Parameters<typeof makeNavigateEffect>[0]): Effects => [
  makeGlobalLoaderHideEffect(id),
  makeNavigateEffect(request),
];

/**
 * The primary gateway has saved cards and the bank's page. The backup gateway takes cards from the app's own
 * form.
 */
const addCard = ({env}: Payment): Effects => {
  const {currentGateway = PRIMARY_GATEWAY} = getPaymentToolsStateFromEnv(env)?.data ?? {};
  const invokers = {
    invoker: {moduleId: env.id, resultMsg: placingMsgs.RecievedNewCard.type},
    leaveInvoker: {moduleId: env.id, resultMsg: placingMsgs.newCardLeft.type},
  };
  return currentGateway === PRIMARY_GATEWAY
    ? open(env, {name: NEW_CARD_ADDING_SCREEN, params: {flags: {source: 'checkout', ...invokers}}})
    : open(env, {name: NEW_CARD_CREATION_SCREEN, params: {flags: invokers}});
};

const INSTALMENT_KINDS: Readonly<Record<string, InstallmentKind>> = {
  [EPaymentToolKind.OLVA_BNPL]: 'olva_bnpl',
  [EPaymentToolKind.DOLYAME]: 'tinkoff_dolyame',
};

const requestInstalments = ({env, order, tool}: Payment): Effects =>
  bnplInstallmentStatusUpdater({state: null, env, order, kind: INSTALMENT_KINDS[tool?.kind ?? '']}).second;

/**
 * Payments that the customer has to finish in the app or at the bank, by the kind of the payment tool. The
 * results arrive as `paymentFinished` and the messages after it.
 */
const PAYMENT_BY_KIND: Readonly<Record<string, (payment: Payment) => Effects>> = {
  [EPaymentToolKind.OLVA_PAY]: ({env, order}) =>
    publicOlvaPayApi.createAuthorization({
      order,
      invoker: {moduleId: env.id, resultMsg: placingMsgs.OlvaPayResultReceived.type},
    }),
  [EPaymentToolKind.CREDIT_CARD]: ({env, order}) =>
    open(env, {
      name: THREE_D_SECURE_SCREEN,
      params: {
        flags: {
          orderNumber: order.number,
          total: order.total,
          toolId: order.paymentTool?.id,
          invoker: {moduleId: env.id, resultMsg: placingMsgs.paymentFinished.type},
          errorInvoker: {moduleId: env.id, resultMsg: placingMsgs.ThreeDSecureError.type},
        },
      },
    }),
  [EPaymentToolKind.NEW_CARD]: addCard,
  [EPaymentToolKind.OLVA_BNPL]: requestInstalments,
  [EPaymentToolKind.DOLYAME]: requestInstalments,
};

export const isFinishedByCustomer = (kind: string | null | undefined): boolean =>
  Object.hasOwn(PAYMENT_BY_KIND, kind ?? '');

/** Returns `undefined` if this app doesn't know the payment tool. */
export const startPayment = (payment: Payment): Effects | undefined =>
  PAYMENT_BY_KIND[payment.tool?.kind ?? '']?.(payment);

/** Opens the bank's page for instalments. */
export const openInstalments = ({env, order, tool}: Payment, {link}: InstallmentStatus): Effects =>
  open(env, {
    name: BNPL_WEB_VIEW,
    params: {
      flags: {
        orderNumber: order.number,
        kind: INSTALMENT_KINDS[tool?.kind ?? ''] ?? 'olva_bnpl',
        link,
        amount: order.total,
        invoker: {moduleId: env.id, resultMsg: placingMsgs.paymentFinished.type},
      },
    },
  });
