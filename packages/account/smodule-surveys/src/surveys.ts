import {watchAppState} from '@lmco/core-device';
import type {Effects} from '@lmco/core-runtime';
import {
  BaseModule,
  getSharedInstance,
  makeCancelDispatch,
  makeDelayedDispatchEffect,
  untrack,
} from '@lmco/core-runtime';
import * as z from '@lmco/core-schema';
import type {StoredText} from '@lmco/core-storage';
import {makeGetItemEffect, makeSetItemEffect} from '@lmco/core-storage';
import {ELoginSource, publicAnalyticsApi} from '@lmco/smodule-analytics';
import {publicAuthApi} from '@lmco/smodule-auth';
import {makeOpenUrlInAppBrowserEffect} from '@lmco/smodule-browser';
import {isTemporaryFailure, readAnswer} from '@lmco/smodule-http';
import type {NavigationRoute} from '@lmco/smodule-navigation';
import {
  EScreens,
  findRoute,
  makeCloseScreenEffect,
  makeNavigateEffect,
  makeReplaceEffect,
  service,
  storeScreenName,
} from '@lmco/smodule-navigation';
import {makeSnackbarShowEffect} from '@lmco/smodule-snackbar';
import {publicPopUpsApi} from '@lmco/smodule-unasked-windows';
import {AccessibilityInfo} from 'react-native';
import {
  SHOWN_SURVEYS_KEY,
  SURVEY_COMPLETE_SCREEN,
  SURVEY_QUESTION_SCREEN,
  SURVEY_SCREENS,
  SURVEY_START_SCREEN,
  SURVEYS_ID,
  UNSENT_ANSWERS_KEY,
} from './ids';
import {requestHandlers} from './requests';
import type {Survey} from './server';
import type {Completion, GivenAnswer, State} from './state';
import {
  CompletionSchema,
  dropSurvey,
  initialState,
  prepareFormData,
  selectSurveyById,
  setAnswer,
  setCurrentSurvey,
  setErrorState,
  setFormData,
  setInitialState,
  setIsScreenReaderEnabled,
  setLoadingState,
  setSurveysLoaded,
} from './state';
import {t} from './texts';

/** Time on a screen until a survey appears, so that customers can start shopping first. */
const SURVEY_DELAY_MS = 2500;
const TIMER_ID = 'smodule-surveys/due';

const SCREENS_BY_PLACE: Readonly<Record<string, string>> = {
  main: storeScreenName,
  shop: EScreens.HOME_SCREEN,
};

type Messages = {readonly type: 'surveyDue' | 'turnCame'};

/** Shows short surveys from the server. */
export class Surveys extends BaseModule {
  static override readonly moduleName = SURVEYS_ID;
  static get shared(): Surveys {
    return getSharedInstance(Surveys);
  }

  override readonly state = this.createSignal<State>(initialState);
  private previousRoute = this.env.currentRoute;
  /** Time since when the current screen is visible. */
  private screenOpenedAt = Date.now();
  /** Survey from a link that a guest opened. It is shown after the sign-in. */
  private linkedSurveyUuid: string | null = null;
  private wasSigningIn = false;
  private shown: readonly string[] | undefined;
  private unsentAnswers: readonly Completion[] = [];
  /** Whether the answers of the open survey are being sent or have been sent. */
  private areAnswersSent = false;
  private loading: Promise<boolean> | undefined;
  private sessionNumber = 0;

  constructor() {
    super(undefined, SURVEYS_ID);
    this.processFx([publicAuthApi.subscribe(this.id, 'handleAuthChange' as never)]);
    this.addOnDisposeCb(() => this.processFx([publicAuthApi.unsubscribe(this.id)]));
    const reader = AccessibilityInfo.addEventListener('screenReaderChanged', isEnabled =>
      this.state.update(state => setIsScreenReaderEnabled(state, isEnabled)),
    );
    this.addOnDisposeCb(() => reader?.remove());
    this.addOnDisposeCb(service.ref.addListener('state', () => this.handleRouteChange()));
    this.addOnDisposeCb(watchAppState(({next}) => next === 'active' && this.handleReturnToApp()));
    void this.retrieveSurveyVisibilityState();
    void this.loadUnsentAnswers();
    // Subscribers are notified only of changes, so handle the current state here.
    if (this.env.isAuthorized) void this.handleAuthChange(true);
  }

  private get now(): State {
    return untrack(this.state);
  }

