import type {RatingViewData, Restaurant} from '@lmco/utils-restaurants';
import {createContext, createElement, type PropsWithChildren, useContext, useMemo} from 'react';

/** What the restaurant offers to customers who order now. */
export type PromoBanner = NonNullable<Restaurant['promoShield']>;

/** Data of the restaurant for the header and the cells of the menu. */
export type ProductsListContext = {
  readonly hasActiveOrders: boolean;
  readonly promoBanners: readonly PromoBanner[] | null;
  readonly rating: RatingViewData | null;
  readonly schedule: Restaurant['schedule'] | null;
  readonly latestShipment: Restaurant['latestOrder'] | null;
};

const nothing: ProductsListContext = {
  hasActiveOrders: false,
  promoBanners: null,
  rating: null,
  schedule: null,
  latestShipment: null,
};
const Context = createContext(nothing);

export const useProductsListContext = (): ProductsListContext => useContext(Context);

export const ProductsListProvider = (props: PropsWithChildren<Partial<ProductsListContext>>) => {
  const {hasActiveOrders = false, promoBanners = null, rating = null} = props;
  const {schedule = null, latestShipment = null, children} = props;
  const value = useMemo(
    () => ({hasActiveOrders, promoBanners, rating, schedule, latestShipment}),
    [hasActiveOrders, promoBanners, rating, schedule, latestShipment],
  );
  return createElement(Context, {value}, children);
};

export const usePromoBanners = (restaurant: Restaurant | undefined): readonly PromoBanner[] | null => {
  const {title, description, link} = restaurant?.promoShield ?? {};
  // The data of the restaurant is refreshed repeatedly. An unchanged promotion must stay the same object, so
  // that it is reported as seen only once.
  return useMemo(
    () => (title === undefined ? null : [{title, description, link}]),
    [title, description, link],
  );
};
