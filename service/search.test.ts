import {afterAll, expect, it} from 'vitest';
import {buildService} from './app';
import {houseAt} from './world/town';

const service = await buildService();
afterAll(() => service.close());

const sendRequest = async (path: string) => (await service.inject(encodeURI(path))).json();
const find = async (text: string, more = '') => {
  const page = await sendRequest(
    `/catalog/entities?limit=24&productsOffset=0&sort=popularity&sid=201&q=${text}${more}`,
  );
  return {names: page.entities.map(({name}: {name: string}) => name) as string[], ...page};
};
const complete = async (text: string, where = 'sid=201'): Promise<readonly string[]> => {
  const {suggests} = await sendRequest(`/suggestions?tenant_id=lumeco&${where}&q=${text}`);
  return suggests[0].text.completion.map((one: {text: string}) => one.text);
};

it.each([
  ['МОЛОКО', 'Молоко'],
  ['молоком', 'Молоко'],
  ['малоко', 'Молоко'],
  ['малако', 'Молоко'],
  ['vjkjrj', 'Молоко'],
  ['[kt,', 'Хлеб'],
  ['клубнека', 'Клубника'],
  ['яиц', 'Яйцо'],
  ['огурец', 'Огурцы'],
  ['помидоры', 'Томаты'],
  ['сок яблочный', 'Сок'],
  ['туалетная бумага', 'Бумага туалетная'],
  ['вода без газа', 'Вода'],
])('finds the right product for "%s"', async (typed, name) => {
  const {names} = await find(typed);
  expect(names[0]).toMatch(new RegExp(`^${name}`));
  expect((await complete(typed))[0]).toMatch(new RegExp(`^${name}`, 'i'));
});

it('reports the corrected text, and searches for the exact words if asked to', async () => {
  const corrected = await find('малоко');
  expect(corrected.spellcheck).toEqual({originalQuery: 'малоко', correctedQuery: 'молоко', isSoft: false});
  expect((await find('молоко')).spellcheck).toBeNull();
  expect((await find('молоко для бегемота')).spellcheck).toMatchObject({isSoft: true});
  expect((await find('малоко', '&disable_features=spellcheck')).names).toEqual([]);
  expect((await find('синхрофазотрон')).names).toEqual([]);
});

it('suggests only what is in stock, in one store or in all stores of a kind nearby', async () => {
  const {lat, lon} = houseAt('улица Баумана, 36').point;
  expect(await complete('кеф', 'sid=701')).toEqual([]);
  expect(await complete('кеф', `lat=${lat}&lon=${lon}`)).toContain('кефир');
  expect(await complete('пиц', `label=readyFood&lat=${lat}&lon=${lon}`)).not.toEqual([]);
  for (const sid of [201, 701, 801]) {
    const {suggestion} = await sendRequest(`/catalog/popular_suggestions?sid=${sid}`);
    expect(suggestion.searchPhrases.length).toBeGreaterThan(3);
    const page = await sendRequest(
      `/catalog/entities?limit=1&productsOffset=0&sort=popularity&sid=${sid}&q=${suggestion.searches[0]}`,
    );
    expect(page.entities).toHaveLength(1);
  }
});
