// For tests: a house in the served town, and goods that each of two shops sends there.
import {convertDtoToProduct} from '@lmco/smodule-products';
import {productAnswerOf} from '../../../../service/world/products';
import {createShelves} from '../../../../service/world/shelves';
import {storesFor} from '../../../../service/world/stores';
import {houseAt} from '../../../../service/world/town';

const {point, city, street, number: building} = houseAt('улица Баумана, 36');

export const home = {...point, city, street, building};

/** One of each shop: sold to everybody, without variants, and with plenty left. */
export const goods = storesFor(point)
  .slice(0, 2)
  .map(({id}) => {
    const offer = createShelves()
      .offers(id)
      .find(({goods, limit, left}) => !goods.restriction && !limit && !goods.options.length && left > 20);
    return convertDtoToProduct(productAnswerOf(offer!, {service: '', now: 0}));
  });
