type Props = {
  readonly title: string;
  /** Whose banners are shown. */
  readonly shelfCode: string;
  readonly testID?: string;
};

// Awaits its feature: fmodule-promotions itself. Until then there are no promotions to show.
export const PromotionsShelf = (_props: Props): null => null;
