import type {Effects, Invoker, Update} from '@lmco/core-runtime';
import {makeAnswerEffect, makeDelayedDispatchEffect, makeUpdate, next, none, pair} from '@lmco/core-runtime';
import {getErrorHumanMessage, publicB2BCoreApi} from '@lmco/smodule-b2b-core';
import {extraOf, HttpErrorImpl, isOutcomeUnknown, publicHttpApi, readAnswer} from '@lmco/smodule-http';
import {publicSnackbarApi} from '@lmco/smodule-snackbar';
import {isData, isEmptyError, isFetchingMore} from '@lmco/utils-paginator';
import {
  assignRepresentativeHttpEffect,
  checkAppointment,
  checkOwnCompanies,
  exitRepresentativeHttpEffect,
  makeRepresentativePaginator,
} from './effects';
import {
  FETCH_QUERY_DISPATCH_ID,
  FETCH_REPRESENTATIVES_REQUEST_ID,
  instanceModuleId,
  MIN_SEARCH_QUERY_LENGTH,
} from './ids';
import type {AssignRequest, CustomerRole, Msg, RequestResult} from './messages';
import {msgs} from './messages';
import type {ListState, ReadyData, State} from './state';
import {handleLoadingOperationUpdater, listRepresentatives, makeIdle, makeReady} from './state';
import {t} from './texts';

const SEARCH_DELAY_MS = 400;

const UNKNOWN: CustomerRole = {ok: false, own: null, hasColleagues: true};

const normalizeSearch = (query: string): string => {
  const text = query.trim();
  return text.length < MIN_SEARCH_QUERY_LENGTH ? '' : text;
};

const showError = (error?: unknown): Effects => {
  // A refusal has a message for the customer, a lost response has none.
  const isRefused = error instanceof HttpErrorImpl && error.status >= 400 && error.status < 500;
  return publicSnackbarApi.showSnackbar({text: isRefused ? getErrorHumanMessage(error) : t('error')});
};

type PaginatorAction = 'restart' | 'loadMore' | 'refresh';

export const updatePaginator = (state: State, action: PaginatorAction): Update<State> => {
  if (state.type !== 'READY') return next(state);
  const {companyId, searchQuery, appliedSearch} = state.data;
  // Further pages use the search text of the first one, even if the customer has typed more since.
  const search = action === 'restart' ? normalizeSearch(searchQuery) : appliedSearch;
  const paginator = makeRepresentativePaginator({companyId, search});
  const [representatives, effects] = paginator[action](state.data.representatives);
  return pair(
    {...state, data: {...state.data, representatives, appliedSearch: search, isNextPageFailed: false}},
    effects,
  );
};

/** Loads further pages until the customer is found, then tells the caller their role. */
const sendRoleToCaller = (state: State & {readonly data: ReadyData}): Update<State> => {
  const {request, representatives} = state.data;
  if (!request) return next(state);
  const all = listRepresentatives(representatives);
  const own = all.find(({userUuid}) => userUuid === request.userUuid) ?? null;
  if (!own && isData(representatives)) return updatePaginator(state, 'loadMore');
  const hasColleagues = all.some(one => one !== own) || isData(representatives);
  return pair(
    {...state, data: {...state.data, request: null}},
    makeAnswerEffect({ok: true, own, hasColleagues}, request.caller),
  );
};

const handleListFailure = (
  state: State & {readonly data: ReadyData},
  list: ListState,
  error: unknown,
): Update<State> => {
  const {request} = state.data;
  const callerEffects = request ? makeAnswerEffect(UNKNOWN, request.caller) : none();
  if (state.type === 'LOADING') return pair({type: 'ERROR'}, [callerEffects, showError(error)]);
  const isNextPageFailed = isFetchingMore(state.data.representatives);
  const failed = {...state.data, representatives: list, isSearching: false, request: null, isNextPageFailed};
  // An empty list shows the error in place of its rows.
  return pair({...state, data: failed}, [callerEffects, isEmptyError(list) ? none() : showError(error)]);
};

const findName = ({data}: State, id: number): string =>
  (data && listRepresentatives(data.representatives).find(one => one.id === id)?.fullName) ?? '';

const finishAppointment = (state: State, {id, caller}: AssignRequest, error?: Error): Update<State> =>
  pair(handleLoadingOperationUpdater(state, 'REMOVE', 'ASSIGN')(id), [
    makeAnswerEffect({ok: error === undefined}, caller),
    error ? showError(error) : none(),
  ]);

