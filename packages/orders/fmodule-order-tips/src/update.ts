/*
 * Holds the logic of the tips module. `init` makes the first state, requests the partners and
 * opens the screen; after that, `update` turns messages into new state and effects. The HTTP
 * answer fills the list or sets `hasFailed`, and a press on a person leads either to the transfer
 * module or to a message that they can't be tipped.
 */
import type {Env, Update} from '@lmco/core-runtime';
import {makeUpdate, next, pair} from '@lmco/core-runtime';
import {getAnalyticsExecutorRole, publicOrderTipsTransferApi} from '@lmco/fmodule-order-tips-transfer';
import {publicAnalyticsApi} from '@lmco/smodule-analytics';
import {readAnswer} from '@lmco/smodule-http';
import {makeGoBackEffect} from '@lmco/smodule-navigation';
import {publicSnackbarApi} from '@lmco/smodule-snackbar';
import {getUserInfoReadyFromEnvOptional} from '@lmco/smodule-user-info';
import {ordersEventsCreator} from '@lmco/utils-orders';
import {makeFetchShippingPartnersEffect, navigateToOrdersTipsScreen} from './effects';
import type {OrderTipsFlags} from './ids';
import type {Msg} from './messages';
import type {State} from './state';
import {t} from './texts';

type TipsEnv = Env<OrderTipsFlags>;

export const ANALYTICS_FAIL_REASON_NOT_ENABLED = 'not_enabled';

const events = ordersEventsCreator((eventName, eventData) =>
  publicAnalyticsApi.trackEvent({eventName, eventData}),
);

const fetchPartners = ({id, flags: {shipmentNumber}}: TipsEnv) =>
  makeFetchShippingPartnersEffect({shipmentNumber, moduleId: id});

export const init = (env: TipsEnv): Update<State> => {
  const {source} = env.flags;
  // The name is read once, at the start. If the user info isn't ready then, the title stays
  // without a name for the life of the instance.
  const userName = getUserInfoReadyFromEnvOptional(env)?.data.userInfo.firstName ?? '';
  return pair({hasFailed: false, userName, source}, [
    fetchPartners(env),
    navigateToOrdersTipsScreen(env.id, env.flags),
  ]);
};

export const handleHumaneTorvenTipsForPartnerPressed = (
  {data: {uuid}}: {readonly data: {readonly uuid: string}},
  state: State,
  {flags: {order, shipmentNumber, source}}: Pick<TipsEnv, 'flags'>,
): Update<State> => {
  // Until the partners have loaded, the list is empty here, so any ID except "" ends in the
  // refusal below.
  const {shippingPartners = []} = state;
  const partner = shippingPartners.find(known => known.uuid === uuid);
  const partnerRole = getAnalyticsExecutorRole(partner?.role);
  const {number: orderNumber} = order;
  // An empty ID means that no one is preselected, so there is no person to check. Otherwise the
  // person has to be in the list and accept tips.
  if (uuid === '' || partner?.tipsEnabled)
    return pair(state, [
      events.orderTipsForPartnerClicked({orderNumber, partnerRole, source}),
      publicOrderTipsTransferApi.spawnModuleEffect({
        orderNumber,
        shipmentNumber,
        shippingPartners,
        preselectedShippingPartnerUuid: uuid,
        source,
      }),
    ]);
  return pair(state, [
    publicSnackbarApi.showSnackbar({text: t('noTipForThisTorvenAvailable')}),
    publicAnalyticsApi.trackEvent({
      eventName: 'Order Tips Thanks Failed',
      eventData: {
        amount: 0,
        nonValidatedField: 'payment',
        failReason: ANALYTICS_FAIL_REASON_NOT_ENABLED,
        orderNumber,
        partnerRole,
        partnerUuid: uuid,
      },
    }),
  ]);
};

export const update = makeUpdate<State, Msg, TipsEnv>({
  shippingPartnersReceived: (state, response) => {
    const answer = readAnswer(response);
    // A failure keeps partners that were loaded earlier, and the screen prefers them to the error
    // notice.
    return next(
      answer.ok
        ? {...state, shippingPartners: answer.success.data, hasFailed: false}
        : {...state, hasFailed: true},
    );
  },
  // Clearing the flag first brings back the skeleton while the new request runs.
  retryPressed: (state, _, env) => pair({...state, hasFailed: false}, fetchPartners(env)),
  orderTipsForPartnerPressed: (state, data, env) => {
    // The returned effects have to follow the hiding: a refusal shows a message with the same
    // text, which would otherwise be hidden at once.
    const [pressed, effects] = handleHumaneTorvenTipsForPartnerPressed({data}, state, env);
    // Hide the message about the previous person.
    return pair(pressed, [
      publicSnackbarApi.hideSnackbars([{text: t('noTipForThisTorvenAvailable')}]),
      effects,
    ]);
  },
  backPressed: state => pair(state, makeGoBackEffect()),
});
