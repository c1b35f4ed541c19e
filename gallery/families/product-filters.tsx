/*
 * Shows filter chips, filter blocks and sort choices for a product list from fixed facets. One
 * facet array feeds both the chip bar, after normalizing, and the filter blocks, as it stands. The
 * sort choice is the one selection kept in React state; the other callbacks do nothing.
 */
import {useSharedValue} from '@lmco/core-animation/views';
import {
  ApplyBar,
  FacetFilters,
  ListSortButton,
  SortLine,
  TopFiltersBar,
  TopFiltersIsland,
} from '@lmco/fmodule-products-filters/views';
import type {Facet} from '@lmco/smodule-product-facets';
import {normalizeFilterableResult} from '@lmco/smodule-product-facets';
import {useState} from 'react';
import {Section} from '../parts';

const none = () => {};

const names = ['Три ведра', 'Ферма у реки', 'Молочная артель имени первого весеннего дождя', 'Белая ложка'];

/**
 * Brand options derive their flags from the index: the third, long name is active, the first three
 * have priority, and counts run from 0 to 3, so a zero count is covered too.
 */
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

/**
 * A component of its own because useSharedValue is a hook and must run during a render. The chosen
 * brand is names[2], the same option the facets mark active, so both must change together.
 */
const Bar = () => (
  <TopFiltersIsland scrollY={useSharedValue(0)} useScrollShadow>
    <TopFiltersBar
      facets={normalizeFilterableResult(facets)}
      chosen={{brand: [names[2]!], discounted: [1]}}
      dispatch={none}
    />
  </TopFiltersIsland>
);

/**
 * The last line is marked by index 1, which fits exactly these two entries.
 */
const ways = ['Сначала популярные', 'Сначала дешевле'];

const Ways = () => {
  // State holds the title itself, which is also the itemKey, so setWay can serve directly as the
  // press handler.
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
    </>
  );
};

export default () => (
  <>
    <Section title="Чипы над списком" on="page">
      <Bar />
    </Section>
    <Section title="Блоки фильтров" on="page">
      <FacetFilters facets={facets} onChange={none} onShowMorePress={none} />
      <ApplyBar count={0} isCounting={false} hasNoMatches onPress={none} testID="Apply" />
    </Section>
    <Section title="Сортировка">
      <Ways />
      <ListSortButton onPress={none} />
    </Section>
  </>
);
