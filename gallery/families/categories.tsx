import {Price, RecipeBlock, TaxonsList, TaxonsListSkeleton, TextBlock} from '@lmco/fmodule-catalog/views';
import {listTaxons} from '@lmco/smodule-taxons';
import {CarouselSkeleton, CategoryCarousel, MarketingCategoriesCarousel} from '@lmco/smodule-taxons/views';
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

const many = [...taxons, ...taxons, ...taxons].map((taxon, id) => ({...taxon, id}));

const marketing = taxons.map(({id, name}, index) => ({
  id,
  title: name,
  image: picture('bare/clear', 240, ['1f345', '1f95b', '1f35e'][index % 3]!),
  backgroundColor: ['#FBEDEA', '#E9F2F9', '#FAF3E3'][index % 3]!,
  link: 'lumeco://main_page',
}));

export default () => (
  <>
    <Section title="Каталог магазина" on="page">
      <TaxonsList taxons={many} storeId={301} onPress={none} />
      <TaxonsListSkeleton count={16} />
    </Section>
    <Section title="Раздел каталога" on="page">
      <TaxonsList taxons={taxons} storeId={301} onPress={none} />
      <TaxonsListSkeleton count={2} />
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
    <Section title="Популярные категории">
      <MarketingCategoriesCarousel categories={marketing} onPress={none} />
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
