import type {Effects, Env, Update} from '@lmco/core-runtime';
import {makeUpdate, next, none, pair} from '@lmco/core-runtime';
import {ELoyaltyIds} from '@lmco/core-utils';
import {publicAnalyticsApi} from '@lmco/smodule-analytics';
import {publicLoyaltiesApi} from '@lmco/smodule-loyalties';
import {makeCloseScreenEffect} from '@lmco/smodule-navigation';
import {
  makeOpenRegistrationMarketingAgreementLinkEffect,
  makeOpenRegistrationPersonalAgreementLinkEffect,
  makeOpenRegistrationPersonalDataProcessingLinkEffect,
  publicApiOlvaLoyaltyInfo,
  readOlvaLoyaltyInfo,
  selectRegistrationNotification,
} from '@lmco/smodule-olva-loyalty-info';
import {publicSnackbarApi} from '@lmco/smodule-snackbar';
import type {Flags, FormMsg} from '../ids';
import {formMsgs, hub, hubMsgs, OLVA_LOYALTY_REGISTRATION_MODAL} from '../ids';
import type {FormState} from '../state';
import {isButtonDisabled, TermIds} from '../state';
import {t} from './texts';

type FormEnv = Env<Flags>;

const makeRegistrationEffect = ({checkedTermIds}: FormState, {id, flags: {intent}}: FormEnv): Effects => {
  const offerTick = checkedTermIds.includes(TermIds.NEWS);
  return [
    publicAnalyticsApi.trackEvent({
      eventName: 'Olva Loyalty Reg Form Participate Clicked',
      eventData: {offerTick, source: intent.sheetOpenedSource},
    }),
    publicLoyaltiesApi.registerInLoyalty({
      loyaltyId: ELoyaltyIds.olvaLoyalty,
      advertisingAgreement: offerTick,
      personalAgreement: checkedTermIds.includes(TermIds.TERMS),
      invoker: {moduleId: id, resultMsg: formMsgs.registrationAnswered.type},
    }),
  ];
};

const makeRegisteredEffect = (text: string | undefined): Effects =>
  text ? publicSnackbarApi.showSnackbar({text}) : none();

const continueAsMember = ({flags: {intent}}: FormEnv): Effects =>
  hub.send(hubMsgs.joined({intent, from: OLVA_LOYALTY_REGISTRATION_MODAL}));

export const init = (): Update<FormState> =>
  pair({type: 'READY', checkedTermIds: [], isOpeningTracked: false, wasRefusalShown: false}, hub.start());

export const update = makeUpdate<FormState, FormMsg, FormEnv>({
  SHEET_FOCUSED: (state, _, env) => {
    // Another screen covered the form when the response arrived.
    if (state.type === 'REGISTERED') return pair(state, continueAsMember(env));
    if (state.isOpeningTracked) return next(state);
    return pair(
      {...state, isOpeningTracked: true},
      publicAnalyticsApi.trackEvent({
        eventName: 'Olva Loyalty Reg Form Opened',
        eventData: {source: env.flags.intent.sheetOpenedSource},
      }),
    );
  },

  UPDATE_TERM_VALUE: (state, {id, isChecked}) => {
    if (state.type !== 'READY') return next(state);
    const others = state.checkedTermIds.filter(checked => checked !== id);
    return next({...state, checkedTermIds: isChecked ? [...others, id] : others});
  },

  REGISTER_IN_OLVA_LOYALTY: (state, _, env) =>
    state.type !== 'READY' || isButtonDisabled(state)
      ? next(state)
      : pair({...state, type: 'LOADING'}, makeRegistrationEffect(state, env)),

  registrationAnswered: (state, answer, env) => {
    if (answer.ok && answer.success === 'registered')
      return pair({...state, type: 'REGISTERED'}, [
        continueAsMember(env),
        makeRegisteredEffect(selectRegistrationNotification(readOlvaLoyaltyInfo(env))),
      ]);
    const humanMessage = answer.ok ? null : answer.error.humanMessage;
    return pair(
      {...state, type: 'READY', wasRefusalShown: humanMessage !== null},
      publicSnackbarApi.showSnackbar({text: humanMessage ?? t('errors.somethingWentWrong')}),
    );
  },

  FINISH_REGISTRATION_STEP: state => pair(state, makeCloseScreenEffect(OLVA_LOYALTY_REGISTRATION_MODAL)),

  loadTerms: state => pair(state, publicApiOlvaLoyaltyInfo.refetchOlvaLoyaltyInfo()),

  OPEN_REGISTRATION_PERSONAL_AGREEMENT_LINK: state =>
    pair(state, makeOpenRegistrationPersonalAgreementLinkEffect()),
  OPEN_REGISTRATION_PERSONAL_DATA_PROCESSING_LINK: state =>
    pair(state, makeOpenRegistrationPersonalDataProcessingLinkEffect()),
  OPEN_REGISTRATION_MARKETING_AGREEMENT_LINK: state =>
    pair(state, makeOpenRegistrationMarketingAgreementLinkEffect()),
});

/**
 * Runs however the form was closed: by its cross, a swipe or the back button. A form that waits for its
 * response doesn't count as given up.
 */
export const onDispose = ({type, wasRefusalShown}: FormState, {flags: {intent}}: FormEnv): Effects =>
  type === 'READY'
    ? [
        publicAnalyticsApi.trackEvent({eventName: 'Olva Loyalty Reg Form Closed', eventData: {}}),
        wasRefusalShown && intent.name !== 'SELECT_GOAL' ? none() : hub.send(hubMsgs.givenUp(intent)),
      ]
    : none();
