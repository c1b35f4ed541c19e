// For tests: a house in the served town, and goods that each of two shops sends there.
import {convertDtoToProduct} from '@lmco/smodule-products';
import {productAnswerOf} from '../../../../service/world/products';
import {createShelves} from '../../../../service/world/shelves';
import {storesFor} from '../../../../service/world/stores';
import {houseAt} from '../../../../service/world/town';

const {point, city, street, number: building} = houseAt('улица Баумана, 36');

export const home = {...point, city, street, building};

/** Sold to everybody, without variants, and with plenty left. */
const [ofFirst, ofSecond] = storesFor(point)
  .slice(0, 2)
  .map(({id}) =>
    createShelves()
      .offers(id)
      .filter(({goods, limit, left}) => !goods.restriction && !limit && !goods.options.length && left > 20)
      .slice(0, 2)
      .map(offer => convertDtoToProduct(productAnswerOf(offer, {service: '', now: 0}))),
  );

/** One of each shop. */
export const goods = [ofFirst![0]!, ofSecond![0]!];
/** Of the first shop. */
export const another = ofFirst![1]!;
