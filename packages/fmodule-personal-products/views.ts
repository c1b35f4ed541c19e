import type {Shelf} from '@lmco/smodule-shelves';

type Props = {
  readonly shelfCode: string;
  readonly shelf: Shelf;
  /** Called once there are goods to show. */
  readonly markAsVisible: () => void;
};

// Awaits its feature: fmodule-personal-products itself. Until then goods aren't picked for anybody.
export const PersonalProductsShelf = (_props: Props): null => null;
