/** The chips over the lists. */
export const EFavoritesChips = {
  favorites: 'Понравилось',
  purchased: 'Уже покупали',
  wishlist: 'Вишлист',
} as const;
export type ChipKey = keyof typeof EFavoritesChips;

/** Where analytics say that the goods of a chip were found. */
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
