import {PersonalProductsShelf} from '@lmco/fmodule-personal-products/views';
import type {ShelfProps} from './shelf-props';

/** Goods that the service has picked for the customer. */
const PersonalShelf = ({shelf, markAsVisible}: ShelfProps) => (
  <PersonalProductsShelf shelfCode={shelf.code} shelf={shelf} markAsVisible={markAsVisible} />
);

export default PersonalShelf;
