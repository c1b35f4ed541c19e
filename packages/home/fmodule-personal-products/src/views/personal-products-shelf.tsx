import {EPaddings} from '@lmco/dsgn-sstm';
import type {Shelf} from '@lmco/smodule-shelves';
import {SHELF_CONTAINER_BORDER_RADIUS} from '@lmco/smodule-shelves/views';
import type {ReactNode} from 'react';
import {PersonalProductsList} from './personal-products-list';

type Props = {
  readonly shelfCode: string;
  readonly shelf: Shelf;
  /** Called once there are goods to show. */
  readonly markAsVisible: () => void;
  /** Keeps its place until it is known whether there are any. */
  readonly placeholder?: ReactNode;
};

/** Among the shelves of the main page. */
export const PersonalProductsShelf = (props: Props) => (
  <PersonalProductsList
    {...props}
    borderRadius={SHELF_CONTAINER_BORDER_RADIUS}
    marginBottom={EPaddings.x4}
    paddingVertical={EPaddings.x8}
  />
);
