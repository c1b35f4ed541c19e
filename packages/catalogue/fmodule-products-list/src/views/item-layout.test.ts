import {describe, expect, it} from 'vitest';
import {makeGetItemLayout} from './item-layout';

const sizes = {headerHeight: 100, itemHeight: 306};
const row = (type: string) => [{type}, {type}];
const data = ['product', 'inserted', 'product', 'separator', 'unknown', 'banner'].flatMap(row);

describe('the layout of a row is known without measuring it', () => {
  it('if all rows have the same height', () => {
    expect(makeGetItemLayout(sizes)(data, 10)).toEqual({length: 306, offset: 3160, index: 10});
  });

  it.each([
    [0, 306, 100],
    [1, 40, 406],
    [2, 306, 446],
    [3, 40, 752],
    [4, 0, 792],
    [5, 306, 792],
  ])('if there is other content between them: %i', (index, length, offset) => {
    const getLayout = makeGetItemLayout({...sizes, insertedComponentsHeight: 40});
    expect(getLayout(data, index)).toEqual({length, offset, index});
    // The layouts of the rows above are cached.
    expect(getLayout(data, 5)).toEqual({length: 306, offset: 792, index: 5});
  });
});
