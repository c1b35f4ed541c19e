import * as z from '@lmco/core-schema';
import type {
  EntitiesResultDTOSchema,
  ReplacementsSchema,
} from '../../packages/catalogue/smodule-product-list-paginator/src/server';
import {answerFor} from '../answer';
import type {Routes} from '../context';
import {notFound, read} from '../errors';
import {readFilter} from '../world/facets';
import {isInAnyCategory, listingOf, replacementsOf} from '../world/listings';
import {productAnswerOf} from '../world/products';
import {createSearch} from '../world/search';
import {createShelves} from '../world/shelves';
import {findStore} from '../world/stores';
import {createWrittenReviews} from '../world/written-reviews';

const entitiesAnswer = answerFor<typeof EntitiesResultDTOSchema>();
const replacementsAnswer = answerFor<typeof ReplacementsSchema>();

const number = z.mapped(z.string(), Number);
const text = z.optional(z.string());

const entitiesQuery = z.object({
  limit: number,
  productsOffset: number,
  sort: z.string(),
  sid: z.optional(number),
  /** Ids of categories. Products of any of them match. */
  tid: z.optional(z.mapped(z.string(), text => text.split(',').map(Number))),
  q: text,
  label: text,
  lat: z.optional(number),
  lon: z.optional(number),
  shippingMethod: text,
  disable_features: text,
});

const replacementsBody = z.object({
  context: z.object({
    app: z.object({
      ext: z.object({storeId: z.number(), sku: z.union([z.string(), z.array(z.string())])}),
    }),
  }),
  ext: z.object({paging: z.object({limit: z.number(), offset: z.number()})}),
});

const MAX_PER_PAGE = 100;
const MAX_TO_RATE = 8;
const PRODUCTS_BEFORE_CAROUSEL = 6;

type Listing = ReturnType<typeof listingOf>;

/** Marks the first product of a page as an ad, with the links that count its views and presses. */
const markFirstAsAd = ({entities: [first, ...others], ...page}: Listing): Listing => ({
  ...page,
  entities:
    first && 'sku' in first
      ? [
          {
            ...first,
            adsMeta: {
              impressionId: `goods-${first.sku}`,
              assetId: null,
              trackImpressionUrls: [`track/seen/goods-${first.sku}`],
              trackClickUrls: [],
            },
          },
          ...others,
        ]
      : [],
});

/** Routes for lists of products. */
export const routes: Routes = (app, context) => {
  const shelves = context.store(createShelves);
  const search = context.store(createSearch);
  const reviews = context.store(createWrittenReviews);

  app.get('/catalog/entities', async request => {
    const query = read(entitiesQuery, request.query);
    const {sid: storeId, tid: categoryIds, lat, lon, shippingMethod, label, sort} = query;
    const chosen = readFilter(request.query as object);
    if (storeId && !findStore(storeId)) throw notFound('Такого магазина больше нет');
    const responseContext = {service: `${request.protocol}://${request.host}`, now: context.now()};
    const found = listingOf(
      shelves.current,
      search.current,
      {
        storeId,
        categoryIds,
        near: lat !== undefined && lon !== undefined ? {lat, lon} : undefined,
        method: shippingMethod === 'pickup' ? 'pickup' : 'by_courier',
        search: query.q,
        isExact: query.disable_features === 'spellcheck',
        label,
        sort,
        chosen,
        offset: query.productsOffset,
        limit: Math.min(query.limit, MAX_PER_PAGE),
      },
      responseContext,
    );
    const listing = context.flags.state('ads_world') === 'many' ? markFirstAsAd(found) : found;
    const customer = context.guestOrCustomer(request);
    const isBeginning = query.productsOffset === 0 && !query.q && Object.keys(chosen).length === 0;
    const [first] = listing.entities;
    const toRate =
      customer && isBeginning && first && 'storeId' in first && first.storeId
        ? reviews.current
            .toRate(customer.id, first.storeId)
            .filter(({offer}) => isInAnyCategory(offer, categoryIds))
            .slice(0, MAX_TO_RATE)
        : [];
    if (toRate.length === 0) return entitiesAnswer(listing);
    // Insert it between the rows of products, where customers notice it while scrolling.
    const carousel = {
      type: 'productFeedbackCarousel' as const,
      items: toRate.map(({offer, score}) => {
        const {id, name, images, sku} = productAnswerOf(offer, responseContext);
        return {offerId: id, title: name, image: images[0]?.miniUrl, score, sku, storeId: offer.storeId};
      }),
    };
    return entitiesAnswer({
      ...listing,
      entities: listing.entities.toSpliced(PRODUCTS_BEFORE_CAROUSEL, 0, carousel),
    });
  });

  app.post('/recommendations/all/substitute', async request => {
    const {context: appContext, ext} = read(replacementsBody, request.body);
    const {storeId, sku} = appContext.app.ext;
    return replacementsAnswer(
      replacementsOf(
        shelves.current,
        {storeId, skus: [sku].flat(), ...ext.paging},
        {service: `${request.protocol}://${request.host}`, now: context.now()},
      ),
    );
  });
};
