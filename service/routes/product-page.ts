import type {ProductHttpSchema} from '../../packages/fmodule-product-screen/src/screen/server';
import {answerFor} from '../answer';
import type {Routes} from '../context';
import {notFound} from '../errors';
import {productPageAnswerOf} from '../world/products';
import {createShelves} from '../world/shelves';
import {variantsOf} from '../world/variants';

const productAnswer = answerFor<typeof ProductHttpSchema>();

/** One product of one store with all that its own page tells. */
export const routes: Routes = (app, context) => {
  const shelves = context.store(createShelves);
  app.get<{Params: {productId: string}}>('/multi_products/:productId', async request => {
    const offer = shelves.current.find(Number(request.params.productId));
    if (!offer) throw notFound('Этого товара больше нет в магазине');
    const service = `${request.protocol}://${request.host}`;
    return productAnswer({
      product: {
        ...productPageAnswerOf(offer, {service, now: context.now()}),
        productGroups: variantsOf(shelves.current, offer),
      },
      promoBadges: [],
    });
  });
};