  private handleRouteChange(): void {
    const route = this.env.currentRoute;
    const before = this.previousRoute;
    if (!route || (route.name === before?.name && route.key === before.key)) return;
    this.previousRoute = route;
    this.screenOpenedAt = Date.now();
    // All sign-in screens are above the first one, so the sign-in is active while that one is open.
    const isSigningIn = findRoute(this.env.navigationRootState, 'AuthorizationStack') !== undefined;
    if (!this.env.isAuthorized && this.wasSigningIn && !isSigningIn) this.linkedSurveyUuid = null;
    this.wasSigningIn = isSigningIn;
    if (before?.name === SURVEY_QUESTION_SCREEN) this.state.update(setFormData);
    this.showSurveyIfRequired(route);
  }

  /** The customer has returned to the app. Try again what failed to load or wasn't shown before. */
  private handleReturnToApp(): void {
    this.screenOpenedAt = Date.now();
    this.sendUnsentAnswers();
    if (this.now.type === 'Error' && this.env.isAuthorized) void this.handleAuthChange(true);
    else this.showSurveyIfRequired(this.env.currentRoute);
  }

  private async readStored(key: string): Promise<string | null> {
    const resultMsgType = this.getCb<StoredText>(key);
    const {item} = await this.execCb(resultMsgType, makeGetItemEffect({key, resultMsgType}));
    return item;
  }

  private async retrieveSurveyVisibilityState(): Promise<void> {
    const stored = z.readJSON(z.array(z.string()), await this.readStored(SHOWN_SURVEYS_KEY)) ?? [];
    this.shown = [...stored, ...(this.shown ?? [])];
    this.showSurveyIfRequired(this.env.currentRoute);
  }

  private async loadUnsentAnswers(): Promise<void> {
    const {sessionNumber} = this;
    const stored = z.readJSON(z.array(CompletionSchema), await this.readStored(UNSENT_ANSWERS_KEY)) ?? [];
    if (sessionNumber !== this.sessionNumber || stored.length === 0) return;
    this.unsentAnswers = [...stored, ...this.unsentAnswers];
    this.sendUnsentAnswers();
  }

  private findDueSurvey(route: NavigationRoute | undefined): Survey | undefined {
    const {shown} = this;
    return (
      shown &&
      this.now.data.surveys.find(
        ({uuid, place}) => place && SCREENS_BY_PLACE[place] === route?.name && !shown.includes(uuid),
      )
    );
  }

  private showSurveyIfRequired(route: NavigationRoute | undefined): void {
    const due: Effects = this.findDueSurvey(route)
      ? makeDelayedDispatchEffect<Messages>({type: 'surveyDue'}, this.id as never, {
          timeMs: Math.max(0, this.screenOpenedAt + SURVEY_DELAY_MS - Date.now()),
          id: TIMER_ID,
        })
      : makeCancelDispatch(TIMER_ID);
    this.processFx([due]);
  }

  surveyDue(): void {
    const {currentRoute} = this.env;
    if (!currentRoute || !this.findDueSurvey(currentRoute)) return;
    this.processFx([
      publicPopUpsApi.requestPopUp({
        window: 'survey',
        pages: [currentRoute.name],
        screen: SURVEY_START_SCREEN,
        invoker: {moduleId: this.id, resultMsg: 'turnCame' as never},
      }),
    ]);
  }

  turnCame(): void {
    const survey = this.findDueSurvey(this.env.currentRoute);
    if (survey) this.showSurvey(survey);
    else this.processFx([publicPopUpsApi.cancelPopUp('survey')]);
  }

  /** Loads the surveys. Calls during the request wait for the same response. */
  private load({isLowPriority}: {readonly isLowPriority: boolean}): Promise<boolean> {
    this.loading ??= this.request(isLowPriority).finally(() => {
      this.loading = undefined;
    });
    return this.loading;
  }

  private async request(isLowPriority: boolean): Promise<boolean> {
    const {sessionNumber} = this;
    this.state.update(setLoadingState);
    const answer = readAnswer(await requestHandlers.fetchSurveys(this, isLowPriority));
    // The response is for a customer who has signed out since.
    if (sessionNumber !== this.sessionNumber) return false;
    this.state.update(state =>
      answer.ok ? setSurveysLoaded(state, answer.success.surveys) : setErrorState(state),
    );
    return answer.ok;
  }

  async handleAuthChange(isAuthorized: boolean): Promise<void> {
    if (!isAuthorized) {
      this.sessionNumber++;
      this.unsentAnswers = [];
      this.loading = undefined;
      this.state.update(setInitialState);
      this.closeFlow();
      return;
    }
    this.sendUnsentAnswers();
    const uuid = this.linkedSurveyUuid;
    this.linkedSurveyUuid = null;
    if (uuid) await this.loadAndOpenSurvey(uuid);
    else if (await this.load({isLowPriority: true})) this.showSurveyIfRequired(this.env.currentRoute);
  }

