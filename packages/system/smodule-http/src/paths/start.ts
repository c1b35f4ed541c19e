import type {Id, PathEntry, Point} from './entry';
import {at, given, query} from './entry';
import type {TransferParams} from './transfer';
import {transfer} from './transfer';

// Endpoints of the first screen and the cart. This file is separate because every customer loads it at
// startup, without the other endpoints.

export const Profile = () => at`profile`;
export const IdentifyDevice = () => at`devices/identify`;
/** `url` must be percent-encoded already. */
export const Deeplinks = (url: string): PathEntry => ({
  path: `deeplinks/resolve?url=${url}`,
  template: 'deeplinks/resolve?url={url|string}',
});

export const feature = {
  flags: ({
    userId,
    anonymousId,
    version,
    platform,
    labels,
  }: {
    readonly userId?: string | null;
    readonly anonymousId: string;
    readonly version: string;
    readonly platform: string;
    readonly labels?: readonly string[];
  }): PathEntry => {
    const {path, template} =
      at`ab/v1/multiple-entity-split?anonymous_id=${{anonymousId}}&version=${{version}}&platform=${{platform}}`;
    const user = given('user_id', userId);
    const labelList = given('labels', labels);
    return {
      path: path + user + labelList,
      template: `${template}${user && '&user_id={userId|string}'}${labelList && '&labels={labels|string}'}`,
    };
  },
};
export const customerSegmentation = {
  GetSegments: () => at`customer_segments`,
  AddSegment: (segment: string) => at`customer_segments/${{segment}}`,
};
export const shelves = ({lat, lon}: Point) => query(at`shelves`, {lat, lon});

// The cart service.

export const createCart = () => at`carts`;
export const getCart = (cartUuid: string) => at`carts/${{cartUuid}}`;
export const getCartLight = () => at`carts/light`;
export const externalCart = (cartUuid: string) => at`carts/${{cartUuid}}/extended`;
export const getClusterAggregations = (cartUuid: string, cluster: string) =>
  query(at`carts/${{cartUuid}}/aggregations`, {cluster});
export const changeCartAddress = (cartUuid: string) => at`carts/${{cartUuid}}/address`;
export const changeCartStore = (cartUuid: string) => at`carts/${{cartUuid}}/store`;
export const changeCutlery = (cartUuid: string) => at`carts/${{cartUuid}}/cutlery`;
export const mergeCart = () => at`carts/merge`;
export const checkoutInitialization = (cartUuid: string) => at`carts/${{cartUuid}}/checkout`;
export const batchCartItems = (cartUuid: string) => at`carts/${{cartUuid}}/items/batch`;

// Orders.

export const LineItemById = (id: Id) => at`line_items/${{id}}`;
export const ShipmentByNumber = (shipmentNumber: string) => at`shipments/${{shipmentNumber}}`;
export const CompleteOrder = (orderNumber: string) => at`orders/${{orderNumber}}/complete`;
export const ShipChanges = (orderNumber: string, params: TransferParams) =>
  transfer(at`orders/${{orderNumber}}/ship_changes`, params);
