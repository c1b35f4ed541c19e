import {useSharedValue} from '@lmco/core-animation/views';
import {
  ApplyBar,
  Chip,
  FacetFilters,
  FastFiltersSkeleton,
  Filters,
  ListSortButton,
  OlderSortLine,
  SelectFiltersRow,
  ShowMoreChip,
  SortLine,
  TopFiltersBar,
  TopFiltersIsland,
  VerticalFiltersSkeleton,
} from '@lmco/fmodule-products-filters/views';
import type {Facet} from '@lmco/smodule-product-facets';
import {normalizeFilterableResult} from '@lmco/smodule-product-facets';
import {useState} from 'react';
import {Section} from '../parts';

const none = () => {};

const names = ['Три ведра', 'Ферма у реки', 'Молочная артель имени первого весеннего дождя', 'Белая ложка'];

const facets: readonly Facet[] = [
  {key: 'discounted', name: 'Товары со скидкой', type: 'TOGGLE', isActive: true, options: []},
  {
    key: 'brand',
    name: 'Бренд',
    type: 'MULTI_SELECT',
    isActive: true,
    options: names.map((name, index) => ({
      value: name,
      name,
      active: index === 2,
      priority: index < 3,
      count: index,
    })),
  },
  {key: 'price', name: 'Цена', type: 'MULTI_SELECT', options: [{value: '-100', name: 'До 100 ₽'}]},
];

const Bar = () => (
  <TopFiltersIsland scrollY={useSharedValue(0)} useScrollShadow>
    <TopFiltersBar
      facets={normalizeFilterableResult(facets)}
      chosen={{brand: [names[2]!], discounted: [1]}}
      dispatch={none}
    />
  </TopFiltersIsland>
);

const SelectedFilters = () => {
  const [shown, setShown] = useState(names);
  return (
    <Filters
      selectedFilters={shown.map(name => ({id: name, name}))}
      onRemovePress={id => setShown(shown.filter(name => name !== id))}
    />
  );
};

const Shops = () => {
  const [selected, setSelected] = useState<string | number>('barsuk');
  return (
    <>
      {[
        ['barsuk', 'Бодрый барсук'],
        ['telega', 'Телега'],
      ].map(([id = '', name = '']) => (
        <Chip key={id} retailer={{id, name}} isSelected={id === selected} onPress={setSelected} />
      ))}
      <ShowMoreChip count={4} onPress={none} />
    </>
  );
};

const ways = ['Сначала популярные', 'Сначала дешевле'];

const Ways = () => {
  const [way, setWay] = useState(ways[0]);
  return (
    <>
      {ways.map((name, index) => (
        <SortLine
          key={name}
          title={name}
          itemKey={name}
          isSelected={name === way}
          isLast={index === 1}
          onPress={setWay}
        />
      ))}
      {ways.map((name, index) => (
        <OlderSortLine
          key={name}
          value={{name}}
          checked={name === way}
          isLast={index === 1}
          onPress={() => setWay(name)}
        />
      ))}
    </>
  );
};

export default () => (
  <>
    <Section title="Чипы над списком" on="page">
      <Bar />
      <VerticalFiltersSkeleton />
      <FastFiltersSkeleton />
    </Section>
    <Section title="Блоки фильтров" on="page">
      <FacetFilters facets={facets} onChange={none} onShowMorePress={none} />
      <ApplyBar count={0} isCounting={false} isNothing onPress={none} testID="Apply" />
    </Section>
    <Section title="Выбранные фильтры" on="page">
      <SelectedFilters />
    </Section>
    <Section title="Выбор магазинов" isRow>
      <Shops />
    </Section>
    <Section title="Сортировка">
      <Ways />
      <ListSortButton onPress={none} />
      <SelectFiltersRow onFiltersSelectPress={none} />
    </Section>
  </>
);
