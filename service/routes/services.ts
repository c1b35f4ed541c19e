import * as z from '@lmco/core-schema';
import type {ServicesHttpSchema} from '../../packages/home/fmodule-torven-services/src/server';
import {answerFor} from '../answer';
import type {Routes} from '../context';
import {read} from '../errors';
import type {Hours} from '../world/opening-hours';
import {type Place, places, rubrics} from '../world/services';
import {addressOf, distance} from '../world/town';
import {divisionsOf} from '../world/town/places';

const answer = answerFor<typeof ServicesHttpSchema>();

/** Some clients send the parameter twice. The last value counts. */
const lastValue = z.mapped(z.union([z.string(), z.array(z.string())]), value => [value].flat().at(-1) ?? '');
const querySchema = z.object({
  lat: lastValue,
  lon: lastValue,
  radius: z.optional(lastValue),
  page_size: z.optional(lastValue),
  q: z.optional(lastValue),
  rubric_id: z.optional(lastValue),
});

const days = ['Mon', 'Tue', 'Wed', 'Thu', 'Fri', 'Sat', 'Sun'] as const;
const scheduleOf = (hours: Hours) =>
  Object.fromEntries(
    days.flatMap((name, i) => {
      const day = hours[i];
      return day ? [[name, {working_hours: [{from: day[0], to: day[1]}]}]] : [];
    }),
  );

const formatPhone = (phone: string) => phone.replace(/^\+7(\d{3})(\d{3})(\d\d)(\d\d)$/, '+7 $1 $2-$3-$4');

const itemOf = ({id, name, house, comment, rubrics, rating, reviewsCount, hours, phone}: Place) => ({
  id,
  type: 'branch' as const,
  name,
  point: house.point,
  address_name: `${house.street}, ${house.number}`,
  full_address_name: addressOf(house),
  ...(comment ? {address_comment: comment} : {}),
  adm_div: divisionsOf({city: house.city, region: house.region, district: house.district.name}).toReversed(),
  reviews: {general_rating: rating, general_review_count: reviewsCount},
  schedule: scheduleOf(hours),
  contact_groups: [{contacts: [{type: 'phone', text: formatPhone(phone), value: phone}]}],
  rubrics: rubrics.map(({id, name}) => ({id, name})),
});

/** Routes for the map's directory of salons, workshops and similar businesses around a point. */
export const routes: Routes = app => {
  app.get('/3.0/items', async request => {
    const query = read(querySchema, request.query);
    const point = {lat: Number(query.lat), lon: Number(query.lon)};
    const wanted = query.q?.trim().toLowerCase() ?? '';
    const near = places()
      .map(place => ({place, metres: distance(point, place.house.point)}))
      .filter(({metres}) => metres <= Number(query.radius ?? 500))
      .toSorted((one, other) => one.metres - other.metres)
      .map(({place}) => place)
      .filter(({name, rubrics}) =>
        [name, ...rubrics.flatMap(rubric => [rubric.name, rubric.group])].some(text =>
          text.toLowerCase().includes(wanted),
        ),
      );
    if (near.length === 0) return answer({meta: {code: 404}});
    const chosen = query.rubric_id?.split(',');
    const found = near.filter(({rubrics}) => !chosen || rubrics.some(({id}) => chosen.includes(id)));
    return answer({
      meta: {code: 200},
      result: {
        total: found.length,
        items: found.slice(0, Number(query.page_size ?? 20)).map(itemOf),
        context_rubrics: rubrics
          .filter(({id}) => near.some(place => place.rubrics.some(rubric => rubric.id === id)))
          .map(({id, name}) => ({id, name})),
      },
    });
  });
};
