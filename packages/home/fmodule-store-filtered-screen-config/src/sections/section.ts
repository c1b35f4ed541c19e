import type {AnswerType} from '@lmco/core-runtime';
import {makeAnswerEffect} from '@lmco/core-runtime';
import type {Point} from '@lmco/core-utils';
import {withQuery} from '@lmco/smodule-http';
import type {SectionUrl} from '../config';
import type {RetailerListItem} from './retailer-list/server';

/** What a section reports to its screen: the selected value, or the stores of the list. */
export type SectionChange =
  | {readonly type: 'ShippingMethodSwitch'; readonly value: string}
  | {readonly type: 'QuickFilters'; readonly value: Readonly<Record<string, string>>}
  | {readonly type: 'JobCarousel'; readonly value: readonly string[]}
  | {readonly type: 'RetailerListV2'; readonly value: readonly RetailerListItem[]};

export type ChangeInvoker = {readonly moduleId: string; readonly msg: AnswerType<SectionChange>};

/** Parameters of the requests of all sections. */
export type SectionParams = {
  /** Code of the type of stores. */
  readonly labelCode: string;
  readonly point: Point;
  readonly baseUrl: SectionUrl;
  readonly shippingMethod: string;
};

export type SectionFlags = SectionParams & {
  readonly onChangeInvoker: ChangeInvoker;
  /** The delivery method that a reset selects. */
  readonly defaultShippingMethod?: string;
};

export const notifyScreen = (change: SectionChange, {moduleId, msg}: ChangeInvoker) =>
  makeAnswerEffect(change, {moduleId, resultMsg: msg});

/** Path from the configuration, with the selected values that it asks for. */
export const getSectionPath = ({baseUrl: {baseUrl, queryParams = []}, ...params}: SectionParams) => {
  const {labelCode, point, shippingMethod} = params;
  const selectedValues: Readonly<Record<string, string>> = {shipping_method: shippingMethod};
  const queryEntries = queryParams.flatMap(({name, type}) => {
    const value = selectedValues[type];
    return value === undefined ? [] : [[name, value] as const];
  });
  return withQuery(
    {path: baseUrl, template: baseUrl},
    {...Object.fromEntries(queryEntries), storeCode: labelCode, lat: point.lat, lon: point.lon},
  );
};
