/** Names of the chips above the lists. */
export const EFavoritesChips = {
  favorites: 'Понравилось',
  purchased: 'Уже покупали',
  wishlist: 'Вишлист',
} as const;
export type ChipKey = keyof typeof EFavoritesChips;

/** Analytics values for the list in which a product was found. */
export const EFavoritesSource = {
  favorites: 'favourites_liked',
  purchased: 'favourites_bought',
  wishlist: 'favourites_wishlist',
} as const;

type SendEvent = (eventName: string, eventData: Readonly<Record<string, unknown>>) => void;

export const favoritesEventCreator = (send: SendEvent) => ({
  chipsPressed: ({tabName, source}: {readonly tabName: string; readonly source: string}): void =>
    send('Favourites Chips Clicked', {tabName, source}),
  tabClicked: ({isEmptyPageShown}: {readonly isEmptyPageShown: boolean}): void =>
    send('Favorites Tab Clicked', {isEmptyPageShown}),
});