  async openSurvey(uuid: string): Promise<void> {
    if (this.env.isAuthorized) {
      await this.loadAndOpenSurvey(uuid);
      return;
    }
    this.linkedSurveyUuid = uuid;
    const analyticsParams = {source: ELoginSource.AppOpened};
    this.processFx([makeNavigateEffect({name: 'AuthorizationStack', params: {analyticsParams}})]);
  }

  private async loadAndOpenSurvey(uuid: string): Promise<void> {
    const {sessionNumber} = this;
    const isLoaded = this.now.type === 'Ready' || (await this.load({isLowPriority: false}));
    if (sessionNumber !== this.sessionNumber) return;
    const survey = selectSurveyById(this.now, uuid);
    if (survey) this.showSurvey(survey);
    else this.processFx([makeSnackbarShowEffect({text: t(isLoaded ? 'surveyNotFound' : 'somethingWrong')})]);
  }

  private showSurvey({uuid}: Survey): void {
    this.shown = [...new Set([...(this.shown ?? []), uuid])];
    this.areAnswersSent = false;
    this.state.update(state => setCurrentSurvey(state, uuid));
    this.processFx([
      makeSetItemEffect({key: SHOWN_SURVEYS_KEY, item: JSON.stringify(this.shown)}),
      makeNavigateEffect({name: SURVEY_START_SCREEN, params: {uuid}}),
    ]);
  }

  readonly answer = (questionUuid: string, given: GivenAnswer): void =>
    this.state.update(state => setAnswer(state, questionUuid, given));

  /** Opens a question. Each screen replaces the previous one, so that the "back" button closes the survey. */
  readonly goTo = (index: number): void => {
    const survey = selectSurveyById(this.now, this.now.data.currentSurveyUuid);
    if (!survey) return;
    const {uuid} = survey;
    // Send the answers before the last screen, because the customer may close the app there.
    if (index >= survey.questions.length) this.report(survey.id);
    this.processFx([
      makeReplaceEffect(
        index < survey.questions.length
          ? {name: SURVEY_QUESTION_SCREEN, params: {uuid, index}}
          : {name: SURVEY_COMPLETE_SCREEN, params: {uuid}},
        ...SURVEY_SCREENS,
      ),
    ]);
  };

  readonly openPage = (url: string): void => this.processFx([makeOpenUrlInAppBrowserEffect({url})]);

  readonly closeFlow = (): void => {
    this.processFx([makeCloseScreenEffect(...SURVEY_SCREENS)]);
  };

  readonly completeSurvey = (surveyId: number): void => {
    // The last screen calls this again when it closes.
    if (!this.now.data.surveys.some(({id}) => id === surveyId)) return;
    this.report(surveyId);
    this.state.update(state => dropSurvey(state, surveyId));
    this.closeFlow();
  };

  private track(
    eventName: string,
    eventData: {readonly surveyId: number; readonly description?: string},
  ): void {
    this.processFx([publicAnalyticsApi.trackEvent({eventName, eventData})]);
  }

  private report(surveyId: number): void {
    if (this.areAnswersSent) return;
    this.areAnswersSent = true;
    this.track('Survey Finished', {surveyId});
    const completion = {surveyId, answers: prepareFormData(this.now, this.now.data.currentSurveyUuid)};
    this.storeUnsentAnswers([...this.unsentAnswers, completion]);
    void this.send(completion);
  }

  private storeUnsentAnswers(unsent: readonly Completion[]): void {
    this.unsentAnswers = unsent;
    this.processFx([makeSetItemEffect({key: UNSENT_ANSWERS_KEY, item: JSON.stringify(unsent)})]);
  }

  private sendUnsentAnswers(): void {
    if (this.env.isAuthorized) for (const completion of this.unsentAnswers) void this.send(completion);
  }

  /** Sends answers. Sending them again is safe, because the server treats them as the same ones. */
  private async send(completion: Completion): Promise<void> {
    const {sessionNumber} = this;
    const {surveyId, answers} = completion;
    const answer = await requestHandlers.marAsCompleted(this, surveyId, answers);
    if (!answer.ok)
      this.track('Survey Error', {
        description: `ServerError_SurveyComplete_${answer.error.status}`,
        surveyId,
      });
    if (sessionNumber !== this.sessionNumber || (!answer.ok && isTemporaryFailure(answer.error.status)))
      return;
    this.storeUnsentAnswers(this.unsentAnswers.filter(other => other !== completion));
  }
}
