import {encodeQueryValue, type Point} from '@lmco/core-utils';
import {publicHttpApi} from '@lmco/smodule-http';
import {msgs} from './messages';
import {RetailerListHttpSchema} from './server';

export type FetchParams = {
  readonly point: Point;
  /** "pickup", or a kind of delivery. */
  readonly shippingMethod: string;
  readonly labelCode: string;
  readonly pageToken?: string | undefined;
  readonly quickFilters: Readonly<Record<string, string>>;
  /** Codes of the selected categories. */
  readonly selectedJobs: readonly string[];
};

const makeQuery = (params: FetchParams): string => {
  const {point, shippingMethod, labelCode, pageToken, quickFilters, selectedJobs} = params;
  const isPickup = shippingMethod === 'pickup';
  const jobs = selectedJobs.map(encodeQueryValue).join(',');
  return [
    labelCode && `config_id=${encodeQueryValue(labelCode)}`,
    shippingMethod && `shipping_method=${encodeQueryValue(shippingMethod)}`,
    `lat=${point.lat}`,
    `lon=${point.lon}`,
    isPickup && 'radius=-1',
    isPickup && 'deduplicate_pickup=true',
    pageToken && `page_token=${encodeQueryValue(pageToken)}`,
    ...Object.entries(quickFilters).map(
      ([name, value]) => name && value && `${encodeQueryValue(name)}=${encodeQueryValue(value)}`,
    ),
    jobs && `${selectedJobs.length === 1 ? 'label_code' : 'label_uuids'}=${jobs}`,
  ]
    .filter(Boolean)
    .join('&');
};

/** Requests one page. The response goes to the instance whose ID is `requestId`. */
export const makeLoadRetailerListEffect = (requestId: string, template: string, fetchParams: FetchParams) =>
  publicHttpApi.get({
    path: {template, path: `${template}?${makeQuery(fetchParams)}`},
    schema: RetailerListHttpSchema,
    requestId,
    invoker: {moduleId: requestId, resultMsg: msgs.recieveRetailerListData.type},
  });
