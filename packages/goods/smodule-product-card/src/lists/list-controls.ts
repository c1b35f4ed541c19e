type OnItem<Item> = (item: Item) => void;

/** What the cards of a list report to it; the list makes the record once. */
export type ListControls<Item> = {
  readonly onPressCardHandler: OnItem<Item>;
  readonly onPlusPressHandler: OnItem<Pick<Item, 'id' & keyof Item>>;
  readonly onMinusPressHandler: OnItem<Pick<Item, 'id' & keyof Item>>;
  /** Without it cards have no heart. */
  readonly onToggleFavoritesHandle?: OnItem<Item> | undefined;
  readonly onOpenCustomInput: OnItem<Item>;
  readonly onSetCountHandler?: ((...amount: never[]) => void) | undefined;
  readonly onImageLoadError?: (() => void) | undefined;
};
