import type {Effects, Env} from '@lmco/core-runtime';
import {makeDelayedDispatchEffect} from '@lmco/core-runtime';
import {CompaniesHttpSchema} from '@lmco/smodule-b2b-core';
import {Paths, publicHttpApi} from '@lmco/smodule-http';
import type {ScreenName} from '@lmco/smodule-navigation';
import {makeCloseAllScreensEffect} from '@lmco/smodule-navigation';
import {
  CREATE_COMPANY_REQUEST_ID,
  FETCH_COMPANY_BY_INN_REQUEST_ID,
  instanceModuleId as moduleId,
  REGISTER_COMPANY_SCREENS,
} from './ids';
import type {OwnCompaniesExtra} from './messages';
import {msgs} from './messages';
import {
  accessPath,
  CompanyEmployeeHttpSchema,
  CompanyPresenceHttpSchema,
  CreateCompanyHttpSchema,
  companiesPath,
  LegalEntityHttpSchema,
  presencePath,
} from './server';

/**
 * Delay before a lookup. The first 10 digits of a sole proprietor's INN can be a valid INN of an
 * organisation, so the app waits until the customer stops typing.
 */
const LOOKUP_DELAY_MS = 400;

export const scheduleCompanyLookup = (): Effects =>
  makeDelayedDispatchEffect(msgs.tryAgain(), moduleId, {
    timeMs: LOOKUP_DELAY_MS,
    id: FETCH_COMPANY_BY_INN_REQUEST_ID,
  });

export const requestCompany = (inn: string): Effects =>
  publicHttpApi.get({
    path: Paths.b2b.LegalEntity(inn),
    schema: LegalEntityHttpSchema,
    requestId: FETCH_COMPANY_BY_INN_REQUEST_ID,
    replacesPrevious: true,
    extra: {inn},
    invoker: {moduleId, resultMsg: msgs.receiveCompanyByInn.type},
  });

export const checkPresence = (inn: string): Effects =>
  publicHttpApi.get({
    path: presencePath(inn),
    schema: CompanyPresenceHttpSchema,
    requestId: `${CREATE_COMPANY_REQUEST_ID}/presence`,
    replacesPrevious: true,
    extra: {inn},
    invoker: {moduleId, resultMsg: msgs.receiveCompanyPresence.type},
  });

/**
 * Loads the customer's companies to see whether this one is among them: an earlier response may have been
 * lost.
 */
export const checkOwnCompanies = (about: OwnCompaniesExtra): Effects =>
  publicHttpApi.get({
    path: companiesPath,
    schema: CompaniesHttpSchema,
    requestId: `${CREATE_COMPANY_REQUEST_ID}/own`,
    replacesPrevious: true,
    extra: about,
    invoker: {moduleId, resultMsg: msgs.receiveOwnCompanies.type},
  });

export const createCompany = (inn: string): Effects =>
  publicHttpApi.post({
    path: companiesPath,
    schema: CreateCompanyHttpSchema,
    data: {inn},
    requestId: CREATE_COMPANY_REQUEST_ID,
    extra: {inn},
    invoker: {moduleId, resultMsg: msgs.receiveCreateCompany.type},
  });

export const sendCode = (inn: string, code: string): Effects =>
  publicHttpApi.post({
    path: accessPath,
    schema: CompanyEmployeeHttpSchema,
    data: {inn, code},
    requestId: `${CREATE_COMPANY_REQUEST_ID}/access`,
    extra: {inn},
    invoker: {moduleId, resultMsg: msgs.receiveAccessByCode.type},
  });

export const OWN_SCREENS: readonly ScreenName[] = Object.values(REGISTER_COMPANY_SCREENS);

/** Whether the customer sees the registration. A link may have opened another page above it. */
export const isRegistrationInFront = ({navigationRootState}: Pick<Env, 'navigationRootState'>): boolean =>
  OWN_SCREENS.some(name => name === navigationRootState?.routes.at(-1)?.name);

/** Closes all screens of the registration, also below another page. */
export const closeScreens = (): Effects => makeCloseAllScreensEffect(...OWN_SCREENS);
