import {MarketingCategoriesCarousel} from '@lmco/smodule-taxons/views';
import {memo, useEffect} from 'react';
import {useShelvesPage} from './page-context';
import {ShelfBlock} from './shelf-block';
import type {ShelfOf, ShelfProps} from './shelf-props';

/** The categories that customers look for most. */
export const PopularCategoryShelf = memo(
  ({shelf, markAsVisible, testID}: ShelfProps<ShelfOf<'popular_categories'>>) => {
    const {openLink} = useShelvesPage();
    useEffect(markAsVisible, [markAsVisible]);
    return (
      <ShelfBlock title={shelf.title} testID={testID}>
        <MarketingCategoriesCarousel categories={shelf.data} onPress={openLink} />
      </ShelfBlock>
    );
  },
);
