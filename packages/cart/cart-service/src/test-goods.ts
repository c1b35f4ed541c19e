// For tests: an address, and products of two stores that deliver there.
import {convertDtoToProduct} from '@lmco/smodule-products';
import {productAnswerOf} from '../../../../service/world/products';
import {createShelves} from '../../../../service/world/shelves';
import {storesFor} from '../../../../service/world/stores';
import {houseAt} from '../../../../service/world/town';

const {point, city, street, number: building} = houseAt('улица Баумана, 36');

export const home = {...point, city, street, building};

/** Products without restrictions or options, and with plenty in stock. */
const [ofFirst, ofSecond] = storesFor(point)
  .slice(0, 2)
  .map(({id}) =>
    createShelves()
      .offers(id)
      .filter(({goods, limit, left}) => !goods.restriction && !limit && !goods.options.length && left > 20)
      .slice(0, 2)
      .map(offer => convertDtoToProduct(productAnswerOf(offer, {service: '', now: 0}))),
  );

/** One product of each store. */
export const goods = [ofFirst![0]!, ofSecond![0]!];
/** Another product of the first store. */
export const anotherProduct = ofFirst![1]!;
