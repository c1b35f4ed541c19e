/*
 * Shows search suggestion cards, category chips with their skeleton, and search headers in store
 * colours, all from fixed data. Chips holds the active index in state; the other handlers do
 * nothing.
 */
import {Item, ItemSkeleton, LockedSearchHeader} from '@lmco/fmodule-search/views';
import {parseSearchResultFragments} from '@lmco/fmodule-search-suggestions';
import {
  PopularRequestCard,
  RecentSearchCard,
  SectionTitle,
  SuggestionCard,
  SuggestionsSkeleton,
} from '@lmco/fmodule-search-suggestions/views';
import {useRef, useState} from 'react';
import {View} from 'react-native';
import {Section} from '../parts';

const none = () => {};

/**
 * The suggestion text is given twice, whole and split by parseSearchResultFragments against the
 * query 'мол'. Both must come from the same string, or the fragments would not match the title.
 */
const Cards = () => (
  <View>
    <SectionTitle>Вы недавно искали</SectionTitle>
    <RecentSearchCard item={{value: 'кофе в зёрнах'}} index={0} onPress={none} onRemove={none} />
    <SuggestionCard
      index={0}
      searchResult="молоко топлёное"
      searchResultFragments={parseSearchResultFragments('молоко топлёное', 'мол')}
      onPress={none}
    />
    <PopularRequestCard item={{name: 'мандарины', icon: undefined}} index={0} onPress={none} />
  </View>
);

/**
 * The third name is far longer than the others to show how a chip copes with it. Names are React
 * keys and must stay unique.
 */
const names = ['Все', 'Супы', 'Горячее и гарниры из печи, которые готовятся дольше остальных', 'Напитки'];

const Chips = () => {
  // Storing one index rather than a flag per chip guarantees that a single chip is active; a press
  // replaces it with the index the chip reports.
  const [active, setActive] = useState(0);
  // The ref keeps one array across renders. Since setArrayItemsWidth does nothing, Chips itself
  // never stores measured widths in it.
  const widths = useRef<number[]>([]);
  return names.map((name, index) => (
    <Item
      key={name}
      name={name}
      index={index}
      isActive={index === active}
      count={names.length}
      width={358}
      tabBarItemWidth={widths.current}
      setArrayItemsWidth={none}
      onPressItem={pressed => setActive(pressed.index)}
    />
  ));
};

/**
 * Common base for both headers, which add only a colour and the dark-theme flag, so any visible
 * difference comes from those two.
 */
const shop = {
  retailerName: 'Бодрый барсук',
  retailerCoverImage: '',
  retailerVertical: 'grocery',
};

export default () => (
  <>
    <Section title="Подсказки">
      <Cards />
      <SuggestionsSkeleton />
    </Section>
    <Section title="Категории над результатами" on="page" isRow>
      <View role="tablist" style={{gap: 8, alignItems: 'flex-start'}}>
        <Chips />
      </View>
      <ItemSkeleton isCicrleEnable />
    </Section>
    <Section title="Поиск в цветах магазина" on="page">
      <LockedSearchHeader
        data={{...shop, storeColor: '#F2A33A', isBlackRetailerTheme: true}}
        onGoToRetailer={none}
      />
      <LockedSearchHeader
        data={{...shop, storeColor: '#1F7A4D', isBlackRetailerTheme: false}}
        onGoToRetailer={none}
      />
    </Section>
  </>
);
