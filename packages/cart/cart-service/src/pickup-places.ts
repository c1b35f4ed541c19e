import * as z from '@lmco/core-schema';
import type {StoredText} from '@lmco/core-storage';
import {createKey, makeGetItemEffect, makeSetItemEffect} from '@lmco/core-storage';
import {shippingAddressToKey} from '@lmco/core-utils';
import type {CartServiceModule} from './cart-service-module';
import {getCurrentAddress} from './state';

export const PLACES_KEY = createKey('cart-service/pickup-places');

const PlacesSchema = z.record(z.string(), z.string());
type Places = z.infer<typeof PlacesSchema>;

/**
 * Where the customer last collected each retailer's products, for each delivery address. The next pickup uses
 * the same place.
 */
export class PickupPlaces {
  private places: Places = {};
  private pickupStoreIds: readonly string[] = [];

  constructor(private readonly cartService: CartServiceModule) {
    // Pickup may have been chosen anywhere: on the cart screen, the store's screen, in the checkout or on
    // another phone.
    cartService.eventBus.subscribe('cart_was_updated', () => this.rememberNewPlaces());
  }

  async restore(): Promise<void> {
    const resultMsgType = this.cartService.getCb<StoredText>('storedPlaces');
    const effect = makeGetItemEffect({key: PLACES_KEY, resultMsgType});
    const {item} = await this.cartService.execCb(resultMsgType, effect);
    this.places = {...z.readJSON(PlacesSchema, item), ...this.places};
  }

  findPlace(shopId: string): string | undefined {
    return this.places[this.makeKey(shopId)];
  }

  /** Forgets the place of one retailer, or all places. */
  forgetPlaces(shopId?: string): void {
    const removedKey = shopId && this.makeKey(shopId);
    this.places = Object.fromEntries(
      Object.entries(this.places).filter(([name]) => removedKey && name !== removedKey),
    );
  }

  private makeKey(shopId: string): string {
    const address = getCurrentAddress(this.cartService.read());
    return `${shopId} ${address && shippingAddressToKey(address)}`;
  }

  private rememberNewPlaces(): void {
    const {clusters = [], items = []} = this.cartService.read().cart.cart ?? {};
    const {pickupStoreIds: before} = this;
    const pickupStores = clusters.flatMap(({specification: {storeId, retailerId, shippingMethodKind}}) =>
      storeId && shippingMethodKind === 'PICKUP' && items.some(item => item.storeId === storeId)
        ? {storeId, retailerId}
        : [],
    );
    this.pickupStoreIds = pickupStores.map(({storeId}) => storeId);
    const newStores = pickupStores.filter(({storeId}) => !before.includes(storeId));
    if (newStores.length === 0) return;
    const newPlaces = newStores.map(({storeId, retailerId}) => [this.makeKey(retailerId), storeId]);
    this.places = {...this.places, ...Object.fromEntries(newPlaces)};
    // After a sign-out, the device stores nothing that reveals the address.
    if (this.cartService.hasPreviousCustomersAddress) return;
    this.cartService.processFx([makeSetItemEffect({key: PLACES_KEY, item: JSON.stringify(this.places)})]);
  }
}
