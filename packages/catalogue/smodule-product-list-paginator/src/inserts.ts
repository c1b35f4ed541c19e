import {PRODUCTS_TO_ADS_BANNERS_COUNT} from './constants';
import type {AdsEntity, ProductListEntity} from './entities';
import {isProductLike} from './entities';
import {withEntities, withPages} from './page-updates';
import type {ProductListPageData} from './pages';
import type {ProductsPagination} from './paginator';

type WithProducts = {readonly products: ProductsPagination};
type WithRecs = WithProducts & {readonly isComplementaryRecsVisible: boolean};

/** Space for the recommendations in the list. Their view has the same height. */
export const COMPLEMENTARY_RECS_HEIGHT = 308;

/** Changes the entities of the list, and its rows with them. */
export const changeFeed = <State extends WithProducts>(
  state: State,
  change: (entities: readonly ProductListEntity[]) => readonly ProductListEntity[],
): State =>
  withPages<ProductListPageData, State>(state, pages => {
    const entities = change(pages.entities);
    return entities === pages.entities
      ? pages
      : withEntities<ProductListEntity, ProductListPageData>(pages, entities);
  });

/** Adds recommendations below the row of the added product, whose card is the left or the right one. */
export const addComplementaryRecsToEntities = <State extends WithRecs>(
  state: State,
  instanceId: string,
  productId: string,
  pointerPosition: string,
): State => {
  const changed = changeFeed(state, entities => {
    const place = entities.findIndex(({id}) => id === productId);
    if (place === -1) return entities;
    const end = pointerPosition === 'left' && place + 1 < entities.length ? place + 2 : place + 1;
    return [
      ...entities.slice(0, end),
      {type: 'complementaryRecs', instanceId, id: instanceId, height: COMPLEMENTARY_RECS_HEIGHT},
      ...entities.slice(end),
    ];
  });
  return changed === state ? state : {...changed, isComplementaryRecsVisible: true};
};

const removeAll = <State extends WithProducts>(state: State, type: ProductListEntity['type']): State =>
  changeFeed(state, entities =>
    entities.some(entity => entity.type === type)
      ? entities.filter(entity => entity.type !== type)
      : entities,
  );

export const removeComplementaryRecsFromEntities = <State extends WithRecs>(state: State): State => {
  const changed = removeAll(state, 'complementaryRecs');
  return changed === state ? state : {...changed, isComplementaryRecsVisible: false};
};

export const removeProductsFeedbackCarouselFromEntities = <State extends WithProducts>(state: State): State =>
  removeAll(state, 'productFeedbackCarousel');

/** Inserts the list's ads between its products. The place of an ad that isn't ready stays empty. */
export const mergeBannersWithEntitiesUpdater = (
  {spawnedAdsBanners}: {readonly spawnedAdsBanners: readonly AdsEntity[]},
  entities: readonly ProductListEntity[],
): readonly ProductListEntity[] => {
  if (spawnedAdsBanners.length === 0) return entities;
  let count = 0;
  return entities.flatMap((entity, place): readonly ProductListEntity[] => {
    if (!isProductLike(entity)) return [entity];
    const isBannerPlace =
      count > 0 && count % PRODUCTS_TO_ADS_BANNERS_COUNT === 0 && place < entities.length - 1;
    const banner = isBannerPlace ? spawnedAdsBanners[count / PRODUCTS_TO_ADS_BANNERS_COUNT - 1] : undefined;
    count++;
    return banner?.instanceId && banner.content && entities[place - 1]?.type !== 'ads'
      ? [banner, entity]
      : [entity];
  });
};
