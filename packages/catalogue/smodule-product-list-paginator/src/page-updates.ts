import type {PaginationState} from '@lmco/utils-paginator';
import {hasPages} from '@lmco/utils-paginator';
import type {ListEntity} from './rows';
import {renewChunks} from './rows';

/** What lists of products have in common, whatever else their pages hold. */
export type EntityPages<Entity extends ListEntity = ListEntity> = {
  readonly entities: readonly Entity[];
  readonly chunks: readonly (readonly Entity[])[];
};

/** The pages of a list, in whatever phase it shows them. */
export const getProductsData = <Pages>({
  products,
}: {
  readonly products: PaginationState<Pages>;
}): Pages | undefined => (hasPages(products) ? products.data.data : undefined);

/** Replaces what stands in the list; rows with the same entities as before stay the same. */
export const withEntities = <Entity extends ListEntity, Pages extends EntityPages<Entity>>(
  pages: Pages,
  entities: readonly Entity[],
  chunkSize?: number,
): Pages => ({...pages, entities, chunks: renewChunks(entities, pages.chunks, chunkSize)});

/** Changes entities one by one. Rows in which nothing has changed stay the same, and so do pages. */
export const updateEntities = <Entity extends ListEntity, Pages extends EntityPages<Entity>>(
  pages: Pages & EntityPages<Entity>,
  change: (entity: Entity) => Entity,
): Pages => {
  let isChanged = false;
  // This runs with every press on a plus, over thousands of cards.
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

/** The list with other pages, whether or not another page is on its way. */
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
