export {CarouselCategory, CarouselSkeleton, CategoryCarousel} from './src/views/category-icons';
export {
  MarketingCategoriesCarousel,
  PopularCategoryCard,
  usePopularCategorySize,
} from './src/views/popular-category-card';
export {useTaxonPicture} from './src/views/taxon-picture';
export {
  TAXONS_GRID_COLUMNS,
  TaxonsGrid,
  TaxonsGridSkeleton,
  TaxonTile,
  TaxonTiles,
} from './src/views/taxons-grid';
export {opensCatalogue, useCatalogueLink} from './src/views/use-catalogue-link';
export {useCategoryShowedEvent} from './src/views/use-category-showed';
export {useGetTaxonsHelpers} from './src/views/use-taxons';
