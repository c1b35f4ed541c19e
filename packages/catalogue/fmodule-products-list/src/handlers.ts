import {regEffect} from '@lmco/core-runtime';
import {getIsEntitiesPage, measureEntitiesForRedesignCard} from '@lmco/smodule-product-list-paginator';
import {calculateChunksTypes} from './effects';
import {msgs} from './messages';

regEffect(calculateChunksTypes, async ({data: {requestKey, page}}, dispatch) => {
  if (!getIsEntitiesPage(page)) return;
  // If measuring fails, the cards have room for the longest texts.
  const entities = await measureEntitiesForRedesignCard(page.entities).catch(() => page.entities);
  dispatch(msgs.redesignTypesReceived({requestKey, page: {...page, entities}}));
});
