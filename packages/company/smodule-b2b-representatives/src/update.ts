import type {Effects, Invoker, Update} from '@lmco/core-runtime';
import {makeAnswerEffect, makeDelayedDispatchEffect, makeUpdate, next, none, pair} from '@lmco/core-runtime';
import {getErrorHumanMessage, publicB2BCoreApi} from '@lmco/smodule-b2b-core';
import {extractStatus, extraOf, HttpErrorImpl, publicHttpApi, readAnswer} from '@lmco/smodule-http';
import {publicSnackbarApi} from '@lmco/smodule-snackbar';
import {isData, isEmptyError, isFetchingMore} from '@lmco/utils-paginator';
import {
  assignRepresentativeHttpEffect,
  checkOwnCompanies,
  exitRepresentativeHttpEffect,
  lookForAppointed,
  makeRepresentativePaginator,
} from './effects';
import {
  FETCH_QUERY_DISPATCH_ID,
  FETCH_REPRESENTATIVES_REQUEST_ID,
  instanceModuleId,
  MIN_SEARCH_QUERY_LENGTH,
} from './ids';
import type {AssignRequest, Msg, Outcome, Standing} from './messages';
import {msgs} from './messages';
import type {ListState, ReadyData, State} from './state';
import {handleLoadingOperationUpdater, listRepresentatives, makeIdle, makeReady} from './state';
import {t} from './texts';

const TYPING_MS = 400;

const UNKNOWN: Standing = {ok: false, own: null, hasColleagues: true};

const readSearch = (query: string): string => {
  const text = query.trim();
  return text.length < MIN_SEARCH_QUERY_LENGTH ? '' : text;
};

const showError = (error?: unknown): Effects => {
  // A refusal has a message for the customer, a lost response has none.
  const isRefused = error instanceof HttpErrorImpl && error.status >= 400 && error.status < 500;
  return publicSnackbarApi.showSnackbar({text: isRefused ? getErrorHumanMessage(error) : t('error')});
};

type Move = 'restart' | 'loadMore' | 'refresh';

export const updatePaginator = (state: State, move: Move): Update<State> => {
  if (state.type !== 'READY') return next(state);
  const {companyId, searchQuery, searched} = state.data;
  // Further pages use the search text of the first one, even if the customer has typed more since.
  const search = move === 'restart' ? readSearch(searchQuery) : searched;
  const paginator = makeRepresentativePaginator({companyId, search});
  const [representatives, effects] = paginator[move](state.data.representatives);
  return pair(
    {...state, data: {...state.data, representatives, searched: search, isNextPageFailed: false}},
    effects,
  );
};

/** Loads further pages until the customer is found, then tells the caller their role. */
const tellStanding = (state: State & {readonly data: ReadyData}): Update<State> => {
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

const failList = (
  state: State & {readonly data: ReadyData},
  list: ListState,
  error: unknown,
): Update<State> => {
  const {request} = state.data;
  const told = request ? makeAnswerEffect(UNKNOWN, request.caller) : none();
  if (state.type === 'LOADING') return pair({type: 'ERROR'}, [told, showError(error)]);
  const isNextPageFailed = isFetchingMore(state.data.representatives);
  const failed = {...state.data, representatives: list, isSearching: false, request: null, isNextPageFailed};
  // An empty list shows the error in place of its rows.
  return pair({...state, data: failed}, [told, isEmptyError(list) ? none() : showError(error)]);
};

const findName = ({data}: State, id: number): string =>
  (data && listRepresentatives(data.representatives).find(one => one.id === id)?.fullName) ?? '';

const endAppointment = (state: State, {id, caller}: AssignRequest, error?: Error): Update<State> =>
  pair(handleLoadingOperationUpdater(state, 'REMOVE', 'ASSIGN')(id), [
    makeAnswerEffect({ok: error === undefined}, caller),
    error ? showError(error) : none(),
  ]);

/**
 * Removes the company even if the bottom sheet is closed, so that the customer can't buy for a company they
 * have left.
 */
const endExit = (companyId: number, caller: Invoker<Outcome>): Effects => [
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
    const {searchQuery, searched, representatives} = state.data;
    return readSearch(searchQuery) === searched && !isEmptyError(representatives)
      ? next({...state, data: {...state.data, isSearching: false}})
      : updatePaginator(state, 'restart');
  },

  RECEIVE_REPRESENTATIVES: (state, answer) => {
    if (!state.data) return next(state);
    const {companyId, searched, representatives: before} = state.data;
    const page = readAnswer(answer);
    const paginator = makeRepresentativePaginator({companyId, search: searched});
    const representatives = paginator.setResult(before, page);
    return page.ok
      ? tellStanding({type: 'READY', data: {...state.data, representatives, isSearching: false}})
      : failList(state, representatives, page.error);
  },

  START_SEARCHING: (state, searchQuery) =>
    state.type === 'READY'
      ? pair(
          {...state, data: {...state.data, searchQuery, isSearching: true}},
          makeDelayedDispatchEffect(msgs.RESET_REPRESENTATIVES(), instanceModuleId, {
            timeMs: TYPING_MS,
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
    const status = extractStatus(answer);
    // The server may have carried out this request, or an earlier one, despite the error.
    const isUnsure = !answer.ok && (status === 0 || status === 408 || status >= 500);
    if (id !== undefined)
      return isUnsure
        ? pair(state, lookForAppointed({companyId, id, caller}, findName(state, id)))
        : endAppointment(state, {companyId, id, caller}, answer.ok ? undefined : answer.error);
    if (answer.ok) return pair(state, endExit(companyId, caller));
    return pair(
      state,
      isUnsure
        ? checkOwnCompanies({companyId, caller})
        : [makeAnswerEffect({ok: false}, caller), showError(answer.error)],
    );
  },

  RECEIVE_APPOINTED: (state, answer) => {
    const request = extraOf(answer);
    const page = readAnswer(answer);
    const isAppointed = page.ok && page.success.data.some(({id, main}) => id === request.id && main);
    return endAppointment(state, request, isAppointed ? undefined : new Error('Nobody was appointed'));
  },

  RECEIVE_EXIT_REPRESENTATIVE: (state, answer) => {
    const {companyId, caller} = extraOf(answer);
    const own = readAnswer(answer);
    const hasLeft = own.ok && !own.success.companies.some(({id}) => id === companyId);
    return pair(
      state,
      hasLeft ? endExit(companyId, caller) : [makeAnswerEffect({ok: false}, caller), showError()],
    );
  },
});
