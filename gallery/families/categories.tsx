import {Price, RecipeBlock, TaxonsList, TaxonsListSkeleton, TextBlock} from '@lmco/fmodule-catalog/views';
import {listTaxons} from '@lmco/smodule-taxons';
import {
  CarouselSkeleton,
  CategoryCarousel,
  CategoryList,
  ChipCarouselButton,
  ChipCarouselSkeleton,
  MarketingCategoriesCarousel,
} from '@lmco/smodule-taxons/views';
import {useState} from 'react';
import {Section} from '../parts';
import {picture} from '../stores';

const none = () => {};

const taxons = listTaxons(
  [
    ['Овощи и фрукты', '1f345', 'fbedea'],
    ['Молочное и яйца', '1f95b', 'e9f2f9'],
    ['Хлеб и выпечка', '1f35e', 'faf3e3'],
    ['Другим питомцам', '1f439', 'faf3e3'],
    ['Чай', '2615', 'f1eef9'],
  ].map(([name = '', thing = '', ground = ''], id) => ({
    id: id + 1,
    name,
    productsCount: 12,
    originalImage: picture(`whole/${ground}`, 240, thing),
  })),
);

const marketing = taxons.map(({id, name}, index) => ({
  id,
  title: name,
  image: picture('bare/clear', 240, ['1f345', '1f95b', '1f35e'][index % 3]!),
  backgroundColor: ['#FBEDEA', '#E9F2F9', '#FAF3E3'][index % 3]!,
  link: 'lumeco://main_page',
}));

const Choice = () => {
  const [selected, setSelected] = useState(1);
  const categories = taxons.slice(0, 3).map(({id, name}) => ({name, value: id}));
  return <CategoryList categories={categories} selected={selected} onSelect={setSelected} />;
};

const Chips = () => {
  const [isActive, setActive] = useState(true);
  return (
    <>
      <ChipCarouselButton text="Молочное" isActive={isActive} onPress={() => setActive(!isActive)} />
      <ChipCarouselButton text="Сезонное" badge={{text: 'Новое'}} onPress={none} />
      <ChipCarouselButton text="Чай" isLegacyColors isLast onPress={none} />
      <ChipCarouselSkeleton />
    </>
  );
};

export default () => (
  <>
    <Section title="Каталог магазина" on="page">
      <TaxonsList taxons={taxons} storeId={301} onPress={none} />
      <TaxonsListSkeleton count={4} />
    </Section>
    <Section title="Для тех, кто читает крупно" on="page">
      <TaxonsList
        taxons={taxons.slice(0, 2)}
        storeId={301}
        onPress={none}
        isCatalogueCategoriesRedesign={false}
      />
      <TaxonsListSkeleton count={1} isCatalogueCategoriesRedesign={false} />
    </Section>
    <Section title="В одну строку">
      <CategoryCarousel taxons={taxons} storeId={301} onPress={none} />
      <CarouselSkeleton isNoMarginLeft />
    </Section>
    <Section title="Чипы" isRow>
      <Chips />
    </Section>
    <Section title="Популярные категории">
      <MarketingCategoriesCarousel categories={marketing} onPress={none} />
    </Section>
    <Section title="Выбор категории">
      <Choice />
    </Section>
    <Section title="Рассказ о категории" on="page">
      <RecipeBlock recipeText={'Фермерский сыр варят из цельного молока и держат в погребе. '.repeat(7)} />
    </Section>
    <Section title="Части карточек каталога">
      <TextBlock title="Сыр дня" description="Каждый день новый" />
      <Price discountPrice={90} originalPrice={100} isBigCard />
    </Section>
  </>
);
