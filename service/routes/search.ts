import * as z from '@lmco/core-schema';
import type {
  PopularSuggestionsHttpSchema,
  RealtimeSuggestionsHttpSchema,
} from '../../packages/catalogue/fmodule-search-suggestions/src/server';
import {answerFor} from '../answer';
import type {Routes} from '../context';
import {read} from '../errors';
import {photoAt} from '../world/pictures';
import {createSearch} from '../world/search';
import {storesInList} from '../world/store-lists';
import {storesFor} from '../world/stores';

const suggestionsAnswer = answerFor<typeof RealtimeSuggestionsHttpSchema>();
const popularAnswer = answerFor<typeof PopularSuggestionsHttpSchema>();

const number = z.mapped(z.string(), Number);

const suggestionsQuery = z.object({
  q: z.string(),
  tenant_id: z.string(),
  sid: z.optional(number),
  label: z.optional(z.string()),
  lat: z.optional(number),
  lon: z.optional(number),
});

/** Routes for search suggestions. */
export const routes: Routes = (app, context) => {
  const search = context.store(createSearch);

  const storeIdsOf = ({sid, label, lat, lon}: ReturnType<typeof parseQuery>): readonly number[] => {
    if (sid) return [sid];
    if (lat === undefined || lon === undefined) return [];
    const near = {lat, lon};
    const found = label
      ? storesInList({near, now: context.now(), method: 'by_courier', codes: [label]})
      : storesFor(near);
    return found.map(({id}) => id);
  };

  const parseQuery = (query: unknown) => read(suggestionsQuery, query);

  app.get('/suggestions', async request => {
    const query = parseQuery(request.query);
    const storeIds = storeIdsOf(query);
    const texts = search.current.suggest(storeIds, query.q);
    const dishes = search.current.suggestDishes(storeIds, query.q).filter(dish => !texts.includes(dish));
    return suggestionsAnswer({
      suggests: [
        {type: 'COMPLETION_TYPE_TEXT', text: {completion: texts.map(text => ({text}))}},
        {type: 'COMPLETION_TYPE_GPT', gpt: {completion: dishes.map(text => ({text}))}},
      ],
    });
  });

  app.get('/catalog/popular_suggestions', async request => {
    const {sid} = read(z.object({sid: number}), request.query);
    const service = `${request.protocol}://${request.host}`;
    const queries = search.current.popular([sid]);
    return popularAnswer({
      suggestion: {
        searches: queries.map(({name}) => name),
        searchPhrases: queries.map(({name, picture}) => ({name, icon: photoAt(service, picture)})),
      },
    });
  });
};