/**
 * Removes the company even if the bottom sheet is closed, so that the customer can't buy for a company they
 * have left.
 */
const finishExit = (companyId: number, caller: Invoker<RequestResult>): Effects => [
  makeAnswerEffect({ok: true}, caller),
  publicB2BCoreApi.removeCompany(companyId),
];

export const init = (): Update<State> => next(makeIdle());

export const update = makeUpdate<State, Msg>({
  RESET_STATE: () => pair(makeIdle(), publicHttpApi.abort(FETCH_REPRESENTATIVES_REQUEST_ID)),

  // Always loads the list again, because the shared one may contain the last search or another company.
  FETCH_REPRESENTATIVES: (_state, request) => {
    const {companyId} = request;
    const [representatives, effects] = makeRepresentativePaginator({companyId, search: ''}).init();
    const {data} = makeReady({companyId, representatives});
    return pair({type: 'LOADING', data: {...data, request}}, effects);
  },
  FETCH_MORE_REPRESENTATIVES: state => updatePaginator(state, 'loadMore'),
  REFRESH_REPRESENTATIVES: state => updatePaginator(state, 'refresh'),
  RESET_REPRESENTATIVES: state => {
    if (state.type !== 'READY') return next(state);
    const {searchQuery, appliedSearch, representatives} = state.data;
    return normalizeSearch(searchQuery) === appliedSearch && !isEmptyError(representatives)
      ? next({...state, data: {...state.data, isSearching: false}})
      : updatePaginator(state, 'restart');
  },

  RECEIVE_REPRESENTATIVES: (state, answer) => {
    if (!state.data) return next(state);
    const {companyId, appliedSearch, representatives: before} = state.data;
    const page = readAnswer(answer);
    const paginator = makeRepresentativePaginator({companyId, search: appliedSearch});
    const representatives = paginator.setResult(before, page);
    return page.ok
      ? sendRoleToCaller({type: 'READY', data: {...state.data, representatives, isSearching: false}})
      : handleListFailure(state, representatives, page.error);
  },

  START_SEARCHING: (state, searchQuery) =>
    state.type === 'READY'
      ? pair(
          {...state, data: {...state.data, searchQuery, isSearching: true}},
          makeDelayedDispatchEffect(msgs.RESET_REPRESENTATIVES(), instanceModuleId, {
            timeMs: SEARCH_DELAY_MS,
            id: FETCH_QUERY_DISPATCH_ID,
          }),
        )
      : next(state),

  ASSIGN_REPRESENTATIVE: (state, request) =>
    pair(
      handleLoadingOperationUpdater(state, 'ADD', 'ASSIGN')(request.id),
      assignRepresentativeHttpEffect(request),
    ),
  EXIT_REPRESENTATIVE: (state, request) => pair(state, exitRepresentativeHttpEffect(request)),

  RECEIVE_ASSIGN_REPRESENTATIVE: (state, answer) => {
    const {companyId, id, caller} = extraOf(answer);
    // The server may have carried out this request, or an earlier one.
    const needsCheck = !answer.ok && isOutcomeUnknown(answer.error);
    if (id !== undefined)
      return needsCheck
        ? pair(state, checkAppointment({companyId, id, caller}, findName(state, id)))
        : finishAppointment(state, {companyId, id, caller}, answer.ok ? undefined : answer.error);
    if (answer.ok) return pair(state, finishExit(companyId, caller));
    return pair(
      state,
      needsCheck
        ? checkOwnCompanies({companyId, caller})
        : [makeAnswerEffect({ok: false}, caller), showError(answer.error)],
    );
  },

  RECEIVE_APPOINTED: (state, answer) => {
    const request = extraOf(answer);
    const page = readAnswer(answer);
    const isAppointed = page.ok && page.success.data.some(({id, main}) => id === request.id && main);
    return finishAppointment(
      state,
      request,
      isAppointed ? undefined : new Error('The representative was not added'),
    );
  },

  RECEIVE_EXIT_REPRESENTATIVE: (state, answer) => {
    const {companyId, caller} = extraOf(answer);
    const own = readAnswer(answer);
    const hasLeft = own.ok && !own.success.companies.some(({id}) => id === companyId);
    return pair(
      state,
      hasLeft ? finishExit(companyId, caller) : [makeAnswerEffect({ok: false}, caller), showError()],
    );
  },
});
