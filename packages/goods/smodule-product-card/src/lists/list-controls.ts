type OnItem<Item> = (item: Item) => void;

/** The callbacks for the cards of a list. The list creates this object only once. */
export type ListControls<Item> = {
  readonly onPressCardHandler: OnItem<Item>;
  readonly onPlusPressHandler: OnItem<Pick<Item, 'id' & keyof Item>>;
  readonly onMinusPressHandler: OnItem<Pick<Item, 'id' & keyof Item>>;
  /** Without it, the cards have no heart. */
  readonly onToggleFavoritesHandle?: OnItem<Item> | undefined;
  readonly onOpenCustomInput: OnItem<Item>;
  readonly onSetCountHandler?: ((...amount: never[]) => void) | undefined;
  readonly onImageLoadError?: (() => void) | undefined;
};
