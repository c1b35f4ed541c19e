import * as z from '@lmco/core-schema';
import type {EntitiesResultDTOSchema} from '../../packages/goods/smodule-recommendations/src/server';
import {answerFor} from '../answer';
import type {Routes} from '../context';
import {read} from '../errors';
import {collectionPageOf} from '../world/collections';
import {createShelves} from '../world/shelves';

const pageAnswer = answerFor<typeof EntitiesResultDTOSchema>();

const number = z.mapped(z.string(), Number);

const MAX_PER_PAGE = 48;

/** Routes for collections of products for an occasion. */
export const routes: Routes = (app, context) => {
  const shelves = context.store(createShelves);

  app.get('/recommendations/collections/:blockId', async request => {
    const {blockId} = read(z.object({blockId: number}), request.params);
    const query = read(z.object({store_id: number, offset: number, limit: number}), request.query);
    return pageAnswer(
      collectionPageOf(
        shelves.current,
        {
          blockId,
          storeId: query.store_id,
          offset: query.offset,
          limit: Math.min(query.limit, MAX_PER_PAGE),
        },
        {service: `${request.protocol}://${request.host}`, now: context.now()},
      ),
    );
  });
};
