import type {Effects} from '@lmco/core-runtime';
import {CompaniesHttpSchema} from '@lmco/smodule-b2b-core';
import {endpoint, Paths, publicHttpApi} from '@lmco/smodule-http';
import {makePaginator} from '@lmco/utils-paginator';
import {
  ASSIGN_REPRESENTATIVE_REQUEST_ID,
  EXIT_REPRESENTATIVE_REQUEST_ID,
  FETCH_REPRESENTATIVES_REQUEST_ID,
  instanceModuleId as moduleId,
} from './ids';
import type {AssignRequest, ExitRequest} from './messages';
import {msgs} from './messages';
import type {RepresentativesPage} from './server';
import {RepresentativesPageHttpSchema, representativesPath} from './server';
import type {Pages} from './state';

export const makeRepresentativePaginator = ({
  companyId,
  search,
}: {
  readonly companyId: number;
  readonly search: string;
}) =>
  makePaginator<RepresentativesPage, Pages>({
    mergePage: (page, pages = []) => [...pages, page],
    makeRequestEffect: pages => ({
      requestId: FETCH_REPRESENTATIVES_REQUEST_ID,
      effect: publicHttpApi.get({
        path: representativesPath(companyId, pages?.at(-1)?.nextPage ?? 1, search),
        schema: RepresentativesPageHttpSchema,
        requestId: FETCH_REPRESENTATIVES_REQUEST_ID,
        replacesPrevious: true,
        invoker: {moduleId, resultMsg: msgs.RECEIVE_REPRESENTATIVES.type},
      }),
    }),
    makeCancelEffect: () => publicHttpApi.abort(FETCH_REPRESENTATIVES_REQUEST_ID),
    isEmpty: pages => pages.every(({data}) => data.length === 0),
    isFull: pages => !pages.at(-1)?.nextPage,
  });

export const assignRepresentativeHttpEffect = ({companyId, id, caller}: AssignRequest): Effects =>
  publicHttpApi.patch({
    path: Paths.b2b.companiesMicroservice.AssignRepresentative(companyId, id),
    data: {data: {main: true}},
    requestId: ASSIGN_REPRESENTATIVE_REQUEST_ID,
    extra: {companyId, id, caller},
    invoker: {moduleId, resultMsg: msgs.RECEIVE_ASSIGN_REPRESENTATIVE.type},
  });

/**
 * Loads the representative by name to see whether they are the main one now. The first page is enough for
 * that.
 */
export const checkAppointment = (request: AssignRequest, name: string): Effects =>
  publicHttpApi.get({
    path: representativesPath(request.companyId, 1, name),
    schema: RepresentativesPageHttpSchema,
    requestId: `${ASSIGN_REPRESENTATIVE_REQUEST_ID}/appointed`,
    extra: request,
    invoker: {moduleId, resultMsg: msgs.RECEIVE_APPOINTED.type},
  });

/** Removes the customer from the company. */
export const exitRepresentativeHttpEffect = (request: ExitRequest): Effects =>
  publicHttpApi.delete({
    path: Paths.b2b.companiesMicroservice.Representatives(request.companyId),
    requestId: EXIT_REPRESENTATIVE_REQUEST_ID,
    extra: request,
    invoker: {moduleId, resultMsg: msgs.RECEIVE_ASSIGN_REPRESENTATIVE.type},
  });

/** Loads the customer's companies to see whether they have left this one. */
export const checkOwnCompanies = (request: ExitRequest): Effects =>
  publicHttpApi.get({
    path: endpoint`b2b/companies`,
    schema: CompaniesHttpSchema,
    requestId: `${EXIT_REPRESENTATIVE_REQUEST_ID}/own`,
    extra: request,
    invoker: {moduleId, resultMsg: msgs.RECEIVE_EXIT_REPRESENTATIVE.type},
  });
