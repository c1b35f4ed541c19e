import type {IShelf} from '@lmco/smodule-shelves';
import type {Store} from '@lmco/smodule-stores';
import {createContext, useContext} from 'react';

export type StoreChoice = {
  readonly storeId: string;
  /** Position on the shelf. */
  readonly index: number;
  readonly shelf: IShelf;
  readonly store: Store;
};

export type SeenStore = {
  readonly item: Store;
  readonly key: string;
  readonly index: number;
  readonly isViewable: boolean;
};
export type SeenStores = {
  readonly viewableItems: readonly SeenStore[];
  readonly changed: readonly SeenStore[];
};

/** Tracks whether customers who look at restaurants open any, to ask them for feedback if they don't. */
export type RestaurantsFeedback = {
  readonly hasVisited: () => boolean;
  readonly restaurantSelect: () => void;
  readonly restaurantListSelect: () => void;
  readonly restaurantsShelfEndReachedWithoutVisit: () => void;
};

/** What shelves need from the page that contains them. Its functions stay the same between renders. */
export type ShelvesPage = {
  readonly selectStore: (choice: StoreChoice) => void;
  readonly openLink: (url: string) => void;
  readonly onViewableItemsChanged: (info: SeenStores, shelfCode: string) => void;
  readonly isOlvaLoyaltyAvailable: boolean;
  readonly feedback: RestaurantsFeedback;
};

export const ShelvesPageContext = createContext<ShelvesPage | undefined>(undefined);

export const useShelvesPage = (): ShelvesPage => {
  const page = useContext(ShelvesPageContext);
  if (!page) throw new Error('Shelves need a ShelvesPageContext around them');
  return page;
};
