import {expect, it} from 'vitest';
import {
  loadingState,
  makeErrorState,
  makeReadyState,
  makeRefreshingState,
  selector,
  selectShelvesTags,
  updateStoresShelf,
} from './shelf-page';

const stores = {type: 'STORES', data: {isLoading: true, tag: 'ads'}};
const text = {type: 'TEXT', data: {text: 'Скидки'}};
const page = {title: 'Акция', backgroundImage: 'sea.webp', shelves: [text, stores]};
const ready = makeReadyState(page);
const loaded = updateStoresShelf(ready, {stores: []});

it.each([
  ['loading', loadingState, {isLoading: true, hasData: false, headerType: 'sticky', shelves: null}],
  ['waiting for its stores', ready, {isLoading: true, hasData: false, title: null, headerType: 'sticky'}],
  ['loaded', loaded, {isLoading: false, hasData: true, title: 'Акция', headerType: 'absolute'}],
  ['refreshing', makeRefreshingState({...page, shelves: []}), {isRefreshing: true, hasData: true}],
  ['failed', makeErrorState('lost'), {error: 'lost', isLoading: false, hasData: false, title: null}],
])('shows a page that has the state "%s"', (_, state, shown) => {
  expect(selector(state)).toMatchObject(shown);
});

it('updates a shelf when its content has loaded, and lists the tags of all shelves', () => {
  expect(selector(loaded).shelves).toEqual([text, {type: 'STORES', data: {stores: []}}]);
  expect(selectShelvesTags([text, stores, {type: 'TEXT', data: {tag: ''}}])).toEqual(['ads']);
});
