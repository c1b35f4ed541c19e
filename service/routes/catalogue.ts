import * as z from '@lmco/core-schema';
import type {
  CategoriesSchema,
  StoreCatalogueHttpSchema,
  TaxonSchema,
} from '../../packages/catalogue/smodule-taxons/src/server';
import {answerFor} from '../answer';
import type {Routes} from '../context';
import {notFound, read} from '../errors';
import {catalogueOf, categoriesOfAll, categoryOf} from '../world/catalogue';
import {createShelves} from '../world/shelves';
import {storesInList} from '../world/store-lists';
import {findStore} from '../world/stores';

const catalogueAnswer = answerFor<typeof StoreCatalogueHttpSchema>();
const categoriesAnswer = answerFor<typeof CategoriesSchema>();
const taxonAnswer = answerFor<typeof TaxonSchema>();

const number = z.mapped(z.string(), Number);
const text = z.string();
const categoriesQuery = z.object({lat: number, lon: number, labels: z.union([text, z.array(text)])});

/** Routes for the categories of products. */
export const routes: Routes = (app, context) => {
  const shelves = context.store(createShelves);
  const responseContextOf = (request: {readonly protocol: string; readonly host: string}) => ({
    service: `${request.protocol}://${request.host}`,
    now: context.now(),
  });
  const storeOf = (id: string) => {
    const store = findStore(Number(id));
    if (!store) throw notFound('Такого магазина больше нет');
    return store;
  };

  app.get<{Params: {storeId: string}}>('/stores/:storeId/catalogue', async request => {
    const store = storeOf(request.params.storeId);
    return catalogueAnswer(catalogueOf(shelves.current, store.id, responseContextOf(request)));
  });

  app.get<{Params: {storeId: string; taxonId: string}}>('/stores/:storeId/taxons/:taxonId', async request => {
    const {storeId, taxonId} = request.params;
    const taxon = categoryOf(
      shelves.current,
      storeOf(storeId).id,
      Number(taxonId),
      responseContextOf(request),
    );
    if (!taxon) throw notFound('Такой категории больше нет');
    return taxonAnswer({taxon});
  });

  app.get('/multiretailer/categories', async request => {
    const {labels, ...near} = read(categoriesQuery, request.query);
    const now = context.now();
    const stores = storesInList({near, now, method: 'by_courier', codes: [labels].flat()});
    return categoriesAnswer({
      categories: categoriesOfAll(shelves.current, stores, responseContextOf(request)),
    });
  });
};
