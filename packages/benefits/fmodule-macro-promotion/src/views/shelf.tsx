import {StoriesShelf} from '@lmco/fmodule-inappstories/views';
import {PromoCodeCardsCarousel} from '@lmco/fmodule-promocodes/views';
import {PromotionsCarousel} from '@lmco/fmodule-promotions/views';
import {EStoryType} from '@lmco/smodule-analytics';
import {memo} from 'react';
import type {Msg} from '../messages';
import {makeOpenLinkMsg} from '../messages';
import type {Shelf as ShelfRecord} from '../state';
import {ProductsShelf} from './products-shelf';
import {RestaurantsShelf} from './restaurants-shelf';
import {StoresShelf} from './stores-shelf';
import {TextShelf} from './text-shelf';

/** The place that is reported when a promo code of this page is copied. */
const COPY_SOURCE = 'macro_promotion';

type Props = {
  readonly shelf: ShelfRecord;
  readonly dispatch: (message: Msg) => void;
};

/** One shelf of the page. Shelves without content render nothing. */
export const Shelf = memo(({shelf, dispatch}: Props) => {
  const {title, navigationLink} = shelf.data;
  const openMore = navigationLink ? () => dispatch(makeOpenLinkMsg(navigationLink)) : undefined;
  switch (shelf.type) {
    case 'TEXT':
      return <TextShelf text={shelf.data.text} title={title} dispatch={dispatch} />;
    case 'PRODUCT_CAROUSEL':
      return <ProductsShelf data={shelf.data} onShowAll={openMore} />;
    case 'STORES':
      return <StoresShelf data={shelf.data} dispatch={dispatch} />;
    case 'RESTAURANTS':
      return <RestaurantsShelf data={shelf.data} dispatch={dispatch} />;
    case 'BANNER_CAROUSEL':
      return (
        <PromotionsCarousel
          banners={shelf.data.banners}
          title={title}
          source={COPY_SOURCE}
          onShowAll={openMore}
          testID="MacroPromotionBanners"
        />
      );
    case 'PROMOCODES_CAROUSEL':
      return <PromoCodeCardsCarousel tags={shelf.data.promocodeTags} source={COPY_SOURCE} />;
    case 'STORY':
      return (
        <StoriesShelf
          tags={shelf.data.tags}
          source={EStoryType.PromoMacroPage}
          storyType={EStoryType.PromoMacroPage}
        />
      );
  }
});
