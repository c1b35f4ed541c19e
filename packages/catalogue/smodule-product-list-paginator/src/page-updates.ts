import type {PaginationState} from '@lmco/utils-paginator';
import {hasPages} from '@lmco/utils-paginator';
import type {ListEntity} from './rows';
import {updateChunks} from './rows';

/** Fields that the pages of all product lists have in common. */
export type EntityPages<Entity extends ListEntity = ListEntity> = {
  readonly entities: readonly Entity[];
  readonly chunks: readonly (readonly Entity[])[];
};

/** Returns the pages of a list, whether or not it is loading more. */
export const getProductsData = <Pages>({
  products,
}: {
  readonly products: PaginationState<Pages>;
}): Pages | undefined => (hasPages(products) ? products.data.data : undefined);

/** Replaces the entities of the list. Rows with the same entities as before stay the same objects. */
export const withEntities = <Entity extends ListEntity, Pages extends EntityPages<Entity>>(
  pages: Pages,
  entities: readonly Entity[],
  chunkSize?: number,
): Pages => ({...pages, entities, chunks: updateChunks(entities, pages.chunks, chunkSize)});

/** Changes entities one by one. Rows and pages without a change stay the same objects. */
export const updateEntities = <Entity extends ListEntity, Pages extends EntityPages<Entity>>(
  pages: Pages & EntityPages<Entity>,
  change: (entity: Entity) => Entity,
): Pages => {
  let isChanged = false;
  // Must be fast: it runs over thousands of cards with every press on "plus".
  const chunks = pages.chunks.map(row => {
    let changed: Entity[] | undefined;
    for (const [place, entity] of row.entries()) {
      const now = change(entity);
      if (now === entity) continue;
      changed ??= [...row];
      changed[place] = now;
      isChanged = true;
    }
    return changed ?? row;
  });
  return isChanged ? {...pages, entities: chunks.flat(), chunks} : pages;
};

/** Changes the pages of a list, even while another page is loading. */
export const withPages = <Pages, State extends {readonly products: PaginationState<Pages>}>(
  state: State,
  change: (pages: Pages) => Pages,
): State => {
  const {products} = state;
  if (!hasPages(products)) return state;
  const data = change(products.data.data);
  return data === products.data.data
    ? state
    : {...state, products: {...products, data: {...products.data, data}}};
};
