import type {Effects, Env, Update} from '@lmco/core-runtime';
import {makeCancelDispatch, makeDelayedDispatchEffect, makeUpdate, next, pair} from '@lmco/core-runtime';
import {type CategoryChange, type StoreLabel, toggleCategory} from '@lmco/fmodule-store-filtered-screen';
import {publicAnalyticsApi} from '@lmco/smodule-analytics';
import {publicHttpApi, readAnswer} from '@lmco/smodule-http';
import {storesMapPublicApi} from '@lmco/smodule-stores-map';
import {getSectionPath, notifyScreen, type SectionFlags, type SectionParams} from '../section';
import type {Msg} from './messages';
import {msgs} from './messages';
import {JobCarouselHttpSchema} from './server';

export type State = {
  /** The request has failed. The screen repeats it at the next opportunity. */
  readonly hasFailed?: boolean;
  readonly type: 'LOADING' | 'READY';
  readonly data: {
    readonly jobs: readonly StoreLabel[];
    /** Codes of the selected categories. */
    readonly selectedJobs: readonly string[];
    readonly seenChips: readonly string[];
  };
};

type JobsEnv = Env<SectionFlags>;

/** In milliseconds. Several categories selected in a row reload the list only once. */
export const FILTERS_DEBOUNCE_TIME = 500;

export const updateJobs = (state: State, selectedJobs: readonly string[]): State => ({
  ...state,
  data: {...state.data, selectedJobs},
});

export const getNewJobs = (
  change: CategoryChange,
  state: {readonly data: Pick<State['data'], 'selectedJobs'>},
  defaultCode: string,
): readonly string[] => toggleCategory(state.data.selectedJobs, change, defaultCode);

const load = (params: SectionParams, {id}: JobsEnv): Effects => [
  publicHttpApi.abort(id),
  publicHttpApi.get({
    path: getSectionPath(params),
    schema: JobCarouselHttpSchema,
    requestId: id,
    invoker: {moduleId: id, resultMsg: msgs.receiveJobs.type},
  }),
];

export const init = (env: JobsEnv): Update<State> =>
  pair({type: 'LOADING', data: {jobs: [], selectedJobs: [], seenChips: []}}, load(env.flags, env));

export const onDispose = (_: State, {id}: JobsEnv): Effects => [
  makeCancelDispatch(id),
  publicHttpApi.abort(id),
];

/** Reports the selected categories now, and cancels the delayed report. */
const report = (state: State, {id, flags}: JobsEnv): Update<State> =>
  pair(state, [
    makeCancelDispatch(id),
    notifyScreen({type: 'JobCarousel', value: state.data.selectedJobs}, flags.onChangeInvoker),
  ]);

export const update = makeUpdate<State, Msg, JobsEnv>({
  receiveJobs: (state, received, env) => {
    const answer = readAnswer(received);
    if (!answer.ok) return next({type: 'READY', hasFailed: true, data: {...state.data, jobs: []}});
    const jobs = answer.success.data.jobFilters[0]?.data[0]?.items ?? [];
    const ready: State = {type: 'READY', data: {...state.data, jobs}};
    // A category that no longer exists would filter the list without being visible.
    const {selectedJobs} = state.data;
    const availableJobs = selectedJobs.filter(
      chosen => chosen === env.flags.labelCode || jobs.some(({code}) => code === chosen),
    );
    const [updatedState, effects] =
      availableJobs.length === selectedJobs.length
        ? next(ready)
        : report(updateJobs(ready, availableJobs), env);
    const labels = jobs.map(({value, code}) => ({uuid: value, code}));
    return pair(updatedState, [storesMapPublicApi.setStoreLabels(labels), effects]);
  },

  changeCategory: (state, change, {id, flags}) =>
    pair(
      updateJobs(state, getNewJobs(change, state, flags.labelCode)),
      makeDelayedDispatchEffect(msgs.reportJobs(), id, {timeMs: FILTERS_DEBOUNCE_TIME, id}),
    ),

  reportJobs: (state, _, env) => report(state, env),

  makeRecordStoreLabelsAsRendered: (state, chips, {flags}) => {
    const {seenChips} = state.data;
    const added = chips.filter(({key}) => !seenChips.includes(key));
    if (added.length === 0) return next(state);
    return pair(
      {...state, data: {...state.data, seenChips: [...seenChips, ...added.map(({key}) => key)]}},
      publicAnalyticsApi.trackEvent({
        eventName: 'Store Categories Shown',
        eventData: {storeFilterName: flags.labelCode, names: added.map(({title}) => title)},
      }),
    );
  },

  reloadJobs: (state, params, env) => pair({...state, type: 'LOADING'}, load(params, env)),

  resetJobs: (state, _, env) =>
    state.data.selectedJobs.length === 0 ? next(state) : report(updateJobs(state, []), env),
});
