import {generateTranslation} from '@lmco/core-translation';

const texts = {
  total: 'Итого {{price}}',
  card: 'Карта. Последние четыре цифры {{digits}}',
  inCart: 'В корзине {{quantity}}. Стоимость {{price}}',
  currency: {
    rubles_0: '{{count}} рубль',
    rubles_1: '{{count}} рубля',
    rubles_2: '{{count}} рублей',
    kopecks_0: '{{count}} копейка',
    kopecks_1: '{{count}} копейки',
    kopecks_2: '{{count}} копеек',
  },
  // The forms for one, few and many. Fractions use the second form.
  units: {
    г_0: 'грамм',
    г_1: 'грамма',
    г_2: 'граммов',
    кг_0: 'килограмм',
    кг_1: 'килограмма',
    кг_2: 'килограммов',
    мл_0: 'миллилитр',
    мл_1: 'миллилитра',
    мл_2: 'миллилитров',
    л_0: 'литр',
    л_1: 'литра',
    л_2: 'литров',
    шт_0: 'штука',
    шт_1: 'штуки',
    шт_2: 'штук',
    шт_each: 'штуку',
    уп_0: 'упаковка',
    уп_1: 'упаковки',
    уп_2: 'упаковок',
    уп_each: 'упаковку',
  },
};

export const {t: accessibilityTranslate} = generateTranslation(
  {ru: {translation: {accessibilityUtils: texts}}},
  'accessibilityUtils',
);
