import type {StoreCatalogueHttpSchema} from '../../packages/fmodule-retailer-home/src/server';
import {answerFor} from '../answer';
import type {Routes} from '../context';
import {notFound} from '../errors';
import {catalogueOf} from '../world/catalogue';
import {createShelves} from '../world/shelves';
import {findStore} from '../world/stores';

const catalogueAnswer = answerFor<typeof StoreCatalogueHttpSchema>();

/** What a store's page opens with. */
export const routes: Routes = (app, context) => {
  const shelves = context.store(createShelves);
  app.get<{Params: {storeId: string}}>('/stores/:storeId/catalogue', async request => {
    const store = findStore(Number(request.params.storeId));
    if (!store) throw notFound('Такого магазина больше нет');
    const service = `${request.protocol}://${request.host}`;
    return catalogueAnswer(catalogueOf(shelves.current, store.id, {service, now: context.now()}));
  });
};
