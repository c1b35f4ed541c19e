import {expect, it} from 'vitest';
import {makePromotionLog} from './promotions';

it('reports each promotion once per chip', () => {
  const log = makePromotionLog();
  const see = (chip: object, ...ids: number[]) =>
    log
      .take(
        ids.map(id => ({item: {type: 'promotion', promotion: {id}}, isViewable: true})),
        chip,
      )
      .map(({id}) => id);
  expect(see({id: 'all'}, 1, 2)).toEqual([1, 2]);
  expect(see({id: 'all'}, 2, 3, 3)).toEqual([3]);
  expect(see({id: 'food'}, 2)).toEqual([2]);
});
