// @vitest-environment node
import {describe, expect, it} from 'vitest';
import {hasPicture} from '../../picture-maker';
import {departments} from '.';
import {makeGoods} from './make';
import {menus} from './menus';

const all = [...Object.values(departments), ...Object.values(menus)].flatMap(makeGoods);

/** Names the products that break a rule, so that a failed test shows which lines of the tables to fix. */
const named = (isWrong: (goods: (typeof all)[number]) => unknown) =>
  all.filter(isWrong).map(({name, size}) => `${name}, ${size.text}`);

/** What a card on a shelf shows of long names. */
const LETTERS_ON_CARD = 32;

describe('goods', () => {
  it('are numerous, and each has a unique id and name', () => {
    expect(all.length).toBeGreaterThan(2000);
    expect(new Set(all.map(({id}) => id)).size).toBe(all.length);
    const onShelf = all.map(({name, size, departmentId}) => `${departmentId} ${name} ${size.text}`);
    expect(onShelf.filter((one, index) => onShelf.indexOf(one) !== index)).toEqual([]);
  });

  it('have well-formed names, sizes and ingredients', () => {
    expect(
      named(({name}) => !/^[А-ЯЁ]/.test(name) || /\s{2}|[*{}|]|undefined|null|\s,|\s$/.test(name)),
    ).toEqual([]);
    // A name contains at most one brand, and all quotation marks are closed.
    expect(named(({name}) => !/^[^«»]*(«[^«»]+»)?[^«»]*$/.test(name))).toEqual([]);
    expect(named(({size}) => !/^\d+(,\d+)?\u00a0[а-я]+$/.test(size.text) || !(size.amount > 0))).toEqual([]);
    expect(named(({ingredients}) => ingredients !== null && /\*|, ,|^,|,$/.test(ingredients))).toEqual([]);
  });

  it('show their variety on narrow cards, which cut off the end of the name', () => {
    const faceOf = ({line, size, picture, name}: (typeof all)[number]) =>
      [line, size.text, picture.codes, name.slice(0, LETTERS_ON_CARD)].join();
    const faces = all.map(faceOf);
    expect(named(goods => faces.indexOf(faceOf(goods)) !== faces.lastIndexOf(faceOf(goods)))).toEqual([]);
  });

  it('have a price, a weight and an existing picture', () => {
    expect(named(({price}) => !Number.isInteger(price) || price < 500 || price > 600_000)).toEqual([]);
    expect(named(({grams}) => !Number.isInteger(grams) || grams <= 0 || grams > 20_000)).toEqual([]);
    expect(named(({picture}) => !picture.codes.every(hasPicture))).toEqual([]);
    expect(
      named(({options}) =>
        options.some(({items}) => items.some(item => item.picture && !item.picture.codes.every(hasPicture))),
      ),
    ).toEqual([]);
  });

  it('cost more in a larger pack, but less per gram', () => {
    const families = new Map<string, typeof all>();
    for (const goods of all) families.set(goods.family, [...(families.get(goods.family) ?? []), goods]);
    const odd = [...families.values()].flatMap(family => {
      const sizes = family.toSorted((one, other) => one.grams - other.grams);
      return sizes.slice(1).flatMap((larger, index) => {
        const smaller = sizes[index]!;
        const isFair =
          larger.price > smaller.price && larger.price / larger.grams < (smaller.price / smaller.grams) * 1.1;
        return isFair
          ? []
          : [`${larger.name}: ${smaller.size.text} ${smaller.price}, ${larger.size.text} ${larger.price}`];
      });
    });
    expect(odd).toEqual([]);
  });
});
