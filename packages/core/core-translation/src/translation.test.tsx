import {describe, expect, it} from 'vitest';
import {addResource, generateTranslation, translationClient} from '..';

const {Translation, t} = generateTranslation(
  {
    ru: {
      translation: {
        testTexts: {
          buttons: {ok: 'Хорошо', 'cancel.now': 'Отменить сейчас'},
          goods_0: '{{count}} товар',
          goods_1: '{{count}} товара',
          goods_2: '{{count}} товаров',
          hello: 'Привет, {{name}}! Это {{appName}}',
          price: 'От {{price, priceFormat}} ₽',
          order: 'Заказ',
          order_pickup: 'Самовывоз',
          steps: ['Первый', 'Второй'],
        },
      },
    },
  },
  'testTexts',
);

describe('translation', () => {
  it.each([
    [1, '1 товар'],
    [3, '3 товара'],
    [5, '5 товаров'],
    [12, '12 товаров'],
    [21, '21 товар'],
  ])('uses the right plural form for %i', (count, text) => {
    expect(t('goods', {count})).toBe(text);
  });

  it.each([
    [1500, 'От 1\u00a0500 ₽'],
    [99.5, 'От 99,50 ₽'],
    [33.3 * 3, 'От 99,90 ₽'],
    [0.1 * 3 * 10, 'От 3 ₽'],
  ])('formats the price %d', (price, text) => {
    expect(t('price', {price})).toBe(text);
  });

  it('finds nested keys, list items and context forms', () => {
    const texts = [t('buttons.ok'), t('buttons.cancel.now'), t('steps.1'), t('order', {context: 'pickup'})];
    expect(texts).toEqual(['Хорошо', 'Отменить сейчас', 'Второй', 'Самовывоз']);
    expect(t('order', {context: 'courier', count: 2})).toBe('Заказ');
  });

  it('inserts values unchanged, and knows the name of the app', () => {
    expect(Translation.translate('hello', {name: '<b>$&{{appName}}'})).toBe(
      'Привет, <b>$&{{appName}}! Это Торвен',
    );
    expect(Translation({value: 'buttons.ok'})).toBe(translationClient.translate('testTexts.buttons.ok'));
  });

  it('returns the default value for a key without a text', () => {
    const code: string = 'E42';
    expect(t(`errors.${code}`, {defaultValue: 'Ошибка'})).toBe('Ошибка');
    expect(translationClient.translate('toString')).toBe('toString');
  });

  it('replaces earlier texts with the same key, and keeps the others', () => {
    addResource({ru: {translation: {testTexts: {buttons: {ok: 'Ладно'}}}}});
    expect([t('buttons.ok'), t('buttons.cancel.now')]).toEqual(['Ладно', 'Отменить сейчас']);
  });

  it('accepts only existing keys and variables', () => {
    // @ts-expect-error: no such key
    t('buttons.no');
    // @ts-expect-error: the price is missing
    t('price');
    // @ts-expect-error: the price has another name
    t('price', {cost: 1});
    // @ts-expect-error: no such key in the view either
    const view = <Translation value="buttons.no" />;
    expect(view.props.value).toBe('buttons.no');
  });
});
