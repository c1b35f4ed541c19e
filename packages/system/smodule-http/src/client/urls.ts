import {encodeQueryValue} from '@lmco/core-utils';
import type {Id} from '../paths/entry';
import {at} from '../paths/entry';
import {Paths} from '../paths/index';

type Value = string | number | boolean;
/** Query parameters as `prepareURLsParams` returns them. */
export type UrlArgs = Readonly<Record<string, Value>>;

export function prepareArg(kind: 'number' | 'string', key: string, value: Value): string;
export function prepareArg(kind: 'list', key: string, value: readonly Value[]): string;
export function prepareArg(kind: 'map', key: string, value: UrlArgs): string;
export function prepareArg(kind: string, key: string, value: unknown): string {
  const pair = (name: string, item: Value) => `${name}=${encodeQueryValue(item)}`;
  switch (kind) {
    case 'number':
    case 'string':
      return encodeQueryValue(value as Value);
    case 'list':
      return (value as readonly Value[]).map(item => pair(key, item)).join('&');
    case 'map':
      return Object.entries(value as UrlArgs)
        .map(([name, item]) => pair(name, item))
        .join('&');
    default:
      throw new Error('unknown type');
  }
}

const withArgs = (path: string, args: UrlArgs): string => `${path}?${prepareArg('map', 'args', args)}`;

/** Relative URLs for `ApiClient` and `ApiGatewayClient`. */
export const URLS = {
  CheckAccessToken: (accessToken: string) => at`sessions/${{accessToken}}`.path,
  InvalidateCurrentSession: () => 'sessions/current',
  DeleteAccount: () => 'account/deletion',
  IdentifyDevice: () => Paths.IdentifyDevice().path,
  FavoritesSkuList: () => 'favorites_list/skus',
  LineItemById: (id: Id) => Paths.LineItemById(id).path,
  ShipmentByNumber: (shipmentNumber: string) => Paths.ShipmentByNumber(shipmentNumber).path,
  OrderPromotions: (orderNumber: string, args: UrlArgs) =>
    withArgs(at`orders/${{orderNumber}}/promotions`.path, args),
  ShipChanges: (orderNumber: string, args: UrlArgs) =>
    withArgs(at`orders/${{orderNumber}}/ship_changes`.path, args),
  TransferOrder: (orderNumber: string, args: UrlArgs) =>
    withArgs(at`orders/${{orderNumber}}/transfer_method`.path, args),
  CompleteOrder: (orderNumber: string) => Paths.CompleteOrder(orderNumber).path,
  ShipmentAssemblyItems: (shipmentNumber: string) => at`shipments/${{shipmentNumber}}/assembly_items`.path,
  ShipmentsLocations: (shipmentNumber: string) => at`shipments/${{shipmentNumber}}/location`.path,
};
