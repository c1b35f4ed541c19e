import {ShelfRow} from '@lmco/dsgn-sstm/views';
import type {ShelfCategory} from '@lmco/smodule-shelves';
import {PopularCategoryCard} from '@lmco/smodule-taxons/views';
import {memo, useEffect} from 'react';
import {useShelvesPage} from './page-context';
import {ShelfBlock} from './shelf-block';
import type {ShelfOf, ShelfProps} from './shelf-props';

type CardProps = {readonly category: ShelfCategory; readonly onPress: (link: string) => void};

const CategoryCard = memo(({category, onPress}: CardProps) => {
  const {title, image, backgroundColor, link} = category;
  return (
    <PopularCategoryCard
      title={title}
      imageUrl={image}
      color={backgroundColor}
      onPress={link ? () => onPress(link) : undefined}
    />
  );
});

const getKey = ({id}: ShelfCategory) => String(id);

/** What people look for first. */
export const PopularCategoryShelf = memo(
  ({shelf, markAsVisible, testID}: ShelfProps<ShelfOf<'popular_categories'>>) => {
    const {openLink} = useShelvesPage();
    useEffect(markAsVisible, [markAsVisible]);
    return (
      <ShelfBlock title={shelf.title} testID={testID}>
        <ShelfRow
          data={shelf.data}
          inset={0}
          firstCount={4}
          keyExtractor={getKey}
          renderItem={category => <CategoryCard category={category} onPress={openLink} />}
        />
      </ShelfBlock>
    );
  },
);
