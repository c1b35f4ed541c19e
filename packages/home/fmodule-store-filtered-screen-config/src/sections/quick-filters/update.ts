import type {Effects, Env, Update} from '@lmco/core-runtime';
import {makeUpdate, next, pair} from '@lmco/core-runtime';
import {getChangeFilterStateAnalyticEffects, updateFilterState} from '@lmco/fmodule-products-filters';
import type {QuickFilter} from '@lmco/fmodule-store-filtered-screen';
import {publicAnalyticsApi} from '@lmco/smodule-analytics';
import {publicHttpApi, readAnswer} from '@lmco/smodule-http';
import {getSectionPath, notifyScreen, type SectionFlags, type SectionParams} from '../section';
import type {Msg} from './messages';
import {msgs} from './messages';
import {QuickFiltersHttpSchema} from './server';

export type State = {
  /** The request has failed. The screen repeats it at the next opportunity. */
  readonly hasFailed?: boolean;
  readonly type: 'LOADING' | 'READY';
  readonly data: {
    readonly quickFilters: readonly QuickFilter[];
    /** Selected values by parameter name. */
    readonly choosenFilters: Readonly<Record<string, string>>;
    readonly seenChips: readonly string[];
  };
};

type FiltersEnv = Env<SectionFlags>;

const load = (params: SectionParams, {id}: FiltersEnv): Effects => [
  publicHttpApi.abort(id),
  publicHttpApi.get({
    path: getSectionPath(params),
    schema: QuickFiltersHttpSchema,
    requestId: id,
    invoker: {moduleId: id, resultMsg: msgs.recieveQuickFiltersData.type},
  }),
];

export const init = (env: FiltersEnv): Update<State> =>
  pair({type: 'LOADING', data: {quickFilters: [], choosenFilters: {}, seenChips: []}}, load(env.flags, env));

export const onDispose = (_: State, {id}: FiltersEnv): Effects => publicHttpApi.abort(id);

const selectFilters = (state: State, choosenFilters: State['data']['choosenFilters'], env: FiltersEnv) =>
  pair(
    {...state, data: {...state.data, choosenFilters}},
    notifyScreen({type: 'QuickFilters', value: choosenFilters}, env.flags.onChangeInvoker),
  );

export const update = makeUpdate<State, Msg, FiltersEnv>({
  recieveQuickFiltersData: (state, received, env) => {
    const answer = readAnswer(received);
    // If the request fails, the selected filters stay. The next response shows which of them still exist.
    if (!answer.ok) return next({type: 'READY', hasFailed: true, data: {...state.data, quickFilters: []}});
    const {quickFilters} = answer.success.data;
    const ready: State = {type: 'READY', data: {...state.data, quickFilters}};
    const chosen = Object.entries(state.data.choosenFilters);
    const availableFilters = chosen.filter(([code, value]) =>
      quickFilters.some(filter => filter.contentId === code && filter.value === value),
    );
    return availableFilters.length === chosen.length
      ? next(ready)
      : selectFilters(ready, Object.fromEntries(availableFilters), env);
  },

  quickFiltersChanged: (state, {code, value, isActive}, env) => {
    const change = {filter: code, value, enabling: !isActive};
    const [chosen, effects] = selectFilters(state, updateFilterState(state, change).data.choosenFilters, env);
    return pair(chosen, [effects, getChangeFilterStateAnalyticEffects(change, state, env.flags.labelCode)]);
  },

  makeRecordQuickFiltersAsRendered: (state, chips, {flags}) => {
    const {seenChips} = state.data;
    const added = chips.filter(({key}) => !seenChips.includes(key));
    if (added.length === 0) return next(state);
    return pair(
      {...state, data: {...state.data, seenChips: [...seenChips, ...added.map(({key}) => key)]}},
      publicAnalyticsApi.trackEvent({
        eventName: 'Quick Filters Shown',
        eventData: {storeFilterName: flags.labelCode, names: added.map(({title}) => title)},
      }),
    );
  },

  reloadQuickFilters: (state, params, env) => pair({...state, type: 'LOADING'}, load(params, env)),

  resetAllFilters: (state, _, env) =>
    Object.keys(state.data.choosenFilters).length === 0 ? next(state) : selectFilters(state, {}, env),
});
