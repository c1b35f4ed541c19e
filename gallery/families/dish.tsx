import type {ProductViewMsg} from '@lmco/fmodule-product-screen';
import {RTEProduct} from '@lmco/fmodule-product-screen/views';
import type {ProductOption} from '@lmco/smodule-products';
import {useCallback, useState} from 'react';
import {makeGoods} from '../goods';

const dish = makeGoods('1f35c', 'faf3e3', {name: 'Рамен с курицей и яйцом', price: 429});
const pictureOf = (thing: string, ground: string) => makeGoods(thing, ground, {}).images[0];

const extras = [
  ['Яйцо', '1f95a', 'faf3e3', 49],
  ['Креветки королевские на гриле', '1f990', 'fbedea', 159],
  ['Кукуруза', '1f33d', 'faf3e3', 39],
  ['Брокколи', '1f966', 'eef5e6', 69],
] as const;

const first: readonly ProductOption[] = [
  {
    id: 'size',
    title: 'Порция',
    minItems: 1,
    maxItems: 1,
    items: [
      {name: 'Обычная, 480 г', sku: 's', selected: true},
      {name: 'Большая, 650 г', sku: 'l', price: 120},
    ],
  },
  {
    id: 'hot',
    title: 'Острота',
    minItems: 1,
    maxItems: 1,
    items: [
      {name: 'Не острый', sku: 'mild'},
      {name: 'Острый', sku: 'hot'},
    ],
  },
  {
    id: 'sauce',
    title: 'Соусы',
    minItems: 0,
    maxItems: 2,
    items: [{name: 'Соевый', sku: 'soy', price: 25}],
  },
  {
    id: 'more',
    title: 'Добавить к блюду',
    minItems: 0,
    maxItems: null,
    items: extras.map(([name, thing, ground, price]) => ({
      name,
      sku: name,
      price,
      image: pictureOf(thing, ground),
    })),
  },
];

const choose = (options: readonly ProductOption[], groupId: string, chosen: string) =>
  options.map(group =>
    group.id === groupId
      ? {
          ...group,
          items: group.items.map(item => ({
            ...item,
            selected: item.sku === chosen ? !item.selected : group.maxItems !== 1 && item.selected === true,
          })),
        }
      : group,
  );

const split = (price: number) => ({roubles: String(price), pennies: '00'});

/** An interactive dish. This component decides what a module usually would. */
const Dish = () => {
  const [options, setOptions] = useState(first);
  const [packs, setPacks] = useState(0);
  const [isTried, setTried] = useState(false);
  const missing = options.filter(({minItems, items}) => minItems && !items.some(({selected}) => selected));
  const dispatch = useCallback(
    (message: ProductViewMsg) => {
      if (message.type === 'OPTIONS_CHANGE')
        setOptions(now => choose(now, message.data.optionGroupId, message.data.productSku));
      else if (message.type === 'ADD_TO_CART') missing.length > 0 ? setTried(true) : setPacks(1);
      else if (message.type === 'PLUS_ONE') setPacks(now => now + 1);
      else if (message.type === 'MINUS_ONE') setPacks(now => now - 1);
    },
    [missing.length],
  );
  const price = options
    .flatMap(({items}) => items)
    .reduce((sum, item) => sum + (item.selected ? (item.price ?? 0) : 0), dish.price);
  return (
    <RTEProduct
      product={dish}
      name={dish.name}
      images={dish.images}
      isActive
      weight="480 г"
      showDescriptionBlock
      description="Пшеничная лапша в наваристом курином бульоне, томлёная курица, яйцо и зелёный лук."
      information={[]}
      hasNutrition
      nutrition={[
        {name: 'energy_value', presentation: 'ккал', value: '512'},
        {name: 'protein', presentation: 'белки', value: '28 г'},
        {name: 'fat', presentation: 'жиры', value: '17 г'},
        {name: 'carbohydrate', presentation: 'углеводы', value: '61 г'},
      ]}
      defaultNutritionName=""
      nutritionTabState="DEFAULT"
      options={options}
      isOptionsLoading={false}
      needValidateOptions={isTried}
      notSelectedRequiredOptions={missing}
      firstRequiredOptionIndex={missing[0] ? options.indexOf(missing[0]) : undefined}
      packs={Math.max(packs, 1)}
      packsInCart={packs}
      canBeZero
      formattedPrice={{
        hasDiscount: false,
        originalPrice: split(price),
        price: split(price),
        totalPrice: split(price * packs),
      }}
      isShowShareButton
      isShowLoader={false}
      isOlvaDisabled={false}
      isProductCardRedesignEnabled
      dispatch={dispatch}
    />
  );
};

export default Dish;
